// What stands in a cave house: pictures, lamps, clutter, the chest and the tools of its biome.
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/state/RandomUtils.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/biomes/house/HouseBuilder.h"
#include "game/worldgen/pipeline/StartValues.h"
#include "game/worldgen/structures/BuriedChests.h"
#include "game/worldgen/structures/Pictures.h"
#include "game/worldgen/structures/Piles.h"
#include "game/worldgen/structures/TrapPlacing.h"

namespace sod {
namespace {

/// A chandelier's dark frames lie this far to the right of its lit ones.
constexpr int kUnlitChandelierOffset = 54;

/// Tries ten random columns of a room, then every column in turn.
bool TryAcross(Rectangle room, auto tryRandom, auto tryInTurn) {
    if (GenDice::Retry(10, [&] { return tryRandom(room.X + GenDice::Next(2, room.Width - 2)); })) {
        return true;
    }
    // The sweep starts two columns in and ends one column short of the right wall. It stops at the
    // first success, so at most one thing is placed.
    for (int x = room.X + 2; x <= room.Right() - 2; x++) {
        if (tryInTurn(x)) {
            return true;
        }
    }
    return false;
}

bool PlaceToolOnRow(Rectangle room, int y, int type) {
    const auto place = [=](int x) { return WorldGen::PlaceTile(x, y, type, true, true); };
    // The random tries count as a success only if the tile is really there afterwards; the sweep
    // goes by the answer of the placing call.
    const auto placeAndLook = [=](int x) {
        place(x);
        return Cells::Holds(x, y, type);
    };
    return TryAcross(room, placeAndLook, place);
}

bool PlaceCatStatue(const List<Rectangle>& rooms) {
    for (const Rectangle room : rooms) {
        const int y = room.Bottom() - 2;
        if (WorldGen::remixWorldGen && y > Main::rockLayer) {
            // Rooms run from the top down, so all later ones are deeper still. Leaving here also
            // skips the try on the roofs.
            return false;
        }
        if (PlaceToolOnRow(room, y, TileID::CatBast)) {
            return true;
        }
    }
    // When no floor has space, the row just above each room's roof is tried.
    return std::ranges::any_of(rooms, [](Rectangle room) { return PlaceToolOnRow(room, room.Y - 1, TileID::CatBast); });
}

void HangUnlitChandelier(int x, int y) {
    const int style = GenDice::Next(6);
    WorldGen::PlaceTile(x, y, TileID::Chandeliers, true, false, -1, style);
    // Placing can fail. Without this check the shift would spoil the frames of whatever else
    // stands in these nine tiles.
    if (Cells::Holds(x, y, TileID::Chandeliers)) {
        Cells::ForEach(x - 1, y, x + 1, y + 2,
                       [](int i, int j) { Main::tile(i, j).OffsetFrameX(kUnlitChandelierOffset); });
    }
}

/// At most one picture and one chandelier, on evenly spaced columns.
void DecorateWall(Rectangle room, HouseType type) {
    const int firstKind = GenDice::Next(2);
    const int slots = room.Width / 8;
    // A room 20 wide has 2 slots and a spacing of 6, so things hang at columns 6 and 12. A room
    // narrower than 8 gets nothing.
    const int spacing = room.Width / (slots + 1);
    for (int slot = 0; slot < slots; slot++) {
        const int x = room.X + (slot + 1) * spacing;
        // If the first kind is 0, a picture comes first and a chandelier second. If it is 1, the
        // chandelier comes first and no picture follows. Later slots stay empty.
        if (slot + firstKind == 1) {
            HangUnlitChandelier(x, room.Y + 1);
        } else if (slot + firstKind == 0) {
            const auto [picture, style] =
                type == HouseType::Desert ? WorldGen::RandHousePictureDesert() : WorldGen::RandHousePicture();
            // Half way down, but at least five rows above the room's end: a height of 8 gives
            // min(4, 3) = 3.
            WorldGen::PlaceTile(x, room.Y + Min(room.Height / 2, room.Height - 5), picture, true, false, -1, style);
        }
    }
}

void PlaceStatue(int x, int y) {
    // The first two entries of the list are never drawn. The index is kept because the list of
    // trapped statues refers to entries by their index.
    const int entry = GenDice::Next(2, GenVars::statueList.Count());
    const Point16 statue = GenVars::statueList[entry];
    WorldGen::PlaceTile(x, y, statue.X, true, false, -1, statue.Y);
    if (GenVars::StatuesWithTraps.Contains(entry)) {
        WorldGen::PlaceStatueTrap(x, y);
    }
}

void PlaceFurniture(int x, int y, const HouseMaterials& materials) {
    const std::pair<int, int> furniture[] = {
        {materials.UsesTables2 ? TileID::Tables2 : TileID::Tables, materials.TableStyle},
        {TileID::Anvils, 0},
        {TileID::WorkBenches, materials.WorkbenchStyle},
        {TileID::Loom, 0},
        {TileID::Pianos, materials.PianoStyle},
        {TileID::Kegs, 0},
        {TileID::Bookcases, materials.BookcaseStyle},
    };
    const auto [type, style] = Utils::SelectRandom(WorldGen::genRand(), furniture);
    WorldGen::PlaceTile(x, y, type, true, false, -1, style);
}

void PlaceClutter(Rectangle room, const HouseMaterials& materials) {
    // Gives columns from the first inside the left wall to two before the right one. The room must
    // be more than 3 wide.
    const int x = room.X + 1 + GenDice::Next(room.Width - 3);
    const int y = room.Bottom() - 2;
    switch (GenDice::Next(4)) {
    case 0:
        WorldGen::PlaceSmallPile(x, y, GenDice::Next(31, 34), 1);
        break;
    case 1:
        WorldGen::PlaceTile(x, y, TileID::LargePiles, true, false, -1, GenDice::Next(22, 26));
        break;
    case 2:
        PlaceStatue(x, y);
        break;
    default:
        PlaceFurniture(x, y, materials);
        break;
    }
}

/// Above the caves every house has a plain chest.
bool AddChest(int x, int y, const HouseMaterials& materials) {
    const bool underground = y > ToInt(Main::worldSurface);
    // The chest style is a number within one of the two container tiles, so the tile and the style
    // must be chosen together. Above the surface it is style 0 of the first.
    const int type = underground && materials.UsesContainers2 ? TileID::Containers2 : TileID::Containers;
    return WorldGen::AddBuriedChest(x, y, ItemID::None, false, underground ? materials.ChestStyle : 0, false, type);
}

} // namespace

void HouseBuilder::PlaceBiomeSpecificPriorityTool() const {
    // The count is kept for the whole world, not for one house. It is tested before placing, so a
    // full quota costs no tries, and it rises only after a success.
    if (Type == HouseType::Desert && GenVars::extraBastStatueCount < GenVars::extraBastStatueCountMax &&
        PlaceCatStatue(Rooms)) {
        GenVars::extraBastStatueCount++;
    }
}

void HouseBuilder::FillRooms() const {
    for (const Rectangle room : Rooms) {
        DecorateWall(room, Type);
        // Fills the list that the statues are drawn from, so it must come before the clutter.
        WorldGen::SetupStatueList();
        // A room 20 wide gets 2 + 3 = 5 tries. A try that finds no space isn't repeated, so fewer
        // pieces may stand there.
        for (int i = 0; i < room.Width / 8 + 3; i++) {
            PlaceClutter(room, *this);
        }
    }
}

void HouseBuilder::PlaceChests() const {
    // A chance of 1 always goes on to try. The default of 0 gives practically no chests, so the
    // caller must set the chance before building.
    if (GenDice::NextDouble() > ChestChance) {
        return;
    }
    const auto onRow = [this](Rectangle room, int y) {
        const auto add = [&](int x) { return AddChest(x, y, *this); };
        return TryAcross(room, add, add);
    };
    // All floors are tried before any roof, and the first chest placed ends the search.
    if (std::ranges::any_of(Rooms, [&](Rectangle room) { return onRow(room, room.Bottom() - 1); }) ||
        std::ranges::any_of(Rooms, [&](Rectangle room) { return onRow(room, room.Y - 1); })) {
        return;
    }
    // The last resort: up to a thousand spots from 30 tiles before to 29 after the top room's
    // corner on each axis, which may lie outside the house.
    GenDice::Retry(1000, [this] {
        const Point spot = TopRoom().Location() + Point{GenDice::Next(-30, 30), GenDice::Next(-30, 30)};
        return AddChest(spot.X, spot.Y, *this);
    });
}

void HouseBuilder::PlaceBiomeSpecificTool(HouseBuilderContext& context) const {
    const auto offer = [this](int type, int& placed) {
        const auto onFloor = [type](Rectangle room) { return PlaceToolOnRow(room, room.Bottom() - 2, type); };
        // The limit is rolled anew for each house, from 2 to 4. The first two tools are always
        // tried for; with 2 placed the chance of trying is two in three, with 3 it is one in
        // three, and with 4 it is none.
        if (placed < GenDice::Next(2, 5) && std::ranges::any_of(Rooms, onFloor)) {
            placed++;
        }
    };
    if (Type == HouseType::Jungle) {
        offer(TileID::SharpeningStation, context.SharpenerCount);
    } else if (Type == HouseType::Desert) {
        offer(TileID::Extractinator, context.ExtractinatorCount);
    }
}

} // namespace sod
