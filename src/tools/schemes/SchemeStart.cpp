#include "tools/schemes/SchemeStart.h"

#include "data/SqlMgr.h"
#include "records/BoardType.h"
#include "records/ModelProducts.h"
#include "tools/ProcessCase.h"
#include "util/AppConst.h"
#include "util/PathIn.h"

using data::SqlMgr, data::TPaveCase;
using models::PaveType, models::ProcessProduct;
using records::BoardType;

namespace tools {

namespace {

constexpr int kPattern = 1, kBorder = 2;  // values of TPaveCase::belong_to
int KindOf(const ProcessProduct& scheme) {
    return scheme._paveType == PaveType::WAVE_GUIDE ? kBorder : kPattern;
}

std::optional<ProcessProduct> SchemeOf(const data::TCustomizeProduct& product, const QString& id) {
    const auto made = [](const auto& row) { return row ? std::optional(ProcessProduct(*row)) : std::nullopt; };
    const auto type = BoardType(product.type);
    const bool isBorder = type == BoardType::WAVE_GUIDE_CS || type == BoardType::WAVE_GUIDE_MODEL;
    return isBorder ? made(SqlMgr::Instance().GetTWaveGuideById(id)) : made(SqlMgr::Instance().GetPaveById(id));
}

// A case of the scheme without any stones.
TPaveCase CaseOf(const ProcessProduct& scheme) {
    TPaveCase bare;
    bare.rel_id = scheme.id.toInt();
    bare.belong_to = KindOf(scheme);
    QMap<QString, QString> stones;
    for (int block = 0; block < scheme.count; ++block) stones[ProcessCase::Key(block)] = QString();
    bare.rel_products = engine::WriteJson(stones);
    return bare;
}

}  // namespace

SchemeStart SchemeStart::New(const ProcessProduct& scheme) {
    SchemeStart start;
    start.scheme = scheme;
    start.size = {scheme.width, scheme.height};
    start.cases = SqlMgr::Instance().GetProcessCases(scheme.id, KindOf(scheme));
    if (start.cases.empty()) start.cases.push_back(CaseOf(scheme));
    if (KindOf(scheme) == kPattern) {
        const auto row = SqlMgr::Instance().GetPaveById(scheme.id);
        start.hollow = row && row->is_hollow;
    }
    return start;
}

std::optional<SchemeStart> SchemeStart::Edit(const QString& productId) {
    const auto product = SqlMgr::Instance().GetCustomizeProductById(productId);
    const auto made = product ? engine::ParseJson<records::ModelProducts>(product->info) : std::nullopt;
    const auto scheme = made ? SchemeOf(*product, made->dataId) : std::nullopt;
    if (!scheme) return {};
    SchemeStart start = New(*scheme);
    start.edited = product;
    start.size = {product->width, product->height};
    // The case may no longer exist, but the product contains everything that is needed.
    TPaveCase own = CaseOf(*scheme);
    own.id = made->caseId;
    for (const TPaveCase& row : start.cases) {
        if (row.id == made->caseId) own = row;
    }
    own.rel_products = made->ProductsToJson();
    start.cases.insert(start.cases.begin(), own);
    return start;
}

QString SchemeStart::File(const QString& name) const {
    return util::PathIn(scheme.Folder(), name);
}

QString SchemeStart::Template() const {
    return File(KindOf(scheme) == kBorder ? QStringLiteral("X.jpg")
                : hollow                  ? QStringLiteral("pic.png")
                                          : QStringLiteral("pic.jpg"));
}

QString SchemeStart::Model() const {
    return File(QStringLiteral("model") + util::AppConst::ExtName);
}

}  // namespace tools
