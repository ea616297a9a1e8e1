// The rainbow streaks, lances and sunbeams of the empress of light, and what the weapons that she leaves fire.

#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/state/Hsl.h"
#include "game/state/Palette.h"
#include "game/state/WorldTime.h"
#include "game/world/editing/CellActions.h"

namespace sod {
namespace {

// Moves, fades and colours the shots of light. Streaks and trails run by timeLeft, which counts
// down, while the others count their own age upwards in an ai or localAI slot. From that clock
// each update works out transparency, and for some also scale, turn or speed. A pellet storm is
// one projectile that stands still: its clock feeds AI_172_GetPelletStormInfo, which describes
// where the bullets of each storm are. Streaks pass through weaving and homing in an order set by
// StreakTraits.
constexpr int kPelletStorms = 6;

/// While she rages all her magic burns in one colour.
Color RainbowColor(float hue) {
    if (NPC::ShouldEmpressBeEnraged()) {
        // Goes from white to the one colour over the first 60 ticks of Main::time and then stays
        // there, as the value is clamped.
        return Color::Lerp(Color::White, Main::OurFavoriteColor,
                           Utils::GetLerpValue(0, 60, ToFloat(ToInt(Main::time)), true));
    }
    return Main::hslToRgb(Mod(hue, 1.0f), 1, 0.5f);
}

} // namespace

Color Projectile::AI_171_GetColor() const {
    // Half the colour wheel away from ai[1]: 0.7 becomes 1.2, which wraps to a hue of 0.2.
    return RainbowColor(ai[1] + 0.5f) * Opacity();
}

Color Projectile::AI_173_GetColor() const {
    return RainbowColor(ai[1]) * Opacity();
}

int Projectile::AI_172_GetPelletStormsCount() const {
    return kPelletStorms;
}

Projectile::HallowBossPelletStormInfo Projectile::AI_172_GetPelletStormInfo(int stormIndex) const {
    constexpr float kInterval = 10;
    constexpr float kFlight = 90;
    // Storms start 10 updates apart and overlap. Storm 2 starts at 20, so at a clock of 65 it is
    // halfway. The progress is not clamped: it is negative before the start and above 1 after the
    // end.
    const float start = kInterval * stormIndex;
    // Each storm is turned 96 degrees from the one before, beginning straight up: -90, 6, 102 and
    // so on. Its three bullets stand 120 degrees apart.
    return {.StartAngle = stormIndex * (MathHelper::Pi / 5 + MathHelper::Pi / 3) - MathHelper::PiOver2,
            .AnglePerBullet = MathHelper::TwoPi / 3,
            .BulletsInStorm = 3,
            .BulletsProgressInStormStartNormalized = Utils::GetLerpValue(start, start + kFlight, localAI[0]),
            .BulletsProgressInStormBonusByIndexNormalized = 0,
            .StormTotalRange = 500,
            .BulletSize = {16, 16}};
}

namespace ProjectileAI {
namespace {

/// A streak first weaves, then homes in, and at last flies straight.
struct StreakTraits {
    // Both limits are values of timeLeft, so the larger one is reached first. A boss streak weaves
    // above 140, homes from 140 down to 31 and then flies straight.
    int weavesUntil;
    int homesUntil;
    float damping;
    float gentleTurn;
    float sharpTurn;
};

constexpr StreakTraits kBossStreak{140, 30, 0.98f, 0.05f, 0.1f};
constexpr StreakTraits kItemStreak{180, 20, 0.97f, 0.075f, 0.125f};

/// What becomes of its transparency as it appears between two ages.
int AlphaAt(float visibility) {
    // A visibility outside 0 to 1 is harmless to the result, which is clamped; 0.25 gives 191.
    return ToInt(Clamp((1 - visibility) * 255, 0, 255));
}

Dust& Sparkle(const Projectile& shot, Color color, std::optional<Vector2> velocity = {}) {
    Dust& spark = Dust::NewDustPerfect(shot.Center(), DustID::RainbowMk2, velocity, 0, color);
    spark.noGravity = true;
    return spark;
}

/// A slow glint that lights nothing.
void ShedGlint(const Projectile& shot, Color color) {
    Dust& glint = Sparkle(shot, color);
    glint.fadeIn = 1;
    glint.alpha = 100;
    glint.noLightEmittence = true;
    glint.scale *= 1.5f;
}

void BurstFromBook(Projectile& streak) {
    // The streak is still fading in at this point. Its alpha is zero only while the colour is
    // read, and is then put back.
    const int alpha = std::exchange(streak.alpha, 0);
    const Color color = streak.GetFairyQueenWeaponsColor();
    streak.alpha = alpha;
    for (int left = 3; left > 0; --left) {
        const Vector2 heading = Utils::ToRotationVector2(Main::rand().NextFloat() * MathHelper::TwoPi);
        Sparkle(streak, color, heading * (1.5f + Main::rand().NextFloat() * 1.5f)).scale *= 1.2f;
    }
}

void FindStreakTarget(Projectile& streak) {
    float& target = streak.ai[0];
    // Prey that may no longer be chased is dropped, and the search below runs in the same update.
    // Each change of target asks for a network update.
    if (const NPC* prey = CreatureInSlot(target); prey != nullptr && !prey->CanBeChasedBy(&streak)) {
        target = -1;
        streak.netUpdate = true;
    }
    if (target == -1) {
        if (const int found = streak.FindTargetWithLineOfSight(800); found != -1) {
            target = found;
            streak.netUpdate = true;
        }
    }
}

void HomeIn(Projectile& streak, const StreakTraits& traits) {
    constexpr float kSpeed = 30;
    Vector2 wanted = streak.velocity;
    const int target = ToInt(streak.ai[0]);
    if (!streak.friendly) {
        // A hostile streak keeps a player's index in ai[0], a friendly one a creature's slot. With
        // an index out of range it keeps its present velocity as the wanted one.
        if (target >= 0 && target < Main::maxPlayers) {
            wanted = WithLength(Main::player[target].Center() - streak.Center(), kSpeed);
        }
    } else if (const NPC* prey = CreatureInSlot(streak.ai[0])) {
        streak.timeLeft = Max(streak.timeLeft, 10);
        wanted = WithLength(prey->Center() - streak.Center(), kSpeed);
    } else {
        // Taken on top of the normal countdown, so a streak without prey spends its homing time
        // twice as fast.
        --streak.timeLeft;
    }
    // Grows from 0 to 1 as timeLeft falls to 30. For a boss streak at 85 it is 0.5, which gives a
    // turn of 0.075.
    const float sharpness = Utils::GetLerpValue(traits.weavesUntil, 30, streak.timeLeft, true);
    streak.velocity =
        Vector2::SmoothStep(streak.velocity, wanted, MathHelper::Lerp(traits.gentleTurn, traits.sharpTurn, sharpness));
    if (streak.friendly) {
        // Slows a friendly streak in its last 90 updates: at 45 left, the factor is 0.925.
        streak.velocity *= MathHelper::Lerp(0.85f, 1, Utils::GetLerpValue(0, 90, streak.timeLeft, true));
    }
}

/// Turns according to where it is and to its number, which is the same on every machine.
void Weave(Projectile& streak, float damping) {
    // At most 1.5 degrees in one update.
    constexpr float kWidestTurn = MathHelper::TwoPi / 8 / 30;
    const float phase = (streak.identity % 6) / 6.0f + streak.position.X / 320 + streak.position.Y / 160;
    streak.velocity = (streak.velocity * damping).RotatedBy(ToDouble(std::cos(phase) * kWidestTurn));
}

} // namespace

void AI_171_HallowBossRainbowStreak(Projectile& projectile) {
    const StreakTraits& traits = projectile.friendly ? kItemStreak : kBossStreak;
    // An exact value of timeLeft, so the burst happens once, just after the start.
    if (projectile.friendly && projectile.timeLeft == 238) {
        BurstFromBook(projectile);
    }
    const bool weaves = projectile.timeLeft > traits.weavesUntil;
    if (weaves) {
        Weave(projectile, traits.damping);
    }
    if (projectile.friendly) {
        // Runs in every stage, so prey is usually known before homing starts.
        FindStreakTarget(projectile);
    }
    if (!weaves && projectile.timeLeft > traits.homesUntil) {
        HomeIn(projectile, traits);
    }
    projectile.alpha = AlphaAt(Utils::GetLerpValue(240, 220, projectile.timeLeft, true));
    // Comes after weaving and homing, since it needs the final velocity.
    PointAlongFlight(projectile, MathHelper::PiOver2);
}

void AI_172_HallowBossRainbowPelletStorm(Projectile& projectile) {
    constexpr float kGrowing = 90;
    float& grown = projectile.localAI[1];
    if (grown <= kGrowing) {
        // Shrinks from 5 to 1 while it appears. At 45 the scale is 3 and the visibility 0.25, so
        // it stays faint until late.
        const float size = ++grown / kGrowing;
        projectile.scale = MathHelper::Lerp(5, 1, size);
        projectile.alpha = AlphaAt(size * size);
        // The storms' clock in localAI[0] does not start until the growing is over.
        return;
    }
    projectile.scale = 1;
    projectile.alpha = 0;
    projectile.velocity = {};
    projectile.rotation = 0;
    // The last storm starts at 50 and ends its flight at 140, well within this limit.
    if (++projectile.localAI[0] >= 210) {
        projectile.Kill();
    }
}

void AI_173_HallowBossRainbowTrail(Projectile& projectile) {
    constexpr float kDegree = MathHelper::Pi / 180;
    const float timeLeft = projectile.timeLeft;
    // Two ramps multiplied: it appears as timeLeft goes from 660 to 600 and vanishes over the last
    // 60.
    projectile.alpha =
        AlphaAt(Utils::GetLerpValue(0, 60, timeLeft, true) * Utils::GetLerpValue(660, 600, timeLeft, true));
    float& turn = projectile.ai[0];
    projectile.velocity = projectile.velocity.RotatedBy(ToDouble(turn));
    // From zero the turn takes about 30 updates to reach half a degree and then stays constant, so
    // the path settles into a circle.
    if (turn < kDegree / 2) {
        turn += kDegree / 60;
    }
    PointAlongFlight(projectile, MathHelper::PiOver2);
}

void AI_179_FairyQueenLance(Projectile& projectile) {
    const float age = ++projectile.localAI[0];
    // Until then the lance only appears and points along ai[0], which shows where it will fly.
    // Afterwards its velocity is set anew on each update.
    if (age >= 60) {
        projectile.velocity = Utils::ToRotationVector2(projectile.ai[0]) * 40;
        if (OneIn(3)) {
            ShedGlint(projectile,
                      Color::Lerp(projectile.AI_171_GetColor(), Color::White, Main::rand().NextFloat() * 0.4f));
        }
    }
    if (age >= 360) {
        projectile.Kill();
        return;
    }
    projectile.alpha = AlphaAt(Utils::GetLerpValue(0, 20, age, true));
    projectile.rotation = projectile.ai[0];
}

void AI_180_FairyQueenSunDance(Projectile& projectile) {
    constexpr float kLife = 180;
    constexpr float kReach = 800;
    constexpr int kLights = 12;
    float& age = projectile.localAI[0];
    if (age == 0) {
        // The age is still zero only on the first update, so the sound must come before the count.
        SoundEngine::PlaySound(SoundID::Item159, projectile.Center());
    }
    ++age;
    const NPC* empress = CreatureInSlot(projectile.ai[1]);
    if (age >= kLife || empress == nullptr) {
        projectile.Kill();
        return;
    }
    FadeIn(projectile, 15);
    // Opens over 20 updates and closes from 120 to 180; at 150 it is half as wide and half as
    // long.
    projectile.scale = Utils::GetLerpValue(0, 20, age, true) * Utils::GetLerpValue(kLife, 120, age, true);
    // Sweeps 20 degrees in all between ages 50 and 180.
    projectile.rotation = projectile.ai[0] + Utils::GetLerpValue(50, kLife, age, true) * MathHelper::Pi / 9;
    // The slot may have passed to another creature. The beam then stays where it was instead of
    // following the newcomer.
    if (empress->active && empress->type == NPCID::HallowBoss) {
        projectile.SetCenter(empress->Center());
    }
    projectile.velocity = {};

    const float hue = Mod(projectile.ai[0] / MathHelper::TwoPi + age / kLife, 1.0f);
    // A shared value that CastLightOpen reads as its light colour, so it must be set before the
    // loop.
    DelegateMethods::v3_1 = Main::hslToRgb(hue, 1, 0.85f).ToVector3() * projectile.scale;
    const Vector2 beam = Utils::ToRotationVector2(projectile.rotation) * kReach * projectile.scale;
    // Both ends are included, which makes 13 lights; at full scale they stand about 67 apart.
    for (int light = 0; light <= kLights; ++light) {
        const Point cell = (projectile.Center() + beam * ToFloat(light) / kLights).ToTileCoordinates();
        DelegateMethods::CastLightOpen(cell.X, cell.Y);
    }
}

void AI_181_FairyQueenRangedItemShot(Projectile& projectile) {
    // The age is kept in ai[0] and serves only the fade-in over the first 10 updates.
    const float age = ++projectile.ai[0];
    projectile.alpha = AlphaAt(Utils::GetLerpValue(0, 10, age, true));
    PointAlongFlight(projectile, 0);
    if (OneIn(6)) {
        ShedGlint(projectile, projectile.GetFairyQueenWeaponsColor(1, Main::rand().NextFloat() * 0.4f));
    }
}

} // namespace ProjectileAI
} // namespace sod
