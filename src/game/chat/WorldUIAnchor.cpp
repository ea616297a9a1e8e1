/*
 * Ties a piece of interface to a place in the world: an entity, a point or a rectangle of tiles.
 * An entity is kept as its kind and slot number and looked up in its pool on each use, so the
 * anchor moves with it and follows whoever holds that slot. The other kinds store a fixed
 * position.
 */
#include "game/chat/WorldUIAnchor.h"

#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/TileSize.h"

namespace sod {
namespace {

WorldUIAnchor::EntityKind KindOf(const Entity& entity) {
    if (dynamic_cast<const Player*>(&entity) != nullptr) {
        return WorldUIAnchor::EntityKind::Player;
    }
    // Whatever is neither a player nor a projectile counts as an NPC.
    return dynamic_cast<const Projectile*>(&entity) != nullptr ? WorldUIAnchor::EntityKind::Projectile
                                                               : WorldUIAnchor::EntityKind::NPC;
}

} // namespace

WorldUIAnchor::WorldUIAnchor(const Entity& anchor) : WorldUIAnchor(KindOf(anchor), anchor.whoAmI) {}

WorldUIAnchor::WorldUIAnchor(EntityKind anchorKind, int anchorIndex)
    : type(AnchorType::Entity), kind(anchorKind), index(anchorIndex) {}

WorldUIAnchor::WorldUIAnchor(Vector2 anchor) : type(AnchorType::Pos), pos(anchor) {}

WorldUIAnchor::WorldUIAnchor(int topLeftX, int topLeftY, int width, int height)
    : type(AnchorType::Tile), pos(Vector2(topLeftX + width * 0.5f, topLeftY + height * 0.5f) * kTileSize),
      size(Vector2(width, height) * kTileSize) {}

const Entity& WorldUIAnchor::entity() const {
    if (type != AnchorType::Entity) {
        throw std::logic_error("The anchor does not follow anybody");
    }
    switch (kind) {
    case EntityKind::NPC:
        return Main::npc[index];
    case EntityKind::Player:
        return Main::player[index];
    case EntityKind::Projectile:
        return Main::projectile[index];
    }
    // Reached only if `kind` holds a value outside the enum.
    throw std::out_of_range("How did you end up getting this?");
}

bool WorldUIAnchor::InRange(Vector2 target, float tileRangeX, float tileRangeY) const {
    if (type == AnchorType::None) {
        return true;
    }
    const bool follows = type == AnchorType::Entity;
    const Vector2 distance = target - (follows ? entity().Center() : pos);
    // The range counts from the anchor's edge: 5 tiles around something 2 wide reach 6 from its
    // centre. Each axis is tested alone, so the area is a box, border included.
    const Vector2 reach = Vector2(tileRangeX, tileRangeY) * kTileSize + (follows ? entity().Size() : size) * 0.5f;
    return Abs(distance.X) <= reach.X && Abs(distance.Y) <= reach.Y;
}

} // namespace sod
