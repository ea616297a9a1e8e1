/*
 * Examines a generated world and lists its defects as text; an empty list means that none were
 * found. One sweep over the cells counts tiles, shimmer and dungeon walls and tests framed objects
 * for missing parts, after which the totals are held against minimums. Chests and the first
 * inhabitants follow. The checks append to one shared list, and a finding does not stop the ones
 * after it.
 */
#include "worldgen/pipeline/WorldAudit.h"

#include "game/state/TileProperties.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "items/chests/Chest.h"
#include "items/chests/ChestPool.h"
#include "npc/NPCPool.h"
#include "world/objects/Footprint.h"
#include "world/objects/TileObjectData.h"
#include "worldgen/GenVars.h"
#include "worldgen/generation/Cells.h"

namespace sod::WorldGen {

namespace {

using Findings = List<std::string>;

constexpr int kLeastStockedChests = 120;

// A structure recognised by how many cells of one tile type exist. The minimum is in cells, not
// objects: 3 * 4 asks for three orbs of four cells, and 3 * 6 for three altars of six.
struct Landmark {
    std::string_view name;
    int tileType;
    int leastCells;
};

constexpr Landmark kLandmarks[] = {
    {"temple", TileID::LihzahrdBrick, 2000},       {"floating islands", TileID::Cloud, 1000},
    {"island houses", TileID::Sunplate, 100},      {"underworld houses", TileID::ObsidianBrick, 1000},
    {"orbs or hearts", TileID::ShadowOrbs, 3 * 4}, {"evil altars", TileID::DemonAltar, 3 * 6},
};

/// The top-left cell and the size of the object that a cell is part of, by the cell's frame.
Rectangle ObjectAt(int x, int y) {
    const Tile tile = Main::tile(x, y);
    Point size(1, 1);
    Point part(tile.frameX(), tile.frameY());
    // These types get their size here and the others from the object table. A type found in
    // neither stays 1 by 1, where any remainder is 0, so it is its own corner and counts as whole.
    if (Cells::Among(tile.type(), TileID::Pots, TileID::Heart, TileID::ShadowOrbs)) {
        size = {2, 2};
    } else if (tile.type() == TileID::SmallPiles) {
        size.X = tile.frameY() == 0 ? 1 : 2;
    } else if (const TileObjectData* data = TileObjectData::GetTileData(tile.type(), 0)) {
        size = {data->Width, data->Height};
        // The remainder removes the style, leaving the offset inside a single copy of the object.
        part = {part.X % data->CoordinateFullWidth(), part.Y % data->CoordinateFullHeight()};
    }
    // Division turns the frame into a cell count, and the remainder keeps it inside the object.
    // Three steps across in an object two wide is column 3 % 2 = 1, so its left edge is x - 1.
    return {x - part.X / kFrameStep % size.X, y - part.Y / kFrameStep % size.Y, size.X, size.Y};
}

bool IsWhole(Rectangle object, int type) {
    // Each cell must hold the type and also lead back to the same rectangle. The second test
    // catches two objects of one type that overlap, where the tiles match but some frames belong
    // to the other object.
    return !Cells::Any(object.X, object.Y, object.Right() - 1, object.Bottom() - 1,
                       [&](int x, int y) { return !Cells::Holds(x, y, type) || ObjectAt(x, y) != object; });
}

void AuditCells(Findings& findings) {
    List<int> cellsOfType(TileID::Count);
    int shimmer = 0;
    int dungeon = 0;
    Rectangle lastBroken;
    Cells::ForWorld(0, [&](int x, int y) {
        const Tile tile = Main::tile(x, y);
        // Liquid and walls are counted before the test for a block, since a cell without one can
        // have both.
        shimmer += ToInt(tile.liquid() > 0 && tile.shimmer());
        dungeon += ToInt(Main::wallDungeon[tile.wall()]);
        if (!tile.active()) {
            return;
        }
        cellsOfType[tile.type()]++;
        if (!Main::tileFrameImportant[tile.type()]) {
            return;
        }
        // Remembering the last broken object keeps its next cells from adding the same finding
        // again, and saves testing it anew.
        if (const Rectangle object = ObjectAt(x, y); object != lastBroken && !IsWhole(object, tile.type())) {
            findings.Add(fmt::format("the object of tile {} at {}, {} is not whole", tile.type(), object.X, object.Y));
            lastBroken = object;
        }
    });

    for (const Landmark& landmark : kLandmarks) {
        if (cellsOfType[landmark.tileType] < landmark.leastCells) {
            findings.Add(fmt::format("no {}: {} cells", landmark.name, cellsOfType[landmark.tileType]));
        }
    }
    if (shimmer < 300) {
        findings.Add(fmt::format("no lake of shimmer: {} cells", shimmer));
    }
    if (dungeon < 10000) {
        findings.Add(fmt::format("no dungeon: {} cells", dungeon));
    }
    // One altar is six cells, so any other total means that it is missing, damaged or not alone.
    // The recorded position must also lie on it.
    if (cellsOfType[TileID::LihzahrdAltar] != 6 ||
        !Cells::Holds(GenVars::lAltarX, GenVars::lAltarY, TileID::LihzahrdAltar)) {
        findings.Add("the temple does not have its one altar");
    }
}

void AuditChests(Findings& findings) {
    int stocked = 0;
    for (const auto& chest : Main::chest) {
        if (!chest) {
            continue;
        }
        // The first slot decides: a chest with that slot empty is not counted as stocked, whatever
        // the others hold.
        stocked += ToInt(!chest->item[0].IsAir());
        // The stored position must be the container's top-left cell. A chest recorded one cell to
        // the right of it is reported too, although there are tiles under it.
        if (!Cells::Holds(chest->x, chest->y, TileID::Containers, TileID::Containers2, TileID::Dressers) ||
            ObjectAt(chest->x, chest->y).Location() != Point(chest->x, chest->y)) {
            findings.Add(fmt::format("the chest at {}, {} has no tiles", chest->x, chest->y));
        }
    }
    if (stocked < kLeastStockedChests) {
        findings.Add(fmt::format("only {} stocked chests", stocked));
    }
}

void AuditInhabitants(Findings& findings) {
    if (!NPC::AnyNPCs(NPCID::OldMan)) {
        findings.Add("no old man");
    }
    // These worlds start with somebody else.
    const bool hasOtherHost = Main::drunkWorld || Main::getGoodWorld || Main::remixWorld || Main::fedBigOwlsWorld ||
                              Main::tenthAnniversaryWorld;
    if (!hasOtherHost && !NPC::AnyNPCs(NPCID::Guide)) {
        findings.Add("no guide");
    }
}

} // namespace

List<std::string> AuditGeneratedWorld() {
    Findings findings;
    AuditCells(findings);
    AuditChests(findings);
    AuditInhabitants(findings);
    return findings;
}

} // namespace sod::WorldGen
