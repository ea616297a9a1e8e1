/*
 * Takes an int and leaves the cached icon unwritten directly.
 */
#include "ui/interface/CursorItemIcon.h"

namespace sod {

void Main::ItemIconCacheUpdate(int) {
    Pending();
}

} // namespace sod
