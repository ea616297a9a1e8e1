/*
 * Lets a platter tile hold one food item, by handing its size, its test and its request message to
 * the shared item holder.
 */
#pragma once

#include "content/ids/ItemSets.h"
#include "content/ids/MessageID.h"
#include "content/ids/TileID.h"
#include "game/world/tileentities/ItemHolder.h"

namespace sod {

/// The dish on a food platter.
class TEFoodPlatter : public ItemHolderKind<TEFoodPlatter> {
public:
    // The stack is tested first, so an item with none is refused whatever its type.
    static bool FitsFoodPlatter(const Item& item) { return item.stack > 0 && ItemID::Sets::IsFood[item.type]; }

    // kRules uses this, so it must be declared first.
    static constexpr EntityObject kObject{TileID::FoodPlatter};
    static constexpr HolderRules kRules{.object = kObject,
                                        .fits = FitsFoodPlatter,
                                        .requestMessage = MessageID::FoodPlatterTryPlacing,
                                        .needsIdleHands = true,
                                        .dropBox = 1};
};

} // namespace sod
