// Where the held item is drawn, and what it gives off.
#pragma once

#include "game/entities/PlayerRecords.h"

namespace sod {

void ItemCheck_ApplyUseStyle(Player& player, float mountOffset, const Item& sItem, Rectangle heldItemFrame);
void ItemCheck_ApplyHoldStyle(Player& player, float mountOffset, const Item& sItem, Rectangle heldItemFrame);
/// Fishing poles and kites are carried in front only while their line is out.
void ItemCheck_HackHoldStyles(Player& player, Item& sItem);
void ApplyMeleeScale(const Player& player, float& scale);

/// Poses an arm, mirrored for a player who is upside down.
void PoseFrontArm(Player& player, CompositeArmStretchAmount stretch, float rotation);
void PoseBackArm(Player& player, CompositeArmStretchAmount stretch, float rotation);
/// Poses club and arms for addressing the ball, and gives the direction from the hands to the club's head.
Vector2 PoseGolfAddress(Player& player);
/// How far the body bobs in its current frame.
Vector2 BodyBob(const Player& player);

void ItemCheck_EmitHeldItemLight(Player& player, const Item& sItem);
void ItemCheck_EmitFoodParticles(const Player& player, const Item& sItem);
void ItemCheck_EmitDrinkParticles(const Player& player, const Item& sItem);
/// Scatters sparkles over an area, their scale drawn in tenths.
void EmitManaSparkles(Vector2 corner, Point size, int count, Color color, int minTenths, int maxTenths);
/// The flash that tells that a magic weapon is ready again.
void EmitMaxManaEffect(const Player& player);

} // namespace sod
