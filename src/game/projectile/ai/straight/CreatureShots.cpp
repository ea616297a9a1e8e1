// The trails, lights and bursts of the straight flyers that creatures, traps and bosses fire.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPCPool.h"
#include "game/projectile/ai/straight/Members.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/RandomUtils.h"

namespace sod::ProjectileAI {
namespace {

// Spit and webs.

void TrailWeb(Projectile& web) {
    // One strand comes on every call. The sound and the burst below are for the launch alone.
    Emit(web, {.type = DustID::Web, .pace = 0.25f, .push = web.velocity * 0.75f, .noGravity = true});
    if (!IsLaunchingLocally(web)) {
        return;
    }

    SoundEngine::PlaySound(SoundID::Item17, web.position);
    for (int i = 0; i < 20; i++) {
        Dust& strand = Emit(web, {.type = DustID::Web, .pace = 0.25f, .push = web.velocity, .noGravity = true});
        // The upper bound is exclusive, so the roll runs from -50 to 50 and the factor from 0.5 to
        // 1.5. Each axis has its own roll, which spreads the strands in direction as well as in
        // speed.
        strand.velocity.X *= 1 + 0.01f * Main::rand().Next(-50, 51);
        strand.velocity.Y *= 1 + 0.01f * Main::rand().Next(-50, 51);
    }
}

void TrailSalamanderSpit(Projectile& spit) {
    // The place is halfway between the centre and the top left corner. For a spit 16 wide and high
    // at (100, 100), whose centre is (108, 108), that is (104, 104).
    Emit(2, spit,
         {.type = DustID::JunglePlants,
          .speed = spit.velocity,
          .alpha = 100,
          .pace = 0.25f,
          .push = spit.velocity * 0.5f,
          .place = (spit.Center() + spit.position) / 2,
          .size = 1.2f,
          .noGravity = true});
}

/// A drop that follows the shot at most of its speed.
Dust& Dribble(const Projectile& shot, int type) {
    // A quarter of the shot's velocity through the pace and half through the push make about three
    // quarters: a shot at speed 8 sheds drops at about 6. The drop is returned by reference
    // because the callers go on to change its position, scale or gravity.
    return Emit(shot, {.type = type,
                       .speed = shot.velocity,
                       .alpha = 100,
                       .pace = 0.25f,
                       .push = shot.velocity / 2,
                       .place = shot.Center(),
                       .size = 1.2f});
}

void DribbleVapour(const Projectile& shot, std::initializer_list<int> types) {
    for (int i = 0; i < 2; i++) {
        // The type is drawn afresh for each drop, so one step can show two kinds. A type that is
        // listed twice comes up twice as often.
        Dust& drop = Dribble(shot, Main::rand().NextFromList(types));
        drop.noGravity = true;
        drop.noLight = true;
    }
}

void TrailAcid(Projectile& acid) {
    // Acid fills two of the three places, so about two drops in three are acid.
    DribbleVapour(acid, {DustID::Vortex, DustID::Acid, DustID::Acid});
}

void TrailDrakinBreath(Projectile& shot) {
    if (IsLaunchingLocally(shot)) {
        for (int i = 0; i < 8; i++) {
            // Chosen inside the loop, so that a single burst mixes both dusts. The odds are even
            // here, while the trail below favours Shadowflame two to one.
            const int type = Main::rand().NextFromList({DustID::Shadowflame, DustID::PurpleTorch});
            Splash(shot, 3, {.type = type, .size = 1.5f, .fadeIn = 1.2f, .noGravity = true, .noLight = true}, 1);
        }
    }
    DribbleVapour(shot, {DustID::Shadowflame, DustID::Shadowflame, DustID::PurpleTorch});
}

void TrailOgreSpit(Projectile& spit) {
    for (int i = 0; i < 2; i++) {
        // Each drop is left out one time in five, which makes 1.6 drops a step on average and
        // keeps the trail uneven.
        if (OneIn(5)) {
            continue;
        }

        Dust& drop = Dribble(spit, Main::rand().NextFromList({DustID::TintableDust, DustID::ToxicBubble}));
        drop.scale = 0.4f * Main::rand().NextFloat() + 0.8f;
        // The vector reaches two widths from the drop, and the random share on the next line pulls
        // it back. A spit 10 wide scatters its drops up to 20 pixels away, more thickly near the
        // middle because the distance, not the area, is uniform.
        const Vector2 outward = Main::rand().NextVector2Unit() * (2.0f * spit.width);
        drop.position += outward * Main::rand().NextFloat();
        drop.noLight = true;
        // The type has to be read back from the drop, since it was picked at random in the call
        // above. The green tint is for the tintable dust alone.
        if (drop.type == DustID::TintableDust) {
            drop.color = {80, 170, 40, 120};
        }
    }
}

// Takes a corner instead of reading the shot's position, so that TrailNautilusBlood can also bleed
// from places where the shot has been.
void Bleed(const Projectile& shot, Vector2 corner) {
    Dust& drop = Dribble(shot, DustID::Blood);
    // Replaces the place that Dribble chose. The drop lands between the body's centre and two
    // steps of flight ahead of it: at a velocity of (10, 0), 0 to 20 pixels to the right.
    drop.position = corner + shot.Size() / 2 + shot.velocity * (2 * Main::rand().NextFloat());
}

void TrailBloodShot(Projectile& shot) {
    if (IsLaunchingLocally(shot)) {
        SoundEngine::PlaySound(SoundID::Item17, shot.Center());
        Splash(shot, 3, {.type = DustID::Blood, .size = 1.5f, .fadeIn = 1.7f});
    }
    Bleed(shot, shot.position);
    Bleed(shot, shot.position);
}

void TrailNautilusBlood(Projectile& shot) {
    if (IsLaunchingLocally(shot)) {
        SoundEngine::PlaySound(SoundID::Item171, shot.Center());
        Splash(shot, 2, {.type = DustID::Blood, .size = 0.9f, .fadeIn = 1.1f});
    }
    Bleed(shot, shot.position);
    Bleed(shot, shot.position);
    // An old position of zero has not been filled yet. Stopping there keeps blood from appearing
    // at the world's origin while the shot is young.
    for (int i = 1; i < shot.oldPos.Count() && shot.oldPos[i] != Vector2::Zero; i++) {
        // Rolled for each old position, so a trail of nine sheds about three drops a step besides
        // the two above.
        if (OneIn(3)) {
            Bleed(shot, shot.oldPos[i]);
        }
    }
}

// Bolts and lasers.

void AnimateBolt(Projectile& bolt) {
    // Holds each frame for 3 ticks. ShowZap shares this with the two bolts that have no other
    // effect in flight.
    Animate(bolt, 3, 4);
}

void ShowZap(Projectile& zap) {
    if (IsLaunching(zap)) {
        SoundEngine::PlaySound(SoundID::Siege_LightningBugZap, zap.position);
        for (int i = 0; i < 8; i++) {
            Dust& spark = Emit(zap, {.type = DustID::WitherLightning,
                                     .push = zap.velocity * 0.65f,
                                     .size = 0.6f,
                                     .fadeIn = 0.8f,
                                     .noGravity = true,
                                     .noLight = true});
            // Moves each spark three steps along its own velocity, so that the burst is already
            // open when it first shows.
            spark.position += spark.velocity * 3;
        }
    }
    AnimateBolt(zap);
}

void ShowDoom(Projectile& orb) {
    Animate(orb, 12);
    if (OneIn(2)) {
        // A random direction, 8 pixels long. The mote's place multiplies it by the orb's scale, so
        // the ring grows with the orb: at scale 1.5 the motes appear 12 pixels from the centre.
        const Vector2 rim = Utils::RotatedByRandom(Vector2::UnitY, ToDouble(MathHelper::TwoPi)) * 8;
        Dust& mote = Emit(orb.Center() - rim, {.type = DustID::Granite,
                                               .pace = 0,
                                               .place = orb.Center() - rim * orb.scale,
                                               .fadeIn = 0.5f,
                                               .noGravity = true});
        // Between 0.5 and 1.5, set after the emission because it is rolled apart from the other
        // settings.
        mote.scale = Main::rand().NextFloat() + 0.5f;
    }
}

void ShowPhantasmalBolt(Projectile& bolt) {
    const Vector2 core = bolt.Center() - Vector2(4, 4);
    // With a pace of 0 the random drift is dropped and the push alone remains, so the mote travels
    // along with the bolt.
    Emit(core, {.type = DustID::Vortex,
                .alpha = 100,
                .pace = 0,
                .push = bolt.velocity,
                .size = 0.8f,
                .noGravity = true,
                .noLight = true});
    Animate(bolt, 9, 5);
    if (IsLaunching(bolt)) {
        SoundEngine::PlaySound(OneIn(2) ? SoundID::Item124 : SoundID::Item125, bolt.position);
        // Throws 5 to 9 motes, as the upper bound is exclusive. Y grows downward, so taking away
        // UnitY lifts them: a bolt flying right pushes its motes by (2, -1).
        Emit(Main::rand().Next(5, 10), core,
             {.type = DustID::Vortex,
              .alpha = 100,
              .push = WithLength(bolt.velocity, 2) - Vector2::UnitY,
              .noGravity = true});
    }
}

void TrailNebulaLaser(Projectile& laser) {
    for (int i = 0; i < 5; i++) {
        // Spreads five motes back along one step of flight, which closes the gaps behind a fast
        // laser. At speed 20 they sit 0, 4, 8, 12 and 16 pixels back. The divisor must be a float,
        // since whole division would give 0 each time.
        Emit(DustArea(laser).Moved(laser.velocity * (i / -5.0f)),
             {.type = DustID::PinkTorch, .alpha = 100, .pace = 0, .size = 0.8f, .noGravity = true, .noLight = true});
    }
}

void FlashVortexMuzzle(Projectile& laser) {
    // The sound delay doubles as a mark that the flash has been shown. It is 0 on the first call
    // and -1 from then on, so the flash comes once for each laser.
    if (laser.soundDelay != 0) {
        return;
    }

    // A delay below 0 is never counted down.
    laser.soundDelay = -1;
    SoundEngine::PlaySound(SoundID::Item36, laser.position);
    for (int i = 0; i < 5; i++) {
        // The first mote leads at a speed of 12 to 20. The other four get 0 to 12 and trail behind
        // it.
        const bool leads = i == 0;
        Vector2 velocity =
            WithLength(laser.velocity, leads ? 8 * Main::rand().NextFloat() + 12 : 12 * Main::rand().NextFloat());
        // The factor of 0 keeps the leading mote exactly on the line of fire, while the others
        // stray by up to 3 to any side.
        velocity += Main::rand().NextVector2Circular(1, 1) * (leads ? 0 : 3);
        Emit({laser.Center(), 8, 8}, {.type = DustID::Vortex,
                                      .alpha = 100,
                                      .scale = 0.5f * Main::rand().NextFloat() + 1,
                                      .pace = 0,
                                      .push = velocity,
                                      .place = laser.Center(),
                                      .noGravity = true});
    }
}

void SoundDarkBolt(Projectile& bolt) {
    if (IsLaunchingLocally(bolt)) {
        SoundEngine::PlayTrackedSound(SoundID::Siege_DarkMageAttack, bolt.Center());
    }
}

// Spikes, stingers and gel.

void TrailIceSpike(Projectile& spike) {
    // An alpha of 0 is fully opaque, so a spike that is still fading in leaves no snow.
    if (spike.alpha == 0) {
        // Starts three more steps of flight behind the last position, which at speed 6 is 18
        // pixels, so that the snow stays clear of the spike.
        Emit({spike.oldPosition - spike.velocity * 3, spike.width, spike.height},
             {.type = DustID::Snow, .alpha = 50, .pace = 0.5f, .noGravity = true, .noLight = true});
    }
}

void TrailJungleSpike(Projectile& spike) {
    if (spike.alpha == 0) {
        // Uses the last position as it is, so this dust follows closer than the snow of the ice
        // spike.
        Emit({spike.oldPosition, spike.width, spike.height}, {.type = DustID::Pottery,
                                                              .alpha = 100,
                                                              .scale = 0.5f,
                                                              .pace = 0.15f,
                                                              .fadeIn = 0.8f,
                                                              .noGravity = true,
                                                              .noLight = true});
    }
}

void PickSpikeLook(Projectile& spike) {
    PickLookOnce(spike, 3);
}

void TrailGel(Projectile& gel) {
    // Nothing drips until the gel is fully opaque, and then on about one step in three.
    if (gel.alpha != 0 || !OneIn(3)) {
        return;
    }

    const bool royal = gel.type == ProjectileID::QueenSlimeGelAttack;
    // Only the spiked slime's shot has a fixed blue. The other two gels in the table ask for the
    // Queen Slime's dust colour, though just one of them counts as royal.
    const Color tint =
        gel.type == ProjectileID::SpikedSlimeSpike ? Color(78, 136, 255) : NPC::AI_121_QueenSlime_GetDustColor();
    // Royal gel drips from an area grown by 8, and about half of its motes fall. For the other
    // gels the first half of the gravity test is true already, so all their motes float.
    Emit(DustArea(gel).Grown(royal ? 8 : 0).Moved(gel.velocity), {.type = DustID::TintableDust,
                                                                  .alpha = 50,
                                                                  .color = {tint, 150},
                                                                  .scale = 1.2f,
                                                                  .pace = 0.3f,
                                                                  .push = gel.velocity * 0.3f,
                                                                  .noGravity = !royal || OneIn(2)});
}

void TrailHoney(Projectile& stinger) {
    // One step back along the flight. The steady drip and both launch bursts use this same area.
    const DustArea behind = DustArea(stinger).Moved(-stinger.velocity);
    if (OneIn(2)) {
        Emit(behind, {.type = DustID::t_Honey, .scale = 0.9f, .noGravity = true});
    }
    if (IsLaunchingLocally(stinger)) {
        // Two bursts make up the launch: twenty motes are pushed along with the stinger, and ten
        // more get a doubled pace and no push, so they fly apart in any direction.
        Emit(20, behind, {.type = DustID::t_Honey, .scale = 1.3f, .push = stinger.velocity * 0.75f, .noGravity = true});
        Emit(10, behind, {.type = DustID::t_Honey, .scale = 1.3f, .pace = 2, .noGravity = true});
    }
}

void TrailStinger(Projectile& stinger) {
    Emit(stinger, {.type = DustID::CorruptGibs, .scale = 0.9f, .noGravity = true});
}

void BurstFromCactus(Projectile& spike) {
    if (IsLaunchingLocally(spike)) {
        // The burst sits one step behind the spike, toward the place it left. After the launch the
        // spike sheds nothing.
        Emit(5, DustArea(spike).Moved(-spike.velocity),
             {.type = DustID::JunglePlants, .scale = 1.1f, .pace = 1.5f, .noGravity = true});
    }
}

// Fire.

void TrailExhaust(Projectile& shot) {
    if (shot.alpha != 0) {
        return;
    }

    const bool missile = shot.type == ProjectileID::Missile;
    // A box 4 by 4 whose lower edge runs through the centre, set back by half a step of flight.
    const DustArea nozzle(shot.Center() - Vector2(2, 4) - shot.velocity * 0.5f, 4, 4);
    const Vector2 carry = shot.velocity * 0.25f;
    // Flames come on two steps in three and smoke on one in four. The rolls are separate, so a
    // step can show both or neither.
    if (!OneIn(3)) {
        Dust& flame = Emit(
            nozzle,
            {.type = DustID::Torch, .alpha = 100, .pace = 0.2f, .push = carry, .noGravity = true, .noLight = true});
        // Next(10) gives 0 to 9, so a missile's flame is scaled by 1.3 to 1.75 and that of the
        // flaming wood by 1.2 to 1.65.
        flame.scale *= 0.05f * Main::rand().Next(10) + (missile ? 1.3f : 1.2f);
    }
    if (OneIn(4)) {
        Dust& smoke = Emit(nozzle, {.type = DustID::Smoke,
                                    .alpha = 100,
                                    .scale = 0.5f,
                                    .pace = 0.05f,
                                    .push = missile ? carry : Vector2::Zero});
        // Gives 0.6 to 1.0 for a missile and 0.5 to 0.7 for the wood.
        smoke.fadeIn = missile ? 0.1f * Main::rand().Next(5) + 0.6f : 0.05f * Main::rand().Next(5) + 0.5f;
    }
}

void ShowDragonFireball(Projectile& fireball) {
    if (IsLaunchingLocally(fireball)) {
        SoundEngine::PlayTrackedSound(SoundID::Siege_ZedidFireballShot, fireball.Center());
    }
    BurnAsDragonFireball(fireball);
}

/// Nothing shows until the flames are clear of their caster.
void BurnShadowflames(Projectile& flames) {
    constexpr float kHiddenSteps = 6;
    // Reads the count before raising it, so the first call sees 0 and the seventh sees 6.
    const float steps = flames.localAI[0]++;
    // Tests for equality, so the sound and the large puff come once. The same step also passes the
    // test below and adds the first three motes of the steady trail.
    if (steps == kHiddenSteps) {
        SoundEngine::PlaySound(SoundID::Item8, flames.position);
        Emit(40, flames,
             {.type = DustID::CursedSkull,
              .alpha = 100,
              .scale = 1.2f,
              .pace = 3,
              .push = flames.velocity * 0.75f,
              .noGravity = true});
    }
    if (steps >= kHiddenSteps) {
        Emit(3, flames,
             {.type = DustID::CursedSkull,
              .speed = flames.velocity * 0.2f,
              .alpha = 100,
              .scale = 1.4f,
              .pace = 0.6f,
              .noGravity = true});
    }
}

// Frost.

/// Fades in and grows, then fades out and shrinks, over and over. The phase is 1 while it fades out.
void Pulse(Projectile& shot, float& phase) {
    // A phase of 0 or 2 fades in, so a shot whose phase was never set starts by appearing.
    const int way = phase == 1 ? -1 : 1;
    shot.scale += way * 0.01f;
    // The clamp lets alpha land exactly on the ends that are tested below. Fading in from 120 it
    // goes 70, 20, 0; without the clamp it would pass from 20 to -30 and never turn round.
    shot.alpha = Clamp(shot.alpha - way * 50, 0, kInvisible);
    if (shot.alpha == 0) {
        phase = 1;
    } else if (shot.alpha == kInvisible) {
        phase = 2;
    }
}

void FlyFrostShard(Projectile& shard) {
    // ai[0] carries the frame for a shard, so its phase is kept in localAI[0].
    shard.frame = ToInt(shard.ai[0]);
    // The shard's own gravity: 50 steps add 10 to its downward speed.
    shard.velocity.Y += 0.2f;
    Pulse(shard, shard.localAI[0]);
}

void FlyFrostWave(Projectile& wave) {
    // The mark for the sound needs a slot of its own, because the wave keeps its phase in ai[0].
    if (FirstTime(wave.localAI[1])) {
        SoundEngine::PlaySound(SoundID::Item8, wave.position);
    }
    Pulse(wave, wave.ai[0]);
}

// mostPace is the largest share of the rubble's velocity that a flake can take, and scatter is the
// radius of its random drift, where 0 means none.
Dust& KickUpSnow(const Projectile& rubble, float mostPace, float scatter) {
    const Vector2 place = rubble.Center() + Main::rand().NextVector2Circular(24, 24);
    Vector2 velocity = Main::rand().NextVector2Circular(scatter, scatter);
    // The share runs from 0.2 to mostPace. With 0.7 and rubble at speed 10, a flake carries 2 to 7
    // of it.
    velocity += rubble.velocity * MathHelper::Lerp(0.2f, mostPace, Main::rand().NextFloat());
    // A small drift that is added even when scatter is 0, so that those flakes do not all fly in
    // line.
    velocity += Main::rand().NextVector2Circular(0.5f, 0.5f);
    Dust& snow = Dust::NewDustPerfect(place, DustID::Cloud, velocity);
    snow.scale = 0.5f * Main::rand().NextFloat() + 0.8f;
    return snow;
}

void ShowRubble(Projectile& rubble) {
    rubble.frame = ToInt(rubble.ai[1]);
    if (IsLaunchingLocally(rubble)) {
        for (int i = 0; i < 5; i++) {
            // Each round throws one flake that may be fast and keeps close to the line of flight,
            // and one that is slower and more scattered, ten flakes in all.
            KickUpSnow(rubble, 0.7f, 0);
            KickUpSnow(rubble, 0.5f, 2).fadeIn = 1;
        }
    }
}

constexpr Vector3 kExhaustLight{0.9f, 0.6f, 0.2f};

// One row for each projectile type, and the field that holds a function decides at which stage it
// runs. A row may give a light and no function, as the two lasers of the ray gunner and the walker
// do. Functions shared by several rows, such as TrailGel and TrailExhaust, tell the shots apart by
// type. Designated initializers must keep the order in which FlyerMember declares its fields.
constexpr FlyerMember kMembers[] = {
    {.type = ProjectileID::WebSpit, .inFlight = TrailWeb},
    {.type = ProjectileID::SalamanderSpit, .inFlight = TrailSalamanderSpit},
    {.type = ProjectileID::VortexAcid, .inFlight = TrailAcid},
    {.type = ProjectileID::SiegeDrakinShot, .inFlight = TrailDrakinBreath},
    {.type = ProjectileID::SiegeOgreSpit, .inFlight = TrailOgreSpit},
    {.type = ProjectileID::BloodShot, .inFlight = TrailBloodShot},
    {.type = ProjectileID::BloodNautilusShot, .inFlight = TrailNautilusBlood},
    {.type = ProjectileID::BrainScramblerBolt, .inFlight = AnimateBolt, .light = {0.3f, 1.1f, 0.5f}},
    {.type = ProjectileID::MartianTurretBolt, .inFlight = AnimateBolt, .light = {0.3f, 0.8f, 1.1f}},
    {.type = ProjectileID::SiegeLightningBugZap, .inFlight = ShowZap, .light = {0.5f, 0.2f, 1.1f}},
    {.type = ProjectileID::RayGunnerLaser, .light = {0.4f, 0.1f, 0.2f}},
    {.type = ProjectileID::MartianWalkerLaser, .light = {0.15f, 0.15f, 0.4f}},
    {.type = ProjectileID::AncientDoomProjectile, .inFlight = ShowDoom, .light = {0.4f, 0.1f, 0.3f}},
    {.type = ProjectileID::PhantasmalBolt, .inFlight = ShowPhantasmalBolt},
    {.type = ProjectileID::NebulaLaser, .inFlight = TrailNebulaLaser, .light = {0.4f, 0.2f, 0.4f}},
    {.type = ProjectileID::VortexLaser, .inFlight = FlashVortexMuzzle, .light = {0.1f, 0.3f, 0.4f}},
    {.type = ProjectileID::SiegeDarkMageBolt, .inFlight = SoundDarkBolt},
    {.type = ProjectileID::IceSpike, .beforeFading = TrailIceSpike},
    {.type = ProjectileID::JungleSpike, .beforeFading = TrailJungleSpike},
    {.type = ProjectileID::QueenSlimeMinionBlueSpike, .inFlight = PickSpikeLook},
    {.type = ProjectileID::SpikedSlimeSpike, .beforeFading = TrailGel},
    {.type = ProjectileID::QueenSlimeGelAttack, .beforeFading = TrailGel},
    {.type = ProjectileID::VolatileGelatinBall, .beforeFading = TrailGel},
    {.type = ProjectileID::QueenBeeStinger, .inFlight = TrailHoney},
    {.type = ProjectileID::Stinger, .inFlight = TrailStinger},
    {.type = ProjectileID::RollingCactusSpike, .inFlight = BurstFromCactus},
    {.type = ProjectileID::Missile, .inFlight = TrailExhaust, .light = kExhaustLight},
    {.type = ProjectileID::FlamingWood, .inFlight = TrailExhaust, .light = kExhaustLight},
    {.type = ProjectileID::SiegeZedidFireball, .inFlight = ShowDragonFireball},
    {.type = ProjectileID::Shadowflames, .inFlight = BurnShadowflames},
    {.type = ProjectileID::FrostShard, .inFlight = FlyFrostShard},
    {.type = ProjectileID::FrostWave, .inFlight = FlyFrostWave},
    {.type = ProjectileID::RuruzedivRangedProjectile, .inFlight = ShowRubble},
};

} // namespace

// The span points at a constant array with static storage, so it stays valid for the whole run and
// its rows cannot be changed through it.
std::span<const FlyerMember> CreatureShots() {
    return kMembers;
}

} // namespace sod::ProjectileAI
