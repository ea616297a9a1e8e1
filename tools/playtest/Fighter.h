#pragma once

#include "playtest/Evasion.h"
#include "playtest/Hands.h"

namespace sod {
class NPC;
} // namespace sod

namespace sod::playtest {

/// Also those that no missile seeks by itself.
bool CanBeFought(const NPC& npc);
/// Null if there is none.
const NPC* NearestWhere(const std::function<bool(const NPC&)>& isWanted);
/// Of any type if that is `NPCID::None`. Null if there is none.
const NPC* NearestFoe(int type);
/// Of any type, within range and with no wall between. Null if there is none.
const NPC* NearestFoeInSight();

/// Whether the ground ends a few steps from the player in that direction, -1 for left and 1 for right.
bool IsBrink(int course);

/// Fights with the held weapon: a blade closes in, and whoever shoots keeps the foe at a distance.
class Fighter {
public:
    explicit Fighter(Hands& hands) : _hands(hands) {}

    /// One frame's input.
    void Fight(const NPC& foe);
    /// The same, but gets out of the way of whatever is coming, and strikes at the foe from there.
    void Duel(const NPC& quarry, const NPC& foe);
    /// Drinks a potion once two fifths of the life are gone.
    void HealIfHurt();
    /// From now on, whoever shoots keeps to the ground around them, if it is wide enough.
    void KeepToField();

    int potions = 0;

private:
    void Strike(const NPC& foe);
    void ShootAt(const NPC& foe);
    void AimAhead(const NPC& foe);
    void Aim(Vector2 way);
    bool LeavesField() const;

    Hands& _hands;
    int _frame = 0;
    /// -1 is left, 1 right.
    int _course = 1;
    int _turnFrames = 0;
    int _blockedFrames = 0;
    std::optional<Field> _field;
    Move _move;
    /// Where the player stood when the foe sank into the ground.
    std::optional<Vector2> _ambush;
};

} // namespace sod::playtest
