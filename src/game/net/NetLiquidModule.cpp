#include "game/world/liquid/NetLiquidModule.h"

#include "game/net/messages/Message.h"
#include "game/net/modules/ModuleReaders.h"
#include "game/net/modules/NetManager.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

Point Unpack(int packed) {
    return {packed >> 16 & 0xFFFF, packed & 0xFFFF};
}

} // namespace

void NetLiquidModule::Send(std::span<const int> cells, int client) {
    constexpr int kCellSize = 6;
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
