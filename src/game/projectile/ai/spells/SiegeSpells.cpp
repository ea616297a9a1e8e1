// The fall of the siege's crystal, and what the dark mages cast.
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Gore.h"
#include "game/entities/OwnPlayers.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/sky/SceneRequests.h"

namespace sod::ProjectileAI {
namespace {

// Plays the crystal's fall as a chain of scenes and runs two timed spells of the mages. The fall
// keeps its scene and a tick within it in `localAI`; `Shatter` and the switch in
// `AI_132_CrystalDestruction` move it on at set ticks, while `Distort` refreshes two screen
// filters that the last scene must end by these same names. The mage spells count in `ai[0]`: one
// fades in and out, the other waits, heals once and dies.
constexpr std::string_view kVortex = "CrystalDestructionVortex";
constexpr std::string_view kColor = "CrystalDestructionColor";

// The order matters: the scene is stored as a float, and a slot of 0 starts at Shattering.
enum class Scene { Shattering, Rising, Vanishing, Over };

struct Collapse {
    Projectile& projectile;

    float& tick() const { return projectile.localAI[0]; }
    Scene scene() const { return static_cast<Scene>(ToInt(projectile.localAI[1])); }
    void Enter(Scene next) const {
        projectile.localAI[1] = static_cast<float>(next);
        // The caller still adds one at the end of the same step, so a scene entered here sees 1 as
        // its first tick; only Shattering sees 0.
        tick() = 0;
    }
    void Distort(float color, float vortex, float progress) const {
        const Vector2 middle = projectile.Center();
        ForEachOwnPlayer([&](const Player&) {
            SceneRequests::ShowFilter(kColor, {.intensity = color});
            SceneRequests::ShowFilter(kVortex, {.intensity = vortex, .progress = progress, .target = middle});
        });
    }
};

/// A fan over the upper half.
void ThrowShards(Vector2 middle) {
    constexpr int kShards = 20;
    for (int shard = 0; shard < kShards; shard++) {
        const float speed = Main::rand().NextFloat() * 10;
        // Y grows downwards, so negative angles point up: shard 0 flies right, shard 10 straight
        // up and shard 19 at about -171 degrees, with a little jitter.
        const float angle = Main::rand().NextFloat() * 0.1f - 0.05f - ToFloat(shard) / kShards * MathHelper::Pi;
        const Vector2 velocity = Vector2(speed, 0).RotatedBy(ToDouble(angle));
        const int type = Main::rand().Next(GoreID::SiegeCrystal1, GoreID::SiegeCrystal4 + 1);
        Gore& gore = Gore::NewGoreDirect(middle + velocity * 3, velocity, type);
        // Jitter can tip shard 0 just below the horizontal; it is turned right round at half
        // speed.
        if (gore.velocity.Y > 0) {
            gore.velocity *= -0.5f;
        }
        if (gore.velocity.Y < -5) {
            gore.velocity.Y *= 0.8f;
        }
        gore.velocity *= Vector2(0.88f, 1.1f);
    }
}

/// Sparkles trail the rising scene in a wave, the narrower the faster it goes.
void TrailSparkles(const Projectile& projectile) {
    constexpr float kFastest = 60;
    const float climb = Min(-projectile.velocity.Y, kFastest);
    // A faster climb covers more ground, so it gets more tries: one at rest, 61 at full speed,
    // about half of which leave a sparkle.
    for (int attempt = ToInt(climb) + 1; attempt > 0; attempt--) {
        if (!OneIn(2)) {
            continue;
        }
        // Spreads the sparkles over the distance climbed in this step, which closes the gaps at
        // high speed.
        const float back = Main::rand().NextFloat() * climb;
        const float stray = Main::rand().NextFloat() * 0.1f - 0.05f;
        const float strand = ToFloat(Main::rand().Next(3)) / 3 * MathHelper::TwoPi;
        // The three strands lie a third of a turn apart. The phase comes from the height in the
        // world, so the wave stays put while the crystal moves past.
        const float wave = stray + std::sin(strand + (projectile.position.Y + back) * 0.01f) * 0.5f;
        // At rest the sparkles scatter at random; from a climb of 1 on they keep to the wave.
        const float x = MathHelper::Lerp(Main::rand().NextFloat() - 0.5f, wave, Clamp(climb, 0.0f, 1.0f));
        const Vector2 offset(x * 100, (0.5f - Abs(x)) * 50 + back);
        Dust& dust = Dust::NewDustPerfect(projectile.Center() + offset, DustID::Shadowflame, Vector2::Zero, 0,
                                          Color::White * 0.1f, 1.1f);
        dust.velocity.Y = Main::rand().NextFloat() * 2;
        dust.fadeIn = 0.1f;
    }
}

void Shatter(const Collapse& collapse) {
    const float tick = collapse.tick();
    if (tick == 0) {
        SoundEngine::PlayTrackedSound(SoundID::Siege_DefeatScene, collapse.projectile.Center());
    }
    if (tick == 105) {
        ThrowShards(collapse.projectile.Center());
    }
    // Both filters swell over 120 ticks: at tick 60 the colour is at 0.5 and the vortex at 1.
    const float strength = Min(1.0f, tick / 120);
    collapse.Distort(strength, 2 * strength, 0);
    if (tick == 120) {
        collapse.Enter(Scene::Rising);
    }
}

float OpacityOfRaise(float age) {
    if (age < 20) {
        return Utils::GetLerpValue(0.0f, 20.0f, age, true);
    }
    // The bounds are reversed to count down: 1 until 60, 0.5 at 70 and 0 at 80.
    return Utils::GetLerpValue(80.0f, 60.0f, age, true);
}

void RaiseDead(Projectile& spell) {
    // Tested before the counter grows, so the sound falls on a single step.
    if (spell.ai[0] == 70) {
        SoundEngine::PlayTrackedSound(SoundID::Siege_SkeletonSummoned, spell.Center());
    }
    const float age = ++spell.ai[0];
    if (age >= 80) {
        spell.Kill();
    }
    spell.alpha = ToInt(Clamp((1 - OpacityOfRaise(age)) * 255, 0.0f, 255.0f));
}

/// Mages heal neither themselves nor each other.
bool IsHealed(const NPC& npc, Vector2 middle) {
    constexpr float kReach = 1000;
    constexpr int kWeakest = 30;
    return npc.damage >= 1 && npc.lifeMax >= kWeakest && npc.Distance(middle) <= kReach &&
           npc.type != NPCID::SiegeDarkMageT1 && npc.type != NPCID::SiegeDarkMageT3;
}

// Waits for 39 steps, heals on the fortieth and dies, so it heals just once. A creature gets back
// what it lacks, up to 500: 300 missing restores 300, 900 missing restores 500. One at full life
// is passed over.
void HealArmy(Projectile& spell) {
    constexpr int kMost = 500;
    if (spell.ai[0] == 0) {
        SoundEngine::PlayTrackedSound(SoundID::Siege_DarkMageHealImpact, spell.Center());
    }
    if (++spell.ai[0] < 40) {
        return;
    }
    for (NPC& npc : ActiveNPCs()) {
        const int healing = Min(npc.lifeMax - npc.life, kMost);
        if (healing >= 1 && IsHealed(npc, spell.Center())) {
            npc.life += healing;
            npc.HealEffect(healing, true);
            npc.netUpdate = true;
        }
    }
    spell.Kill();
}

} // namespace

void AI_132_CrystalDestruction(Projectile& projectile) {
    const Collapse collapse{projectile};
    switch (collapse.scene()) {
    case Scene::Shattering:
        Shatter(collapse);
        break;
    case Scene::Rising:
        if (!Main::dedServ) {
            // The climb eases in: -0.125 at tick 75, and -0.25 from tick 150 on.
            projectile.velocity.Y = Min(1.0f, collapse.tick() / 150) * -0.25f;
        }
        collapse.Distort(1, 2, 0);
        if (collapse.tick() == 300) {
            collapse.Enter(Scene::Vanishing);
        }
        break;
    case Scene::Vanishing:
        collapse.Distort(1, 2, collapse.tick() / 300 * 30);
        // Sixty steps of this bring the speed to about the 60 at which `TrailSparkles` caps the
        // climb.
        projectile.velocity.Y -= 1;
        if (collapse.tick() == 60) {
            collapse.Enter(Scene::Over);
        }
        break;
    case Scene::Over:
        ForEachOwnPlayer([](const Player&) {
            SceneRequests::EndFilter(kVortex);
            SceneRequests::EndFilter(kColor);
        });
        projectile.Kill();
        break;
    }
    // The scene is read again because the switch may have changed it: sparkles begin on the step
    // that enters Rising.
    if (collapse.scene() != Scene::Shattering) {
        TrailSparkles(projectile);
    }
    collapse.tick()++;
}

void AI_133_DarkMageSpell(Projectile& projectile) {
    if (projectile.type == ProjectileID::SiegeDarkMageRaise) {
        RaiseDead(projectile);
    } else {
        HealArmy(projectile);
    }
}

} // namespace sod::ProjectileAI
