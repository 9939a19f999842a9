#pragma once
#include <QImage>
#include <memory>

namespace engine {

// Writes pictures into an MP4 film, so many a second. It works where it is called, so hand it to workers, one call
// after the other:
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

    // Films have even sides.
    static QSize Even(QSize size) { return {size.width() & ~1, size.height() & ~1}; }

    // These tell whether all went well; after a failure nothing more is written.
    // Lays a piece of music under the whole film, so many seconds, before its first picture. It starts anew where it
    // ends, and fades with the film.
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
