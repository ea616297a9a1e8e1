#include "game/particles/EffectRecipes.h"

#include "content/ids/DustID.h"

namespace sod::ParticleOrchestrator {
namespace {

using MathHelper::PiOver2;
using MathHelper::PiOver4;
using MathHelper::TwoPi;

/// A star is drawn twice: a wide, partly opaque layer, and a bright one inside it.
struct Layer {
    float size;
    float additiveAmount;
    /// How its arms drift, for a star that stays in place.
    float drift;
};

constexpr Layer kOuter{1.1f, 0.35f, -0.2f};
constexpr Layer kInner{0.7f, 1, 0.2f};

Vector2 Ray(float angle) {
    return Utils::ToRotationVector2(angle) * 4;
}

std::array<Dust*, 2> AddDustPair(Vector2 position, Vector2 ray, int type, float firstScale = 1.4f) {
    const auto add = [&](Vector2 direction, float scale) {
        const Vector2 turned = direction.RotatedBy(ToDouble(Main::rand().NextFloatDirection() * TwoPi * 0.025f));
        Dust& dust = Dust::NewDustPerfect(position, type, turned * Roll());
        dust.noGravity = true;
        dust.scale = scale;
        return &dust;
    };
    return {add(ray, firstScale), add(-ray, 1.4f)};
}

/// A streak that passes through the point. The main one of a star is longer and faster.
void ShowSlash(Vector2 position, Vector2 ray, const Layer& layer, Color tint, Vector2 scale, float life, float pace,
               bool isMain) {
    auto& streak = ShowStreak(position - ray * (life / 4), ray, tint, scale * layer.size, life, layer.additiveAmount);
    streak.Velocity = ray * pace;
    if (isMain) {
        streak.Scale *= 1.5f;
        streak.Velocity *= 1.5f;
        streak.LocalPosition -= streak.Velocity * 4;
    }
}

/// A cross of four arms. Its second and fourth are stretched.
struct Cross {
    Color tint;
    float angle = 0;
    float life = 30;
    float length = 2;
    float oddLength = 4;
    float oddStretch = 1.5f;
    float oddSpeed = 1.5f;
};

void ShowCross(Vector2 position, const Layer& layer, const Cross& cross,
               const std::function<void(Vector2)>& onArm = {}) {
    for (int i = 0; i < 4; i++) {
        const bool odd = i % 2 == 1;
        const Vector2 ray = Ray(cross.angle + i * PiOver2);
        const Vector2 scale = odd ? Vector2(cross.oddLength, 0.5f) * cross.oddStretch : Vector2(cross.length, 0.5f);
        ShowStreak(position, ray, cross.tint, scale * layer.size, cross.life, layer.additiveAmount).Velocity =
            ray * (layer.drift * (odd ? cross.oddSpeed : 1));
        if (onArm) {
            onArm(ray);
        }
    }
}

void ShowGoldenCross(Vector2 position, bool alwaysDust) {
    ShowCross(position, kOuter, {.tint = {0.9f, 0.85f, 0.4f, 0.5f}});
    ShowCross(position, kInner, {.tint = {1.0f, 1.0f, 0.2f}}, [&](Vector2 ray) {
        if (alwaysDust || Main::rand().Next(2) != 0) {
            AddDustPair(position, ray, DustID::IchorTorch);
        }
    });
}

} // namespace

PrettySparkleParticle& ShowStreak(Vector2 position, Vector2 direction, Color tint, Vector2 scale, float timeToLive,
                                  float additiveAmount) {
    auto& streak = Show<PrettySparkleParticle>();
    streak.LocalPosition = position;
    streak.Rotation = direction.ToRotation();
    streak.ColorTint = tint;
    streak.Scale = scale;
    streak.DrawVerticalAxis = false;
    streak.AdditiveAmount = additiveAmount;
    streak.FadeInNormalizedTime = kAtOnce;
    streak.FadeOutNormalizedTime = 0.95f;
    streak.TimeToLive = streak.FadeOutEnd = timeToLive;
    streak.FadeInEnd = streak.FadeOutStart = timeToLive / 2;
    return streak;
}

void Spawn_LeafCrystalPassive(const Settings& settings) {
    const float base = Roll(0, TwoPi);
    for (int i = 0; i < 3; i++) {
        auto& ray = ShowStreak(settings.PositionInWorld, Ray(base + i * TwoPi / 3), {0.3f, 0.6f, 0.3f, 0.5f},
                               {1.6f, 0.4f}, 90, 0.5f);
        ray.FadeInEnd = ray.FadeOutStart = 10;
    }
}

void Spawn_LeafCrystalShot(const Settings& settings) {
    const Color hue = Main::hslToRgb(settings.UniqueInfoPiece / 255.0f, 1, 0.5f);
    const Vector2 velocity = settings.MovementVector;
    auto& streak = ShowStreak(settings.PositionInWorld - velocity * 4, velocity,
                              Color::Lerp(hue, Color::Gold, hue.R / 255.0f * 0.5f), {4, 1}, 30, 0.5f);
    streak.Velocity = velocity;
    streak.FadeOutNormalizedTime = 1;
}

void Spawn_NightsEdge(const Settings& settings) {
    for (const auto& [layer, tint] :
         {std::pair{kOuter, Color(0.25f, 0.1f, 0.5f, 0.5f)}, {kInner, Color(0.5f, 0.25f, 1.0f)}}) {
        for (int i = 0; i < 3; i++) {
            ShowSlash(settings.PositionInWorld, Ray((i + 1) * PiOver4), layer, tint, {2, 1}, 30, 1, i == 1);
        }
    }
}

void Spawn_TrueNightsEdge(const Settings& settings) {
    const Vector2 rays[] = {Ray(PiOver4), Ray(3 * PiOver4)};
    for (const Vector2 ray : rays) {
        ShowSlash(settings.PositionInWorld, ray, kOuter, {0.3f, 0.6f, 0.3f, 0.5f}, {4, 1}, 30, 1, false);
    }
    for (const Vector2 ray : rays) {
        ShowSlash(settings.PositionInWorld, ray, kInner, {0.6f, 1.0f, 0.2f}, {4, 1}, 30, 1, false);
        AddDustPair(settings.PositionInWorld, ray, DustID::CursedTorch);
        AddDustPair(settings.PositionInWorld, ray, DustID::CursedTorch);
    }
}

void Spawn_Excalibur(const Settings& settings) {
    ShowGoldenCross(settings.PositionInWorld, true);
}

void Spawn_TrueExcalibur(const Settings& settings) {
    const Vector2 position = settings.PositionInWorld;
    const Vector2 rays[] = {Ray(PiOver4), Ray(3 * PiOver4)};
    for (const Vector2 ray : rays) {
        ShowStreak(position, ray, {1.0f, 0.0f, 0.3f}, Vector2(5, 0.5f) * kOuter.size, 36, kOuter.additiveAmount);
    }
    for (const Vector2 ray : rays) {
        ShowStreak(position, ray, {1.0f, 0.5f, 0.8f}, Vector2(3, 0.5f) * kInner.size, 36, kInner.additiveAmount);
        if (Main::rand().Next(2) != 0) {
            AddDustPair(position, ray, DustID::PinkTorch);
        }
    }
    ShowGoldenCross(position, false);
}

void Spawn_HavenBlade(const Settings& settings) {
    const Vector2 position = settings.PositionInWorld;
    Cross cross{.tint = {0.2f, 0.85f, 0.4f, 0.5f},
                .angle = settings.MovementVector.ToRotation() + PiOver2,
                .length = 3,
                .oddLength = 3,
                .oddSpeed = 2};
    ShowCross(position, kOuter, cross);
    for (const float side : {-PiOver2, PiOver2}) {
        ShowStreak(position, Ray(cross.angle + side), {0.4f, 1.0f, 0.4f, 0.5f}, Vector2(3, 0.5f) * kOuter.size, 30,
                   kOuter.additiveAmount)
            .Velocity = Utils::ToRotationVector2(cross.angle + side + PiOver2);
    }
    cross.tint = {0.2f, 1.0f, 0.2f};
    ShowCross(position, kInner, cross, [&](Vector2 ray) { AddDustPair(position, ray, DustID::Haven, 0.8f); });
}

void Spawn_AshTreeShake(const Settings& settings) {
    const float life = Roll(10, 20);
    const Vector2 scale = Vector2(4, 1) * Roll(0.2f, 0.4f);
    const Color orange = Main::hslToRgb(Roll(0.06f, 0.1f), 1, 0.5f, 127);
    const Color ember = orange * Roll(0.7f, 0.3f);
    for (int i = 0; i < 2; i++) {
        ShowSlash(settings.PositionInWorld, Ray(i * MathHelper::Pi), kOuter, ember, scale, life, 0.05f, i == 1);
    }
    for (int i = 0; i < 2; i++) {
        ShowSlash(settings.PositionInWorld, Ray(i * MathHelper::Pi), kInner, {1.0f, 0.4f, 0.2f}, scale, life, 0.05f,
                  i == 1);
        AddDustPair(settings.PositionInWorld, Ray(i * MathHelper::Pi), DustID::Torch);
    }
}

void Spawn_ShimmerArrow(const Settings& settings) {
    const Vector2 position = settings.PositionInWorld;
    for (const bool withDust : {true, false}) {
        const float tilt = Main::rand().NextFloatDirection() * TwoPi * 0.05f;
        const Color hue = Main::hslToRgb(Roll(), 1, 0.5f);
        const Color tint(hue, 127);
        const auto sparks = [&](Vector2 ray) {
            for (Dust* dust : AddDustPair(position, ray, DustID::SparkForLightDisc)) {
                dust->fadeIn = 1.2f;
                dust->color = tint;
            }
        };
        ShowCross(position, kOuter, {.tint = tint, .angle = tilt, .life = 20, .oddStretch = 0.9f, .oddSpeed = 0.9f});
        ShowCross(position, kInner,
                  {.tint = Color::Lerp(hue, Color::White, 0.5f),
                   .angle = tilt,
                   .life = 20,
                   .oddStretch = 1.2f,
                   .oddSpeed = 1.2f},
                  withDust ? sparks : std::function<void(Vector2)>());
    }
}

} // namespace sod::ParticleOrchestrator
