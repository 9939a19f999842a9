#pragma once
#include <QGuiApplication>
#include <QTemporaryDir>

#include "app/MainContext.h"
#include "data/SqlMgr.h"
#include "data/VersionUpdateManager.h"
#include "engine/platform/Device.h"
#include "engine/ui/Stage.h"
#include "standin/Standin.h"
#include "ui/Register.h"
#include "util/AppConst.h"
#include "util/FileUtil.h"
#include "util/UserDataModel.h"
#include "util/Util.h"

// The whole application on a device of its own, over the sample world, as after a first start. The benchmark steps its
// frames.
class Visit {
 public:
    Visit() {
        engine::Device::Override(QStringLiteral("persistentPath"), _folder.path());
        engine::Device::Override(QStringLiteral("cachePath"), _folder.filePath(QStringLiteral("cache")));
        _server.Use();
        engine::FrameLoop::Instance().SetManual(true);
        ui::Register();
        _stage = std::make_unique<engine::Stage>();
        _stage->show();
        _context = std::make_unique<app::MainContext>();
        data::VersionUpdateManager::Initialize();
        const engine::Task update = data::VersionUpdateManager::CheckUpdate(_context.get());
        engine::FrameLoop::Instance().StepUntil([&] { return !update.Running(); }, 60);
        // The beginners' hints and films count as shown already.
        util::AppConst::SceneEnterCount = 10;
        util::UserDataModel::Guide = util::BeginnerGuide{9, 9, 9, 9, 9, 9, 9, 9, 9, 9};
    }

    static bool Unpack(const QString& package, const QString& folder) {
        return util::FileUtil::ExtractZipFile(QStringLiteral(STONE_WORLD "/files/") + package, {}, folder).isEmpty();
    }
    // Puts the room's package on the device and returns the room's row.
    static data::TScene Room(const QString& id) {
        const data::TScene room = data::SqlMgr::Instance().GetHouseSceneById(id).value();
        if (!Unpack(room.package_android, util::PathIn(util::Util::ScenePath(), id)))
            qFatal("no room %s", qPrintable(id));
        return room;
    }

 private:
    QTemporaryDir _folder;
    standin::Server _server;
    std::unique_ptr<engine::Stage> _stage;
    std::unique_ptr<app::MainContext> _context;
};
