/*
 * Boils the state of the game down to hashes, so that two runs, or a host and its guest, can be
 * compared. The writing functions put chosen values into a `BinaryWriter`, and `HashOf` runs one
 * of them and hashes the bytes. The section functions first pass their cells through the network's
 * tile format, so that harmless differences between machines do not count. The order and number of
 * the values shape the hash, so a change to either makes it incomparable with earlier ones.
 */
#include "playtest/Fingerprint.h"

#include "content/ids/TileSets.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/ItemPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/net/TileRecord.h"
#include "game/saves/world/WorldFormat.h"
#include "game/state/GameRandom.h"
#include "game/state/Netplay.h"
#include "game/state/Weather.h"
#include "game/state/WorldTime.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::playtest {
namespace {

void WriteMotion(BinaryWriter& writer, const Entity& entity) {
    // The floats go in unrounded, so even a tiny drift in a position changes the hash.
    for (const float value : {entity.position.X, entity.position.Y, entity.velocity.X, entity.velocity.Y}) {
        writer.WriteSingle(value);
    }
}

void WriteNumbers(BinaryWriter& writer, std::initializer_list<int> numbers) {
    for (const int number : numbers) {
        writer.WriteInt32(number);
    }
}

void WriteItems(BinaryWriter& writer, std::span<const Item> items) {
    // Empty slots are written too, so an item that moves to another slot changes the hash.
    for (const Item& item : items) {
        WriteNumbers(writer, {item.type, item.stack, item.prefix});
    }
}

/// The file's header is left out, because every new world has an identity of its own.
void WriteWorld(BinaryWriter& writer) {
    WorldFile::SaveWorldTiles(writer);
    WorldFile::SaveChests(writer);
    WorldFile::SaveSigns(writer);
    WorldFile::SaveTileEntities(writer);
    writer.WriteDouble(Main::time);
    WriteNumbers(writer, {Main::dayTime, Main::moonPhase, Main::raining, Main::rainTime});
}

void WriteEntities(BinaryWriter& writer) {
    for (const NPC& npc : ActiveNPCs()) {
        WriteMotion(writer, npc);
        WriteNumbers(writer, {npc.netID, npc.life});
    }
    // No slot index is written: the order of the active projectiles counts, not which slots they
    // are in.
    for (const Projectile& projectile : Main::projectile) {
        if (projectile.active) {
            WriteMotion(writer, projectile);
            WriteNumbers(writer, {projectile.type, projectile.timeLeft});
        }
    }
    for (const Item& item : Main::item) {
        if (item.active) {
            WriteMotion(writer, item);
            WriteItems(writer, {&item, 1});
        }
    }
}

void WritePlayer(BinaryWriter& writer) {
    const Player& player = Main::LocalPlayer();
    WriteMotion(writer, player);
    WriteNumbers(writer, {player.statLife, player.statLifeMax, player.statMana, player.breath, player.selectedItem});
    WriteItems(writer, player.inventory);
    WriteItems(writer, player.armor);
    WriteItems(writer, player.miscEquips);
    for (int slot = 0; slot < player.buffType.Length(); slot++) {
        WriteNumbers(writer, {player.buffType[slot], player.buffTime[slot]});
    }
}

void WriteChance(BinaryWriter& writer) {
    // The draw comes from a temporary generator, which leaves the game's own where it was. One
    // number stands for its whole state.
    writer.WriteInt32(UnifiedRandom(Main::rand()).Next());
}

std::string HashOf(const std::function<void(BinaryWriter&)>& write) {
    BinaryWriter writer;
    write(writer);
    const auto bytes = writer.Bytes();
    // What `std::hash` returns is up to the standard library, so compare only hashes from the same
    // build.
    return fmt::format("{:016x}",
                       std::hash<std::string_view>()({reinterpret_cast<const char*>(bytes.data()), bytes.size()}));
}

/// Which part of its plant a piece of seaweed or bamboo is, whose looks chance chooses from these on.
int PartOf(int frameX, std::initializer_list<int> firstLooks) {
    // For seaweed, with 1 and 7, a frame of 0 gives part 0, 18 to 125 give part 1, and 126 or more
    // give part 2.
    return ToInt(std::ranges::count_if(firstLooks, [=](int look) { return frameX >= look * 18; }));
}

/// What a guest must know of a cell. Shapes travel only with solid blocks, and which of its looks a piece of a tree, of
/// moss, of seaweed, of bamboo or of a closed door has is up to each machine.
std::array<int, 8> AsReceived(Tile cell) {
    // Writing the cell and reading it back drops whatever the network format does not carry.
    // `repeats` is only there for the call.
    BinaryWriter sent;
    NetMessage::WriteTile(sent, cell, 0);
    BinaryReader reader(sent.Bytes());
    int repeats = 0;
    NetMessage::TileRecord record = NetMessage::ReadTile(reader, repeats);
    // The integer division keeps the block of three rows and drops the row within it: 88 becomes
    // 66, and 44 becomes 0. Palm trees keep their exact frame.
    if (TileID::Sets::IsATreeTrunk[record.type] && record.type != TileID::PalmTree) {
        constexpr int kThreeRows = 3 * 22;
        record.frameY = ToShort(record.frameY / kThreeRows * kThreeRows);
    }
    if (record.type == TileID::LongMoss) {
        record.frameY = 0;
    } else if (record.type == TileID::Seaweed) {
        record.frameX = ToShort(PartOf(record.frameX, {1, 7}));
    } else if (record.type == TileID::Bamboo) {
        record.frameX = ToShort(PartOf(record.frameX, {1, 5, 15}));
    } else if (record.type == TileID::ClosedDoor) {
        constexpr int kThreeLooks = 3 * 18;
        // The same in columns of 18: a frame of 72 becomes 54, the start of its group of three.
        record.frameX = ToShort(record.frameX / kThreeLooks * kThreeLooks);
    }
    return {record.type,    record.header,  record.frameX, record.frameY,
            record.header1, record.header3, record.wall,   record.liquid};
}

/// Visits the cells of a section, but for the world's edge, which nobody sees.
void ForEachCellOfSection(Point cell, const std::function<void(int x, int y)>& visit) {
    // With sections 200 wide, column 450 lies in the one that starts at 400.
    const int left = Netplay::GetSectionX(cell.X) * Main::sectionWidth;
    const int top = Netplay::GetSectionY(cell.Y) * Main::sectionHeight;
    // `Min` cuts short a section that would stick out of the world at the right or the bottom.
    for (int y = top; y < Min(top + Main::sectionHeight, Main::maxTilesY); y++) {
        for (int x = left; x < Min(left + Main::sectionWidth, Main::maxTilesX); x++) {
            if (WorldGen::InWorld(x, y, 5)) {
                visit(x, y);
            }
        }
    }
}

} // namespace

std::string Fingerprint() {
    return fmt::format("world {} entities {} player {} chance {}", HashOf(WriteWorld), HashOf(WriteEntities),
                       HashOf(WritePlayer), HashOf(WriteChance));
}

std::string FingerprintOfSection(Point cell) {
    // If two hashes differ, the output of `PrintCellsOfSection` on both sides shows where, because
    // it visits the same cells in the same order with the same numbers.
    return HashOf([cell](BinaryWriter& writer) {
        ForEachCellOfSection(cell, [&](int x, int y) {
            for (const int number : AsReceived(Main::tile(x, y))) {
                writer.WriteInt32(number);
            }
        });
    });
}

void PrintCellsOfSection(Point cell) {
    ForEachCellOfSection(
        cell, [](int x, int y) { fmt::print("cell {},{} {}\n", x, y, fmt::join(AsReceived(Main::tile(x, y)), " ")); });
}

} // namespace sod::playtest
