#include "game/npc/town/TownRoomManager.h"

#include "base/core/BinaryReader.h"
#include "base/core/BinaryWriter.h"
#include "game/items/samples/NPCSamples.h"

namespace sod {

void TownRoomManager::Clear() {
    const std::lock_guard lock(EntityCreationLock);
    _roomLocationPairs.Clear();
    _hasRoom.Fill(false);
}

void TownRoomManager::Save(BinaryWriter& writer) {
    const std::lock_guard lock(EntityCreationLock);
    writer.WriteInt32(_roomLocationPairs.Count());
    for (const Room& room : _roomLocationPairs) {
        writer.WriteInt32(room.npcType);
        writer.WriteInt32(room.position.X);
        writer.WriteInt32(room.position.Y);
    }
}

void TownRoomManager::Load(BinaryReader& reader) {
    Clear();
    for (int left = reader.ReadInt32(); left > 0; left--) {
        const int npcType = reader.ReadInt32();
        const int x = reader.ReadInt32();
        const int y = reader.ReadInt32();
        // A type that does not exist ends the loading of the world.
        _hasRoom[npcType] = true;
        _roomLocationPairs.Add({npcType, {x, y}});
    }
}

void TownRoomManager::AddOccupantsToList(int x, int y, List<int>& occupants) const {
    for (const Room& room : _roomLocationPairs) {
        if (room.position == Point(x, y)) {
            occupants.Add(room.npcType);
        }
    }
}

std::optional<Point> TownRoomManager::GetRoom(int npcID) const {
    if (_hasRoom[npcID]) {
        for (const Room& room : _roomLocationPairs) {
            if (room.npcType == npcID) {
                return room.position;
            }
        }
    }
    return {};
}

void TownRoomManager::SetRoom(int npcID, int x, int y) {
    const std::lock_guard lock(EntityCreationLock);
    _hasRoom[npcID] = true;
    Forget(npcID);
    _roomLocationPairs.Add({npcID, {x, y}});
}

void TownRoomManager::KickOut(const NPC& npc) {
    const std::lock_guard lock(EntityCreationLock);
    Forget(npc.type);
    _hasRoom[npc.type] = false;
}

void TownRoomManager::Forget(int npcID) {
    _roomLocationPairs.RemoveAll([npcID](const Room& room) { return room.npcType == npcID; });
}

uint8_t TownRoomManager::GetHouseholdStatus(const NPC& npc) const {
    if (npc.homeless) {
        return 1;
    }
    return HasRoomQuick(npc.type) ? 2 : 0;
}

bool TownRoomManager::CanNPCsLiveWithEachOther(int npcType, const NPC& other) {
    const auto sample = ContentSamples::NpcsByNetId.find(npcType);
    return sample == ContentSamples::NpcsByNetId.end() || CanNPCsLiveWithEachOther(sample->second, other);
}

bool TownRoomManager::CanNPCsLiveWithEachOther(const NPC& npc, const NPC& other) {
    return npc.housingCategory != other.housingCategory;
}

bool TownRoomManager::CanNPCsLiveWithEachOther_ShopHelper(const NPC& npc, const NPC& other) {
    return CanNPCsLiveWithEachOther(npc, other);
}

} // namespace sod
