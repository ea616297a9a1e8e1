/*
 * Writes and skips the bestiary part of a world stream. Save emits three zero counts, and Load
 * passes through ValidateWorld, which consumes the three lists without storing them.
 */
#include "game/bestiary/BestiaryUnlocksTracker.h"

namespace sod {

void NPCKillsTracker::RegisterKill(const NPC&) {
    Pending();
}

void NPCWasChatWithTracker::RegisterChatStartWith(const NPC&) {
    Pending();
}

void BestiaryUnlocksTracker::Save(BinaryWriter& writer) {
    Pending();
    // No kills, no sightings and no chats.
    writer.WriteInt32(0);
    writer.WriteInt32(0);
    writer.WriteInt32(0);
}

void BestiaryUnlocksTracker::Load(BinaryReader& reader, int version) {
    Pending();
    // Sharing one reader keeps loading and validation at the same stream position.
    ValidateWorld(reader, version);
}

void BestiaryUnlocksTracker::ValidateWorld(BinaryReader& reader, int) {
    Pending();
    // The first list has four bytes after each name; the other two have names alone. A count of 2
    // in the first list skips two names and 8 bytes, while zero or negative counts skip nothing.
    for (const int bytesAfterName : {4, 0, 0}) {
        for (int left = reader.ReadInt32(); left > 0; --left) {
            reader.ReadString();
            reader.Skip(bytesAfterName);
        }
    }
}

void BestiaryUnlocksTracker::Reset() {
    Pending();
}

void BestiaryUnlocksTracker::OnPlayerJoining(int) {
    Pending();
}

void NPCKillsTracker::SetKillCountDirectly(const std::string&, int) {
    Pending();
}

void NPCWasChatWithTracker::SetWasChatWithDirectly(const std::string&) {
    Pending();
}

} // namespace sod
