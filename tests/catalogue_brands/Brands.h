#pragma once
#include "Slabs.h"
#include "catalogue/Register.h"

// The pages of brands over the sample world: 椿屿石艺 (13) is locked with 888888.
class BrandsTest : public SlabTest {
 protected:
    BrandsTest() {
        catalogue::BindStones(context);
        Resize({2048, 1536});
        SignIn();
    }
    static data::TEnterprise Row(const QString& name) {
        return Sql().QueryList<data::TEnterprise>("select * from TEnterprise where name = ?", {name}).at(0);
    }
};
