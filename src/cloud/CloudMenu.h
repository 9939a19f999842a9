#pragma once
#include "data/PaveRows.h"
#include "data/UserRows.h"

namespace cloud {

inline const QString kAll = QStringLiteral("全部");

// The categories of these products, in the order in which they first appear, after one for all of them.
std::vector<data::TDict> SetMenu(const std::vector<data::TCustomizeProduct>& products);

// A button for transfers: it can be pressed, it is off, or its transfers are under way.
enum Status { Ready = 1, Off, Busy };
// For backing up or restoring these products, while no backup waits, or no restore.
int SetUpStatus(int status, const std::vector<data::TCustomizeProduct>& products, bool noUploads, bool noDownloads);
int SetDownStatus(int status, const std::vector<data::TCustomizeProduct>& products, bool noUploads, bool noDownloads);

}  // namespace cloud
