#include "models/ToolWork.h"

#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

namespace models {

void ToolWork::Begin(Tell now, const QString& name) {
    _now = std::move(now);
    _name = name;
    if (!_works.contains(name)) _works[name].kept = _now().made;
}

std::optional<ToolWork::Draft> ToolWork::DraftOf(const QString& name) const {
    const auto work = _works.constFind(name);
    return work == _works.constEnd() ? std::nullopt : std::optional(work->now);
}

void ToolWork::End() {
    if (!_now) return;
    if (ui::ViewManager::Instance().Contains(ui::PaveListViewUI()))
        _works[_name].now = _now();
    else
        Forget();
    _now = nullptr;
}

void ToolWork::SetKept() {
    if (_now) _works[_name].kept = _now().made;
}

void ToolWork::Forget() {
    _works.clear();
}

void ToolWork::AskToLeave(std::function<void()> leave) {
    if (_now) _works[_name].now = _now();
    if (std::all_of(_works.begin(), _works.end(), [](const Work& work) { return work.now.made == work.kept; }))
        return leave();
    ui::TipsBox::Ask(QStringLiteral("设计还没有保存，离开后不会保留。"), QStringLiteral("确定离开吗？"))
        .Then([leave = std::move(leave)](bool yes) {
            if (yes) leave();
        });
}

}  // namespace models
