// The steps of drawing a player. A layer draws nothing itself: it appends entries to the draw set, over earlier ones.
#pragma once

#include "render/player/PlayerDrawSet.h"

#include <vector>

namespace sod::PlayerDrawLayers {

// LayerSequence.cpp
/// Runs every layer, from the back to the front.
void DrawPlayer_UseNormalLayers(PlayerDrawSet& set);
/// Only the mount and the solar shield.
void DrawPlayer_MountTransformation(PlayerDrawSet& set);

// Emission.cpp
/// Turns the entries, this drawing's dust and gore, and the offsets, by the set's rotation.
void DrawPlayer_TransformDrawData(PlayerDrawSet& set, std::span<Vector2> positionalOffsets = {});
/// Scales the entries about the player's feet.
void DrawPlayer_ScaleDrawData(PlayerDrawSet& set, float scale);
/// Draws the entries, once at each offset if there are any, into the begun main batch. It may leave that in either
/// mode.
void DrawPlayer_RenderAllLayers(PlayerDrawSet& set, std::span<const Vector2> positionalOffsets = {});
/// Silhouettes of the entries.
std::vector<DrawData> GetFlatColoredCloneData(std::span<const DrawData> entries, Vector2 offset, Color color);
/// Puts an outline in `selectionGlowColor` under the entries.
void DrawPlayer_AddSelectionGlow(PlayerDrawSet& set);
bool inBatchMode();

// MountLayers.cpp
void DrawPlayer_02_MountBehindPlayer(PlayerDrawSet& set);
void DrawPlayer_03_Carpet(PlayerDrawSet& set);
void DrawPlayer_03_PortableStool(PlayerDrawSet& set);
void DrawPlayer_23_MountFront(PlayerDrawSet& set);
void DrawPlayer_24_Pulley(PlayerDrawSet& set);
void DrawStarboardRainbowTrail(PlayerDrawSet& set);

// StatusLayers.cpp
void DrawPlayer_04_ElectrifiedDebuffBack(PlayerDrawSet& set);
void DrawPlayer_05_ForbiddenSetRing(PlayerDrawSet& set);
void DrawPlayer_05_2_DravinSun(PlayerDrawSet& set);
void DrawPlayer_06_WebbedDebuffBack(PlayerDrawSet& set);
void DrawPlayer_07_DabbetHairShampoo(PlayerDrawSet& set);
void DrawPlayer_26_SolarShield(PlayerDrawSet& set);
void DrawPlayer_33_FrozenOrWebbedDebuff(PlayerDrawSet& set);
void DrawPlayer_34_ElectrifiedDebuffFront(PlayerDrawSet& set);
void DrawPlayer_35_IceBarrier(PlayerDrawSet& set);
void DrawPlayer_36_CTG(PlayerDrawSet& set);
void DrawPlayer_37_BeetleBuff(PlayerDrawSet& set);
void DrawPlayer_38_EyebrellaCloud(PlayerDrawSet& set);

// AccessoryLayers.cpp
void DrawPlayer_08_Backpacks(PlayerDrawSet& set);
void DrawPlayer_08_1_Tails(PlayerDrawSet& set);
void DrawPlayer_10_BackAcc(PlayerDrawSet& set);
void DrawPlayer_11_Balloons(PlayerDrawSet& set);
void DrawPlayer_12_1_BalloonFronts(PlayerDrawSet& set);
void DrawPlayer_18_OffhandAcc(PlayerDrawSet& set);
void DrawPlayer_19_WaistAcc(PlayerDrawSet& set);
void DrawPlayer_20_NeckAcc(PlayerDrawSet& set);
void DrawPlayer_21_1_Magiluminescence(PlayerDrawSet& set);
void DrawPlayer_VaskelsDroneRadio(PlayerDrawSet& set);
void DrawPlayer_25_Shield(PlayerDrawSet& set);
void DrawPlayer_29_OnhandAcc(PlayerDrawSet& set);
/// The whole of a front cloak; the usual sequence draws it in two halves instead.
void DrawPlayer_32_FrontAcc(PlayerDrawSet& set);
void DrawPlayer_32_FrontAcc_FrontPart(PlayerDrawSet& set);
void DrawPlayer_32_FrontAcc_BackPart(PlayerDrawSet& set);

// WingLayer.cpp
void DrawPlayer_09_Wings(PlayerDrawSet& set);

// BodyLayers.cpp
void DrawPlayer_12_Skin(PlayerDrawSet& set);
void DrawPlayer_17_Torso(PlayerDrawSet& set);
void DrawPlayer_28_ArmOverItem(PlayerDrawSet& set);

// LegLayers.cpp
void DrawPlayer_01_2_VaskelsCloak(PlayerDrawSet& set);
void DrawPlayer_13_Leggings(PlayerDrawSet& set);
void DrawPlayer_14_Shoes(PlayerDrawSet& set);
void DrawPlayer_15_SkinLongCoat(PlayerDrawSet& set);
void DrawPlayer_16_ArmorLongCoat(PlayerDrawSet& set);
/// Bends a standing leg sprite by cutting it into strips.
void DrawSittingLegs(PlayerDrawSet& set, const Asset<Texture2D>& texture, Color color, int shader, bool isGlow = false);
/// Whether what the player wears takes the place of their legs.
bool IsBottomOverridden(const PlayerDrawSet& set);

// HeadLayers.cpp
void DrawPlayer_01_BackHair(PlayerDrawSet& set);
void DrawPlayer_01_3_BackHead(PlayerDrawSet& set);
void DrawPlayer_21_Head(PlayerDrawSet& set);
void DrawPlayer_22_FaceAcc(PlayerDrawSet& set);

// HeldItemLayers.cpp
void DrawPlayer_27_HeldItem(PlayerDrawSet& set);
void DrawPlayer_30_BladedGlove(PlayerDrawSet& set);
void DrawPlayer_31_ProjectileOverArm(PlayerDrawSet& set);

} // namespace sod::PlayerDrawLayers
