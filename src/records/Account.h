#pragma once
#include "engine/core/Record.h"

// Small records around the user's account.
namespace records {

// Somebody whom customers can reach about a share. The server gives the id; "0" until then.
struct Contact {
    QString id = QStringLiteral("0"), contact, contact_info;
};
BOOST_DESCRIBE_STRUCT(Contact, (), (id, contact, contact_info))

// The account's room in the cloud, in bytes.
struct CloudStorage {
    qint64 used_size = 0, total_size = 0;
    QString download_zip;
};
BOOST_DESCRIBE_STRUCT(CloudStorage, (), (used_size, total_size, download_zip))

// The newest version of the application that the server has announced.
struct VersionInfo {
    QString NewVersion, UpdateLog;
    bool IsNew = false;  // announced for the first time, and the user has not gone to the store yet
};
BOOST_DESCRIBE_STRUCT(VersionInfo, (), (NewVersion, UpdateLog, IsNew))

// The users that a feature is for: everybody, or only those who have signed in.
enum class EPowerType { Travel, Register };

// The reason for asking the user to sign in; chooses the line that the sign-in pages show.
enum class ELoginMessage { Normal, Scene, Stone };

// The kind of thing that is being shared.
enum class EShareOrgin { SceneOriginal, SceneSaved, SceneCase, SceneBatch, Product, SmallTool };

}  // namespace records
