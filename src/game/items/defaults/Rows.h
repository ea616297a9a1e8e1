// The vocabulary in which the files of families/ write their rows.
#pragma once

#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/items/defaults/Catalogue.h"
#include "game/items/defaults/Setters.h"

namespace sod::ItemDefaults {

/// What a weapon that takes ammunition names as its shot. The ammunition replaces it, so any id but none would do.
inline constexpr int kShotOfAmmo = ProjectileID::PurificationPowder;

constexpr int Silver(int coins) {
    return coins * Item::silver;
}

constexpr int Gold(int coins) {
    return coins * Item::gold;
}

constexpr int Seconds(int count) {
    return count * 60;
}

constexpr int Minutes(int count) {
    return Seconds(count * 60);
}

} // namespace sod::ItemDefaults
