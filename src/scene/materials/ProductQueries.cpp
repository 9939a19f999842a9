/*
 * Answers the library's questions with one command for each signal. A command takes its arguments
 * from the signal, then either builds a condition for the database or narrows a list from the
 * model, and hands the result to Answer. Answer dispatches the refresh signal, to which the open
 * tab listens. A command that returns without calling Answer leaves the grid as it is.
 */
#include "scene/materials/ProductQueries.h"

#include "data/Category.h"
#include "ui/TipsBox.h"

using records::BoardOrigin, records::SceneProduct;

namespace scene {

namespace {

using Products = IScene3dModel::Products;

class ProductQuery : public engine::Command {
 protected:
    // Passes `found` on without waiting for it; the panel awaits the result.
    void Answer(const IScene3dModel::Found& found, GridViewLayoutType layout = GridViewLayoutType::Default) {
        _refresh->Dispatch(found, layout);
    }
    static void Tell(const QString& message) {
        ui::TipsBox::CreatTipbox(
            message, {}, [] {}, [] {});
    }

    engine::Inject<IScene3dModel> _model;
    engine::Inject<SceneProducListRefreshViewSignal> _refresh;
};

constexpr char kByDate[] = "p.created_at desc, p.sort desc, p.id, pm.sn";

class CommonProductFilterCmd : public ProductQuery {
    void Execute() override {
        const auto filter = Arg<ProductFilter>();
        QByteArray where = "p.enter_id = '0' and p.stone_pitcture = 0 and p.selfrun = 0";
        QVariantList values;
        // Without a type, paintings and granite are left out, so here they appear only when their
        // type is chosen.
        if (filter.type) {
            where += " and " + data::IsOf(QStringLiteral("?"), "p");
            values << filter.type->_id;
        } else {
            where += " and not " + data::IsOf(data::kPaintings, "p") + " and not " + data::IsOf(data::kGranite, "p");
        }
        // The values are bound by position, so they must be added in the order of the question
        // marks: the type first, then the color.
        if (filter.color) {
            where += " and p.color_id = ?";
            values << filter.color->_id;
        }
        // Only the chosen type decides the layout; a color has no influence on it.
        Answer(IScene3dModel::QueryMaterials(where, kByDate, values),
               filter.type && filter.type->_id == data::kPaintings ? GridViewLayoutType::ShanShuiHua
                                                                   : GridViewLayoutType::Default);
    }
};

class CommonProductSearchCmd : public ProductQuery {
    void Execute() override {
        const QString text = Arg<QString>().trimmed();
        if (text.isEmpty()) return;
        // A text that contains this word, as "山水画 大" does, brings all paintings of the platform in
        // their own layout; the rest of the text is not used.
        if (!text.contains(u"山水画")) return Answer(_model->GetCommonList(text));
        Answer(IScene3dModel::QueryMaterials("p.enter_id = '0' and " + data::IsOf(data::kPaintings, "p"), kByDate),
               GridViewLayoutType::ShanShuiHua);
    }
};

class CustomProductFilterCmd : public ProductQuery {
    void Execute() override {
        Products products = _model->GetCustomizeProducts();
        if (products.empty()) return Tell(QStringLiteral("未下载产品"));
        // Compares the category's name, not its id. If no product is of this type, an empty list
        // is still an answer and clears the grid.
        if (const auto type = Arg<ProductFilter>().type) {
            std::erase_if(products, [&](const SceneProduct& p) { return CategoryOf(p._category_Id) != type->_name; });
        }
        Answer(IScene3dModel::Here(std::move(products)));
    }
};

class CustomProductSearchCmd : public ProductQuery {
    void Execute() override {
        const QString text = Arg<QString>().trimmed();
        if (text.isEmpty()) return;
        Products products = _model->GetCustomizeProducts();
        // Looks for the text anywhere in the name, with upper and lower case told apart.
        std::erase_if(products, [&](const SceneProduct& product) { return !product._name.contains(text); });
        Answer(IScene3dModel::Here(std::move(products)));
    }
};

class EnterpriseProductFilterCmd : public ProductQuery {
    void Execute() override {
        // The signal carries two arguments of different types, and each is fetched by its type.
        const auto brand = Arg<QString>();
        const auto filter = Arg<ProductFilter>();
        if (brand.isEmpty()) return Tell(QStringLiteral("请选择企业"));
        QByteArray where = "p.enter_id = ?";
        // The brand fills the first question mark, so it has to stand before the type and the
        // color.
        QVariantList values{brand};
        if (filter.type) {
            where += " and p.diy_category_id = ?";
            values << filter.type->_id.toInt();
        }
        if (filter.color) {
            where += " and p.color_id = ?";
            values << filter.color->_id;
        }
        Answer(IScene3dModel::QueryMaterials(where, "p.sort desc, p.id, pm.sn", values, BoardOrigin::ENTERPRISE));
    }
};

class EnterpriseProductSearchCmd : public ProductQuery {
    void Execute() override {
        const QString text = Arg<QString>().trimmed();
        if (!text.isEmpty()) Answer(_model->GetEnterpriseProductList(text));
    }
};

}  // namespace

// The payload of each signal must contain the types that its command fetches with Arg.
void BindProductQueries(engine::Context& context) {
    context.BindCommands<CommonProductFilterSignal2Cmd, CommonProductFilterCmd>();
    context.BindCommands<CommonProductSearchSignal2Cmd, CommonProductSearchCmd>();
    context.BindCommands<CustomProductFilterSignal2Cmd, CustomProductFilterCmd>();
    context.BindCommands<CustomProductSearchSignal2Cmd, CustomProductSearchCmd>();
    context.BindCommands<EnterpriseProductFilterSignal2Cmd, EnterpriseProductFilterCmd>();
    context.BindCommands<EnterpriseProductSearchSignal2Cmd, EnterpriseProductSearchCmd>();
}

}  // namespace scene
