// Things to look at: liquids, slopes, paint, trees, and every type of tile and wall. Places are in tiles.
#include "content/ids/AllTiles.h"
#include "content/ids/AllWalls.h"
#include "content/ids/TileSets.h"
#include "game/entities/PlayerPool.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"
#include "game/world/growth/Trees.h"
#include "game/world/objects/TileObjectData.h"
#include "game/world/tiles/Tile.h"
#include "playtest/Names.h"
#include "playtest/Places.h"
#include "playtest/Verbs.h"

namespace sod::playtest {
namespace {

constexpr int kExhibitsPerRow = 15;
constexpr int kExhibitSpacing = 5;

// The Tile is passed by value but stands for the cell in the world, so changing it changes the
// world. The area is not checked against the edges of the world; that is up to the caller.
void ForEachIn(Rectangle area, const std::function<void(Tile, Point offset)>& change) {
    for (int x = 0; x < area.Width; x++) {
        for (int y = 0; y < area.Height; y++) {
            change(Main::tile(area.X + x, area.Y + y), {x, y});
        }
    }
}

void PourLiquid(Session&, const Command& command) {
    constexpr std::string_view kLiquids[] = {"water", "lava", "honey", "shimmer"};
    ForEachIn(AreaAt(command, 1), [kind = command.Choice(0, kLiquids)](Tile tile, Point) {
        // The block goes first, so that the cell is free for the liquid. 255 fills it to the top,
        // and the place in kLiquids is the liquid's number in the game, so the order must stay.
        tile.ClearTile();
        tile.liquid(255);
        tile.liquidType(kind);
    });
}

void ShapeBlocks(Session&, const Command& command) {
    constexpr std::string_view kShapes[] = {"half", "down-right", "down-left", "up-right", "up-left"};
    ForEachIn(AreaAt(command, 1), [shape = command.Choice(0, kShapes)](Tile tile, Point) {
        // "half" is 0 and so means a half block without a slope. The other names stand at 1 to 4,
        // the numbers of the slopes, and clear the half block.
        tile.halfBrick(shape == 0);
        tile.slope(shape);
    });
}

/// The paint changes from column to column, beginning with the one given.
void PaintStripes(Session&, const Command& command) {
    ForEachIn(AreaAt(command, 1), [first = command.Int(0)](Tile tile, Point offset) {
        // Beginning with paint 5, three columns get 5, 6 and 7, block and wall alike.
        tile.color(first + offset.X);
        tile.wallColor(first + offset.X);
    });
}

void GrowTree(Session&, const Command& command) {
    const auto [x, y] = CellAt(command, 0);
    const int tree = command.Has(2) ? IdNamed(TileID::Names(), command.Word(2)) : +TileID::Trees;
    // On sand a palm is tried, whatever tree was asked for. Both calls return false when the place
    // doesn't suit.
    if (!(Main::tile(x, y).type() == TileID::Sand ? WorldGen::GrowPalmTree(x, y)
                                                  : WorldGen::TryGrowingTreeByType(tree, x, y))) {
        throw ScriptFailure("no tree grows there");
    }
}

/// Objects get their first style. Only firm blocks are left for the game to frame: the rest would break or fall.
void ExhibitTile(int type, Point corner) {
    const bool isObject = Main::tileFrameImportant[type];
    const TileObjectData* data = isObject ? TileObjectData::GetTileData(type, 0) : nullptr;
    // At most 4 by 4 cells, so that a gap remains within the spacing of 5. Objects without data
    // get a single cell, plain blocks a patch of 3 by 3.
    const Point size = data ? Point(Min(data->Width, 4), Min(data->Height, 4)) : isObject ? Point(1, 1) : Point(3, 3);
    ForEachIn({corner.X, corner.Y, size.X, size.Y}, [=](Tile tile, Point offset) {
        tile.ResetToType(type);
        // Each cell of the sheet takes up 18, so the cell at offset (2, 1) gets frame (36, 18).
        tile.SetFrameXY(offset.X * 18, offset.Y * 18);
        // A cell marked as framed keeps the frame just set, where the game would otherwise work
        // one out.
        tile.TileFramed(isObject || !Main::tileSolid[type] || TileID::Sets::Falling[type]);
    });
}

void ExhibitWall(int type, Point corner) {
    ForEachIn({corner.X, corner.Y, 3, 3}, [type](Tile tile, Point) {
        tile.wall(type);
        // Not yet framed, so that the game fits the pieces of wall together.
        tile.TileFramed(false);
    });
}

/// Lays out a run of types in rows, in place of what was there. They are coated to show without light.
void Exhibit(Session&, const Command& command) {
    constexpr std::string_view kKinds[] = {"tiles", "walls"};
    const bool ofWalls = command.Choice(0, kKinds) == 1;
    const int first = command.Int(1);
    const Point start = CellAt(command, 3);
    for (int index = 0; index < command.Int(2); index++) {
        // With 15 to a row, index 17 is the third in the second row and lies 10 to the right of
        // the start and 5 below it.
        const Point corner(start.X + index % kExhibitsPerRow * kExhibitSpacing,
                           start.Y + index / kExhibitsPerRow * kExhibitSpacing);
        const Rectangle plot(corner.X, corner.Y, kExhibitSpacing, kExhibitSpacing);
        ForEachIn(plot, [](Tile tile, Point) { tile.ClearEverything(); });
        // A run that goes past the last type leaves its remaining plots cleared but empty.
        if (first + index < (ofWalls ? WallID::Count : TileID::Count)) {
            (ofWalls ? ExhibitWall : ExhibitTile)(first + index, corner);
        }
        // Comes last, because only now is it known which cells of the plot hold a block or a wall.
        ForEachIn(plot, [](Tile tile, Point) {
            tile.fullbrightBlock(tile.active());
            tile.fullbrightWall(tile.wall() != WallID::None);
        });
    }
}

/// What is in view shows without light, down in the caves too.
void Illuminate(Session&, const Command&) {
    const Point centre = Main::LocalPlayer().Center().ToTileCoordinates();
    // A tile is 16 pixels wide, so a 32nd of the screen is half its width in tiles, and 2 more
    // cover the edge. A screen 1920 wide gives 62 to each side.
    const Point reach(Main::screenWidth() / 32 + 2, Main::screenHeight() / 32 + 2);
    const Rectangle view(centre.X - reach.X, centre.Y - reach.Y, reach.X * 2, reach.Y * 2);
    // Cut to the world, because near its edge the view reaches beyond the tiles there are.
    ForEachIn(Rectangle::Intersect(view, {0, 0, Main::maxTilesX, Main::maxTilesY}), [](Tile tile, Point) {
        tile.fullbrightBlock(tile.active());
        tile.fullbrightWall(tile.wall() != WallID::None);
    });
}

void SetThreadedDrawing(Session&, const Command& command) {
    constexpr std::string_view kStates[] = {"off", "on"};
    Main::sodhavensFixedTiming = command.Choice(0, kStates) == 1;
}

constexpr Verb kVerbs[] = {
    {"pour", "water|lava|honey|shimmer X Y [WIDTH] [HEIGHT]", PourLiquid},
    {"shape", "half|down-right|down-left|up-right|up-left X Y [WIDTH] [HEIGHT]", ShapeBlocks},
    {"paint-stripes", "PAINT X Y [WIDTH] [HEIGHT]", PaintStripes},
    {"grow-tree", "X Y [TREE]", GrowTree},
    {"exhibit", "tiles|walls FIRST COUNT X Y", Exhibit},
    {"illuminate", "", Illuminate},
    {"threaded-drawing", "on|off", SetThreadedDrawing},
};

} // namespace

std::span<const Verb> ExhibitVerbs() {
    return kVerbs;
}

} // namespace sod::playtest
