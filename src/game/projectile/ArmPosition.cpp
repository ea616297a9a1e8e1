/*
 * Finds where a projectile's owner holds things, by looking up the hand in the current body frame,
 * mirroring it for facing and gravity, and placing it in the world.
 */
#include "game/projectile/ArmPosition.h"

#include "content/ids/MountID.h"
#include "game/entities/Mount.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/state/HeldItemOffsets.h"

namespace sod {

bool IsOnWolf(const Player& player) {
    return player.mount.Active() && player.mount.Type() == MountID::Wolf;
}

Vector2 Main::GetPlayerArmPosition(const Projectile& projectile) {
    constexpr int kBodyFrameHeight = 56;
    constexpr Vector2 kBodySize{20, 42};
    const Player& owner = player[projectile.owner];
    const Rectangle frame = owner.bodyFrame;

    // Frames are stacked 56 high, so a frame Y of 112 picks entry 2.
    Vector2 inFrame = OffsetsPlayerOnhand[frame.Y / kBodyFrameHeight] * 2;
    if (owner.direction != 1) {
        inFrame.X = frame.Width - inFrame.X;
    }
    if (owner.gravDir != 1) {
        inFrame.Y = frame.Height - inFrame.Y;
    }

    // The frame is larger than the body, so half the difference is taken off to reach the frame's
    // corner, from which the hand is measured.
    const Vector2 margin = (frame.Size() - Vector2(owner.width, kBodySize.Y)) / 2;
    Vector2 hand = owner.MountedCenter() - kBodySize / 2 - margin + inFrame;
    if (IsOnWolf(owner)) {
        hand += Vector2(owner.direction * 12, -12 - owner.mount.PlayerOffsetHitbox());
    }
    return owner.RotatedRelativePoint(hand);
}

} // namespace sod
