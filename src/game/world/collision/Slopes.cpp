/*
 * Moves a box off the slopes that it overlaps and keeps a walking box on ground that falls away.
 * SlopeCollision clears the shared flags, lets SlopePass find a new height from the overlapped
 * cells, and then asks TileCollision how much of that vertical move is free; if part of it is
 * blocked, BackOff turns the rest into a sideways shift. BackOff reads `cSlopes`, so it has to
 * come after the pass, and the flags describe a box only until the next call. WalkDownSlope works
 * apart from this and uses FindSupport to choose the tile underfoot.
 */
#include "game/world/collision/Slopes.h"

#include "content/ids/TileSets.h"
#include "game/state/TileSize.h"
#include "game/world/collision/CellWindow.h"
#include "game/world/collision/TileCollision.h"

namespace sod::Collision {
namespace {

/// Finds the height at which a box rests on, or hangs under, the slopes that it overlaps.
class SlopePass {
public:
    SlopePass(Vector2 position, Vector2 velocity, int width, int height, bool fall)
        : y(position.Y), velocityY(velocity.Y), box_(position, width, height), velocity_(velocity), height_(height),
          fall_(fall), highestFloor_(position.Y), lowestCeiling_(position.Y) {}

    void Run() {
        const CellWindow window = CellWindow::Overlapped(box_);
        for (int column = window.left; column < window.right; ++column) {
            for (int row = window.top; row < window.bottom; ++row) {
                const Tile tile = Main::tile(column, row);
                if (tile.slope() != 0 && StopsMovement(tile) && !(tile.halfBrick() && MissesHalfBlock(window, row))) {
                    Meet(column, row, tile);
                }
            }
        }
    }

    float y;
    float velocityY;

private:
    bool MissesHalfBlock(const CellWindow& window, int row) const {
        return (row == window.top && box_.top >= CellOf(box_.top) * kTileSize + kHalfCell) ||
               (row == window.bottom - 1 && box_.bottom <= CellRoundedUp(box_.bottom) * kTileSize - kHalfCell);
    }

    void Meet(int column, int row, Tile tile) {
        const Box cell = Box::OfCell(column, row);
        const bool isStair = TileID::Sets::Platforms[tile.type()];
        if (isStair && !CanUseStair(row, tile.slope(), cell)) {
            return;
        }
        // How far the box has come from the side on which the slope is a full block thick.
        const float along = tile.rightSlope() ? box_.left - cell.left : cell.right - box_.right;
        if (tile.bottomSlope()) {
            MeetUnderside(tile.slope(), cell, along);
        } else if (tile.topSlope()) {
            MeetTop(tile.slope(), cell, along, isStair);
        }
    }

    bool CanUseStair(int row, int slope, const Box& cell) const {
        // Someone walking along the floor passes behind a stair, unless they come at its foot.
        const bool walksDownhill = (slope == 1 && velocity_.X >= 0) || (slope == 2 && velocity_.X <= 0);
        // True when the feet are exactly level with the bottom of the stair's cell: a bottom of
        // 176 gives 11 - 1, which is row 10. The factor is 1/16, which a float holds exactly.
        if (walksDownhill && box_.bottom * 0.0625f - 1 == static_cast<float>(row)) {
            return false;
        }
        return velocity_.Y >= 0 && box_.bottom >= cell.top && box_.bottom - (1 + std::abs(velocity_.X)) <= cell.bottom;
    }

    void MeetUnderside(int slope, const Box& cell, float along) {
        if (along < 0) {
            if (box_.top > cell.top && y < cell.bottom) {
                PushDownTo(cell.bottom);
            }
            return;
        }
        // The slanted ceiling lies at cell.bottom - along. With the cell's bottom at 176 and
        // `along` 6 that is 170, and a box whose top is at 165 moves down to it.
        const float newY = box_.top + ((cell.bottom - box_.top) - along);
        if (box_.top <= cell.bottom - along && newY > lowestCeiling_) {
            PushDownTo(newY);
            lowestCeiling_ = newY;
            cSlopes[slope] = true;
        }
    }

    void MeetTop(int slope, const Box& cell, float along, bool isStair) {
        const bool dropsThrough = isStair && fall_;
        if (along >= 0) {
            // The surface under the box lies at cell.top + along. With the cell's top at 160,
            // `along` 6 and a box from 130 to 172, the new top is 130 + (160 - 172) + 6 = 124,
            // which puts the feet at 166.
            const float newY = box_.top + ((cell.top - box_.bottom) + along);
            if (box_.bottom < cell.top + along || newY >= highestFloor_) {
                return;
            }
            if (dropsThrough) {
                stairFall = true;
                return;
            }
            LiftTo(newY, isStair);
            highestFloor_ = newY;
            cSlopes[slope] = true;
            return;
        }

        // Past the slope's high corner the box stands level with the top of the cell.
        const float newY = cell.top - height_;
        // A stair whose top is more than 4 pixels plus the horizontal speed above the feet is too
        // high to step onto: at speed 3 the limit is 7 pixels.
        if (isStair && cell.top < box_.bottom - 4 - std::abs(velocity_.X)) {
            stairFall = stairFall || dropsThrough;
        } else if (y > newY && dropsThrough) {
            stairFall = true;
        } else if (y > newY) {
            LiftTo(newY, isStair);
        }
    }

    void PushDownTo(float newY) {
        // An upward speed becomes a slight fall, while a faster fall is kept.
        velocityY = Max(velocityY, 0.0101f);
        y = newY;
    }

    void LiftTo(float newY, bool isStair) {
        // The last lift decides the flag, so a solid slope that lifts the box after a stair clears
        // it.
        stair = isStair;
        velocityY = Min(velocityY, 0.0f);
        y = newY;
    }

    Box box_;
    Vector2 velocity_;
    int height_;
    bool fall_;
    // Both limits hold a position for the top of the box, not the height of a surface. They start
    // at its own top, so a floor has to lift the box, and a ceiling has to lower it, to be
    // recorded.
    float highestFloor_;
    float lowestCeiling_;
};

/// A box wedged between a slope and something else backs off along the slope by the distance it could not move.
float BackOff(float x, float shortfall, int slopeOpenToTheRight, int slopeOpenToTheLeft) {
    if (cSlopes[slopeOpenToTheLeft]) {
        return x - shortfall;
    }
    return cSlopes[slopeOpenToTheRight] ? x + shortfall : x;
}

struct Support {
    int x = 0;
    int y = 0;
    int slope = 0;
};

/// The highest tile under the box. Among equals a slope wins, and of two slopes the one that falls away ahead.
Support FindSupport(Vector2 position, float speedX, int width, int height) {
    const int firstColumn = Clamp(CellOf(position.X), 0, Main::maxTilesX - 1);
    const int lastColumn = Clamp(CellOf(position.X + width), 0, Main::maxTilesX - 1);
    // Starts four pixels below the feet. The clamp leaves room for the second row that is read.
    const int firstRow = Clamp(CellOf(position.Y + height + 4), 0, Main::maxTilesY - 3);
    const Rectangle body(ToInt(position.X), ToInt(position.Y), width, height);
    const int preferredSlope = speedX < 0 ? 2 : 1;

    Support support;
    // This lies below both rows that are searched, so the first tile that qualifies is taken.
    int highestTop = (firstRow + 3) * kTileSize;
    for (int x = firstColumn; x <= lastColumn; ++x) {
        for (int y = firstRow; y <= firstRow + 1; ++y) {
            const Tile tile = Main::tile(x, y);
            if (!tile.nactive() || !(Main::tileSolid[tile.type()] || Main::tileSolidTop[tile.type()]) ||
                !body.Intersects(Rectangle(x * kTileSize, y * kTileSize - 17, kTileSize, kTileSize))) {
                continue;
            }
            const int top = y * kTileSize + (tile.halfBrick() ? kHalfCell : 0);
            const bool winsTie = tile.slope() != 0 && (support.slope == 0 || tile.slope() == preferredSlope);
            if (top < highestTop || (top == highestTop && winsTie)) {
                highestTop = top;
                support = {x, y, tile.slope()};
            }
        }
    }
    return support;
}

} // namespace

Vector4 SlopeCollision(Vector2 oldPosition, Vector2 oldVelocity, int Width, int Height, float /*gravity*/, bool fall) {
    stair = false;
    stairFall = false;
    cSlopes = {};
    sloping = false;

    SlopePass pass(oldPosition, oldVelocity, Width, Height, fall);
    pass.Run();

    const float wanted = pass.y - oldPosition.Y;
    if (wanted == 0) {
        // Whatever stays where it is meets nothing.
        up = false;
        down = false;
        return {oldPosition.X, pass.y, oldVelocity.X, pass.velocityY};
    }
    const float allowed = TileCollision(oldPosition, {0, wanted}, Width, Height).Y;
    // Upward moves are negative: an allowed -2 of a wanted -6 means that something overhead
    // stopped the box. A move cut short in either direction ends with no velocity at all.
    if (allowed > wanted) {
        up = false;
        return {BackOff(oldPosition.X, allowed - wanted, 1, 2), oldPosition.Y + allowed, 0, 0};
    }
    if (allowed < wanted) {
        return {BackOff(oldPosition.X, wanted - allowed, 3, 4), oldPosition.Y + allowed, 0, 0};
    }
    return {oldPosition.X, pass.y, oldVelocity.X, pass.velocityY};
}

Vector4 WalkDownSlope(Vector2 Position, Vector2 Velocity, int Width, int Height, float gravity) {
    // A box that stands on something has gained just one tick of gravity.
    if (Velocity.Y == gravity) {
        const Support support = FindSupport(Position, Velocity.X, Width, Height);
        const Box box(Position, Width, Height);
        const Box cell = Box::OfCell(support.x, support.y);
        if ((support.slope == 1 && Velocity.X > 0 && box.bottom >= cell.top + (box.left - cell.left)) ||
            (support.slope == 2 && Velocity.X < 0 && box.bottom >= cell.top + (cell.right - box.right))) {
            // The slope drops a pixel for each pixel walked, so at speed 3 the box needs 3 more
            // downwards to stay on it. If FindSupport finds nothing, its slope of 0 leaves the
            // velocity as it is.
            Velocity.Y += std::abs(Velocity.X);
        }
    }
    return {Position.X, Position.Y, Velocity.X, Velocity.Y};
}

} // namespace sod::Collision
