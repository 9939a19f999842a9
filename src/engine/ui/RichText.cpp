/*
 * Turns the tags of a text into HTML spans in one pass over their matches. The text between them
 * is escaped as it is copied, and a stack of open names decides how many spans a closing tag ends.
 */
#include "engine/ui/RichText.h"

#include <QRegularExpression>
#include <QStringList>

namespace engine {

QString ToHtml(const QString& text) {
    static const QRegularExpression tag(QStringLiteral("<(/?)(b|size|color)(?:=\"?([#\\w]+)\"?)?>"));
    auto it = tag.globalMatch(text);
    if (!it.hasNext()) return {};
    QString html;
    QStringList open;
    qsizetype from = 0;
    const auto plain = [&](qsizetype to) {
        // Escaping comes first, as it would else escape the line breaks put in here.
        html += text.mid(from, to - from).toHtmlEscaped().replace(u'\n', QLatin1String("<br>"));
    };
    while (it.hasNext()) {
        const auto match = it.next();
        plain(match.capturedStart());
        from = match.capturedEnd();
        const QString name = match.captured(2), value = match.captured(3);
        // If size is opened inside b and b is closed first, both spans end. The later closing tag
        // of size then finds no open name and is dropped.
        if (!match.captured(1).isEmpty()) {
            // Tags that are closed in the wrong order are closed all the same.
            while (open.contains(name)) {
                html += QStringLiteral("</span>");
                if (open.takeLast() == name) break;
            }
            continue;
        }
        const QString style = name == u"b"      ? QStringLiteral("font-weight:bold")
                              : name == u"size" ? QStringLiteral("font-size:%1px").arg(value.toInt())
                                                : QStringLiteral("color:%1").arg(value.left(7));  // without its alpha
        html += QStringLiteral("<span style=\"%1\">").arg(style);
        open << name;
    }
    plain(text.size());
    for (qsizetype i = 0; i < open.size(); ++i) html += QStringLiteral("</span>");
    return html;
}

}  // namespace engine
