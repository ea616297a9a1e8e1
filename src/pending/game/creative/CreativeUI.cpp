/*
 * Holds the creative menu object, while opening, closing and item handling only call Pending() and
 * the research view reports hidden.
 */
#include "game/creative/CreativeUI.h"

namespace sod {

void CreativeUI::CloseMenu() {
    Pending();
}

void CreativeUI::ToggleMenu() {
    Pending();
}

CreativeUI& Main::CreativeMenu() {
    Pending();
    // One menu is built on first use and shared by all callers.
    static CreativeUI menu;
    return menu;
}

void CreativeUI::Reset() {
    Pending();
}

bool CreativeUI::IsShowingResearchMenu() const {
    Pending();
    return {};
}

void CreativeUI::SwapItem(Item&) {
    Pending();
}

void CreativeUI::SacrificeItemInSacrificeSlot() {
    Pending();
}

} // namespace sod
