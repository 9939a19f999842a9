/*
 * Declares the page that QML drives through open and lay. Select and Look are public for the
 * helper components in RoomPage.cpp, which report taps and updates. The stones can be a CONSTANT
 * property because the constructor reads them.
 */
#pragma once
#include <QJsonArray>
#include <QQuickItem>

#include "engine/scene/Pointer.h"
#include "engine/scene/World.h"

// The nine rooms of the sample world: look around, tap a surface, lay another stone on it.
class RoomPage : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(QStringList rooms READ Rooms CONSTANT)
    Q_PROPERTY(QVariantList stones READ Stones CONSTANT)
    Q_PROPERTY(QString surface READ Surface NOTIFY surfaceChanged)
 public:
    explicit RoomPage(QQuickItem* parent = nullptr);

    QStringList Rooms() const;
    QVariantList Stones() const { return _stones.toVariantList(); }
    QString Surface() const { return _surface ? _surface->FullName() : QString(); }
    Q_INVOKABLE void open(const QString& room);
    Q_INVOKABLE void lay(int stone);
    void Select(engine::Node* surface);
    void Look();

 Q_SIGNALS:
    void surfaceChanged();

 private:
    engine::Task Load(QString room);
    QJsonArray _stones;
    // These turn null when their nodes are deleted, so test them before use.
    QPointer<engine::Node> _surface, _outline, _pivot;
    engine::BundlePtr _bundle;
    // Angles in degrees; _distance matters only while _pivot is set.
    float _yaw = 0, _pitch = 0, _distance = 0;
};
