/*
 * Tile validity is always granted, slot overrides are always declined, and the stream and update
 * methods only call Pending().
 */
#include "features/tileentities/TileEntity.h"

namespace sod {

bool TileEntitiesManager::CheckValidTile(int, int, int) const {
    Pending();
    return true;
}

void TileEntity::Write(BinaryWriter&, const TileEntity&, bool) {
    Pending();
}

// Consumes no bytes from the reader and returns an empty shared_ptr, so test the result before
// dereferencing it.
std::shared_ptr<TileEntity> TileEntity::Read(BinaryReader&, bool) {
    Pending();
    return {};
}

void TileEntity::InitializeAll() {
    Pending();
}

void TileEntity::Clear() {
    Pending();
}

bool TileEntity::OverrideItemSlotHover(std::span<Item>, int, int) {
    Pending();
    return {};
}

bool TileEntity::OverrideItemSlotLeftClick(std::span<Item>, int, int) {
    Pending();
    return {};
}

// Returns false and leaves the string reference unwritten.
bool TileEntity::TryGetItemGamepadOverrideInstructions(std::span<Item>, int, int, std::string&) {
    Pending();
    return {};
}

void TileEntity::UpdateAll() {
    Pending();
}

} // namespace sod
