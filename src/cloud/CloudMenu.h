#pragma once
#include "data/PaveRows.h"
#include "data/UserRows.h"

namespace cloud {

inline const QString kAll = QStringLiteral("全部");

// The categories of these products, in the order in which they first appear. The first entry stands for all of them.
std::vector<data::TDict> SetMenu(const std::vector<data::TCustomizeProduct>& products);

// The states of a button for transfers: it can be pressed, it is off, or its transfers are running.
enum Status { Ready = 1, Off, Busy };
// The states of the buttons for backing up and for restoring these products. `noUploads`, `noDownloads`: nothing waits
// for its transfer.
int SetUpStatus(int status, const std::vector<data::TCustomizeProduct>& products, bool noUploads, bool noDownloads);
int SetDownStatus(int status, const std::vector<data::TCustomizeProduct>& products, bool noUploads, bool noDownloads);

}  // namespace cloud
