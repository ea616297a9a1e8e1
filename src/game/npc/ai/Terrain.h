// What a creature on the wing or in the water makes of the ground, of the surface and of danger.
#pragma once

#include "game/entities/NPC.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::inline behaviour {

/// Something to land on: a solid tile, a platform or any liquid.
inline bool IsSurface(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return WorldGen::IsSolidCell(tile) || tile.liquid() > 0;
}

/// How far below (x, y) the first surface lies, or nothing if that is `rows` or more.
std::optional<int> DepthToSurface(int x, int y, int rows);

/// Whether one of the `rows` cells from (x, y) down is solid.
bool HasFloorBelow(int x, int y, int rows);

/// Drives a small creature away from whatever may hurt it, and gives the mean direction away, or nothing where it is
/// safe. Players within 150 pixels are among the dangers if it is `shy`.
std::optional<Vector2> FleeDanger(NPC& npc, bool shy, float topSpeed);

/// Turns a swimmer along a slope under it.
void SlideAlongSlope(NPC& npc);

/// How a walker takes a step.
struct Stepping {
    float highest = 16.1f;
    /// Whether it also steps onto platforms.
    bool ontoPlatforms = false;
    /// How fast the picture follows the body up a low step; twice as fast up a high one.
    float speed = 1;
};

/// Lifts a walker onto a step in its way.
void ClimbStep(NPC& npc, const Stepping& stepping = {});

} // namespace sod::inline behaviour
