#pragma once
#include <QImage>
#include <memory>

namespace engine {

// Writes pictures into an MP4 film, `rate` of them a second. Each call does its work on the calling thread, so make the
// calls on workers, one after the other:
//
//     const auto film = std::make_shared<FilmWriter>(file, QSize(1800, 1536), 30);
//     const auto writing = OnWorker([film, picture] { return film->Add(picture); });
//
// The film is there, whole, once Finish has succeeded; otherwise nothing of it stays.
class FilmWriter {
 public:
    FilmWriter(const QString& file, QSize size, int rate);
    ~FilmWriter();
    FilmWriter(const FilmWriter&) = delete;

    // The size without odd pixels: the sides of films are even.
    static QSize Even(QSize size) { return {size.width() & ~1, size.height() & ~1}; }

    // The functions below return whether all went well; after a failure nothing more is written.

    // Lays a piece of music under the whole film, which lasts `seconds`; call it before the first picture. The music
    // starts anew where it ends, and fades with the film.
    bool AddMusic(const QString& file, double seconds);
    bool Add(const QImage& picture);
    bool Finish();

 private:
    struct Encoder;
    bool Keep(bool good);
    const QString _file, _part;
    std::unique_ptr<Encoder> _encoder;  // none when something failed
};

}  // namespace engine
