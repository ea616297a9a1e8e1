// The seven kinds of cave house: their materials, and what time has done to them.
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/worldgen/biomes/CaveStone.h"
#include "game/worldgen/biomes/house/HouseBuilder.h"
#include "game/worldgen/toolkit/Actions.h"
#include "game/worldgen/toolkit/GenAction.h"
#include "game/worldgen/toolkit/Modifiers.h"
#include "game/worldgen/toolkit/Shapes.h"
#include "game/worldgen/toolkit/StructureMap.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod {
namespace {

using Modifiers::Blotches;
using Modifiers::Dither;

// Indexed by the number of the house type, so the rows must stay in the order of that enum. The
// flag after the table style picks the second table tile; a last flag, given only for the desert,
// picks the second container tile.
constexpr HouseMaterials kMaterials[] = {
    // Shell, wall, beam; then the styles of platform, door, table, work bench, piano, bookcase, chair and chest.
    {TileID::WoodBlock, WallID::Planked, TileID::WoodenBeam, 0, 0, 0, false, 0, 0, 0, 0, 1},
    {TileID::BorealWood, WallID::BorealWood, TileID::BorealBeam, 19, 30, 28, false, 23, 23, 25, 30, 11},
    {TileID::Sandstone, WallID::Sandstone, TileID::SandstoneColumn, 42, 43, 7, true, 39, 38, 39, 43, 10, true},
    {TileID::RichMahogany, WallID::RichMaogany, TileID::RichMahoganyBeam, 2, 2, 2, false, 2, 2, 12, 3, 8},
    {TileID::MushroomBlock, WallID::Mushroom, TileID::MushroomBeam, 18, 6, 27, false, 7, 22, 24, 9, 32},
    {TileID::GraniteBlock, WallID::GraniteBlock, TileID::GraniteColumn, 28, 34, 33, false, 29, 28, 30, 34, 50},
    {TileID::MarbleBlock, WallID::MarbleBlock, TileID::MarbleColumn, 29, 35, 34, false, 30, 29, 31, 35, 51},
};

void OverRoom(Rectangle room, auto... actions) {
    // The room is already in world coordinates, so the origin is zero. The order of the chain
    // matters: a filter that rejects a tile keeps it from all the steps after it.
    WorldUtils::Gen({}, Shapes::Rectangle(room), Actions::Chain(actions...));
}

void OverRoofAndFloor(Rectangle room, auto... actions) {
    for (const int y : {room.Y, room.Bottom() - 1}) {
        // Takes the ceiling and the floor without their corners, which belong to the side walls.
        OverRoom({room.X + 1, y, room.Width - 2, 1}, actions...);
    }
}

Actions::SetTileKeepWall TurnInto(int type) {
    return Actions::SetTileKeepWall(type, true);
}

void HangStalactites(Rectangle room, double failureChance, std::integral auto... types) {
    // The filter looks at the shell tile, and the offset then moves one row down, so the
    // stalactite hangs beneath it. A failure chance of 0.8 leaves about one candidate in five.
    OverRoofAndFloor(room, Dither(failureChance), Modifiers::OnlyTiles(types...), Modifiers::Offset(0, 1),
                     ActionStalagtite());
}

/// Pictures keep the wall that they hang on.
Modifiers::SkipTiles SkipTilesDuringWallAging() {
    return Modifiers::SkipTiles(TileID::Painting2X3, TileID::Painting3X2, TileID::Painting3X3, TileID::Painting4X3,
                                TileID::Painting6X4);
}

/// Knocks holes in the back wall; near the surface, where they would show the sky, a natural wall fills them.
void CrumbleWall(Rectangle room, int naturalWall, auto... filters) {
    // The room's top row decides for the whole room, so a room that crosses the surface line gets
    // the natural wall throughout.
    if (room.Y > Main::worldSurface) {
        OverRoom(room, filters..., SkipTilesDuringWallAging(), Actions::ClearWall(true));
    } else {
        OverRoom(room, filters..., SkipTilesDuringWallAging(), Actions::PlaceWall(naturalWall));
    }
}

template <HouseType Kind>
class BuilderOf : public HouseBuilder {
public:
    // The one template argument sets both the type and the row of materials, so the two can't
    // disagree.
    explicit BuilderOf(const List<Rectangle>& rooms) : HouseBuilder(Kind, rooms, kMaterials[static_cast<int>(Kind)]) {}

protected:
    // Limits ageing to the house's own shell tiles, so furniture and other tiles in the room are
    // passed over.
    Modifiers::OnlyTiles Shell() const { return Modifiers::OnlyTiles(TileType); }
};

class WoodHouseBuilder : public BuilderOf<HouseType::Wood> {
public:
    explicit WoodHouseBuilder(const List<Rectangle>& rooms) : BuilderOf(rooms) {
        // Only in anniversary worlds: one house in two, or one in seven when the other mode is on
        // as well. The materials must change here, before building starts.
        if (Main::tenthAnniversaryWorld && GenDice::OneIn(Main::getGoodWorld ? 7 : 2)) {
            TileType = TileID::RainbowBrick;
            WallType = WallID::RainbowBrick;
        }
    }

    void Place(HouseBuilderContext& context, StructureMap& structures) override {
        HouseBuilder::Place(context, structures);
        // Painting comes after the whole base build, so the furniture, the chest and the aged
        // parts within the rooms are covered too.
        RainbowifyOnTenthAnniversaryWorlds();
    }

private:
    void AgeRoom(Rectangle room) const override {
        // One patch for every 16 tiles: a room of 20 by 8 gets 10. Webs go only into empty tiles,
        // so they don't replace furniture or shell.
        for (int i = 0; i < room.Width * room.Height / 16; i++) {
            const Point web =
                room.Location() + Point{GenDice::Next(1, room.Width - 1), GenDice::Next(1, room.Height - 1)};
            OverRoom({web.X, web.Y, 2, 2}, Dither(), Blotches(), Modifiers::IsEmpty(),
                     Actions::SetTile(TileID::Cobweb, true));
        }
        CrumbleWall(room, WallID::DirtUnsafe, Dither(0.85), Blotches(), Modifiers::OnlyWalls(WallType));
        // The filter names wooden tiles rather than the shell, so a house of rainbow brick isn't
        // holed. About one tile in twenty is removed.
        OverRoom(room, Dither(0.95), Modifiers::OnlyTiles(TileID::WoodBlock, TileID::BorealWood, TileID::RichMahogany),
                 Actions::ClearTile(true));
    }

    void RainbowifyOnTenthAnniversaryWorlds() const {
        // In anniversary worlds a wooden house is always painted, while one of rainbow brick is
        // painted half the time.
        if (!Main::tenthAnniversaryWorld || (TileType == TileID::RainbowBrick && GenDice::OneIn(2))) {
            return;
        }
        for (const Rectangle room : Rooms) {
            OverRoom(room, Actions::SetTileAndWallRainbowPaint());
        }
    }
};

struct IceHouseBuilder : BuilderOf<HouseType::Ice> {
    using BuilderOf::BuilderOf;

    void AgeRoom(Rectangle room) const override {
        // The chain runs on after the first change, so snow comes only from tiles that have just
        // turned to ice, about one in five of them.
        OverRoom(room, Dither(0.6), Blotches(2, 0.6), Shell(), TurnInto(TileID::IceBlock), Dither(0.8),
                 TurnInto(TileID::SnowBlock));
        // Must follow the change above, since it looks for the ice made there. Shell tiles that
        // turned to snow carry none.
        HangStalactites(room, 0.5, TileID::IceBlock);
        CrumbleWall(room, WallID::SnowWallUnsafe, Dither(0.85), Blotches(2, 0.8));
    }
};

struct DesertHouseBuilder : BuilderOf<HouseType::Desert> {
    using BuilderOf::BuilderOf;

    void AgeRoom(Rectangle room) const override {
        // Half of the tiles that pass the first filters go on to become hardened sand.
        OverRoom(room, Dither(0.8), Blotches(2, 0.2), Shell(), TurnInto(TileID::Sandstone), Dither(),
                 TurnInto(TileID::HardenedSand));
        HangStalactites(room, 0.5, TileID::HardenedSand, TileID::Sandstone);
        // Only the house's own wall is replaced, so any other wall within the room's bounds keeps
        // its kind.
        OverRoom(room, Dither(0.8), Blotches(), Modifiers::OnlyWalls(WallType),
                 Actions::PlaceWall(WallID::HardenedSand));
    }
};

struct JungleHouseBuilder : BuilderOf<HouseType::Jungle> {
    using BuilderOf::BuilderOf;

    void AgeRoom(Rectangle room) const override {
        OverRoom(room, Dither(0.6), Blotches(2, 0.6), Shell(), TurnInto(TileID::JungleGrass), Dither(0.8),
                 TurnInto(TileID::Mud));
        // Vines need the grass made above, so this order must hold. They start in the empty tile
        // under the grass and get lengths between 3 and the room's height.
        OverRoofAndFloor(room, Dither(), Modifiers::OnlyTiles(TileID::JungleGrass), Modifiers::Offset(0, 1),
                         Modifiers::IsEmpty(), ActionVines(3, room.Height, TileID::JungleVines));
        OverRoom(room, Dither(0.85), Blotches(), Actions::PlaceWall(WallID::JungleUnsafe));
    }
};

struct MushroomHouseBuilder : BuilderOf<HouseType::Mushroom> {
    using BuilderOf::BuilderOf;

    void AgeRoom(Rectangle room) const override {
        OverRoom(room, Dither(0.7), Blotches(2, 0.5), Shell(), TurnInto(TileID::MushroomGrass));
        // The offset points up here, because mushrooms grow on top of the grass. On the floor that
        // is inside the room; on the ceiling row it is the roof outside.
        OverRoofAndFloor(room, Dither(0.6), Modifiers::OnlyTiles(TileID::MushroomGrass), Modifiers::Offset(0, -1),
                         Modifiers::IsEmpty(), Actions::SetTile(TileID::MushroomPlants));
        OverRoom(room, Dither(0.85), Blotches(), SkipTilesDuringWallAging(), Actions::ClearWall());
    }
};

/// Polished stone goes back to the rough.
template <HouseType Kind, CaveStone Stone>
struct StoneHouseBuilder : BuilderOf<Kind> {
    using BuilderOf<Kind>::BuilderOf;

    void AgeRoom(Rectangle room) const override {
        // The base class depends on a template argument, so its members are found only through
        // this.
        OverRoom(room, Dither(0.6), Blotches(2, 0.6), this->Shell(), TurnInto(Stone.tile));
        // Looks for the rough stone set by the line above, so it must come second. Four candidates
        // in five are dropped, more than in the ice and desert houses.
        HangStalactites(room, 0.8, Stone.tile);
        OverRoom(room, Dither(0.85), Blotches(), Actions::PlaceWall(Stone.wall));
    }
};

using GraniteHouseBuilder = StoneHouseBuilder<HouseType::Granite, kGraniteStone>;
using MarbleHouseBuilder = StoneHouseBuilder<HouseType::Marble, kMarbleStone>;

} // namespace

// Each kind picks its own materials, but none sets the chest chance, so the new house still has 0
// there.
std::unique_ptr<HouseBuilder> HouseBuilder::Create(HouseType type, const List<Rectangle>& rooms) {
    switch (type) {
    case HouseType::Ice:
        return std::make_unique<IceHouseBuilder>(rooms);
    case HouseType::Desert:
        return std::make_unique<DesertHouseBuilder>(rooms);
    case HouseType::Jungle:
        return std::make_unique<JungleHouseBuilder>(rooms);
    case HouseType::Mushroom:
        return std::make_unique<MushroomHouseBuilder>(rooms);
    case HouseType::Granite:
        return std::make_unique<GraniteHouseBuilder>(rooms);
    case HouseType::Marble:
        return std::make_unique<MarbleHouseBuilder>(rooms);
    // Wood has no case of its own: it and any value not listed above end up here.
    default:
        return std::make_unique<WoodHouseBuilder>(rooms);
    }
}

} // namespace sod
