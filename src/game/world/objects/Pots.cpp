/*
 * Places pots and breaks them once they lose a cell or their floor. PlacePot stores a random
 * variant in the frame's column and the style in its row. CheckPot finds the pot again from one of
 * its cells, and if it fails, reads the style back and uses it for the sound, the shards and the
 * loot. Loot is left to SpawnThingsFromPot and rolled only on the logic host.
 */
#include "game/world/objects/Pots.h"

#include "content/ids/GoreID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/entities/Gore.h"
#include "game/state/GenRandom.h"
#include "game/state/TileSize.h"
#include "game/world/objects/Footprint.h"
#include "game/world/objects/PotKind.h"

namespace sod::WorldGen {
namespace {

constexpr int kPotFrames = 36;

/// The first of three shards, by style.
constexpr int kPlainShards[] = {GoreID::Pot1, GoreID::Pot4, GoreID::Pot7, GoreID::Pot10};

// Asked only when placing; CheckPot accepts a floor by SolidTile2 instead.
bool IsPotFloor(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return IsFullBlockHeader(tile.sTileHeader()) && Main::tileSolid[tile.type()];
}

int BreakSound(PotKind kind) {
    switch (kind) {
    case PotKind::Jungle:
        return SoundID::Grass;
    case PotKind::Corrupt:
    case PotKind::Spider:
    case PotKind::Crimson:
        return SoundID::NPCKilled;
    default:
        return SoundID::Shatter;
    }
}

void ThrowShards(Vector2 position, int style) {
    const auto throwAll = [position](int first, int count) {
        for (int shard = first; shard < first + count; shard++) {
            Gore::NewGore(position, Vector2::Zero, shard);
        }
    };
    const auto throwRandom = [position](int first, int choices, int count) {
        for (int thrown = 0; thrown < count; thrown++) {
            Gore::NewGore(position, Vector2::Zero, first + genRand().Next(choices));
        }
    };
    // Corrupt, spider and crimson pots, like unknown ones, throw no shards here.
    switch (KindOfPot(style)) {
    case PotKind::Plain:
        // Styles 0 to 3 are plain and index the table directly. KindOfPot also clamps negative
        // styles to plain, and Max keeps those inside the table.
        return throwAll(kPlainShards[Max(style, 0)], 3);
    case PotKind::Ice:
        return throwAll(GoreID::IcePot1, 2);
    case PotKind::Jungle:
        return throwAll(GoreID::JunglePot1, 2);
    case PotKind::Dungeon:
        return throwAll(GoreID::DungeonPot1, 2);
    case PotKind::Underworld:
        return throwAll(GoreID::UnderworldPot1, 2);
    case PotKind::Pyramid:
        // Each shard is drawn on its own, so the same one can come twice.
        return throwRandom(GoreID::PyramidPot1, 3, 2);
    case PotKind::Temple:
        return throwRandom(GoreID::TemplePot1, 2, 2);
    case PotKind::Marble:
        return throwRandom(GoreID::GreekPot1, 6, genRand().Next(2, 5));
    case PotKind::Desert:
        return throwAll(GoreID::DesertPot1, 3);
    default:
        return;
    }
}

} // namespace

bool PlacePot(int x, int y, int type, int style) {
    // Players start at the bottom of an inverted world, and that spot is kept clear.
    if (remixWorldGen && x > Main::maxTilesX * 0.48 && x < Main::maxTilesX * 0.52 && y > Main::maxTilesY - 220) {
        return false;
    }
    // The given cell is in the bottom row, so the footprint starts one row higher.
    Footprint pot{type, x, y - 1, 2, 2};
    if (!pot.IsVacant() || !pot.StandsOn(IsPotFloor)) {
        return false;
    }
    // One of three variants across, the style down: style 2 starts at Y 72.
    pot.frame = {genRand().Next(3) * kPotFrames, style * kPotFrames};
    pot.Write();
    // Clears a half-block shape that a cell may still have.
    pot.ForEach([](Tile tile, int, int) { tile.halfBrick(false); });
    return true;
}

void CheckPot(int i, int j, int type) {
    if (destroyObject) {
        return;
    }
    const Footprint pot = Footprint::Around(i, j, type, 2, 2);
    // Columns are compared modulo 2 because variants lie side by side: frame column 3 is a right
    // half, as 3 % 2 = 1. Rows must match exactly, since they carry the style.
    const bool whole = pot.All([&](Tile tile, int column, int row) {
        return pot.Owns(tile) && tile.frameX() / kFrameStep % 2 == column &&
               tile.frameY() == pot.frame.Y + row * kFrameStep;
    });
    if (whole && pot.StandsOn(SolidTile2)) {
        return;
    }
    const int style = pot.StyleRow();
    const Demolition demolition;
    PlaySoundAt(BreakSound(KindOfPot(style)), i, j);
    pot.Kill();
    ThrowShards(Vector2(i * kTileSize, j * kTileSize), style);
    // Echo pots break with sound and shards but hold no loot.
    if (type != TileID::PotsEcho && Main::LogicHost()) {
        SpawnThingsFromPot(i, j, pot.left, pot.top, style);
    }
}

} // namespace sod::WorldGen
