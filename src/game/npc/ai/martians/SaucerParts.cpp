/*
 * Drives the guns and the shell that ride on the martian saucer's core. Each part takes over the
 * core's lifetime and clock, and the stretch of the clock decides what it does: turrets fire while
 * the core holds, cannons while it hovers, and the shell sends down its ray as the low pass
 * begins. On the logic host the shell also looks for surviving guns and moves an armed core on to
 * its next phase when there are none. Sounds and sparks are made on each machine that runs this,
 * but shots only on the logic host.
 */
#include "game/npc/ai/martians/SaucerParts.h"

#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Dust.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

// The order matches MountParts: place 0 is the left turret, 1 the right turret, 2 the left cannon
// and 3 the right one, so place % 2 is the side stored in ai[1].
constexpr Array<int, 4> kGuns{NPCID::MartianSaucerTurret, NPCID::MartianSaucerTurret, NPCID::MartianSaucerCannon,
                              NPCID::MartianSaucerCannon};

/// A gun that still rides on the core, or null.
NPC* GunOf(SaucerCore core, int place) {
    for (NPC& gun : ActiveNPCs()) {
        if (gun.type == kGuns[place] && gun.ai[0] == core.npc.whoAmI && gun.ai[1] == place % 2) {
            return &gun;
        }
    }
    return nullptr;
}

/// How far the clock is into a stretch of the cycle, or nothing outside it.
std::optional<int> TicksInto(float clock, float begin, float end) {
    return clock >= begin && clock < end ? std::optional(ToInt(clock - begin)) : std::nullopt;
}

/// Turned by up to `spread` / 2 either way.
Vector2 Spread(Vector2 way, float spread) {
    return way.RotatedBy((Main::rand().NextDouble() - 0.5) * ToDouble(spread));
}

void WatchGuns(NPC& shell, SaucerCore core) {
    const Array<NPC*, 4> guns{GunOf(core, 0), GunOf(core, 1), GunOf(core, 2), GunOf(core, 3)};
    const bool isArmed = std::ranges::any_of(guns, [](const NPC* gun) { return gun != nullptr; });
    // Only an armed core is moved on, so the change happens once and a core that is leaving keeps
    // its phase until it has returned.
    if (core.phase() == SaucerPhase::Armed && !isArmed) {
        core.Enter(Main::expertMode() ? SaucerPhase::Exposed : SaucerPhase::Destroyed);
    }
    // Reel does not advance the clock. If it rested on a multiple of 200, such as 0, this would
    // send every part again in each tick of the reeling, hence the exception.
    if (ToInt(core.clock()) % 200 == 0 && core.phase() != SaucerPhase::Exposed) {
        for (NPC* gun : guns) {
            if (gun != nullptr) {
                gun->netUpdate = true;
            }
        }
        shell.netUpdate = true;
    }
}

/// One chance in how many that a lost gun's place throws scrap now, or 0 for none.
int ScrapOdds(SaucerCore core, bool isTurret) {
    if (core.phase() == SaucerPhase::Bare) {
        return 120;
    }
    if (TicksInto(core.clock(), SaucerClock::kHold, 400)) {
        return isTurret ? 60 : 90;
    }
    if (TicksInto(core.clock(), SaucerClock::kHover, SaucerClock::kCrossOver)) {
        return isTurret ? 90 : 60;
    }
    return 0;
}

/// Where a gun was: turrets hang under the rim, cannons stand on it.
Vector2 Stump(const NPC& shell, bool isTurret, int side, int lowest, int highest) {
    const int aside = isTurret ? Main::rand().Next(50, 70) : Main::rand().Next(30, 60);
    return shell.Center() + Vector2(side * aside, Main::rand().Next(lowest, highest));
}

void ThrowScrap(const NPC& shell, bool isTurret, int side) {
    SoundEngine::PlaySound(SoundID::Item39, shell.Center());
    if (!Main::LogicHost()) {
        return;
    }
    const Vector2 from = isTurret ? Stump(shell, true, side, 30, 45) : Stump(shell, false, side, -30, -10);
    // Lies between 0 and 1 toward the gun's own side, so scrap flies outwards. The way is not
    // normalised, so a wider throw is also faster: a turret's scrap leaves at 3 when it drops
    // straight and at up to about 9.5 at its widest.
    const float aside = Main::rand().NextFloat() * side;
    const Vector2 way = isTurret ? Vector2(3 * aside, 1) : Vector2(2 * aside, -1);
    const int damage = shell.GetAttackDamage_ForProjectiles(30, 25);
    Shoot(shell, from, Spread(way, MathHelper::PiOver4) * 3, {.type = ProjectileID::SaucerScrap, .damage = damage});
}

void ShedSparks(const NPC& shell, bool isTurret, int side) {
    const Vector2 from = isTurret ? Stump(shell, true, side, 15, 30) : Stump(shell, false, side, -30, -10);
    const int type = OneIn(4) ? DustID::GoldFlame : DustID::Smoke;
    Dust& spark = Dust::NewDustDirect(from, 4, 16, type, 0, 0, 100, {}, 1.2f);
    const float aside = Main::rand().NextFloat() * side * (isTurret ? 3 : 2);
    const Vector2 way = Spread({aside, 1}, MathHelper::PiOver4) / 2;
    // The sign is forced, so sparks rise from both kinds of stump, whichever way the spread turned
    // them.
    spark.velocity = {way.X, -Abs(way.Y)};
}

} // namespace

void ServeSaucerTurret(NPC& turret, SaucerCore core) {
    float& aim = turret.ai[2];
    turret.timeLeft = core.npc.timeLeft;
    turret.ai[3] = core.clock();
    const std::optional<int> burst = TicksInto(core.clock(), SaucerClock::kHold, SaucerClock::kRise);
    // It aims only between bursts. During a burst the angle stays frozen, so the shots go where
    // the target was when the hold began, and a moving player can get out of the line.
    if (!burst) {
        turret.TargetClosest(false);
        const Vector2 way = ToTarget(turret);
        // A target above the turret counts as level with it: a way of (100, -50) becomes (100, 0),
        // so the turret never aims upwards. With no way left at all it aims straight down.
        aim = Vector2(way.X, Max(way.Y, 0)).SafeNormalize({0, 1}).ToRotation();
        return;
    }
    // The hold lasts 140 ticks, so shots fall on ticks 0, 6 and so on up to 138, which makes 24 in
    // a burst.
    if (*burst % 6 != 0) {
        return;
    }
    SoundEngine::PlaySound(SoundID::Item12, turret.Center());
    if (Main::LogicHost()) {
        const Vector2 velocity = Spread(Utils::ToRotationVector2(aim), MathHelper::Pi / 12) * 16;
        Shoot(turret, turret.Center() + velocity, velocity,
              {.type = ProjectileID::SaucerLaser, .damage = turret.GetAttackDamage_ForProjectiles(35, 30)});
    }
}

void ServeSaucerCannon(NPC& cannon, SaucerCore core) {
    cannon.timeLeft = core.npc.timeLeft;
    cannon.ai[3] = core.clock();
    const std::optional<int> salvo = TicksInto(core.clock(), SaucerClock::kHover, SaucerClock::kCrossOver);
    // The hover also lasts 140 ticks. One rocket on every twentieth, from tick 0 to tick 120,
    // makes seven per cannon.
    if (!salvo || *salvo % 20 != 0) {
        return;
    }
    SoundEngine::PlaySound(SoundID::Item39, cannon.Center());
    if (Main::LogicHost()) {
        const int side = cannon.ai[1] == 1 ? 1 : -1;
        Shoot(
            cannon, cannon.Center() + Vector2(36 * side, 8), Spread({side, 0}, MathHelper::PiOver4) * 8,
            {.type = ProjectileID::SaucerMissile, .damage = cannon.GetAttackDamage_ForProjectiles(50, 37), .ai1 = 20});
    }
}

void ServeSaucerShell(NPC& shell, SaucerCore core) {
    // Runs before the ray is considered, so a core that has just lost its last gun is no longer
    // armed and fires none.
    if (Main::LogicHost()) {
        WatchGuns(shell, core);
    }
    shell.timeLeft = core.npc.timeLeft;
    shell.ai[3] = core.clock();
    // Testing for equality is enough, because the clock moves in whole ticks and an early finish
    // of CrossOver leaves it at 19, never beyond 20.
    if (core.clock() == SaucerClock::kLowPass && core.phase() == SaucerPhase::Armed) {
        SoundEngine::PlaySound(SoundID::Item12, shell.Center());
        if (Main::LogicHost()) {
            FireDeathray(shell, shell.GetAttackDamage_ForProjectiles(50, 50));
        }
    }

    // Goes over the places and not the guns, since a lost gun can no longer act for itself. Sparks
    // come from each empty place in any phase, but scrap only when ScrapOdds allows it.
    for (int place = 0; place < 4; ++place) {
        if (GunOf(core, place) != nullptr) {
            continue;
        }
        const bool isTurret = kGuns[place] == NPCID::MartianSaucerTurret;
        const int side = place % 2 == 0 ? -1 : 1;
        const int odds = ScrapOdds(core, isTurret);
        if (odds > 0 && OneIn(odds)) {
            ThrowScrap(shell, isTurret, side);
        }
        if (OneIn(8)) {
            ShedSparks(shell, isTurret, side);
        }
    }
}

} // namespace sod
