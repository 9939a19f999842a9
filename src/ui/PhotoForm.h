#pragma once
#include <QQuickItem>

#include "engine/core/Task.h"
#include "records/StoneAddData.h"

namespace ui {

// Called with what the user says about a picture, as soon as that is confirmed: the form, or the application, may be
// closed before the last picture.
using TakePicture = std::function<void(const records::StoneAddData&)>;

// Lets the user pick up to `most` pictures, which are copied into `folder`, and say what they show. The result comes
// when the form closes; false when no picture was picked. `first` is the number in the name that the form proposes for
// the first one.
engine::Async<bool> OpenMultiplePhotonAlbum(const QString& folder, int most,
                                            const std::vector<records::CustType>& categories, TakePicture take,
                                            int first = 1);

// Only the form, on a page: for pictures that are in the folder already.
engine::Async<bool> DescribePictures(QQuickItem* page, const QStringList& pictures, const QString& folder, int most,
                                     const std::vector<records::CustType>& categories, TakePicture take, int first = 1);

}  // namespace ui
