#pragma once

namespace data {

// Takes over the user's own stones from an installation of the former application, once.
void LoadOldData();

}  // namespace data
