#pragma once

#include "game/entities/Projectile.h"

namespace sod {

struct DrawData;

/// How a void lens looks at one moment.
struct VoidLensHelper {
    explicit VoidLensHelper(const Projectile& proj)
        : position(proj.Center()), opacity(proj.Opacity()), frameNumber(proj.frame) {}

    /// The lens of a void vault.
    VoidLensHelper(Vector2 worldPosition, float lensOpacity);

    /// Sheds its light and dust.
    void Update();
    /// The selection mode is 0 for none, 1 for highlighted and 2 for selected.
    void DrawToDrawData(List<DrawData>& drawDataList, int selectionMode) const;

    Vector2 position;
    float opacity;
    int frameNumber;
};

} // namespace sod
