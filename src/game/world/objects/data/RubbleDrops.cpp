#include "game/world/objects/data/ObjectDrops.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"

namespace sod::ObjectData {
namespace {

using namespace ItemID;

// clang-format off
constexpr int kSmallPiles2x1Echo[] = {
    /*   0 */ StoneBlock, StoneBlock, StoneBlock, StoneBlock, StoneBlock, StoneBlock, Bone, Bone, Bone, Bone, Bone,
    /*  11 */ Bone, Bone, Bone, Bone, Bone, CopperCoin, SilverCoin, GoldCoin, Amethyst, Topaz, Sapphire, Emerald, Ruby,
    /*  24 */ Diamond, SnowBlock, SnowBlock, SnowBlock, SnowBlock, SnowBlock, SnowBlock, Wood, Wood, Wood, Cobweb,
    /*  35 */ Cobweb, Cobweb, Cobweb, StoneBlock, StoneBlock, StoneBlock, Sandstone, Sandstone, Sandstone, Sandstone,
    /*  45 */ Sandstone, Sandstone, Granite, Granite, Granite, Granite, Granite, Granite, Marble, Marble, Marble,
    /*  56 */ Marble, Marble, Marble, GrassSeeds, GrassSeeds, GrassSeeds, SandBlock, SandBlock, SandBlock,
};

constexpr int kLargePilesEcho[] = {
    /*   0 */ Bone, Bone, Bone, Bone, Bone, Bone, Bone, StoneBlock, StoneBlock, StoneBlock, StoneBlock, StoneBlock,
    /*  12 */ StoneBlock, StoneBlock, StoneBlock, StoneBlock, CopperCoin, CopperCoin, SilverCoin, SilverCoin, GoldCoin,
    /*  21 */ GoldCoin, Wood, Wood, Wood, Wood, SnowBlock, SnowBlock, SnowBlock, SnowBlock, SnowBlock, SnowBlock,
    /*  32 */ GlowingMushroom, GlowingMushroom, GlowingMushroom,
};

constexpr int kLargePiles2Echo[] = {
    /*   0 */ JungleGrassSeeds, JungleGrassSeeds, JungleGrassSeeds, JungleGrassSeeds, JungleGrassSeeds,
    /*   5 */ JungleGrassSeeds, Hellstone, Hellstone, Hellstone, Cobweb, Cobweb, Cobweb, Cobweb, Cobweb, StoneBlock,
    /*  15 */ StoneBlock, StoneBlock, EnchantedSword, LihzahrdBrick, LihzahrdBrick, LihzahrdBrick, Wood, Wood, Wood,
    /*  24 */ Wood, Wood, Wood, Wood, Wood, Sandstone, Sandstone, Sandstone, Sandstone, Sandstone, Sandstone, Granite,
    /*  36 */ Granite, Granite, Granite, Granite, Granite, Marble, Marble, Marble, Marble, Marble, Marble, GrassSeeds,
    /*  48 */ GrassSeeds, GrassSeeds, GrassSeeds, GrassSeeds, Bone, Bone, Bone,
};

constexpr int kPlantDetritus3x2Echo[] = {
    /*   0 */ JungleGrassSeeds, JungleGrassSeeds, JungleGrassSeeds, GrassSeeds, GrassSeeds, GrassSeeds, JungleSpores,
    /*   7 */ JungleSpores, JungleSpores,
};

constexpr int kPlantDetritus2x2Echo[] = {
    /*   0 */ JungleGrassSeeds, JungleGrassSeeds, JungleGrassSeeds, GrassSeeds, GrassSeeds, GrassSeeds, JungleSpores,
    /*   7 */ JungleSpores, JungleSpores, JungleSpores, JungleSpores, JungleSpores,
};
// clang-format on

constexpr RubbleDrop kRows[] = {
    {TileID::SmallPiles2x1Echo, kSmallPiles2x1Echo},
    {TileID::LargePilesEcho, kLargePilesEcho},
    {TileID::LargePiles2Echo, kLargePiles2Echo},
    {TileID::PlantDetritus3x2Echo, kPlantDetritus3x2Echo, JungleSpores},
    {TileID::PlantDetritus2x2Echo, kPlantDetritus2x2Echo, JungleSpores},
};

} // namespace

std::span<const RubbleDrop> RubbleDrops() {
    return kRows;
}

} // namespace sod::ObjectData
