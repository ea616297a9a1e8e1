/*
 * Advances the world by one tick. DoUpdateInWorld runs the entity stages first, then the tiles,
 * the network and, on a client, the state used for drawing. The entity loops walk their pools slot
 * by slot and wrap each slot in Guarded, so with ignoreErrors set a failure costs one slot, and
 * without it the exception leaves the tick. Stages hand results on through shared state: the
 * player and creature loops publish totals in CurrentFrameFlags once they finish, so later stages
 * read this tick's numbers.
 */
#include "app/loop/InWorldUpdate.h"

#include "app/loop/Guarded.h"
#include "app/loop/NetworkSync.h"
#include "base/core/Clock.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCSets.h"
#include "content/ids/TileID.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/services/NetMode.h"
#include "game/bestiary/BestiaryUnlocksTracker.h"
#include "game/chat/ChatMonitor.h"
#include "game/controls/LockOnHelper.h"
#include "game/entities/Chest.h"
#include "game/entities/CreaturesNear.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/entities/GorePool.h"
#include "game/entities/Item.h"
#include "game/entities/ItemPool.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/events/BirthdayParty.h"
#include "game/events/Invasions.h"
#include "game/items/CombatText.h"
#include "game/items/PopupText.h"
#include "game/npc/shops/CoinLossRevengeSystem.h"
#include "game/particles/ParticleRenderer.h"
#include "game/player/simulation/SeatsAndBeds.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/ProjectileTrackers.h"
#include "game/state/TileProperties.h"
#include "game/state/View.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/messages/Creatures.h"
#include "game/time/TownArrivals.h"
#include "game/time/WorldClock.h"
#include "game/world/editing/FixExploitManEaters.h"
#include "game/world/growth/WorldUpdate.h"
#include "game/world/wiring/PressurePlateHelper.h"
#include "render/sky/AmbientWindSystem.h"
#include "render/tiles/TileDrawing.h"
#include "render/tiles/WallDrawing.h"

namespace sod::Main {
namespace {

/// Runs a stage that has nothing to put right after a failure.
template <class Stage>
void RunLogged(std::string_view name, Stage stage) {
    // The view is copied, not the text; that is enough because the recovery runs before Guarded
    // returns.
    Guarded(stage, [name](const std::exception& failure) { Log::Error("Error: {} {}", name, failure.what()); });
}

void UpdateParticleSystems() {
    ParticleSystem_World_OverPlayers.Update();
    ParticleSystem_World_BehindPlayers.Update();
}

// Called after the player loop, so life, mana and breath spent there are full again before
// creatures and projectiles update. What those take later in the tick stays lost until the next
// call.
void RefillGodModePlayer() {
    if (Player& local = LocalPlayer(); local.creativeGodMode) {
        local.statLife = local.statLifeMax2;
        local.statMana = local.statManaMax2;
        local.breath = local.breathMax;
    }
}

void UpdatePlayers() {
    sittingManager.ClearPlayerAnchors();
    sleepingManager.ClearPlayerAnchors();
    int updated = 0;
    int asleep = 0;
    for (int slot = 0; slot < maxPlayers; slot++) {
        if (!player[slot].active) {
            continue;
        }
        Guarded(
            [&] {
                player[slot].Update(slot);
                // Counted only once Update has returned. With five active players, one of which
                // throws, and two of the others asleep, the totals are 4 and 2.
                updated++;
                asleep += player[slot].sleeping.FullyFallenAsleep();
            },
            [slot](const std::exception& failure) {
                // A failed player is only logged and keeps its slot, while creatures, gore,
                // projectiles and items are replaced by fresh ones.
                Log::Error("Error: player[{0}].UpdatePlayer({0}) {1}", slot, failure.what());
            });
    }
    // Written after the loop, so players still read last tick's totals while they update.
    CurrentFrameFlags::ActivePlayersCount = updated;
    CurrentFrameFlags::SleepingPlayersCount = asleep;
    if (LogicClient()) {
        ForEachLocalUser(RefillGodModePlayer);
    }
}

void SpawnCreatures() {
    // Read once, so that the set and the reset stay a pair even if the flag changes while
    // spawning.
    const bool upsideDown = remixWorld;
    if (upsideDown) {
        NPC::SetRemixHax();
    }
    // Unlike Guarded, this swallows the failure whatever ignoreErrors says, so control still
    // reaches the reset below.
    try {
        NPC::SpawnNPC();
    } catch (const std::exception&) {
        // There is another try in the next tick.
    }
    if (upsideDown) {
        NPC::ResetRemixHax();
    }
}

// Writes -1, meaning no boss, through the reference when the slot is inactive or now holds another
// type. A slot that is already -1 stays so. If slot 12 held the Golem and has since been reused
// for a slime, golemBoss goes from 12 to -1.
void ForgetUnlessPresent(int& bossSlot, int type) {
    if (!IsNPCActiveAndOneOfTypes(bossSlot, type)) {
        bossSlot = -1;
    }
}

void CheckBossIndexes() {
    ForgetUnlessPresent(wofNPCIndex, NPCID::WallofFlesh);
    ForgetUnlessPresent(NPC::golemBoss, NPCID::Golem);
    ForgetUnlessPresent(NPC::ruruzedivBoss, NPCID::Ruruzediv);
    ForgetUnlessPresent(NPC::plantBoss, NPCID::Dezazudi);
    ForgetUnlessPresent(NPC::crimsonBoss, NPCID::ZezavorEzavovi);
}

void EndPartyOfDoom() {
    constexpr int kDamage = 9999;
    constexpr float kKnockBack = 10;
    for (int slot = 0; slot < maxNPCs; slot++) {
        NPC& guest = npc[slot];
        if (!guest.active || !guest.townNPC || !IsResidentType(guest.type)) {
            continue;
        }
        guest.StrikeNPCNoInteraction(kDamage, kKnockBack, -guest.direction);
        if (NetHost()) {
            // Repeats the damage and knock back of the local strike, so both must come from the
            // same constants.
            Send(NetMessage::Strike{
                .creature = slot, .damage = kDamage, .knockBack = kKnockBack, .direction = -guest.direction});
        }
    }
    NPC::unlockedPartyGirlSpawn = false;
    NPC::unlockedPrincessSpawn = false;
    NPC::unlockedSlimeRainbowSpawn = false;
    NPC::unlockedSlimeGreenSpawn = false;
    // Ends the condition that PrepareNPCs tests; otherwise the residents would be struck again on
    // the next tick.
    afterPartyOfDoom = false;
}

// Brings the shared creature state up to date before any creature updates. It must follow spawning
// and precede UpdateNPCs.
void PrepareNPCs() {
    for (int slot = 0; slot < maxPlayers; slot++) {
        player[slot].nearbyActiveNPCs = 0;
        player[slot].townNPCs = 0;
    }
    CheckBossIndexes();
    sittingManager.ClearNPCAnchors();
    sleepingManager.ClearNPCAnchors();
    NPC::taxCollector = false;
    NPC::ClearFoundActiveNPCs();
    NPC::UpdateFoundActiveNPCs();
    FixExploitManEaters::Update();
    BestiaryTracker.Sights.ScanWorldForFinds();
    if (NPC::offSetDelayTime > 0) {
        NPC::offSetDelayTime--;
    }
    // The search for the boss comes last, so it runs only in a remix world while the rage is on.
    if (remixWorld && NPC::empressRageMode && !NPC::AnyNPCs(NPCID::HallowBoss)) {
        NPC::empressRageMode = false;
    }
    if (LogicHost() && afterPartyOfDoom && !BirthdayParty::PartyIsUp()) {
        EndPartyOfDoom();
    }
    ForgetUnlessPresent(NPC::brainOfGravity, NPCID::ZezavorEzavovi);
}

void UpdateNPCs() {
    bool anyBoss = false;
    for (int slot = 0; slot < maxNPCs; slot++) {
        Guarded(
            [&] {
                npc[slot].UpdateNPC(slot);
                // Looked at after the update, so a boss that has just become inactive no longer
                // counts. The active test also comes before the type is used as an index.
                const NPC& updated = npc[slot];
                anyBoss |=
                    updated.active && (updated.boss || NPCID::Sets::DangerThatPreventsOtherDangers[updated.type]);
            },
            [slot](const std::exception& failure) {
                npc.Replace(slot).whoAmI = slot;
                Log::Error("Error: npc[{0}].UpdateNPC({0}) {1}", slot, failure.what());
            });
    }
    CurrentFrameFlags::AnyActiveBossNPC = anyBoss;
}

void UpdateGore() {
    for (int slot = 0; slot < maxGore; slot++) {
        Guarded([slot] { gore[slot].Update(); },
                [slot](const std::exception& failure) {
                    gore[slot] = Gore();
                    Log::Error("Error: gore[{}].Update() {}", slot, failure.what());
                });
    }
}

// Drops what was gathered in the last tick, and so must run before the first projectile updates.
void PreUpdateAllProjectiles() {
    CurrentFrameFlags::HadAnActiveInteractibleProjectile = false;
    ai92Projectiles.Clear();
    SpelunkerProjectileHelper.OnPreUpdateAllProjectiles();
    ChumBucketProjectileHelper.OnPreUpdateAllProjectiles();
    BoneJavlinProjectiles.Clear();
    DaybreakProjectiles.Clear();
    StardustCellMinionShotProjectiles.Clear();
    TentacleSpikeProjectiles.Clear();
}

void UpdateProjectiles() {
    ForEachLocalUser(LockOnHelper::SetUP);
    PreUpdateAllProjectiles();
    // Needs its name: an unnamed temporary would be destroyed at once, while this one lasts
    // through the whole loop.
    const CreaturesNear::StandingStill noCreatureMoves;
    for (int slot = 0; slot < maxProjectiles; slot++) {
        // Holds the slot being updated; -1 after the loop says that no projectile is updating.
        ProjectileUpdateLoopIndex = slot;
        Guarded([slot] { projectile[slot].Update(slot); },
                [slot](const std::exception& failure) {
                    projectile[slot] = Projectile();
                    // A fresh Projectile does not know its slot, so the number is set again.
                    projectile[slot].whoAmI = slot;
                    Log::Error("Error: projectile[{0}].Update({0}) {1}", slot, failure.what());
                });
    }
    ProjectileUpdateLoopIndex = -1;
    ForEachLocalUser(LockOnHelper::SetDOWN);
}

void UpdateItems() {
    Item::numberOfNewItems = 0;
    for (int slot = 0; slot < maxItems; slot++) {
        Guarded([slot] { item[slot].UpdateItem(slot); },
                [slot](const std::exception& failure) {
                    item[slot] = Item();
                    item[slot].whoAmI = slot;
                    Log::Error("Error: item[{0}].UpdateItem({0}) {1}", slot, failure.what());
                });
    }
}

void UpdateEntitiesAndTime() {
    // Everything that moves passes through this tile; only framing treats it as solid.
    tileSolid[TileID::Detonator] = false;
    // Runs on every way out, also when a stage throws, so the tile is solid again before
    // WorldGen::UpdateWorld.
    const ScopeGuard restore([] { tileSolid[TileID::Detonator] = true; });
    UpdatePlayers();
    // Players see the previous count during their update, and every later stage sees the new one.
    GameUpdateCount++;
    NPC::RevengeManager.Update();
    if (LogicHost()) {
        // Comes before the creature loop, so newcomers get their first update in this same tick.
        SpawnCreatures();
        PressurePlateHelper::Update();
    }
    PrepareNPCs();
    UpdateNPCs();
    UpdateGore();
    UpdateProjectiles();
    UpdateItems();
    // Dust is guarded as a whole, so one failure resets all of it.
    Guarded(Dust::UpdateDust, [](const std::exception& failure) {
        Dust::Reset();
        Log::Error("Error: Dust.Update() {}", failure.what());
    });
    if (LogicClient()) {
        CombatText::UpdateCombatText();
        ForEachLocalUser(PopupText::UpdateItemText);
    }
    Guarded(UpdateTime, [](const std::exception& failure) {
        Log::Error("Error: UpdateTime() {}", failure.what());
        checkForSpawns = 0;
    });
}

void UpdateNetwork() {
    // In single player neither branch runs and the stage does nothing.
    RunLogged(NetHost() ? "UpdateServer()" : "UpdateClient();", [] {
        if (NetHost()) {
            UpdateServer();
        }
        if (NetClient()) {
            UpdateClient();
        }
    });
    if (UserManagement::LocalUsers.Count() > 1) {
        ForEachLocalUser(CheckPlayerItemOwnership);
        CheckAssignItemOwnership();
    }
}

// Keeps the latest time in milliseconds and a peak. After a peak of 12, the next 400 calls without
// a higher time count the delay down to 0; the call after that clears the peak and takes its own
// time as the new one.
void RecordUpdateTime(const Stopwatch& tickTimer) {
    constexpr float kTicksToHoldPeak = 400;
    upTimer = ToFloat(tickTimer.Elapsed().TotalSeconds() * 1000);
    if (upTimerMaxDelay > 0) {
        upTimerMaxDelay--;
    } else {
        upTimerMax = 0;
    }
    if (upTimer > upTimerMax) {
        upTimerMax = upTimer;
        upTimerMaxDelay = kTicksToHoldPeak;
    }
}

void UpdateCameraLerp() {
    if (cameraLerp <= 0) {
        return;
    }
    if (++cameraLerpTimer >= cameraLerpTimeToggle) {
        // The step grows the longer the timer runs past the toggle: 0.001 on reaching it, and
        // 0.011 when 30 ticks past it (30 / 3 + 1 = 11).
        cameraLerp += ToFloat((cameraLerpTimer - cameraLerpTimeToggle) / 3 + 1) * 0.001f;
    }
    cameraLerp = Min(cameraLerp, 1.0f);
}

} // namespace

// The sign is tested first, so npc is never indexed with -1. There is no upper check: the caller
// must pass a slot below maxNPCs.
bool IsNPCActiveAndOneOfTypes(int npcIndex, int npcType) {
    return npcIndex >= 0 && npc[npcIndex].active && npc[npcIndex].type == npcType;
}

void DoUpdateInWorld(const Stopwatch& tickTimer) {
    UpdateParticleSystems();
    UpdateEntitiesAndTime();
    // The entity stages may have taken a client back to the menu; the rest of the tick is then
    // skipped. Without LogicClient the tick goes on regardless.
    if (gameMenu() && LogicClient()) {
        return;
    }
    RunLogged("WorldGen.UpdateWorld()", [] {
        WorldGen::UpdateWorld();
        // A guest is told how the army fares. It does not know its size, and would think it beaten.
        if (LogicHost()) {
            UpdateInvasion();
        }
    });
    UpdateNetwork();
    chatMonitor.Update();
    // Taken here, so the chest, wind and renderer updates below are not part of the measured time.
    RecordUpdateTime(tickTimer);
    Chest::UpdateChestFrames();
    ForEachLocalUser([] { _ambientWindSys.Mine().Update(); });
    if (LogicClient()) {
        Deref(TilesRenderer).Update();
        Deref(WallsRenderer).Update();
        ForEachLocalUser(UpdateCameraLerp);
    }
}

} // namespace sod::Main
