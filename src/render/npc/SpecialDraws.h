// The creatures whose draw is more than their own sprite. SpecialDraws.cpp says which types take which.
#pragma once

#include "render/npc/NPCDraw.h"

namespace sod {

// In place of the body.
/// The sea boss and its sharks, with the images that trail and surround them.
void DrawSeaHunter(NPCDraw& draw);
void DrawCultist(NPCDraw& draw);
/// The torso, head, hands and freed eyes of the last boss.
void DrawMoonBossPart(NPCDraw& draw);
/// The siege's crystal, its portals and its dragon.
void DrawSiegeCrystal(const NPCDraw& draw);
void DrawSiegePortal(const NPCDraw& draw);
void DrawSiegeDragon(const NPCDraw& draw);
void DrawCelestialPillar(const NPCDraw& draw);
/// All of it, along the way that its head has come.
void DrawStardustWorm(const NPCDraw& draw);
/// Solar goop and ancient light, with copies where they have been.
void DrawTrailOfLight(const NPCDraw& draw);
void DrawPirateShip(const NPCDraw& draw);
void DrawSaucerPart(const NPCDraw& draw);
void DrawSolarRider(const NPCDraw& draw);
/// Always in full light.
void DrawFlyingWeapon(const NPCDraw& draw);
void DrawLightEmpress(NPCDraw& draw);
void DrawQueenSlime(NPCDraw& draw);
void DrawDeerBoss(NPCDraw& draw);
/// The siege's dark mages and ogres.
void DrawBesieger(const NPCDraw& draw);
// These two know their types by themselves, and tell whether the creature has been drawn.
/// Creatures with a trail or a ring of images, and all that come through the siege's portals.
bool DrawWithAura(NPCDraw& draw);
bool DrawOwnNPCBody(const NPCDraw& draw);

// Behind the body.
/// Past images and halos, for the types that have any.
void DrawGhosts(const NPCDraw& draw);
void DrawCorruptorTrail(const NPCDraw& draw);

// Over the body.
/// What a type trails or blurs. Tells whether it is one of them.
bool DrawWakeOverlay(const NPCDraw& draw);
/// What shines on it in the dark, if anything does.
void DrawGlowOverlay(const NPCDraw& draw);
void DrawTempleBossGlow(const NPCDraw& draw);
/// The lamps of the mechanical bosses, or the chains of their queen.
void DrawMachineGlow(const NPCDraw& draw);
/// The martians' arms and cannons, and the officer's bubble.
void DrawMartianGear(const NPCDraw& draw);

} // namespace sod
