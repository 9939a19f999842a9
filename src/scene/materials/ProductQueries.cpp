#include "scene/materials/ProductQueries.h"

#include "data/SqlMgr.h"
#include "ui/TipsBox.h"

using data::SqlMgr;
using records::BoardOrigin, records::BoardType, records::SceneProduct;

namespace scene {

namespace {

using Products = IScene3dModel::Products;

const QString kPaintings = QStringLiteral("山水画");

class ProductQuery : public engine::Command {
 protected:
    void Answer(const Products& products, GridViewLayoutType layout = GridViewLayoutType::Default) {
        _refresh->Dispatch(products, layout);
    }
    // Those whose name contains the text, letter by letter.
    void AnswerNamed(Products products, const QString& text) {
        std::erase_if(products, [&](const SceneProduct& product) { return !product._name.contains(text); });
        Answer(products);
    }
    static void Tell(const QString& message) {
        ui::TipsBox::CreatTipbox(
            message, {}, [] {}, [] {});
    }

    engine::Inject<IScene3dModel> _model;
    engine::Inject<SceneProducListRefreshViewSignal> _refresh;
};

constexpr char kByDate[] = " order by p.created_at desc, p.sort desc, p.id, pm.sn";

class CommonProductFilterCmd : public ProductQuery {
    void Execute() override {
        const auto filter = Arg<ProductFilter>();
        QByteArray rest = "p.enter_id = '0' and p.stone_pitcture = 0 and p.selfrun = 0";
        QVariantList values;
        if (filter.type) {
            rest += " and instr(',' || p.category_id || ',', ',' || ? || ',') > 0";  // it may name several: ",5,7,"
            values << filter.type->_id;
        } else {
            rest += " and p.category_id not in ('3', '12')";
        }
        if (filter.color) {
            rest += " and p.color_id = ?";
            values << filter.color->_id;
        }
        const bool isPainted = filter.type && filter.type->_name == kPaintings;
        Answer(IScene3dModel::QueryMaterials(rest + kByDate, values, BoardOrigin::COMMON,
                                             isPainted ? BoardType::SSH : BoardType::DEFAULT),
               isPainted ? GridViewLayoutType::ShanShuiHua : GridViewLayoutType::Default);
    }
};

class CommonProductSearchCmd : public ProductQuery {
    void Execute() override {
        const QString text = Arg<QString>().trimmed();
        if (text.isEmpty()) return;
        if (!text.contains(kPaintings)) return AnswerNamed(_model->GetCommonList(), text);
        const auto category = SqlMgr::Instance().SSHHCategory();
        const Products paintings =
            category ? IScene3dModel::QueryMaterials(QByteArray("p.enter_id = '0' and p.category_id = ?") + kByDate,
                                                     {category->id}, BoardOrigin::COMMON, BoardType::SSH)
                     : Products();
        Answer(paintings, GridViewLayoutType::ShanShuiHua);
    }
};

class CustomProductFilterCmd : public ProductQuery {
    void Execute() override {
        Products products = _model->GetCustomizeProducts();
        if (products.empty()) return Tell(QStringLiteral("未下载产品"));
        if (const auto type = Arg<ProductFilter>().type) {
            std::erase_if(products, [&](const SceneProduct& p) { return CategoryOf(p._category_Id) != type->_name; });
        }
        Answer(products);
    }
};

class CustomProductSearchCmd : public ProductQuery {
    void Execute() override {
        const QString text = Arg<QString>().trimmed();
        if (!text.isEmpty()) AnswerNamed(_model->GetCustomizeProducts(), text);
    }
};

class EnterpriseProductFilterCmd : public ProductQuery {
    void Execute() override {
        const auto brand = Arg<QString>();
        const auto filter = Arg<ProductFilter>();
        if (brand.isEmpty()) return Tell(QStringLiteral("请选择企业"));
        QByteArray rest = "p.enter_id = ?";
        QVariantList values{brand};
        if (filter.type) {
            rest += " and p.diy_category_id = ?";
            values << filter.type->_id.toInt();
        }
        if (filter.color) {
            rest += " and p.color_id = ?";
            values << filter.color->_id;
        }
        Answer(IScene3dModel::QueryMaterials(rest + " group by pm.id order by p.sort desc, p.id, pm.sn", values,
                                             BoardOrigin::ENTERPRISE));
    }
};

class EnterpriseProductSearchCmd : public ProductQuery {
    void Execute() override {
        const QString text = Arg<QString>().trimmed();
        if (!text.isEmpty()) AnswerNamed(_model->GetEnterpriseProductList(), text);
    }
};

}  // namespace

void BindProductQueries(engine::Context& context) {
    context.BindCommands<CommonProductFilterSignal2Cmd, CommonProductFilterCmd>();
    context.BindCommands<CommonProductSearchSignal2Cmd, CommonProductSearchCmd>();
    context.BindCommands<CustomProductFilterSignal2Cmd, CustomProductFilterCmd>();
    context.BindCommands<CustomProductSearchSignal2Cmd, CustomProductSearchCmd>();
    context.BindCommands<EnterpriseProductFilterSignal2Cmd, EnterpriseProductFilterCmd>();
    context.BindCommands<EnterpriseProductSearchSignal2Cmd, EnterpriseProductSearchCmd>();
}

}  // namespace scene
