#include "engine/platform/WebPage.h"

#include "engine/platform/Device.h"

namespace engine {

bool WebPage::IsSupported() { return Setting(QStringLiteral("webPage")).toBool(); }

void WebPage::Load(const QUrl&, const QHash<QByteArray, QByteArray>&) {
    if (!IsSupported()) Q_EMIT failed();
}

}  // namespace engine
