#pragma once

namespace engine {

// Gives freed memory back to the system, which allocators put off. Call it after large pictures have gone; it runs on a
// worker, once for many calls.
void ReturnMemory();

}  // namespace engine
