// Small sprites that the drawing of creatures and of projectiles adds to some of them.
#pragma once

#include "framework/graphics/SpriteEffects.h"

namespace sod {

class NPC;
class SpriteBatch;

namespace Main {

/// Two crossed flares, each with a smaller core, that fade in and out as `flareCounter` passes through two windows.
/// `scale` and `fatness` hold one value for each flare.
void DrawPrettyStarSparkle(float opacity, SpriteEffects dir, Vector2 drawpos, Color drawColor, Color shineColor,
                           float flareCounter, float fadeInStart, float fadeInEnd, float fadeOutStart, float fadeOutEnd,
                           float rotation, Vector2 scale, Vector2 fatness);

/// The item inside a slime. `addedRotation` is that of the balloon it hangs from.
void DrawNPC_SlimeItem(NPC& rCurrentNPC, int typeCache, Color npcColor, float addedRotation);

void DrawNPCDirect_QueenSlimeWings(const NPC& rCurrentNPC, SpriteBatch& mySpriteBatch, Vector2 screenPos,
                                   Vector2 drawCenter, Color originColor);

/// One of the eight frames of the eye over the siege's portals.
void DrawElderEye(SpriteBatch& batch, Vector2 worldPosition, float opacity, float scale, int frameNumber,
                  Color passedColor);

} // namespace Main

} // namespace sod
