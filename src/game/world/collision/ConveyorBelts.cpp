// Conveyor belts, and the cells along an entity's edges in which they are looked for.

#include "content/ids/TileSets.h"
#include "game/entities/Player.h"
#include "game/state/TileSize.h"
#include "game/world/collision/CellWindow.h"
#include "game/world/collision/LineGeometry.h"
#include "game/world/collision/StepClimbing.h"
#include "game/world/collision/TileCollision.h"
#include "game/world/collision/TileContact.h"

namespace sod::Collision {
namespace {

constexpr float kBeltSpeed = 2.5f;
/// A belt just over a player's head does not drag them along.
constexpr int kPlayerHeadroom = 5;

/// Inclusive bounds.
struct EdgeCells {
    int minX = 0;
    int minY = 0;
    int maxX = 0;
    int maxY = 0;

    // Takes the box's edges in pixels and pushes each one away from the box, so that cells it
    // merely rests against are included.
    EdgeCells(int left, int top, int right, int bottom)
        : minX(Outwards(left, -1)), minY(Outwards(top, -1)), maxX(Outwards(right, 1)), maxY(Outwards(bottom, 1)) {}
    explicit EdgeCells(const Box& box)
        : EdgeCells(ToInt(box.left), ToInt(box.top), ToInt(box.right), ToInt(box.bottom)) {}

    // An edge right on a cell border counts for the neighbour outside. A right edge at 32 becomes
    // 33 and gives cell 2, a left edge at 32 becomes 31 and gives cell 1, while 40 gives cell 2 on
    // either side.
    static int Outwards(int pixel, int side) { return (pixel % kTileSize == 0 ? pixel + side : pixel) / kTileSize; }
};

/// A face of a belt, as its heights within the cell at the left and at the right.
struct Face {
    float left = 0;
    float right = 0;
};

Face UpperFace(Tile tile) {
    // Heights grow downwards from the cell's top, so {0, 16} falls from the upper left corner to
    // the lower right one.
    if (tile.topSlope()) {
        return tile.slope() == 1 ? Face{0, 16} : Face{16, 0};
    }
    // A half block's top lies in the middle of the cell, at 8.
    return tile.halfBrick() && !tile.bottomSlope() ? Face{8, 8} : Face{0, 0};
}

Face LowerFace(Tile tile) {
    // The sloped underside: {16, 0} runs from the lower left corner to the upper right one.
    if (tile.bottomSlope()) {
        return tile.slope() == 3 ? Face{16, 0} : Face{0, 16};
    }
    return {16, 16};
}

/// Which way the belt in a cell pulls a box. Its upper and lower faces run in opposite directions.
Point PullOfBelt(int x, int y, Vector2 position, Vector2 size, int gravity) {
    const Tile tile = Main::tile(x, y);
    // StepConveyorBelt multiplies the sideways pull by gravDir once more, so for gravity of 1 or
    // -1 the two factors cancel there, and only the vertical pull keeps its sign change. Removing
    // either one would reverse belts under flipped gravity.
    const int direction = tile.nactive() ? TileID::Sets::ConveyorDirection[tile.type()] * gravity : 0;
    if (direction == 0) {
        return {};
    }
    const Box cell = Box::OfCell(x, y);
    const auto touches = [&](Face face) {
        // The box grows by 0.0001 on every side, so that resting against a face counts as
        // touching. The size grows by twice that because the corner has already moved back once.
        return CheckAABBvLineCollision2(position - Vector2(0.0001f, 0.0001f), size + Vector2(0.0002f, 0.0002f),
                                        {cell.left, cell.top + face.left}, {cell.right, cell.top + face.right});
    };
    const bool touchesLower = !TileID::Sets::Platforms[tile.type()] && touches(LowerFace(tile));
    const bool touchesUpper = touches(UpperFace(tile));
    // Either no face is touched, or both are and their opposite pulls cancel.
    if (touchesLower == touchesUpper) {
        return {};
    }
    return {touchesUpper ? direction : -direction, tile.rightSlope() ? direction : tile.leftSlope() ? -direction : 0};
}

} // namespace

void GetEntityEdgeTilesExtents(const Entity& entity, int& minX, int& minY, int& maxX, int& maxY) {
    const EdgeCells edges(Box(entity.position, entity.width, entity.height));
    minX = edges.minX;
    minY = edges.minY;
    maxX = edges.maxX;
    maxY = edges.maxY;
}

void GetEntityEdgeTopBottom(const Entity& entity, int& sx, int& ex, int& sy, int& ey) {
    const Rectangle hitbox = entity.Hitbox();
    // Works from the integer hitbox. The results come out by axis, both columns before both rows,
    // unlike GetEntityEdgeTilesExtents, which gives both minima first.
    const EdgeCells edges(hitbox.X, hitbox.Y, hitbox.X + hitbox.Width, hitbox.Y + hitbox.Height);
    sx = edges.minX;
    ex = edges.maxX;
    sy = edges.minY;
    ey = edges.maxY;
}

void GetEntityEdgeTiles(List<Point>& p, const Entity& entity, bool left, bool right, bool up, bool down) {
    const EdgeCells edges(Box(entity.position, entity.width, entity.height));
    // Cells are appended and the list is not cleared. These two rows include the corners.
    for (int x = edges.minX; x <= edges.maxX; ++x) {
        if (up) {
            p.Add({x, edges.minY});
        }
        if (down) {
            p.Add({x, edges.maxY});
        }
    }
    // Stops before maxY, so the bottom corners come only with `down`.
    for (int y = edges.minY; y < edges.maxY; ++y) {
        if (left) {
            p.Add({edges.minX, y});
        }
        if (right) {
            p.Add({edges.maxX, y});
        }
    }
}

void StepConveyorBelt(Entity& entity, float gravDir) {
    Vector2 position = entity.position;
    int height = entity.height;
    if (const auto* player = dynamic_cast<const Player*>(&entity)) {
        const float sunk = FootingOf(position, player->width, height);
        // The limit is 4.5 pixels between the drawn offset and the footing. Players held by a
        // grapple, a pulley or a track are left alone too.
        if (Abs(player->gfxOffY - sunk) > 2 + kBeltSpeed || player->grapCount > 0 || player->pulley ||
            player->onTrack) {
            return;
        }
        // Top and height change together, so the bottom edge stays where it was. Only this probing
        // box shrinks; the moves below use the entity's full height.
        position.Y += kPlayerHeadroom;
        height -= kPlayerHeadroom;
    }

    const int gravity = ToInt(gravDir);
    const EdgeCells edges(Box(position, entity.width, height));
    Point pull;
    for (int x = Max(edges.minX, 0); x <= Min(edges.maxX, Main::maxTilesX - 1); ++x) {
        // Only the rows at the top and bottom edges are searched, so a belt beside the entity does
        // not pull. The pulls are summed, but just the sign of each sum is used: two belts to the
        // right outweigh one to the left.
        for (const int y : {edges.minY, edges.maxY}) {
            const Point cellPull = PullOfBelt(x, y, position, {ToFloat(entity.width), ToFloat(height)}, gravity);
            pull.X += cellPull.X;
            pull.Y += cellPull.Y;
        }
    }
    // Without a sideways pull nothing moves, even if the vertical sum is not zero. This also keeps
    // the zero vector away from Normalize.
    if (pull.X == 0) {
        return;
    }

    // The second move presses the entity back onto a belt that slopes away.
    const Vector2 along = Vector2::Normalize({SignOf(pull.X) * gravDir, ToFloat(SignOf(pull.Y))}) * kBeltSpeed;
    // Each pass starts from where the one before it ended, so the order matters. For a pull of (1,
    // 1) under normal gravity, `along` is about 1.77 each way, which keeps the speed on a slope at
    // 2.5.
    for (const Vector2 move : {along, Vector2(0, gravDir * kBeltSpeed)}) {
        entity.position += TileCollision(entity.position, move, entity.width, entity.height, false, false, gravity);
    }
}

} // namespace sod::Collision
