#include "base/random/FastRandom.h"

#include "engine/Clock.h"

namespace sod {

FastRandom FastRandom::CreateWithRandomSeed() {
    return FastRandom(Clock::DefaultSeed());
}

} // namespace sod
