#pragma once

#include "content/ids/ItemID.h"

namespace sod {

/// Ammunition kinds, each numbered as the item that stands for it.
namespace AmmoID {
inline constexpr int None = ItemID::None;
inline constexpr int Gel = ItemID::Gel;
inline constexpr int Arrow = ItemID::WoodenArrow;
inline constexpr int Coin = ItemID::CopperCoin;
inline constexpr int FallenStar = ItemID::FallenStar;
inline constexpr int Bullet = ItemID::MusketBall;
inline constexpr int Sand = ItemID::SandBlock;
inline constexpr int Dart = ItemID::Seed;
inline constexpr int Rocket = ItemID::RocketI;
inline constexpr int Solution = ItemID::GreenSolution;
inline constexpr int Flare = ItemID::Flare;
inline constexpr int Snowball = ItemID::Snowball;
inline constexpr int StyngerBolt = ItemID::StyngerBolt;
inline constexpr int CandyCorn = ItemID::CandyCorn;
inline constexpr int JackOLantern = ItemID::ExplosiveJackOLantern;
inline constexpr int Stake = ItemID::Stake;
inline constexpr int NailFriendly = ItemID::Nail;
} // namespace AmmoID

} // namespace sod
