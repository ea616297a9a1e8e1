// The parts of `PlayerDrawSet::BoringSetup` that have files of their own.
#pragma once

#include "render/player/PlayerDrawSet.h"

namespace sod {

/// What a player's afflictions multiply each channel by.
struct DebuffTint {
    float R = 1;
    float G = 1;
    float B = 1;

    bool operator==(const DebuffTint&) const = default;
};

/// Lights every part, and picks the glow masks of the armour.
void LightPlayerParts(PlayerDrawSet& set);
/// Gives off the dust and gore of the player's buffs and debuffs.
[[nodiscard]] DebuffTint ShowDebuffs(PlayerDrawSet& set);
/// Applies the tint, then whatever makes the player ghostly, faded, stealthy or hidden.
void TintPlayerParts(PlayerDrawSet& set, DebuffTint tint);

/// One cell of a composite sheet.
Rectangle CreateCompositeFrameRect(Point cell);
/// Brings the hands to the item in use, once the arms have the cells of the pose.
void HoldItemWithArms(PlayerDrawSet& set);

} // namespace sod
