// The fire, bombs and bolts of the siege, on both sides of it.
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Gore.h"
#include "game/entities/Player.h"
#include "game/entities/views/Shots.h"
#include "game/projectile/death/Blasts.h"
#include "game/projectile/death/Deaths.h"
#include "game/projectile/death/Scatter.h"
#include "game/state/RandomUtils.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileDeaths;
using namespace ProjectileID;

/// A blast of flame, in its usual size or in the one that the apprentice's finest armour gives it.
struct FlameBurst {
    int side;
    // Counts the smoke dusts and, once more, the clouds at the end of BurstIntoFlame.
    int smokes;
    int jets;
    int glows;
    int glow;
    float glowFadeIn;
    int rimFlames;
    int rimSmokes;
};

// The usual burst asks for 4 + 20 + 20 + 10 + 20 = 74 dusts, the great one for 8 + 40 + 50 + 5 +
// 30 = 133. Only the flames on the rim get fewer.
constexpr FlameBurst kUsualBurst{96, 4, 20, 20, DustID::Torch, 1.5f, 10, 20};
constexpr FlameBurst kGreatBurst{208, 8, 40, 50, DustID::FlameBurst, 2, 5, 30};

// The owner's armour is looked up when the shot dies, not when it is fired. The Scatter calls
// measure the shot's box as it stands after Blast.
void BurstIntoFlame(Projectile& shot) {
    const FlameBurst& burst = OwnerOf(shot).setApprenticeT3 ? kGreatBurst : kUsualBurst;
    Blast(shot, burst.side);
    Play(shot, SoundID::Item100);
    Scatter(burst.smokes, shot, InDisc, {.type = DustID::Smoke, .alpha = 100, .scale = 1.5f});
    for (int i = 0; i < burst.jets; i++) {
        Dust& jet = Emit(
            shot, {.type = DustID::Torch, .alpha = 200, .scale = 2.5f, .pace = 16, .noGravity = true, .noLight = true});
        // Emit has already put the jet somewhere in the box; this moves it to the middle, within a
        // disc a fifth as wide.
        jet.position = InDisc(shot, shot.width / 5.0f);
        // Up is negative. A jet that falls or hardly rises is turned round and slowed: 5 becomes
        // -2, while -1 becomes 0.4. Those that rise at 2 or faster keep their speed.
        if (jet.velocity.Y > -2) {
            jet.velocity.Y *= -0.4f;
        }
    }
    Scatter(
        burst.glows, shot, InDisc,
        {.type = burst.glow, .alpha = 100, .scale = 1.5f, .pace = 2, .fadeIn = burst.glowFadeIn, .noGravity = true});
    Scatter(burst.rimFlames, shot, OnRim, {.type = DustID::Torch, .scale = 2.7f, .pace = 3, .noGravity = true});
    Scatter(burst.rimSmokes, shot, OnRim, {.type = DustID::Smoke, .scale = 1.5f, .pace = 3, .noGravity = true});
    for (int i = 0; i < burst.smokes; i++) {
        const Vector2 place = InDisc(shot, ToFloat(shot.width)) - Vector2(16, OneIn(2) ? 46 : 16);
        PuffCloud(place, 0.3f, Jitter(10, 0.05f));
    }
}

void BurstArrow(Projectile& arrow) {
    SplinterArrowView{arrow}.shardMark() = -1;
    Blast(arrow, 40);
    PlayBlast(arrow);
    Scatter(2, arrow, InDisc, {.type = DustID::Smoke, .alpha = 100, .scale = 1.5f});
    Scatter(10, arrow, InDisc, {.type = DustID::Torch, .scale = 2.5f, .pace = 2, .noGravity = true});
    Scatter(5, arrow, OnRim, {.type = DustID::Smoke, .scale = 1.5f, .pace = 2, .noGravity = true});
}

void BlowUpBomb(Projectile& bomb) {
    SoundEngine::PlaySound(SoundID::Siege_GoblinBomb, bomb.Center());
    // The dust and clouds below are made while the box is 22 by 22; Blast takes its 80 only after
    // them, so they start bunched together.
    bomb.Resize(22, 22);
    EmitSmoke(bomb, 10, 1.5f, 1.4f);
    Emit(10, bomb, {.type = DustID::Torch, .alpha = 100, .scale = 1.5f, .pace = 1.4f, .fadeIn = 2, .noGravity = true});
    EmitFire(bomb, 10, {2.5f, 1.5f, 5, 3});
    PuffClouds(bomb.position, 0.4f);
    Blast(bomb, 80);
}

// Strings splinters along the line of flight, 8 pixels apart, from 16 pixels ahead of the bolt at
// step 0 to 104 behind it at step 15. About half of the steps are skipped. If the last velocity
// was zero, all of them start at the bolt itself.
void SplinterBolt(const Projectile& bolt) {
    const Vector2 way = bolt.oldVelocity.SafeNormalize(Vector2::Zero);
    PlayDig(bolt);
    for (int step = 0; step < 16; step++) {
        if (OneIn(2)) {
            continue;
        }
        Dust& splinter = Emit({bolt.position + way * ToFloat(16 - 8 * step), bolt.width, bolt.height},
                              {.type = DustID::Silver, .noGravity = true});
        MoveHalfwayIn(splinter, bolt);
        // The mean of the splinter's own velocity and 0.4 of the bolt's: a resting splinter of a
        // bolt that flew at 10 gets 2.
        splinter.velocity = (splinter.velocity + bolt.oldVelocity * 0.4f) / 2;
    }
}

// The staff's wrath leaves fire and purple cinders all along its way.

void Cinder(const Projectile& wrath, int step, const DustLook& look, Color from, Color to, float moreScale) {
    DustLook moving = look;
    moving.speed = {ToFloat(wrath.direction), -2.5f};
    moving.noLight = true;
    Dust& cinder = Emit({wrath.oldPos[step], wrath.width, wrath.height}, moving);
    // Adds between -0.5 and moreScale - 0.5, so with 0.7 a cinder shrinks by up to 0.5 or grows by
    // up to 0.2.
    cinder.scale += Main::rand().NextFloat() * moreScale - 0.5f;
    // The other dust types keep their own colour, and from and to go unused for them.
    if (cinder.type == DustID::PixieDust) {
        cinder.color = Color::Lerp(from, to, Main::rand().NextFloat());
    }
}

void TrailWrath(const Projectile& wrath) {
    // Three passes over the stored places. With 20 of them, the first gives 10 cinders on steps 0
    // to 8, the second tries 10 on steps 10 to 18, and the third 15 on steps 5 to 19. The last two
    // drop one try in three.
    const int stored = static_cast<int>(wrath.oldPos.size());
    for (int step = 0; step < stored / 2; step += 2) {
        for (int i = 0; i < 2; i++) {
            const int type = Utils::SelectRandom(Main::rand(), {DustID::Torch, DustID::PixieDust, DustID::OrangeTorch});
            Cinder(wrath, step, {.type = type, .alpha = 200, .pace = 2.4f}, {128, 0, 180, 128}, Color::Gold, 1);
        }
    }
    for (int step = 10; step < stored; step += 2) {
        for (int i = 0; i < 2; i++) {
            if (!OneIn(3)) {
                Cinder(wrath, step, {.type = DustID::PixieDust, .alpha = 120, .pace = 2.4f}, Color::Purple,
                       Color::Black, 0.7f);
            }
        }
    }
    for (int step = 5; step < stored; step++) {
        if (!OneIn(3)) {
            Cinder(wrath, step, {.type = DustID::PixieDust, .alpha = 80, .pace = 0.3f, .push = wrath.velocity * 0.5f},
                   Color::Purple, Color::Black, 0.7f);
        }
    }
}

void BurstWrath(Projectile& wrath) {
    SoundEngine::PlayTrackedSound(SoundID::Siege_BetsysWrathImpact, wrath.Center());
    TrailWrath(wrath);
    for (int i = 0; i < 40; i++) {
        const bool isGold = i < 20;
        if (!OneIn(3)) {
            Emit(wrath, {.type = isGold ? DustID::GoldFlame : DustID::PixieDust,
                         .color = isGold ? Color() : Color(0, 0, 220, 128),
                         .pace = 6,
                         .size = 1.25f + Main::rand().NextFloat(),
                         .fadeIn = 1.5f,
                         .noGravity = true,
                         .noLight = true});
        }
    }
    // The dust needs no owner, but the blast runs only where the shot is owned. The three fields
    // are set before Blast so that they already hold when it runs.
    if (IsOwnedHere(wrath)) {
        wrath.penetrate = -1;
        wrath.usesLocalNPCImmunity = true;
        wrath.localNPCHitCooldown = -1;
        Blast(wrath, 140);
    }
}

} // namespace

// True means that the type was handled here. For other types nothing is touched, so the caller can
// go on to another handler.
bool DieAsSiegeShot(Projectile& shot) {
    switch (shot.type) {
    case SiegeFlameBurstTowerT1Shot:
    case SiegeFlameBurstTowerT2Shot:
    case SiegeFlameBurstTowerT3Shot:
    case SiegePhoenixBowShot:
        BurstIntoFlame(shot);
        return true;
    case ApprenticeStaffT3Shot:
        BurstWrath(shot);
        return true;
    case SiegeZedidArrow:
        BurstArrow(shot);
        return true;
    case SiegeGoblinBomb:
        BlowUpBomb(shot);
        return true;
    case SiegeJavelinHostile:
    case SiegeJavelinHostileT3:
        SplinterBolt(shot);
        return true;
    case SiegeBallistraProj:
        SplinterBolt(shot);
        Emit(shot, {.type = DustID::Silver, .color = Color::Red, .scale = 1.6f, .noGravity = true});
        return true;
    default:
        return false;
    }
}

} // namespace sod
