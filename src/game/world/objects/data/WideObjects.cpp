// The placement data of beds, cannons, cages and wall hangings.
#include "content/ids/TileID.h"
#include "game/world/objects/data/Catalogue.h"
#include "game/world/tileentities/TEWeaponsRack.h"

namespace sod::ObjectData {
namespace {

// The origin is the second cell of the bottom row, and the anchor asks for ground under four
// cells, counted from column 0.
Record Style4x2() {
    Record object;
    object.Width = 4;
    object.Height = 2;
    object.Origin = {1, 1};
    object.AnchorBottom = {kGround, 4, 0};
    object.UsesCustomCanPlace = true;
    object.CoordinateHeights = {16, 16};
    object.CoordinateWidth = 16;
    object.CoordinatePadding = 2;
    object.Direction = PlaceLeft;
    object.StyleMultiplier = 2;
    object.StyleWrapLimit = 2;
    object.StyleHorizontal = true;
    object.LavaDeath = true;
    AddAlternate(object, 1, FacingRight);
    return object;
}

// The origin is the middle of the bottom row. The four heights match the four rows, and the
// picture is drawn two pixels lower than its cells.
Record Style5x4() {
    Record object;
    object.Width = 5;
    object.Height = 4;
    object.Origin = {2, 3};
    object.AnchorBottom = {kGround, 5, 0};
    object.UsesCustomCanPlace = true;
    object.CoordinateHeights = {16, 16, 16, 16};
    object.CoordinateWidth = 16;
    object.CoordinatePadding = 2;
    object.DrawYOffset = 2;
    object.LavaDeath = true;
    return object;
}

// The anchor also takes tables and solid sides, so a small cage can stand on furniture, but the
// support must run under all three cells.
Record StyleSmallCage() {
    Record object;
    object.Width = 3;
    object.Height = 2;
    object.Origin = {1, 1};
    object.AnchorBottom = {SolidTile | Table | SolidSide, 3, 0};
    object.UsesCustomCanPlace = true;
    object.CoordinateHeights = {16, 16};
    object.CoordinateWidth = 16;
    object.CoordinatePadding = 2;
    object.LavaDeath = true;
    return object;
}

// Six columns have no middle one, so the origin is the bottom cell just right of centre, with
// three columns to its left and two to its right.
Record Style6x3() {
    Record object;
    object.Width = 6;
    object.Height = 3;
    object.Origin = {3, 2};
    object.AnchorBottom = {SolidTile | Table | SolidSide, 6, 0};
    object.UsesCustomCanPlace = true;
    object.CoordinateHeights = {16, 16, 16};
    object.CoordinateWidth = 16;
    object.CoordinatePadding = 2;
    object.LavaDeath = true;
    return object;
}

// The wall behind holds it, so no floor anchor is set. Hangings of other sizes start from this
// record and must replace what no longer suits them: width, height, origin, and the list of
// heights, which has one entry per row.
Record Style3x3Wall() {
    Record object;
    object.Width = 3;
    object.Height = 3;
    object.Origin = {1, 1};
    object.AnchorWall = true;
    object.UsesCustomCanPlace = true;
    object.CoordinateHeights = {16, 16, 16};
    object.CoordinateWidth = 16;
    object.CoordinatePadding = 2;
    object.LavaDeath = true;
    return object;
}

void DescribeFourWide(Catalogue& table) {
    // Built from an empty record rather than Style4x2, so it sets no facing, alternate, wrap limit
    // or LavaDeath.
    table.Add({TileID::PicnicTable}, Record{}, [](Record& object) {
        object.Width = 4;
        object.Height = 2;
        object.Origin = {1, 1};
        object.AnchorBottom = {kGround, 4, 0};
        object.UsesCustomCanPlace = true;
        object.CoordinateHeights = {16, 18};
        object.CoordinateWidth = 16;
        object.CoordinatePadding = 2;
        object.StyleHorizontal = true;
    });
    // Styles 25 and 42 are treated apart through LavaProof, while the others keep the LavaDeath of
    // Style4x2.
    table.Add({TileID::Bathtubs}, Style4x2(), [](Record& object) { AddLinkedSubTile(object, {25, 42}, LavaProof); });
    table.Add({TileID::Beds}, Style4x2(), [](Record& object) {
        object.CoordinateHeights = {16, 18};
        // The bottom row is 18 pixels high, so with padding a style would take 16 + 2 + 18 + 2 =
        // 38 pixels. The fix of -2 brings that back to 36, the step of two plain rows.
        object.CoordinatePaddingFix = {0, -2};
        AddLinkedSubTile(object, {8, 42}, LavaProof);
    });
    table.Add({TileID::Cannon}, Record{}, [](Record& object) {
        object.Width = 4;
        object.Height = 3;
        object.Origin = {1, 2};
        // Only two cells, counted from column 1, need support, so columns 0 and 3 may overhang.
        object.AnchorBottom = {SolidTile | SolidWithTop, 2, 1};
        object.UsesCustomCanPlace = true;
        object.LavaDeath = true;
        object.CoordinateHeights = {16, 16, 16};
        object.CoordinateWidth = 16;
        object.StyleHorizontal = true;
        object.CoordinatePadding = 2;
    });
}

void DescribeFiveWide(Catalogue& table) {
    table.Add({TileID::WarTable, TileID::ElderCrystalStand}, Style5x4());
}

void DescribeSmallCages(Catalogue& table) {
    table.Add({TileID::SnailCage,
               TileID::GlowingSnailCage,
               TileID::MagmaSnailCage,
               TileID::TruffleWormCage,
               TileID::FrogCage,
               TileID::MouseCage,
               TileID::WormCage,
               TileID::MaggotCage,
               TileID::RatCage,
               TileID::GrasshopperCage,
               TileID::LadybugCage,
               TileID::WaterStriderCage,
               TileID::GoldWaterStriderCage,
               TileID::StinkbugCage,
               TileID::GoldFrogCage,
               TileID::GoldGrasshopperCage,
               TileID::GoldMouseCage,
               TileID::GoldWormCage,
               TileID::GoldLadybugCage,
               TileID::CageEnchantedNightcrawler,
               TileID::CageBuggy,
               TileID::CageGrubby,
               TileID::CageSluggy},
              StyleSmallCage());
}

void DescribeLargeCages(Catalogue& table) {
    table.Add({TileID::BunnyCage,
               TileID::SquirrelCage,
               TileID::SquirrelOrangeCage,
               TileID::SquirrelGoldCage,
               TileID::MallardDuckCage,
               TileID::DuckCage,
               TileID::BirdCage,
               TileID::BlueJay,
               TileID::CardinalCage,
               TileID::ScarletMacawCage,
               TileID::BlueMacawCage,
               TileID::ToucanCage,
               TileID::YellowCockatielCage,
               TileID::GrayCockatielCage,
               TileID::ScorpionCage,
               TileID::BlackScorpionCage,
               TileID::PenguinCage,
               TileID::TurtleCage,
               TileID::TurtleJungleCage,
               TileID::GrebeCage,
               TileID::SeagullCage,
               TileID::SeahorseCage,
               TileID::GoldSeahorseCage,
               TileID::AmethystBunnyCage,
               TileID::TopazBunnyCage,
               TileID::SapphireBunnyCage,
               TileID::EmeraldBunnyCage,
               TileID::RubyBunnyCage,
               TileID::DiamondBunnyCage,
               TileID::AmberBunnyCage,
               TileID::AmethystSquirrelCage,
               TileID::TopazSquirrelCage,
               TileID::SapphireSquirrelCage,
               TileID::EmeraldSquirrelCage,
               TileID::RubySquirrelCage,
               TileID::DiamondSquirrelCage,
               TileID::AmberSquirrelCage,
               TileID::GoldBirdCage,
               TileID::GoldBunnyCage,
               TileID::OwlCage},
              Style6x3());
}

void DescribeWallHangings(Catalogue& table) {
    table.Add({TileID::Painting3X3, TileID::GemLocks}, Style3x3Wall(), [](Record& object) {
        object.StyleHorizontal = true;
        object.StyleWrapLimit = 36;
    });
    table.Add({TileID::WeaponsRack}, Style3x3Wall(), [](Record& object) {
        object.Direction = PlaceLeft;
        object.StyleHorizontal = true;
        object.LavaDeath = false;
        AddAlternate(object, 1, FacingRight);
    });
    table.Add({TileID::WeaponsRack2}, Style3x3Wall(), [](Record& object) {
        object.Direction = PlaceLeft;
        object.StyleHorizontal = true;
        object.LavaDeath = false;
        // This hook is the only difference from the record of WeaponsRack. It runs after the local
        // player has placed the rack.
        object.HookPostPlaceMyPlayer = {TEWeaponsRack::Hook_AfterPlacement, -1, 0, true};
        AddAlternate(object, 1, FacingRight);
    });
    table.Add({TileID::Painting2X3}, Style3x3Wall(), [](Record& object) {
        object.Width = 2;
        // The origin moves to the left column of the middle row. The height is still 3, so the
        // template's list of heights fits as it is.
        object.Origin = {0, 1};
        object.StyleHorizontal = true;
        AddSubTile(object, {15}, [](Record& style) { style.RandomStyleRange = 4; });
    });
    table.Add({TileID::Painting3X2}, Style3x3Wall(), [](Record& object) {
        object.Height = 2;
        // The origin is now the middle of the top row, and one row less calls for a list of two
        // heights.
        object.Origin = {1, 0};
        object.CoordinateHeights = {16, 16};
    });
    table.Add({TileID::Painting4X3}, Style3x3Wall(), [](Record& object) {
        object.Width = 4;
        object.RandomStyleRange = 9;
    });
    table.Add({TileID::Painting6X4}, Style3x3Wall(), [](Record& object) {
        object.Width = 6;
        object.Height = 4;
        object.Origin = {2, 2};
        object.CoordinateHeights = {16, 16, 16, 16};
        // StyleHorizontal is not set, so styles run down the sheet, 27 to a column. Style 30 is
        // column 1, row 3: 6 * 18 = 108 across and 3 * 72 = 216 down.
        object.StyleWrapLimit = 27;
    });
}

} // namespace

// No tile id occurs in two of these groups, so their order does not matter. An id added to a
// second group would change that.
void DescribeWideObjects(Catalogue& table) {
    DescribeFourWide(table);
    DescribeFiveWide(table);
    DescribeSmallCages(table);
    DescribeLargeCages(table);
    DescribeWallHangings(table);
}

} // namespace sod::ObjectData
