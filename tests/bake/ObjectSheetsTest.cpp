#include "content/assets/ImageTable.h"
#include "content/ids/TileID.h"
#include "content/ids/TorchID.h"
#include "game/world/objects/ObjectDrops.h"
#include "game/world/objects/TileObjectData.h"

namespace sod {
namespace {

Point SizeOf(const std::string& image) {
    const ImageTable::Entry entry = ImageTable::Find("Images/" + image).value_or(ImageTable::Entry{});
    return {entry.width, entry.height};
}

TEST(ObjectSheets, HoldEveryStyleAndFacingOfTheFurniture) {
    using namespace TileID;
    for (const int type :
         {Chairs,   Toilets,         Tables,    Tables2, WorkBenches,       Beds,        Bathtubs,    Benches,
          Dressers, Pianos,          Bookcases, Sinks,   GrandfatherClocks, Containers,  Containers2, Chandeliers,
          Lamps,    HangingLanterns, Statues,   Banners, Painting3X3,       Painting6X4, MusicBoxes,  TargetDummy}) {
        const Point sheet = SizeOf(fmt::format("Tiles_{}", type));
        const int styles = Max(1, static_cast<int>(WorldGen::ObjectDropsByStyle(type).size()));
        for (int style = 0; style < styles; style++) {
            for (int facing = 0; facing <= TileObjectData::GetTileData(type, style)->AlternatesCount(); facing++) {
                const TileObjectData& data = *TileObjectData::GetTileData(type, style, facing);
                const Point corner = data.SheetPosition(data.CalculatePlacementStyle(style, facing, 0),
                                                        data.StyleWrapLimitVisualOverride.value_or(data.StyleWrapLimit),
                                                        data.styleLineSkipVisualOverride.value_or(data.StyleLineSkip));
                ASSERT_LE(corner.X + data.Width * 18 - 2, sheet.X) << type << " style " << style;
                ASSERT_LE(corner.Y + data.Height * 18 - 2, sheet.Y) << type << " style " << style;
            }
        }
    }
}

TEST(ObjectSheets, FlamesAndOutlinesMatchTheSheetsTheyLieOver) {
    const std::pair<int, const char*> cases[] = {
        {TileID::Torches, "Flame_0"},         {TileID::Candles, "Flame_1"},
        {TileID::Chandeliers, "Flame_3"},     {TileID::Lamps, "Flame_4"},
        {TileID::Campfire, "Flame_15"},       {TileID::Containers, "Misc/TileOutlines/Tiles_21"},
        {TileID::HangingLanterns, "Flame_13"}};
    for (const auto& [type, overlay] : cases) {
        EXPECT_EQ(SizeOf(overlay), SizeOf(fmt::format("Tiles_{}", type))) << overlay;
    }
    EXPECT_EQ(SizeOf("Tiles_4"), Point(6 * 22, TorchID::Count * 22));
}

} // namespace
} // namespace sod
