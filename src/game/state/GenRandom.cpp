#include "game/state/GenRandom.h"

namespace sod::WorldGen {

UnifiedRandom& genRand() {
    const int seed = _lastSeed.load(std::memory_order_relaxed);
    thread_local int _genRandSeed = seed;
    thread_local UnifiedRandom _genRand(seed);
    if (_genRandSeed != seed) {
        _genRand.SetSeed(seed);
        _genRandSeed = seed;
    }
    return _genRand;
}

} // namespace sod::WorldGen
