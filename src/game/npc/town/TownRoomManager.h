// Which room each resident calls home.
#pragma once

namespace sod {

class BinaryReader;
class BinaryWriter;
class NPC;

class TownRoomManager {
public:
    void Clear();
    void Save(BinaryWriter& writer);
    void Load(BinaryReader& reader);

    void AddOccupantsToList(int x, int y, List<int>& occupants) const;
    /// 1 when homeless, 2 when its type has a room, else 0.
    uint8_t GetHouseholdStatus(const NPC& npc) const;
};

namespace WorldGen {

inline TownRoomManager TownManager;

} // namespace WorldGen

} // namespace sod
