/*
 * Saves and restores the event's progress flags. The queries on readiness, placement, building and
 * drops all answer false, and the methods that steer waves, crystals and enemies only call
 * Pending(), so the downed flags change here only through Load.
 */
#include "game/events/SiegeEvent.h"

#include "game/npc/NPC.h"

#include "base/core/Pending.h"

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

// False means that spawning is not refused, for any position.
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

bool SiegeEvent::CanRaiseGoblinsHere(Vector2) {
    Pending();
    return false;
}

void SiegeEvent::RaiseGoblins(NPC&, Vector2) {
    Pending();
}

void SiegeEvent::Save(BinaryWriter& writer) {
    Pending();
    // The order is part of the stream format: tier 1, then 2, then 3, one boolean each.
    for (const bool downed : {DownedInvasionT1, DownedInvasionT2, DownedInvasionT3}) {
        writer.WriteBoolean(downed);
    }
}

void SiegeEvent::Load(BinaryReader& reader, int gameVersionNumber) {
    Pending();
    // The bartender flag is read first, so it must precede the three that Save writes. Below
    // version 178 the && stops before ReadBoolean: with 177 no data is consumed and all four flags
    // become false, while 178 reads four booleans.
    for (bool* flag : {&NPC::savedBartender, &DownedInvasionT1, &DownedInvasionT2, &DownedInvasionT3}) {
        *flag = gameVersionNumber >= 178 && reader.ReadBoolean();
    }
}

void SiegeEvent::ResetProgressEntirely() {
    Pending();
}

} // namespace sod
