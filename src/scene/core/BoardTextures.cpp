#include "scene/core/BoardTextures.h"

#include <QFileInfo>

#include "engine/core/Worker.h"
#include "engine/platform/Memory.h"
#include "scene/board/TextureUtil.h"
#include "scene/core/Missing.h"
#include "scene/core/Products.h"
#include "util/AppConst.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using board::TextureUtil;
using engine::Async, engine::Texture;
using records::ApplyBoard, records::BoardOrigin, records::SchemeType;
using util::Util;

namespace scene {

namespace {

constexpr size_t kRecent = 4;

QString Word(const ApplyBoard& board, QColor cross) {
    switch (board._schemeType) {
        case SchemeType::Tiling:
        case SchemeType::StretchAll:
            return QStringLiteral("tilling");
        case SchemeType::Disorder:
            return QStringLiteral("disorder");
        case SchemeType::FourPiece:
            return QStringLiteral("four");
        case SchemeType::CrissCross:
            return QStringLiteral("crisscross") + cross.name();
        case SchemeType::CrossStitch:
            return QStringLiteral("crossstitch") + cross.name();
        case SchemeType::SeamLess:
            return QStringLiteral("seamless");
        case SchemeType::StretchAll_All:
            return QStringLiteral("paving%1").arg(board.isRotateImg ? 0 : board.paving_style);
    }
    return QStringLiteral("default");
}

TexturePtr Compose(const ApplyBoard& board, const QString& file, const TexturePtr& own, QColor cross, int most) {
    const TexturePtr source =
        own ? own : util::FileUtil::ReadTexutre(file, IsDesImage(board.origin), TextureUtil::Enough(board));
    TexturePtr laid = TextureUtil::Compose(board, board._schemeType, source, cross);
    // A cut board is never scaled down, because the sizes of its pieces are given in pixels.
    const bool isCut = !own && TextureUtil::CutOf(board);
    if (laid && !own && !isCut && std::max(laid->Width(), laid->Height()) > most)
        laid = TextureUtil::ScaleTexture(laid, most, most, TextureUtil::FIT_SHORT);
    return laid;
}

}  // namespace

QString BoardTextures::FileOf(const ApplyBoard& board) {
    if (QFileInfo(board.texUrl).isFile()) return board.texUrl;
    records::SceneProduct product;
    product._id = board.id;
    product._origin = board.origin;
    const QString source = QStringLiteral("/Source/"),
                  moved = Util::DataPath() + source.mid(1) + board.texUrl.section(source, -1);
    const QString ofProduct = util::PathIn(SceneProductPath(product), Util::GetFileNamePrefix(board.texUrl));
    for (const QString& file : {moved, ofProduct, BoardOf(product, board._schemeType).texUrl}) {
        if (QFileInfo(file).isFile()) return file;
    }
    return {};
}

Async<TexturePtr> BoardTextures::GetBoardTextrue(const ApplyBoard& board, const TexturePtr& own) {
    Async<TexturePtr> result;
    const bool isOwn = board.origin == BoardOrigin::DEFAULT;
    const bool isPlain = board._schemeType == SchemeType::Tiling || board._schemeType == SchemeType::StretchAll;
    if (isOwn && (!own || isPlain)) {
        result.Finish(own);
        return result;
    }
    const QColor cross = records::GraniteSettingData::Instance().ColourOf(board.crossLineColor);
    const QString file = isOwn ? QString() : FileOf(board);
    const QString source = isOwn ? QString::number(own->Image().cacheKey()) : file;
    const QString key = source + Word(board, cross) + board._info;
    if (const TexturePtr shown = GetCacheTex(key)) {
        result.Finish(shown);
        return result;
    }
    if (const auto coming = _cache->coming.constFind(key); coming != _cache->coming.constEnd()) return *coming;
    if (!isOwn && file.isEmpty()) {
        TellMissing();
        result.Finish(nullptr);
        return result;
    }

    // A worker gets a picture of its own; the pixels are shared.
    const TexturePtr copy = isOwn ? std::make_shared<Texture>(own->Image(), own->Name()) : nullptr;
    const int most = util::AppConst::MAX_TEX_PIXEL();
    _cache->coming.insert(key, result);
    engine::OnWorker([=] {
        return Compose(board, file, copy, cross, most);
    }).Then([this, result, key, cache = std::weak_ptr(_cache)](const TexturePtr& laid) {
        if (laid) laid->SetName(key);
        if (!cache.expired()) {
            _cache->coming.remove(key);
            AddCacheTex(key, laid);
            if (!laid) TellMissing();
        }
        result.Finish(laid);
        engine::ReturnMemory();
    });
    return result;
}

void BoardTextures::ClearCacheTexture() {
    _cache = std::make_shared<Cache>();
}

TexturePtr BoardTextures::GetCacheTex(const QString& key) {
    const TexturePtr picture = _cache->shown.value(key).lock();
    if (picture) AddCacheTex(key, picture);
    return picture;
}

void BoardTextures::AddCacheTex(const QString& key, const TexturePtr& picture) {
    if (!picture) return;
    _cache->shown.removeIf([](const auto& entry) { return entry.value().expired(); });
    _cache->shown.insert(key, picture);
    std::erase(_cache->recent, picture);
    _cache->recent.push_back(picture);
    if (_cache->recent.size() > kRecent) _cache->recent.pop_front();
}

}  // namespace scene
