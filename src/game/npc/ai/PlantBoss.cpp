// The jungle's great plant. It hangs between three hooks that crawl after its target; when half its life is gone the
// bulb bursts, and it grows biting tentacles and lets spores fly.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/RemainsID.h"
#include "framework/services/NetMode.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Gore.h"
#include "game/entities/NPCPool.h"
#include "game/npc/NPCAIStyleID.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/loot/CoinDrops.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/Creepers.h"

namespace sod {
namespace {

// These rough values of pi are part of how its parts turn.
constexpr float kQuarterTurn = 1.57f;
constexpr float kHalfTurn = 3.14f;
// As many hooks as are summoned, and the most that count toward the hub.
constexpr int kHooks = 3;
constexpr int kBulbGores[] = {GoreID::DezazudiHusk1, GoreID::DezazudiHusk2, GoreID::DezazudiHusk3};

// Kept as a number in localAI[0]. Just the host moves it on, and each step guards something that
// must be summoned once: first the hooks, then the tentacles.
enum class Stage { Fresh, Hooked, Grown };

// A view of the NPC that keeps no state of its own. Its methods are const, yet write through the
// reference, so it can be passed by value.
struct Plant {
    NPC& npc;

    Stage stage() const { return static_cast<Stage>(ToInt(npc.localAI[0])); }
    void SetStage(Stage next) const { npc.localAI[0] = static_cast<float>(next); }
    // Shared by the seeds of the bulb and the spores of the maw, so what has built up carries over
    // when the bulb bursts.
    float& attackTimer() const { return npc.localAI[1]; }
    float& hasBurst() const { return npc.localAI[2]; }
    /// A hit made it so angry that it will shoot at a wall.
    float& shootsBlindly() const { return npc.localAI[3]; }

    bool IsBulb() const { return npc.life > npc.lifeMax / 2; }
    // Counts the shares that its life is under: at 65% of full life, {0.9, 0.8, 0.7, 0.6} gives 3.
    int WoundsBelow(std::initializer_list<double> shares) const {
        return ToInt(std::ranges::count_if(shares, [&](double share) { return npc.life < npc.lifeMax * share; }));
    }
};

struct Pace {
    float topSpeed;
    float acceleration;
};

/// Its rage is up while its prey is anywhere but in the underground jungle.
bool HasLeftJungle(const Player& target) {
    const double depth = ToDouble(target.position.Y);
    return !target.ZoneJungle() || depth < Main::worldSurface * kTileSize ||
           depth > Main::UnderworldLayer() * kTileSize;
}

void SpawnHooks(Plant plant) {
    if (plant.stage() == Stage::Fresh && Main::LogicHost()) {
        plant.SetStage(Stage::Hooked);
        for (int hook = 0; hook < kHooks; ++hook) {
            Summon(plant.npc, plant.npc.Center(), NPCID::DezazudisHook, plant.npc.whoAmI);
        }
    }
}

/// The middle between its hooks, if it has any.
std::optional<Vector2> FindHub() {
    Vector2 sum;
    int count = 0;
    for (const NPC& hook : ActiveNPCs()) {
        if (hook.aiStyle == NPCAIStyleID::PlantBossHook && count < kHooks) {
            sum += hook.Center();
            ++count;
        }
    }
    // No hooks gives no hub rather than a division by zero, and Swing then leaves the velocity
    // alone.
    return count > 0 ? std::optional(sum / static_cast<float>(count)) : std::nullopt;
}

// The order of the steps counts, as later ones multiply what earlier ones added. Under a quarter
// of its life, prowling in an expert world, the top speed is 7 + 8 = 15, then (15 + 1) * 1.1 =
// 17.6. Prowling replaces the acceleration instead of adding to it.
Pace PaceOf(const NPC& npc, bool prowls) {
    const bool isHalfDead = npc.life < npc.lifeMax / 2;
    Pace pace{npc.life < npc.lifeMax / 4 ? 7.0f : isHalfDead ? 5.0f : 2.5f, isHalfDead ? 0.05f : 0.025f};
    if (prowls) {
        pace = {pace.topSpeed + 8, 0.15f};
    }
    if (Main::expertMode()) {
        pace = {(pace.topSpeed + 1) * 1.1f, (pace.acceleration + 0.01f) * 1.1f};
    }
    return Main::getGoodWorld ? Pace{pace.topSpeed * 1.15f, pace.acceleration * 1.15f} : pace;
}

/// Leans out from between its hooks, toward the target or away from a dead one.
void Swing(NPC& npc, Pace pace, bool isEnraged) {
    if (const std::optional<Vector2> hub = FindHub()) {
        Vector2 reach = npc.TargetPlayer().Center() - *hub;
        if (npc.TargetPlayer().dead) {
            reach = -reach;
            pace.topSpeed += 8;
        }
        // It reaches 500 pixels from the hub, 650 in expert worlds, 850 enraged and 1000 with
        // both.
        const float leash = (isEnraged ? 850 : 500) + (Main::expertMode() ? 150 : 0);
        if (reach.Length() >= leash) {
            reach = WithLength(reach, leash);
        }
        const Vector2 way = *hub + reach - npc.Center();
        if (way.Length() >= pace.topSpeed) {
            Accelerate(npc.velocity, WithLength(way, pace.topSpeed), pace.acceleration, pace.acceleration * 2);
        }
    }
    npc.rotation = ToTarget(npc).ToRotation() + kQuarterTurn;
}

// Both values are set from scratch each tick, so they don't pile up, and they fall back as soon as
// the rage ends.
void Harden(NPC& npc, int defense, int damage) {
    npc.defense = defense;
    npc.damage = npc.GetAttackDamage_ScaledByStrength(static_cast<float>(damage));
}

struct Seed {
    int type;
    int damage;
    /// Where the timer starts again.
    float rest = 0;
    std::optional<int> timeLeft = 300;
};

// The second roll comes only after the first has failed. Hurt in an expert world, the odds are 1/2
// for poison, 1/2 * 1/6 = 1/12 for the thorn ball and 5/12 for the plain seed.
Seed PickSeed(Plant plant) {
    const bool isHurt = plant.WoundsBelow({0.8}) > 0;
    if (isHurt && OneIn(Main::expertMode() ? 2 : 4)) {
        return {ProjectileID::PoisonSeedDezazudi, 27, -30};
    }
    if (isHurt && OneIn(Main::expertMode() ? 6 : 8)) {
        return {ProjectileID::ThornBall, 31, -120, std::nullopt};
    }
    return {ProjectileID::SeedDezazudi, 22};
}

void ShootSeeds(Plant plant, bool isEnraged) {
    NPC& npc = plant.npc;
    // With the step for getGoodWorld below, the rate runs from 1 to 10 a tick. The timer must pass
    // 80, so from 0 a shot is due after 81 ticks at the slowest and 9 at the fastest.
    plant.attackTimer() +=
        1 + plant.WoundsBelow({0.9, 0.8, 0.7, 0.6}) + (isEnraged ? 3 : 0) + (Main::expertMode() ? 1 : 0);
    if (Main::expertMode() && npc.justHit && OneIn(2)) {
        plant.shootsBlindly() = 1;
    }
    plant.attackTimer() += Main::getGoodWorld ? 1 : 0;
    if (plant.attackTimer() <= 80) {
        return;
    }

    // The timer restarts before the target is looked for, so a hidden one costs the plant the
    // whole wait. A blind shot is used up whether it was needed or not.
    plant.attackTimer() = 0;
    const bool sees = SeesTarget(npc);
    const bool fires = sees || plant.shootsBlindly() > 0;
    plant.shootsBlindly() = 0;
    if (!fires) {
        return;
    }
    const Seed seed = PickSeed(plant);
    // A negative rest lengthens the next wait. At 3 a tick the timer passes 80 after 27 ticks from
    // 0, after 37 from -30 and after 67 from -120.
    plant.attackTimer() = seed.rest;
    const float damage = static_cast<float>(isEnraged ? seed.damage * 2 : seed.damage);
    const Vector2 aim = ExactCenter(npc.TargetPlayer()) - npc.Center();
    const Vector2 velocity = WithLength(aim, Main::expertMode() ? 17 : 15);
    Shoot(npc, npc.Center() + velocity * 3, velocity,
          {.type = seed.type,
           .damage = npc.GetAttackDamage_ForProjectiles(damage, damage * 0.9f),
           .timeLeft = seed.timeLeft});
}

/// A tentacle holds on to the plant, or to the hook in a slot.
void GrowTentacle(NPC& npc, int hookSlot = -1) {
    if (NPC* tentacle = Summon(npc, npc.Center(), NPCID::DezazudisTentacle, npc.whoAmI)) {
        // Stored plus one, so that 0 can mean the plant itself and slot 0 stays usable.
        // AI_053_PlantBossTentacle takes the one off again.
        tentacle->ai[3] = static_cast<float>(hookSlot + 1);
    }
}

// With three hooks, an expert world gets 8 on the plant and 8 / 2 - 1 = 3 on each hook, 17
// together. With getGoodWorld as well it is 14 and 6 each, 32 together.
void GrowTentacles(NPC& npc) {
    const int count = Main::getGoodWorld ? 14 : 8;
    for (int grown = 0; grown < count; ++grown) {
        GrowTentacle(npc);
    }
    for (int slot = 0; Main::expertMode() && slot < Main::maxNPCs; ++slot) {
        if (Main::npc[slot].active && Main::npc[slot].aiStyle == NPCAIStyleID::PlantBossHook) {
            for (int grown = 0; grown < count / 2 - 1; ++grown) {
                GrowTentacle(npc, slot);
            }
        }
    }
}

void RegrowTentacle(NPC& npc) {
    if (!Main::expertMode() || !OneIn(60)) {
        return;
    }
    int count = 0;
    for (const NPC& other : ActiveNPCs()) {
        count += other.type == NPCID::DezazudisTentacle && other.ai[3] == 0;
    }
    // The fewer the plant itself still holds, the likelier a new one: 2 in 10 with none, 2 in 40
    // with three, and no chance from eight on. This comes on top of the 1 in 60 above.
    if (count < 8 && RandomBetween(0, count * 10 + 9) < 2) {
        GrowTentacle(npc);
    }
}

void BurstBulb(Plant plant) {
    NPC& npc = plant.npc;
    // Called each tick once the bulb is gone, on host and clients alike, so each machine keeps its
    // own flag and throws the gore once.
    if (plant.hasBurst() != 0) {
        return;
    }
    plant.hasBurst() = 1;
    for (const int gore : kBulbGores) {
        const int x = RandomBetween(0, npc.width - 1);
        const int y = RandomBetween(0, npc.height - 1);
        Gore::NewGore(npc.position + Vector2(x, y), npc.velocity, gore, npc.scale);
    }
}

void ReleaseSpores(Plant plant) {
    NPC& npc = plant.npc;
    // At 35% of its life the timer gains 2 a tick, so a spore comes every 175 ticks; under 10% it
    // gains 5, for every 70.
    plant.attackTimer() += 1 + plant.WoundsBelow({0.4, 0.3, 0.2, 0.1});
    if (plant.attackTimer() < 350) {
        return;
    }
    plant.attackTimer() = 0;
    Vector2 aim = ExactCenter(npc.TargetPlayer()) + RandomOffset(10) - npc.Center();
    // Y grows downward, so a target above has a negative way. One 200 across and 100 up is aimed
    // at as if it were 140 up.
    if (aim.Y <= 0) {
        // It throws in an arc at a target above it.
        aim.Y -= Abs(aim.X * 0.2f);
    }
    if (NPC* spore = Summon(npc, npc.Center(), NPCID::Spore)) {
        spore->velocity = WithLength(aim, 8);
        spore->netUpdate = true;
    }
}

void FightAsMaw(Plant plant, bool isEnraged) {
    NPC& npc = plant.npc;
    Harden(npc, isEnraged ? 40 : 10, isEnraged ? 140 : 70);
    if (Main::LogicHost()) {
        // The first tick as a maw grows the whole set; the ones after it may only replace.
        // SpawnHooks has run earlier in the tick, so the host is past Fresh here.
        if (plant.stage() == Stage::Hooked) {
            plant.SetStage(Stage::Grown);
            GrowTentacles(npc);
        } else {
            RegrowTentacle(npc);
        }
    }
    BurstBulb(plant);
    if (Main::LogicHost()) {
        ReleaseSpores(plant);
    }
}

// The hooks.

struct Hook {
    NPC& npc;
    const NPC& plant;

    /// The cell that it holds on to, or 0 before the first.
    float& column() const { return npc.ai[0]; }
    float& row() const { return npc.ai[1]; }
    float& restTicks() const { return npc.localAI[0]; }
    float& isFlying() const { return npc.localAI[3]; }

    bool IsPlantHalfDead() const { return plant.life < plant.lifeMax / 2; }
    bool IsPlantDying() const { return plant.life < plant.lifeMax / 4; }
    bool HasFled() const { return plant.TargetPlayer().dead; }
    bool IsPressed() const { return HasFled() || HasLeftJungle(plant.TargetPlayer()); }
};

void Wither(NPC& npc) {
    NPCMessages::Destroy(npc);
    npc.netUpdate = true;
}

/// Where the search for a hold begins: at the target, at first halfway to it, and below the plant when it flees.
Point SearchCentre(Hook hook) {
    const NPC& plant = hook.plant;
    if (hook.HasFled()) {
        return {ToInt(plant.position.X) / kTileSize, ToInt(plant.position.Y + 400) / kTileSize};
    }
    const Vector2 target = plant.TargetPlayer().Center();
    return ((hook.column() == 0 ? (target + plant.Center()) / 2 : target) / kTileSize).ToPoint();
}

/// Rock holds at once. A wall holds a wounded plant, or any after a long search.
bool Holds(Hook hook, Point cell, int attempt) {
    // The search draws cells at random and may leave the world, so this must come before the tile
    // is read.
    if (!WorldGen::InWorld(cell.X, cell.Y)) {
        return false;
    }
    return WorldGen::SolidTile(cell.X, cell.Y) ||
           (Main::tile(cell.X, cell.Y).wall() > 0 && (attempt > 499 || hook.IsPlantHalfDead()));
}

void FindHold(Hook hook) {
    NPC& npc = hook.npc;
    constexpr int kAttempts = 1000;
    const Point centre = SearchCentre(hook);
    for (int attempt = 0; attempt <= kAttempts; ++attempt) {
        // The search widens from 20 cells to 120 on the last attempt. If all 1001 fail, the hook
        // keeps its old hold.
        const int spread = 20 + ToInt((attempt + 1) / 1000.0f * 100);
        const int x = centre.X + RandomBetween(-spread, spread);
        Point cell{x, centre.Y + RandomBetween(-spread, spread)};
        if (hook.IsPlantHalfDead() && OneIn(6)) {
            npc.TargetClosest();
            const Point target = CenterTile(npc.TargetPlayer());
            if (Main::tile(target.X, target.Y).wall() > 0) {
                cell = target;
            }
        }
        if (Holds(hook, cell, attempt)) {
            hook.column() = static_cast<float>(cell.X);
            hook.row() = static_cast<float>(cell.Y);
            npc.netUpdate = true;
            return;
        }
    }
}

/// The hooks take turns: while another flies, this one waits.
void WaitForTurn(Hook hook) {
    if (hook.HasFled() || hook.restTicks() > 0 || hook.column() == 0) {
        return;
    }
    for (const NPC& other : ActiveNPCs()) {
        // A resting hook counts as still, because FlyToHold ends a flight with a velocity equal to
        // the way left, which is zero once it has arrived.
        if (&other != &hook.npc && other.type == hook.npc.type && other.velocity != Vector2::Zero) {
            hook.restTicks() = static_cast<float>(RandomBetween(60, 299));
        }
    }
}

void ChooseHold(Hook hook) {
    if (hook.column() == 0 || hook.row() == 0) {
        // No hold yet means no rest, so a failed first search is tried again the next tick.
        hook.restTicks() = 0;
    }
    // A plain tick takes 1, a half-dead plant makes it 3 and a dying one 5. Being pressed adds 6
    // here and 4 more in AI_052_PlantBossHook, for up to 15 a tick: a rest of 300 then lasts 20
    // ticks.
    hook.restTicks() -= 1 + 2 * hook.IsPlantHalfDead() + 2 * hook.IsPlantDying() + 6 * hook.IsPressed();
    // Must stand between the countdown and the test, as it can fill the rest up again.
    WaitForTurn(hook);
    if (hook.restTicks() <= 0) {
        hook.restTicks() = static_cast<float>(RandomBetween(300, 599));
        FindHold(hook);
    }
}

void FlyToHold(Hook hook) {
    NPC& npc = hook.npc;
    float speed = hook.IsPlantDying() ? 10 : hook.IsPlantHalfDead() ? 8 : 6;
    if (Main::expertMode()) {
        speed += hook.IsPlantHalfDead() ? 2 : 1;
    }
    // A dead target also counts as pressing, so the speed then goes up fourfold: a dying plant's
    // hook in an expert world flies at (10 + 2) * 4 = 48.
    speed *= (hook.IsPressed() ? 2 : 1) * (hook.HasFled() ? 2 : 1);

    const Vector2 way = Vector2(hook.column() * 16 - 8, hook.row() * 16 - 8) - npc.Center();
    const bool growsThorns = Main::getGoodWorld && Main::LogicHost();
    if (way.Length() < speed + 12) {
        // The flag goes up in flight and down on landing, so thorns sprout once for each flight
        // and not on each tick of rest.
        if (growsThorns && hook.isFlying() == 1) {
            hook.isFlying() = 0;
            WorldGen::SpawnDezazudiThorns(npc.Center());
        }
        npc.velocity = way;
    } else {
        if (growsThorns) {
            hook.isFlying() = 1;
        }
        npc.velocity = WithLength(way, speed);
    }
    npc.rotation = (hook.plant.Center() - npc.Center()).ToRotation() - kQuarterTurn;
}

// The tentacles.

/// How far a tentacle reaches; a wounded one reaches farther in expert worlds.
float TentacleReach(const NPC& npc, const NPC& plant) {
    // Under a tenth of the plant's life this comes to 300 + 100 = 400. In an expert world a
    // tentacle at half its own life adds 150 more.
    float reach = plant.life < plant.lifeMax * 0.25 ? 300 : 200;
    reach += plant.life < plant.lifeMax * 0.1 ? 100 : 0;
    return Main::expertMode() ? reach + (1 - npc.GetLifePercent()) * 300 : reach;
}

void WaveAxis(float& speed, float way, float direction, float acceleration) {
    const int side = SignOf(way);
    speed += acceleration * side;
    // Still moving inward while it should go outward, it also loses a tenth of its speed, so it
    // turns sooner. Nothing brakes it as it nears its point, so it sways past it and back.
    if (direction * side > 0 && speed * side < 0) {
        speed *= 0.9f;
    }
    speed = Clamp(speed, -8, 8);
}

} // namespace

void AI_051_PlantBoss(NPC& npc) {
    const Plant plant{npc};
    npc.TargetClosest();
    const Player& target = npc.TargetPlayer();
    if (!target.dead && Main::LogicHost() && npc.target < Main::maxPlayers && TargetDistance(npc) < 4800) {
        npc.DiscourageDespawn(NPC::activeTime);
    }
    // Hooks and tentacles find the plant by this slot and wither when it is negative.
    NPC::plantBoss = npc.whoAmI;
    SpawnHooks(plant);

    const bool prowls = HasLeftJungle(target);
    // A dead target enrages it without setting its prowling pace; Swing adds speed for that case
    // itself.
    const bool isEnraged = prowls || target.dead;
    Swing(npc, PaceOf(npc, prowls), isEnraged);
    if (plant.IsBulb()) {
        Harden(npc, isEnraged ? 72 : 36, isEnraged ? 100 : 50);
        if (Main::LogicHost()) {
            ShootSeeds(plant, isEnraged);
        }
    } else {
        FightAsMaw(plant, isEnraged);
    }
}

void AI_052_PlantBossHook(NPC& npc) {
    if (NPC::plantBoss < 0) {
        Wither(npc);
        return;
    }
    const Hook hook{npc, Main::npc[NPC::plantBoss]};
    if (hook.IsPressed()) {
        hook.restTicks() -= 4;
    }
    if (Main::LogicHost()) {
        ChooseHold(hook);
    } else {
        // Until the host tells, it holds on where it is.
        const Point cell = CenterTile(npc);
        hook.column() = hook.column() == 0 ? static_cast<float>(cell.X) : hook.column();
        hook.row() = hook.row() == 0 ? static_cast<float>(cell.Y) : hook.row();
    }
    if (hook.column() > 0 && hook.row() > 0) {
        FlyToHold(hook);
    }
}

void AI_053_PlantBossTentacle(NPC& npc) {
    if (Main::getGoodWorld) {
        npc.reflectsProjectiles = OneIn(10);
    }
    if (NPC::plantBoss < 0) {
        Wither(npc);
        return;
    }
    const NPC& root = npc.ai[3] > 0 ? NPCInSlot(npc.ai[3] - 1) : Main::npc[NPC::plantBoss];
    float& ticksToTurn = npc.localAI[0];
    if (Main::LogicHost() && --ticksToTurn <= 0) {
        ticksToTurn = static_cast<float>(RandomBetween(120, 479));
        // Only the direction of this pair matters, as it is stretched to the reach below: (10, 0)
        // and (100, 0) mean the same.
        npc.ai[0] = static_cast<float>(RandomBetween(-100, 100));
        npc.ai[1] = static_cast<float>(RandomBetween(-100, 100));
        npc.netUpdate = true;
    }
    npc.TargetClosest();
    if (!root.active) {
        DropStolenCoins(npc);
        npc.active = false;
        return;
    }

    const Vector2 reach = WithLength({npc.ai[0], npc.ai[1]}, TentacleReach(npc, Main::npc[NPC::plantBoss]));
    // While both numbers are 0 there is nowhere to lean, and the velocity stays as it is.
    if (reach == Vector2::Zero) {
        return;
    }
    const Vector2 way = root.Center() + reach - npc.position;
    const float acceleration = (Main::expertMode() ? 0.5f : 0.2f) + (Main::getGoodWorld ? 4 : 0);
    WaveAxis(npc.velocity.X, way.X, reach.X, acceleration);
    WaveAxis(npc.velocity.Y, way.Y, reach.Y, acceleration);
    if (reach.X != 0) {
        npc.spriteDirection = SignOf(reach.X);
        // The sprite is mirrored when it leans left, and the half turn makes up for that.
        npc.rotation = reach.ToRotation() + (reach.X < 0 ? kHalfTurn : 0);
    }
}

} // namespace sod
