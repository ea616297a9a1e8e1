#pragma once

// Making the dust that a moving player sheds.

#include "game/particles/Dust.h"
#include "game/player/movement/Body.h"
#include "render/effects/GameShaders.h"

namespace sod::Motion {

/// The dusts used here that `DustID` has no name for.
namespace MotionDust {
inline constexpr int Corruption = 14;
inline constexpr int Bubble = 34;
inline constexpr int Ebonstone = 37;
inline constexpr int ManaSparkle = 45;
inline constexpr int Pearlsand = 51;
inline constexpr int Silt = 53;
inline constexpr int GoldSparkle = 55;
inline constexpr int PinkSparkle = 58;
inline constexpr int Snow = 76;
inline constexpr int Rune = 106;
inline constexpr int RainCloud = 108;
inline constexpr int Crimsand = 122;
inline constexpr int Sandstorm = 124;
inline constexpr int HoneyDrop = 153;
inline constexpr int UnicornBlue = 176;
inline constexpr int UnicornPink = 177;
inline constexpr int UnicornPurple = 179;
inline constexpr int SpellTrail = 182;
inline constexpr int WingedRun = 186;
inline constexpr int Fart = 188;
inline constexpr int SeaSpray = 217;
inline constexpr int Surf = 253;
} // namespace MotionDust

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

int RandomFairyDust();
/// A flake under each foot; `dye` is asked once for each.
void KickUpSnow(const Player& player, int (*dye)(const Player&));

} // namespace sod::Motion
