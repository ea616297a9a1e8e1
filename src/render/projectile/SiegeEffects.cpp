// The siege's halos, flames, auras, explosions and storm.
#include "base/random/FastRandom.h"
#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/views/Common.h"
#include "game/state/FrameState.h"
#include "render/projectile/DrawnProjectile.h"

namespace sod::ProjectileDrawing {
namespace {

/// Stretched halos that open, flare up and are gone.
void DrawHealingHalo(const DrawnProjectile& drawn) {
    const float age = AgeingView{drawn.projectile}.age();
    // Takes 30 ticks to reach 1 and only 10 more to near 2, then drops to 0: age 15 gives 0.5, age
    // 35 gives 1.5 and age 40 nothing.
    const float size = age < 30   ? Utils::GetLerpValue(0.0f, 30.0f, age, true)
                       : age < 40 ? 1 + Utils::GetLerpValue(30.0f, 40.0f, age, true)
                                  : 0;
    // Rises with the size, holds from 1 to 1.5 and fades out towards 2. At age 38 the size is 1.8,
    // so the strength is 0.42 * 0.4 = 0.168.
    const float strength = 0.42f * (size < 1 ? size : size > 1.5f ? Utils::GetLerpValue(2.0f, 1.5f, size, true) : 1);
    const Color violet = Color(115, 0, 155, 0) * strength;
    const Color pink = Color(255, 180, 255, 0) * strength;
    const Vector2 base = Vector2(4, 1) * 1.4f * size;
    // Applies the size to the width a second time while it is below 1, so the violet halos open
    // narrow: at size 0.5 the scale is 1.4 by 0.7, against 5.6 by 1.4 at size 1.
    const Vector2 stretch(Min(size, 1.0f), 1);

    Sprite halo = drawn.Centred(drawn.frame()).WholeOf(TextureAssets::Extra[ExtrasID::PortalGateHalo2]).TurnedTo(0);
    // The pivot is in pixels of this halo's texture, so it has to change along with the art.
    halo = halo.Pivoted({66, 86});
    halo.effects = SpriteEffects::None;
    halo.Tinted(violet).AtScale(base * stretch).Draw();
    halo.Tinted(pink).AtScale(base * Vector2(0.8f, 2)).Draw();
    halo.From(TextureAssets::Extra[ExtrasID::PortalGateHalo])
        .Showing(Utils::Frame(TextureAssets::Extra[ExtrasID::PortalGateHalo]))
        .Tinted(violet)
        .AtScale(base * stretch * Vector2(1, 0.3f))
        .Draw();
}

/// White-hot at the mouth, red on its way, smoke at the end.
Color FlameColor(float along) {
    struct Stage {
        float from;
        Color color;
    };
    // The stages must stay in rising order, since FlameColor takes the first one that lies beyond
    // `along`. Colours with zero alpha add light; the later ones with alpha also cover what is
    // behind.
    constexpr Stage kStages[] = {{0, {0, 0, 0, 0}},          {0.1f, {255, 255, 255, 0}}, {0.35f, {255, 255, 255, 0}},
                                 {0.7f, {180, 30, 30, 200}}, {0.9f, {0, 0, 0, 30}},      {1, {0, 0, 0, 0}}};
    // Starts at 1 because each step blends from the stage before it. An `along` of 0.525 is
    // halfway from 0.35 to 0.7, so it gives half white and half red.
    for (int stage = 1; stage < std::ssize(kStages); stage++) {
        if (along < kStages[stage].from) {
            return Color::Lerp(kStages[stage - 1].color, kStages[stage].color,
                               Utils::GetLerpValue(kStages[stage - 1].from, kStages[stage].from, along, true));
        }
    }
    return {};
}

void DrawBreath(const DrawnProjectile& drawn) {
    constexpr int kPuffs = 15;
    constexpr int kFrames = 7;
    constexpr float kReach = 400;
    constexpr float kCycle = 40;
    const Projectile& breath = drawn.projectile;
    const float clock = ToFloat(breath.frameCounter) / kCycle;
    const float phase = clock - std::floor(clock);
    const Vector2 mouth = ToScreen(breath.Center());
    // The same seed on each draw gives a puff the same stray angle from frame to frame; a changing
    // one would make the flame jitter.
    std::uint64_t seed = 1;
    for (int puff = 0; puff < kPuffs; puff++) {
        // Drawn before the `continue` below, so skipped puffs still use up their number and the
        // others keep theirs. Numbers from 0 to 1 give up to 0.125 radians, about 7 degrees, to
        // either side.
        const float stray = Utils::RandomFloat(seed) * 0.25f - 0.125f;
        const Vector2 end = mouth + Utils::ToRotationVector2(breath.rotation + stray) * kReach;
        const float position = clock + ToFloat(puff) / kPuffs;
        const float along = position - std::floor(position);
        const bool isGrowing = ToFloat(breath.frameCounter) < kCycle;
        // In the first 40 ticks the flame grows from the mouth: at tick 10 only puffs within the
        // first quarter show. From tick 40 to 79 it lets go of the mouth instead: at tick 50 that
        // same quarter is left empty.
        if (isGrowing ? along > phase : along < phase) {
            continue;
        }
        // Each fifteenth of a cycle turns a puff by a further 72 degrees, on top of a slow, steady
        // spin.
        const float turn = MathHelper::TwoPi / 5 * std::floor(position * kPuffs) + breath.rotation +
                           0.2f * MathHelper::TwoPi * (along + 1.2f * Main::GlobalTimeWrappedHourly);
        const float size = 0.9f + along * 0.8f;
        // `along` stays below 1, so the frame stays within 0 to 6.
        const Rectangle frame = Utils::Frame(drawn.texture(), 1, kFrames, 0, ToInt(along * kFrames));
        Sprite flame = drawn.Centred(frame);
        flame.effects = SpriteEffects::None;
        // SmoothStep eases both ends of the path: at 0.25 a puff has covered about 0.16 of the
        // way.
        flame.At(Vector2::SmoothStep(mouth, end, along))
            .Tinted(FlameColor(along))
            .TurnedTo(turn)
            .AtScale(0.8f * size * size)
            .Draw();
    }
}

void DrawAura(const DrawnProjectile& drawn) {
    Projectile& aura = drawn.projectile;
    // Tier 1 gives 0 and tier 3 gives 2. The offset is added to the glow mask and sphere ids too,
    // so all three sets must run in the same unbroken order.
    const int tier = aura.type - ProjectileID::SiegeLightningAuraT1;
    const Vector2 lift(0, aura.gfxOffY);
    const Rectangle frame = drawn.frame();
    const Color color = Color::Lerp(aura.GetAlpha(drawn.projLightColor), Color::White, 0.5f);
    const Sprite ring = drawn.Centred(frame).Pivoted({ToFloat(frame.Width) * 0.5f, 0}).At(ToScreen(aura.Top()) + lift);
    ring.Tinted(color).Draw();
    ring.From(TextureAssets::GlowMask[GlowMaskID::SiegeLightningAuraT1 + tier]).Tinted({color, 127}).Draw();

    const Asset<Texture2D>& sphere = TextureAssets::Extra[ExtrasID::SiegeLightningAuraT1 + tier];
    const Rectangle whole = Utils::Frame(sphere);
    // Hung by a point two rows above its lower edge, the sphere rises from the aura's centre,
    // while the ring hangs from the aura's top.
    ring.From(sphere)
        .Showing(whole)
        .Pivoted({ToFloat(whole.Width) * 0.5f, ToFloat(whole.Height) - 2})
        .At(ToScreen(aura.Center()) + lift)
        .Tinted(color)
        .Draw();
}

void DrawTrapExplosion(const DrawnProjectile& drawn) {
    Projectile& blast = drawn.projectile;
    const Rectangle frame = drawn.frame();
    const float shift = blast.type == ProjectileID::SiegeExplosiveTrapT3Explosion ? 0 : 3;
    const Color color = blast.GetAlpha(drawn.projLightColor);
    // The pivot is 8 rows above the frame's lower edge, so those rows reach below the blast's
    // bottom. A positive `shift` moves the picture to the left.
    const Sprite fire = drawn.Centred(frame)
                            .Pivoted({ToFloat(frame.Width) * 0.5f + shift, ToFloat(frame.Height) - 8})
                            .At(ToScreen(blast.Bottom()) + Vector2(0, blast.gfxOffY));
    fire.Tinted(color).Draw();
    // Grows about the same pivot, so the faint copy shows as a rim around the fire and stays on
    // its base.
    fire.Tinted(color * 0.3f).Scaled(1.1f).Draw();
}

/// A stack of slices, each turned further than the one below, with a blue flicker over it.
void DrawStorm(const DrawnProjectile& drawn) {
    constexpr Color kSand{160, 140, 100, 127};
    constexpr Color kFlicker{140, 160, 255, 127};
    const Projectile& storm = drawn.projectile;
    const float age = AgeingView{storm}.age();
    // Fades in over 30 ticks and out from 240 to 300: age 15 and age 270 both give 0.5.
    const float strength = age > 240 ? MathHelper::Lerp(1, 0, (age - 240) / 60) : Clamp(age / 30, 0.0f, 1.0f);
    const float beat = std::fmod(age, 60.0f);
    // Lights up once every 60 ticks, between beats 22 and 38 with its peak at 30; beats 26 and 34
    // both give half. Outside that span the colour is zero and the loop skips the extra draw.
    const Color flicker = kFlicker * Utils::GetLerpValue(beat < 30 ? 22.0f : 38.0f, 30.0f, beat, true);
    const bool isRightward = storm.velocity.X > 0;
    const float sense = isRightward ? -1 : 1;
    // Slices move closer together as the storm ages, from 5.01 pixels apart at age 0 to 4.11 from
    // age 150 on.
    const float step = Max(age / -150 * 0.9f + 5.01f, 4.11f);
    const float height = storm.Bottom().Y - storm.Top().Y;

    Sprite slice = drawn.Centred(Utils::Frame(drawn.texture()));
    slice.effects = isRightward ? SpriteEffects::FlipVertically : SpriteEffects::None;
    // Clear at the foot and the top and strongest halfway up: an `along` of 0.25 or 0.75 gives
    // half.
    const auto tint = [=](Color color, float along) {
        return HalfAlpha(color * (along <= 0.5f ? 2 * along : 2 - 2 * along)) * strength;
    };
    float climbed = 0;
    for (float y = std::trunc(storm.Bottom().Y); y > std::trunc(storm.Top().Y); y -= step) {
        climbed += step;
        const float along = climbed / height;
        // Past the top the tint's factor would turn negative.
        if (along >= 1) {
            break;
        }
        // Twenty pixels of climb make a full turn, and each tick turns the whole stack by a
        // further 9 degrees.
        const Sprite turned = slice.At(ToScreen({storm.Bottom().X, y}))
                                  .TurnedTo(-sense * climbed * MathHelper::TwoPi / 20 - sense * age * 0.15707964f);
        if (flicker != Color::Transparent) {
            turned.Tinted(tint(flicker, along)).AtScale((along + 0.65f) * 0.8f).Draw();
        }
        turned.Tinted(tint(kSand, along)).AtScale(along + 0.65f).Draw();
    }
}

} // namespace

// Any type without a case of its own is drawn as a trap explosion, so a new effect needs its case
// here.
void DrawSiegeEffect(DrawnProjectile& drawn) {
    switch (drawn.projectile.type) {
    case ProjectileID::SiegeDarkMageHeal:
        DrawHealingHalo(drawn);
        break;
    case ProjectileID::SiegeZedidFlameBreath:
        DrawBreath(drawn);
        break;
    case ProjectileID::SiegeLightningAuraT1:
    case ProjectileID::SiegeLightningAuraT2:
    case ProjectileID::SiegeLightningAuraT3:
        DrawAura(drawn);
        break;
    case ProjectileID::SiegeApprenticeStorm:
        DrawStorm(drawn);
        break;
    default:
        DrawTrapExplosion(drawn);
        break;
    }
}

} // namespace sod::ProjectileDrawing
