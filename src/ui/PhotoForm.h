#pragma once
#include <QQuickItem>

#include "engine/core/Task.h"
#include "records/StoneAddData.h"

namespace ui {

// Gets what the user says of a picture as soon as it is confirmed: the form, or the application, may be closed before
// the last one.
using TakePicture = std::function<void(const records::StoneAddData&)>;

// Lets the user pick up to so many pictures, which are copied into the folder, and say what they show. Ends with the
// form; false when no picture was picked. `first` is the number in the name that the form proposes for the first one.
engine::Async<bool> OpenMultiplePhotonAlbum(const QString& folder, int most,
                                            const std::vector<records::CustType>& categories, TakePicture take,
                                            int first = 1);

// The second half alone, on a page: for pictures that are in the folder already.
engine::Async<bool> DescribePictures(QQuickItem* page, const QStringList& pictures, const QString& folder, int most,
                                     const std::vector<records::CustType>& categories, TakePicture take, int first = 1);

}  // namespace ui
