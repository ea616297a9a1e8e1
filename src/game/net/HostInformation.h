#pragma once

namespace sod {

/// What a host tells of its game: to the whole local network, and to whoever connects.
struct HostInformation {
    int port = 0;
    std::string worldName;
    std::string hostName;
    int worldWidth = 0;
    bool crimson = false;
    int gameMode = 0;
    int maxPlayers = 0;
    int players = 0;

    static HostInformation Current();
    static HostInformation Read(BinaryReader& reader);
    void Write(BinaryWriter& writer) const;
};

} // namespace sod
