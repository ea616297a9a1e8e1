#pragma once

#include "content/ids/MessageID.h"
#include "content/ids/TileID.h"
#include "game/world/tileentities/ItemHolder.h"

namespace sod {

/// The item on a weapon rack.
class TEWeaponsRack : public ItemHolderKind<TEWeaponsRack> {
public:
    static bool FitsWeaponFrame(const Item& item);
    /// Breaks the rack through the cell if it is incomplete or has lost any of its wall.
    static void Framing_CheckTile(int callX, int callY);

    static constexpr EntityObject kObject{TileID::WeaponsRack2, 3, 3};
    static constexpr HolderRules kRules{.object = kObject,
                                        .fits = FitsWeaponFrame,
                                        .requestMessage = MessageID::WeaponsRackTryPlacing,
                                        .needsIdleHands = true,
                                        .isRack = true};
};

} // namespace sod
