/*
 * Turns the state of a player who is being drawn into sprite placements on the screen, and
 * supplies the small offsets and effects that the layers share. A placement starts from the screen
 * corner, stands a frame on the feet, then adds the offset and rotation of one body part; torso
 * cells add the bob of the walk on top. Everything reads `set.Position` at the moment of the call,
 * so a layer that runs while that position is shifted gets a shifted placement. The shimmer strips
 * and the sparkles go further and write to the set: the first add entries, the second record dust.
 */
#include "render/player/LayerGeometry.h"

#include "base/random/FastRandom.h"
#include "base/utils/Angles.h"
#include "base/utils/Geometry.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/DustID.h"
#include "content/ids/ItemID.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/Dust.h"
#include "game/entities/Player.h"
#include "game/state/GameRandom.h"
#include "game/state/HeldItemOffsets.h"
#include "game/state/View.h"
#include "render/scene/EarlierViews.h"
#include "render/scene/SceneState.h"
#include "render/tiles/LiquidRenderer.h"

namespace sod {
namespace {

/// The top-left corner, on the screen, of a frame that stands on the player's feet.
Vector2 FrameAnchor(const PlayerDrawSet& set, Rectangle frame) {
    const Player& player = *set.drawPlayer;
    // For a hitbox of 20 by 42 and a frame of 40 by 56 this is (-10, -10) from the screen corner:
    // centred, with the frame's bottom 4 pixels below the hitbox. Rounding comes before the
    // callers add a part's own offset, so fractions in that offset survive.
    return (ScreenCorner(set) + Vector2(player.width / 2 - frame.Width / 2, player.height - frame.Height + 4)).Floor();
}

} // namespace

bool Rides(const Player& player, int mountType) {
    return player.mount.Active() && player.mount.Type() == mountType;
}

int BodyPose(const Player& player) {
    return Div(player.bodyFrame.Y, player.bodyFrame.Height);
}

Vector2 HeadgearOffset(const Player& player) {
    const int pose = BodyPose(player);
    return Main::OffsetsPlayerHeadgear[pose < Main::OffsetsPlayerHeadgear.Length() ? pose : 0];
}

float AimAngle(const Player& player, int itemType) {
    // Those that shoot into the sky would lie on the head like a hat.
    const bool isSkyBow = itemType == ItemID::DaedalusStormbow || itemType == ItemID::BloodRainBow;
    // The tilt is 0.7 radians, about 40 degrees, and changes sign with the facing and with
    // gravity, so that it mirrors along with the sprite.
    return player.itemRotation + (isSkyBow ? 0.7f * player.direction * player.gravDir : 0);
}

Vector2 WalkBob(const PlayerDrawSet& set) {
    const Vector2 bob = HeadgearOffset(*set.drawPlayer) - Vector2(0, 2);
    return set.FlippedDown() ? -bob : bob;
}

Vector2 ScreenCorner(const PlayerDrawSet& set) {
    return set.Position - Main::screenPosition();
}

Vector2 BoxCenter(const PlayerDrawSet& set) {
    return (ScreenCorner(set) + Vector2(set.drawPlayer->width / 2, set.drawPlayer->height / 2)).Floor();
}

SpritePlacement OnHead(const PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    // `headVect` is both added to the position and used as the origin. The two cancel out without
    // rotation, and with it the head turns about that point.
    return {FrameAnchor(set, player.bodyFrame) + player.headPosition + set.headVect, player.bodyFrame,
            player.headRotation, set.headVect};
}

SpritePlacement OnBody(const PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    const Rectangle frame = player.bodyFrame;
    return {FrameAnchor(set, frame) + player.bodyPosition + Vector2(frame.Width / 2, frame.Height / 2), frame,
            player.bodyRotation, set.bodyVect};
}

SpritePlacement OnLegs(const PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    return {FrameAnchor(set, player.legFrame) + player.legPosition + set.legVect, player.legFrame, player.legRotation,
            set.legVect};
}

SpritePlacement OnTorso(const PlayerDrawSet& set, Rectangle cell) {
    // Only the source changes for the cell; position and origin are still those of the whole body
    // frame.
    return OnBody(set).Moved(WalkBob(set)).Showing(cell);
}

SpritePlacement CenteredAt(Vector2 position, Rectangle frame, float rotation) {
    return {position, frame, rotation, Vector2(frame.Width / 2, frame.Height / 2)};
}

Vector2 GlowJitter() {
    return Vector2{Main::rand().Next(-10, 10), Main::rand().Next(-10, 10)} * 0.125f;
}

Vector2 FlameFlicker(uint64_t& seed, int rise) {
    return {Utils::RandomInt(seed, -10, 11) * 0.2f, Utils::RandomInt(seed, -rise, 1) * 0.15f};
}

Vector2 QuarterTurn(int index) {
    // On a screen where y grows downwards, 0 to 3 give right, down, left and up.
    return Utils::ToRotationVector2(index * MathHelper::PiOver2);
}

void AddShimmerStrips(PlayerDrawSet& set, int glowMask, const SpritePlacement& cloak, int shader) {
    const Rectangle frame = cloak.source;
    for (int strip = 0; strip < frame.Width / 2; strip++) {
        const Color glitter = LiquidRenderer::GetShimmerGlitterColor(true, strip * 0.0625f, 0);
        const Color color = set.drawPlayer->GetImmuneAlpha(glitter, set.shadow) * (set.colorArmorBody.A / 255.0f);
        // Flipped, a frame 40 wide puts source strip 0 at 38 and strip 19 at 0, because the flip
        // turns each strip only within itself.
        const int across = set.FlippedAcross() ? frame.Width - 2 - 2 * strip : 2 * strip;
        set.Add(TextureAssets::GlowMask[glowMask],
                cloak.Moved({across, 0}).Showing({frame.X + 2 * strip, frame.Y, 2, frame.Height}), color, shader);
    }
}

void MaybeSparkle(PlayerDrawSet& set, int odds, Vector2 offset, Vector2 size, int dye) {
    // The roll succeeds more often when a frame covers more ticks: odds of 60 and two ticks give 2
    // in 60, which keeps the rate per tick steady.
    if (IsInEarlierView(set.drawPlayer->Center()) || Main::rand().Next(odds) >= Main::ticksInFrame) {
        return;
    }
    const Rectangle box = Utils::CenteredRectangle(set.Position + set.drawPlayer->Size() / 2 + offset, size);
    Dust& dust =
        Dust::NewDustDirect(box.TopLeft(), box.Width, box.Height, DustID::TreasureSparkle, 0, 0, 150, {}, 0.3f);
    dust.fadeIn = 1;
    dust.velocity *= 0.1f;
    dust.noLight = true;
    dust.shader = GameShaders::Armor.GetSecondaryShader(dye, set.drawPlayer);
    set.DustCache->Add(dust.dustIndex);
}

} // namespace sod
