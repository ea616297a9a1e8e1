#pragma once

#include "framework/services/NetMode.h"
#include "game/entities/PlayerPool.h"
#include "game/world/tileentities/TileEntity.h"

namespace sod::WorldGen {

/// Drops what an item frame, a rack or a platter shows. The click that broke it must not put the next item in.
template <class Holder>
void DropHeldItem(int left, int top, int tileType) {
    const auto found = TileEntity::ByID.find(Holder::Find(left, top));
    const auto holder = found != TileEntity::ByID.end() ? std::dynamic_pointer_cast<Holder>(found->second) : nullptr;
    if (holder == nullptr || holder->item.stack <= 0) {
        return;
    }
    holder->DropItem();
    if (Main::LogicClient()) {
        Main::LocalPlayer().InterruptItemUsageIfOverTile(tileType);
    }
}

} // namespace sod::WorldGen
