#pragma once

#include "game/entities/Entity.h"
#include "game/world/collision/CellWindow.h"

namespace sod::ProjectileAI {

/// Calls `visit(x, y)`, column by column, for each cell of the world that the box overlaps.
template <class Visit>
void ForEachCellUnder(const Collision::Box& box, Visit visit) {
    const auto cells = Collision::CellWindow::AroundToTheEdge(box);
    for (int x = cells.left; x < cells.right; x++) {
        for (int y = cells.top; y < cells.bottom; y++) {
            if (box.Overlaps(Collision::Box::OfCell(x, y))) {
                visit(x, y);
            }
        }
    }
}

/// The same for an entity's box, less `inset` pixels on every side.
template <class Visit>
void ForEachCellUnder(const Entity& entity, int inset, Visit visit) {
    ForEachCellUnder(
        Collision::Box(entity.position + Vector2(inset, inset), entity.width - 2 * inset, entity.height - 2 * inset),
        visit);
}

/// What a sticky thing's velocity is held at: one step of gravity cancels it.
inline constexpr Vector2 kStuckVelocity{0.0f, -0.2f};

} // namespace sod::ProjectileAI
