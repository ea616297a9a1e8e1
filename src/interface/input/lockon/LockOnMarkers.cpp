/*
 * Draws an arrow above the NPC that a press would lock and three circling arrowheads around the
 * one that is locked. Each Draw call walks through all slots and moves two fades per slot a step
 * up or down. The fades are kept in the shared lock-on state, so a mark fades out gradually after
 * its NPC loses it. Both kinds of mark end in DrawMarker, which handles the conversion to
 * interface coordinates, the scale and the two layers.
 */
#include "content/assets/TextureAssets.h"
#include "content/ids/NPCID.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/Texture2D.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAUICameraSettings.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "game/controls/LockOnHelper.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/FrameState.h"
#include "game/state/Palette.h"
#include "game/state/View.h"

namespace sod::LockOnHelper {
namespace {

constexpr int kPieceHeight = 12;
constexpr int kLowerPieceTop = 16;
constexpr int kFullReticleSize = 70;

/// One arrowhead, drawn in two layers.
struct Marker {
    Vector2 worldPosition;
    float size;
    float fade;
    Color upper;
    Color lower;
    float rotation = 0;
    SpriteEffects effects = SpriteEffects::None;
};

Color Shaded(Color colour, float shade, float opacity) {
    return Color(ToInt(colour.R * shade), ToInt(colour.G * shade), ToInt(colour.B * shade), ToInt(colour.A * opacity));
}

Color Pulsing(float shade) {
    Color colour = Shaded(Main::OurFavoriteColor, shade, 1);
    colour.A = 220;
    // The sine swings the brightness between 0.88 and 1, once per unit of the global time.
    return colour * (std::sin(Main::GlobalTimeWrappedHourly * MathHelper::TwoPi) * 0.06f + 0.94f);
}

/// The djinn's picture reaches above its body.
Vector2 Lift(const NPC& npc) {
    return {0, npc.type == NPCID::DesertDjinn ? -14.0f : 0.0f};
}

void DrawMarker(SpriteBatch& batch, const Marker& marker) {
    const XNAEmberRunner& runner = *XNAEmberRunner::_instance;
    Texture2D* texture = TextureAssets::LockOnCursor.Value();
    const Vector2 position =
        Main::ReverseGravitySupport(XNAEmberRunner::AdjustWorldPositionForUI(marker.worldPosition));
    // The batch works in interface coordinates, so world sizes are converted as well: a world
    // scale of 3 over an interface scale of 2 draws the marker 1.5 times as large.
    const float zoom = runner.WorldCameraSettings->PixelScale / runner.UICameraSettings->PixelScale;
    // Markers grow as they appear, from half size at a fade near 0 to full size at 1.
    const Vector2 scale = Vector2(0.58f, 1.0f) * zoom * marker.size * (marker.fade + 1) / 2;

    Rectangle piece(0, 0, texture->Width, kPieceHeight);
    const Vector2 origin = piece.Size() / 2;
    batch.Draw(texture, position, piece, marker.upper * marker.fade, marker.rotation, origin, scale, marker.effects, 0);
    piece.Y = kLowerPieceTop;
    // The squared fade makes this layer lag behind the upper one: halfway through, it has 0.25
    // against 0.5.
    batch.Draw(texture, position, piece, marker.lower * marker.fade * marker.fade, marker.rotation, origin, scale,
               marker.effects, 0);
}

void DrawArrow(SpriteBatch& batch, const NPC& npc, float fade) {
    const Color colour = Shaded(Pulsing(1), 0.8f, 0.8f);
    // The arrow sinks into place: it starts 20 above the NPC's top, is at 17.5 when the fade is
    // 0.5, and rests at 10.
    const Vector2 above(0, -10 + (1 - fade * fade) * -10);
    const SpriteEffects effects =
        Main::LocalPlayer().gravDir == -1 ? SpriteEffects::FlipVertically : SpriteEffects::None;
    DrawMarker(batch, {npc.Top() + above + Lift(npc), 0.8f, fade, colour, colour, 0, effects});
}

void DrawReticle(SpriteBatch& batch, int slot, float fade) {
    const NPC& npc = Main::npc[slot];
    Vector2 centre = npc.Center();
    int segment = 0;
    // Only the aimed NPC is asked for its location. A reticle that is fading out on another slot
    // stays around that NPC's centre.
    if (Vector2 location; AimedTarget() == &npc && NPC::GetNPCLocation(slot, true, false, segment, location)) {
        centre = location;
    }

    const int diameter = Max(npc.width, npc.height) + 20;
    // An NPC of 18 by 40 has a ring 60 across and arrowheads at 60 / 70 of full size. From a
    // larger side of 50 upwards they stay at full size while the ring keeps growing.
    const float size = Min(ToFloat(diameter) / kFullReticleSize, 1.0f);
    for (int piece = 0; piece < 3; piece++) {
        const float angle = (ToFloat(piece) / 3 + Main::GlobalTimeWrappedHourly * 0.25f) * MathHelper::TwoPi;
        // DrawMarker mirrors positions under reversed gravity, so the ring appears to turn the
        // other way there. The sprite's rotation is negated to match, and the half turn is left
        // out.
        const float rotation = Main::LocalPlayer().gravDir == 1 ? MathHelper::Pi + angle : -angle;
        DrawMarker(batch, {centre + Vector2(0, diameter / 2).RotatedBy(ToDouble(angle)) + Lift(npc), size, fade,
                           Pulsing(1), Pulsing(0.75f), rotation});
    }
}

} // namespace

void Draw(SpriteBatch& spriteBatch) {
    if (Main::gameMenu()) {
        return;
    }
    LockOnHelperStaticData& state = LockOnHelperStaticData::Instance();
    const NPC* target = AimedTarget();
    // FocusTarget has no candidate, and neither has TargetClosest once locked, since renewing the
    // lock resets its slot to -1.
    const int candidate = UseMode() == LockOnMode::TargetClosest ? state._targetClosestTarget
                          : UseMode() == LockOnMode::ThreeDS     ? state._threeDSTarget
                                                                 : -1;

    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const bool locked = target == &Main::npc[slot];
        LockOnHelperStaticData::Fade& fade = state._drawProgress[slot];
        // A full fade takes ten calls. The locked NPC never gains an arrow, so when a candidate
        // becomes locked its arrow fades out while the reticle fades in.
        fade.arrow = Clamp(fade.arrow + (!locked && slot == candidate ? 0.1f : -0.1f), 0.0f, 1.0f);
        fade.reticle = Clamp(fade.reticle + (locked ? 0.1f : -0.1f), 0.0f, 1.0f);
        if (fade.arrow > 0) {
            DrawArrow(spriteBatch, Main::npc[slot], fade.arrow);
        }
        if (fade.reticle > 0) {
            DrawReticle(spriteBatch, slot, fade.reticle);
        }
    }
}

} // namespace sod::LockOnHelper
