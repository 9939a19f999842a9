/*
 * Holds one counter per table, each starting at zero, and describes them with Boost.Describe so
 * that a request can include them by name.
 */
#pragma once
#include "engine/core/Record.h"

namespace data {

// The versions of single tables, as a part of each request for changes. All devices send zeros: only the time of the
// last sync counts.
struct ResourceVersion {
    int house_scene = 0, house_scene_point = 0, dict = 0, dicttype = 0, paves = 0, schemepaves = 0, product = 0,
        schempavesproduct = 0, schemepavesoverlay = 0, ar_template = 0;
    // Inside this struct, names such as TEnterprise and TProduct mean these numbers and hide the
    // row types of the same name in this namespace.
    int TEnterprise = 0, TEnterpriseCase = 0, TEnterpriseCategory = 0, TEnterpriseColor = 0, TEnterpriseMaterial = 0,
        TEnterpriseProductScene = 0, TEnterpriseProductDesign = 0, TEnterpriseProductQuality = 0;
    int TProduct = 0, TProductCase = 0, TProductCategory = 0, TProductColor = 0, TProductMaterial = 0,
        TProductSupplier = 0, TProductSupplierArea = 0, TProductSupplieRelate = 0, TProductSimilar = 0,
        TProductScene = 0, TProductDesign = 0, TProductQuality = 0, TProductBaseInfo = 0;
};
// Each counter must be listed here with exactly the spelling of its member. One that is left out
// still compiles, but code that walks the description passes over it.
BOOST_DESCRIBE_STRUCT(ResourceVersion, (),
                      (house_scene, house_scene_point, dict, dicttype, paves, schemepaves, product, schempavesproduct,
                       schemepavesoverlay, ar_template, TEnterprise, TEnterpriseCase, TEnterpriseCategory,
                       TEnterpriseColor, TEnterpriseMaterial, TEnterpriseProductScene, TEnterpriseProductDesign,
                       TEnterpriseProductQuality, TProduct, TProductCase, TProductCategory, TProductColor,
                       TProductMaterial, TProductSupplier, TProductSupplierArea, TProductSupplieRelate, TProductSimilar,
                       TProductScene, TProductDesign, TProductQuality, TProductBaseInfo))

}  // namespace data
