#include "game/state/GameRandom.h"

namespace sod::Main {

UnifiedRandom& rand() {
    thread_local UnifiedRandom generator;
    return generator;
}

UnifiedRandom& _tempSeededRandom() {
    static UnifiedRandom generator;
    return generator;
}

} // namespace sod::Main
