// The winter's deer: a sheet of 25 poses, with shadows that circle it while it is out of reach.
#include "game/npc/ai/DeerBoss.h"

#include "base/utils/Interpolation.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/TextureIDs.h"
#include "game/state/FrameState.h"
#include "render/npc/SpecialDraws.h"

namespace sod {
namespace {

constexpr int kSheetSide = 5;
constexpr Color kEcho{40, 0, 0, 127};
constexpr Color kShadow{50, 0, 160, 255};
constexpr Color kEyes{255, 30, 30, 66};

Vector2 Spoke(float angle, float length) {
    return Vector2(length, 0).RotatedBy(ToDouble(angle));
}

/// Two copies face each other across the body and circle it.
void CircleBody(const NPCDraw& draw, NPCSprite sprite, float radius) {
    const Vector2 middle = sprite.position;
    for (int index = 0; index < 2; ++index) {
        const float angle = index * MathHelper::Pi + Main::GlobalTimeWrappedHourly * 10;
        sprite.position = middle + Spoke(angle + MathHelper::PiOver2, radius);
        draw.Queue(sprite);
    }
}

/// Shadows that spiral away from it as it vanishes, and back as it comes again.
void Swirl(const NPCDraw& draw, NPCSprite sprite, float spread) {
    constexpr int kShadows = 5;
    const Vector2 middle = sprite.position;
    const float radius = spread * spread * 80;
    sprite.color *= 0.5f;
    for (int index = 0; index < kShadows; ++index) {
        const float angle = index * MathHelper::TwoPi / kShadows;
        sprite.position =
            middle + Spoke(angle + Main::GlobalTimeWrappedHourly * 6, radius) +
            Spoke(angle + index * 0.5f * Main::GlobalTimeWrappedHourly * 3, radius + spread * spread * 30 * index);
        draw.Queue(sprite);
    }
}

/// Rises from 0 to 1 as it vanishes and falls again as it comes back.
float VanishingOf(DeerBoss deer) {
    using State = DeerBoss::State;
    if (deer.state() != State::GoingHome && deer.state() != State::Vanishing) {
        return 0;
    }
    const float phase = Utils::Remap(deer.ticks(), 20, 60, 0, 2);
    return phase > 1 ? 2 - phase : phase;
}

} // namespace

void DrawDeerBoss(NPCDraw& draw) {
    // Where a pose stands on the ground, from the edge that it has its back to.
    constexpr int kHooves = 106;
    const NPC& npc = draw.npc;
    const DeerBoss deer{draw.npc};
    const Asset<Texture2D>& sheet = TextureAssets::Npc[npc.type];
    const int pose = npc.frame.Y;
    const Rectangle source = Utils::Frame(sheet, kSheetSide, kSheetSide, pose / kSheetSide, pose % kSheetSide, 2, 2);
    const Vector2 origin(npc.spriteDirection == 1 ? kHooves : source.Width - kHooves, source.Height - 4);
    NPCSprite body{sheet.Value(),
                   npc.Bottom() - draw.screenPos,
                   source,
                   {},
                   npc.rotation,
                   origin,
                   Vector2(npc.scale),
                   draw.npcSpriteEffect ^ SpriteEffects::FlipHorizontally};

    const float remoteness = deer.remoteness();
    const float shadowing = remoteness > 0 ? Utils::Remap(remoteness, 0, 20, 0, 1) : 0;
    const float fading = remoteness > 0 ? remoteness * remoteness / (36 * 36) : 0;
    Color light = draw.npcColor;
    if (remoteness > 0) {
        body.color = kEcho * (1 - 0.5f * fading);
        CircleBody(draw, body, fading * 20);
        light = Color::Lerp(Color::Transparent, light, 1 - fading);
    }
    body.color = Color::Lerp(npc.GetAlpha(light), kShadow, shadowing);

    const float vanishing = VanishingOf(deer);
    if (deer.state() == DeerBoss::State::GoingHome || deer.state() == DeerBoss::State::Vanishing) {
        body.color = Color::Lerp(body.color, kShadow, vanishing) * (1 - vanishing);
        Swirl(draw, body, vanishing);
    }
    draw.Queue(body);

    if (remoteness > 0) {
        body.texture = TextureAssets::Extra[ExtrasID::RuruzedivEye].Value();
        body.color = kEyes * npc.Opacity() * shadowing * 0.25f * (1 - vanishing);
        CircleBody(draw, body, fading * 4);
    }
}

} // namespace sod
