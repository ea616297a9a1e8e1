// The dungeon's entrance: a keep over the stairs, and a porch on the side that faces inland.
#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/entities/EntitySource.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/state/TileSize.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldInfo.h"
#include "game/world/editing/Walls.h"
#include "game/worldgen/structures/Furnishing.h"
#include "game/worldgen/structures/LivingTrees.h"
#include "game/worldgen/structures/dungeon/DungeonParts.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

/// One of the two halls. Its room is `size` large; its walls reach a fifth further.
struct Wing {
    Vector2D centre;
    Vector2D size;

    Rectangle Room() const { return AreaAround(centre, size.X * 0.5, size.Y * 0.5); }
    // With a size of 50 the room reaches 25 cells from the centre and the walls 30. The margin is
    // added in whole cells on each side.
    Rectangle Walls(int margin = 0) const { return AreaAround(centre, size.X * 0.6 + margin, size.Y * 0.6 + margin); }

    // The solid block around the walls, with its own random extra on each side. The bottom has a
    // separate, larger minimum, so the floor is thicker than the sides.
    Rectangle RollBlock(int thinnest, int bound, int thinnestFloor) const {
        const Array rough{GenDice::Next(thinnest, bound), GenDice::Next(thinnest, bound),
                          GenDice::Next(thinnest, bound), GenDice::Next(thinnestFloor, 16)};
        return Area(centre.X - size.X * 0.6 - rough[0], centre.Y - size.Y * 0.6 - rough[2],
                    centre.X + size.X * 0.6 + rough[1], centre.Y + size.Y * 0.6 + rough[3]);
    }
};

class EntranceBuilder {
public:
    EntranceBuilder(Point head, int brick, int wall) : _head(head), _brick(brick), _wall(wall) {
        // Faces the middle of the world, and away from it when either special world flag is set. A
        // head in the left half gives 1, to the right; with a flag set it gives -1.
        _facing = (head.X <= Main::maxTilesX / 2) != (drunkWorldGen || getGoodWorldGen) ? 1 : -1;
        // The centre is half a height above the head, so the room's bottom falls on the head's
        // row. The porch is placed the same way, which keeps the two floors level.
        _keep = {{head.X, head.Y - GenVars::dyStrength1 * 0.5}, {GenVars::dxStrength1, GenVars::dyStrength1}};
        // With a keep 50 wide and a porch 20 wide, the centre lies 30 + 11 = 41 columns from the
        // head. The porch's room then runs from 31 to 51, just clear of the keep's walls at 30.
        _porch = {{head.X + _facing * _keep.size.X * 0.6 + _facing * GenVars::dxStrength2 * 0.55,
                   head.Y - GenVars::dyStrength2 * 0.5},
                  {GenVars::dxStrength2, GenVars::dyStrength2}};
    }

    // The order matters. The keep is hollowed before the porch is raised, so that the porch's
    // bricks spare the walled keep, and the door comes last because it is cut through the finished
    // brick between the two.
    void Build() const {
        Cells::ForEach(_head.X - 60, _head.Y - 60, _head.X + 59, _head.Y + 59, [](int x, int y) {
            Drain(x, y);
            Main::tile(x, y).lava(false);
            Cells::Flatten(x, y);
        });
        // Closes the dungeon's box at the top, which the carving of rooms and halls leaves open.
        GenVars::dMinY = ToInt(_keep.centre.Y);

        RaiseKeep();
        HollowKeep();
        RaisePorch();
        HollowPorch();
        SettleGuardian();
        if (drunkWorldGen) {
            PlantTree();
        } else {
            HeapRamp();
        }
        WallPorch();
        HangDoor();
    }

private:
    /// Spares what has been hollowed already.
    void Brick(int left, int top, int right, int bottom) const {
        // The bounds are inclusive, so callers that hold a right or bottom edge pass one less.
        Cells::ForEach(left, top, right, bottom, [this](int x, int y) {
            Drain(x, y);
            if (Main::tile(x, y).wall() != _wall) {
                Lay(x, y, _brick);
            }
        });
    }

    /// Crowns the columns from `left` up to `right` with a tower at each end.
    void RaiseTowers(int left, int right, int roof) const {
        // The braces fix the order of the two rolls: width first, then height.
        const Point first{GenDice::Next(4) + 5, GenDice::Next(3) + 3};
        Brick(left, roof - first.Y, left + first.X - 1, roof - 1);
        const Point second{GenDice::Next(4) + 5, GenDice::Next(3) + 3};
        Brick(right - second.X, roof - second.Y, right - 1, roof - 1);
    }

    // Blocks of one pitch alternate with gaps as wide, and the last block is trimmed at the right
    // end. From 0 to 8 with a pitch of 3, the blocks cover columns 0 to 2 and 6 to 7.
    void RaiseBattlements(int left, int right, int roof) const {
        const int height = GenDice::Next(2) + 1;
        const int pitch = GenDice::Next(4) + 2;
        for (int x = left; x < right; x += 2 * pitch) {
            Brick(x, roof - height, Min(x + pitch, right) - 1, roof - 1);
        }
    }

    /// Underpins a block down to the surface line. Its outer `bareEdge` columns get no wall.
    void Underpin(Rectangle block, int bareEdge) const {
        ForArea(Area(block.X, block.Bottom(), block.Right(), std::ceil(Main::worldSurface)), [&](int x, int y) {
            Drain(x, y);
            // Any dungeon wall spares a cell here, not just the base wall, so passages under the
            // block are not filled in.
            if (!HasDungeonWall(x, y)) {
                Cells::Put(x, y, _brick);
            }
            if (x >= block.X + bareEdge && x < block.Right() - bareEdge) {
                Main::tile(x, y).wall(_wall);
            }
            Cells::Flatten(x, y);
        });
    }

    void RaiseKeep() const {
        const Rectangle block = _keep.RollBlock(2, 5, 8);
        Rectangle walled = block;
        walled.Inflate(-2, -2);
        ForArea(block, [&](int x, int y) {
            Drain(x, y);
            // Cells with the base wall are left as they are, which keeps the top of the stairs
            // open inside the block. Elsewhere the outer two cells lose their wall, so none shows
            // on the outside of the keep.
            if (Main::tile(x, y).wall() != _wall) {
                Main::tile(x, y).wall(walled.Contains(x, y) ? _wall : WallID::None);
                Lay(x, y, _brick);
            }
        });
        RaiseTowers(block.X, block.Right(), block.Y);
        RaiseBattlements(block.X, block.Right(), block.Y);
        Underpin(block, 1);
    }

    void HollowKeep() const {
        const Rectangle walled = _keep.Walls(1);
        ForArea(Area(walled.X - (drunkWorldGen ? 4 : 0), walled.Y, walled.Right(), walled.Bottom()),
                [this](int x, int y) {
                    Drain(x, y);
                    Main::tile(x, y).wall(_wall);
                    Cells::Flatten(x, y);
                });
        // Only the room itself is dug. The wider area above gets its wall but keeps its brick,
        // which forms the keep's sides, floor and ceiling.
        ForArea(_keep.Room(), Dig);

        // Looks along the floor row for the mouth of the stairs, outwards from the head and left
        // before right at each distance. The first opening gets the platform; if none lies within
        // 18 columns, none is recorded.
        for (int distance = 0; distance <= 18; distance++) {
            for (const int x : {_head.X - distance, _head.X + distance}) {
                if (IsOpenDungeon(x, _head.Y)) {
                    RecordDungeonPlatform({x, _head.Y});
                    return;
                }
            }
        }
    }

    void RaisePorch() const {
        const Rectangle block = _porch.RollBlock(1, 3, 6);
        const double halfWidth = _porch.size.X * 0.5;
        ForArea(block, [&](int x, int y) {
            Drain(x, y);
            // Columns beyond the room's front edge get no brick, which leaves the porch open on
            // the side it faces. The side towards the keep is bricked as usual.
            const bool inFront = _facing < 0 ? x < _porch.centre.X - halfWidth : x > _porch.centre.X + halfWidth - 1;
            if (Main::tile(x, y).wall() != _wall && !inFront) {
                Main::tile(x, y).wall(WallID::None);
                Lay(x, y, _brick);
            }
        });
        Underpin(block, 0);

        const Rectangle room = _porch.Room();
        const int shift = _facing < 0 ? 1 : 0;
        // The towers span the room and not the whole block, because the block's front columns were
        // left without brick.
        RaiseTowers(room.X + shift, room.Right(), block.Y);
        RaiseBattlements(room.X + 1, room.Right() - 1 + shift, block.Y);
    }

    void HollowPorch() const {
        if (!drunkWorldGen) {
            ForArea(_porch.Walls(), [](int x, int y) {
                Drain(x, y);
                Main::tile(x, y).wall(WallID::None);
            });
        }
        ForArea(_porch.Room(), [](int x, int y) {
            Drain(x, y);
            Hollow(x, y, WallID::None);
        });
    }

    void SettleGuardian() const {
        // Main's position is the middle of the porch on its floor row, apart from the digging head
        // in GenVars. The guardian is created there and has it as his home, so the two must agree.
        Main::dungeonX = ToInt(_porch.centre.X);
        Main::dungeonY = _porch.Room().Bottom();
        NPC& guardian = Main::npc[NPC::NewNPC(EntitySource_WorldGen(), Main::dungeonX * kTileSize + 8,
                                              Main::dungeonY * kTileSize, NPCID::OldMan)];
        guardian.homeless = false;
        guardian.homeTileX = Main::dungeonX;
        guardian.homeTileY = Main::dungeonY;
    }

    /// The buried entrance is reached through a hollow tree.
    static void PlantTree() {
        const int x = GenVars::dungeonX;
        // Searches upwards from the surface line for the first five cells in a column that are
        // clear and have no wall. If there are none below row 50, no tree is planted.
        for (int y = ToInt(Main::worldSurface); y > 50; y--) {
            if (IsClear(x, y - 4, x, y) && !Cells::Any(x, y - 4, x, y, HasWall)) {
                GrowDungeonTree(x, y);
                return;
            }
        }
    }

    void HeapRamp() const {
        constexpr int kLength = 100;
        const Rectangle room = _porch.Room();
        for (int step = 0; step < kLength; step++) {
            const int x = _facing > 0 ? room.Right() + step : room.X - step;
            // The top falls one row per column, a slope of 45 degrees, while the base stays level.
            // Step 0 fills 99 rows, step 98 fills one and step 99 none.
            for (int y = room.Bottom() + step + 1; y < room.Bottom() + kLength; y++) {
                // Also drains the three cells above each brick, so that no liquid is left lying on
                // the slope.
                Cells::ForEach(x, y - 3, x, y, Drain);
                if (!HasDungeonWall(x, y) &&
                    !IsAnyOf(Main::tile(x, y).wall(), {WallID::EbonstoneUnsafe, WallID::CrimstoneUnsafe})) {
                    Lay(x, y, _brick);
                }
            }
        }
    }

    /// Pillars behind an open porch; the buried one is walled throughout and bricked shut.
    void WallPorch() const {
        // The result is not used, but the draw still moves the dice on and so affects the pitch
        // rolled next.
        GenDice::Next(2);
        const int pitch = GenDice::Next(4) + 2;
        const Rectangle room = _porch.Room();
        // An open porch keeps two columns at each end free of pillars. The buried one shifts its
        // whole span a column towards the keep.
        const int left = drunkWorldGen ? room.X - _facing : room.X + 2;
        const int right = drunkWorldGen ? room.Right() - _facing : room.Right() - 2;
        Cells::ForEach(left, room.Y, right - 1, room.Bottom(), [&](int x, int y) {
            // Each pillar is one pitch wide and each gap two. With a pitch of 2, columns 0 and 1
            // are walled, 2 to 5 are bare, and 6 and 7 are walled again.
            if (drunkWorldGen || (x - left) % (3 * pitch) < pitch) {
                PlaceWall(x, y, _wall, true);
            }
        });

        if (drunkWorldGen) {
            // The plug is the three columns at the front of the room, and it takes in the floor
            // row as well.
            const int plug = _facing > 0 ? room.Right() - 3 : room.X;
            Cells::ForEach(plug, room.Y, plug + 2, room.Bottom(), [this](int x, int y) { Lay(x, y, _brick); });
        }
    }

    void HangDoor() const {
        // Finds the porch's wall on the keep's side. With a keep of 50 and a porch of 20 facing
        // right, this is 41 - 12 = 29 columns from the head. The cut from 21.5 to 36.5 then joins
        // the keep's room, which ends at 25, to the porch's, which starts at 31.
        const double x = _porch.centre.X - _porch.size.X * 0.6 * _facing;
        ForArea(Area(x - 7.5, _head.Y - 3, x + 7.5, _head.Y), Dig);
        // The door stands on the lowest dug row, just above the floor at the head's row.
        Furnish(ToInt(_facing < 0 ? x - 1 : x), _head.Y - 1, TileID::ClosedDoor, kDungeonDoorStyle);
    }

    // The column of the keep's centre and the row that becomes the floor of both wings.
    Point _head;
    int _brick;
    int _wall;
    // 1 when the porch is to the right of the keep, -1 when it is to the left. Offsets are
    // multiplied by it to mirror the building.
    int _facing;
    Wing _keep;
    Wing _porch;
};

} // namespace

void DungeonEnt(int i, int j, int tileType, int wallType) {
    EntranceBuilder({i, j}, tileType, wallType).Build();
}

} // namespace sod::WorldGen
