// Which cells step when, and the retiring of those that have come to rest.
#include "content/ids/Limits.h"
#include "content/ids/TileID.h"
#include "content/localization/Language.h"
#include "framework/services/Console.h"
#include "framework/services/NetMode.h"
#include "game/state/DeviceSettings.h"
#include "game/state/FrameState.h"
#include "game/state/NetMessage.h"
#include "game/state/Netplay.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/PlaceLiquid.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/Plants.h"
#include "game/world/liquid/Liquid.h"
#include "game/world/liquid/LiquidCells.h"
#include "game/world/tiles/Soil.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"

namespace sod {
namespace {

using LiquidCells::Blocks;
using LiquidCells::kFull;

// Counted in steps without a change. A host uses its number of cycles instead.
constexpr int kStepsToRetire = 8;
constexpr int kSlotsAhead = 8;
constexpr int kCrowdedBuffer = 45000;
constexpr int kCrowdedCallsToPanic = 3600;
constexpr int kPanicRowsPerCall = 5;
/// How near it comes to the top and the bottom of the world.
constexpr int kPanicMargin = 3;
constexpr int kStuckMargin = 50;
constexpr int kStuckPassesToPurge = 10000;

void EndPanic() {
    Console::WriteLine(Language::GetTextValue("Misc.WaterSettled"));
    Liquid::panicCounter = 0;
    Liquid::panicMode = false;
    WorldGen::WaterCheck();
    if (Main::NetHost()) {
        for (int client = 0; client < Main::maxPlayers; ++client) {
            Netplay::Clients[client].TileSections.Fill(false);
        }
    }
}

void ContinuePanic() {
    // A world of 1200 rows starts at row 1197 and ends after row 3: 1195 rows, or 239 calls.
    for (int row = 0; row < kPanicRowsPerCall && Liquid::panicY >= kPanicMargin; ++row) {
        Liquid::QuickWater(0, Liquid::panicY, Liquid::panicY);
        if (--Liquid::panicY < kPanicMargin) {
            EndPanic();
        }
    }
}

void WatchBuffer() {
    // One call with a shorter buffer starts the count again, so it takes 3601 crowded calls in a
    // row to bring on panic.
    if (LiquidBuffer::numLiquidBuffer < kCrowdedBuffer) {
        Liquid::panicCounter = 0;
    } else if (++Liquid::panicCounter > kCrowdedCallsToPanic) {
        Liquid::StartPanic();
    }
}

/// The cells that step next lie all over the world, and are slow to reach unless they are asked for in time.
void FetchAhead(int slot) {
    if (slot < Liquid::numLiquid) {
        const Liquid& record = Main::liquid[slot];
        for (int x = record.x - 1; x <= record.x + 1; ++x) {
            const int cell = TileData::IndexOf(x, record.y);
            __builtin_prefetch(TileData::TileLookup + cell);
            __builtin_prefetch(TileData::TileLiquid + cell);
            __builtin_prefetch(TileData::TileSeachUID + cell);
        }
    }
}

void StepSlice() {
    const int slice = ++Liquid::wetCounter;
    // With room for 25000 cells and 10 cycles, a slice has 2500 slots, and slice 3 steps 5000 to
    // 7499.
    const int sliceLength = Liquid::curMaxLiquid / Liquid::cycles;
    // The last slice runs to the end of the list, because the division may leave a remainder:
    // 24000 / 11 is 2181, with 9 slots over.
    int end = slice == Liquid::cycles ? Liquid::numLiquid : slice * sliceLength;
    if (end > Liquid::numLiquid) {
        // The list ends within this slice, so the pass ends early. With 3000 cells the second
        // slice stops at 3000, and wetCounter jumps to the last cycle so that UpdateLiquid closes
        // the pass.
        end = Liquid::numLiquid;
        Liquid::wetCounter = Liquid::cycles;
    }
    for (int slot = (slice - 1) * sliceLength; slot < end; ++slot) {
        FetchAhead(slot + kSlotsAhead);
        Liquid& record = Main::liquid[slot];
        const Tile cell = Main::tile(record.x, record.y);
        if (Liquid::quickFall) {
            record.delay = 10;
            record.Update();
            cell.skipLiquid(false);
        } else if (cell.skipLiquid()) {
            // Fall marks both cells between which it moved liquid, and each sits out one turn.
            cell.skipLiquid(false);
        } else {
            record.Update();
        }
    }
}

void RetireSettled(int stepsToRetire) {
    // Goes backwards because DelWater moves the last record into the gap. That one has then been
    // looked at already, or was woken just now.
    for (int slot = Liquid::numLiquid - 1; slot >= 0; --slot) {
        const Liquid& record = Main::liquid[slot];
        if (record.kill >= stepsToRetire) {
            // Levelling can leave a full pool one short, which Update counts as unchanged. It is
            // topped up here.
            if (const Tile cell = Main::tile(record.x, record.y); cell.liquid() == kFull - 1) {
                cell.liquid(kFull);
            }
            Liquid::DelWater(slot);
        }
    }
}

void DrainBuffer() {
    // The number is fixed beforehand: AddWater puts a cell back into the buffer when the list is
    // full, so waiting for an empty buffer might never end.
    for (int left = Min(Liquid::numLiquid, LiquidBuffer::numLiquidBuffer); left > 0; --left) {
        const LiquidBuffer waiting = Main::liquidBuffer[0];
        // Must come first, as AddWater ignores a marked cell.
        Main::tile(waiting.x, waiting.y).checkingLiquid(false);
        Liquid::AddWater(waiting.x, waiting.y);
        LiquidBuffer::DelBuffer(0);
    }
}

void PurgeIfStuck() {
    // Compared with the count at which the stretch began, not with the last pass. From 1200 cells,
    // 1151 goes on counting and 1150 starts afresh.
    if (Liquid::numLiquid == 0 || Abs(Liquid::numLiquid - Liquid::stuckAmount) >= kStuckMargin) {
        Liquid::stuckCount = 0;
        Liquid::stuckAmount = Liquid::numLiquid;
    } else if (++Liquid::stuckCount >= kStuckPassesToPurge) {
        // Lets DryRemnants give up cells that can still fall, which DelWater would otherwise keep.
        const ScopedValue purging(Liquid::stuck, true);
        for (int slot = Liquid::numLiquid - 1; slot >= 0; --slot) {
            Liquid::DelWater(slot);
        }
        Liquid::stuckCount = 0;
    }
}

/// Guests otherwise hear of a cell only when it wakes and when it has come to rest, which can take a flood a minute.
void ShareFlow() {
    constexpr int kCallsBetween = 10;
    static int calls = 0;
    if (++calls < kCallsBetween) {
        return;
    }
    calls = 0;
    for (int slot = 0; slot < Liquid::numLiquid; ++slot) {
        if (const Liquid& record = Main::liquid[slot]; record.kill == 0) {
            Liquid::NetSendLiquid(record.x, record.y);
        }
    }
}

bool HasRoom(Tile tile, int level) {
    return tile.liquid() < level && !Blocks(tile);
}

/// Dries up what is too little to keep. Returns false for a cell that can still fall and must stay active.
bool DryRemnants(int x, int y) {
    constexpr int kPuddle = 20;
    const Tile cell = Main::tile(x, y);
    const int amount = cell.liquid();
    // Looks at the amount below, not its type, so a partly filled cell of another liquid counts as
    // room.
    const bool canFall = HasRoom(Main::tile(x, y + 1), kFull);
    if (amount >= kPuddle) {
        return !canFall || Liquid::stuck || Blocks(cell);
    }
    if (amount <= 1) {
        cell.liquid(0);
        for (const int side : {x - 1, x + 1}) {
            if (Main::tile(side, y).liquid() <= 1) {
                LiquidCells::SetResting(side, y, 0);
            } else {
                Liquid::AddWater(side, y);
            }
        }
    } else if (canFall || HasRoom(Main::tile(x - 1, y), amount) || HasRoom(Main::tile(x + 1, y), amount)) {
        // An amount from 2 to 19 goes if it could move on: 12 beside an open cell with 9 dries up,
        // but 12 on a floor between two cells with 12 stays.
        cell.liquid(0);
    }
    return true;
}

/// Ash grass is at home beside lava.
void ScorchGrass(int x, int y) {
    for (int i = x - 1; i <= x + 1; ++i) {
        for (int j = y - 1; j <= y + 1; ++j) {
            const Tile tile = Main::tile(i, j);
            const std::optional<int> soil = WorldGen::SoilOfGrass(tile.type());
            if (!tile.active() || !soil || tile.type() == TileID::AshGrass) {
                continue;
            }
            tile.type(*soil);
            WorldGen::SquareTileFrame(i, j);
            if (Main::NetHost()) {
                NetMessage::SendTileSquare(-1, x, y, 3);
            }
        }
    }
}

/// What liquid that has come to rest does to its surroundings.
void Rest(int x, int y) {
    constexpr int kNearlyFull = 250;
    const Tile cell = Main::tile(x, y);
    if (cell.liquid() < kNearlyFull && Main::tile(x, y - 1).liquid() > 0) {
        Liquid::AddWater(x, y - 1);
    }
    if (cell.liquid() == 0) {
        // A leftover type would count as another liquid to the neighbours, which read it even from
        // an empty cell.
        cell.liquidType(Tile::Liquid_Water);
        return;
    }
    for (const int side : {x + 1, x - 1}) {
        const Tile neighbour = Main::tile(side, y);
        // Beside a cell with 200, a neighbour with 198 is woken; one with 200, with 250 or more,
        // or with none is not.
        if (neighbour.liquid() > 0 && HasRoom(neighbour, kNearlyFull) && neighbour.liquid() != cell.liquid()) {
            Liquid::AddWater(side, y);
        }
    }
    if (cell.shimmer()) {
        Liquid::ShimmerCheck(x, y);
    } else if (cell.honey()) {
        Liquid::HoneyCheck(x, y);
    } else if (cell.lava()) {
        Liquid::LavaCheck(x, y);
        ScorchGrass(x, y);
    }
}

void CheckPlant(int x, int y) {
    switch (Main::tile(x, y).type()) {
    case TileID::ImmatureHerbs:
    case TileID::MatureHerbs:
    case TileID::BloomingHerbs:
        WorldGen::CheckAlch(x, y);
        break;
    case TileID::LilyPad:
        if (Liquid::quickFall || (Main::tile(x, y + 1).liquid() == kFull && Main::tile(x, y - 1).liquid() == 0)) {
            WorldGen::CheckLilyPad(x, y);
        } else {
            WorldGen::SquareTileFrame(x, y);
        }
        break;
    default:
        break;
    }
}

} // namespace

void Liquid::UpdateLiquid() {
    tilesIgnoreWater(true);
    // Runs on the early return for panic too, so these tiles are solid again after the call.
    const ScopeGuard solidAgain([] { tilesIgnoreWater(false); });

    int stepsToRetire = kStepsToRetire;
    if (Main::NetHost()) {
        // With 16 players there are 16 / 3 + 10 = 15 cycles, room for 21000 cells, and 15
        // unchanged steps to retire. More players count as 16.
        const int players = Min(Main::activePlayerCount, 16);
        cycles = players / 3 + 10;
        curMaxLiquid = LiquidCells::Capacity(players);
        stepsToRetire = cycles;
    }
    if (!WorldGen::gen) {
        if (!panicMode) {
            WatchBuffer();
        }
        // Tested again, since WatchBuffer may just have started it.
        if (panicMode) {
            ContinuePanic();
            return;
        }
    }

    quickFall = quickSettle || (Main::Setting_UseReducedMaxLiquids && numLiquid > 2000);
    StepSlice();
    if (wetCounter >= cycles) {
        wetCounter = 0;
        // Retiring comes first to free slots for the buffer, and the stuck test then sees the
        // count that results.
        RetireSettled(stepsToRetire);
        DrainBuffer();
        PurgeIfStuck();
    }
    if (!WorldGen::gen && Main::NetHost()) {
        // Adds to the set that the flush sends, so it must come first.
        ShareFlow();
        LiquidCells::FlushNetChanges();
    }
}

void Liquid::DelWater(int l) {
    Liquid& record = Main::liquid[l];
    // Copied because the record is overwritten below, before CheckPlant needs the place.
    const int x = record.x;
    const int y = record.y;
    if (!DryRemnants(x, y)) {
        // The cell must now be still for the full count again before the next try.
        record.kill = 0;
        return;
    }
    Rest(x, y);

    if (Main::NetHost()) {
        NetSendLiquid(x, y);
    }
    // Kept until now so that nothing in Rest could list the cell a second time while its record
    // stands.
    Main::tile(x, y).checkingLiquid(false);
    const Liquid& last = Main::liquid[--numLiquid];
    record = {.x = last.x, .y = last.y, .kill = last.kill, .delay = record.delay};
    CheckPlant(x, y);
}

void Liquid::StartPanic() {
    if (panicMode) {
        return;
    }
    GenVars::waterLine = Main::maxTilesY;
    numLiquid = 0;
    LiquidBuffer::numLiquidBuffer = 0;
    panicCounter = 0;
    panicMode = true;
    panicY = Main::maxTilesY - kPanicMargin;
    if (Main::dedServ) {
        Console::WriteLine(Language::GetTextValue("Misc.ForceWaterSettling"));
    }
}

} // namespace sod
