#pragma once
#include "tools/schemes/SchemeMediator.h"

namespace tools {

// The editor of border lines. If a border is a picture, the editor also makes one picture of its corner, and one of the
// strip that is repeated between the corners: a room builds the border from these.
class WaveGuideProcessView : public SchemeView {
    Q_OBJECT
 protected:
    bool KeepsShape() const override { return false; }
    PaveModel::Blocks BlocksOf(engine::Node* model) const override;
    bool IsBookMatched(int block) const override { return block == Data().count - 1; }  // the last block is the centre
    int LeastPixels() const override { return 800; }
    void Stand(engine::Node* model, QSize size) const override;
    engine::Async<records::PaveWaveApplyPara> Complete(records::PaveWaveApplyPara result) override;

 private:
    engine::Task ComposeParts(records::PaveWaveApplyPara result, engine::Async<records::PaveWaveApplyPara> complete);
};

class WaveGuideProcessMediator : public SchemeMediator {
    Q_OBJECT
    records::ProductProcessType Tool() const override { return records::ProductProcessType::WaveGuide; }
    QString Page(const models::ProcessProduct&) const override { return QStringLiteral("波打线编辑页面"); }
    void Describe(data::TCustomizeProduct&, const records::PaveWaveApplyPara& result) override {
        _model->WGPara = result;
    }
    engine::Async<bool> Apply(const records::PaveWaveApplyPara& result) override;
};

}  // namespace tools
