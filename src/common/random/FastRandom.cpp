/*
 * Makes a generator whose seed is the hash code of a new GUID.
 */
#include "common/random/FastRandom.h"

#include "common/core/Guid.h"

namespace sod {

FastRandom FastRandom::CreateWithRandomSeed() {
    return FastRandom(Guid::NewGuid().GetHashCode());
}

} // namespace sod
