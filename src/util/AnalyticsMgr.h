#pragma once
#include <QVariantMap>

#include "engine/core/Component.h"
#include "engine/core/Inject.h"

namespace util {

// Reports what the user does.
//
//     AnalyticsMgr::TrackEventWithLabel("首页", "在首页下载精选场景");
//
// The names of pages, events and labels stand in Resources/TDConstants.json; others are reported too, with a log line.
struct AnalyticsMgr {
    static void TrackPageBegin(const QString& page);
    static void TrackPageEnd(const QString& page);
    // Reports the page as open from now until it closes. For `OnRegister`.
    static void TrackPage(const engine::Mediator* opened, const QString& page);
    static void TrackEvent(const QString& event);
    static void TrackEventWithLabel(const QString& event, const QString& label) {
        TrackEventWithParameters(event, label, {});
    }
    // Adds the user, the channel and the time, unless `parameters` has its own entries for them.
    static void TrackEventWithParameters(const QString& event, const QString& label, QVariantMap parameters);

    template <class Scene>
    static void TrackEventWithSceneParas(const QString& event, const QString& label, const Scene& scene) {
        TrackEventWithParameters(event, label,
                                 {{QStringLiteral("场景ID"), scene.id},
                                  {QStringLiteral("场景编号"), scene.sn},
                                  {QStringLiteral("场景名称"), scene.name}});
    }
    // The product may be one of the catalogue, one in a scene, or one laid on a surface.
    template <class Product>
    static void TrackEventWithProductParas(const QString& event, const QString& label, const Product& product) {
        TrackEventWithParameters(event, label,
                                 {{QStringLiteral("品种ID"), product.id},
                                  {QStringLiteral("品种编号"), product.sn},
                                  {QStringLiteral("品种名称"), product.name}});
    }
    template <class Scheme>
    static void TrackEventWithProcessParas(const QString& event, const QString& label, const Scheme& scheme) {
        TrackEventWithParameters(event, label,
                                 {{QStringLiteral("方案ID"), scheme.id}, {QStringLiteral("方案名称"), scheme.name}});
    }
    // For a floor pattern. `paveCase` is its case as the local table knows it, if it has one.
    template <class PaveCase>
    static void TrackEventWithHpParas(const QString& event, const QString& label, const QString& processId,
                                      const QString& caseId, const std::optional<PaveCase>& paveCase) {
        if (processId.isEmpty()) return;
        QVariantMap parameters{{QStringLiteral("方案ID"), processId}};
        if (!caseId.isEmpty()) parameters[QStringLiteral("方案案列ID")] = caseId;
        if (paveCase) {
            parameters[QStringLiteral("方案案列名称")] = paveCase->name;
            parameters[QStringLiteral("方案类型")] =
                paveCase->belong_to == 1 ? QStringLiteral("水刀") : QStringLiteral("波打线");
        }
        TrackEventWithParameters(event, label, parameters);
    }
};

// Reports are kept while this component lives. Add it when the user has agreed.
class TrackingSession : public engine::Component {
    Q_OBJECT
 public:
    explicit TrackingSession(QObject* carrier) : Component(carrier) {}
    ~TrackingSession() override;

 protected:
    void Start() override;
};

}  // namespace util
