/*
 * Finds items by paths of object names and reads or writes their text through Qt properties, so
 * that labels and controls are handled alike. FindItem resolves one name of the path at a time
 * through Named, and SetText and GetText start from its result. SetText keeps the raw string
 * beside the HTML that it shows, and GetText prefers that raw string.
 */
#include "engine/ui/Child.h"

#include "engine/ui/RichText.h"

namespace engine {

namespace {

QQuickItem* Named(QQuickItem* parent, QStringView name) {
    const auto children = parent->childItems();
    // All direct children come first: they win over an item of the same name inside an unnamed
    // helper.
    for (QQuickItem* child : children) {
        if (child->objectName() == name) return child;
    }
    // Helper items of a control (a content item, a clip) have no name and do not count as a level.
    for (QQuickItem* child : children) {
        if (!child->objectName().isEmpty()) continue;
        if (QQuickItem* found = Named(child, name)) return found;
    }
    return nullptr;
}

}  // namespace

QQuickItem* FindItem(QQuickItem* root, QStringView path) {
    QQuickItem* item = root;
    for (QStringView name : path.split(u'/', Qt::SkipEmptyParts)) {
        if (!item) return nullptr;
        item = Named(item, name);
    }
    return item;
}

void SetText(QQuickItem* root, QStringView path, const QString& text) {
    QQuickItem* item = FindItem(root, path);
    if (!item) return LogMissingChild(root, path, "text");
    const bool styled = item->property("textFormat").isValid();  // a label, not a control with a text
    const QString html = styled ? ToHtml(text) : QString();
    if (styled) item->setProperty("textFormat", html.isEmpty() ? Qt::PlainText : Qt::RichText);
    item->setProperty("text", html.isEmpty() ? text : html);
    // Once the property exists, plain text must overwrite it too, or GetText would return the
    // earlier styled string.
    if (!html.isEmpty() || item->property("plainText").isValid()) item->setProperty("plainText", text);
}

QString GetText(QQuickItem* root, QStringView path) {
    QQuickItem* item = FindItem(root, path);
    if (!item) return {};
    const QVariant plain = item->property("plainText");
    return (plain.isValid() ? plain : item->property("text")).toString();
}

void LogMissingChild(const QQuickItem* root, QStringView path, const char* type) {
    LogOnce(QStringLiteral("%1 has no %2 at \"%3\"").arg(NameOf(root), QLatin1String(type), path));
}

}  // namespace engine
