// Looking ahead as a practised player does.
#pragma once

#include "playtest/Field.h"

namespace sod {
class NPC;
} // namespace sod

namespace sod::playtest {

/// What the hands do for the next moments.
struct Move {
    /// -1 is left, 1 right and 0 neither.
    int run = 0;
    bool jump = false;
};

/// Tries out what running and jumping would come to within a second if every creature and missile kept its course, and
/// takes the way on which the fewest touch the player and the foe stays at arm's length, in pixels.
Move SafestMove(const NPC& foe, float armsLength, const std::optional<Field>& field, std::optional<Vector2> ambush);

} // namespace sod::playtest
