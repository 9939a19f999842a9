/*
 * Fixture for the tests of sharing: it signs a user in, gives them a company and contacts, and
 * starts with an empty album and log. Its helpers drive the share dialog and read back what
 * sharing leaves behind, in the database, in the album and on the shared page. Most wait for an
 * asynchronous answer with Until() before they return, so tests can use the result at once.
 */
#pragma once
#include <QDirIterator>

#include "account/mine/Contacts.h"
#include "engine/platform/Http.h"
#include "models/SceneSignals.h"
#include "scene/Register.h"
#include "scene_core/Room.h"
#include "share/Code.h"
#include "share/Register.h"
#include "share/ShareRecords.h"

using namespace engine;
using data::TSceneShareCase, data::TShare;
using util::Util;

// A user who has signed in and may share. Shares are written to the album's folder.
class ShareTest : public RoomTest {
 protected:
    ShareTest() {
        share::Bind(context);
        scene::BindPreview(context);
        context.BindSequence<account::SignedInSignal4Cmd, share::ShareLogCmd>();
        SignIn();
        auto user = model->LocalUserInfo();
        user.EnterName = "砚霁石业";
        user.EnterAddress = "福建省南安市水头镇砚霁路 8 号石材展厅";
        model->SetLocalUserInfo(user);
        // Only the first entry has to be spelled std::pair, as it settles the type of the list for
        // the other.
        for (const auto& [name, number] : {std::pair("林砚秋", "13800138000"), {"周予安", "13900139000"}}) {
            const auto added = net::Ask<account::ShareContactSetRequest>("0", name, number);
            Until([&] { return added.Done(); });
        }
        Dispatch<models::ShareContactsSignal2Cmd>();
        // Two of the three contacts are those added above. The third is not made here.
        EXPECT_TRUE(Until([this] { return model->ShareContacts.size() == 3; }));
        // Tests wait for a poster by asking whether the album has one, so a file from an earlier
        // test would end that wait too soon.
        QDir(Album()).removeRecursively();
        TakeLog();
    }

    // The cases in the gallery.
    std::vector<TSceneShareCase> Cases(int type) {
        std::vector<TSceneShareCase> cases;
        const auto found = model->GetShareCaseList(type);
        Until([&] { return found.Done(); });
        // The list holds only ids, and value() insists that each has a row.
        for (const QString& id : found.Value()) cases.push_back(Sql().Find<TSceneShareCase>(id).value());
        return cases;
    }
    static QString Album() { return Device::AlbumPath(); }
    // The newest file in the album with that ending.
    static QString InAlbum(const char* ending) {
        QDirIterator files(Album(), {QStringLiteral("*") + ending}, QDir::Files, QDirIterator::Subdirectories);
        QString newest;
        while (files.hasNext()) {
            const QString file = files.next();
            // With >= the file visited later wins when two have the same time. If nothing matches,
            // the result stays empty, which is what callers wait on.
            if (newest.isEmpty() || QFileInfo(file).lastModified() >= QFileInfo(newest).lastModified()) newest = file;
        }
        return newest;
    }
    // Hides RoomTest::Open, so tests that open a room have to name that class. If the page does
    // not arrive in time the text is empty, and checks of its content fail.
    static QString Open(const QString& address) {
        const auto page = HttpClient::Instance().Get(QUrl(address));
        return Until([&] { return page.Done(); }) ? QString::fromUtf8(page.Value().body) : QString();
    }
    // All shares that were made, also failed ones, the last one first.
    static std::vector<data::TShare> Made() {
        return Sql().QueryList<data::TShare>("select * from TShare order by rowid desc");
    }
    // Saves the poster; the dialog asks for its title.
    static void SavePoster(ui::BaseView* dialog, const QString& title) {
        Press(dialog, u"Content/Poster");
        Tap(Child(Box(), u"Content/InputField_Message"));
        Type(title);
        Answer("InputConfirm");
    }
    // Close the returned dialog before calling this again, or the wait is met at once by the one
    // that is still open.
    ui::BaseView* ShareCatalogue(const QString& sceneId) {
        Events::Broadcast(models::SceneShareOriginal, Scene(sceneId));
        EXPECT_TRUE(Until([] { return View(ui::ShareUI()); }));
        ui::BaseView* dialog = View(ui::ShareUI());
        EXPECT_TRUE(dialog && Until([&] { return Child<UIButton>(dialog, u"Content/Poster")->Interactable(); }));
        return dialog;
    }
};
