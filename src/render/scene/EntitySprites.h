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

/// The light on the upper left edge of whoever is under water, which tells them from it. Clear for all others.
Color SwimmersEdge(const Entity& entity);

/// The same, or moonlight on whoever would be lost in the night. Where no light falls at all, their edge has none
/// either.
Color EdgeOf(const Entity& entity);
/// Where copies of the figure in that colour lie: water lights one side, and the moon draws the whole outline.
std::span<const Vector2> EdgeSides(const Entity& entity);

/// The dye of the owner's slot that the projectile comes from, or 0.
int GetProjectileDesiredShader(const Projectile& projectile);

/// The colour of a yoyo's string or a fishing line, given the paint of the player's string accessory.
Color TryApplyingPlayerStringColor(int playerStringColor, Color stringColor);

} // namespace Main
} // namespace sod
