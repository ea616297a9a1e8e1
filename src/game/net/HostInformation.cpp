#include "game/net/HostInformation.h"

#include "base/utils/PlainText.h"
#include "game/entities/WorldFileData.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldProgress.h"

namespace sod {

HostInformation HostInformation::Current() {
    return {.port = Netplay::ListenPort,
            .worldName = Main::worldName,
            .hostName = Netplay::HostDisplayName(),
            .worldWidth = Main::maxTilesX,
            .crimson = WorldGen::crimson,
            .gameMode = Deref(Main::ActiveWorldFileData).GameMode,
            .maxPlayers = Main::maxNetPlayers,
            .players = Netplay::CountPlayers()};
}

HostInformation HostInformation::Read(BinaryReader& reader) {
    HostInformation information;
    information.port = reader.ReadInt32();
    information.worldName = Utils::ReadName(reader);
    information.hostName = Utils::ReadName(reader);
    information.worldWidth = reader.ReadUInt16();
    information.crimson = reader.ReadBoolean();
    information.gameMode = reader.ReadInt32();
    information.maxPlayers = reader.ReadByte();
    information.players = reader.ReadByte();
    return information;
}

void HostInformation::Write(BinaryWriter& writer) const {
    writer.WriteInt32(port);
    writer.WriteString(worldName);
    writer.WriteString(hostName);
    writer.WriteUInt16(worldWidth);
    writer.WriteBoolean(crimson);
    writer.WriteInt32(gameMode);
    writer.WriteByte(maxPlayers);
    writer.WriteByte(players);
}

} // namespace sod
