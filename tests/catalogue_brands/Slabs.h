#pragma once
#include "catalogue/Register.h"
#include "catalogue/brands/ItemDazIde.h"
#include "catalogue/brands/Slabs.h"
#include "home/Home.h"
#include "models/PageState.h"

// The slab catalogue under the home shell.
class SlabTest : public HomeTest {
 protected:
    SlabTest() {
        catalogue::BindBrands(context);
        models::PageState::dazIdeProducts.clear();
        models::PageState::quickFilter.reset();
    }
    ~SlabTest() override { TestStage().resize(1280, 960); }

    static void Resize(int width, int height) {
        TestStage().resize(width, height);
        Pass(0.1);
    }
    static void Look(const char* name) { testing_ui::Look(name); }
    void SignIn(Who who = Member) {
        AccountTest::SignIn(who);
        model->HasShareContacts = who == Member;
    }
    int Asked(const QString& path) const { return int(server.Calls("yb/index/" + path).size()); }
};
