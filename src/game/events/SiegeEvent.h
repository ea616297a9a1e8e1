// The siege: waves of enemies march from two gates against a crystal.
#pragma once

#include "base/math/Vector2.h"
#include "game/state/EventsUnderWay.h"

namespace sod {

class BinaryReader;
class BinaryWriter;
class NPC;

namespace SiegeEvent {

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
