/*
 * Handles opening and cancelling of the look windows, changing no window state itself.
 */
#include "game/state/LookWindows.h"

namespace sod {

void Main::CancelClothesWindow(bool) {
    Pending();
}

void Main::CancelHairWindow() {
    Pending();
}

void Main::OpenClothesWindow() {
    Pending();
}

} // namespace sod
