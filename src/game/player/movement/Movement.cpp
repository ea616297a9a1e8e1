/*
 * Decides a player's velocity for one tick. UpdateMovement picks one of three ways: climbing a
 * rope, being held by a hook or tongue, or moving freely. MoveFreely runs its steps in a fixed
 * order, with run speeds and gravity settled first, then jumps and dashes, then flight or falling,
 * and last the limits on vertical speed. The steps share the Player's velocity, gravDir and jump
 * fields, so moving one changes what later ones see.
 */
#include "game/player/movement/Movement.h"
#include "content/ids/ArmorIDs.h"
#include "content/ids/Limits.h"
#include "content/ids/MountID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/player/movement/Body.h"

namespace sod::Motion {
namespace {

void ApplyForcedGravity(Player& player) {
    constexpr float kBrainReach = 4000;
    const int brain = NPC::brainOfGravity;
    // The index is checked before the NPC array is read, since it may name no NPC at all.
    if (brain >= 0 && brain < Main::maxNPCs && player.Distance(Main::npc[brain].Center()) < kBrainReach) {
        player.forcedGravity = 10;
    }
    if (player.forcedGravity > 0) {
        player.gravDir = -1;
    }
}

void ControlGravity(Player& player) {
    // Forced gravity outranks a mount, and a mount outranks the player's own control. Without a
    // gravity item the direction goes back to 1.
    if (player.forcedGravity > 0) {
        player.gravDir = -1;
    } else if (player.mount.Active() || !(player.gravControl || player.gravControl2)) {
        player.gravDir = 1;
    } else if (player.controlUp && player.releaseUp) {
        player.gravDir = player.gravDir == 1 ? -1 : 1;
        // Ends the jump under way and restarts the fall, so that neither carries over into the new
        // direction.
        player.jump = 0;
        RestartFall(player);
        SoundEngine::PlaySound(SoundID::Item8, player.position);
    }
}

void LiftOffOnHoveringMount(Player& player) {
    if (OnGround(player) && player.mount.Active() && player.mount.CanHover() && player.controlUp && player.releaseUp) {
        // Slightly more than gravity and the mount's acceleration together, enough to leave the
        // ground: 0.2 and 0.4 give -0.601.
        player.velocity.Y = -(player.mount.Acceleration() + player.gravity + 0.001f);
    }
}

void Jump(Player& player) {
    player.sandStorm = false;
    JumpMovement(player);
    // Without wings or rocket boots, leftover flight time is dropped, so taking them off in the
    // air leaves nothing to fly on.
    if (player.wingsLogic == 0) {
        player.wingTime = 0;
    }
    if (player.rocketBoots == 0) {
        player.rocketTime = 0;
    }
    if (player.jump == 0) {
        CancelAllJumpVisualEffects(player);
    }
}

void LimitFallSpeed(Player& player) {
    if (Rides(player, MountID::Bee)) {
        return;
    }
    const float limit = player.maxFallSpeed;
    if (FallSpeed(player) > limit) {
        SetFallSpeed(player, limit);
    }
    // With a limit of 10, slow fall holds the speed to about 3.3 unless the player steers down.
    // When steering up, a speed above 2 is cut to 1.
    if (!player.slowFall) {
        return;
    }
    if (FallSpeed(player) > limit / 3 && !player.TryingToHoverDown()) {
        SetFallSpeed(player, limit / 3);
    }
    if (FallSpeed(player) > limit / 5 && player.TryingToHoverUp()) {
        SetFallSpeed(player, limit / 10);
    }
}

void HoverOnWings(Player& player) {
    if (!CanHoverDown(player.wingsLogic) || !player.TryingToHoverDown() || !player.controlJump ||
        player.wingTime <= 0 || player.merman) {
        return;
    }
    // Shrinks the vertical speed and snaps it to kHoverSpeed once it lies between -2 and 1. A fall
    // of 1.1 damped by 0.9 is 0.99, so it levels out at once.
    const auto settle = [&player](float damping) {
        player.velocity.Y *= damping;
        if (player.velocity.Y > -2 && player.velocity.Y < 1) {
            player.velocity.Y = kHoverSpeed;
        }
    };
    settle(player.wingsLogic == ArmorIDs::Wing::LongTrailRainbowWings ? 0.8f : 0.9f);
    if (player.wingsLogic == ArmorIDs::Wing::ZedidWings) {
        settle(0.92f);
    }
}

void MoveFreely(Player& player) {
    if (player.wingsLogic > 0 && IsAirborne(player) && !player.merman && !player.mount.Active()) {
        player.WingAirLogicTweaks();
    }
    ApplyRunModifiers(player);
    HorizontalMovement(player);
    ControlGravity(player);
    LiftOffOnHoveringMount(player);
    // The two steps above test releaseUp to catch a fresh press, so the holds are updated only
    // after them.
    player.UpdateControlHolds();

    Jump(player);
    DashMovement(player);
    WallslideMovement(player);
    CarpetMovement(player);
    DoubleJumpVisuals(player);
    if (player.wingsLogic > 0 || player.mount.Active()) {
        player.sandStorm = false;
    }

    FlyOrFall(player);
    LimitFallSpeed(player);
    if (player.mount.Active()) {
        player.wingFrame = 0;
    }
    // Comes last, because it overrides the vertical speed that gravity and the fall limit have
    // left.
    HoverOnWings(player);
}

} // namespace

void UpdateMovement(Player& player) {
    if (player.pulley) {
        SteerOnRope(player);
    }
    ApplyForcedGravity(player);

    // Tested again because SteerOnRope may have let go of the rope, in which case the player moves
    // freely in this same tick.
    if (player.pulley) {
        ClimbRope(player);
        DashMovement(player);
        player.UpdateControlHolds();
    } else if (IsHooked(player) || player.tongued) {
        player.UpdateControlHolds();
    } else {
        MoveFreely(player);
    }
}

} // namespace sod::Motion
