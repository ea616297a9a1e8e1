/*
 * Turns a number into the scenery of a capture. A number with a scenery of its own is answered
 * straight from a table of constants. For the rest, the backdrop around the local player is asked
 * first, then the water there, and last the forest of the player's column. The two searches may
 * come back with null, but GetCaptureBiome does not. What is returned refers to a constant, so it
 * stays valid for as long as the program runs.
 */
#include "render/scene/CaptureBiome.h"

#include "content/ids/WallID.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Backgrounds.h"
#include "game/state/TileSize.h"
#include "render/sky/SurfaceBackground.h"
#include "render/tiles/LiquidLayer.h"

namespace sod {
namespace {

using Tint = CaptureBiome::TileColorStyle;
namespace Backdrop = Main::BackdropStyle;

constexpr int kUndergroundDesertWater = 12;

namespace Styles {

// The four forests differ in their backdrop alone. Since their water is the same, it could not
// tell one from another.
constexpr CaptureBiome Purity{0, Backdrop::Forest1};
constexpr CaptureBiome Purity2{0, Backdrop::Forest2};
constexpr CaptureBiome Purity3{0, Backdrop::Forest3};
constexpr CaptureBiome Purity4{0, Backdrop::Forest4};
constexpr CaptureBiome Corruption{WaterStyleID::Corrupt, Backdrop::Corruption, Tint::Corrupt};
constexpr CaptureBiome Jungle{WaterStyleID::Jungle, Backdrop::Jungle, Tint::Jungle};
constexpr CaptureBiome Hallow{WaterStyleID::Hallow, Backdrop::Hallow};
constexpr CaptureBiome Snow{WaterStyleID::Snow, Backdrop::Snow};
constexpr CaptureBiome Desert{WaterStyleID::Desert, Backdrop::Desert};
// This one, RockLayer and BloodMoon share their backdrop with Purity, and GetBiomeByLocation
// answers Purity for it. The two layers are therefore reached by choice or by water, and BloodMoon
// by water alone.
constexpr CaptureBiome DirtLayer{WaterStyleID::Underground, Backdrop::Forest1};
constexpr CaptureBiome RockLayer{WaterStyleID::Cavern, Backdrop::Forest1};
constexpr CaptureBiome BloodMoon{WaterStyleID::Bloodmoon, Backdrop::Forest1};
constexpr CaptureBiome Crimson{WaterStyleID::Crimson, Backdrop::Crimson, Tint::Crimson};
constexpr CaptureBiome UndergroundDesert{kUndergroundDesertWater, Backdrop::Desert};
constexpr CaptureBiome Ocean{kOceanWaterStyle, Backdrop::Ocean};
constexpr CaptureBiome Mushroom{7, Backdrop::Mushroom, Tint::Mushroom};

} // namespace Styles

/// In the order in which a style of water finds its biome, so that the mushroom biome never comes up.
constexpr const CaptureBiome* kByWater[] = {
    &Styles::Corruption, &Styles::Jungle,    &Styles::Hallow,    &Styles::Snow,    &Styles::Desert,
    &Styles::DirtLayer,  &Styles::RockLayer, &Styles::BloodMoon, &Styles::Crimson, &Styles::UndergroundDesert,
    &Styles::Ocean,      &Styles::Mushroom};

} // namespace

// The case labels are the enumerators of BiomeChoiceIndex, which hide nothing of Styles, as its
// constants are written with their namespace. Numbers such as -1, 0 or 13 match no case and go on
// to the automatic search.
const CaptureBiome& CaptureBiome::GetCaptureBiome(int choice) {
    switch (choice) {
    case Purity:
        return GetPurityForPlayer();
    case Corruption:
        return Styles::Corruption;
    case Jungle:
        return Styles::Jungle;
    case Hallow:
        return Styles::Hallow;
    case Snow:
        return Styles::Snow;
    case Desert:
        return Styles::Desert;
    case DirtLayer:
        return Styles::DirtLayer;
    case RockLayer:
        return Styles::RockLayer;
    case Crimson:
        return Styles::Crimson;
    case UndergroundDesert:
        return Styles::UndergroundDesert;
    case Ocean:
        return Styles::Ocean;
    case Mushroom:
        return Styles::Mushroom;
    default:
        break;
    }
    if (const CaptureBiome* biome = GetBiomeByLocation()) {
        return *biome;
    }
    const CaptureBiome* biome = GetBiomeByWater();
    return biome != nullptr ? *biome : GetPurityForPlayer();
}

const CaptureBiome& CaptureBiome::GetPurityForPlayer() {
    // The column is in tiles, and a border belongs to the forest on its right. With treeX[0] at
    // 2000, a centre at 32008 pixels gives column 2000, which is not below the border, so the
    // answer is Purity2.
    const int column = ToInt(Main::LocalPlayer().Center().X) / kTileSize;
    return column < Main::treeX[0]   ? Styles::Purity
           : column < Main::treeX[1] ? Styles::Purity2
           : column < Main::treeX[2] ? Styles::Purity3
                                     : Styles::Purity4;
}

const CaptureBiome* CaptureBiome::GetBiomeByLocation() {
    switch (Main::GetPreferredBGStyleForPlayer()) {
    case Backdrop::Forest1:
        return &Styles::Purity;
    case Backdrop::Corruption:
        return &Styles::Corruption;
    case Backdrop::Desert:
    // The tainted desert has no entry in Styles, so it borrows the water and the tint of the plain
    // desert.
    case Backdrop::TaintedDesert:
        return &Styles::Desert;
    case Backdrop::Jungle:
        return &Styles::Jungle;
    case Backdrop::Ocean:
        return &Styles::Ocean;
    case Backdrop::Hallow:
        return &Styles::Hallow;
    case Backdrop::Snow:
        return &Styles::Snow;
    case Backdrop::Crimson:
        return &Styles::Crimson;
    case Backdrop::Mushroom:
        return &Styles::Mushroom;
    case Backdrop::Forest2:
        return &Styles::Purity2;
    case Backdrop::Forest3:
        return &Styles::Purity3;
    case Backdrop::Forest4:
        return &Styles::Purity4;
    default:
        return nullptr;
    }
}

const CaptureBiome* CaptureBiome::GetBiomeByWater() {
    const int water = Main::CalculateWaterStyle(true);
    // The projection reads WaterStyle through the pointers of the table. The first match wins, so
    // the order of kByWater decides between biomes with equal water.
    const auto* biome = std::ranges::find(kByWater, water, &CaptureBiome::WaterStyle);
    return biome != std::end(kByWater) ? *biome : nullptr;
}

} // namespace sod
