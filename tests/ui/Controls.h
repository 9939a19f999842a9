#pragma once
#include <QQmlComponent>

#include "engine/core/Object.h"
#include "engine/ui/Templates.h"
#include "testing/Testing.h"
#include "ui/Register.h"

// Makes controls from a few lines of template, in the real window.
class Controls : public testing::Test {
 protected:
    Controls() {
        ui::Register();
        testing_ui::Resize({2048, 1536});
        testing_ui::Pass(1.0 / 60);
    }
    ~Controls() override {
        for (QQuickItem* item : testing_ui::TestStage().Canvas()->childItems()) engine::Destroy(item);
        testing_ui::Pass(0.1);
    }
    template <class T = QQuickItem>
    static T* Make(const QByteArray& qml) {
        QQmlComponent component(&engine::Templates::Engine());
        component.setData("import QtQuick\nimport Stone\n" + qml, QUrl(QStringLiteral("qrc:/test")));
        T* item = engine::FirstOfType<T>(engine::Templates::Create(component, testing_ui::TestStage().Canvas()));
        EXPECT_TRUE(item) << qml.constData();
        return item;
    }
};
