#pragma once

// Dust as data: where it appears, and a record of how it looks and moves.

#include "game/entities/Dust.h"
#include "game/entities/Entity.h"

namespace sod::ProjectileAI {

/// The box in which a dust appears: an entity's, a point, or any other.
struct DustArea {
    Vector2 corner;
    int width = 0;
    int height = 0;

    DustArea(const Entity& entity) : corner(entity.position), width(entity.width), height(entity.height) {}
    DustArea(Vector2 point, int boxWidth = 0, int boxHeight = 0) : corner(point), width(boxWidth), height(boxHeight) {}

    DustArea Moved(Vector2 offset) const { return {corner + offset, width, height}; }
    /// Larger by that much on every side.
    DustArea Grown(int margin) const {
        return {corner - Vector2(margin, margin), width + 2 * margin, height + 2 * margin};
    }
};

struct DustLook {
    // What the dust is made with. It scatters its own speed and scale around these.
    int type = 0;
    Vector2 speed{};
    int alpha = 0;
    Color color{};
    float scale = 1;

    // What is done to it afterwards.
    /// Its velocity becomes `velocity * pace + push`, so a pace of 0 sets it outright.
    float pace = 1;
    Vector2 push{};
    /// An exact position.
    std::optional<Vector2> place{};
    /// An exact scale.
    std::optional<float> size{};
    float fadeIn = 0;
    bool noGravity = false;
    bool noLight = false;
};

/// Makes one dust. One that nobody would see is the pool's spare entry, which may be written to freely.
Dust& Emit(const DustArea& area, const DustLook& look);
/// Makes several alike.
void Emit(int count, const DustArea& area, const DustLook& look);
/// The same, each a third of a step behind the one before.
void EmitBehind(const Entity& source, int count, const DustArea& area, const DustLook& look);

/// Draws a dust in toward the entity that shed it.
inline void MoveHalfwayIn(Dust& dust, const Entity& source) {
    dust.position = (dust.position + source.Center()) / 2;
}

struct HolyDust {
    int glintOneIn;
    int moteOneIn;
    bool noGravity = false;
};

/// The golden glints and faint motes of a hallowed weapon.
void ShedHolyDust(const Entity& weapon, const HolyDust& dust);

} // namespace sod::ProjectileAI
