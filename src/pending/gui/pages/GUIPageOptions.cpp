/*
 * Handles page options; throwing moves the item held on the mouse into the world at the local
 * player's position.
 */
#include "gui/pages/GUIPageOptions.h"

#include "game/state/LocalUserGameState.h"
#include "items/Item.h"
#include "player/PlayerPool.h"

namespace sod {

void GUIPageOptions::RefreshLangStrings() {
    Pending();
}

void GUIPageOptions::DrawRightThrow() {
    Pending();
}

void GUIPageOptions::DrawRightTrash() {
    Pending();
}

void GUIPageOptions::DrawRightDeposit() {
    Pending();
}

void GUIPageOptions::ThrowItem(int) {
    Pending();
    // Takes the held item and leaves a default Item in one step. With a stack of 30, NewItem
    // receives 30 and the mouse keeps none of it.
    const Item thrown = std::exchange(Main::mouseItem(), {});
    const Player& player = Main::LocalPlayer();
    Item::NewItem(player.position, Vector2::One, thrown.type, thrown.stack, false, thrown.prefix);
}

} // namespace sod
