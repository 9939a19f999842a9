#pragma once
#include "engine/core/Record.h"

// Records of the slab catalogue: the big boards that are sold whole. All values are texts of its server.
namespace records {

struct DazIdeProduct {
    QString id, thumb, name, sn, color_cate, spec_text, surface_technology, surface_name;
    QString piece_price, square_price, piece_area, inventory;
};
BOOST_DESCRIBE_STRUCT(DazIdeProduct, (),
                      (id, thumb, name, sn, color_cate, spec_text, surface_technology, surface_name, piece_price,
                       square_price, piece_area, inventory))

struct ColorList {
    QString id, label, colorNo;
};
BOOST_DESCRIBE_STRUCT(ColorList, (), (id, label, colorNo))

struct TechniqueList {
    QString id, label;
};
BOOST_DESCRIBE_STRUCT(TechniqueList, (), (id, label))

struct SpecList {
    QString width, height, thickness, label;
};
BOOST_DESCRIBE_STRUCT(SpecList, (), (width, height, thickness, label))

// The filters that the slab catalogue offers.
struct QuickFilter {
    std::vector<ColorList> colorList;
    std::vector<TechniqueList> techniqueList;
    std::vector<SpecList> specList;
};
BOOST_DESCRIBE_STRUCT(QuickFilter, (), (colorList, techniqueList, specList))

struct DazIdeInfomation {
    QString id, name, sn, width, height, thickness, layout_design, color_name, colorNo, surface_technology, big_img,
        color_cate;
};
BOOST_DESCRIBE_STRUCT(DazIdeInfomation, (),
                      (id, name, sn, width, height, thickness, layout_design, color_name, colorNo, surface_technology,
                       big_img, color_cate))

// Addresses of pictures: those at the top of the page, and those that follow below the text.
struct DetailList {
    std::vector<QString> bannerList, detailList;
};
BOOST_DESCRIBE_STRUCT(DetailList, (), (bannerList, detailList))

struct DazIdeDetailData {
    DetailList detailList;
    DazIdeInfomation product;
};
BOOST_DESCRIBE_STRUCT(DazIdeDetailData, (), (detailList, product))

}  // namespace records
