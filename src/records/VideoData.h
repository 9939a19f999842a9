#pragma once
#include <QVector3D>

#include "engine/scene/Texture.h"

namespace records {

// The place that a video was opened from.
enum class VideoSource {
    Normal,
    ShortcutPave,
    ShortcutCut,
    ShortcutPiece,
    ScenePave,
    SceneCut,
    ScenePiece,
    SceneVideo
};

struct VideoData {
    engine::TexturePtr tex2d;  // a still until the first frame comes
    QString url;               // a file or an address
    QVector3D position;
    int forcedPlayTime = 0;  // seconds before it may be closed
    QString title;
    VideoSource source = VideoSource::Normal;
};

}  // namespace records
