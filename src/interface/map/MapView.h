// Where a map lies on the screen, and the heads that both maps show.
#pragma once

#include "base/core/List.h"
#include "game/state/TileSize.h"

namespace sod {

class NPC;
class Player;
class Texture2D;

struct MapView {
    /// The point of the screen that shows a place in tiles, and the reverse.
    Vector2 ToScreen(Vector2 tile) const { return base + tile * scale; }
    Vector2 ToTile(Vector2 point) const { return (point - base) / scale; }
    /// The point that shows a place in the world.
    Vector2 WorldToScreen(Vector2 position) const { return ToScreen(position / kTileSize); }

    /// Pixels for each tile.
    float scale = 1;
    /// Where tile (0, 0) is.
    Vector2 base;
    /// The tiles in view.
    Rectangle tiles;
    /// From 0 to 255.
    int alpha = 255;
};

/// Where the large map has tile (0, 0).
Vector2 BaseOfLargeMap();

/// The head of a townsperson or of a boss.
struct MapHead {
    Texture2D* Texture() const;
    std::string Name() const;
    void Draw(Vector2 place, int alpha, float scale) const;

    const NPC& npc;
    /// In the textures of its kind.
    int index;
    bool boss;
    /// In world pixels.
    Vector2 position;
};

/// In the order of the creatures' slots.
List<MapHead> FindMapHeads();
/// The players whom the local player may see on a map.
List<Player*> FindMapPlayers();

} // namespace sod
