#include "game/world/objects/ObjectDrops.h"

#include "content/ids/TileID.h"
#include "game/entities/Chest.h"
#include "game/world/objects/data/ObjectDrops.h"

namespace sod::WorldGen {
namespace {

using ObjectData::StyledDrop;

Array<StyledDrop, TileID::Count> IndexDrops() {
    using namespace ObjectData;
    Array<StyledDrop, TileID::Count> byType{};
    for (const auto rows : {FurnitureDrops(), LightDrops(), HangingDrops(), OrnamentDrops(), RubbleDrops()}) {
        for (const StyledDrop& row : rows) {
            byType[row.tile] = row;
        }
    }
    for (const PlainDrop& row : PlainDrops()) {
        byType[row.tile] = {row.tile, {&row.item, 1}, row.item};
    }
    byType[TileID::Containers] = {TileID::Containers, {Chest::chestItemSpawn.data(), Chest::maxChestTypes}};
    byType[TileID::Containers2] = {TileID::Containers2, {Chest::chestItemSpawn2.data(), Chest::maxChestTypes2}};
    return byType;
}

StyledDrop DropsOf(int type) {
    static const Array<StyledDrop, TileID::Count> byType = IndexDrops();
    return type >= 0 && type < TileID::Count ? byType[type] : StyledDrop{};
}

} // namespace

std::span<const int> ObjectDropsByStyle(int type) {
    return DropsOf(type).items;
}

int GetObjectItemDrop(int type, int style) {
    const StyledDrop drops = DropsOf(type);
    return style >= 0 && style < std::ssize(drops.items) ? drops.items[style] : drops.otherwise;
}

int GetItemDrop_Chair(int style) {
    return GetObjectItemDrop(TileID::Chairs, style);
}

int GetItemDrop_Benches(int style) {
    return GetObjectItemDrop(TileID::Benches, style);
}

int GetItemDrop_PicnicTables(int style) {
    return GetObjectItemDrop(TileID::PicnicTable, style);
}

int GetItemDrop_Toilet(int style) {
    return GetObjectItemDrop(TileID::Toilets, style);
}

int GetCampfireItemDrop(int style) {
    return GetObjectItemDrop(TileID::Campfire, style);
}

int GetDresserItemDrop(int style) {
    return GetObjectItemDrop(TileID::Dressers, style);
}

} // namespace sod::WorldGen
