/*
 * Puts the brand catalogue into the home shell for the slab tests and adds short helpers for
 * signing in and counting requests.
 */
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
        // Both are static and would otherwise carry over into the next test.
        models::PageState::dazIdeProducts.clear();
        models::PageState::quickFilter.reset();
    }

    static void Look(const char* name) { testing_ui::Look(name); }
    void SignIn(Who who = Member) {
        AccountTest::SignIn(who);
        // Set after signing in; a guest gets false.
        model->HasShareContacts = who == Member;
    }
    int Asked(const QString& path) const { return int(server.Calls("yb/index/" + path).size()); }
};
