#include "features/tileentities/TileEntity.h"

namespace sod {

bool TileEntitiesManager::CheckValidTile(int, int, int) const {
    Pending();
    return true;
}

void TileEntity::Write(BinaryWriter&, const TileEntity&, bool) {
    Pending();
}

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

} // namespace sod
