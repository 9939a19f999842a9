#include "net/RequestBase.h"

#include <QLocale>

#include "util/AppConst.h"

namespace net {

void AddField(engine::HttpRequest& form, const QString& name, const QString& value) {
    form.form.emplace_back(name, value);
}

void AddField(engine::HttpRequest& form, const QString& name, double value) {
    AddField(form, name, QString::number(value, 'f', QLocale::FloatingPointShortest));
}

void AddField(engine::HttpRequest& form, const QString& name, const QByteArray& file) {
    if (file.isEmpty()) return;
    const bool png = file.startsWith("\x89PNG"), zip = file.startsWith("PK");
    form.files.push_back({name,
                          name + QLatin1String(png   ? ".png"
                                               : zip ? ".zip"
                                                     : ".dat"),
                          file,
                          png   ? "image/png"
                          : zip ? "application/zip"
                                : "application/octet-stream"});
}

QString ApiUrl(const char* path) {
    return util::AppConst::WebUrl() + QLatin1String(path);
}

}  // namespace net
