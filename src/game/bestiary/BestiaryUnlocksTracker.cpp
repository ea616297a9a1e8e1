/*
 * Records what a world has learnt of its creatures through kills, sightings and conversations, and
 * keeps clients informed. Facts are stored under string credit ids, which also go into the save,
 * while network messages carry numeric net ids, so the replay to a joining player translates one
 * into the other. A new fact is stored first and, on a host, sent at once. BestiaryUnlocksTracker
 * handles its three parts in one fixed order when saving, loading and validating, because the
 * stream has no marker between them.
 */
#include "game/bestiary/BestiaryUnlocksTracker.h"

#include "framework/services/NetMode.h"
#include "game/bestiary/NetBestiaryModule.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/items/samples/NPCSamples.h"

namespace sod {
namespace {

/// Nothing for a kind that this version doesn't know.
std::optional<int> NetIdOf(const std::string& creditId) {
    const auto found = ContentSamples::NpcNetIdsByPersistentIds.find(creditId);
    return found != ContentSamples::NpcNetIdsByPersistentIds.end() ? std::optional(found->second) : std::nullopt;
}

} // namespace

void NPCKillsTracker::RegisterKill(const NPC& npc) {
    const std::string creditId = npc.GetBestiaryCreditId();
    // Limiting the old count before adding keeps the sum within the cap: at 999,999,999 the
    // smaller value is 999,999,998, and one more gives 999,999,999 again.
    const int count = Min(GetKillCount(creditId), POSITIVE_KILL_COUNT_CAP - 1) + 1;
    SetKillCountDirectly(creditId, count);
    if (Main::NetHost()) {
        NetBestiaryModule::SendKillCount(npc.netID, count);
    }
}

void NPCKillsTracker::RegisterKill(int npcType) {
    // The temporary NPC is there to supply the credit id and net id that belong to its type's
    // defaults.
    NPC slain;
    slain.SetDefaults(npcType);
    RegisterKill(slain);
}

int NPCKillsTracker::GetKillCount(const std::string& creditId) const {
    // Using find leaves the map untouched, so asking about a creature never killed doesn't add a
    // zero entry that Save would write out.
    const auto found = _killCountsByNpcId.find(creditId);
    return found != _killCountsByNpcId.end() ? found->second : 0;
}

int NPCKillsTracker::GetKillCount(const NPC& npc) const {
    return GetKillCount(npc.GetBestiaryCreditId());
}

void NPCKillsTracker::SetKillCountDirectly(const std::string& creditId, int killCount) {
    // The mutex isn't recursive, so a caller must not already hold it.
    const std::scoped_lock lock(_entryCreationLock);
    _killCountsByNpcId[creditId] = Clamp(killCount, 0, POSITIVE_KILL_COUNT_CAP);
}

void NPCKillsTracker::Save(BinaryWriter& writer) {
    const std::scoped_lock lock(_entryCreationLock);
    writer.WriteInt32(static_cast<int>(_killCountsByNpcId.size()));
    for (const auto& [creditId, kills] : _killCountsByNpcId) {
        writer.WriteString(creditId);
        writer.WriteInt32(kills);
    }
}

// Adds to what is there and overwrites the counts of ids it meets again, so Reset has to come
// first if nothing old may remain. A count of zero or less reads no pairs.
void NPCKillsTracker::Load(BinaryReader& reader) {
    for (int left = reader.ReadInt32(); left > 0; --left) {
        const std::string creditId = reader.ReadString();
        _killCountsByNpcId[creditId] = reader.ReadInt32();
    }
}

void NPCKillsTracker::ValidateWorld(BinaryReader& reader) {
    // Has to consume the same fields as Load, or the parts after it would be read from the wrong
    // place.
    for (int left = reader.ReadInt32(); left > 0; --left) {
        reader.ReadString();
        reader.ReadInt32();
    }
}

void NPCKillsTracker::OnPlayerJoining(int playerIndex) const {
    for (const auto& [creditId, kills] : _killCountsByNpcId) {
        // A credit id without a net id is skipped here but stays in the map, so the next Save
        // still writes it.
        if (const auto netId = NetIdOf(creditId)) {
            NetBestiaryModule::SendKillCount(*netId, kills, playerIndex);
        }
    }
}

bool CreditIdSet::Add(const std::string& creditId) {
    const std::scoped_lock lock(_entryCreationLock);
    // The second member is true only for a new id, which lets callers announce each fact just
    // once.
    return _creditIds.insert(creditId).second;
}

void CreditIdSet::Save(BinaryWriter& writer) {
    const std::scoped_lock lock(_entryCreationLock);
    writer.WriteInt32(static_cast<int>(_creditIds.size()));
    for (const std::string& creditId : _creditIds) {
        writer.WriteString(creditId);
    }
}

void CreditIdSet::Load(BinaryReader& reader) {
    for (int left = reader.ReadInt32(); left > 0; --left) {
        _creditIds.insert(reader.ReadString());
    }
}

void CreditIdSet::ValidateWorld(BinaryReader& reader) {
    for (int left = reader.ReadInt32(); left > 0; --left) {
        reader.ReadString();
    }
}

void NPCWasNearPlayerTracker::ScanWorldForFinds() {
    _playerHitboxesForBestiary.Clear();
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        const Player& player = Main::player[slot];
        if (player.active) {
            _playerHitboxesForBestiary.Add(player.HitboxForBestiaryNearbyCheck());
        }
    }
    for (const NPC& npc : ActiveNPCs()) {
        // Skipping net ids already noted spares the hitbox tests, and also covers further
        // creatures of the same kind within this scan.
        if (!npc.CountsAsACritter() || _wasSeenNearPlayerByNetId.Contains(npc.netID)) {
            continue;
        }
        const auto sees = [box = npc.Hitbox()](Rectangle playerBox) { return playerBox.Intersects(box); };
        if (std::ranges::any_of(_playerHitboxesForBestiary, sees)) {
            _wasSeenNearPlayerByNetId.Add(npc.netID);
            RegisterWasNearby(npc);
        }
    }
}

void NPCWasNearPlayerTracker::RegisterWasNearby(const NPC& npc) {
    // Add stands first in the condition so that the sighting is stored even where this isn't a
    // host.
    if (Add(npc.GetBestiaryCreditId()) && Main::NetHost()) {
        NetBestiaryModule::SendSight(npc.netID);
    }
}

bool NPCWasNearPlayerTracker::GetWasNearbyBefore(const NPC& npc) const {
    return Contains(npc.GetBestiaryCreditId());
}

void NPCWasNearPlayerTracker::Reset() {
    CreditIdSet::Reset();
    _playerHitboxesForBestiary.Clear();
    // Without this, kinds seen before the reset would be skipped by the scan and not recorded
    // afresh.
    _wasSeenNearPlayerByNetId.Clear();
}

void NPCWasNearPlayerTracker::OnPlayerJoining(int playerIndex) const {
    for (const std::string& creditId : All()) {
        if (const auto netId = NetIdOf(creditId)) {
            NetBestiaryModule::SendSight(*netId, playerIndex);
        }
    }
}

void NPCWasChatWithTracker::RegisterChatStartWith(const NPC& npc) {
    if (Add(npc.GetBestiaryCreditId()) && Main::NetHost()) {
        NetBestiaryModule::SendChat(npc.netID);
    }
}

bool NPCWasChatWithTracker::GetWasChatWith(const NPC& npc) const {
    return Contains(npc.GetBestiaryCreditId());
}

void NPCWasChatWithTracker::OnPlayerJoining(int playerIndex) const {
    for (const std::string& creditId : All()) {
        if (const auto netId = NetIdOf(creditId)) {
            NetBestiaryModule::SendChat(*netId, playerIndex);
        }
    }
}

void BestiaryUnlocksTracker::Reset() {
    Kills.Reset();
    Sights.Reset();
    Chats.Reset();
}

void BestiaryUnlocksTracker::Save(BinaryWriter& writer) {
    Kills.Save(writer);
    Sights.Save(writer);
    Chats.Save(writer);
}

void BestiaryUnlocksTracker::Load(BinaryReader& reader, int) {
    Kills.Load(reader);
    Sights.Load(reader);
    Chats.Load(reader);
}

void BestiaryUnlocksTracker::ValidateWorld(BinaryReader& reader, int) {
    Kills.ValidateWorld(reader);
    Sights.ValidateWorld(reader);
    Chats.ValidateWorld(reader);
}

void BestiaryUnlocksTracker::OnPlayerJoining(int playerIndex) {
    Kills.OnPlayerJoining(playerIndex);
    Sights.OnPlayerJoining(playerIndex);
    Chats.OnPlayerJoining(playerIndex);
}

} // namespace sod
