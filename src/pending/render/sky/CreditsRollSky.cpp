/*
 * Reports no credits length. An empty optional differs from a length of 0, so callers must test it
 * before reading the value.
 */
#include "game/sky/SceneRequests.h"

namespace sod {

std::optional<int> SceneRequests::CreditsRollLength() {
    Pending();
    return std::nullopt;
}

} // namespace sod
