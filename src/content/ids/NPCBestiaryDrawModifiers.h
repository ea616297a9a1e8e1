#pragma once

#include "base/math/Vector2.h"

#include <map>
#include <optional>
#include <string>

namespace sod::NPCID::Sets {

/// How a creature is posed in its bestiary icon. The portrait is the large icon of the selected entry.
struct NPCBestiaryDrawModifiers {
    Vector2 Position{}; ///< Pixels from its anchor in the icon.
    std::optional<float> PortraitPositionXOverride{};
    std::optional<float> PortraitPositionYOverride{};
    float Rotation = 0;
    float Scale = 1;
    std::optional<float> PortraitScale = 1.0f;
    bool Hide = false; ///< It gets no entry in the bestiary.
    bool IsWet = false;
    std::optional<int> Frame{}; ///< A fixed frame, in place of animation.
    std::optional<int> Direction{};
    std::optional<int> SpriteDirection{};
    float Velocity = 0;              ///< The walking speed that its animation is shown at.
    std::string CustomTexturePath{}; ///< A picture shown in its place; empty for none.
};

/// By network id. A creature without an entry keeps the scale and rotation of its defaults.
extern const std::map<int, NPCBestiaryDrawModifiers> NPCBestiaryDrawOffset;

} // namespace sod::NPCID::Sets
