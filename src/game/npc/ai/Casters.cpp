// Casters: they stand and cast a few times, then vanish and appear elsewhere around their target.
#include "game/npc/ai/Behaviours.h"

#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

// Runs casters on one counter, ai[0], that orders casts at set ticks and at its end has the host
// look for a new place to stand. An order starts a countdown in ai[1], and the spell leaves as
// this passes a fixed value. A chosen tile waits in ai[2] and ai[3] until the next tick, which
// begins with the jump. Spells, dust and timings come from a table keyed by type, and only the
// host spawns the spells.
constexpr float kFirstCycleStart = 500;
constexpr float kTeleportAt = 650;
// An order counts down from here and the spell leaves at kCastAt. The first step falls in the
// ordering tick itself, so a cast ordered at 100 leaves at 104.
constexpr float kCastTicks = 30;
constexpr float kCastAt = 25;
constexpr float kCurseTicks = 181;

/// One kind of caster and its spell.
struct School {
    int type;
    /// A creature, or a projectile if it has a speed.
    int spell;
    int dust = DustID::Torch;
    float dustScale = 2.5f;
    // A cast is ordered at every so many ticks of the cycle, the first time at `firstCast`.
    int castEvery = 100;
    int firstCast = 100;
    int lastCast = 300;
    /// Each cast comes so many times, 20 ticks apart.
    int volley = 1;
    /// How far into the cycle it moves on.
    float teleportAt = kTeleportAt;
    // Zero makes Cast summon a creature. The djinn has zero too, but Cast deals with it by type
    // before this is read.
    float speed = 0;
    float damage = 0;
};

// With a volley of 3, orders fall at 100, 120 and 140, then likewise from 200 and 300, so the last
// one at 340 is long done before the move at 540.
constexpr School Ragged(int type) {
    return {.type = type,
            .spell = ProjectileID::LostSoulHostile,
            .dust = DustID::SpiritHeal,
            .dustScale = 1.5f,
            .volley = 3,
            .teleportAt = 540,
            .speed = 4,
            .damage = 40};
}

constexpr School Necromancer(int type) {
    return {.type = type,
            .spell = ProjectileID::ShadowBeamHostile,
            .dust = DustID::ShadowBeam,
            .dustScale = 1,
            .castEvery = 50,
            .teleportAt = 450,
            .speed = 6,
            .damage = 30};
}

constexpr School Diabolist(int type) {
    return {.type = type,
            .spell = ProjectileID::InfernoHostileBolt,
            .dust = DustID::Inferno,
            .dustScale = 1.5f,
            .teleportAt = 401,
            .speed = 8,
            .damage = 40};
}

// The first row doubles as the fallback for a type that has no row.
constexpr School kSchools[] = {
    {.type = NPCID::FireImp, .spell = NPCID::BurningSphere},
    {.type = NPCID::GoblinSorcerer, .spell = NPCID::ChaosBall, .dust = DustID::Shadowflame},
    {.type = NPCID::DarkCaster, .spell = NPCID::WaterSphere, .dust = DustID::WaterMagic, .dustScale = 1.5f},
    {.type = NPCID::Tim, .spell = NPCID::ChaosBallTim, .dust = DustID::Shadowflame},
    {.type = NPCID::RuneWizard,
     .spell = ProjectileID::RuneBlast,
     .dust = DustID::Rune,
     .castEvery = 75,
     .firstCast = 75,
     .lastCast = 450,
     .speed = 10,
     .damage = 40},
    Ragged(NPCID::RaggedCaster),
    Ragged(NPCID::RaggedCasterOpenCoat),
    Necromancer(NPCID::Necromancer),
    Necromancer(NPCID::NecromancerArmored),
    Diabolist(NPCID::DiabolistRed),
    Diabolist(NPCID::DiabolistWhite),
    {.type = NPCID::DesertDjinn,
     .spell = ProjectileID::DesertDjinnCurse,
     .dust = DustID::Shadowflame,
     .castEvery = 180,
     .firstCast = 180,
     .lastCast = 180,
     .teleportAt = 360},
};

struct Caster {
    NPC& npc;
    const School& school;

    float& cycle() const { return npc.ai[0]; }
    float& castTicks() const { return npc.ai[1]; }
    /// The tile that it is about to stand on, while there is one.
    bool IsLeaving() const { return npc.ai[2] != 0 && npc.ai[3] != 0; }
    // A 0 on either axis reads as no destination, so passing an empty vector clears it.
    void SetDestination(Vector2 tile) const {
        npc.ai[2] = tile.X;
        npc.ai[3] = tile.Y;
    }
};

void Burst(const NPC& npc, const School& school) {
    constexpr int kMotes = 50;
    SoundEngine::PlaySound(SoundID::Item8, npc.position + npc.netOffset);
    const bool isNecromancer = school.dust == DustID::ShadowBeam;
    const bool isShadowy = IsAnyOf(npc.type, {NPCID::GoblinSorcerer, NPCID::Tim});
    for (int i = 0; i < kMotes; ++i) {
        const float scale = isShadowy ? Main::rand().Next(1, 3) : school.dustScale;
        Dust& mote = BodyDust(npc, school.dust, {}, isNecromancer ? 0 : 100, {}, scale);
        mote.velocity *= isNecromancer ? 2 : 3;
        mote.noGravity = !isNecromancer && (!isShadowy || mote.scale > 1);
        if (isNecromancer) {
            mote.scale = 1.4f;
        }
    }
}

void Teleport(Caster caster) {
    NPC& npc = caster.npc;
    if (npc.type == NPCID::RuneWizard) {
        npc.alpha = 255;
    }
    Burst(npc, caster.school);
    // Puts the middle of the body over the middle of the tile and the feet on its top edge. With
    // tiles of 16, tile 100, 50 and a body of 18 by 40 give X = 1600 - 9 + 8 = 1599 and Y = 800 -
    // 40 = 760.
    npc.position = Vector2(npc.ai[2] * kTileSize - npc.width / 2 + 8, npc.ai[3] * kTileSize - npc.height);
    npc.netOffset = {};
    npc.velocity = {};
    // Without this, IsLeaving would stay true and the jump would repeat every tick.
    caster.SetDestination({});
    Burst(npc, caster.school);
}

bool IsCastMoment(const School& school, int tick) {
    // Tests the tick itself, then the one 20 earlier for each further shot: in a volley of 3, tick
    // 140 becomes 120 and then 100, which is a cast tick.
    for (int repeat = 0; repeat < school.volley; ++repeat, tick -= 20) {
        if (IsBetween(tick, school.firstCast, school.lastCast) && tick % school.castEvery == 0) {
            return true;
        }
    }
    return false;
}

void AdvanceCycle(Caster caster) {
    NPC& npc = caster.npc;
    ++caster.cycle();
    if (npc.type == NPCID::FireImp && Main::getGoodWorld && NPC::AnyNPCs(NPCID::WallofFlesh)) {
        // The imps of the wall live twice as fast, and miss none of the even ticks on which they cast.
        caster.cycle() += ToInt(caster.cycle()) % 2 == 0 ? 0 : 1;
    }
    if (IsCastMoment(caster.school, ToInt(caster.cycle()))) {
        caster.castTicks() = npc.type == NPCID::DesertDjinn ? kCurseTicks : kCastTicks;
        npc.netUpdate = true;
    }
    // Kinds that leave early jump ahead to the common mark, so the host needs only one test: a
    // necromancer at 450 goes to 650. As the first cycle starts at 500, necromancers, diabolists
    // and the djinn look for a place in their very first tick.
    if (caster.cycle() >= caster.school.teleportAt) {
        caster.cycle() = Max(caster.cycle(), kTeleportAt);
    }
}

void ChooseDestination(Caster caster) {
    NPC& npc = caster.npc;
    // Restarts even if no spot is found, and the casts then repeat from the same place. It must
    // not be 0, which would be taken for a new caster and set to 500.
    caster.cycle() = 1;
    const Point target = CenterTile(npc.TargetPlayer());
    if (Vector2 tile; npc.AI_AttemptToFindTeleportSpot(tile, target.X, target.Y)) {
        // Below kCastAt, so no ordinary spell follows. The djinn's countdown still runs to 0,
        // where it places one more curse after the jump.
        caster.castTicks() = 20;
        caster.SetDestination(tile);
    }
    npc.netUpdate = true;
}

// A curse needs 5 by 5 tiles without anything solid, no lava, and a tile that is neither the
// target's own nor within 6 of the caster on both axes.
bool IsCurseSpot(Point spot, Point here, Point target) {
    const bool isOwnPlace = Abs(spot.X - here.X) <= 6 && Abs(spot.Y - here.Y) <= 6;
    const Tile tile = Main::tile(spot.X, spot.Y);
    return spot != target && !isOwnPlace && !tile.nactive() && !(tile.liquid() > 0 && tile.lava()) &&
           !Collision::SolidTiles(spot.X - 2, spot.X + 2, spot.Y - 2, spot.Y + 2);
}

void PlaceCurse(const NPC& npc) {
    constexpr int kAttempts = 50;
    const Point here = npc.Center().ToTileCoordinates();
    const Point target = npc.TargetPlayer().Center().ToTileCoordinates();
    if (TargetDistance(npc) > 2000) {
        return;
    }
    // Draws random tiles up to 6 from the target on each axis. If none of them fits, this curse is
    // dropped.
    for (int attempt = 0; attempt < kAttempts; ++attempt) {
        const int x = RandomBetween(target.X - 6, target.X + 6);
        const Point spot{x, RandomBetween(target.Y - 6, target.Y + 6)};
        if (IsCurseSpot(spot, here, target)) {
            Shoot(npc, spot.ToWorldCoordinates(), {},
                  {.type = ProjectileID::DesertDjinnCurse, .damage = 0, .knockBack = 1, .ai0 = ToFloat(npc.target)});
            return;
        }
    }
}

void ConjureSphere(const NPC& npc, int type) {
    const bool isImp = npc.type == NPCID::FireImp;
    // An imp conjures 20 below its top edge and 8 toward its facing, the others 8 above the top
    // edge.
    const Vector2 hand = isImp ? Vector2(npc.direction * 8, 20) : Vector2(0, -8);
    SummonMissile(npc, Vector2(ToInt(npc.position.X) + npc.width / 2, ToInt(npc.position.Y)) + hand, type);
}

void ThrowRune(const NPC& npc, const School& school) {
    Shoot(npc, npc.Center(), WithLength(ToTarget(npc) + RandomOffset(10), school.speed),
          {.type = school.spell, .damage = ToInt(school.damage), .timeLeft = 300});
}

void FireBolt(const NPC& npc, const School& school) {
    const Player& target = npc.TargetPlayer();
    Vector2 aim = target.Center() - npc.Top();
    if (school.spell == ProjectileID::ShadowBeamHostile) {
        // Aims behind a moving target: if it runs right at 5, the aim lies 50 to its left, give or
        // take 30.
        aim += RandomOffset(30) - target.velocity * 10;
    }
    // The bolt of an inferno knows where to burst.
    const Vector2 goal = school.spell == ProjectileID::InfernoHostileBolt ? target.Center() : Vector2::Zero;
    Shoot(npc, npc.Top(), WithLength(aim, school.speed),
          {.type = school.spell,
           .damage = npc.GetAttackDamage_ForProjectiles(school.damage, school.damage * 0.8f),
           .ai1 = goal.Y,
           .timeLeft = 300,
           .ai0 = goal.X});
}

void Cast(Caster caster) {
    const NPC& npc = caster.npc;
    if (caster.castTicks() <= 0) {
        return;
    }
    const float tick = --caster.castTicks();
    if (npc.type == NPCID::DesertDjinn) {
        // The count starts at 181, so 180 and 150 fail the second test and curses come at 120, 90,
        // 60 and 30, with another at 0.
        if (Mod(tick, 30) == 0 && tick < 150) {
            SoundEngine::PlaySound(SoundID::Item8, npc.position);
            if (Main::LogicHost()) {
                PlaceCurse(npc);
            }
        }
        return;
    }
    if (tick != kCastAt) {
        return;
    }

    const School& school = caster.school;
    // The sound plays wherever the behaviour runs, while the spell itself is left to the host
    // below.
    if (school.speed == 0) {
        SoundEngine::PlaySound(SoundID::Item8, npc.position);
    }
    if (!Main::LogicHost()) {
        return;
    }
    if (school.speed == 0) {
        ConjureSphere(npc, school.spell);
    } else if (npc.type == NPCID::RuneWizard) {
        ThrowRune(npc, school);
    } else {
        FireBolt(npc, school);
    }
}

Dust& Aura(const NPC& npc, int type, float scale, int alpha = 100, float carry = 0.2f) {
    Dust& mote = Dust::NewDustDirect(npc.position + npc.netOffset + Vector2(0, 2), npc.width, npc.height, type,
                                     npc.velocity.X * carry, npc.velocity.Y * carry, alpha, {}, scale);
    mote.noGravity = true;
    return mote;
}

/// It fades from sight, and its runes with it.
void ShowRunes(const NPC& npc) {
    for (int i = npc.alpha == 255 ? 2 : 1; i > 0; --i) {
        // The more visible the wizard, the rarer the runes: alpha 0 would need a roll above 255
        // and never passes, while alpha 255 passes on any roll but 0 and gets two rolls a tick.
        if (Main::rand().Next(255) > 255 - npc.alpha) {
            Dust& rune = Aura(npc, DustID::Rune, 1.2f);
            const float paceX = Main::rand().Next(30) * 0.01f + 0.1f;
            rune.velocity *= {paceX, Main::rand().Next(30) * 0.01f + 0.1f};
            rune.scale *= Main::rand().Next(6) * 0.1f + 1;
        }
    }
}

void ShowMagic(const NPC& npc, const School& school) {
    // Chosen by dust, so kinds with the same dust share an effect. The djinn needs a test of its
    // own, as it has the same dust as the goblin sorcerer and Tim.
    switch (school.dust) {
    case DustID::WaterMagic:
        if (!OneIn(3)) {
            Dust& drop = Aura(npc, school.dust, 0.9f);
            drop.velocity = drop.velocity * Vector2(0.3f, 0.2f) - Vector2::UnitY;
        }
        break;
    case DustID::Shadowflame:
        if (npc.type == NPCID::DesertDjinn) {
            Lighting::AddLight(npc.Top(), 0.6f, 0.6f, 0.3f);
        } else if (OneIn(5)) {
            Dust& flame = Aura(npc, school.dust, 1.5f);
            flame.velocity = Vector2(flame.velocity.X * 0.5f, -2);
        }
        break;
    case DustID::Rune:
        ShowRunes(npc);
        break;
    case DustID::SpiritHeal:
        if (OneIn(2)) {
            Dust& soul = Aura(npc, school.dust, 0.1f);
            soul.velocity *= 0.5f;
            soul.fadeIn = 1.2f;
        }
        break;
    case DustID::Inferno:
        if (OneIn(2)) {
            Dust& spark = Aura(npc, school.dust, 1);
            spark.velocity = spark.velocity * 0.4f - Vector2(0, 0.7f);
        }
        break;
    case DustID::ShadowBeam:
        if (OneIn(2)) {
            Dust& shadow = Aura(npc, school.dust, 1, 0, 0);
            shadow.velocity *= 0.5f;
            shadow.noGravity = false;
        }
        break;
    // Torch, the table's default dust, ends up here.
    default:
        if (OneIn(2)) {
            Aura(npc, school.dust, 2);
        }
        break;
    }
}

} // namespace

void AI_008_Casters(NPC& npc) {
    const School* school = FindRow(kSchools, npc.type);
    const Caster caster{npc, school != nullptr ? *school : kSchools[0]};
    npc.TargetClosest();
    Brake(npc.velocity.X, 0.93f);
    // A new caster starts beyond the last cast tick of any row, 450 for the rune wizard, so it
    // moves once before it casts.
    if (caster.cycle() == 0) {
        caster.cycle() = kFirstCycleStart;
    }
    if (npc.type == NPCID::RuneWizard) {
        // A hit shows the wizard at once, and it then takes 255 ticks without another hit to
        // vanish again.
        npc.alpha = npc.justHit ? 0 : Min(npc.alpha + 1, 255);
    }
    // Comes before the counter moves and a place is chosen, so a tile picked in one tick is used
    // in the next.
    if (caster.IsLeaving()) {
        Teleport(caster);
    }
    AdvanceCycle(caster);
    if (Main::LogicHost() && caster.cycle() >= kTeleportAt) {
        ChooseDestination(caster);
    }
    Cast(caster);
    ShowMagic(npc, caster.school);
}

} // namespace sod
