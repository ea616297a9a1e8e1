// What lingers behind a player: the glowing eye's streak, afterimages and the sparkles of a teleport.

#include "content/ids/ArmorIDs.h"
#include "content/ids/DustID.h"
#include "content/ids/MountID.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/Dust.h"
#include "game/entities/Player.h"
#include "game/state/GameRandom.h"
#include "game/state/HeldItemOffsets.h"
#include "game/state/Hsl.h"
#include "game/world/collision/PortalHelper.h"
#include "game/world/editing/CellActions.h"
#include "game/world/editing/DelegateSlots.h"
#include "game/world/editing/TilePlotting.h"
#include "game/world/tileentities/TeleportPylonsSystem.h"

namespace sod {
namespace {

// Turns the pixel offset in bodyFrame.Y into a frame index: 112 / 56 is frame 2.
constexpr int kBodyFrameHeight = 56;
/// By the accessory slot that the wings are in; 0 shows nothing.
constexpr Array<float, 10> kEyeScales{1, 0, 0.5f, 0.625f, 0.75f, 0.875f, 1, 1.1f, 1, 1};

namespace TeleportStyle {
constexpr int Teleporter = 0;
constexpr int Rod = 1;
constexpr int Potion = 2;
constexpr int Wormhole = 3;
constexpr int Portal = 4;
constexpr int Pylon = 9;
} // namespace TeleportStyle

/// Relative to the player's top left corner.
Vector2 HeadAnchor(const Player& player) {
    // A frame outside the headgear table borrows the offset of frame 0, so the lookup stays within
    // bounds.
    const int frame = player.bodyFrame.Y / kBodyFrameHeight;
    const Vector2 bob =
        Main::OffsetsPlayerHeadgear[frame >= 0 && frame < Main::OffsetsPlayerHeadgear.Length() ? frame : 0];
    Vector2 seatOffset;
    float seatLift = 0;
    player.sitting.GetSittingOffsetInfo(player, seatOffset, seatLift);

    Vector2 shift = bob;
    if (player.face == ArmorIDs::Face::BoneHelm) {
        shift.Y -= 5;
    }
    if (player.head == ArmorIDs::Head::RuruzedivMask) {
        shift.X += 2.5f;
    }
    if (player.mount.Active() && player.mount.Type() == MountID::Wolf) {
        shift += Vector2(14, -2);
    }
    // Half the size leads from the corner to the centre, and MountedCenter minus Center adds what
    // the mount shifts. Only the head's own shift is multiplied by Directions; the seat offsets
    // are added as they come.
    return player.Size() / 2 + shift * player.Directions() + player.MountedCenter() - player.Center() + seatOffset +
           Vector2(0.0f, seatLift);
}

// Offset for a rider tilted by a cart, zero without one. At a rotation of a quarter pi, lean is
// 0.5 and the offset (-4, 1) before it is rotated. Heading the way of the tilt scales it by 0.8,
// halfway from 1 to 0.6.
Vector2 CartLean(const Player& player) {
    if (!player.mount.Active() || !player.mount.Cart()) {
        return Vector2::Zero;
    }
    const float lean = player.fullRotation / MathHelper::PiOver2;
    const Vector2 offset = Vector2(-8 * lean, 2 * Abs(lean)).RotatedBy(ToDouble(player.fullRotation));
    // A cart at rest has no velocity to tell its heading, so the facing decides.
    const int heading = player.velocity.X != 0 ? SignOf(player.velocity.X) : player.direction;
    return heading == SignOf(player.fullRotation) ? offset * MathHelper::Lerp(1, 0.6f, Abs(lean)) : offset;
}

void CastEyeLight(const Player& player, float scale) {
    // The colour goes through shared state, because the plotting callback is passed without one;
    // it must be set before either line is plotted. Only the hue of the eye colour counts.
    DelegateMethods::v3_1 = Main::hslToRgb(Main::rgbToHsl(player.eyeColor).X, 1, 0.5f).ToVector3() * 0.5f * scale;
    if (player.velocity != Vector2::Zero) {
        Utils::PlotTileLine(player.Center(), player.Center() + player.velocity * 2, 4, DelegateMethods::CastLightOpen);
    } else {
        Utils::PlotTileLine(player.Left(), player.Right(), 4, DelegateMethods::CastLightOpen);
    }
}

// The roll is 0 to 99 and the comparison includes equality. With 100 percent and a teleportTime of
// 0.5, the rolls 0 to 50 pass, which is 51 in 100.
bool SparklesNow(const Player& player, float percentAtStart) {
    return Main::rand().Next(100) <= player.teleportTime * percentAtStart;
}

Dust& NewSparkle(const Player& player, int type) {
    Dust& dust = Dust::NewDustDirect(player.position, player.width, player.height, type);
    dust.noGravity = true;
    return dust;
}

} // namespace

void Player::QuenmarEye() {
    // Only the last digit picks the scale: 2 and 12 both give 0.5, while 1 gives 0 and ends the
    // method.
    const float scale = kEyeScales[quenmarEye % 10];
    if (scale == 0) {
        return;
    }
    const Vector2 anchor = HeadAnchor(*this) + Vector2(direction == 1 ? -1.0f : 0.0f, -11.5f * gravDir);
    // Both ends of the streak share the current anchor, rotation and lean. They differ only in the
    // corner and offset passed in.
    const auto toWorld = [&](Vector2 corner, Vector2 offset) {
        return corner + (anchor + offset).RotatedBy(ToDouble(fullRotation), fullRotationOrigin) + CartLean(*this);
    };
    const Vector2 newEye = toWorld(position, Vector2(3.0f * direction, gfxOffY));
    // Uses a remembered facing, so that a turn also carries the eye across the face.
    const Vector2 oldEye = toWorld(oldPosition, Vector2(3 * shadowDirection[1], 0));
    if (quenmarEye <= 6) {
        CastEyeLight(*this, scale);
    }

    // About one speck for every 3 pixels, plus one, so an eye at rest still gets a speck and the
    // division below is never by zero. A distance of 10 gives 5 specks, at 0.2 to 1 of the way.
    const int specks = ToInt(std::ceil(Vector2::Distance(oldEye, newEye) / 3)) + 1;
    for (int speck = 1; speck <= specks; speck++) {
        Dust& dust = Dust::NewDustDirect(Center(), 0, 0, DustID::RedLaser);
        dust.position = Vector2::Lerp(oldEye, newEye, ToFloat(speck) / specks);
        dust.noGravity = true;
        dust.velocity = Vector2::Zero;
        dust.customData = *this;
        dust.scale = scale;
        dust.shader = GameShaders::Armor.GetSecondaryShader(cQuenmar, this);
    }
}

void Player::UpdateSocialShadow() {
    // Shifted from the oldest end, so that each value is read before it is overwritten.
    shadowDirection[2] = shadowDirection[1];
    shadowDirection[1] = shadowDirection[0];
    shadowDirection[0] = direction;

    // One afterimage catches up each tick, the oldest first.
    const int moved = shadowMax - 1 - shadowCount;
    // With a shadowMax of 3, three ticks move index 2, then 1, then 0. Each takes its newer
    // neighbour's place before that one moves on, and index 0 takes the player's. Position,
    // rotation and origin must move together.
    shadowPos[moved] = moved > 0 ? shadowPos[moved - 1] : VisualPosition();
    shadowRotation[moved] = moved > 0 ? shadowRotation[moved - 1] : fullRotation;
    shadowOrigin[moved] = moved > 0 ? shadowOrigin[moved - 1] : fullRotationOrigin;
    shadowCount = (shadowCount + 1) % shadowMax;
}

void Player::UpdateTeleportVisuals() {
    constexpr float kFadeStep = 0.005f;
    if (teleportTime <= 0) {
        return;
    }
    switch (teleportStyle) {
    case TeleportStyle::Teleporter:
    case TeleportStyle::Rod:
        if (const bool rod = teleportStyle == TeleportStyle::Rod; SparklesNow(*this, rod ? 100 : 200)) {
            Dust& dust = NewSparkle(*this, rod ? DustID::DiscordRod : DustID::Teleporter);
            // Sparkles shrink as the time runs out.
            dust.scale = teleportTime * 1.5f;
            dust.velocity *= 1.1f;
        }
        break;
    case TeleportStyle::Potion:
    case TeleportStyle::Wormhole:
        // The shared step after the switch takes this to zero, which ends the effect in this tick.
        teleportTime = kFadeStep;
        break;
    case TeleportStyle::Portal:
        // Together with the shared step this takes 0.025 a tick, so a portal's effect fades five
        // times as fast as a pylon's.
        teleportTime -= 0.02f;
        if (SparklesNow(*this, 100)) {
            Dust& dust = NewSparkle(*this, DustID::PortalBolt);
            dust.color = PortalHelper::GetPortalColor(lastPortalColorIndex);
            dust.noLight = true;
            dust.scale = 1.2f;
            dust.fadeIn = 0.4f;
        }
        break;
    case TeleportStyle::Pylon:
        if (SparklesNow(*this, 100)) {
            Rectangle box = Hitbox();
            box.Inflate(5, 5);
            TeleportPylonsSystem::SpawnInWorldDust(lastTeleportPylonStyleUsed, box);
        }
        break;
    }
    teleportTime -= kFadeStep;
}

} // namespace sod
