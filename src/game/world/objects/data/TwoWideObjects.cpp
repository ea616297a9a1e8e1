// The placement data of benches, statues and whatever else is two cells wide and not square.
#include "content/ids/TileID.h"
#include "game/world/objects/data/Catalogue.h"
#include "game/world/tileentities/TEDisplayDoll.h"
#include "game/world/tileentities/TETrainingDummy.h"

namespace sod::ObjectData {
namespace {

// Registers the placement rules of objects two cells wide that are not square. Low objects start
// from the template here, and taller ones from Style2xX, whose height many entries replace. The
// lambdas then adjust anchors, origins and styles, and often add an alternate that faces right.
// This template leaves Height, Origin and CoordinateHeights at the defaults of Record, so those
// defaults decide the shape of a low object.
Record Style2x1() {
    Record object;
    object.Width = 2;
    object.AnchorBottom = {kGround, 2, 0};
    object.UsesCustomCanPlace = true;
    object.CoordinateWidth = 16;
    object.CoordinatePadding = 2;
    object.StyleHorizontal = true;
    object.LavaDeath = true;
    return object;
}

// The origin is the right cell of the bottom row: placed at column 10, row 20, the object covers
// columns 9 to 10 and rows 18 to 20. LavaDeath is not set, so entries that want it must say so.
Record Style2xX() {
    Record object;
    object.Width = 2;
    object.Height = 3;
    object.Origin = {1, 2};
    object.AnchorBottom = {kGround, 2, 0};
    object.UsesCustomCanPlace = true;
    object.CoordinateHeights = {16, 16, 16};
    object.CoordinateWidth = 16;
    object.CoordinatePadding = 2;
    object.StyleHorizontal = true;
    return object;
}

void DescribeLowObjects(Catalogue& table) {
    // These stand on tables only: Table replaces the template's kGround, so bare ground doesn't
    // support them.
    table.Add({TileID::PiggyBank, TileID::Bowls, TileID::DjinnLamp}, Style2x1(),
              [](Record& object) { object.AnchorBottom = {Table, 2, 0}; });
    table.Add({TileID::WorkBenches}, Style2x1(), [](Record& object) {
        object.CoordinateHeights = {18};
        AddSubTile(object, {14, 43}, LavaProof);
    });
    table.Add({TileID::Anvils}, Style2x1(), [](Record& object) { object.CoordinateHeights = {18}; });
    table.Add({TileID::MythrilAnvil}, Style2x1(), [](Record& object) {
        object.DrawYOffset = 2;
        object.LavaDeath = false;
    });
    table.Add({TileID::TrapdoorClosed}, Style2x1(), [](Record& object) {
        object.AnchorBottom = AnchorData::Empty;
        // A closed trapdoor has a single row, so the side anchors start at offset 0. The open one
        // is two rows high and uses offset 1 for its lower row.
        object.AnchorLeft = {SolidTile, 1, 0};
        object.AnchorRight = {SolidTile, 1, 0};
    });
    table.Add({TileID::SmallPiles2x1Echo}, Style2x1(), [](Record& object) {
        object.DrawYOffset = 2;
        object.StyleWrapLimit = 53;
    });
    table.Add({TileID::GeyserTrap}, Style2x1(), [](Record& object) {
        object.DrawYOffset = 2;
        object.LavaDeath = false;
        AddAlternate(object, 1, FacingRight);
        // Offsets 2 and 3 are the ceiling forms, as 0 and 1 are the floor forms. The object is one
        // row high, so hanging it needs no new origin, only a swap of anchors and a draw offset of
        // -2 instead of 2.
        AddAlternate(object, 2, [](Record& alternate) {
            alternate.AnchorBottom = AnchorData::Empty;
            alternate.AnchorTop = {SolidBottom, 2, 0};
            alternate.DrawYOffset = -2;
        });
        // Repeats the ceiling mounting of the alternate before it and adds the direction. A change
        // to how the trap hangs has to be made in both.
        AddAlternate(object, 3, [](Record& alternate) {
            alternate.Direction = PlaceRight;
            alternate.AnchorBottom = AnchorData::Empty;
            alternate.AnchorTop = {SolidBottom, 2, 0};
            alternate.DrawYOffset = -2;
        });
    });
}

void DescribeStatues(Catalogue& table) {
    table.Add({TileID::PottedPlants1, TileID::PottedCrystalPlants}, Style2xX(), [](Record& object) {
        object.Height = 5;
        // The origin row follows the height: five rows put the bottom one at index 4. Left at the
        // template's 2, the object would be placed by a cell in its middle while its anchor is
        // below row 4.
        object.Origin = {1, 4};
        object.CoordinateHeights = {16, 16, 16, 16, 16};
        object.DrawYOffset = 2;
        object.LavaDeath = true;
    });
    table.Add({TileID::WaterFountain}, Style2xX(), [](Record& object) {
        object.Height = 4;
        object.Origin = {1, 3};
        object.CoordinateHeights = {16, 16, 16, 16};
        object.DrawYOffset = 2;
    });
    table.Add({TileID::LunarMonolith}, Style2xX(), [](Record& object) { object.CoordinateHeights = {16, 16, 18}; });
    table.Add({TileID::BloodMoonMonolith, TileID::VoidMonolith, TileID::EchoMonolith, TileID::ShimmerMonolith},
              Style2xX(), Sunken);
    table.Add({TileID::PinWheel, TileID::AlphabetStatues, TileID::SeaweedPlanter, TileID::PartyBundleOfBalloonTile,
               TileID::Sundial, TileID::Moondial},
              Style2xX());
    table.Add({TileID::MushroomStatue}, Style2xX(), [](Record& object) {
        object.DrawYOffset = 2;
        object.StyleWrapLimit = 7;
        object.Direction = PlaceLeft;
        // The offset equals the wrap limit, so the statues facing right fill the second line,
        // straight after the seven facing left. Adding a style means raising both numbers.
        AddAlternate(object, 7, FacingRight);
    });
    table.Add({TileID::GolfTrophies}, Style2xX(), [](Record& object) {
        object.AnchorBottom = {kGroundOrTable, 2, 0};
        object.DrawYOffset = 2;
    });
    table.Add({TileID::WarTableBanner, TileID::PotsSuspended, TileID::BrazierSuspended}, Style2xX(),
              [](Record& object) {
                  // Hung from above, the object is placed by its top left cell and grows
                  // downwards: at row 20 it covers rows 20 to 22.
                  object.Origin = {0, 0};
                  object.AnchorBottom = AnchorData::Empty;
                  object.AnchorTop = {SolidTile | SolidSide | SolidBottom | PlanterBox, 2, 0};
                  object.LavaDeath = true;
                  object.DrawYOffset = -2;
                  // Offset 0 keeps the same picture as the base form; only the support differs.
                  // Under a platform the object is drawn at -10 instead of -2, so 8 higher.
                  AddAlternate(object, 0, [](Record& alternate) {
                      alternate.AnchorTop = {PlatformNonHammered, 2, 0};
                      alternate.DrawYOffset = -10;
                  });
              });
    table.Add({TileID::BoulderStatue}, Style2xX(), [](Record& object) {
        object.Origin = {0, 0};
        object.AnchorBottom = AnchorData::Empty;
        // Takes the same supports as the suspended pots except PlanterBox, and has no alternate
        // for platforms.
        object.AnchorTop = {SolidTile | SolidSide | SolidBottom, 2, 0};
        object.LavaDeath = true;
    });
    table.Add({TileID::TargetDummy}, Style2xX(), [](Record& object) {
        object.HookPostPlaceMyPlayer = {TETrainingDummy::Hook_AfterPlacement, -1, 0, false};
        object.Direction = PlaceLeft;
        // Dummy n uses style 2 * n facing left and 2 * n + 1 facing right, and a wrap limit of 2
        // gives each pair its own line.
        object.StyleMultiplier = 2;
        object.StyleWrapLimit = 2;
        object.DrawYOffset = 2;
        AddAlternate(object, 1, FacingRight);
    });
    table.Add({TileID::Statues}, Style2xX(), [](Record& object) {
        object.DrawYOffset = 2;
        object.StyleWrapLimit = 55;
        object.Direction = PlaceLeft;
        // Three full lines of 55 make 165, so the statues facing right start on the fourth line.
        // The offset has to remain a multiple of the wrap limit for both facings to line up.
        AddAlternate(object, 165, FacingRight);
    });
    table.Add({TileID::LawnFlamingo}, Style2xX(), [](Record& object) {
        object.Origin = {0, 2};
        object.RandomStyleRange = 2;
        object.Direction = PlaceLeft;
        object.StyleWrapLimit = 2;
        object.StyleMultiplier = 2;
        // Each facing has two random looks: 0 and 1 to the left, 2 and 3 to the right. The offset
        // must therefore be at least the random range, or the facings would overlap.
        AddAlternate(object, 2, FacingRight);
    });
    table.Add({TileID::GrandfatherClocks}, Style2xX(), [](Record& object) {
        object.DrawYOffset = 2;
        object.Height = 5;
        object.Origin = {0, 4};
        object.CoordinateHeights = {16, 16, 16, 16, 16};
        object.LavaDeath = true;
        AddSubTile(object, {17, 43}, LavaProof);
    });
    table.Add({TileID::Mannequin, TileID::Womannequin}, Style2xX(), [](Record& object) {
        object.Origin = {0, 2};
        object.Direction = PlaceLeft;
        AddAlternate(object, 1, FacingRight);
        // Not for the alternates.
        object.LavaDeath = true;
    });
    table.Add({TileID::CatBast}, Style2xX(), [](Record& object) {
        object.Origin = {0, 2};
        object.Direction = PlaceLeft;
        // Set ahead of AddAlternate, unlike for the mannequins above, so the cat facing right gets
        // it as well.
        object.LavaDeath = true;
        object.DrawYOffset = 2;
        AddAlternate(object, 1, FacingRight);
    });
    table.Add({TileID::DisplayDoll}, Style2xX(), [](Record& object) {
        object.DrawYOffset = 2;
        object.Origin = {0, 2};
        object.Direction = PlaceLeft;
        object.DrawStyleOffset = 4;
        object.HookPostPlaceMyPlayer = {TEDisplayDoll::Hook_AfterPlacement, -1, 0, false};
        object.AnchorInvalidTiles = UnfitForContainers();
        AddAlternate(object, 1, FacingRight);
    });
}

} // namespace

// The two groups share no id, and each reads only its own template.
void DescribeTwoWideObjects(Catalogue& table) {
    DescribeLowObjects(table);
    DescribeStatues(table);
}

} // namespace sod::ObjectData
