// The fighters' attacks that run on a timer of their own instead of an aim.
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod::Fighters {
namespace {

// What sets the two beam shooters apart. FireBeam holds the course they share and picks one of the
// constants below by npc type.
struct Beam {
    Shot shot;
    /// Only one hit in this many sets the charge back.
    int flinchOdds;
    /// It fires when the charge reaches `leastCharge` plus its share of life times a fresh roll.
    float leastCharge;
    IntRange chargeRoll;
    /// Ahead of its middle, and below its top.
    Vector2 eye;
    IntRange verticalError;
};

// A roll of 100 asks for a charge of 130 at full life and 80 at half, so it shoots sooner as it
// weakens.
constexpr Beam kFrostBeam{{ProjectileID::FrostBeam, 32}, 3, 30, {30, 899}, {10, 20}, {-40, 40}};
// Odds of 1 let each hit cost charge. The error is below zero throughout, so the laser aims above
// the middle of its target.
constexpr Beam kEyeLaser{{ProjectileID::EyeLaser, 30}, 1, 15, {60, 1799}, {6, 12}, {-30, -1}};

/// The centres of up to `most` players in the line of fire, shuffled.
List<Vector2> PickVictims(const NPC& npc, int most) {
    List<Vector2> victims;
    // Takes the first `most` players that qualify, in slot order. The shuffle below changes their
    // order, not who is chosen.
    for (int slot = 0; slot < Main::maxActivePlayers && victims.Count() < most; ++slot) {
        const Player& player = Main::player[slot];
        if (player.active && !player.dead &&
            Collision::CanHitLine(npc.position, npc.width, npc.height, player.position, player.width, player.height)) {
            victims.Add(player.Center());
        }
    }

    for (int swap = 0; swap < 100 && victims.Count() > 1; ++swap) {
        const int first = Main::rand().Next(victims.Count());
        // The step runs from 1 to Count - 1 and wraps around, so it never lands on `first`: with
        // three victims, first 2 and a step of 2 give 4 % 3 = 1. A single victim would leave no
        // valid step.
        const int second = (first + RandomBetween(1, victims.Count() - 1)) % victims.Count();
        std::swap(victims[first], victims[second]);
    }
    return victims;
}

// Tries up to a hundred random columns around the npc's upper left cell, each scanned downwards
// from a random row. The result is the solid cell under the turret, with three by four free cells
// above it.
std::optional<Point> FindTurretSite(const NPC& npc) {
    const Point here{ToInt(npc.position.X) / kTileSize, ToInt(npc.position.Y) / kTileSize};
    for (int attempt = 0; attempt < 100; ++attempt) {
        const int x = here.X + RandomBetween(-5, 4);
        for (int y = here.Y + RandomBetween(-5, 4); y <= here.Y + 4; ++y) {
            const bool underfoot = Abs(x - here.X) <= 2 && Abs(y - here.Y) <= 2;
            if (!underfoot && IsSolidCell(x, y) && !Main::tile(x, y - 1).lava() &&
                !Collision::SolidTiles(x - 1, x + 1, y - 4, y - 1)) {
                return Point(x, y);
            }
        }
    }
    return std::nullopt;
}

void PlaceTurret(NPC& npc) {
    const std::optional<Point> site = FindTurretSite(npc);
    if (!site) {
        return;
    }
    if (NPC* turret = Summon(npc, {site->X * kTileSize - npc.width / 2, site->Y * kTileSize}, NPCID::MartianTurret)) {
        // The turret's height is known only once it exists, so it is raised here until its bottom
        // edge rests on the ground cell.
        turret->position.Y = site->Y * kTileSize - turret->height;
    }
    npc.netUpdate = true;
}

} // namespace

// The cooldown counts calls, so this has to run each tick and not just on a hit. Hits during the
// cooldown are lost.
void BurstNails(NPC& npc) {
    if (!Main::LogicHost()) {
        return;
    }
    float& cooldown = npc.localAI[3];
    if (cooldown > 0) {
        --cooldown;
    }
    if (!npc.justHit || cooldown > 0 || !OneIn(3)) {
        return;
    }

    cooldown = 30;
    const int nails = RandomBetween(3, 5);
    const List<Vector2> victims = PickVictims(npc, nails);
    const Vector2 from{npc.Center().X, npc.position.Y + npc.width / 4};
    for (int nail = 0; nail < nails; ++nail) {
        const float speed = RandomBetween(8, 12);
        // Each victim gets one nail, from the end of the list, and the rest fly at random. With
        // five nails and two victims, nails 0 and 1 go to victims 1 and 0.
        const Vector2 aim = nail < victims.Count() ? victims[victims.Count() - 1 - nail] - from : RandomOffset(100);
        Shoot(npc, from, aim.SafeNormalize(-Vector2::UnitY) * speed,
              {.type = ProjectileID::Nail, .damage = ToInt(0.15 * npc.damage), .knockBack = 1});
    }
}

void SpitWeb(NPC& npc) {
    if (!Main::LogicHost() || !Main::expertMode() || !npc.HasPlayerTarget() || !SeesTargetCenter(npc)) {
        return;
    }
    float& charge = npc.localAI[0];
    ++charge;
    if (npc.justHit) {
        charge = Max(charge - RandomBetween(20, 59), 0);
    }
    // The roll is fresh each tick: up to a charge of 180 nothing fires, then the odds grow, and at
    // 900 the shot is certain.
    if (charge > RandomBetween(180, 899)) {
        charge = 0;
        Shoot(npc, npc.Center(), WithLength(ToTarget(npc), 8),
              {ProjectileID::WebSpit, npc.GetAttackDamage_ForProjectiles(18, 18)});
    }
}

void FireBeam(NPC& npc) {
    const Beam& beam = npc.type == NPCID::IceGolem ? kFrostBeam : kEyeLaser;
    float& charge = npc.ai[2];
    if (npc.justHit && (beam.flinchOdds == 1 || OneIn(beam.flinchOdds))) {
        charge -= Main::rand().Next(30);
    }
    // From here on the charge is at least 1. Confusion holds it there, and a hit can't push it
    // into debt.
    charge = (npc.confused ? 0 : Max(charge, 0)) + 1;
    if (!Main::LogicHost() || charge < npc.GetLifePercent() * Main::rand().Next(beam.chargeRoll) + beam.leastCharge) {
        return;
    }

    const Player& target = npc.TargetPlayer();
    // A shot held up here keeps its charge, so it tends to follow soon after the target comes into
    // view.
    if (!IsOnGround(npc) || target.dead || target.frozen || !TargetIsAhead(npc) || !SeesTarget(npc)) {
        return;
    }
    const Vector2 eye = npc.Top() + beam.eye * Vector2(npc.direction, 1);
    const Vector2 error{RandomBetween(-40, 40), Main::rand().Next(beam.verticalError)};
    const Vector2 velocity = WithLength(target.Center() + error - eye, 15);
    Shoot(npc, eye + velocity * 3, velocity, beam.shot);
    npc.netUpdate = true;
    charge = 0;
}

// One timer holds the whole cycle: up to 0 it rests, then it works, the turret appears at 30, and
// 60 sends it back to -120. It moves in whole steps, so the comparisons with == can't miss.
void BuildTurrets(NPC& npc) {
    constexpr float kTurretAppears = 30;
    constexpr float kWorkEnds = 60;
    constexpr int kTurretsEach = 4;
    // It is at work while this is positive.
    float& timer = npc.ai[2];
    if (npc.confused) {
        timer = -60;
        return;
    }

    if (timer < kWorkEnds) {
        ++timer;
    }
    // The limit is shared: two engineers may have eight turrets between them. While it is reached
    // the timer keeps falling from 1 back to 0, ready to start when a turret is lost.
    if (timer > 0 && NPC::CountNPCS(NPCID::MartianTurret) >= kTurretsEach * NPC::CountNPCS(NPCID::MartianEngineer)) {
        timer = 0;
    }
    // Stands before the check for the turret, so a hit on that very tick prevents it.
    if (npc.justHit) {
        timer = -30;
    }
    if (timer == kTurretAppears && Main::LogicHost()) {
        PlaceTurret(npc);
    }
    if (timer == kWorkEnds) {
        timer = -120;
    }
}

// Away from the logic host the timer stops at 20, because only the host draws the random pause
// that follows.
void ThrustSpear(NPC& npc) {
    constexpr float kWindUpTicks = 20;
    float& timer = npc.ai[2];
    if (npc.confused) {
        timer = -60;
        return;
    }

    if (timer < kWindUpTicks) {
        ++timer;
    }
    if (npc.justHit) {
        timer = -30;
    }
    if (timer == kWindUpTicks && Main::LogicHost()) {
        timer = -10 * RandomBetween(1, 3);
        Shoot(npc, npc.Center() + Vector2(0, 8), {6 * npc.direction, 0},
              {.type = ProjectileID::GigaZapperSpear, .damage = 25, .knockBack = 1});
    }
}

void ThrowClownBombs(NPC& npc) {
    if (!Main::LogicHost() || npc.TargetPlayer().dead) {
        return;
    }
    float& timer = npc.ai[2];
    timer = npc.justHit ? 1 : timer + 1;
    if (timer <= 60) {
        return;
    }

    const Vector2 hand = npc.Top() + Vector2(-24 * npc.direction, 4);
    if (!OneIn(5) || NPC::AnyNPCs(NPCID::ChatteringTeethBomb)) {
        const Vector2 toss{npc.direction * RandomBetween(3, 7), RandomBetween(-8, -6)};
        Shoot(npc, hand, toss, {.type = ProjectileID::HappyBomb, .damage = 80, .timeLeft = 300});
        timer = 0;
        return;
    }

    // Teeth cost a longer wait: 181 ticks from -120 until the timer passes 60, against 61 after a
    // bomb.
    timer = -120;
    if (const NPC* teeth = Summon(npc, hand, NPCID::ChatteringTeethBomb)) {
        SendToClients(*teeth);
    }
}

} // namespace sod::Fighters
