// Falling stars, with streaks that circle ahead of them and glows that flash behind, and the end of a won siege.

#include "base/utils/Interpolation.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/views/Shots.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/WorldModes.h"
#include "render/npc/Ornaments.h"
#include "render/projectile/DrawnProjectile.h"

namespace sod::ProjectileDrawing {
namespace {

struct StarLook {
    Color streak;
    Color glow;
    Array<float, 3> streakScales{1.0f, 0.6f, 0.8f};
    float glowScale = 1;
    /// A glow grows by a half from this size.
    float leastGlow = 0.5f;
    /// How far the streaks circle from the star's way.
    float orbit = 5;
    /// A tick ahead of the star.
    bool leads = true;
    float offsetAhead = 0;
};

/// Seconds on the clock of visual effects.
float Seconds() {
    return ToFloat(Main::timeForVisualEffects) / 60;
}

void DrawTrail(const DrawnProjectile& drawn, const StarLook& look) {
    const Projectile& star = drawn.projectile;
    const auto& sheet = TextureAssets::Extra[ExtrasID::FallingStar];
    const Vector2 ahead = star.velocity.SafeNormalize(Vector2::Zero) * look.offsetAhead;
    Sprite trail = drawn.Centred({})
                       .From(sheet)
                       .Showing(Utils::Frame(sheet))
                       .Pivoted({ToFloat(Utils::Width(sheet)) / 2, 10.0f})
                       .TurnedTo(star.velocity.ToRotation() + MathHelper::PiOver2)
                       .Moved(ahead);
    trail.effects = SpriteEffects::None;

    const float seconds = Seconds();
    for (int i = 0; i < 3; i++) {
        const float angle = seconds * MathHelper::TwoPi + ToFloat(i) * MathHelper::TwoPi / 3;
        trail.Moved((look.leads ? star.velocity : Vector2::Zero) + Vector2(0, -look.orbit).RotatedBy(ToDouble(angle)))
            .Tinted(look.streak)
            .AtScale(look.streakScales[i])
            .Draw();
    }
    for (const float phase : {0.0f, 0.5f}) {
        const float growth = std::fmod(phase + std::fmod(seconds, 0.5f) * 2, 1.0f);
        trail.Moved(star.velocity * -0.5f)
            .Tinted(look.glow * Utils::PingPongFrom01To010(growth))
            .AtScale(look.glowScale * (look.leastGlow + growth * 0.5f))
            .Draw();
    }
}

void DrawStar(const DrawnProjectile& drawn, Color color, float growth) {
    drawn.Centred(Utils::Frame(drawn.texture())).Tinted(color).AtScale(drawn.projectile.scale + growth).Draw();
}

// The stars of the night.

StarLook NightLook(int type) {
    Color streak = Color::Blue * 0.2f;
    Color glow = Color::White * 0.5f;
    float growth = 0;
    int glowAlpha = 0;
    if (Main::tenthAnniversaryWorld) {
        streak = Color::HotPink * 0.3f;
        glow = Color::White * 0.75f;
        growth = -0.1f;
    }
    if (type == ProjectileID::SuperStar) {
        streak = Color::Orange * 0.2f;
        glow = Color::Gold * 0.5f;
        growth = -0.2f;
        glowAlpha = 50;
    }
    return {.streak = {streak, 0},
            .glow = {glow, glowAlpha},
            .streakScales = {growth + 1.5f, growth + 1.1f, growth + 1.3f},
            .leastGlow = 0.3f,
            .orbit = 10};
}

// The stars of cloaks and of the star's fury.

constexpr Color kViolet{180, 20, 255};
constexpr Color kMagenta{194, 22, 134};

StarLook CloakLook(int type) {
    const auto between = [](Color from, Color to, float way) { return Color::Lerp(from, to, way); };
    switch (type) {
    case ProjectileID::ManaCloakStar:
        return {
            .streak = {Color::Blue * 0.1f, 0}, .glow = {Color::White * 0.3f, 0}, .streakScales = {1.5f, 1.1f, 1.3f}};
    case ProjectileID::StarCloakStar:
        return {.streak = {kViolet * 0.3f, 60}, .glow = kViolet * 0.3f, .streakScales = {0.9f, 0.5f, 0.7f}};
    case ProjectileID::StarVeilStar: {
        constexpr Color kPink{255, 80, 255};
        return {.streak = {between(kPink, Color::Yellow, 0.2f) * 0.3f, 50},
                .glow = between(kPink, Color::Yellow, 0.8f) * 0.4f};
    }
    default: {
        const Color honey = Color::Orange * 0.75f;
        const Color wax = Color::Yellow * 0.5f;
        return {.streak = {between(honey, wax, 0.2f) * 0.3f, 0}, .glow = between(honey, wax, 0.8f) * 0.4f};
    }
    }
}

/// Golden from one side and violet from the other, it changes as it spins.
void DrawStarfury(const DrawnProjectile& drawn) {
    const float turn =
        Mod(Mod(drawn.projectile.rotation * 0.5f, MathHelper::TwoPi) + MathHelper::TwoPi, MathHelper::TwoPi) /
        MathHelper::TwoPi;
    const float violet = 1 - Utils::Remap(turn, 0.15f, 0.5f, 0, 1) * Utils::Remap(turn, 0.5f, 0.85f, 1, 0);
    const Color magenta = HalfAlpha(kMagenta * 0.75f);
    const Color gold = Color::Lerp(Color::Gold, Color::White, 0.5f);
    DrawTrail(drawn, {.streak = Color::Lerp(magenta, kViolet * 0.225f, violet),
                      .glow = Color::Lerp(Color(gold, gold.A / 4) * 0.6375f, Color(255, 255, 255, 0) * 0.15f, violet),
                      .streakScales = {0.9f, 0.0f, 0.0f},
                      .glowScale = 0.75f,
                      .orbit = 0,
                      .leads = false,
                      .offsetAhead = 8});
    DrawStar(drawn, Color::Lerp({Color::Gold, 180}, {kMagenta, 127}, violet), 0.1f + violet * 0.2f);
}

// The crystal's victory.

void DrawVioletColumns(const DrawnProjectile& drawn) {
    const float progress = CrystalVictoryView{drawn.projectile}.tick() / 120;
    const float fade = Clamp((progress - 0.8f) / 0.2f, 0.0f, 1.0f);
    const auto& pixel = TextureAssets::MagicPixel;
    for (int i = 0; i < 4; i++) {
        const float height = Clamp(2 * progress - ToFloat(i) / 3, 0.0f, 1.0f);
        Sprite column = drawn.Centred({}).From(pixel).Showing(Utils::Frame(pixel));
        column.effects = SpriteEffects::None;
        column.At(ToScreen(drawn.projectile.Center()) + Vector2(0, 60))
            .TurnedTo(0)
            .Pivoted({ToFloat(Utils::Width(pixel)) / 2, ToFloat(Utils::Height(pixel))})
            .Tinted(Color(0.4f, 0.17f, 0.4f, 0.0f) * ((1 - fade) * height * 1.3f))
            .AtScale({std::sqrt(height) * 100, height * 2})
            .Draw();
    }
}

void DrawVictory(const DrawnProjectile& drawn) {
    const Projectile& crystal = drawn.projectile;
    const float phase = CrystalVictoryView{crystal}.scene();
    if (phase == 0) {
        DrawVioletColumns(drawn);
    }
    if (phase != 1 && phase != 2) {
        return;
    }
    const float strength = phase == 1 ? Min(CrystalVictoryView{crystal}.tick() / 30, 1.0f) : 1.0f;
    const int frame = ToInt(Main::GlobalTimeWrappedHourly * 10) % 8;
    Main::DrawElderEye(*Main::spriteBatch, crystal.Center(), 1, 1, frame, Color::White * strength);
    Main::DrawElderEye(*Main::spriteBatch, crystal.Center(), 1, 1, (frame + 1) % 8,
                       Color(0.2f, 0.2f, 0.2f, 0.0f) * strength);
}

} // namespace

void DrawStarTrail(DrawnProjectile& drawn) {
    Projectile& star = drawn.projectile;
    if (star.type == ProjectileID::SiegeElderWins) {
        DrawVictory(drawn);
        return;
    }
    DrawTrail(drawn, NightLook(star.type));
    DrawStar(drawn, star.GetAlpha(drawn.projLightColor), 0.1f);
}

void DrawCloakStar(DrawnProjectile& drawn) {
    Projectile& star = drawn.projectile;
    if (star.type == ProjectileID::Starfury) {
        DrawStarfury(drawn);
        return;
    }
    DrawTrail(drawn, CloakLook(star.type));
    DrawStar(drawn, star.GetAlpha(drawn.projLightColor), 0.1f);
}

} // namespace sod::ProjectileDrawing
