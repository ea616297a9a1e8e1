/*
 * Gathers functions for world files, world entry, backgrounds and liquids, each built around a
 * call to Pending(). They share no state here and need no order among themselves. Those with a
 * result return an empty or false value, so callers must handle that outcome.
 */
#include "io/world/WorldFile.h"

#include "io/world/TreeTopsInfo.h"
#include "io/world/WorldEntry.h"
#include "io/world/WorldStyles.h"
#include "world/liquid/Liquid.h"

namespace sod {

// False is the result for every save context.
bool WorldFile::SaveWorld(WorldSaveContext) {
    Pending();
    return {};
}

// Agrees with the shorter overload: the flags do not alter the false result.
bool WorldFile::SaveWorld(bool, bool, WorldSaveContext) {
    Pending();
    return {};
}

void WorldFile::RestoreBackup() {
    Pending();
}

void WorldFile::LoadWorld(bool) {
    Pending();
}

// Returns a null shared_ptr for any path, so test it before reading metadata.
std::shared_ptr<WorldFileData> WorldFile::GetAllMetadata(const std::string&, bool) {
    Pending();
    return {};
}

std::shared_ptr<WorldFileData> WorldFile::GetTutorialMetadata() {
    Pending();
    return {};
}

// Every path is reported as not valid.
bool WorldFile::IsValidWorld(const std::string&, bool) {
    Pending();
    return {};
}

// The result is null here too, even though the name suggests a new object.
std::shared_ptr<WorldFileData> WorldFile::CreateMetadata(const std::string&, bool, int) {
    Pending();
    return {};
}

void WorldFile::CacheSaveTime() {
    Pending();
}

void WorldFile::SetOngoingToTemps() {
    Pending();
}

void WorldFile::ResetTemps() {
    Pending();
}

void WorldGen::playWorld() {
    Pending();
}

void WorldGen::JoinLocalWorld() {
    Pending();
}

ManagedThreadPtr WorldGen::serverLoadWorld() {
    Pending();
    return {};
}

void WorldGen::SaveAndQuit() {
    Pending();
}

void WorldGen::saveAndPlay() {
    Pending();
}

void WorldGen::saveToonWhilePlaying() {
    Pending();
}

void WorldGen::setBG(int, int) {
    Pending();
}

// The generator is passed by reference but never drawn from, so its sequence continues unchanged
// after the call.
void WorldGen::RandomizeBackgrounds(UnifiedRandom&) {
    Pending();
}

void WorldGen::RandomizeMoonState(UnifiedRandom&, bool) {
    Pending();
}

void WorldGen::RandomizeTreeStyle() {
    Pending();
}

void WorldGen::RandomizeCaveBackgrounds() {
    Pending();
}

void WorldGen::RandomizeWeather() {
    Pending();
}

void WorldGen::ResetTreeShakes() {
    Pending();
}

void TreeTopsInfo::CopyExistingWorldInfo() {
    Pending();
}

void Liquid::ReInit() {
    Pending();
}

void Liquid::AddWater(int, int) {
    Pending();
}

void Liquid::NetSendLiquid(int, int) {
    Pending();
}

void Liquid::UpdateLiquid() {
    Pending();
}

void Liquid::QuickWater(int, int, int) {
    Pending();
}

void Liquid::tilesIgnoreWater(bool) {
    Pending();
}

void Liquid::worldGenTilesIgnoreWater(bool) {
    Pending();
}

void Liquid::LavaCheck(int, int) {
    Pending();
}

// The two int references are not written; callers should give them values beforehand, or they will
// read whatever was there.
void Liquid::GetLiquidMergeTypes(int, int&, int&, bool, bool, bool, bool) {
    Pending();
}

} // namespace sod
