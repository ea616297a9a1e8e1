#pragma once

#include "bake/icons/Easel.h"
#include "bake/icons/ItemFacts.h"

#include <optional>

namespace sod::bake {

/// What the icons of items are made from: the inputs of every family that paints some.
inline const std::vector<std::string> kIconInputs = {"tools/bake/icons",
                                                     "tools/bake/characters",
                                                     "assets/art/icons",
                                                     "tools/bake/terrain",
                                                     "assets/art/terrain",
                                                     "tools/bake/creatures",
                                                     "assets/art/creatures",
                                                     "assets/art/characters",
                                                     "tools/bake/projectiles",
                                                     "assets/art/projectiles",
                                                     "tools/bake/mounts",
                                                     "assets/art/mounts",
                                                     "tools/bake/objects",
                                                     "assets/art/objects",
                                                     "src/game/world/objects/data",
                                                     "src/game/world/objects/TileObjectData.cpp",
                                                     "src/game/items/defaults",
                                                     "src/game/items/Banners.cpp",
                                                     "src/game/npc/defaults",
                                                     "src/game/mounts",
                                                     "src/game/projectile/defaults",
                                                     "src/game/state/tables",
                                                     "src/render/npc/DrawOffsets.cpp",
                                                     "src/render/projectile/DrawOffsets.cpp",
                                                     "src/content/ids"};

/// Whether the icon is made from the object that the item places.
bool ShowsObject(const ArtBook& art, int type, const ItemFacts& facts);
/// The line for "Name@Tile" in the catalogue of the item's kind, else among the odds and ends. Blocks and placed
/// objects may have none.
const Entry* LineOf(const ArtBook& art, int type, const ItemFacts& facts);

/// Whether the item has a sprite of its own, "item.NAME".
bool IsDrawn(const ArtBook& art, int type);
/// The item's icon, outline included: the sprite "item.NAME" if there is one, else what its line says.
Canvas PaintItem(const ArtBook& art, const Easel& easel, int type, const ItemFacts& facts);
/// What glows of an item drawn by name: the colours that its sprite's `glow=` lists. Nothing for any other.
std::optional<Canvas> PaintGlow(const ArtBook& art, int type);
/// The pixels that are bright enough to shine in the dark.
Canvas BrightPartsOf(const Canvas& picture);

} // namespace sod::bake
