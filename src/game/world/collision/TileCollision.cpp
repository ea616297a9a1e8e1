/*
 * Works out how much of a wanted velocity a box can keep among tiles or on liquid, without moving
 * the box itself. Each public function sets up a move, picks a window of cells and supplies the
 * test for what is in the way. BodyMove handles falling, platforms and slopes and writes the
 * shared flags `up` and `down`, while MoveAgainstAny and WaterCollision leave them as they were.
 * Cells are scanned column by column from the left and downwards in each, and the way hits cancel
 * each other depends on that order.
 */
#include "game/world/collision/TileCollision.h"

#include "game/world/collision/CellWindow.h"

namespace sod::Collision {
namespace {

/// A box stops this far short of whatever is overhead, so that it does not count as touching it.
constexpr float kHeadGap = 0.01f;

// Types past the end of the list count as not flagged, so an empty list flags nothing.
bool IsFlagged(std::span<const bool> types, Tile tile) {
    return tile.type() < types.size() && types[tile.type()];
}

/// One move in the making. Hits that share a column or a row cancel each other's corrections, which is what lets a
/// box slide along a wall or a floor instead of catching on the seams between its cells.
struct Move {
    Box from;
    Box to;
    Vector2 velocity;
    // Starts as the whole wish and is cut down by hits, while `velocity` stays unchanged so that a
    // cut can be undone.
    Vector2 result;
    // No cell has these coordinates, so nothing matches before the first hit.
    Point lastSide{-1, -1};
    Point lastFloorOrCeiling{-1, -1};

    Move(Vector2 position, Vector2 wanted, int width, int height)
        : from(position, width, height), to(position + wanted, width, height), velocity(wanted), result(wanted) {}

    void HitSide(int x, int y, float gap) {
        lastSide = {x, y};
        // A ceiling already met in this row means that the cell is part of the same flat surface
        // and must not stop sideways movement.
        if (y != lastFloorOrCeiling.Y) {
            result.X = gap;
        }
        // The ceiling found higher up in this column was only the top cell of a wall. Beside a
        // wall in column 6, row 7 may be met as a ceiling first, and row 8 then gives the vertical
        // speed back.
        if (x == lastFloorOrCeiling.X) {
            result.Y = velocity.Y;
        }
    }

    void HitCeiling(int x, int y, float gap, float speedPastSide) {
        lastFloorOrCeiling = {x, y};
        result.Y = gap;
        // The mirrored case: the side hit came first, from a cell that turns out to belong to this
        // ceiling, so the horizontal speed is restored.
        if (y == lastSide.Y) {
            result.X = speedPastSide;
        }
    }
};

struct Mover {
    bool fallThrough = false;
    bool fall2 = false;
    int gravDir = 1;
    bool knowsSlopes = true;
};

/// The move of a body that falls, stands on platforms and walks on slopes.
class BodyMove : public Move {
public:
    BodyMove(Vector2 position, Vector2 wanted, int width, int height, Mover mover)
        : Move(position, wanted, width, height), mover_(mover) {
        // Cleared as soon as a move is set up, so the flags have to be read before the next body
        // move.
        up = false;
        down = false;
    }

    /// Meets every cell of the window for which `isInTheWay(tile, block)` holds.
    template <typename Test>
    Vector2 Run(const CellWindow& window, Test isInTheWay) {
        // Lies below every floor in the window, so the first one met can count.
        highestFloor_ = (window.bottom + 3) * 16.0f;
        for (int x = window.left; x < window.right; ++x) {
            for (int y = window.top; y < window.bottom; ++y) {
                const Tile tile = Main::tile(x, y);
                if (!tile.active()) {
                    continue;
                }
                const Box block = Box::OfBlock(x, y, tile);
                if (isInTheWay(tile, block)) {
                    Meet(x, y, tile, block);
                }
            }
        }
        return result;
    }

private:
    void Meet(int x, int y, Tile tile, const Box& block) {
        // Such a tile is passed over entirely: it neither cuts the velocity nor sets `down`.
        if (mover_.knowsSlopes && ComesFromOpenSide(tile.slope(), block)) {
            return;
        }
        // The side is judged by where the box was before the move. The floor comes first because
        // platforms stop a box from above only, and the next branch drops them for all other
        // directions.
        if (from.bottom <= block.top) {
            MeetFloor(x, y, tile, block);
        } else if (Main::tileSolidTop[tile.type()]) {
            return;
        } else if (from.right <= block.left) {
            // A slope in front of this wall leads the box up past it, so the wall must not stop it
            // at the foot.
            if (!mover_.knowsSlopes || !Main::tile(x - 1, y).leftSlope()) {
                HitSide(x, y, block.left - from.right);
            }
        } else if (from.left >= block.right) {
            if (!mover_.knowsSlopes || !Main::tile(x + 1, y).rightSlope()) {
                HitSide(x, y, block.right - from.left);
            }
        } else if (from.top >= block.bottom) {
            up = true;
            // The gap belongs overhead. Under reversed gravity this surface carries the feet, and
            // MeetFloor applies the gap instead.
            HitCeiling(x, y, block.bottom - from.top + (mover_.gravDir == 1 ? kHeadGap : 0), velocity.X);
        }
    }

    bool ComesFromOpenSide(int slope, const Box& block) const {
        // Walking on a slope can leave the box deeper by its horizontal speed. With a block bottom
        // at 176 and a speed of 3, a box bottom down to 179 still counts as coming from the open
        // side.
        const float run = std::abs(velocity.X);
        switch (slope) {
        case 1:
            return from.left >= block.left && from.bottom - run <= block.bottom;
        case 2:
            return from.right <= block.right && from.bottom - run <= block.bottom;
        case 3:
            return from.left >= block.left && from.top + run >= block.top;
        case 4:
            return from.right <= block.right && from.top + run >= block.top;
        default:
            return false;
        }
    }

    void MeetFloor(int x, int y, Tile tile, const Box& block) {
        down = true;
        // Without `fall2`, a box falling faster than 1 pixel a tick lands on a platform even when
        // it asks to drop through.
        const bool fallsTooFast = velocity.Y > 1 && !mover_.fall2;
        const bool dropsThrough = Main::tileSolidTop[tile.type()] && mover_.fallThrough && !fallsTooFast;
        // Only a floor higher than the one already found can shorten the fall further.
        if (dropsThrough || block.top >= highestFloor_) {
            return;
        }
        // A half block is noted one row down, because a full block beside it in the same row is a
        // real obstacle and HitSide would otherwise ignore it.
        lastFloorOrCeiling = {x, tile.halfBrick() ? y + 1 : y};
        // A wall already met in this column makes this cell part of that wall. Sloped tops leave
        // the fall uncut, since the box has to sink to the slanted surface.
        if (x != lastSide.X && !(mover_.knowsSlopes && tile.topSlope())) {
            result.Y = block.top - from.bottom - (mover_.gravDir == -1 ? kHeadGap : 0);
            highestFloor_ = block.top;
        }
    }

    Mover mover_;
    float highestFloor_ = 0;
};

/// The move of something that any tile for which `counts(tile)` holds will stop, whatever its shape.
template <typename Test>
Vector2 MoveAgainstAny(Move move, bool evenActuated, Test counts) {
    const CellWindow window = CellWindow::AroundToTheEdge(move.from);
    for (int x = window.left; x < window.right; ++x) {
        for (int y = window.top; y < window.bottom; ++y) {
            const Tile tile = Main::tile(x, y);
            const Box block = Box::OfBlock(x, y, tile);
            if (!tile.active() || (tile.inActive() && !evenActuated) || !counts(tile) || !move.to.Overlaps(block)) {
                continue;
            }
            if (move.from.bottom <= block.top) {
                move.lastFloorOrCeiling = {x, y};
                // If the column has already been hit from the side, this is the lower part of a
                // wall and not a floor.
                if (x != move.lastSide.X) {
                    move.result.Y = block.top - move.from.bottom;
                }
            } else if (Main::tileSolidTop[tile.type()]) {
                continue;
            } else if (move.from.right <= block.left) {
                move.HitSide(x, y, block.left - move.from.right);
            } else if (move.from.left >= block.right) {
                move.HitSide(x, y, block.right - move.from.left);
            } else if (move.from.top >= block.bottom) {
                move.HitCeiling(x, y, block.bottom - move.from.top + kHeadGap, move.velocity.X + kHeadGap);
            }
        }
    }
    return move.result;
}

} // namespace

Vector2 TileCollision(Vector2 oldPosition, Vector2 oldVelocity, int Width, int Height, bool fallThrough, bool fall2,
                      int gravDir) {
    BodyMove move(oldPosition, oldVelocity, Width, Height, {fallThrough, fall2, gravDir});
    // The window holds only cells that the moved box reaches, so only a half block can still be missed.
    return move.Run(CellWindow::Overlapped(move.from, move.to), [&](Tile tile, const Box& block) {
        return StopsMovement(tile) && (!tile.halfBrick() || move.to.OverlapsVertically(block));
    });
}

Vector2 OldTileCollision(Vector2 oldPosition, Vector2 oldVelocity, int Width, int Height, bool fallThrough, bool fall2,
                         int gravDir) {
    // With no types to ignore, the advanced scan decides on solidity and overlap alone.
    return AdvancedTileCollision({}, oldPosition, oldVelocity, Width, Height, fallThrough, fall2, gravDir);
}

Vector2 AdvancedTileCollision(std::span<const bool> forcedIgnoredTiles, Vector2 oldPosition, Vector2 oldVelocity,
                              int Width, int Height, bool fallThrough, bool fall2, int gravDir) {
    BodyMove move(oldPosition, oldVelocity, Width, Height, {fallThrough, fall2, gravDir});
    // This window is wider than the reach of the move, so each tile also has to overlap the moved
    // box.
    return move.Run(CellWindow::Around(move.from), [&](Tile tile, const Box& block) {
        return !IsFlagged(forcedIgnoredTiles, tile) && StopsMovement(tile) && move.to.Overlaps(block);
    });
}

Vector2 noSlopeCollision(Vector2 Position, Vector2 Velocity, int Width, int Height, bool fallThrough, bool fall2) {
    BodyMove move(Position, Velocity, Width, Height,
                  {.fallThrough = fallThrough, .fall2 = fall2, .knowsSlopes = false});
    return move.Run(CellWindow::Around(move.from), [&](Tile tile, const Box& block) {
        // Looks at the type alone, which is why actuated tiles stop the box here.
        return (Main::tileSolid[tile.type()] || HasTopSurface(tile)) && move.to.Overlaps(block);
    });
}

Vector2 AnyCollision(Vector2 Position, Vector2 Velocity, int Width, int Height, bool evenActuated) {
    return MoveAgainstAny({Position, Velocity, Width, Height}, evenActuated, [](Tile) { return true; });
}

Vector2 AnyCollisionWithSpecificTiles(Vector2 Position, Vector2 Velocity, int Width, int Height,
                                      std::span<const bool> tilesWeCanCollideWithByType, bool evenActuated) {
    return MoveAgainstAny({Position, Velocity, Width, Height}, evenActuated,
                          [&](Tile tile) { return IsFlagged(tilesWeCanCollideWithByType, tile); });
}

Vector2 WaterCollision(Vector2 Position, Vector2 Velocity, int Width, int Height, bool fallThrough, bool /*fall2*/,
                       bool lavaWalk) {
    if (fallThrough) {
        return Velocity;
    }
    Move move(Position, Velocity, Width, Height);
    const CellWindow window = CellWindow::Around(move.from);
    for (int x = window.left; x < window.right; ++x) {
        for (int y = window.top; y < window.bottom; ++y) {
            const Tile tile = Main::tile(x, y);
            // Only the topmost liquid cell of a column has a surface to stand on. Lava is left out
            // unless the box can walk on it.
            if (tile.liquid() == 0 || Main::tile(x, y - 1).liquid() != 0 || (tile.lava() && !lavaWalk)) {
                continue;
            }
            Box liquid = Box::OfCell(x, y);
            liquid.top = WalkableLiquidSurface(y, tile);
            // A box already below the surface is not lifted. From a bottom at 158 with a speed of
            // 6, a surface at 160 leaves a speed of 2.
            if (move.to.Overlaps(liquid) && move.from.bottom <= liquid.top) {
                move.result.Y = liquid.top - move.from.bottom;
            }
        }
    }
    return move.result;
}

} // namespace sod::Collision
