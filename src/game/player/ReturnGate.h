// The two portals of a potion of return: one at home to walk into, and one where the potion was drunk.
#pragma once

#include "framework/graphics/DrawData.h"

namespace sod {

class Player;

/// One gate, for one frame.
class PotionOfReturnGateHelper {
public:
    enum class GateType { EntryPoint, ExitPoint };
    enum class Selection { None, Hovered, Selected };

    PotionOfReturnGateHelper(GateType gateType, Vector2 worldPosition, float opacity);

    /// Gives off light and dust.
    void Update() const;
    void DrawToDrawData(List<DrawData>& entries, Selection selection) const;

private:
    void SpawnReturnPortalDust() const;

    Vector2 _position;
    float _opacity;
    int _frameNumber;
    GateType _gateType;
};

namespace ReturnGatePlayerRenderer {

/// Shows the potion at the cursor while that is over the player's gate and in reach.
void OverReturnGateInWorld(Player& player);

} // namespace ReturnGatePlayerRenderer
} // namespace sod
