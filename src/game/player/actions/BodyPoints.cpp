// Where the player's hands and mouth are in the world.
#include "base/utils/Angles.h"
#include "game/entities/Mount.h"
#include "game/entities/Player.h"
#include "game/state/HeldItemOffsets.h"

namespace sod {
namespace {

/// True when the mount decides the position.
bool AskMount(const Player& player, MountDelegatesData::OverridePositionMethod MountDelegatesData::* point,
              std::optional<Vector2>& position) {
    // Without an active mount there is no override, and the caller works the point out from the
    // player's own body.
    if (!player.mount.Active()) {
        return false;
    }
    // The member pointer picks which delegate to ask, so one helper serves both hand and mouth. A
    // mount without that delegate, or one whose delegate returns false, leaves the decision to the
    // caller.
    const auto method = player.mount.Delegations().*point;
    return method != nullptr && method(player, position);
}

float ArmLength(CompositeArmStretchAmount stretch) {
    switch (stretch) {
    case CompositeArmStretchAmount::Full:
        return 10;
    case CompositeArmStretchAmount::ThreeQuarters:
        return 8;
    case CompositeArmStretchAmount::Quarter:
        return 6;
    case CompositeArmStretchAmount::None:
        return 4;
    }
    return 1;
}

} // namespace

std::optional<Vector2> Player::HandPosition() const {
    if (std::optional<Vector2> onMount; AskMount(*this, &MountDelegatesData::HandPosition, onMount)) {
        return onMount;
    }
    // The frame's Y selects the table entry: a Y of 112 gives index 2. The stored offsets are
    // doubled before use.
    Vector2 hand = Main::OffsetsPlayerOnhand[bodyFrame.Y / 56] * 2;
    // The table holds offsets for direction 1 and normal gravity. Otherwise the hand is mirrored
    // within the frame: in a frame 40 wide, an X of 30 becomes 10.
    if (direction != 1) {
        hand.X = bodyFrame.Width - hand.X;
    }
    if (gravDir != 1) {
        hand.Y = bodyFrame.Height - hand.Y;
    }
    // The hand is measured from the frame's corner, while the result starts at the body's centre.
    // The frame is larger than the body, so half the difference is taken off along with half the
    // body size.
    const Vector2 frameMargin = Vector2(bodyFrame.Width - width, bodyFrame.Height - defaultHeight) / 2;
    return RotatedRelativePoint(MountedCenter() + hand - frameMargin - DefaultSize() / 2);
}

std::optional<Vector2> Player::MouthPosition() const {
    if (std::optional<Vector2> onMount; AskMount(*this, &MountDelegatesData::MouthPosition, onMount)) {
        return onMount;
    }
    return RotatedRelativePoint(MountedCenter(), false, false) +
           (Vector2(8, -4) * Directions()).RotatedBy(ToDouble(fullRotation));
}

Vector2 Player::GetFrontHandPosition(CompositeArmStretchAmount stretch, float rotation) const {
    // The quarter turn makes a rotation of 0 point down, as Y grows downwards. With Full and
    // direction 1, (10, 3) becomes (-3, 10).
    const Vector2 arm = Vector2(ArmLength(stretch), 3 * direction).RotatedBy(ToDouble(rotation + MathHelper::PiOver2));
    return MountedCenter() + Vector2(-4 * direction, -2) + arm;
}

Vector2 Player::GetBackHandPosition(CompositeArmStretchAmount stretch, float rotation) const {
    // This arm is scaled per axis instead of rotated, so the hand follows an ellipse: Full reaches
    // 10 sideways but 12 up or down.
    const Vector2 arm =
        Utils::ToRotationVector2(rotation + MathHelper::PiOver2) * Vector2(ArmLength(stretch), ArmLength(stretch) + 2);
    return MountedCenter() + Vector2(6 * direction, -2) + arm;
}

} // namespace sod
