/*
 * Checks a generated world and gathers a readable sentence for each thing wrong, without changing
 * the world or stopping at the first finding. One scan over the cells counts tiles, shimmer and
 * dungeon walls and spots broken objects, and the landmark checks then work from those counts.
 * Chests and inhabitants are checked from their own pools. An empty list means that every check
 * passed.
 */
#include "game/worldgen/pipeline/WorldAudit.h"

#include "content/ids/AllTiles.h"
#include "content/ids/NPCID.h"
#include "game/entities/Chest.h"
#include "game/entities/NPCPool.h"
#include "game/events/CultistRitual.h"
#include "game/items/chests/ChestPool.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Cells.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/BrokenObjects.h"

namespace sod::WorldGen {

namespace {

using Findings = List<std::string>;

constexpr int kLeastStockedChests = 120;

void AuditLandmarks(const List<int>& cellsOfType, Findings& findings) {
    // Adds up the cells of all the given types before comparing, so obsidian and hellstone bricks
    // together make up the underworld houses. A sum equal to the least is enough.
    const auto expect = [&](std::string_view name, int leastCells, std::integral auto... types) {
        if (const int cells = (cellsOfType[types] + ...); cells < leastCells) {
            findings.Add(fmt::format("no {}: {} cells", name, cells));
        }
    };
    expect("temple", 2000, TileID::LihzahrdBrick);
    expect("underworld houses", 1000, TileID::ObsidianBrick, TileID::HellstoneBrick);
    // Written as objects times cells: three orbs or hearts of 4 cells, and below three altars of
    // 6.
    expect("orbs or hearts", 3 * 4, TileID::ShadowOrbs);
    expect("evil altars", 3 * 6, TileID::DemonAltar);
    if (Main::remixWorld) {
        expect("floating islands", 1000, TileID::FleshBlock, TileID::LesionBlock);
    } else {
        expect("floating islands", 1000, TileID::Cloud);
        expect("island houses", 100, TileID::Sunplate);
    }
}

void AuditCells(Findings& findings) {
    List<int> cellsOfType(TileID::Count);
    int shimmer = 0;
    int dungeon = 0;
    Rectangle lastBroken;
    Cells::ForWorld(0, [&](int x, int y) {
        const Tile tile = Main::tile(x, y);
        // Liquid and walls are counted before the test for an active tile, since both also occur
        // in cells without one.
        shimmer += ToInt(tile.liquid() > 0 && tile.shimmer());
        dungeon += ToInt(Main::wallDungeon[tile.wall()]);
        if (!tile.active()) {
            return;
        }
        cellsOfType[tile.type()]++;
        // Neighbouring cells of one broken object give one finding. Only the last object is
        // remembered, so one may be named again if another turns up in between.
        if (HoldsBrokenObject(x, y) && std::exchange(lastBroken, ObjectAt(x, y)) != ObjectAt(x, y)) {
            findings.Add(fmt::format("the object of tile {} at {}, {} is not whole", tile.type(), x, y));
        }
    });

    AuditLandmarks(cellsOfType, findings);
    if (shimmer < 300) {
        findings.Add(fmt::format("no lake of shimmer: {} cells", shimmer));
    }
    if (dungeon < 10000) {
        findings.Add(fmt::format("no dungeon: {} cells", dungeon));
    }
    if (cellsOfType[TileID::LihzahrdAltar] != 6 ||
        !Cells::Holds(GenVars::lAltarX, GenVars::lAltarY, TileID::LihzahrdAltar)) {
        findings.Add("the temple does not have its one altar");
    }
    int room = 0;
    // The box is 11 by 6 cells, 66 in all, and at least 20 of them must not be solid.
    Cells::ForEach(GenVars::lAltarX - 4, GenVars::lAltarY - 4, GenVars::lAltarX + 6, GenVars::lAltarY + 1,
                   [&room](int x, int y) { room += ToInt(!SolidTile(x, y)); });
    if (room < 20) {
        findings.Add(fmt::format("the temple's altar is walled in: {} open cells around it", room));
    }
}

void AuditChests(Findings& findings) {
    int stocked = 0;
    for (const auto& chest : Main::chest) {
        if (!chest) {
            continue;
        }
        // Only the first slot decides whether a chest counts as stocked.
        stocked += ToInt(!chest->item[0].IsAir());
        // The chest's position must be the top left cell of its object. Only then does the row at
        // y + 2 below mean the floor under it, so the two tests cannot change places.
        if (!Cells::Holds(chest->x, chest->y, TileID::Containers, TileID::Containers2, TileID::Dressers) ||
            ObjectAt(chest->x, chest->y).Location() != Point(chest->x, chest->y)) {
            findings.Add(fmt::format("the chest at {}, {} has no tiles", chest->x, chest->y));
        } else if (!SolidTileAllowBottomSlope(chest->x, chest->y + 2) ||
                   !SolidTileAllowBottomSlope(chest->x + 1, chest->y + 2)) {
            findings.Add(fmt::format("the chest at {}, {} hangs in the air", chest->x, chest->y));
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
    List<Point> places;
    // In pixels, whereas the dungeon's position is in tiles.
    const Vector2 porch(ToFloat(Main::dungeonX * kTileSize + 8), ToFloat(Main::dungeonY * kTileSize - 99));
    if (!Main::drunkWorld && !CultistRitual::CheckFloor(porch, places)) {
        findings.Add("no room for the cultists in the dungeon's porch");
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
