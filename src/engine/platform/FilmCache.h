#pragma once
#include <QSaveFile>
#include <QUrl>

// Films from the web lie whole in the cache and play from there, also without a network.
namespace engine::FilmCache {

QString File(const QUrl& address);  // where the film lies once it is here
void Touch(const QString& file);    // it is played: others go first
// Puts a film that has come whole in its place; those that were not played for longest make room. For workers.
bool Keep(QSaveFile& film);

}  // namespace engine::FilmCache
