#include "playtest/Fingerprint.h"

#include "game/items/ItemPool.h"
#include "game/net/Netplay.h"
#include "game/net/TileBlock.h"
#include "game/npc/ActiveNPCs.h"
#include "game/player/PlayerPool.h"
#include "game/projectile/ProjectilePool.h"
#include "game/saves/world/WorldFormat.h"
#include "game/state/GameRandom.h"
#include "game/state/Weather.h"
#include "game/state/WorldTime.h"

namespace sod::playtest {
namespace {

void WriteMotion(BinaryWriter& writer, const Entity& entity) {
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
    writer.WriteInt32(UnifiedRandom(Main::rand()).Next());
}

std::string HashOf(const std::function<void(BinaryWriter&)>& write) {
    BinaryWriter writer;
    write(writer);
    const auto bytes = writer.Bytes();
    return fmt::format("{:016x}",
                       std::hash<std::string_view>()({reinterpret_cast<const char*>(bytes.data()), bytes.size()}));
}

} // namespace

std::string Fingerprint() {
    return fmt::format("world {} entities {} player {} chance {}", HashOf(WriteWorld), HashOf(WriteEntities),
                       HashOf(WritePlayer), HashOf(WriteChance));
}

std::string FingerprintOfSection(Point cell) {
    const int left = Netplay::GetSectionX(cell.X) * Main::sectionWidth;
    const int top = Netplay::GetSectionY(cell.Y) * Main::sectionHeight;
    return HashOf([left, top](BinaryWriter& writer) {
        NetMessage::CompressTileBlock(left, top, Min(Main::sectionWidth, Main::maxTilesX - left),
                                      Min(Main::sectionHeight, Main::maxTilesY - top), writer);
    });
}

} // namespace sod::playtest
