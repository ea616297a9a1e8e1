/*
 * Reaches the manager through the current user's game state and keeps its stream sections aligned.
 * World and player saves each write a single false, and their loaders consume a single boolean;
 * the reset and sync methods only call Pending().
 */
#include "game/creative/CreativePowerManager.h"

#include "base/core/Pending.h"
#include "game/state/LocalUserGameState.h"

namespace sod {

CreativePowerManager& CreativePowerManager::Instance() {
    Pending();
    // The state's manager must already exist, because it is dereferenced unchecked on each call.
    return *LocalUserGameState::Current().CreativePowerManager;
}

void CreativePowerManager::Initialize() {
    Pending();
}

void CreativePowerManager::TryListingPermissionsFrom(const std::string&) {
    Pending();
}

void CreativePowerManager::SyncSplitScreenPlayer(int) {
    Pending();
}

void CreativePowerManager::Reset() {
    Pending();
}

void CreativePowerManager::SaveToWorld(BinaryWriter& writer) {
    Pending();
    // One boolean is the whole section; adding a field here means reading it in both LoadFromWorld
    // and ValidateWorld.
    writer.WriteBoolean(false);
}

void CreativePowerManager::LoadFromWorld(BinaryReader& reader, int) {
    Pending();
    reader.ReadBoolean();
}

void CreativePowerManager::ValidateWorld(BinaryReader& reader, int) {
    Pending();
    // Must consume as much as LoadFromWorld, or whatever follows is read from the wrong position.
    reader.ReadBoolean();
}

void CreativePowerManager::SaveToPlayer(Player&, BinaryWriter& writer) {
    Pending();
    writer.WriteBoolean(false);
}

void CreativePowerManager::LoadToPlayer(Player&, BinaryReader& reader, int) {
    Pending();
    // The value is discarded; reading it only moves past what SaveToPlayer wrote.
    reader.ReadBoolean();
}

void CreativePowerManager::ResetPowersForPlayer(Player&) {
    Pending();
}

void CreativePowerManager::ResetDataForNewPlayer(Player&) {
    Pending();
}

void CreativePowerManager::ApplyLoadedDataToPlayer(Player&) {
    Pending();
}

void CreativePowerManager::SyncThingsToJoiningPlayer(int) {
    Pending();
}

ICreativePower* CreativePowerManager::TryGetPower(int) {
    Pending();
    return nullptr;
}

} // namespace sod
