#pragma once

// Making the dust that a moving player sheds.

#include "content/ids/DustID.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/Dust.h"
#include "game/player/movement/Body.h"

namespace sod::Motion {

/// A box in which dust may appear.
struct Spot {
    Vector2 corner;
    int width = 0;
    int height = 0;
};

inline Spot BodySpot(const Player& player) {
    return {player.position, player.width, player.height};
}

inline Dust& Emit(Spot spot, int type, int alpha = 0, float scale = 1, Vector2 speed = {}, Color color = {}) {
    return Dust::NewDustDirect(spot.corner, spot.width, spot.height, type, speed.X, speed.Y, alpha, color, scale);
}

/// A spark of mana.
inline Dust& Sparkle(const Player& player) {
    Dust& dust = Emit(BodySpot(player), DustID::Mana, 255, Main::rand().Next(20, 26) * 0.1f);
    dust.noLight = true;
    dust.noGravity = true;
    return dust;
}

/// Tints the dust with the dye of the equipment that sheds it.
inline Dust& Dyed(Dust& dust, int dye, const Player& player) {
    dust.shader = GameShaders::Armor.GetSecondaryShader(dye, &player);
    return dust;
}

/// A random number of steps, from `least` up to but not including `limit`.
inline float Jitter(int least, int limit, float step) {
    return Main::rand().Next(least, limit) * step;
}

/// The speed of what is left behind by running or jumping.
inline Vector2 TrailSpeed(const Player& player) {
    return player.velocity * Vector2(-0.5f, 0.5f);
}

/// A flake under each foot; `dye` is asked once for each.
void KickUpSnow(const Player& player, int (*dye)(const Player&));

} // namespace sod::Motion
