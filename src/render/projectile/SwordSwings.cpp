// The arcs that large swords leave in the air, and the blades and echoes that some of them throw.

#include "base/utils/Interpolation.h"
#include "content/assets/TextureLoaders.h"
#include "framework/graphics/Effect.h"
#include "game/entities/views/Weapons.h"
#include "game/state/Drawing.h"
#include "game/state/View.h"
#include "game/world/light/Lighting.h"
#include "render/npc/Ornaments.h"
#include "render/projectile/DrawnProjectile.h"
#include "render/projectile/SpecialDraws.h"
#include "render/scene/DrawSteps.h"

namespace sod {
namespace {

using namespace ProjectileDrawing;

// These are row numbers in a sheet of four frames, as `Layer` cuts it.
constexpr int kArc = 0;
constexpr int kEdge = 3;
// Colour without alpha adds light under premultiplied blending and covers nothing.
constexpr Color kGlow{255, 255, 255, 0};

// The swords fill this by position, so the order of the fields matters. `inner` also serves as the
// shine of the sparkles.
struct SwordColors {
    Color base;
    Color rim;
    Color inner;
};

// White light has the vector (1, 1, 1), whose length is the root of 3. Dividing by that brings
// full light to 1.
float LightLevel(const Projectile& sword) {
    return Lighting::GetColor(sword.Center().ToTileCoordinates()).ToVector3().Length() / 1.7320508f;
}

/// In the dark only the edge of most arcs shows.
float StrengthIn(float light) {
    // A light of 0.2 gives 0, 0.6 gives 0.5 and 1 gives 1.
    return Utils::Remap(light, 0.2f, 1, 0, 1);
}

/// A layer of the arc. Each is a copy of the same picture.
struct Arc {
    // Both references are borrowed, so the projectile and its `DrawnProjectile` must outlive the
    // arc and all copies of it.
    const Projectile& sword;
    const DrawnProjectile& drawn;
    /// The side of the swing, on which all turns depend.
    float side;
    // This is on the screen, not in the world. It can be moved on a copy to draw an arc elsewhere.
    Vector2 place;
    // Must stay declared after `side`, since members are initialised in the order of declaration
    // and this one reads it.
    SpriteEffects effects;

    Arc(const Projectile& projectile, const DrawnProjectile& drawnSword)
        : sword(projectile), drawn(drawnSword), side(SwordSwingView{projectile}.side()),
          place(ToScreen(projectile.Center())),
          effects(side < 0 ? SpriteEffects::FlipVertically : SpriteEffects::None) {}

    /// The length of the blade, less what its sparkles keep from its end.
    float Reach(float margin) const { return Utils::Width(drawn.texture()) * 0.5f - margin; }

    // Replaces the position and flip that came with the centred sprite. `turn` is added to the
    // sword's rotation as it stands, so callers must already have applied the side.
    Sprite Layer(int frame, Color color, float turn, float scale) const {
        Sprite layer = drawn.Centred(Utils::Frame(drawn.texture(), 1, 4, 0, frame));
        layer.position = place;
        layer.effects = effects;
        return layer.Tinted(color).TurnedTo(sword.rotation + turn).AtScale(scale);
    }
};

/// A faint shine in the colour of the light.
Color Glint(float fade, float light, bool reddens) {
    Color glint = Color::White * (fade * 0.5f);
    // Alpha is lowered before the whole colour is scaled, so it shrinks with the light twice over,
    // and brighter light makes the glint more additive.
    glint.A = static_cast<uint8_t>(glint.A * (1 - light));
    glint = glint * (light * 0.5f);
    // Green loses most in dim light. Either red or blue is then weakened as well, red if `reddens`
    // is set, and both cases start from the red value. With fade 1 and light 0.5, the full channel
    // is about 32, green about 16 and the weakened one about 20, before the last scaling.
    glint.G = static_cast<uint8_t>(glint.G * light);
    (reddens ? glint.R : glint.B) = static_cast<uint8_t>(glint.R * (0.25f + 0.75f * light));
    return glint * 0.15f;
}

// A snapshot of one swing for a single frame, which the layers and the sparkles both read so that
// they stay in step.
struct Swing {
    Arc arc;
    // Must be declared before `fade`, which is worked out from it.
    float progress;
    float fade;
    float light;
    float scale;

    // A duration of zero counts as a finished swing, which avoids the division. The fade is 0 at
    // the start, reaches 1 at 0.6 of the swing and is back at 0 at the end.
    Swing(const Projectile& sword, const DrawnProjectile& drawn)
        : arc(sword, drawn), progress(SwordSwingView{sword}.duration() != 0
                                          ? SwordSwingView{sword}.age() / SwordSwingView{sword}.duration()
                                          : 1),
          fade(Utils::Remap(progress, 0, 0.6f, 0, 1) * Utils::Remap(progress, 0.6f, 1, 1, 0)),
          light(StrengthIn(LightLevel(sword))), scale(sword.scale * 1.1f) {}

    // The margin is taken off before scaling: a sheet 100 wide, a margin of 6 and a scale of 1.1
    // give 44 * 1.1 = 48.4 pixels from the centre.
    Vector2 OnBlade(float turn, float margin) const {
        return arc.place + Spoke(arc.sword.rotation + turn, arc.Reach(margin) * scale);
    }
    // The sparkle has its own rise and fall, with the peak at half the swing. This comes on top of
    // the fade that callers put into `color`.
    void Sparkle(Vector2 place, Color color, Color shine, float rotation, Vector2 size, Vector2 fatness) const {
        Main::DrawPrettyStarSparkle(arc.sword.Opacity(), SpriteEffects::None, place, color, shine, progress, 0, 0.5f,
                                    0.5f, 1, rotation, size, fatness);
    }
};

/// How the sparkles run along the blade.
struct Sparkles {
    int count = 8;
    /// How many of them run ahead of it.
    int ahead = 0;
    // Sparkle `i` gets the white strength `i / full`, so the first has none and the last of 8 has
    // 7/9. It must not be zero.
    int full = 9;
    // The share of the swing after which the sweep has reached its full angle. It must not be
    // zero.
    float sweepEnds = 1;
    float sweep = MathHelper::PiOver4;
    float size = 1;
    float tipFatness = 1;
};

// The head of the row sweeps forward with the swing and the others hang behind it in steps of 9
// degrees. Their long axis shrinks from 3 to 0 as the swing ends. One larger, upright sparkle
// marks the head.
void DrawSparkles(const Swing& swing, Color shine, const Sparkles& row) {
    const float side = swing.arc.side;
    const float size = swing.scale * row.size;
    // With `sweepEnds` at 0.6, a progress of 0.3 has covered half of `sweep`.
    const float sweep = Utils::Remap(swing.progress, 0, row.sweepEnds, 0, row.sweep) * side;
    for (int i = 0; i < row.count; i++) {
        // The minus puts later sparkles behind the swing. Indices below `ahead` change the sign
        // and land in front.
        const float turn = side * (i - row.ahead) * -MathHelper::TwoPi * 0.025f + sweep;
        swing.Sparkle(swing.OnBlade(turn, 6), kGlow * (swing.fade * (ToFloat(i) / row.full)), shine,
                      swing.arc.sword.rotation + turn, Vector2(0, Utils::Remap(swing.progress, 0, 1, 3, 0)) * size,
                      Vector2(size));
    }
    // A margin of 4 instead of 6 places this one slightly farther out than the row.
    swing.Sparkle(swing.OnBlade(sweep, 4), kGlow * (swing.fade * 0.5f), shine, 0,
                  Vector2(2, Utils::Remap(swing.progress, 0, 1, 4, 1)) * size, Vector2(size * row.tipFatness));
}

// Draws from back to front. The coloured arcs depend on light and fade, the white edges on fade
// alone, which is why those remain in the dark. `baseScale` affects the first arc only.
void DrawLayers(const Swing& swing, const SwordColors& colors, float baseScale = 1) {
    const auto layer = [&](int frame, Color color, float turn, float scale) {
        // Turns below are written for a positive side and mirrored here for the other.
        swing.arc.Layer(frame, color, turn * swing.arc.side, swing.scale * scale).DrawUndyed();
    };
    const float strength = swing.light * swing.fade;
    // The base arc lags by 45 degrees at the start, by 22.5 halfway, and has caught up at the end.
    layer(kArc, colors.base * strength, (1 - swing.progress) * -MathHelper::PiOver4, baseScale);
    layer(kArc, Glint(swing.fade, swing.light, false), 0.01f, 1);
    layer(kArc, colors.inner * (strength * 0.3f), 0, 1);
    layer(kArc, colors.rim * (strength * 0.5f), 0, 0.975f);
    // The three edges get smaller, fainter and farther behind, so they read as lines inside the
    // arc.
    layer(kEdge, Color::White * (swing.fade * 0.6f), 0.01f, 1);
    layer(kEdge, Color::White * (swing.fade * 0.5f), -0.05f, 0.8f);
    layer(kEdge, Color::White * (swing.fade * 0.4f), -0.1f, 0.6f);
}

void DrawSwing(Projectile& sword, const SwordColors& colors, const Sparkles& sparkles) {
    const DrawnProjectile drawn(sword);
    // `swing` keeps a reference to `drawn`, so `drawn` has to be created first and live as long.
    const Swing swing(sword, drawn);
    DrawLayers(swing, colors);
    DrawSparkles(swing, colors.inner, sparkles);
}

// Shared by the swing and by the blade it throws, so that the two match.
constexpr SwordColors kHavenColors{{45, 124, 205}, {181, 230, 29}, {34, 177, 76}};

/// This sword shines even in the dark.
float HavenLight(const Projectile& sword) {
    // Halves the range of the light and lifts it: complete darkness becomes 0.5, which gives a
    // strength of 0.375, while full light still gives 1.
    return StrengthIn(LightLevel(sword) * 0.5f + 0.5f);
}

} // namespace

void Main::DrawProj_NightsEdge(Projectile& projectile) {
    constexpr Color kShine{80, 40, 180};
    const DrawnProjectile drawn(projectile);
    const Swing swing(projectile, drawn);
    const auto layer = [&](int frame, Color color, float turn, float scale) {
        swing.arc.Layer(frame, color, turn * swing.arc.side, swing.scale * scale).DrawUndyed();
    };
    const float strength = swing.light * swing.fade;
    layer(kArc, Color(40, 20, 60) * strength, (1 - swing.progress) * -MathHelper::PiOver4, 0.975f);
    layer(kArc, Glint(swing.fade, swing.light, true), 0.01f, 1);
    layer(kArc, Color(80, 30, 160) * (strength * 0.3f), 0, 0.8f);
    layer(kArc, kShine * (strength * 0.7f), 0, 0.975f);
    // Unlike the other swords, this edge weakens as the light grows, from 0.3 in the dark to 0.09
    // in full light, each times the fade.
    layer(kEdge, Color::White * (0.3f * swing.fade * (1 - 0.7f * swing.light)), 0.01f, 1);
    // A single sparkle crosses a quarter turn during the swing, in place of a row.
    swing.Sparkle(swing.OnBlade(Utils::Remap(swing.progress, 0, 1, 0, MathHelper::PiOver2) * swing.arc.side, 4),
                  kGlow * (swing.fade * 0.5f), kShine, MathHelper::PiOver4, {2, 2}, Vector2::One);
}

void Main::DrawProj_Excalibur(Projectile& projectile) {
    DrawSwing(projectile, {{180, 160, 60}, {255, 240, 150}, {255, 255, 80}}, {});
}

void Main::DrawProj_TheHorsemansBlade(Projectile& projectile) {
    DrawSwing(projectile, {{193, 43, 43}, {247, 115, 0}, {255, 202, 130}}, {});
}

void Main::DrawProj_TrueExcalibur(Projectile& projectile) {
    const DrawnProjectile drawn(projectile);
    const Swing swing(projectile, drawn);
    // All three colours follow the fade: the first value of each pair shows at the start and end,
    // the second at the height of the swing.
    const SwordColors colors{Color::Lerp({180, 50, 90}, {180, 30, 60}, swing.fade),
                             Color::Lerp({255, 240, 150}, {255, 60, 170}, swing.fade),
                             Color::Lerp({255, 255, 80}, {255, 60, 190}, swing.fade)};
    DrawLayers(swing, colors);
    // The sweep is finished at 0.6 of the swing, just as the fade peaks. With 12 sparkles out of
    // 12, the last has a strength of 11/12.
    DrawSparkles(swing, colors.inner,
                 {.count = 12, .full = 12, .sweepEnds = 0.6f, .sweep = 0.95504415f, .size = 0.75f});
}

void Main::DrawProj_HavenBlade2(Projectile& projectile) {
    const DrawnProjectile drawn(projectile);
    Swing swing(projectile, drawn);
    // Replaces the ordinary light level. It has to happen before `DrawLayers`, which reads it.
    swing.light = HavenLight(projectile);
    DrawLayers(swing, kHavenColors, 0.95f);
    DrawSparkles(swing, kHavenColors.inner, {.count = 12, .ahead = 2, .full = 12, .tipFatness = 1.5f});
}

/// The flying blade is its own mirror image.
void Main::DrawProj_HavenBlade2Shot(Projectile& projectile) {
    const DrawnProjectile drawn(projectile);
    const Arc arc(projectile, drawn);
    const float side = arc.side;
    const float opacity = projectile.Opacity();
    const float scale = projectile.scale;
    const float light = HavenLight(projectile);
    // The extra 30 makes progress lag behind the duration: with a duration of 30 and an age of 30
    // it is 0.5. It also keeps the range from being empty when the duration is 0.
    const float progress =
        Utils::Remap(SwordSwingView{projectile}.age(), 0, SwordSwingView{projectile}.duration() + 30, 0, 1);
    // Shrinks to zero with progress, so arcs turned by it start apart and close up. The side is
    // already included.
    const float spread = (1 - progress) * side;
    // Takes finished turns, unlike the helper in `DrawLayers`, which applies the side itself.
    const auto layer = [&](int frame, Color color, float turn, float size) {
        arc.Layer(frame, color, turn, scale * size).DrawUndyed();
    };
    const auto pair = [&](Color color, float turn, float size) {
        layer(kArc, color, turn, size);
        // The copy gets the opposite turn and the opposite flip. The flip is toggled rather than
        // set, since the first arc may already be flipped.
        Sprite mirrored = arc.Layer(kArc, color, -turn, scale * size);
        mirrored.effects ^= SpriteEffects::FlipVertically;
        mirrored.DrawUndyed();
    };
    pair(kHavenColors.base * (light * opacity), spread * MathHelper::PiOver4 * -0.5f, 0.95f);
    pair(Glint(opacity, light, false), side * 0.01f, 1);
    pair(kHavenColors.inner * (light * opacity * 0.3f), spread * 0.25f, 1);
    // The rim and the edges are drawn once, without a mirrored partner.
    layer(kArc, kHavenColors.rim * (light * opacity * 0.5f), spread * 0.15f, 0.975f);
    layer(kEdge, Color::White * (opacity * 0.6f), spread * 0.05f, 1);
    layer(kEdge, Color::White * (opacity * 0.5f), side * -0.05f, 0.8f);
    layer(kEdge, Color::White * (opacity * 0.4f), side * -0.1f, 0.6f);

    // `fadedOut` is the progress at which a sparkle is gone: 0.75 for the wings below, 1 for the
    // rest.
    const auto sparkle = [&](float turn, float margin, float strength, float fadedOut, float rotation, Vector2 size,
                             float fatness) {
        DrawPrettyStarSparkle(opacity, SpriteEffects::None,
                              arc.place + Spoke(projectile.rotation + turn, arc.Reach(margin) * scale),
                              kGlow * (opacity * strength), kHavenColors.inner, progress, 0, 0.5f, 0.5f, fadedOut,
                              rotation, size * scale, Vector2(scale * fatness));
    };
    // The 18 sparkles fan out to both sides in steps of 9 degrees. Their white is strongest at the
    // outer ends and zero in the middle, where the flare sits.
    for (int i = -9; i < 9; i++) {
        const float turn = side * i * -MathHelper::TwoPi * 0.025f;
        sparkle(turn, 6, Abs(i) / 9.0f, 1, projectile.rotation + turn, {0, Utils::Remap(progress, 0, 1, 3, 0)}, 1);
    }
    const float flare = Utils::Remap(progress, 0, 1, 4, 1);
    // The wings open with progress, the outer pair up to 135 degrees and the inner up to 67.5. The
    // outer ones have a size of 0.5, the inner 0.75.
    for (const float wing : {-1.0f, -0.5f, 0.5f, 1.0f}) {
        const float turn = progress * wing * MathHelper::Pi * 0.75f;
        const float size = Utils::Remap(Abs(wing), 0, 1, 1, 0.5f);
        // Each flare is two sparkles in one place, one turned by 45 degrees and one upright, which
        // together have more rays.
        sparkle(turn, 4, 0.5f, 0.75f, MathHelper::PiOver4, Vector2(flare * size), size);
        sparkle(turn, 4, 0.5f, 0.75f, 0, Vector2(2, flare) * size, size);
    }
    sparkle(0, 4, 0.5f, 1, MathHelper::PiOver4, Vector2(flare), 1.5f);
    sparkle(0, 4, 0.5f, 1, 0, {2, flare}, 1.5f);
}

namespace {

/// The strengths of one of the arcs that follow each other.
struct EchoLight {
    // The plain light level, used for the copies turned away from the arc. `muted` is used for
    // most of the arc itself.
    float light;
    float muted;
    // Set anew for each echo, just before it is drawn.
    float strength;
    SwordColors colors;
};

// `turn` is relative to the sword's present rotation. The base comes first, then two faint copies,
// then the arc itself on top.
void DrawEcho(Arc arc, float turn, float scale, const EchoLight& echo) {
    const auto layer = [&](int frame, Color color, float extra, float size) {
        arc.Layer(frame, color, turn + extra, scale * size).DrawUndyed();
    };
    const Color glint = Glint(echo.strength, echo.muted, true);
    layer(kArc, echo.colors.base * (echo.muted * echo.strength), arc.side * -MathHelper::PiOver4, 0.975f);
    // The copies sit 240 and 120 degrees behind, which gives them strengths of about 0.17 and
    // 0.33, so the more distant one is fainter and drawn first.
    for (const float spin : {-2 * MathHelper::TwoPi / 3, -MathHelper::TwoPi / 3}) {
        const float faint = Utils::Remap(spin, -MathHelper::TwoPi, 0, 0, 0.5f);
        const float lit = echo.light * echo.strength * faint;
        layer(kArc, glint * faint, spin + arc.side * 0.01f, 1);
        layer(kArc, echo.colors.inner * lit, spin, 0.8f);
        layer(kArc, echo.colors.rim * (lit * MathHelper::Lerp(0.05f, 0.4f, echo.light)), spin, 0.975f);
        // The interpolation starts at 0.05 rather than 0, so a trace of the edge remains without
        // light.
        layer(kEdge, Color::White * (MathHelper::Lerp(0.05f, 0.5f, echo.light) * echo.strength * faint), spin, 1);
    }
    layer(kArc, glint, arc.side * 0.01f, 1);
    layer(kArc, echo.colors.inner * (echo.muted * echo.strength), 0, 0.8f);
    layer(kArc, echo.colors.rim * (echo.light * echo.strength * MathHelper::Lerp(0.05f, 0.4f, echo.muted)), 0, 0.975f);
    layer(kEdge, Color::White * (MathHelper::Lerp(0.05f, 0.5f, echo.muted) * echo.strength), 0, 1);
}

} // namespace

void Main::DrawProj_TrueNightsEdge(Projectile& projectile) {
    const DrawnProjectile drawn(projectile);
    const float age = SwordSwingView{projectile}.age();
    const float opacity = projectile.Opacity();
    // Squaring holds the colours near their dark values for longer: at half opacity only a quarter
    // of the change has happened.
    const float bloom = opacity * opacity;
    const float scale = projectile.scale * 1.1f;
    // `muted` and `strength` start at zero here and are filled in before `DrawEcho` reads them.
    EchoLight echo{.light = StrengthIn(LightLevel(projectile)),
                   .colors = {Color::Lerp({40, 20, 60, 120}, {80, 160, 50, 120}, bloom),
                              Color::Lerp({80, 40, 180}, {155, 255, 100}, bloom),
                              Color::Lerp({80, 30, 160}, {200, 255, 0}, bloom)}};
    // Even in the dark there is 0.15 to begin with. From age 30 a falling limit takes over, which
    // is 0.5 at age 63 and 0 at 96.
    echo.muted = Min(0.85f * echo.light + 0.15f, Utils::Remap(age, 30, 96, 1, 0));

    const Arc arc(projectile, drawn);
    // The oldest has no strength left.
    for (int i = 1; i >= 0; i--) {
        // A zero place means that this slot was never filled, so there is nothing to echo.
        if (projectile.oldPos[i] == Vector2::Zero) {
            continue;
        }
        // The current arc gets 0.85 of the opacity; the older one is squared down to a quarter of
        // that, about 0.21.
        const float nearness = 1 - 0.5f * i;
        echo.strength = nearness * nearness * opacity * 0.85f;
        // Works on a copy, because the sparkle after the loop still needs the unmoved place.
        Arc behind = arc;
        behind.place -= projectile.velocity * (0.5f * i);
        // `Layer` adds the present rotation, so it is subtracted here to leave the old one. The
        // older echo is set back by another 36 degrees.
        const float turn = projectile.oldRot[i] - projectile.rotation - arc.side * MathHelper::TwoPi * 0.1f * i;
        DrawEcho(behind, turn, scale, echo);
    }

    // The sparkle slides inward from the tip and stops at half the blade, which it reaches at age
    // 40.
    const float reach = Max(1 - age / 80, 0.5f);
    // Starts at full shine whatever the light and settles to the light level by age 80, but never
    // exceeds `muted`.
    const float shine = Min(echo.muted, MathHelper::Lerp(1, echo.light, Utils::Remap(age, 0, 80, 0, 1)));
    DrawPrettyStarSparkle(opacity, SpriteEffects::None,
                          arc.place + Spoke(projectile.rotation + arc.side * 0.47123894f, arc.Reach(4) * scale * reach),
                          kGlow * (opacity * 0.5f * shine), Color(150, 255, 100) * shine, opacity, 0, 1, 1, 2,
                          MathHelper::PiOver4, {2, 2}, Vector2::One);
}

namespace {

/// Takes the sprite away from what lies behind it.
BlendValues DarkeningBlend() {
    // The result is what lies behind, minus the sprite times its alpha. A background of 0.8 under
    // a sprite of 0.5 with alpha 0.6 becomes 0.8 - 0.3 = 0.5.
    BlendValues values;
    values.Targets.fill({.ColorSourceBlend = Blend::SourceAlpha,
                         .AlphaSourceBlend = Blend::SourceAlpha,
                         .ColorDestinationBlend = Blend::One,
                         .AlphaDestinationBlend = Blend::One,
                         .ColorBlendFunction = BlendFunction::ReverseSubtract,
                         .AlphaBlendFunction = BlendFunction::ReverseSubtract});
    return values;
}

/// The world's batch with another way to blend.
void BeginBlendedBatch(BlendState* blend) {
    // The previous batch must have been ended, since a sprite batch cannot be begun twice.
    Main::spriteBatch->Begin(SpriteSortMode::Deferred, blend, Main::DefaultSamplerState(), DepthStencilState::None,
                             Main::Rasterizer, nullptr, Main::Transform());
}

} // namespace

/// The slash darkens what lies behind it, and then glows.
void Main::DrawProj_LightsBane(Projectile& projectile) {
    constexpr int kFrames = 13;
    // Static, so that the state is built once and the pointer given to the batch stays valid after
    // this call.
    static BlendState multiplyBlendState(DarkeningBlend());
    // The texture has to be requested before the frames are cut from it.
    LoadProjectile(projectile.type);
    const DrawnProjectile drawn(projectile);
    const auto frame = [&](int index) {
        Sprite slash = drawn.Centred(Utils::Frame(drawn.texture(), 1, kFrames, 0, index));
        slash.position = ToScreen(projectile.Center());
        slash.effects = SpriteEffects::None;
        return slash.Tinted(Color::White).AtScale(0.7f * projectile.scale);
    };
    // Frames 3 and 4 are at full strength, while frames 0 and 12 have none.
    const float fade =
        Utils::Remap(ToFloat(projectile.frame), 0, 3, 0, 1) * Utils::Remap(ToFloat(projectile.frame), 4, 12, 1, 0);
    const Sprite slash = frame(projectile.frame);
    // The last frame of the sheet holds the streak, and the others are steps of the slash.
    const Sprite streak = frame(kFrames - 1).Faded(0.3f * fade);

    // Expects the world's batch to be open. The blend is fixed when a batch begins, so changing it
    // means ending one and beginning another.
    spriteBatch->End();
    BeginBlendedBatch(&multiplyBlendState);
    spriteBatch->OverloadedEffectPass = Deref(pixelShader()).CurrentTechnique.Passes["RevSub"];
    // The first streak is stretched to six times its height, the second doubled in both
    // directions.
    streak.AtScale(streak.scale * Vector2(1, 6)).DrawUndyed();
    streak.Scaled(2).DrawUndyed();
    // Each copy subtracts again, so repeating it deepens the darkness.
    for (int i = 0; i < 4; i++) {
        slash.DrawUndyed();
    }
    // Cleared so that the glow below does not go through the same pass.
    spriteBatch->OverloadedEffectPass = nullptr;
    spriteBatch->End();

    // The glow must follow the darkening, or it would be subtracted away again.
    BeginBlendedBatch(BlendState::Additive);
    for (int i = 0; i < 2; i++) {
        slash.Tinted(Color::Magenta).DrawUndyed();
    }
    spriteBatch->End();
    // Callers go on drawing into the world's batch, so it has to be open again on return.
    BeginWorldBatch();
}

} // namespace sod
