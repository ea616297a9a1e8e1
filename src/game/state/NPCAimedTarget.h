#pragma once

#include "base/math/Rectangle.h"

namespace sod {

class NPC;
class Player;

enum class NPCTargetType { None, Player, NPC, PlayerTankPet };

/// A snapshot of whatever an NPC is aiming at.
struct NPCAimedTarget {
    NPCTargetType Type = NPCTargetType::None;
    Rectangle Hitbox;
    int Width = 0;
    int Height = 0;
    Vector2 Position;
    Vector2 Velocity;

    NPCAimedTarget() = default;
    explicit NPCAimedTarget(const NPC& npc);
    /// Unless `ignoreTank` is set, a player's tank pet draws the aim in the player's place.
    explicit NPCAimedTarget(const Player& player, bool ignoreTank = true);

    bool Invalid() const { return Type == NPCTargetType::None; }
    Vector2 Size() const { return {Width, Height}; }
    Vector2 Center() const { return Position + Size() / 2; }
};

} // namespace sod
