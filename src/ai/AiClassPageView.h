#pragma once
#include "data/PaveRows.h"
#include "data/UserRows.h"
#include "engine/core/Events.h"
#include "engine/core/Inject.h"
#include "ui/ItemBase.h"
#include "ui/View.h"

namespace ai {

using data::TAiUsage;

inline constexpr engine::Event<TAiUsage> OpenSelectAi{"OPEN_SELECT_AI"};
inline constexpr engine::Event<> OffAi{"OFF AI"};  // closes the page with the kinds of tools

// Shows the kinds of tools, and examples of their use.
class AiClassPageView : public ui::BaseView {
    Q_OBJECT
 public:
    void Init(const std::vector<data::TDict>& menuList, const std::vector<TAiUsage>& aiUsages);
};

class AiClassPageMediator : public engine::MediatorOf<AiClassPageView> {
    void OnRegister() override;
};

// An example; its picture and texts are in the template.
class ItemAiUsage : public ui::ItemBase {
    Q_OBJECT
 public:
    void SetData(const TAiUsage& usage);

 private:
    void OnCreate() override;
    TAiUsage _usage;
};

}  // namespace ai
