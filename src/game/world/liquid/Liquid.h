// The flow of water, lava, honey and shimmer. Only cells that may still move are simulated.
#pragma once

namespace sod {

/// One cell whose liquid may still move, and the simulation of all of them. One thread uses it at a time.
class Liquid {
public:
    static constexpr int maxLiquid = 25000;
    static constexpr int maxLiquidBuffer = 50000;

    /// Counts world updates, every second one of which moves liquid.
    static inline int skipCount = 0;
    /// The slices in one pass over the active cells.
    static inline int cycles = 10;
    static inline int curMaxLiquid = 0;
    static inline int numLiquid = 0;
    /// Lava and honey flow as fast as water, and no cell skips a step.
    static inline bool quickFall = false;
    /// The same, and nearly full cells are topped up. Set by whoever waits for all liquid to rest.
    static inline bool quickSettle = false;
    /// The slice within the current pass.
    static inline int wetCounter = 0;

    // A flow that never ends is cut off.
    static inline int stuckCount = 0;
    static inline int stuckAmount = 0;
    static inline bool stuck = false;

    // When far too much is waiting, the whole world is settled instead, from the bottom row up.
    static inline int panicCounter = 0;
    static inline bool panicMode = false;
    static inline int panicY = 0;

    /// Resets the simulation for another world.
    static void ReInit();
    /// Wakes the liquid in a cell.
    static void AddWater(int x, int y);
    /// Has the host send a cell's liquid at the next update.
    static void NetSendLiquid(int x, int y);

    /// Steps one slice of the active cells.
    static void UpdateLiquid();
    /// Retires an active record, unless its liquid can still fall.
    static void DelWater(int l);
    static void StartPanic();
    /// Brings the liquid of a range of rows to rest in one sweep; -1 stands for the world's edge. `verbose` divides
    /// the progress shown, and its sign picks the text; 0 shows none.
    static void QuickWater(int verbose = 0, int minY = -1, int maxY = -1);

    /// Makes boulders, rolling cacti and grates let liquid through, or solid again.
    static void tilesIgnoreWater(bool ignoreSolids);
    /// The same for doors, mushroom blocks, living wood and leaves.
    static void worldGenTilesIgnoreWater(bool ignoreSolids);

    // What becomes of a cell of one liquid that touches another.
    static void LavaCheck(int x, int y);
    static void HoneyCheck(int x, int y);
    static void ShimmerCheck(int x, int y);
    static void LiquidCheck(int x, int y, int thisLiquidType);
    /// The block that forms, and the liquid it forms with; that is `thisLiquidType` when no other is near.
    static void GetLiquidMergeTypes(int thisLiquidType, int& liquidMergeTileType, int& liquidMergeType,
                                    bool waterNearby, bool lavaNearby, bool honeyNearby, bool shimmerNearby);
    /// Whether a wall of the underground desert is within three cells.
    static bool UndergroundDesertCheck(int x, int y);

    /// One step of this cell: merge, fall, level.
    void Update();

    int x = 0;
    int y = 0;
    /// Steps in a row without a change.
    int kill = 0;
    /// Steps that slow lava or honey has waited.
    int delay = 0;
};

/// A cell that waits for room among the active ones.
class LiquidBuffer {
public:
    static inline int numLiquidBuffer = 0;

    static void AddBuffer(int x, int y);
    static void DelBuffer(int l);

    int x = 0;
    int y = 0;
};

namespace Main {

inline Array<Liquid, Liquid::maxLiquid> liquid{};
inline Array<LiquidBuffer, Liquid::maxLiquidBuffer> liquidBuffer{};

} // namespace Main

} // namespace sod
