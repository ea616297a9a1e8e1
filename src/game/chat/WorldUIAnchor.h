#pragma once

#include "game/entities/Entity.h"

namespace sod {

/// Where in the world a piece of the interface hangs.
class WorldUIAnchor {
public:
    enum class AnchorType { Entity, Tile, Pos, None };
    /// The numbers are those of the network message.
    enum class EntityKind : uint8_t { NPC, Player, Projectile };

    AnchorType type = AnchorType::None;
    // The slot that it follows, whoever may come to fill it.
    EntityKind kind = EntityKind::NPC;
    int index = 0;
    /// A point in the world, or the middle of a box of tiles.
    Vector2 pos{};
    Vector2 size{};

    WorldUIAnchor() = default;
    explicit WorldUIAnchor(const Entity& anchor);
    WorldUIAnchor(EntityKind anchorKind, int anchorIndex);
    explicit WorldUIAnchor(Vector2 anchor);
    WorldUIAnchor(int topLeftX, int topLeftY, int width, int height);

    /// The occupant of the slot. Throws unless the anchor is an entity's.
    const Entity& entity() const;
    bool IsOn(EntityKind anchorKind) const { return type == AnchorType::Entity && kind == anchorKind; }
    /// Ranges are in tiles, and reach from the edge of whatever it hangs on.
    bool InRange(Vector2 target, float tileRangeX, float tileRangeY) const;
};

} // namespace sod
