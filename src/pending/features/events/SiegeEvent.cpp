/*
 * The siege event's rules, progress, spawning and saving, as static-style calls that each go
 * through Pending. Every yes-or-no question is answered false, so no tier is ready, no place is
 * refused and no building is blocked. The other calls return nothing and change no event state.
 */
#include "features/events/SiegeEvent.h"

#include "common/core/Pending.h"

namespace sod {

bool SiegeEvent::ReadyToFindBartender() {
    Pending();
    return false;
}

bool SiegeEvent::ReadyForTier2() {
    Pending();
    return false;
}

bool SiegeEvent::ReadyForTier3() {
    Pending();
    return false;
}

// False means that the place is not refused, so here it is the permissive answer, unlike in the
// readiness tests.
bool SiegeEvent::WouldFailSpawningHere(int, int) {
    Pending();
    return false;
}

void SiegeEvent::FailureMessage(int) {
    Pending();
}

void SiegeEvent::SummonCrystal(int, int, int) {
    Pending();
}

void SiegeEvent::StartVictoryScene() {
    Pending();
}

void SiegeEvent::ReportLoss() {
    Pending();
}

void SiegeEvent::StopInvasion(bool) {
    Pending();
}

void SiegeEvent::WipeEntities() {
    Pending();
}

void SiegeEvent::UpdateTime() {
    Pending();
}

void SiegeEvent::SetEnemySpawningOnHold(int) {
    Pending();
}

void SiegeEvent::RequestToSkipWaitTime(int, int) {
    Pending();
}

void SiegeEvent::AttemptToSkipWaitTime() {
    Pending();
}

void SiegeEvent::SpawnMonsterFromGate(Vector2) {
    Pending();
}

void SiegeEvent::CheckProgress(int) {
    Pending();
}

bool SiegeEvent::ShouldDropCrystals() {
    Pending();
    return false;
}

void SiegeEvent::ReportEventProgress() {
    Pending();
}

void SiegeEvent::SyncInvasionProgress(int) {
    Pending();
}

void SiegeEvent::FindArenaHitbox() {
    Pending();
}

bool SiegeEvent::ShouldBlockBuilding(Vector2) {
    Pending();
    return false;
}

void SiegeEvent::AnnounceGoblinDeath(NPC&) {
    Pending();
}

// False is the refusing answer here.
bool SiegeEvent::CanRaiseGoblinsHere(Vector2) {
    Pending();
    return false;
}

void SiegeEvent::RaiseGoblins(NPC&, Vector2) {
    Pending();
}

// Nothing is written, which matches Load below, where nothing is read; the two must keep the same
// layout.
void SiegeEvent::Save(BinaryWriter&) {
    Pending();
}

void SiegeEvent::Load(BinaryReader&, int) {
    Pending();
}

void SiegeEvent::ResetProgressEntirely() {
    Pending();
}

} // namespace sod
