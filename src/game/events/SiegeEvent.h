// The siege: waves of enemies march from two gates against a crystal.
#pragma once

#include "base/math/Rectangle.h"
#include "base/math/Vector2.h"

namespace sod {

class BinaryReader;
class BinaryWriter;
class NPC;

namespace SiegeEvent {

/// The siege's icon in the progress display.
inline constexpr int INVASION_ID = 3;

// The tiers beaten in this world.
inline bool DownedInvasionT1 = false;
inline bool DownedInvasionT2 = false;
inline bool DownedInvasionT3 = false;

// The current run.
inline bool Ongoing = false;
inline int OngoingDifficulty = 0;
inline bool LostThisRun = false;
inline bool WonThisRun = false;
inline int LaneSpawnRate = 60; ///< Ticks between two enemies from one gate.
inline Rectangle ArenaHitbox{};
/// Ticks until enemies come again; until then kills do not count.
inline int TimeLeftBetweenWaves = 0;

inline constexpr bool EnemiesShouldChasePlayers = true;

inline bool DownedInvasionAnyDifficulty() {
    return DownedInvasionT1 || DownedInvasionT2 || DownedInvasionT3;
}

inline bool EnemySpawningIsOnHold() {
    return TimeLeftBetweenWaves != 0;
}

bool ReadyToFindBartender();
bool ReadyForTier2();
bool ReadyForTier3();
/// The tier of a siege that starts now.
int FindProperDifficulty();

// Starting and ending. Coordinates are the tile of the crystal's stand.
bool WouldFailSpawningHere(int x, int y);
void FailureMessage(int client);
void SummonCrystal(int x, int y, int whoAsks);
void StartVictoryScene();
void ReportLoss();
void StopInvasion(bool win = false);
/// Removes the siege's enemies, sentries and energy crystals.
void WipeEntities();

// Waves.
void UpdateTime();
void SetEnemySpawningOnHold(int forHowLong);
void RequestToSkipWaitTime(int x, int y);
void AttemptToSkipWaitTime();
void SpawnMonsterFromGate(Vector2 gateBottom);
void CheckProgress(int slainMonsterID);
bool ShouldDropCrystals();
void ReportEventProgress();
void SyncInvasionProgress(int toWho);

// The arena, and the fallen goblins that a mage can raise.
void FindArenaHitbox();
bool ShouldBlockBuilding(Vector2 worldPosition);
void AnnounceGoblinDeath(NPC& npc);
bool CanRaiseGoblinsHere(Vector2 spot);
void RaiseGoblins(NPC& caller, Vector2 spot);

// The world's record of it.
void Save(BinaryWriter& writer);
void Load(BinaryReader& reader, int gameVersionNumber);
void ResetProgressEntirely();

} // namespace SiegeEvent

} // namespace sod
