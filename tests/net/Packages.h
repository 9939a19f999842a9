#pragma once
#include <zip.h>

#include <QDir>
#include <QFile>
#include <QRandomGenerator>
#include <QTemporaryDir>

#include "data/Data.h"
#include "standin/Standin.h"

// A file server of its own for every test, with packages that the test makes.
class PackageTest : public DataTest {
 protected:
    PackageTest() {
        for (const char* name : {"rows.json", "replies.json"}) Put(_world.filePath(name), R"({"nothing":{}})");
        QDir(_world.path()).mkdir("files");
        Serve();
    }
    void Serve(int port = 0) {
        standin::Server::Options options;
        options.world = _world.path();
        options.port = port;
        _server = std::make_unique<standin::Server>(options);
        _server->Use();
    }
    using Files = std::map<QString, QByteArray>;

    static QByteArray Noise(int size, quint32 seed = 1) {
        QByteArray bytes((size + 3) & ~3, Qt::Uninitialized);
        QRandomGenerator(seed).fillRange(reinterpret_cast<quint32*>(bytes.data()), bytes.size() / 4);
        return bytes.left(size);
    }
    static QByteArray Zip(const Files& files) {
        const QTemporaryDir folder;
        const QByteArray path = folder.filePath("a.zip").toLocal8Bit();
        zip_t* archive = zip_open(path.constData(), ZIP_CREATE, nullptr);
        for (const auto& [name, bytes] : files) {
            zip_file_add(archive, name.toUtf8().constData(),
                         zip_source_buffer(archive, bytes.constData(), bytes.size(), 0), 0);
        }
        zip_close(archive);
        QFile file(path);
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    }
    void Offer(const QString& name, const QByteArray& archive) { Put(_world.filePath("files/" + name), archive); }

    // All files below a folder.
    static Files Read(const QString& folder) {
        Files files;
        QDirIterator it(folder, QDir::Files | QDir::Hidden, QDirIterator::Subdirectories);
        while (it.hasNext()) {
            QFile file(it.next());
            if (file.open(QIODevice::ReadOnly)) files[file.fileName().mid(folder.size() + 1)] = file.readAll();
        }
        return files;
    }

    QTemporaryDir _world;
    std::unique_ptr<standin::Server> _server;
};
