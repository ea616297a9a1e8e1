/*
 * Keeps the cause of a player's hurt or death, finds the entity behind it, words the announcement
 * and carries it over the network. The factories fill in what they know and leave the rest at its
 * default, -1 for indices and 0 for types and prefix, and the wire form leaves out just those
 * defaults. Entities are held as pool indices, so a lookup finds whatever occupies the slot by
 * then, while item and projectile types are copied when the reason is made.
 */
#include "game/player/combat/PlayerDeathReason.h"

#include "base/core/BinaryReader.h"
#include "base/core/BinaryWriter.h"
#include "base/core/BitsByte.h"
#include "base/utils/PlainText.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/texts/EventTexts.h"

namespace sod {
namespace {

/// The bits of the wire form's first byte, in the order in which their fields follow.
enum Present {
    // The order is part of the wire format. It has to match the arguments of the BitsByte in
    // WriteSelfTo and the reads in FromReader, or both ends take one field for another.
    HasPlayer,
    HasNPC,
    HasProjectile,
    HasOther,
    HasProjectileType,
    HasItemType,
    HasItemPrefix,
    HasCustomReason
};

// An index left at -1 fails here, so callers need no separate test for a missing source.
bool IsSlot(const auto& pool, int index) {
    return index >= 0 && index < pool.size();
}

} // namespace

PlayerDeathReason PlayerDeathReason::ByNPC(int index) {
    PlayerDeathReason reason;
    reason._sourceNPCIndex = index;
    return reason;
}

PlayerDeathReason PlayerDeathReason::ByCustomReason(std::string reasonInEnglish) {
    PlayerDeathReason reason;
    reason._sourceCustomReason = std::move(reasonInEnglish);
    return reason;
}

PlayerDeathReason PlayerDeathReason::ByPlayer(int index) {
    PlayerDeathReason reason;
    reason._sourcePlayerIndex = index;
    // There is no range check on this path, so the index must be a real player slot.
    reason.NoteHeldItem(index);
    return reason;
}

PlayerDeathReason PlayerDeathReason::ByOther(int type) {
    PlayerDeathReason reason;
    reason._sourceOtherIndex = type;
    return reason;
}

PlayerDeathReason PlayerDeathReason::ByProjectile(int playerIndex, int projectileIndex) {
    PlayerDeathReason reason;
    reason._sourcePlayerIndex = playerIndex;
    reason._sourceProjectileLocalIndex = projectileIndex;
    // Copied now because the slot may hold another projectile by the time the text is made. The
    // index has to be valid.
    reason._sourceProjectileType = Main::projectile[projectileIndex].type;
    // A projectile without an owner comes with -1, and there is no inventory to look into.
    if (IsSlot(Main::player, playerIndex)) {
        reason.NoteHeldItem(playerIndex);
    }
    return reason;
}

// Takes a snapshot: switching items after the blow does not change what the announcement names.
void PlayerDeathReason::NoteHeldItem(int playerIndex) {
    const Player& player = Main::player[playerIndex];
    const Item& held = player.inventory[player.selectedItem];
    _sourceItemType = held.type;
    _sourceItemPrefix = held.prefix;
}

std::optional<int> PlayerDeathReason::SourceProjectileType() const {
    // Presence is judged by the index, not by the type.
    return _sourceProjectileLocalIndex == -1 ? std::nullopt : std::optional(_sourceProjectileType);
}

bool PlayerDeathReason::TryGetCausingEntity(Entity*& entity) const {
    entity = nullptr;
    if (IsSlot(Main::npc, _sourceNPCIndex)) {
        // ByProjectile fills in both the projectile and its owner. The order of these branches
        // makes the projectile the cause, and the owner counts only if the projectile index is no
        // slot.
        entity = &Main::npc[_sourceNPCIndex];
    } else if (IsSlot(Main::projectile, _sourceProjectileLocalIndex)) {
        entity = &Main::projectile[_sourceProjectileLocalIndex];
    } else if (IsSlot(Main::player, _sourcePlayerIndex)) {
        entity = &Main::player[_sourcePlayerIndex];
    }
    return entity != nullptr;
}

NetworkText PlayerDeathReason::GetDeathText(const std::string& deadPlayerName) const {
    // Custom words replace the whole sentence, so the name of the dead player is not added to
    // them.
    if (_sourceCustomReason) {
        return NetworkText::FromLiteral(*_sourceCustomReason);
    }
    return Lang::CreateDeathMessage(deadPlayerName, _sourcePlayerIndex, _sourceNPCIndex, _sourceProjectileLocalIndex,
                                    _sourceOtherIndex, _sourceProjectileType, _sourceItemType);
}

void PlayerDeathReason::WriteSelfTo(BinaryWriter& writer) const {
    // For ByNPC(7) only HasNPC is set, and the message is three bytes long: the flags and one
    // 16-bit index.
    const BitsByte flags(_sourcePlayerIndex != -1, _sourceNPCIndex != -1, _sourceProjectileLocalIndex != -1,
                         _sourceOtherIndex != -1, _sourceProjectileType != 0, _sourceItemType != 0,
                         _sourceItemPrefix != 0, _sourceCustomReason.has_value());
    writer.WriteByte(flags);
    if (flags[HasPlayer]) {
        writer.WriteInt16(_sourcePlayerIndex);
    }
    if (flags[HasNPC]) {
        writer.WriteInt16(_sourceNPCIndex);
    }
    if (flags[HasProjectile]) {
        writer.WriteInt16(_sourceProjectileLocalIndex);
    }
    if (flags[HasOther]) {
        // One byte holds 0 to 255, enough for the 254 and 255 of the two Legacy reasons. The -1
        // would not fit and is told by the missing flag instead.
        writer.WriteByte(_sourceOtherIndex);
    }
    if (flags[HasProjectileType]) {
        writer.WriteInt16(_sourceProjectileType);
    }
    if (flags[HasItemType]) {
        writer.WriteInt16(_sourceItemType);
    }
    if (flags[HasItemPrefix]) {
        writer.WriteByte(_sourceItemPrefix);
    }
    if (flags[HasCustomReason]) {
        writer.WriteString(*_sourceCustomReason);
    }
}

PlayerDeathReason PlayerDeathReason::FromReader(BinaryReader& reader) {
    const BitsByte flags = reader.ReadByte();
    PlayerDeathReason reason;
    // Each read is a statement of its own, which fixes their order; as arguments of one call they
    // could run in any order. A missing flag must not consume bytes.
    reason._sourcePlayerIndex = flags[HasPlayer] ? reader.ReadInt16() : -1;
    reason._sourceNPCIndex = flags[HasNPC] ? reader.ReadInt16() : -1;
    reason._sourceProjectileLocalIndex = flags[HasProjectile] ? reader.ReadInt16() : -1;
    reason._sourceOtherIndex = flags[HasOther] ? reader.ReadByte() : -1;
    reason._sourceProjectileType = flags[HasProjectileType] ? reader.ReadInt16() : 0;
    reason._sourceItemType = flags[HasItemType] ? reader.ReadInt16() : 0;
    reason._sourceItemPrefix = flags[HasItemPrefix] ? reader.ReadByte() : 0;
    if (flags[HasCustomReason]) {
        constexpr int kLongestReason = 500;
        // The limit is applied on arrival, since the writer sends the text at whatever length it
        // has.
        reason._sourceCustomReason = Utils::PlainText(reader.ReadString(), kLongestReason);
    }
    return reason;
}

} // namespace sod
