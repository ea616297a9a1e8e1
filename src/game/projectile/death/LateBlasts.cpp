// Strong weapons' shots, which burst with a blast of their own.
#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/Gore.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Shots.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Views.h"
#include "game/projectile/death/Blasts.h"
#include "game/projectile/death/Deaths.h"
#include "game/projectile/death/Scatter.h"
#include "game/projectile/death/Shards.h"
#include "game/state/Palette.h"
#include "game/state/RandomUtils.h"
#include "game/state/View.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileDeaths;
using namespace ProjectileID;
using namespace Utils;

// Bursts strong weapons' shots with dust, sound and, for many, damage. DieInLateBlast picks the
// routine by type, and its true tells Projectile::Kill to look no further. Damage goes through
// Blast, through BlastEverything, which lifts the limit on hits first, or straight through Damage.
// New projectiles are made behind IsOwnedHere, so one machine creates them. The nebula pieces hand
// their colour on as a dust id, from orb or shot to shard, and a shard crumbles in the colour it
// was thrown with.
void BlastEverything(Projectile& shot, int side) {
    shot.penetrate = shot.maxPenetrate = -1;
    Blast(shot, side);
}

// The arcane orb.

void ThrowOrbShards(const Projectile& orb, int count, int dustType, float steepest, int slowest, int fastest) {
    for (int i = 0; i < count; i++) {
        const Vector2 offset = RandomVector2(Main::rand(), -30, 30);
        Vector2 way = RandomWay();
        // Positive Y points down, so a way that dips further than steepest is mirrored upwards:
        // with a limit of 0.2, a Y of 0.6 becomes -0.6 while 0.1 stays.
        if (way.Y > steepest) {
            way.Y = -way.Y;
        }
        // Speeds are whole tenths with both ends included, so 70 and 100 give 7.0 to 10.0.
        const float speed = Main::rand().Next(slowest, fastest + 1) * 0.1f;
        // A shard carries 65 percent of the orb's damage, so 200 gives 130. The dust id travels as
        // a float in the last argument, for the shard's own death to read.
        Projectile::NewProjectile(orb.GetProjectileSource_FromThis(), orb.Center() + offset, way * speed,
                                  NebulaArcanumExplosionShotShard, ToInt(orb.damage * 0.65), orb.knockBack * 0.8f,
                                  orb.owner, ToFloat(dustType));
    }
}

void BreakOrb(const Projectile& orb) {
    for (Projectile& satellite : Main::projectile) {
        // orbSlot ties a satellite to its orb by pool index, so the orb must still hold its slot
        // here, which Kill ensures by clearing active last.
        if (satellite.active && satellite.type == NebulaArcanumSubshot &&
            NebulaOrbiterView{satellite}.orbSlot() == orb.whoAmI) {
            satellite.Kill();
        }
    }
    // Each set has 5 to 8 shards, and the two take opposite colours. The first flies faster and is
    // turned upwards sooner; the second is slower and may dip more.
    const int risers = Main::rand().Next(5, 9);
    const int strays = Main::rand().Next(5, 9);
    const bool isRubyFirst = OneIn(2);
    ThrowOrbShards(orb, risers, isRubyFirst ? DustID::GemRuby : DustID::GemAmethyst, 0.2f, 70, 100);
    ThrowOrbShards(orb, strays, isRubyFirst ? DustID::GemAmethyst : DustID::GemRuby, 0.4f, 40, 80);
}

// Strikes first, then builds the look in layers: granite, purple and ruby motes through the disc,
// and a rim around them. BreakOrb is left to the owner because it creates projectiles.
void BurstOrb(Projectile& orb) {
    BlastEverything(orb, 176);
    PlayBlast(orb);
    Scatter(4, orb, InDisc, {.type = DustID::Granite, .alpha = 100, .scale = 1.5f});
    Scatter(30, orb, InDisc, {.type = DustID::PurpleTorch, .alpha = 200, .scale = 3.7f, .pace = 3, .noGravity = true});
    Scatter(30, orb, InDisc,
            {.type = DustID::GemRuby,
             .alpha = 100,
             .color = Color::Crimson * 0.5f,
             .scale = 1.5f,
             .pace = 2,
             .fadeIn = 1,
             .noGravity = true});
    Scatter(10, orb, OnRim, {.type = DustID::PurpleTorch, .scale = 2.7f, .pace = 3, .noGravity = true});
    Scatter(10, orb, OnRim, {.type = DustID::Granite, .scale = 1.5f, .pace = 3, .noGravity = true});
    PuffCloudInDisc(orb);
    PuffCloudInDisc(orb);
    if (IsOwnedHere(orb)) {
        BreakOrb(orb);
    }
}

void SplitOrbShot(const Projectile& shot) {
    Play(shot, SoundID::Item50);
    Crumble(shot, 20, ToInt(NebulaShotView{shot}.dustType()), kLargeCrumbs);
    if (IsOwnedHere(shot)) {
        // Three to five shards take the same dust id as this shot, so the colour carries on
        // through the split.
        ThrowShards(
            shot, Main::rand().Next(3, 6),
            {.type = NebulaArcanumExplosionShotShard, .damageShare = 0.8, .ai0 = NebulaShotView{shot}.dustType()});
    }
}

// The blazes.

struct Blaze {
    // One is drawn for each mote. The list does not own its elements, so a Blaze should live no
    // longer than the call it is written in.
    std::initializer_list<int> colors;
    int glint;
    float colorScale;
    float glintScale;
    float trailScale;
    // Share of the shot's travel per tick that is passed to the dust as a push; 0 would leave the
    // dust without one.
    float kick;
};

void BurstBlaze(Projectile& shot, const Blaze& blaze) {
    // Rotation 0 stands for pointing up, so a quarter turn is taken off to get the direction: a
    // rotation of PiOver2 gives (1, 0), to the right.
    const Vector2 forward = ToRotationVector2(shot.rotation - MathHelper::PiOver2);
    // Extra updates move a shot several times a tick, so the speed is multiplied to match. Speed 6
    // with 2 extra updates and a kick of 0.5 gives a push of 9.
    const Vector2 kick = forward * (shot.velocity.Length() * (shot.extraUpdates + 1) * blaze.kick);
    PlayBlast(shot);
    BlastEverything(shot, 50);
    // Asks for one mote per call because the look is worked out once for each call. A single call
    // for 40 would give them all the same colour and push.
    for (int i = 0; i < 40; i++) {
        Scatter(1, shot, InDisc,
                {.type = SelectRandom(Main::rand(), blaze.colors),
                 .alpha = 200,
                 .scale = blaze.colorScale,
                 .pace = 3,
                 .push = kick * Main::rand().NextFloat(),
                 .noGravity = true});
        Scatter(1, shot, InDisc,
                {.type = blaze.glint,
                 .alpha = 100,
                 .color = Color::Crimson * 0.5f,
                 .scale = blaze.glintScale,
                 .pace = 2,
                 .push = kick * Main::rand().NextFloat(),
                 .fadeIn = 1,
                 .noGravity = true});
    }
    for (int i = 0; i < 20; i++) {
        // Rim motes get 0.6 to 1.2 of the kick, against 0 to 1 in the disc, so the ring is carried
        // along while some of the disc lags behind.
        Scatter(1, shot, OnRim, shot.width * 2 / 3.0f,
                {.type = blaze.glint,
                 .scale = blaze.trailScale,
                 .pace = 0.5f,
                 .push = kick * (0.6f + Main::rand().NextFloat() * 0.6f),
                 .noGravity = true});
    }
}

// Fires of the sun.

void BurstSpear(const Projectile& spear) {
    // Two recorded positions get dust, which stretches the flare along the flight; oldPos must
    // hold at least four entries.
    for (const int step : {0, 3}) {
        const DustArea area(spear.oldPos[step], spear.width, spear.height);
        for (int i = 0; i < 5; i++) {
            Emit(area, {.type = SelectRandom(Main::rand(), {DustID::Torch, DustID::SolarFlare, DustID::OrangeTorch}),
                        .speed = {spear.direction * 2.5f, -2.5f},
                        .alpha = 200,
                        .pace = 2.4f})
                .scale += Main::rand().NextFloat();
        }
    }
    if (IsOwnedHere(spear)) {
        // The explosion's knockback is a fixed 10, whatever the spear carried, and its ai1 is
        // drawn from 0.85 up to 2.
        Spawn(spear, {.type = DaybreakExplosion,
                      .damage = spear.damage,
                      .knockBack = 10,
                      .ai1 = 0.85f + Main::rand().NextFloat() * 1.15f});
    }
}

/// In the colour of its owner's armour.
void FlareUp(const Projectile& shield, int count, Placement place, const DustLook& look) {
    const Player& owner = OwnerOf(shield);
    // Looked up once, as all the flames of one call share the owner's dye.
    ArmorShaderData* const dye = GameShaders::Armor.GetSecondaryShader(owner.ArmorSetDye(), &owner);
    for (int i = 0; i < count; i++) {
        Dust& flame = Emit(shield, look);
        // Emit has already put the flame somewhere; this moves it to the spot in the disc or on
        // the rim that place picks.
        flame.position = place(shield, ToFloat(shield.width));
        flame.shader = dye;
    }
}

void BurstShield(Projectile& shield) {
    // Lifts the limit on hits as BlastEverything does, but the strike then goes straight through
    // Damage, with no blast side given.
    shield.penetrate = shield.maxPenetrate = -1;
    shield.Damage();
    PlayBlast(shield);
    Scatter(4, shield, InDisc, {.type = DustID::Smoke, .alpha = 100, .scale = 1.5f});
    FlareUp(shield, 30, InDisc, {.type = DustID::Torch, .alpha = 200, .scale = 3.7f, .pace = 3, .noGravity = true});
    FlareUp(shield, 30, InDisc,
            {.type = DustID::Torch, .alpha = 100, .scale = 1.5f, .pace = 2, .fadeIn = 2.5f, .noGravity = true});
    FlareUp(shield, 10, OnRim, {.type = DustID::Torch, .scale = 2.7f, .pace = 3, .noGravity = true});
    Scatter(10, shield, OnRim, {.type = DustID::Smoke, .scale = 1.5f, .pace = 3, .noGravity = true});
    PuffCloudInDisc(shield);
    PuffCloudInDisc(shield);
}

// Bolts and flames of the dark.

void BurstBlackBolt(Projectile& bolt) {
    // The dust starts within this smaller core, not across the whole blast side of 160.
    constexpr float kCore = 40;
    BlastEverything(bolt, 160);
    PlayBlast(bolt);
    Scatter(4, bolt, InDisc, kCore, {.type = DustID::Granite, .alpha = 100, .scale = 1.5f});
    // The last argument is drawn from 2 to 6 for each mote, hence one per call; the groups below
    // share a fixed value.
    for (int i = 0; i < 20; i++) {
        Scatter(
            1, bolt, InDisc, kCore,
            {.type = DustID::PurpleTorch, .alpha = 200, .scale = 3.7f, .pace = 3, .noGravity = true, .noLight = true},
            2 + Main::rand().NextFloat() * 4);
    }
    Scatter(20, bolt, InDisc, kCore,
            {.type = DustID::PurpleTorch,
             .alpha = 100,
             .color = Color::Crimson * 0.5f,
             .scale = 1.5f,
             .pace = 2,
             .fadeIn = 1,
             .noGravity = true,
             .noLight = true},
            8);
    Scatter(20, bolt, OnRim, kCore,
            {.type = DustID::PurpleTorch, .scale = 2.7f, .pace = 3, .noGravity = true, .noLight = true}, 2);
    Scatter(70, bolt, OnRim, kCore, {.type = DustID::Granite, .scale = 1.5f, .pace = 3, .noGravity = true}, 3);
}

void BurstCurse(Projectile& curse) {
    // Set before Blast, so the burst uses this number and not the damage the curse had in flight.
    curse.damage = Main::expertMode() ? 22 : 30;
    Blast(curse, 60);
    PlayBlast(curse);
    Scatter(4, curse, InDisc, {.type = DustID::Smoke, .alpha = 100, .scale = 1.5f});
    Scatter(20, curse, InDisc, {.type = DustID::Shadowflame, .scale = 2.5f, .pace = 2, .noGravity = true});
    Scatter(10, curse, OnRim, {.type = DustID::Smoke, .scale = 1.5f, .pace = 2, .noGravity = true});
}

void BurstSpiritFlame(Projectile& flame) {
    // A flame whose prey is negative has no target and goes out without sound, dust or damage.
    const bool isLit = SpiritFlameView{flame}.prey() >= 0;
    if (!isLit) {
        return;
    }
    constexpr int kRays = 15;
    Blast(flame, 80);
    PlayBlast(flame);
    // Two thirds of the width as it stands after Blast, so a width of 60 would give 40.
    const float core = flame.width * 2 / 3.0f;
    // Gives a value from least up to half a point more, so Glow(2) lies between 2 and 2.5.
    const auto Glow = [](float least) { return least + Main::rand().NextFloat() * 0.5f; };
    for (int ray = 1; ray <= kRays; ray++) {
        // Fifteen rays stand 24 degrees apart. Counting from 1 to 15 ends at the full turn, so no
        // direction is used twice. The random push length, 5 to 6.5, keeps the star slightly
        // ragged.
        const Vector2 way = ToRotationVector2(MathHelper::TwoPi * ray / kRays);
        Emit(flame, {.type = DustID::Shadowflame,
                     .pace = 0,
                     .push = way * (5 + Main::rand().NextFloat() * 1.5f),
                     .place = flame.Center(),
                     .size = Glow(2),
                     .fadeIn = Glow(1.5f),
                     .noGravity = true});
    }
    for (int i = 0; i < kRays; i++) {
        Scatter(1, flame, InDisc, core,
                {.type = DustID::Shadowflame, .pace = 2, .size = Glow(2), .fadeIn = Glow(0.5f), .noGravity = true});
    }
    for (int i = 0; i < 10; i++) {
        Scatter(1, flame, OnRim, core,
                {.type = DustID::Smoke, .scale = 1.5f, .pace = 1.5f, .fadeIn = Glow(0.5f), .noGravity = true});
    }
}

// Sparkles.

/// Three coloured sparks, a third of a turn apart.
struct SparkRing {
    Color tint;
    // Lowest share of the tint when it is mixed with white, from 0 to 1. At 0 a spark may be pure
    // white; at 0.5 it is at least half coloured.
    float leastTint;
    float speed;
    float moreSpeed;
    float scale;
};

void EmitSparkRing(const Projectile& shot, const SparkRing& ring, bool fromCentre) {
    // A random start keeps two rings on the same shot from lining up.
    const float start = Main::rand().NextFloat() * MathHelper::Pi;
    for (const float turn : {0.0f, 0.34f, 0.68f}) {
        const Vector2 way = ToRotationVector2(start + turn * MathHelper::TwoPi);
        const Vector2 spot(Main::rand().NextFloat() * shot.width, Main::rand().NextFloat() * shot.height);
        // Fits the roll into the range above leastTint: 0.5 with a roll of 0.4 gives 0.5 + 0.4 *
        // 0.5 = 0.7.
        const float tint = ring.leastTint + Main::rand().NextFloat() * (1 - ring.leastTint);
        Dust::NewDustPerfect(fromCentre ? shot.Center() : shot.position + spot, DustID::FireworksRGB,
                             way * (ring.speed + Main::rand().NextFloat() * ring.moreSpeed), 150,
                             Color::Lerp(Color::White, ring.tint, tint), ring.scale)
            .noGravity = true;
    }
}

void BurstTune(Projectile& star) {
    Emit(6, star, {.type = DustID::PinkMagic, .alpha = 150, .scale = 0.8f});
    // Pink sparks leave at 4 to 6 and orange ones at 2 to 3, so the two rings draw apart from the
    // same centre.
    EmitSparkRing(star, {Color::HotPink, 0.5f, 4, 2, 1}, /*fromCentre=*/true);
    EmitSparkRing(star, {Color::Orange, 0.5f, 2, 1, 1}, /*fromCentre=*/true);
    // The star gore is decoration and is skipped away from the screen; the blast below runs
    // regardless.
    if (IsNearScreen(star)) {
        Gore::NewGore(star.position, Main::rand().NextVector2CircularEdge(0.5f, 0.5f) * 3, GoreID::YellowStar);
    }
    ParticleOrchestrator::RequestParticleSpawn(true, ParticleOrchestraType::StellarTune,
                                               {.PositionInWorld = star.Center(), .MovementVector = {}}, star.owner);
    BlastEverything(star, 128);
}

// Sparks start at random spots in the pounce's box, not at its centre. The strike is a plain
// Damage call that leaves the limit on hits as it was.
void BurstPounce(Projectile& pounce) {
    EmitSparkRing(pounce, {Color::Gold, 0, 2, 0.5f, 0.4f}, /*fromCentre=*/false);
    EmitSparkRing(pounce, {Main::OurFavoriteColor, 0, 1, 0.5f, 0.7f}, /*fromCentre=*/false);
    pounce.Damage();
}

} // namespace

bool DieInLateBlast(Projectile& shot) {
    switch (shot.type) {
    case NebulaArcanum:
        BurstOrb(shot);
        return true;
    case NebulaArcanumExplosionShot:
        SplitOrbShot(shot);
        return true;
    // Satellites killed by BreakOrb come through here as well, each with its own crumble.
    case NebulaArcanumSubshot:
        Crumble(shot, 10, DustID::GemAmethyst, kSmallCrumbs);
        return true;
    case NebulaArcanumExplosionShotShard:
        Crumble(shot, 10, ToInt(NebulaShotView{shot}.dustType()), kSmallCrumbs);
        return true;
    case SandnadoHostileMark:
        Crumble(shot, 10, DustID::Sandnado, kSmallCrumbs);
        return true;
    case NebulaBlaze1:
        // The values follow the order of Blaze's fields. This one passes on the full kick with
        // small motes, while NebulaBlaze2 uses larger motes and half the kick.
        BurstBlaze(shot,
                   {{DustID::PinkTorch, DustID::PinkFairy, DustID::Gastropod, DustID::Chaos, DustID::CrystalPulse2},
                    DustID::CrystalPulse2,
                    1.7f,
                    0.8f,
                    2,
                    1});
        return true;
    case NebulaBlaze2:
        BurstBlaze(
            shot,
            {{DustID::PinkTorch, DustID::BlueTorch, DustID::GemSapphire}, DustID::GemSapphire, 3.7f, 1.5f, 2.2f, 0.5f});
        return true;
    case Daybreak:
        BurstSpear(shot);
        return true;
    case SolarCounter:
        BurstShield(shot);
        return true;
    case BlackBolt:
        BurstBlackBolt(shot);
        return true;
    case DesertDjinnCurse:
        BurstCurse(shot);
        return true;
    case SpiritFlame:
        BurstSpiritFlame(shot);
        return true;
    case SparkleGuitar:
        BurstTune(shot);
        return true;
    case WhiteTigerPounce:
        BurstPounce(shot);
        return true;
    default:
        return false;
    }
}

} // namespace sod
