/*
 * Placement helpers in which the biome styles come back exactly as passed in.
 */
#include "player/Player.h"

namespace sod {

// None of the four outputs is assigned here, so give them values before the call.
void Player::FigureOutWhatToPlace(const Tile&, const Item&, int&, int&, std::optional<bool>&, std::optional<int>&) {
    Pending();
}

// Null means nothing was found; check before dereferencing.
Item* Player::FindPaintOrCoating() {
    Pending();
    return nullptr;
}

int Player::BiomeTorchHoldStyle(int style) const {
    Pending();
    return style;
}

int Player::BiomeCampfireHoldStyle(int itemType) const {
    Pending();
    return itemType;
}

} // namespace sod
