#pragma once

namespace sod {

class BinaryReader;
class BinaryWriter;
class NPC;

/// Kinds of creature, stored with the world. It is saved on one thread while the game goes on on another.
class CreditIdSet {
public:
    void Save(BinaryWriter& writer);
    void Load(BinaryReader& reader);
    void ValidateWorld(BinaryReader& reader);
    void Reset() { _creditIds.clear(); }

protected:
    /// False when it is known already.
    bool Add(const std::string& creditId);
    bool Contains(const std::string& creditId) const { return _creditIds.contains(creditId); }
    const std::set<std::string>& All() const { return _creditIds; }

private:
    std::mutex _entryCreationLock;
    std::set<std::string> _creditIds;
};

/// The critters that have been near a player.
class NPCWasNearPlayerTracker : public CreditIdSet {
public:
    /// Runs every tick.
    void ScanWorldForFinds();
    void RegisterWasNearby(const NPC& npc);
    /// Notes what a host knows.
    void SetWasSeenDirectly(const std::string& creditId) { Add(creditId); }
    bool GetWasNearbyBefore(const std::string& creditId) const { return Contains(creditId); }
    bool GetWasNearbyBefore(const NPC& npc) const;

    void Reset();
    void OnPlayerJoining(int playerIndex) const;

private:
    List<Rectangle> _playerHitboxesForBestiary;
    /// The net ids that need no more looking for.
    List<int> _wasSeenNearPlayerByNetId;
};

} // namespace sod
