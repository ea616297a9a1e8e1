// The placement data of the objects of two by two cells.
#include "content/ids/TileID.h"
#include "game/entities/Chest.h"
#include "game/world/objects/data/Catalogue.h"
#include "game/world/tileentities/TEItemFrame.h"

namespace sod::ObjectData {
namespace {

// Registers the placement rules of objects covering two by two cells. Every entry starts from the
// record built here, and the lambda passed to Add overrides only what differs, so a template
// change reaches each entry that leaves that field alone. Extra ways to mount an object, and
// exceptions for single styles, are added inside the lambda with AddAlternate and AddSubTile.
// Origin counts from the top left cell, so {0, 1} is the lower left one: placed at column 10, row
// 20, the object covers columns 10 to 11 and rows 19 to 20.
Record Style2x2() {
    Record object;
    object.Width = 2;
    object.Height = 2;
    object.Origin = {0, 1};
    object.AnchorBottom = {kGroundOrTable, 2, 0};
    object.UsesCustomCanPlace = true;
    object.CoordinateHeights = {16, 16};
    object.CoordinateWidth = 16;
    object.CoordinatePadding = 2;
    object.LavaDeath = true;
    return object;
}

} // namespace

// Ids listed in one Add call share one description, so an override meant for one of them changes
// its neighbours too. An id that needs a value of its own has to move into its own entry.
void DescribeSquareObjects(Catalogue& table) {
    table.Add({TileID::Containers, TileID::Containers2}, Style2x2(), [](Record& object) {
        // The lower row is 18 tall, so the two rows add up to 34 instead of the template's 32. The
        // list needs one height for each row of the object.
        object.CoordinateHeights = {16, 18};
        // The chest lookup belongs to the check before placement, and the Chest follow-up on the
        // next line to the step after it. Both hooks are needed together for a tile that owns a
        // chest.
        object.HookCheckIfCanPlace = {Chest::FindEmptyChest, -1, 0, true};
        object.HookPostPlaceMyPlayer = {Chest::AfterPlacement_Hook, -1, 0, false};
        object.AnchorInvalidTiles = UnfitForContainers();
        object.StyleHorizontal = true;
        object.LavaDeath = false;
        // Replaces the template's kGroundOrTable with kGround. The 2 matches the object's width
        // and the 0 starts at its left cell, so the whole underside needs support.
        object.AnchorBottom = {kGround, 2, 0};
    });
    // Carries the same sheet and anchor settings as the containers above but neither Chest hook,
    // so placing one involves no chest lookup. A change to the shared settings has to be made in
    // both entries.
    table.Add({TileID::FakeContainers, TileID::FakeContainers2}, Style2x2(), [](Record& object) {
        object.CoordinateHeights = {16, 18};
        object.AnchorInvalidTiles = UnfitForContainers();
        object.StyleHorizontal = true;
        object.LavaDeath = false;
        object.AnchorBottom = {kGround, 2, 0};
    });
    table.Add({TileID::Pumpkins}, Style2x2(), [](Record& object) {
        object.DrawYOffset = 2;
        object.AnchorBottom = {SolidTile, 2, 0};
        // These three sixes belong together. Style n starts at 6 * n and a random pick among six
        // is added, so style 1 takes 6 to 11, and a wrap limit of six gives each such block its
        // own line.
        object.StyleWrapLimit = 6;
        object.StyleMultiplier = 6;
        object.RandomStyleRange = 6;
        object.AnchorValidTiles = {TileID::Grass, TileID::GolfGrass, TileID::HallowedGrass, TileID::GolfGrassHallowed};
    });
    table.Add({TileID::CookingPots}, Style2x2(), [](Record& object) {
        object.AnchorBottom = {kGround, 2, 0};
        object.StyleHorizontal = true;
    });
    table.Add({TileID::AntlionLarva}, Style2x2(), [](Record& object) {
        object.DrawYOffset = 2;
        object.AnchorBottom = {SolidTile, 2, 0};
        // The random pick covers styles 0 to 3, which fills exactly one line of four.
        object.StyleWrapLimit = 4;
        object.RandomStyleRange = 4;
        object.StyleHorizontal = true;
    });
    table.Add({TileID::PartyPresent}, Style2x2(), [](Record& object) {
        object.DrawYOffset = 2;
        object.RandomStyleRange = 5;
        object.StyleHorizontal = true;
    });
    table.Add({TileID::WeatherVane, TileID::PlantDetritus2x2Echo}, Style2x2(), [](Record& object) {
        object.DrawYOffset = 2;
        object.StyleHorizontal = true;
    });
    table.Add({TileID::MusicBoxes}, Style2x2(), [](Record& object) {
        object.LavaDeath = false;
        object.DrawYOffset = 2;
        object.StyleWrapLimitVisualOverride = 56;
        object.styleLineSkipVisualOverride = 2;
    });
    table.Add({TileID::Jackolanterns}, Style2x2(), [](Record& object) { object.RandomStyleRange = 9; });
    table.Add({TileID::PotsEcho}, Style2x2(), [](Record& object) {
        object.DrawYOffset = 2;
        object.StyleHorizontal = true;
        // Lines hold three styles, so style 4 is the second one on the second line.
        object.StyleWrapLimit = 3;
    });
    table.Add({TileID::ChineseLanterns, TileID::DiscoBall, TileID::BeeHive}, Style2x2(), [](Record& object) {
        // Hanging objects take their origin from the top row. Placed at column 10, row 20, one
        // covers columns 9 to 10 and rows 20 to 21, with the ceiling expected in row 19.
        object.Origin = {1, 0};
        object.AnchorTop = {SolidTile | SolidSide, 2, 0};
        // The template asks for support below, so the bottom anchor has to be emptied or the
        // object would still need a floor as well as a ceiling.
        object.AnchorBottom = AnchorData::Empty;
        object.DrawYOffset = -2;
    });
    // Despite the name, this entry keeps the template's anchor on ground or table. It adds death
    // by water to the death by lava it already has.
    table.Add({TileID::SkullLanterns}, Style2x2(), [](Record& object) { object.WaterDeath = true; });
    table.Add({TileID::Sinks}, Style2x2(), [](Record& object) {
        object.CoordinateHeights = {16, 18};
        // The exception covers styles 13 and 43 alone; other sinks keep the template's LavaDeath.
        AddSubTile(object, {13, 43}, LavaProof);
    });
    // With no lambda, these ids take the template exactly as it stands, so any edit to Style2x2
    // changes all of them.
    table.Add({TileID::Kegs,
               TileID::Safes,
               TileID::CrystalBall,
               TileID::PlatinumCandelabra,
               TileID::AmmoBox,
               TileID::ShipInABottle,
               TileID::RollingCactus,
               TileID::MonarchButterflyJar,
               TileID::PurpleEmperorButterflyJar,
               TileID::RedAdmiralButterflyJar,
               TileID::UlyssesButterflyJar,
               TileID::SulphurButterflyJar,
               TileID::TreeNymphButterflyJar,
               TileID::ZebraSwallowtailButterflyJar,
               TileID::JuliaButterflyJar,
               TileID::BlueJellyfishBowl,
               TileID::GreenJellyfishBowl,
               TileID::PinkJellyfishBowl,
               TileID::GoldButterflyCage,
               TileID::HellButterflyJar,
               TileID::EmpressButterflyJar,
               TileID::FireworksBox,
               TileID::Heart,
               TileID::LifeCrystalBoulder,
               TileID::ManaCrystal},
              Style2x2());
    table.Add({TileID::Detonator, TileID::TrashCan}, Style2x2(), [](Record& object) { object.LavaDeath = false; });
    table.Add({TileID::Candelabras}, Style2x2(), [](Record& object) {
        object.DrawYOffset = 2;
        AddSubTile(object, {25, 42}, LavaProof);
    });
    table.Add({TileID::SliceOfCake, TileID::TeaKettle, TileID::FishBowl, TileID::PupfishBowl, TileID::LavafishBowl,
               TileID::PinkFairyJar, TileID::GreenFairyJar, TileID::BlueFairyJar, TileID::FogMachine,
               TileID::BlackDragonflyJar, TileID::BlueDragonflyJar, TileID::GreenDragonflyJar,
               TileID::OrangeDragonflyJar, TileID::RedDragonflyJar, TileID::YellowDragonflyJar,
               TileID::GoldDragonflyJar, TileID::GoldGoldfishBowl, TileID::PlasmaLamp, TileID::VolcanoLarge},
              Style2x2(), Sunken);
    table.Add({TileID::FishingCrate}, Style2x2(), [](Record& object) {
        object.CoordinateHeights = {16, 18};
        object.StyleHorizontal = true;
    });
    table.Add({TileID::Boulder, TileID::BouncyBoulder}, Style2x2(), [](Record& object) {
        object.CoordinateHeights = {16, 18};
        object.LavaDeath = false;
    });
    table.Add({TileID::TNTBarrel}, Style2x2(), [](Record& object) {
        object.CoordinateHeights = {16, 18};
        object.DrawYOffset = 2;
    });
    table.Add({TileID::InletPump, TileID::OutletPump}, Style2x2(), [](Record& object) {
        object.LavaDeath = false;
        object.DrawYOffset = 2;
    });
    table.Add({TileID::TrapdoorOpen}, Style2x2(), [](Record& object) {
        object.StyleHorizontal = true;
        object.AnchorBottom = AnchorData::Empty;
        // An open trapdoor is held from the sides. One cell is checked on each side, starting at
        // offset 1, which is the lower of the two rows and the same row as the origin.
        object.AnchorLeft = {SolidTile, 1, 1};
        object.AnchorRight = {SolidTile, 1, 1};
    });
    table.Add({TileID::Lever}, Style2x2(), [](Record& object) {
        object.StyleHorizontal = true;
        object.LavaDeath = false;
        object.DrawYOffset = 2;
        object.CoordinateHeights = {16, 18};
        // The base form stands on the ground or a table; this second form hangs on a wall instead
        // and begins at style offset 2, not 1.
        AddAlternate(object, 2, [](Record& alternate) {
            alternate.AnchorBottom = AnchorData::Empty;
            alternate.AnchorWall = true;
        });
    });
    table.Add(
        {TileID::Signs, TileID::TatteredWoodSign, TileID::AnnouncementBox, TileID::ArrowSign, TileID::PaintedArrowSign},
        Style2x2(), [](Record& object) {
            object.StyleHorizontal = true;
            // A sign has five mountings: the base form on the floor, then ceiling, left side,
            // right side and back wall at style offsets 1 to 4. The offsets select the picture for
            // each mounting, so reordering them means reordering the sheet. Each alternate empties
            // AnchorBottom, since otherwise it would still ask for a floor.
            AddAlternate(object, 1, [](Record& alternate) {
                alternate.Origin = {0, 0};
                alternate.AnchorTop = {SolidTile | SolidSide, 2, 0};
                alternate.AnchorBottom = AnchorData::Empty;
            });
            AddAlternate(object, 2, [](Record& alternate) {
                alternate.Origin = {0, 0};
                alternate.AnchorLeft = {SolidTile | SolidSide, 2, 0};
                alternate.AnchorBottom = AnchorData::Empty;
            });
            AddAlternate(object, 3, [](Record& alternate) {
                // The origin is on the right column because the support is to the right. Placed at
                // column 10, the sign covers columns 9 to 10 and the two supporting cells are in
                // column 11.
                alternate.Origin = {1, 0};
                alternate.AnchorRight = {SolidTile | SolidSide, 2, 0};
                alternate.AnchorBottom = AnchorData::Empty;
            });
            AddAlternate(object, 4, [](Record& alternate) {
                alternate.Origin = {0, 0};
                alternate.AnchorWall = true;
                alternate.AnchorBottom = AnchorData::Empty;
            });
        });
    table.Add({TileID::Tombstones}, Style2x2(), [](Record& object) {
        object.StyleHorizontal = true;
        object.DrawYOffset = 2;
        object.LavaDeath = false;
    });
    table.Add({TileID::ItemFrame}, Style2x2(), [](Record& object) {
        object.StyleHorizontal = true;
        // The last value is true here, while the chest hook after placement has false. It goes
        // with the callback, so don't copy the tuple from another entry and swap only the
        // function.
        object.HookPostPlaceMyPlayer = {TEItemFrame::Hook_AfterPlacement, -1, 0, true};
        // The four alternates use the same order, origins and anchors as those of the signs, with
        // offsets 1 to 4 for ceiling, left, right and wall.
        AddAlternate(object, 1, [](Record& alternate) {
            alternate.Origin = {0, 0};
            alternate.AnchorTop = {SolidTile | SolidSide, 2, 0};
            alternate.AnchorBottom = AnchorData::Empty;
        });
        AddAlternate(object, 2, [](Record& alternate) {
            alternate.Origin = {0, 0};
            alternate.AnchorLeft = {SolidTile | SolidSide, 2, 0};
            alternate.AnchorBottom = AnchorData::Empty;
        });
        AddAlternate(object, 3, [](Record& alternate) {
            alternate.Origin = {1, 0};
            alternate.AnchorRight = {SolidTile | SolidSide, 2, 0};
            alternate.AnchorBottom = AnchorData::Empty;
        });
        AddAlternate(object, 4, [](Record& alternate) {
            alternate.Origin = {0, 0};
            alternate.AnchorWall = true;
            alternate.AnchorBottom = AnchorData::Empty;
        });
    });
}

} // namespace sod::ObjectData
