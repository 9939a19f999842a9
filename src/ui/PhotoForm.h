#pragma once
#include <QQuickItem>

#include "engine/core/Task.h"
#include "records/CustType.h"
#include "records/StoneAddData.h"

namespace ui {

// Lets the user pick up to so many pictures, which are copied into the folder, and say what they show. None when the
// user cancels.
engine::Async<std::vector<records::StoneAddData>> OpenMultiplePhotonAlbum(const QString& folder, int most,
                                                                          const std::vector<records::CustType>& categories);

// The second half alone, on a page: for pictures that are in the folder already.
engine::Async<std::vector<records::StoneAddData>> DescribePictures(QQuickItem* page, const QStringList& pictures,
                                                                   const QString& folder, int most,
                                                                   const std::vector<records::CustType>& categories);

}  // namespace ui
