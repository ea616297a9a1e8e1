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
    /// How many calls of Prune a record outlives its last blow.
    static constexpr int TIMETOLIVE = 60;

    struct Record {
        int x = 0;
        int y = 0;
        int damage = 0;
        int type = UNUSED;
        int timeToLive = 0;
        /// The column of the cracks' sheet.
        int crackStyle = 0;
        /// Draws since the last blow.
        int animationTimeElapsed = 0;
    };

    HitTile();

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

    /// By id.
    Array<Record, MAX_HITTILES + 1> HitTileObjectData;

private:
    /// The spare record, which receives a newly hit cell.
    int bufferLocation() const { return order[0]; }
    void SortSlots(int tileId);
    void ClearEntryData(int tileId);

    /// The ids: the spare, then those in use with the latest blow first, then the free ones.
    Array<int, MAX_HITTILES + 1> order;
};

} // namespace sod
