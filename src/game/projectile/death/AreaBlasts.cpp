// Fireballs, missiles, phantasmal shots and meteors, which hurt everything around the place where they end.
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Gore.h"
#include "game/entities/views/Shots.h"
#include "game/projectile/ai/shots/Celebration.h"
#include "game/projectile/death/Blasts.h"
#include "game/projectile/death/Deaths.h"
#include "game/projectile/death/Scatter.h"
#include "game/state/RandomUtils.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileDeaths;
using namespace ProjectileID;

// Hits first, which leaves the ball as a 176 by 176 box for the sound, dust and clouds that
// follow. `pairs` is used twice: 30 gives 30 large and 30 small flames, while the 10 flames and 10
// smokes on the rim stay the same for both fireballs.
void BurstFireball(Projectile& ball, int flame, int pairs) {
    Blast(ball, 176);
    PlayBlast(ball);
    Scatter(4, ball, InDisc, {.type = DustID::Smoke, .alpha = 100, .scale = 1.5f});
    Scatter(pairs, ball, InDisc, {.type = flame, .alpha = 200, .scale = 3.7f, .pace = 3, .noGravity = true});
    Scatter(pairs, ball, InDisc,
            {.type = flame, .alpha = 100, .scale = 1.5f, .pace = 2, .fadeIn = 2.5f, .noGravity = true});
    Scatter(10, ball, OnRim, {.type = flame, .scale = 2.7f, .pace = 3, .noGravity = true});
    Scatter(10, ball, OnRim, {.type = DustID::Smoke, .scale = 1.5f, .pace = 3, .noGravity = true});
    PuffCloudInDisc(ball);
    PuffCloudInDisc(ball);
}

void BurstJellyfish(Projectile& jellyfish) {
    Blast(jellyfish, 80);
    // Played after the blast, so `position` is already the corner of the 80 by 80 box and not that
    // of the small jellyfish.
    SoundEngine::PlaySound(SoundID::NPCKilled, jellyfish.position, 7);
    Scatter(4, jellyfish, InDisc, {.type = DustID::Smoke, .alpha = 100, .scale = 1.5f});
    Scatter(20, jellyfish, InDisc,
            {.type = DustID::BlueSparkle, .alpha = 200, .scale = 3.7f, .pace = 3, .noGravity = true});
    Scatter(20, jellyfish, OnRim, {.type = DustID::DungeonSpirit, .scale = 2.7f, .pace = 3, .noGravity = true});
    Scatter(10, jellyfish, OnRim, {.type = DustID::Smoke, .scale = 1.5f, .pace = 3, .noGravity = true});
}

void BreakStenchFlask(Projectile& flask) {
    // Adds to the current size, so the calls stack. A flask 20 wide is 60 wide for the dust and
    // clouds and 140 wide for the hit.
    const auto Grow = [&](int by) { flask.Resize(flask.width + by, flask.height + by); };
    SoundEngine::PlaySound(SoundID::Shatter, flask.position);
    Grow(40);
    Emit(20, flask, {.type = DustID::Stench, .alpha = 100, .scale = 1.5f, .pace = 0.5f});
    for (const Vector2 push : {Vector2(1, 1), Vector2(-1, 1), Vector2(1, -1), Vector2(-1, -1), Vector2(-1, -1)}) {
        // Rolled over the box as it is after the first growth, so that the clouds start spread out
        // and not all in one corner.
        const Vector2 spot(Main::rand().NextFloat() * flask.width, Main::rand().NextFloat() * flask.height);
        Gore& cloud = Gore::NewGoreDirect(flask.position + spot, {},
                                          Main::rand().Next(GoreID::FartCloud1, GoreID::FartCloud3 + 1));
        // Works out to a quarter of the cloud's own velocity plus half the push: (1, 1) adds (0.5,
        // 0.5).
        cloud.velocity = (cloud.velocity * 0.5f + push) * 0.5f;
    }
    Grow(80);
    flask.Damage();
}

/// Smoke, then large and small sparks in pairs.
struct Core {
    // The eye, missile and rocket cases fill these fields by position, so a field added or moved
    // here shifts their numbers without an error.
    int smokes;
    int spark;
    // Counts large and small sparks together: 40 makes 80 dusts.
    int pairs;
    int largeAlpha;
    float largePace;
    int smallAlpha;
    float smallPace;
    int clouds;
};

// Reads the box as it stands and changes nothing on the shot, so both callers resize before they
// call it.
void EmitCore(const Projectile& shot, const Core& core) {
    EmitSmoke(shot, core.smokes, 1.5f);
    Emit(core.pairs, shot,
         {.type = core.spark, .alpha = core.largeAlpha, .scale = 2.5f, .pace = core.largePace, .noGravity = true});
    Emit(core.pairs, shot,
         {.type = core.spark, .alpha = core.smallAlpha, .scale = 1.5f, .pace = core.smallPace, .noGravity = true});
    for (int i = 0; i < core.clouds; i++) {
        PuffCloudInBox(shot);
    }
}

// Does what `Blast` does, but puts the dust between the resize and the hit. It makes no sound, so
// the cases below play their own first.
void BurstAround(Projectile& shot, int side, const Core& core) {
    shot.Resize(side, side);
    EmitCore(shot, core);
    shot.Damage();
}

void BurstSphere(Projectile& sphere) {
    // Comes before the resize, so the sound starts from the corner of the sphere's own box.
    SoundEngine::PlaySound(SoundID::NPCKilled, sphere.position, 6);
    sphere.Resize(208, 208);
    Scatter(7, sphere, AllAround, {.type = DustID::Smoke, .alpha = 100, .scale = 1.5f});
    Scatter(60, sphere, AllAround, {.type = DustID::Vortex, .scale = 2.5f, .noGravity = true});
    Scatter(60, sphere, AllAround, {.type = DustID::Vortex, .alpha = 100, .scale = 1.5f, .noGravity = true});
    for (int i = 0; i < 3; i++) {
        PuffCloudInBox(sphere);
    }
    sphere.Damage();
}

void BurstIntoFirework(Projectile& rocket, int side) {
    PlayBlast(rocket);
    Blast(rocket, side);
    // Runs last and so gets the rocket with its box already grown to `side`.
    AI_147_Explosion(rocket);
}

/// Only a fully charged one hurts.
void BurstOrb(Projectile& orb) {
    // A scale of 0.99 still counts as uncharged: the orb keeps its size, hits nothing, and leaves
    // 3 smokes and 10 sparks in place of 7 and 30.
    const bool isCharged = orb.scale >= 1;
    if (isCharged) {
        Blast(orb, 144);
    }
    Scatter(isCharged ? 7 : 3, orb, AllAround, {.type = DustID::Smoke, .alpha = 100, .scale = 1.5f});
    Scatter(isCharged ? 30 : 10, orb, AllAround, {.type = DustID::Electric, .scale = 1.5f, .noGravity = true});
    // The charge is part of the loop's condition, so a weak orb puffs no clouds at all.
    for (int i = 0; i < 2 && isCharged; i++) {
        PuffCloudInBox(orb);
    }
}

void BurstMeteor(Projectile& meteor) {
    Play(meteor, SoundID::Item89);
    // The blast follows the size of the meteor: scale 0.5 gives a side of 64, and scale 1.5 gives
    // 192.
    const int side = ToInt(meteor.scale * 128);
    meteor.Resize(side, side);
    EmitCore(meteor, {.smokes = 8,
                      .spark = DustID::Torch,
                      .pairs = 32,
                      .largeAlpha = 100,
                      .largePace = 3,
                      .smallAlpha = 100,
                      .smallPace = 2,
                      .clouds = 2});
    // Only the hit depends on ownership. The sound, dust and clouds appear wherever this runs.
    if (IsOwnedHere(meteor)) {
        BlastingShotView{meteor}.isBlasting() = -1;
        // Has to be set before `Damage`, since 0 makes the blast obey immunity.
        meteor.maxPenetrate = 0;
        meteor.Damage();
    }
    for (int i = 0; i < 5; i++) {
        // Drawn again for each of the five flames, so one meteor can mix the three kinds.
        const int type = Utils::SelectRandom(Main::rand(), {DustID::Torch, DustID::SolarFlare, DustID::OrangeTorch});
        Emit(meteor, {.type = type, .speed = {meteor.direction * 2.5f, -2.5f}, .alpha = 200, .pace = 2.4f}).scale +=
            Main::rand().NextFloat();
    }
}

} // namespace

// Each type fixes its own side, dust and sound. The box is not shrunk back afterwards, so code
// that runs after a `true` sees the enlarged shot, except for an uncharged orb.
bool DieInAreaBlast(Projectile& shot) {
    switch (shot.type) {
    case CultistBossFireBall:
        BurstFireball(shot, DustID::Torch, 30);
        return true;
    case CultistBossFireBallClone:
        BurstFireball(shot, DustID::Shadowflame, 20);
        return true;
    case StardustJellyfishSmall:
        BurstJellyfish(shot);
        return true;
    case VaDuzAziFlask:
        BreakStenchFlask(shot);
        return true;
    case PhantasmalEye:
        SoundEngine::PlaySound(SoundID::Zombie, shot.position, 103);
        BurstAround(shot, 144, {4, DustID::Vortex, 40, 0, 3, 100, 2, 1});
        return true;
    case PhantasmalSphere:
        BurstSphere(shot);
        return true;
    case SaucerMissile:
        PlayBlast(shot);
        BurstAround(shot, 112, {4, DustID::GoldFlame, 40, 0, 3, 100, 2, 1});
        return true;
    case VortexBeaterRocket:
        PlayBlast(shot);
        BurstAround(shot, 80, {4, DustID::Vortex, 40, 200, 2, 200, 1.2f, 1});
        return true;
    case Celeb2Rocket:
    case Celeb2RocketExplosive:
        BurstIntoFirework(shot, 128);
        return true;
    case Celeb2RocketLarge:
    case Celeb2RocketExplosiveLarge:
        BurstIntoFirework(shot, 240);
        return true;
    case ChargedBlasterOrb:
    case MonkStaffT3_AltShot:
        BurstOrb(shot);
        return true;
    case Meteor1:
    case Meteor2:
    case Meteor3:
        BurstMeteor(shot);
        return true;
    default:
        return false;
    }
}

} // namespace sod
