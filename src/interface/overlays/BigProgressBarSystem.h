#pragma once

namespace sod {

class SpriteBatch;

/// What the boss bar shows of a fight.
struct BigProgressBarCache {
    float LifeCurrent = 0;
    float LifeMax = 0;
    /// -1 for a boss without a shield.
    float ShieldCurrent = -1;
    float ShieldMax = 1;
    /// Into `TextureAssets::NpcHeadBoss`.
    int headIndex = -1;
};

/// Chooses the boss that one user's bar follows, and totals the life of all its pieces.
class BigProgressBarSystem {
public:
    /// Totals a fight, or finds it over. It may move the aim to another piece of the same boss.
    using Validator = std::optional<BigProgressBarCache> (*)(int& npcIndexToAimAt);

    bool IsTracking() const { return _currentBar != nullptr; }
    const BigProgressBarCache& Totals() const { return _cache; }

    void Update();
    /// Switches to a creature, if it is one that gets a bar.
    bool TryTracking(int npcIndex);
    void Draw(SpriteBatch& spriteBatch) const;

private:
    void TryFindingNPCToTrack();

    Validator _currentBar = nullptr;
    int npcIndexToAimAt = 0;
    BigProgressBarCache _cache;
};

} // namespace sod
