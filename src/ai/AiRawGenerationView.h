#pragma once
#include "ai/AiInputView.h"

namespace ai {

// Makes a picture of a wall from a slab or, in mode 2, a picture of a finished room from the photo of a bare one.
class AiRawGenerationView : public AiInputView {
    Q_OBJECT
    Q_PROPERTY(int mode MEMBER _mode NOTIFY modeChanged)
 public:
    void OnCreate() override;

    // Called by the template when the panels of the reference picture and of the layout drawing open and close.
    Q_INVOKABLE void ShowOptions(bool hasReference);
    Q_INVOKABLE void AskScope(bool asks);

 Q_SIGNALS:
    void modeChanged();

 private:
    void OnFilterSelected();
    bool _asksScope = true;
    int _mode = 1;
};

}  // namespace ai
