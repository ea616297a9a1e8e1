#pragma once

#include "game/entities/Player.h"

namespace sod::Motion {

/// In their order of precedence, when one press has spent more than one of them.
enum class JumpKind { Sandstorm, Blizzard, Sail, Fart, Unicorn, WallOfFleshGoat, Basilisk, Santank, Cloud };

/// One kind of jump in mid-air, and the three flags that a player has for it.
struct ExtraJump {
    JumpKind kind;
    bool Player::* granted;
    bool Player::* available;
    bool Player::* performing;
    /// How long it lifts, in ordinary jumps.
    float lift;
};

/// The burst at the start of an extra jump.
void ShowJumpStart(const Player& player, JumpKind kind);
/// What it sheds in each tick of its rise.
void ShowJumpTrail(Player& player, JumpKind kind);

} // namespace sod::Motion
