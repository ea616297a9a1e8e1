/*
 * Lets a frame of two by two tiles hold one item of whatever kind, through the shared item holder.
 */
#pragma once

#include "content/ids/MessageID.h"
#include "content/ids/TileID.h"
#include "game/world/tileentities/ItemHolder.h"

namespace sod {

/// The item shown in an item frame.
class TEItemFrame : public ItemHolderKind<TEItemFrame> {
public:
    static bool FitsItemFrame(const Item& item) { return item.stack > 0; }

    static constexpr EntityObject kObject{TileID::ItemFrame, 2, 2};
    // The rules not named here keep their defaults.
    static constexpr HolderRules kRules{kObject, FitsItemFrame, MessageID::ItemFrameTryPlacing};
};

} // namespace sod
