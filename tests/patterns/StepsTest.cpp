#include <random>

#include "patterns/Patterns.h"

using patterns::Pattern;

namespace {

// The state that undo and redo bring back: the design, and what lies below each stone.
QStringList State() {
    Until([] { return SceneMgr::Instance().IsQuiet(); });
    const records::SceneInfoCnvrtObj design = SceneMgr::Instance().GetDesign();
    QStringList state;
    for (const HpInfo& pattern : design.hpList) state << engine::WriteJson(pattern);
    for (const records::MeshInfo& surface : design.list)
        state << engine::WriteJson(surface) + (surface.below ? " on " + engine::WriteJson(*surface.below) : QString());
    state.sort();  // the order of the patterns does not matter
    return state;
}

// Whatever is done in a room, and saved meanwhile, each undo and redo leads to the state that was there.
TEST_F(Patterns, StepsLeadBackAndForth) {
    const QString zip = STONE_WORLD "/files/border/502/502.zip";
    ASSERT_EQ(util::FileUtil::ExtractZipFile(zip, {}, util::Util::GetWaveGuidePath("502")), "");
    std::vector<SceneProduct> products{Stone("5219"),
                                       Stone("5220"),
                                       Stone("5221"),
                                       Case("501", BoardType::MOSAIC, 1200),
                                       Case("511", BoardType::WAVE_GUIDE_CS, 2400),
                                       Case("502", BoardType::WAVE_GUIDE_MODEL, 2400)};
    products.push_back(products[0]);
    products.back()._isSlab = true;
    void (*const onPatterns[])(Pattern&, int any) = {
        [](Pattern& p, int) { p.Delete(); },
        [](Pattern& p, int) { p.Delete(); },
        [](Pattern& p, int) { p.Delete(); },
        [](Pattern& p, int) { p.Clone(); },
        [](Pattern& p, int) { p.ToppingHp(); },
        [](Pattern& p, int) { p.Turn(45); },
        [](Pattern& p, int any) { p.SetSize(600 + float(any), 2600 - float(any)); },
        [](Pattern& p, int any) { p.InputOutter(any / 10); },
        [](Pattern& p, int any) { p.AdaptHp(any % 2); },
        [](Pattern& p, int any) {
            if (!p.IsMade()) p.ExchangeHp(HpType(1 + any % 5));
        },
        [](Pattern& p, int any) {
            Pattern::Edit edit(p);
            p.Drag(p.GetNode()->Position() + p.GetNode()->Up() * (float(any) / 1000 - 1), p.Data().width,
                   p.Data().height);
            edit.Rise();
        },
    };
    void (*const onSurfaces[])(ReviseMesh&, int any) = {
        [](ReviseMesh& s, int any) { Manager().ChangeSchemeType(&s, SchemeType(any % 4)); },
        [](ReviseMesh& s, int) { s.Change([&] { s.RotateMeshUV(45); }); },
        [](ReviseMesh& s, int) { s.Hide(); },
        [](ReviseMesh&, int any) { Manager()._isSceneSplited = any % 2; },
    };

    Open("1002");
    TestStage().contentItem()->setVisible(false);  // drawing it would take most of the time
    const auto show = qScopeGuard([] { TestStage().contentItem()->setVisible(true); });
    UndoRedoMgr& steps = UndoRedoMgr::Instance();
    std::vector<QStringList> states{State()};
    QStringList saved = states[0];
    size_t now = 0;
    std::mt19937 random(6);
    const auto any = [&](size_t count) { return int(random() % count); };
    for (int i = 0; i < 200; ++i) {
        const int what = any(20);
        if (what < 5 && now > 0) {
            steps.Undo();
            --now;
        } else if (what < 8 && now + 1 < states.size()) {
            steps.Redo();
            ++now;
        } else {
            const auto last = steps.Last();
            const auto& patterns = Manager()._hpList;
            const auto surfaces = Manager().Surfaces();
            ReviseMesh* laid = Manager().Selected();
            if (what < 13)
                Manager().RaycastChangeProduct(products[any(products.size())], QVector2D(any(2048), any(1536)));
            else if (what < 15 && laid && !laid->IsPiece() && !BoardTextures::FileOf(laid->Board()).isEmpty())
                HpBase::Change2Single(*laid);
            else if (what < 19 && !patterns.empty())
                onPatterns[any(std::size(onPatterns))](
                    static_cast<Pattern&>(any(2) ? *patterns.back() : *patterns[any(patterns.size())]), any(2000));
            else
                onSurfaces[any(std::size(onSurfaces))](*surfaces[any(surfaces.size())], any(2000));
            const QStringList after = State();
            if (steps.Last() != last) states.resize(++now + 1);  // else the change belongs to the last step
            states[now] = after;
        }
        const QStringList state = State();
        for (const QString& line : state) ASSERT_TRUE(states[now].contains(line)) << i << ' ' << line.toStdString();
        ASSERT_EQ(state.size(), states[now].size()) << i;
        ASSERT_TRUE(steps.IsUnsaved() || state == saved) << i;
        if (any(4) == 0) {
            steps.SetSaved();
            saved = state;
        }
        if (any(2)) engine::FrameLoop::Instance().Step(1);  // a change that follows soon belongs to the last step
    }
    steps.Clear();
    Pass(0.1);
    EXPECT_EQ(engine::ComponentsBelow<HpBase>(engine::World::Instance().ActiveScene(), true).size(),
              Manager()._hpList.size())
        << "nobody can bring back the others";
}

}  // namespace
