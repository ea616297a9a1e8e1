#include "game/world/liquid/NetLiquidModule.h"

#include "game/net/messages/Message.h"
#include "game/net/modules/ModuleReaders.h"
#include "game/net/modules/NetManager.h"
#include "game/state/Netplay.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

constexpr int kCellSize = 6;
/// A message has room for so many. More go in several.
constexpr int kMostCells = 5000;

Point Unpack(int packed) {
    return {packed >> 16 & 0xFFFF, packed & 0xFFFF};
}

void SendCells(std::span<const int> cells, int client) {
    const NetPacket packet(NetModuleId::Liquid, 2 + kCellSize * ToInt(cells.size()));
    packet.Writer().WriteUInt16(ToInt(cells.size()));
    for (const int packed : cells) {
        const auto [x, y] = Unpack(packed);
        const Tile tile = Main::tile(x, y);
        packet.Writer().WriteInt32(packed);
        packet.Writer().WriteByte(tile.liquid());
        packet.Writer().WriteByte(tile.liquidType());
    }
    NetManager::SendToClient(packet, client);
}

} // namespace

void NetLiquidModule::CreateAndBroadcastByChunk(const std::set<int>& changes) {
    std::vector<int> cells;
    for (int slot = 0; slot < Netplay::MaxConnections; slot++) {
        const RemoteClient& client = Netplay::Clients[slot];
        if (!client.Connected || client.LocalHost) {
            continue;
        }
        cells.clear();
        std::ranges::copy_if(changes, std::back_inserter(cells), [&client](int packed) {
            const auto [x, y] = Unpack(packed);
            return client.HasSectionOf(x, y);
        });
        for (std::span<const int> left = cells; !left.empty();
             left = left.subspan(Min(ToInt(left.size()), kMostCells))) {
            SendCells(left.first(Min(ToInt(left.size()), kMostCells)), slot);
        }
    }
}

void ModuleReaders::ReadLiquid(BinaryReader& reader, int) {
    for (int left = reader.ReadUInt16(); left > 0; left--) {
        const auto [x, y] = Unpack(reader.ReadInt32());
        const int amount = reader.ReadByte();
        const int type = reader.ReadByte();
        if (const Tile tile = Main::tile(x, y); tile.IsLoaded()) {
            tile.liquid(amount);
            tile.liquidType(type);
        }
    }
}

} // namespace sod
