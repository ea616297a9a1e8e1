#pragma once

namespace sod::bake::creatures {

/// What the game says about a type of creature, in texels.
struct CreatureFacts {
    int width = 0;
    int height = 0;
    int frames = 1;
    /// How far a frame reaches below the hitbox.
    int overhang = 0;
    /// Negative for none.
    int bossHead = -1;
};

int CreatureCount();
int GoreCount();
CreatureFacts FactsOfCreature(int type);

} // namespace sod::bake::creatures
