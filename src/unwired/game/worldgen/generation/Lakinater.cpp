/*
 * Carves a lake by moving a round brush through the world, filling the solid cells it meets with
 * liquid as it removes their tiles. Strength shrinks at random with each pass and sets the brush
 * size, and the walk ends when strength or steps run out.
 */
#include "unwired/game/worldgen/generation/Lakinater.h"

#include "game/state/Dice.h"
#include "game/world/tiles/Cells.h"

namespace sod::WorldGen {

void Lakinater(int i, int j, double strengthMultiplier) {
    double strength = GenDice::Next(25, 50) * strengthMultiplier;
    double steps = GenDice::Next(30, 80);
    if (GenDice::OneIn(5)) {
        steps *= 1.2;
        strength *= 1.5;
    }
    Vector2D velocity{GenDice::Jitter(0.1), GenDice::Next(-20, -10) * 0.1};
    Vector2D position(i, j - 0.3 * steps);
    double size = strength;
    while (strength > 0 && steps > 0) {
        // Reaching the surface level sets steps to -1, so this pass still carves and is the last.
        steps = position.Y + size * 0.5 > Main::worldSurface ? -1 : steps - 1;
        strength -= GenDice::Next(3);
        size = strength * GenDice::Next(80, 120) * 0.01;
        Cells::ForBrush(position, strength * 0.5, [&](int x, int y) {
            if (Cells::Distance(x, y, position) < size * 0.4 && Main::tile(x, y).active()) {
                Main::tile(x, y).liquid(255);
                Main::tile(x, y).active(false);
            }
        });
        position += velocity;
        velocity.X = Clamp(velocity.X + GenDice::Jitter(0.05), -0.5, 0.5);
        // The first move goes up by 1 to 2 cells; this clamp then turns it downwards.
        velocity.Y = Clamp(velocity.Y + GenDice::Jitter(0.05), 0.5, 1.5);
    }
}

} // namespace sod::WorldGen
