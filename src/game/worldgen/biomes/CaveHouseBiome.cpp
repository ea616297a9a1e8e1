#include "game/worldgen/biomes/CaveHouseBiome.h"

#include "content/ids/TileSets.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/biomes/house/HouseBuilder.h"
#include "game/worldgen/biomes/house/HouseUtils.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod {
namespace {

struct ChestChanceSetting {
    HouseType type;
    std::string_view name;
    double CaveHouseBiome::* field;
};

constexpr ChestChanceSetting kChestChances[] = {
    {HouseType::Wood, "GoldChestChance", &CaveHouseBiome::GoldChestChance},
    {HouseType::Ice, "IceChestChance", &CaveHouseBiome::IceChestChance},
    {HouseType::Desert, "DesertChestChance", &CaveHouseBiome::DesertChestChance},
    {HouseType::Jungle, "JungleChestChance", &CaveHouseBiome::JungleChestChance},
    {HouseType::Mushroom, "MushroomChestChance", &CaveHouseBiome::MushroomChestChance},
    {HouseType::Granite, "GraniteChestChance", &CaveHouseBiome::GraniteChestChance},
    {HouseType::Marble, "MarbleChestChance", &CaveHouseBiome::MarbleChestChance},
};

bool HasWireOrChest(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return tile.wire() || TileID::Sets::BasicChest[tile.type()];
}

} // namespace

void CaveHouseBiome::Configure(const GameConfiguration& configuration) {
    for (const ChestChanceSetting& setting : kChestChances) {
        configuration.Read(setting.name, this->*setting.field);
    }
}

bool CaveHouseBiome::Place(Point origin, StructureMap& structures) {
    if (!WorldGen::InWorld(origin.X, origin.Y, 10) || Cells::AnyAround(origin.X, origin.Y, 25, HasWireOrChest)) {
        return false;
    }
    const auto builder = HouseUtils::CreateBuilder(origin, structures);
    if (!builder) {
        return false;
    }
    ApplyConfigurationToBuilder(*builder);
    builder->Place(_builderContext, structures);
    return true;
}

void CaveHouseBiome::ApplyConfigurationToBuilder(HouseBuilder& builder) const {
    builder.ChestChance = this->*std::ranges::find(kChestChances, builder.Type, &ChestChanceSetting::type)->field;
}

} // namespace sod
