#include "ui/ShowWebPage.h"

#include "engine/core/Tween.h"
#include "ui/TipsBox.h"

using engine::WebPage;

namespace ui {

void ShowWebPage(WebPage* page, QQuickItem* spinner, const QString& address, std::function<void()> failed,
                 const QHash<QByteArray, QByteArray>& headers, const QString& name) {
    spinner->setVisible(true);
    page->setOpacity(0);
    page->disconnect(spinner);
    QObject::connect(page, &WebPage::finished, spinner, [=] {
        spinner->setVisible(false);
        engine::Tween(page, 0.4, 0, 1, [page](double alpha) { page->setOpacity(alpha); });
    });
    QObject::connect(page, &WebPage::failed, spinner, [=] {
        spinner->setVisible(false);
        if (failed) failed();
        if (page->isVisible()) TipsBox::CreatTipbox(name + QStringLiteral("载入失败"), name);
    });
    page->Load(QUrl(address), headers);
}

}  // namespace ui
