#pragma once

namespace models {

// Keeps the view of the open room from turning, under fingers or by itself, for as long as it lives. Pages that cover
// the room and tools that need the fingers have one; each ends only its own:
//
//     const models::ViewLock _viewLock;                    // a page: until it closes
//     std::optional<models::ViewLock> _listLock;           // while a list is open
//     [lock = models::ViewLock()] { … }                    // the answer of a message box: until that has gone
class ViewLock {
 public:
    ViewLock() { ++_held; }
    ViewLock(const ViewLock&) : ViewLock() {}
    ViewLock& operator=(const ViewLock&) { return *this; }
    ~ViewLock() { --_held; }
    static bool IsHeld() { return _held > 0; }

 private:
    static inline int _held = 0;
};

}  // namespace models
