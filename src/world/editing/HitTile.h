#pragma once

namespace sod {

class SpriteBatch;

/// Remembers the damage that a player has dealt to tiles and walls, so that blows add up and cracks show.
class HitTile {
public:
    // The kinds of record.
    static constexpr int UNUSED = 0;
    static constexpr int TILE = 1;
    static constexpr int WALL = 2;
    /// The highest record id.
    static constexpr int MAX_HITTILES = 500;

    /// The id of the record for a cell; a new cell takes the spare record.
    int HitObject(int x, int y, int hitType);
    /// The id of the record for a cell, or -1.
    int TryFinding(int x, int y, int hitType) const;
    /// Returns the record's damage with this blow added.
    int AddDamage(int tileId, int damageAmount, bool updateAmount = true);
    void UpdatePosition(int tileId, int x, int y);
    void Clear(int tileId);
    void TryClearingAndPruning(int x, int y, int hitType);
    void ClearThisTile(int x, int y);
    static void ClearAllTilesAtThisLocation(int x, int y);
    /// Ages the records and drops the dead ones.
    void Prune();
    void DrawFreshAnimations(SpriteBatch& spriteBatch);
};

} // namespace sod
