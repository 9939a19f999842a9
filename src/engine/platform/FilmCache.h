#pragma once
#include <QSaveFile>
#include <QUrl>

// Films from the web lie whole in the cache and play from there, also without a network.
namespace engine::FilmCache {

QString File(const QUrl& address);  // the path of the film in the cache, whether or not it is there yet
void Touch(const QString& file);    // marks a film as just played, so that others are removed before it
// Puts a completely downloaded film into the cache; the films that were not played for longest make room for it. For
// workers.
bool Keep(QSaveFile& film);

}  // namespace engine::FilmCache
