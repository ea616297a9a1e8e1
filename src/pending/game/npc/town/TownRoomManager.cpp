/*
 * Keeps the room section of a save readable while holding no rooms: Save() writes an empty list
 * and Load() steps over a stored one.
 */
#include "game/npc/town/TownRoomManager.h"

namespace sod {

void TownRoomManager::Save(BinaryWriter& writer) {
    Pending();
    // A count of zero, which Load() reads back as nothing to skip.
    writer.WriteInt32(0);
}

void TownRoomManager::Load(BinaryReader& reader) {
    Pending();
    // The stored count is followed by 12 bytes per entry, so a count of 3 skips 36 bytes and
    // leaves the reader at the next section. Widening to 64 bits before multiplying prevents
    // overflow on a large count.
    reader.Skip(int64_t{reader.ReadInt32()} * 12);
}

void TownRoomManager::Clear() {
    Pending();
}

void TownRoomManager::AddOccupantsToList(int, int, List<int>&) const {
    Pending();
}

uint8_t TownRoomManager::GetHouseholdStatus(const NPC&) const {
    Pending();
    return 0;
}

} // namespace sod
