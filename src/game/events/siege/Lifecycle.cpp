// How a siege is summoned, waits, is announced and ends, and what the world keeps of it.
#include "content/ids/AchievementHelperID.h"
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCSets.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/SoundID.h"
#include "content/ids/TileID.h"
#include "content/localization/NetworkText.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/OwnPlayers.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/events/Invasions.h"
#include "game/events/siege/SiegeRun.h"
#include "game/items/chests/ChestPool.h"
#include "game/sky/SceneRequests.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/messages/Containers.h"
#include "game/state/messages/Events.h"
#include "game/texts/EventTexts.h"
#include "game/world/WorldEvents.h"
#include "game/world/objects/Footprint.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace SiegeEvent {
namespace {

// Holds are counted in calls of UpdateTime, which takes one off at each call. A new siege waits
// 300 of them before EndHold names the first wave.
constexpr int kFirstHold = 300;
// A skip shortens the wait to this and does not end it, so EndHold still runs from the countdown.
constexpr int kSkippedHold = 60;
/// World files of that version and older know no sieges.
constexpr int kLastVersionWithout = 177;

Vector2 MiddleOfTile(int x, int y) {
    return {x * kTileSize + 8, y * kTileSize + 8};
}

// Finds the crystal by its type, so it must run after the crystal is spawned. Five drops of two
// give ten energy crystals to start with; with no crystal in the world nothing drops.
void DropStarterCrystals() {
    const int slot = NPC::FindFirstNPC(NPCID::SiegeDerudadCrystal);
    if (slot < 0) {
        return;
    }
    const NPC& crystal = Main::npc[slot];
    for (int drop = 0; drop < 5; drop++) {
        Item::NewItem(EntitySource_WorldEvent(), crystal.position, crystal.width, crystal.height,
                      ItemID::SiegeEnergyCrystal, 2);
    }
}

void ClearAllTowersInGame() {
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        Projectile& projectile = Main::projectile[slot];
        if (projectile.active && ProjectileID::Sets::IsASiegeTurret[projectile.type]) {
            projectile.Kill();
        }
    }
}

// Hostiles are switched off rather than killed, so the host has to send each cleared slot itself
// for the guests to lose the NPC too.
void ClearAllSiegeHostilesInGame() {
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        NPC& npc = Main::npc[slot];
        if (npc.active && NPCID::Sets::BelongsToInvasionOldOnesArmy[npc.type]) {
            npc.active = false;
            if (Main::NetHost()) {
                NetMessage::SendData(MessageID::SyncNPC, -1, -1, {}, slot);
            }
        }
    }
}

/// Crystals in a chest that is shut are safe.
void ClearAllSiegeEnergyCrystalsInChests() {
    if (Main::NetClientOnly()) {
        return;
    }
    for (const int index : Chest::GetCurrentlyOpenChests()) {
        // An index can be listed as open while its chest is null, so this check must come before
        // the slots are read.
        if (Main::chest[index] == nullptr) {
            continue;
        }
        for (int slot = 0; slot < Chest::maxItems; slot++) {
            Item& item = Main::chest[index]->item[slot];
            if (item.type == ItemID::SiegeEnergyCrystal && item.stack > 0) {
                item.TurnToAir();
                if (Main::netMode != Main::kSinglePlayer) {
                    Send(NetMessage::ChestItem{.chest = index, .slot = slot});
                }
            }
        }
    }
}

// Resets the run before anything is announced or shared, because the messages further down carry
// the new state. The caller places the crystal afterwards, within the same call, so UpdateTime
// does not find a siege without one.
void StartInvasion() {
    if (Main::NetClientOnly()) {
        return;
    }
    // Also clears dragonSummoned and the champion flags; left over from an earlier siege, they
    // would block the dragon or lift the cap on the last wave's score.
    run = {};
    TimeLeftBetweenWaves = 0;
    Ongoing = true;
    // The tier is chosen once here. Bosses beaten during the siege do not change its waves, which
    // CurrentTier looks up from this number.
    OngoingDifficulty = FindProperDifficulty();
    LostThisRun = false;
    WonThisRun = false;
    NPC::totalInvasionPoints = 0;
    NPC::waveKills = 0;
    NPC::waveNumber = 1;
    ClearAllTowersInGame();

    Main::Announce(NetworkText::FromKey("SiegeWarden.InvasionStart"), INFO_START_INVASION_COLOR);
    // At once: until a guest knows of the siege, the crystals that it picks up dissolve.
    NetMessage::SendData(MessageID::WorldData);
    Main::ShareInvasionProgress(0, 1, INVASION_ID, 1);
    SetEnemySpawningOnHold(kFirstHold);
    WipeEntities();
}

void SummonCrystalDirect(int x, int y, int whoAsks) {
    // One crystal at a time: a second summoning while one stands changes nothing.
    if (NPC::AnyNPCs(NPCID::SiegeDerudadCrystal)) {
        return;
    }
    const auto stand = WorldGen::Footprint::Around(x, y, TileID::ElderCrystalStand, 5, 4);
    if (!stand.Owns(Main::tile(x, y))) {
        return;
    }
    StartInvasion();
    // With tiles of 16 pixels the stand is 80 wide and 64 high, so these offsets give the middle
    // of its bottom edge.
    NPC::NewNPC(Main::player[whoAsks].GetNPCSource_TileInteraction(x, y), stand.left * kTileSize + 40,
                stand.top * kTileSize + 64, NPCID::SiegeDerudadCrystal);
    DropStarterCrystals();
}

void WinInvasionInternal() {
    // A win also counts for the lower tiers, and a flag once set stays set: winning at difficulty
    // 2 sets T1 and T2 and leaves T3 as it was.
    DownedInvasionT1 = DownedInvasionT1 || OngoingDifficulty >= 1;
    DownedInvasionT2 = DownedInvasionT2 || OngoingDifficulty >= 2;
    DownedInvasionT3 = DownedInvasionT3 || OngoingDifficulty >= 3;
    if (OngoingDifficulty == 3) {
        AchievementsHelper::NotifyProgressionEvent(AchievementHelperID::Events::DefeatedOldOnesArmyDifficulty3);
    }
    // The medals fall at the crystal, so it must still be active when the win is handled.
    DropMedals(OngoingDifficulty == 3 ? 60 : (OngoingDifficulty == 2 ? 15 : 3));
    Main::Announce(NetworkText::FromKey("SiegeWarden.InvasionWin"), INFO_START_INVASION_COLOR);
}

/// The wait is over: the next wave is named, or the loss.
void EndHold() {
    const InvasionStatus status = GetInvasionStatus();
    if (LostThisRun) {
        Main::Announce(NetworkText::FromKey("SiegeWarden.InvasionLose"), INFO_FAILURE_INVASION_COLOR);
    } else {
        // Asking for the enemies is more than a lookup: GetEnemiesForWave also sets LaneSpawnRate,
        // so this line gives the new wave its pace.
        Main::Announce(Lang::GetInvasionWaveText(status.wave, GetEnemiesForWave(status.wave)), INFO_NEW_WAVE_COLOR);
        if (IsDragonWave()) {
            SummonZedid();
        }
    }
    Main::ShareInvasionProgress(status.current, status.required, INVASION_ID, status.wave);
}

/// Whether the crystal over that stand is the one that is being defended.
bool IsStandActive(int x, int y) {
    const int slot = NPC::FindFirstNPC(NPCID::SiegeDerudadCrystal);
    return slot >= 0 && Vector2::Distance(Main::npc[slot].Bottom(), MiddleOfTile(x, y)) < 36;
}

} // namespace

bool ReadyToFindBartender() {
    return NPC::downedBoss2;
}

bool ReadyForTier2() {
    return Main::hardMode && NPC::downedMechBossAny;
}

bool ReadyForTier3() {
    return Main::hardMode && NPC::downedGolemBoss;
}

// Tests the highest tier first, so a world ready for tier 3 gets 3 even where the condition for
// tier 2 holds as well.
int FindProperDifficulty() {
    return ReadyForTier3() ? 3 : (ReadyForTier2() ? 2 : 1);
}

// A guest only sends the request with the tile; the siege itself is started where the world is
// run.
void SummonCrystal(int x, int y, int whoAsks) {
    if (Main::NetClientOnly()) {
        NetMessage::SendData(MessageID::CrystalInvasionStart, -1, -1, {}, x, y);
    } else {
        SummonCrystalDirect(x, y, whoAsks);
    }
}

void SummonZedid() {
    // The flag keeps a second call in the same run from bringing another dragon, and the search
    // covers one that is already there.
    if (run.dragonSummoned || NPC::AnyNPCs(NPCID::SiegeZedid)) {
        return;
    }
    const int crystal = NPC::FindFirstNPC(NPCID::SiegeDerudadCrystal);
    // With no crystal to measure from, the player nearest to the world's corner is taken.
    const Vector2 spot = crystal >= 0 ? Main::npc[crystal].Center() : Vector2::One;
    NPC::SpawnOnPlayer(Player::FindClosest(spot, 1, 1), NPCID::SiegeZedid);
    run.dragonSummoned = true;
}

// Advances the siege by one step: ends it if the crystal is gone, counts down the hold, and keeps
// the dragon present in its wave. Guests run the countdown too, but only the host acts on its end.
void UpdateTime() {
    // With no siege on, the scene filters are ended at each call. A dedicated server skips this
    // and goes on, where StopInvasion returns at once because nothing is ongoing.
    if (!Ongoing && !Main::dedServ) {
        ForEachOwnPlayer([](const Player&) {
            for (const char* filter : {"CrystalDestructionVortex", "CrystalDestructionColor", "CrystalWin"}) {
                SceneRequests::EndFilter(filter);
            }
        });
        return;
    }
    if (Main::LogicHost() && !NPC::AnyNPCs(NPCID::SiegeDerudadCrystal)) {
        StopInvasion(false);
    }
    // The order of the tests matters: the clock is lowered only while above zero, so it reaches
    // zero once per hold and EndHold runs once. A hold of 60 ends in the 60th call.
    if (TimeLeftBetweenWaves > 0 && --TimeLeftBetweenWaves == 0 && Main::LogicHost()) {
        EndHold();
    }
    TimeLeftBetweenWaves = Max(TimeLeftBetweenWaves, 0);

    // The last wave cannot be won without the dragon, so one that found no room or was sent away is called again.
    const bool fighting = Ongoing && !WonThisRun && !LostThisRun && !EnemySpawningIsOnHold();
    if (Main::LogicHost() && fighting && IsDragonWave() && !NPC::AnyNPCs(NPCID::SiegeZedid)) {
        // SummonZedid returns early while this flag is set, so it must be cleared before the
        // dragon can be called again.
        run.dragonSummoned = false;
        SummonZedid();
    }
}

// The loss is announced later: the flag stops the scoring at once, and when the short hold runs
// out EndHold sees it and names the loss in place of a wave.
void ReportLoss() {
    LostThisRun = true;
    SetEnemySpawningOnHold(30);
}

// Does nothing when no siege is on, so a repeated call cannot pay the medals twice. Guests only
// drop their own flag and goblin spots; the counters, the wipe and the world data belong to the
// host.
void StopInvasion(bool win) {
    if (!Ongoing) {
        return;
    }
    if (win) {
        WinInvasionInternal();
    }
    Ongoing = false;
    run.deadGoblinSpots.Clear();
    if (Main::LogicHost()) {
        NPC::totalInvasionPoints = 0;
        NPC::waveKills = 0;
        NPC::waveNumber = 0;
        WipeEntities();
        // Sent last, so that the guests receive the counters and the Ongoing flag as they are
        // after the reset.
        Main::BroadcastWorldData();
    }
}

void DropMedals(int count) {
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        NPC& npc = Main::npc[slot];
        if (npc.active && npc.type == NPCID::SiegeDerudadCrystal) {
            npc.DropItemInstanced(npc.position, npc.Size(), ItemID::DefenderMedal, count, false);
        }
    }
}

// Sets the clock here and, on a host, sends the same value to the guests, whose own countdowns
// then go on from it.
void SetEnemySpawningOnHold(int forHowLong) {
    TimeLeftBetweenWaves = forHowLong;
    if (Main::NetHost()) {
        NetMessage::SendData(MessageID::CrystalInvasionSendWaitTime, -1, -1, {}, forHowLong);
    }
}

void RequestToSkipWaitTime(int x, int y) {
    // Nothing happens at 60 or less: a wait of 300 is cut to 60, and asking again then has no
    // effect.
    if (TimeLeftBetweenWaves <= kSkippedHold || !IsStandActive(x, y)) {
        return;
    }
    SoundEngine::PlaySound(SoundID::NPCDeath7, MiddleOfTile(x, y));
    if (Main::LogicHost()) {
        AttemptToSkipWaitTime();
    } else {
        NetMessage::SendData(MessageID::CrystalInvasionRequestedToSkipWaitTime);
    }
}

// The host tests its own clock again, because a guest's request was judged by the guest's
// countdown.
void AttemptToSkipWaitTime() {
    if (Main::LogicHost() && TimeLeftBetweenWaves > kSkippedHold) {
        SetEnemySpawningOnHold(kSkippedHold);
    }
}

void WipeEntities() {
    ClearAllTowersInGame();
    ClearAllSiegeHostilesInGame();
    ClearAllSiegeEnergyCrystalsInChests();
    if (Main::NetHost()) {
        NetMessage::SendData(MessageID::CrystalInvasionWipeAllTheThingsss);
    }
}

void ReportEventProgress() {
    const InvasionStatus status = GetInvasionStatus();
    Main::ReportInvasionProgress(status.current, status.required, INVASION_ID, status.wave);
}

void SyncInvasionProgress(int toWho) {
    const InvasionStatus status = GetInvasionStatus();
    Send(
        NetMessage::InvasionProgress{
            .progress = status.current, .maximum = status.required, .icon = INVASION_ID, .wave = status.wave},
        {.only = toWho});
}

void Save(BinaryWriter& writer) {
    for (const bool downed : {DownedInvasionT1, DownedInvasionT2, DownedInvasionT3}) {
        writer.WriteBoolean(downed);
    }
}

void Load(BinaryReader& reader, int gameVersionNumber) {
    // Returns without reading, since such a file holds none of these flags and a read would take
    // bytes that belong to the data after them.
    if (gameVersionNumber <= kLastVersionWithout) {
        NPC::savedBartender = false;
        ResetProgressEntirely();
        return;
    }
    // The tier flags must be read in the order in which Save writes them.
    for (bool* flag : {&NPC::savedBartender, &DownedInvasionT1, &DownedInvasionT2, &DownedInvasionT3}) {
        *flag = reader.ReadBoolean();
    }
}

// Sets Ongoing directly instead of calling StopInvasion, so no medals, messages or wipe come from
// resetting a world's progress.
void ResetProgressEntirely() {
    DownedInvasionT1 = DownedInvasionT2 = DownedInvasionT3 = false;
    Ongoing = false;
    ResetArena();
    TimeLeftBetweenWaves = 0;
}

} // namespace SiegeEvent
} // namespace sod
