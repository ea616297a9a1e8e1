#pragma once

// The gore that does more than fall, rest and fade.

#include "content/ids/GoreSets.h"
#include "game/entities/Gore.h"

namespace sod {

class Texture2D;

namespace GoreKinds {

/// The values of `GoreID::Sets::SpecialAI`.
enum class Kind { Plain, Sail, ChimneySmoke, Leaf, FloorCloud, AirborneCloud, FogCloud, Sparks };

inline Kind KindOf(int type) {
    return static_cast<Kind>(GoreID::Sets::SpecialAI[type]);
}

constexpr bool IsAmong(int type, int first, int count) {
    return type >= first && type < first + count;
}

constexpr bool IsSandDrip(int type) {
    return type == GoreID::SandDrip || IsAmong(type, GoreID::EbonsandDrip, 3);
}

constexpr bool IsDrip(int type) {
    return (type >= GoreID::WaterDrip && type <= GoreID::HoneyDrip) || type == GoreID::WaterDripDesert2 ||
           IsSandDrip(type);
}

/// Five sizes in each of four colours.
constexpr bool IsBubble(int type) {
    return IsAmong(type, GoreID::GlassBubble1, 20);
}

constexpr bool IsBalloon(int type) {
    return IsAmong(type, GoreID::SillyBallonPink, 3);
}

constexpr bool IsNote(int type) {
    return IsAmong(type, GoreID::Note1, 3);
}

/// The rows of a drip's sheet: it forms on the ceiling, lets go, falls and splashes.
namespace DripRow {
enum : int { LettingGo = 5, Falling = 7, Splashing = 10, Count = 15 };
} // namespace DripRow

/// Null while it is not loaded.
const Texture2D* TextureOf(const Gore& gore);

/// The shorter side of the texture, which sizes the box that collides.
int ShortSide(const Gore& gore);

Vector2 CentreOf(const Gore& gore);

/// Runs down the time left, and then fades.
void Age(Gore& gore);

/// Slows a sideways speed, and stops it once it is tiny.
float Brake(float speed, float factor);

// The whole update of their kinds.
void UpdateCloud(Gore& gore);
void UpdateSparks(Gore& gore);

// These replace gravity.
void AnimateDrip(Gore& gore);
void AnimateLeaf(Gore& gore);
void RaiseBalloon(Gore& gore);
void SinkChum(Gore& gore);
void FloatChum(Gore& gore);
void GlitterCoins(Gore& gore);

// These come with, or replace, resting and fading.
void DriftChimneySmoke(Gore& gore);
void DriftBubble(Gore& gore);
void LandDrip(Gore& gore);

// These replace the move.
void MoveSail(Gore& gore);
void MoveLeaf(Gore& gore);

} // namespace GoreKinds
} // namespace sod
