#pragma once
#include "tools/schemes/SchemeMediator.h"

namespace tools {

// The editor of waterjet patterns. There are two kinds: magic cubes, which are repeated on surfaces like boards, and
// parquets, which lie on the floor as one piece.
class PaveProcessView : public SchemeView {
    Q_OBJECT
};

class PaveProcessMediator : public SchemeMediator {
    Q_OBJECT
    records::ProductProcessType Tool() const override { return records::ProductProcessType::Pave; }
    QString Page(const models::ProcessProduct& scheme) const override;
    void Describe(data::TCustomizeProduct& product, const records::PaveWaveApplyPara& result) override;
    engine::Async<bool> Apply(const records::PaveWaveApplyPara& result) override;
};

}  // namespace tools
