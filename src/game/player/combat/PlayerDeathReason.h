#pragma once

#include <optional>
#include <string>

namespace sod {

class BinaryReader;
class BinaryWriter;
class Entity;
class NetworkText;

/// Why a player was hurt or killed. Travels in the hurt and death messages and becomes the death announcement.
class PlayerDeathReason {
public:
    static PlayerDeathReason LegacyEmpty() { return ByOther(254); }
    static PlayerDeathReason LegacyDefault() { return ByOther(255); }
    static PlayerDeathReason ByNPC(int index);
    static PlayerDeathReason ByCustomReason(std::string reasonInEnglish);
    /// Also notes the item that player is holding.
    static PlayerDeathReason ByPlayer(int index);
    /// An environmental cause, by its number among the death texts.
    static PlayerDeathReason ByOther(int type);
    /// `playerIndex` is -1 for a projectile that no player owns.
    static PlayerDeathReason ByProjectile(int playerIndex, int projectileIndex);

    /// -1 for nobody.
    int SourcePlayer() const { return _sourcePlayerIndex; }
    std::optional<int> SourceProjectileType() const;
    /// The NPC, else the projectile, else the player; whether it is still active is not tested.
    bool TryGetCausingEntity(Entity*& entity) const;
    NetworkText GetDeathText(const std::string& deadPlayerName) const;

    /// A byte of flags, then each field that differs from its default.
    void WriteSelfTo(BinaryWriter& writer) const;
    static PlayerDeathReason FromReader(BinaryReader& reader);
    /// Whether the announcement is not in the game's own words.
    bool IsCustom() const { return _sourceCustomReason.has_value(); }

    bool operator==(const PlayerDeathReason&) const = default;

private:
    void NoteHeldItem(int playerIndex);

    int _sourcePlayerIndex = -1;
    int _sourceNPCIndex = -1;
    int _sourceProjectileLocalIndex = -1;
    int _sourceOtherIndex = -1;
    int _sourceProjectileType = 0;
    int _sourceItemType = 0;
    int _sourceItemPrefix = 0;
    std::optional<std::string> _sourceCustomReason;
};

} // namespace sod
