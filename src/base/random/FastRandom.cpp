/*
 * Seeds a generator from the clock, for callers that need no repeatable stream.
 */
#include "base/random/FastRandom.h"

#include "base/core/Clock.h"

namespace sod {

FastRandom FastRandom::CreateWithRandomSeed() {
    return FastRandom(Clock::DefaultSeed());
}

} // namespace sod
