/*
 * Has glibc trim its heap on a worker; calls during a running trim are dropped.
 */
#include "engine/platform/Memory.h"

#ifdef __GLIBC__
#include <malloc.h>
#endif

#include "engine/core/Worker.h"

namespace engine {

void ReturnMemory() {
#ifdef __GLIBC__
    static bool isUnderWay = false;
    if (std::exchange(isUnderWay, true)) return;
    OnWorker([] { return malloc_trim(0); }).Then([](int) { isUnderWay = false; });
#endif
}

}  // namespace engine
