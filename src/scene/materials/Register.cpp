/*
 * Makes the stone library known to the engine: its templates, its pages with their mediators, and
 * the commands behind its queries.
 */
#include "scene/Register.h"

#include "engine/ui/Templates.h"
#include "scene/materials/CommonProductView.h"
#include "scene/materials/CustomizeProductView.h"
#include "scene/materials/DraggingRaycast.h"
#include "scene/materials/ItemCommon.h"

namespace scene {

void BindMaterials(engine::Context& context) {
    using engine::Templates;
    Templates::Register<ItemCommon>("ItemCommonBase");
    Templates::Register<DraggingRaycast>("DraggingRaycast");
    BindPage<CommonProductView, CommonProductMediator>(context, "CommonProductBase");
    BindPage<CustomizeProductView, CustomizeProductMediator>(context, "CustomizeProductBase");
    // The name serves for both template and file: "ProductTabs" is loaded from
    // UI/Scene3D/ProductTabs.qml.
    for (const char* name : {"ProductTabs", "LibraryPanel"})
        Templates::RegisterFile(name, QStringLiteral("UI/Scene3D/%1.qml").arg(QLatin1String(name)));
    BindProductQueries(context);
}

}  // namespace scene
