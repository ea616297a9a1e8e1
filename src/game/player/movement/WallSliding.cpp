/*
 * Lets a player with spiked boots slide down or cling to a wall while holding towards it.
 * WallslideMovement clears the sliding flag, works through its conditions, and sets the flag and
 * restarts the fall only once it has changed the fall speed. With spikedBoots at 1 the player
 * slides; above 1 the player hangs on unless the key for the falling direction is held.
 */
#include "content/ids/DustID.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/Movement.h"
#include "game/player/movement/MovementDust.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::Motion {
namespace {

constexpr float kSlideSpeed = 0.5f;
constexpr float kFastSlideSpeed = 4;

bool HasWallAtFeet(const Player& player) {
    const int column = CellOf(player.slideDir < 0 ? player.position.X - 1 : player.Right().X + 1);
    const int row = CellOf(FeetY(player) + player.gravDir);
    return WorldGen::SolidTile(column, row) && WorldGen::SolidTile(column, row - 1);
}

void Slide(Player& player, float speed) {
    SetFallSpeed(player, speed);
    Vector2 soles =
        player.Center() + Vector2(player.slideDir * (player.width / 2 - 4), player.gravDir * (player.height / 2 - 4));
    // The dust box grows rightwards from its corner, so on the left it is moved back to straddle
    // the player's edge. With a width of 20 it covers 6 to 14 right of centre, or 8 to 16 left of
    // it.
    soles -= Vector2(player.slideDir < 0 ? 10 : 0, player.gravDir < 0 ? 12 : 0);
    Dust& dust = Dyed(Emit({soles, 8, 8}, DustID::Smoke), player.cShoe, player);
    dust.velocity *= 0.1f;
    dust.scale *= 1.2f;
    dust.noGravity = true;
}

} // namespace

void WallslideMovement(Player& player) {
    player.sliding = false;
    if (player.slideDir == 0 || player.spikedBoots < 1 || player.mount.Active() || !Holds(player, player.slideDir)) {
        return;
    }
    const bool upright = player.gravDir == 1;

    if (player.spikedBoots == 1) {
        // A fall of 0.5 or less is left alone, since setting the slide speed could make it faster.
        if (FallSpeed(player) <= kSlideSpeed || (upright && !HasWallAtFeet(player))) {
            return;
        }
        Slide(player, player.controlDown ? kFastSlideSpeed : kSlideSpeed);
    } else {
        if (!HasWallAtFeet(player) || FallSpeed(player) <= (upright ? 0 : -player.gravity)) {
            return;
        }
        if (upright ? player.controlDown : player.controlUp) {
            Slide(player, kFastSlideSpeed);
        } else {
            // Cancels the gravity that is added later in the tick.
            SetFallSpeed(player, kHoverSpeed - (player.slowFall ? SlowFallGravity(player) : player.gravity));
        }
    }
    player.sliding = true;
    RestartFall(player);
}

} // namespace sod::Motion
