/*
 * The creative menu's calls, and access to the single menu that Main shares.
 */
#include "features/creative/CreativeUI.h"

namespace sod {

void CreativeUI::ToggleMenu() {
    Pending();
}

CreativeUI& Main::CreativeMenu() {
    Pending();
    // Built on first use and kept until the program exits.
    static CreativeUI menu;
    return menu;
}

void CreativeUI::Reset() {
    Pending();
}

} // namespace sod
