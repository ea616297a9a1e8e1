// Which room each resident calls home.
#pragma once

namespace sod {

class BinaryReader;
class BinaryWriter;

class TownRoomManager {
public:
    void Clear();
    void Save(BinaryWriter& writer);
    void Load(BinaryReader& reader);
};

namespace WorldGen {

inline TownRoomManager TownManager;

} // namespace WorldGen

} // namespace sod
