#pragma once

// Drawing sprites into the open main batch in the dye of the entity that they belong to.

#include "framework/graphics/DrawData.h"

namespace sod {

class Entity;
class Projectile;

namespace Main {

/// A sprite without any colour is skipped.
void EntitySpriteDraw(Texture2D* texture, Vector2 position, std::optional<Rectangle> source, Color color,
                      float rotation, Vector2 origin, Vector2 scale, SpriteEffects effects = {}, float worthless = 0);
void EntitySpriteDraw(Texture2D* texture, Vector2 position, std::optional<Rectangle> source, Color color,
                      float rotation, Vector2 origin, float scale, SpriteEffects effects = {}, float worthless = 0);
void EntitySpriteDraw(const DrawData& data);

/// Makes the entity current. The batch is restarted only between a dyed entity and a plain one.
void PrepareDrawnEntityDrawing(Entity* entity, int intendedShader);
void PrepareDrawnProjectileDrawing(Projectile& projectile);

/// The dye of the owner's slot that the projectile comes from, or 0.
int GetProjectileDesiredShader(const Projectile& projectile);

/// The colour of a yoyo's string or a fishing line, given the paint of the player's string accessory.
Color TryApplyingPlayerStringColor(int playerStringColor, Color stringColor);

} // namespace Main
} // namespace sod
