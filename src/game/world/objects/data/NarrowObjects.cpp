// The placement data of the tall objects one cell wide.
#include "game/world/objects/data/Catalogue.h"

#include "content/ids/TileID.h"

namespace sod::ObjectData {
namespace {

// Base for objects standing on the ground. Each call builds a new Record, so a caller's changes
// don't leak into other tiles. Origin y 1 is the lower of two cells, counted from the top, and
// CoordinateHeights needs one entry per cell of Height.
Record Style1x2() {
    Record object;
    object.Height = 2;
    object.Origin = {0, 1};
    object.AnchorBottom = {kGround, 1, 0};
    object.UsesCustomCanPlace = true;
    object.CoordinateHeights = {16, 16};
    object.CoordinateWidth = 16;
    object.CoordinatePadding = 2;
    object.LavaDeath = true;
    return object;
}

// Height, Origin and CoordinateHeights depend on one another: three cells, bottom cell at y 2,
// three heights. Change them together.
Record Style1xX() {
    Record object;
    object.Height = 3;
    object.Origin = {0, 2};
    object.AnchorBottom = {kGround, 1, 0};
    object.UsesCustomCanPlace = true;
    object.LavaDeath = true;
    object.CoordinateHeights = {16, 16, 16};
    object.CoordinateWidth = 16;
    object.CoordinatePadding = 2;
    return object;
}

// Hanging counterpart of the ground bases: it sets AnchorTop and leaves Origin at the Record
// default.
Record Style1x2Top() {
    Record object;
    object.Height = 2;
    object.AnchorTop = {SolidTile | SolidSide | PlanterBox, 1, 0};
    object.UsesCustomCanPlace = true;
    object.CoordinateHeights = {16, 16};
    object.CoordinateWidth = 16;
    object.CoordinatePadding = 2;
    object.LavaDeath = true;
    return object;
}

void DescribeChairSized(Catalogue& table) {
    table.Add({TileID::Chairs}, Style1x2(), [](Record& object) {
        object.CoordinateHeights = {16, 18};
        object.Direction = PlaceLeft;
        object.StyleWrapLimit = 2;
        object.StyleMultiplier = 2;
        object.CoordinatePaddingFix = {0, 2};
        object.StyleHorizontal = true;
        AddAlternate(object, 1, FacingRight);
        AddLinkedSubTile(object, {16, 47}, LavaProof);
    });
    table.Add({TileID::Toilets}, Style1x2(), [](Record& object) {
        object.CoordinateHeights = {16, 18};
        object.Direction = PlaceLeft;
        object.StyleWrapLimit = 2;
        object.StyleMultiplier = 2;
        object.CoordinatePaddingFix = {0, 2};
        object.StyleHorizontal = true;
        AddAlternate(object, 1, FacingRight);
        AddLinkedSubTile(object, {14, 42}, LavaProof);
    });
    table.Add({TileID::Firework}, Style1x2(), [](Record& object) { object.CoordinateHeights = {16, 20}; });
    table.Add({TileID::LavaLamp}, Style1x2(), [](Record& object) { object.AnchorBottom = {kGroundOrTable, 1, 0}; });
    table.Add({TileID::FireworkFountain}, Style1x2());
    table.Add({TileID::GolfCupFlag}, Style1x2(), [](Record& object) {
        object.StyleHorizontal = true;
        object.StyleWrapLimit = 6;
        object.DrawStyleOffset = 78;
    });
    table.Add({TileID::GardenGnome}, Style1x2(), [](Record& object) {
        object.RandomStyleRange = 5;
        object.CoordinateHeights = {18, 18};
        // Wider than the 16 used by the base, so the picture is broader than the one cell the
        // object occupies.
        object.CoordinateWidth = 26;
        object.StyleHorizontal = true;
        object.DrawFlipHorizontal = true;
    });
}

void DescribeLamps(Catalogue& table) {
    table.Add({TileID::Lamps}, Style1xX(), [](Record& object) {
        object.StyleWrapLimitVisualOverride = 37;
        object.StyleLineSkip = 2;
        object.DrawYOffset = 2;
        object.WaterDeath = true;
        object.WaterPlacement = LiquidPlacement::NotAllowed;
        // These are drop-list indices: 23 is ObsidianLamp and 42 AshWoodLamp, exceptions to the
        // base's LavaDeath. Below, 40 is CoralLamp, the exception to WaterDeath.
        AddSubTile(object, {23, 42}, LavaProof);
        AddSubTile(object, {40}, WaterProof);
    });
    table.Add({TileID::Lampposts}, Style1xX(), [](Record& object) {
        object.Height = 6;
        // Six cells put the bottom one at y 5; keeping the base's 2 would leave the origin in
        // mid-post.
        object.Origin = {0, 5};
        object.CoordinateHeights = {16, 16, 16, 16, 16, 16};
    });
    table.Add({TileID::SillyBalloonTile}, Style1xX(), [](Record& object) {
        object.StyleHorizontal = true;
        object.Direction = PlaceLeft;
        AddAlternate(object, 1, FacingRight);
    });
}

void DescribeLanterns(Catalogue& table) {
    table.Add({TileID::FireflyinaBottle, TileID::LightningBuginaBottle, TileID::LavaflyinaBottle,
               TileID::ShimmerflyinaBottle},
              Style1x2Top(), [](Record& object) {
                  object.DrawYOffset = -2;
                  // Offset 0 keeps the same style slot, so hanging under a platform needs no
                  // separate picture, unlike the offset of 1 for facing right.
                  AddAlternate(object, 0, UnderPlatform);
              });
    table.Add({TileID::SoulBottles}, Style1x2Top(), [](Record& object) {
        object.DrawYOffset = -2;
        object.StyleWrapLimit = 6;
        AddAlternate(object, 0, UnderPlatform);
    });
    table.Add({TileID::HangingLanterns}, Style1x2Top(), [](Record& object) {
        object.DrawYOffset = -2;
        AddAlternate(object, 0, UnderPlatform);
        AddSubTile(object, {32, 48}, LavaProof);
    });
    table.Add({TileID::Banners}, Style1x2Top(), [](Record& object) {
        object.Height = 3;
        object.CoordinateHeights = {16, 16, 16};
        object.StyleHorizontal = true;
        // Replaces the base's anchor and repeats its flags, adding SolidBottom; naming only the
        // new flag would drop the others.
        object.AnchorTop = {SolidTile | SolidSide | SolidBottom | PlanterBox, 1, 0};
        // The 311 banner styles fill three lines: 0-110, 111-221 and 222-310. Style 222,
        // MedusaBanner, is therefore the first on the third line.
        object.StyleWrapLimit = 111;
        object.DrawYOffset = -2;
        AddAlternate(object, 0, UnderPlatform);
    });
}

} // namespace

// Fills the caller's table through the reference. No tile ID is added twice across the three
// helpers, so their order carries no meaning.
void DescribeNarrowObjects(Catalogue& table) {
    DescribeChairSized(table);
    DescribeLamps(table);
    DescribeLanterns(table);
}

} // namespace sod::ObjectData
