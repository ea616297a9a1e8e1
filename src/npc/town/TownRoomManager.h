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

    void AddOccupantsToList(int x, int y, List<int>& occupants) const;
};

namespace WorldGen {

inline TownRoomManager TownManager;

} // namespace WorldGen

} // namespace sod
