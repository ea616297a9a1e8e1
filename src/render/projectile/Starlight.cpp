// The flurry of the starlight rapier: flashes of the blade, and streaks of light far ahead of it.

#include "base/utils/Interpolation.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ItemID.h"
#include "game/entities/views/Weapons.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "render/projectile/DrawnProjectile.h"
#include "render/projectile/SpecialDraws.h"

namespace sod {
namespace {

using namespace ProjectileDrawing;

/// Flashes up and fades over the course of a stab.
float FlashAt(float moment) {
    // The two ramps multiply: the first climbs over the first 0.3 of the moment, the second falls
    // over its last half. At 0.15 the result is 0.5, from 0.3 to 0.5 it is 1, at 0.75 it is 0.5
    // again.
    return Utils::GetLerpValue(0, 0.3f, moment, true) * Utils::GetLerpValue(1, 0.5f, moment, true);
}

void DrawBlade(Projectile& flurry, const Sprite& streak, Vector2 hand) {
    Main::LoadItem(ItemID::PiercingStarlight);
    const float moment = Main::rand().NextFloat();
    // At most 0.04 of a full turn, about 14 degrees, to either side of the flurry's direction.
    const float angle = Main::rand().NextFloatDirection() * MathHelper::TwoPi * 0.04f + flurry.rotation;
    // The same `moment` drives both reach and flash, so the blade moves outward as it fades. The
    // distance runs from 8 to 34 pixels.
    const float reach = MathHelper::Lerp(0, 20, moment) + 8 + Main::rand().NextFloat() * 6;
    const bool flipped = Abs(flurry.rotation) > MathHelper::PiOver2;

    Sprite blade = streak.WholeOf(TextureAssets::Item[ItemID::PiercingStarlight]);
    blade.effects = flipped ? SpriteEffects::FlipHorizontally : SpriteEffects::None;
    blade.At(ToScreen(hand + Spoke(angle, reach) + Main::rand().NextVector2Circular(8, 8)))
        .Tinted(flurry.GetAlpha(LightAt(flurry.Center())) * FlashAt(moment))
        .TurnedTo(angle + MathHelper::PiOver4 + (flipped ? MathHelper::PiOver2 : 0))
        .AtScale(1)
        .DrawUndyed();
}

void DrawStreak(const Projectile& flurry, const Sprite& streak, Vector2 hand, float intensity, int index) {
    const float moment = Main::rand().NextFloat();
    const float flash = FlashAt(moment);
    // Each streak picks from a third of the hue circle, and the clock moves that third along.
    // `Mod` brings the sum back below 1.
    const float hue = Mod(Main::rand().NextFloat() * 0.33f + Main::GlobalTimeWrappedHourly, 1.0f);
    const Color glow = flurry.GetFairyQueenWeaponsColor(0.25f, 0, hue) * (flash * 0.5f);

    const float strength = (intensity - 1) * 0.5f;
    // At intensity 1 this lies between 0 and 2, at intensity 3 between 1 and 7. It feeds both
    // length and distance, so longer streaks also sit farther out.
    const float spread = strength + intensity * 2 * Main::rand().NextFloat();
    const Vector2 scale = Vector2((strength + 1) * spread + 2.8f, 1.0f) * MathHelper::Lerp(0.6f, 1, flash);
    // The factor turns negative from index 3 on, but the random direction is symmetric, so only
    // its size counts.
    const float stray = (0.03f - 0.012f * ToFloat(index)) / intensity;
    const float angle = stray * Main::rand().NextFloatDirection() * MathHelper::TwoPi + flurry.rotation;
    const float reach = spread * 16 + MathHelper::Lerp(0, intensity * 50, moment) + 30;
    const Vector2 place = hand + Spoke(angle, reach) + Main::rand().NextVector2Circular(20, 20) +
                          Spoke(flurry.rotation, index == 0 ? 0 : 56);

    const Sprite ray = streak.At(ToScreen(place)).TurnedTo(angle).AtScale(scale);
    ray.Tinted(glow).DrawUndyed();
    // The smaller white core must come second to lie on top of the coloured ray.
    ray.Tinted(HalfAlpha(Color::White * flash) * 0.5f).Scaled(0.6f).DrawUndyed();
}

} // namespace

void Main::DrawProj_PiercingStarlight(Projectile& projectile) {
    constexpr float kStrongest = 3;
    const float given = StarlightView{projectile}.intensity();
    // Zero counts as 1. The lower bound also keeps the division by intensity in `DrawStreak` away
    // from zero.
    const float intensity = given == 0 ? 1 : Clamp(given, 0.1f, kStrongest);
    const Vector2 hand = projectile.Center() - Spoke(projectile.rotation, 2);
    const DrawnProjectile drawn(projectile);
    Sprite streak = drawn.Centred(Utils::Frame(drawn.texture()));
    streak.effects = SpriteEffects::None;

    DrawBlade(projectile, streak, hand);
    // The count follows intensity: 1 gives three streaks, 3 gives nine, and 0.1 still gives one.
    for (int i = 0; ToFloat(i) < intensity * 3; i++) {
        DrawStreak(projectile, streak, hand, intensity, i);
    }
}

} // namespace sod
