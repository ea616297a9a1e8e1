// What hangs in the dungeon: lights with their switches, pictures and banners.
#include "content/ids/TileID.h"
#include "game/state/TileSize.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/objects/Hanging.h"
#include "game/worldgen/structures/Furnishing.h"
#include "game/worldgen/structures/Pictures.h"
#include "game/worldgen/structures/dungeon/DungeonParts.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

/// 1 on the slab wall, 2 on the tile wall, else 0.
int WallVariantAt(int x, int y, const DungeonWalls& roomWall) {
    // Max turns the negative index of an unlisted wall into 0, so the result can index the three
    // lantern styles directly.
    return Max(0, roomWall.IndexOf(Main::tile(x, y).wall()));
}

bool CanBearSwitch(int x, int y) {
    // A closed door is solid, but a switch on it would lose its hold once the door opened.
    return SolidTile(x, y) && Main::tile(x, y).type() != TileID::ClosedDoor;
}

bool TrySwitch(Point light, bool chandelier) {
    // Up to 12 columns to either side of the light and 3 to 20 rows below it.
    const auto [x, y] = light + Point{GenDice::Next(-12, 13), GenDice::Next(3, 21)};
    // A chandelier's switch needs dungeon brick on both sides and dungeon wall behind it; a
    // lantern's just has to keep away from spikes.
    const bool suits =
        chandelier ? IsOfDungeonBrick(x - 1, y) && IsOfDungeonBrick(x + 1, y) && HasDungeonWall(x, y)
                   : Main::tile(x - 1, y).type() != TileID::Spikes && Main::tile(x + 1, y).type() != TileID::Spikes;
    // Furnish stands last in the chain because it changes the world: it runs once the spot is
    // clear, has a side to hold the switch and has a free line to the light.
    if (!suits || !IsClear(x, y, x, y + 1) || (!CanBearSwitch(x - 1, y) && !CanBearSwitch(x + 1, y)) ||
        !Collision::CanHit(Point(x * kTileSize, y * kTileSize), 16, 16,
                           Point(light.X * kTileSize, light.Y * kTileSize + 1), 16, 16) ||
        !Furnish(x, y, TileID::Switches)) {
        return false;
    }

    // Wired after the switch stands, so failed tries leave no wire behind.
    ForStaircase({x, y}, light, LayRedWire);
    return true;
}

bool TryLight(int brick, const DungeonWalls& roomWall, const Array<int, 3>& lanternStyles) {
    const Point from = RollDungeonCell(GenVars::dMinY);
    if (!HasDungeonWall(from.X, from.Y)) {
        return false;
    }
    // Climbs to the cell right under a brick of the given type. Reaching dMinY ends the climb
    // without a ceiling, which the next test rejects.
    const Point light =
        Seek(from, {0, -1}, [brick](int i, int j) { return j <= GenVars::dMinY || Cells::Holds(i, j - 1, brick); });
    const auto [x, y] = light;
    // Both sides must be free for two rows, as must the cell below the lantern's two. The box
    // keeps other hanging lights about 15 tiles away.
    if (y <= GenVars::dMinY || !IsClear(x - 1, y, x - 1, y + 1) || !IsClear(x + 1, y, x + 1, y + 1) ||
        IsFilled(x, y + 2) || BoxHolds(x - 15, y - 15, x + 14, y + 14, TileID::HangingLanterns, TileID::Chandeliers)) {
        return false;
    }

    // One spot in seven tries for a chandelier, provided the 15 rows from y down hold nothing
    // solid.
    if (GenDice::OneIn(7) && !Cells::Any(x, y, x, y + 14, [](int i, int j) { return SolidTile(i, j); })) {
        constexpr int kBlueChandelierStyle = 27;
        PlaceChand(x, y, TileID::Chandeliers, kBlueChandelierStyle + DungeonColourOf(roomWall[0]));
    }
    // Read back from the tile, so a chandelier that was not rolled and one that did not take both
    // fall through to a lantern.
    const bool chandelier = Cells::Holds(x, y, TileID::Chandeliers);
    if (!chandelier) {
        Place1x2Top(x, y, TileID::HangingLanterns, lanternStyles[WallVariantAt(x, y, roomWall)]);
        if (!Cells::Holds(x, y, TileID::HangingLanterns)) {
            return false;
        }
    }
    // The result is dropped on purpose of the flow: a light without a switch still counts as
    // placed.
    GenDice::Retry(1000, [&] { return TrySwitch(light, chandelier); });
    if (!GenDice::OneIn(3)) {
        // The frame of a lantern that is out.
        Main::tile(x, y).frameX(18);
        Main::tile(x, y + 1).frameX(18);
    }
    return true;
}

// RollGallery casts a roll of 0 to 2 to this type, so a new value also needs a wider roll there.
enum class Gallery { Single, Row, Column };

/// Slab and tile walls show bones.
PaintingEntry RollPictureFor(Point cell, int baseWall) {
    // Rolled before the wall is looked at, so the dice are used even where a bone picture replaces
    // it.
    const PaintingEntry picture = RandPictureTile();
    return Main::tile(cell.X, cell.Y).wall() == baseWall ? picture : RandBonePicture();
}

/// Hangs more pictures beside one, for as long as the wall runs straight.
void ContinueGallery(Point first, Point direction, int count, int baseWall) {
    constexpr int kPitch = 7;
    Point cell = first;
    for (int i = 0; i < count; i++) {
        cell = cell + Point(direction.X * kPitch, direction.Y * kPitch);
        // Centres the cell across the gallery's direction, in the open space at its new position,
        // so the pictures follow small shifts of the wall.
        if (direction.Y == 0) {
            cell.Y = OpenColumn(cell.X, cell.Y).Middle();
        } else {
            cell.X = OpenRow(cell.X, cell.Y).Middle();
        }
        const PaintingEntry picture = RollPictureFor(cell, baseWall);
        // Compares with the first picture, not the previous one, so drift cannot add up. If the
        // first hangs in row 100, a centre at row 103 passes and one at 104 ends the gallery. A
        // picture already nearby ends it too.
        if (Abs(direction.Y == 0 ? cell.Y - first.Y : cell.X - first.X) > 3 || nearPicture(cell.X, cell.Y)) {
            return;
        }
        Furnish(cell.X, cell.Y, picture.tileType, picture.style);
    }
}

Gallery RollGallery(int width, int height, bool onBaseWall) {
    const auto fits = [&](Gallery gallery) {
        // A space 30 wide and 9 high can hold a row, as 30 > 27; at 10 high it gets a single
        // picture.
        return gallery == Gallery::Single ||
               (gallery == Gallery::Row ? width >= 22 && width > 3 * height : height >= 22 && height > 3 * width);
    };
    auto gallery = static_cast<Gallery>(GenDice::Next(3));
    // Pictures on the base wall hang alone. The roll above is made first and then ignored.
    if (onBaseWall) {
        return Gallery::Single;
    }
    // Ends sooner or later, because Single fits any space.
    while (!fits(gallery)) {
        gallery = static_cast<Gallery>(GenDice::Next(3));
    }
    return gallery;
}

void HangPicturesNear(Point from, int baseWall) {
    const Point middle = CentreInRoom(from, IsOpenDungeon);
    const Run across = OpenRow(middle.X, middle.Y);
    const Run down = OpenColumn(middle.X, middle.Y);
    // Measured from the room's centre, not from the rolled cell, so the result depends less on
    // where the roll fell.
    if (across.Extent() < 8 || down.Extent() < 6) {
        return;
    }
    const Point cell(across.Middle(), down.Middle());
    const Gallery gallery = RollGallery(across.Extent(), down.Extent(), Main::tile(cell.X, cell.Y).wall() == baseWall);
    if (nearPicture2(cell.X, cell.Y)) {
        return;
    }

    const PaintingEntry picture = RollPictureFor(cell, baseWall);
    // A single picture must keep its distance from others, while a gallery's first just needs an
    // open cell. If it is not hung, the gallery still continues to both sides.
    if (gallery == Gallery::Single ? !nearPicture(cell.X, cell.Y) : IsOpen(cell.X, cell.Y)) {
        Furnish(cell.X, cell.Y, picture.tileType, picture.style);
    }
    // A row reaches two pictures to each side and a column three, so they hold at most five and
    // seven.
    for (const int side : {1, -1}) {
        if (gallery == Gallery::Row) {
            ContinueGallery(cell, {side, 0}, 2, baseWall);
        } else if (gallery == Gallery::Column) {
            ContinueGallery(cell, {0, side}, 3, baseWall);
        }
    }
}

void HangBannerAbove(Point from, const DungeonWalls& roomWall) {
    constexpr int kFirstBannerStyle = 10;
    const int x = from.X;
    // The search ends on the ceiling tile itself, hence the + 1 to the cell below it. Row 10 stops
    // it under an open sky.
    const int y = Seek(from, {0, -1}, [](int i, int j) { return j <= 10 || SolidTile(i, j); }).Y + 1;
    // The banner needs four clear rows, with no door or other banner in them or in the columns
    // beside them.
    if (HasDungeonWall(x, y) && Main::tile(x, y - 1).type() != TileID::Spikes && IsClear(x, y, x, y + 3) &&
        !BoxHolds(x - 1, y, x + 1, y + 3, TileID::ClosedDoor, TileID::OpenDoor, TileID::Banners)) {
        // Each wall variant has a pair of styles: 10 or 11 on the base wall, 12 or 13 on slab, 14
        // or 15 on tile.
        Furnish(x, y, TileID::Banners, kFirstBannerStyle + 2 * WallVariantAt(x, y, roomWall) + GenDice::Next(2));
    }
}

} // namespace

void MakeDungeon_Lights(int tileType, int failMax, const DungeonWalls& roomWall) {
    // Rolled once for the whole dungeon, so lanterns on the same kind of wall match.
    const Array<int, 3> lanternStyles = RollThreeStyles(0, 7);
    PlaceOrGiveUp(Main::maxTilesX / 150, failMax, [&] { return TryLight(tileType, roomWall, lanternStyles); });
}

void MakeDungeon_Pictures(const DungeonWalls& roomWall) {
    // The number of attempts falls as the world widens: 100 at a width of 4200, 50 at 8400.
    for (int i = 0; i < 420000.0 / Main::maxTilesX; i++) {
        if (const auto cell = RollOpenDungeonCell(Main::worldSurface)) {
            HangPicturesNear(*cell, roomWall[0]);
        }
    }
}

void MakeDungeon_Banners(const DungeonWalls& roomWall) {
    for (int i = 0; i < 840000.0 / Main::maxTilesX; i++) {
        // Starts from the dungeon's top, so banners can hang above the surface line where pictures
        // do not start.
        if (const auto cell = RollOpenDungeonCell(GenVars::dMinY)) {
            HangBannerAbove(*cell, roomWall);
        }
    }
}

} // namespace sod::WorldGen
