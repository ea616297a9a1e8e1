// Creatures, companions and mounts as the game shows them, for the items and buffs that stand for them.
#pragma once

#include "bake/kit/ArtBook.h"

#include <optional>

namespace sod::bake {

// Each is trimmed, with its longer side about `side` art pixels long.

/// A `piece` keeps only the parts named so, which may be none.
Canvas PaintCreature(const ArtBook& art, int type, int side, std::string_view piece = {});
/// What an item's pet or minion looks like.
Canvas PaintCompanion(const ArtBook& art, int projectile, int side);
/// The type of projectile with that name; 0 for none.
int ProjectileNamed(std::string_view name);
Canvas PaintMount(const ArtBook& art, std::string_view mount, int side);

} // namespace sod::bake
