// The cursor of the mass-wiring tool. Let go, it lays wire from where it started to where it is.

#include "game/entities/Player.h"
#include "game/player/movement/Body.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/InterfaceState.h"

namespace sod::ProjectileAI {
namespace {

// Holds a cursor on its owner's pointer and remembers the cell where it began. On the owner's
// machine Steer chooses in each step between cancelling, letting go and following; the first two
// both kill the cursor, and only isReleased tells them apart. Each machine also keeps the owner
// posed as using the tool.
struct Kite {
    Projectile& cursor;

    float& startX() const { return cursor.ai[0]; }
    float& startY() const { return cursor.ai[1]; }
    /// Its death then lays the wire.
    float& isReleased() const { return cursor.localAI[0]; }
    float& ticksToMove() const { return cursor.localAI[1]; }
};

void FollowPointer(Kite kite, const Player& owner) {
    Projectile& cursor = kite.cursor;
    const Vector2 pointer = Motion::CursorInWorld(owner);
    if (pointer != cursor.Center()) {
        cursor.netUpdate = true;
        cursor.SetCenter(pointer);
        // The next call to Steer counts this down to 0 before testing it, so 1 does not skip a
        // step, while 2 would skip one.
        kite.ticksToMove() = 1;
    }
    // Two zeros mean that no start is set yet. The start is kept in tiles, not pixels, and later
    // movement leaves it alone.
    if (kite.startX() == 0 && kite.startY() == 0) {
        const Point cell = cursor.Center().ToTileCoordinates();
        kite.startX() = ToFloat(cell.X);
        kite.startY() = ToFloat(cell.Y);
        cursor.netUpdate = true;
    }
}

void Steer(Kite kite, Player& owner) {
    Projectile& cursor = kite.cursor;
    if (kite.ticksToMove() > 0) {
        kite.ticksToMove()--;
    }
    // Tested first, so an owner who is stunned or dies while letting go cancels the wire.
    if (owner.noItems || owner.CCed() || owner.dead) {
        cursor.Kill();
    } else if (Main::mouseRight() && Main::mouseRightRelease()) {
        cursor.Kill();
        owner.mouseInterface = true;
        Main::blockMouse = true;
    } else if (!owner.channel) {
        // Must be set before Kill, as the death reads it.
        kite.isReleased() = 1;
        cursor.Kill();
    } else if (kite.ticksToMove() == 0) {
        FollowPointer(kite, owner);
    }
    // The position is set directly, so no movement may be added to it.
    cursor.velocity = Vector2::Zero;
}

} // namespace

void AI_125_WireKite(Projectile& projectile) {
    Player& owner = OwnerOf(projectile);
    if (IsOwnedHere(projectile)) {
        Steer(Kite{projectile}, owner);
    }
    if (owner.velocity.X != 0) {
        owner.ChangeDir(SignOf(owner.velocity.X));
    }
    owner.heldProj = projectile.whoAmI;
    owner.SetDummyItemTime(2);
    owner.itemRotation = 0;
}

} // namespace sod::ProjectileAI
