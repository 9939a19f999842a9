#include "sample/Files.h"
#include "sample/World.h"
namespace sample {
void AddSchemes(World&) {}
}
