// The numbers that float up from whatever is hurt or healed.
#pragma once

#include "base/core/Array.h"
#include "base/math/Color.h"
#include "base/math/Rectangle.h"
#include "base/math/Vector2.h"
#include "content/ids/Limits.h"

namespace sod {

class CombatText {
public:
    static constexpr Color DamagedFriendly{255, 80, 90};
    static constexpr Color DamagedFriendlyCrit{255, 100, 30};
    static constexpr Color DamagedHostile{255, 160, 80};
    static constexpr Color DamagedHostileCrit{255, 100, 30};
    static constexpr Color OthersDamagedHostile = DamagedHostile * 0.4f;
    static constexpr Color OthersDamagedHostileCrit = DamagedHostileCrit * 0.4f;
    static constexpr Color HealLife{100, 255, 100};
    static constexpr Color HealMana{100, 100, 255};
    static constexpr Color LifeRegen{255, 60, 70};
    static constexpr Color LifeRegenNegative{255, 140, 40};
    static constexpr float TargetScale = 1;

    /// Returns the slot used, or Main::maxCombatText. Dramatic is for critical hits, dot for damage over time.
    static int NewText(Rectangle location, Color color, int amount, bool dramatic = false, bool dot = false);
    static int NewText(Rectangle location, Color color, const std::string& text, bool dramatic = false,
                       bool dot = false);
    static void UpdateCombatText();
    static void clearAll();

    void Update();

    Vector2 position;
    Vector2 velocity;
    float alpha = 0;
    int alphaDir = 1;
    std::string text;
    float scale = 1;
    float rotation = 0;
    Color color;
    bool active = false;
    int lifeTime = 0;
    bool crit = false;
    bool dot = false;
};

namespace Main {

inline Array<CombatText, maxCombatText> combatText{};

} // namespace Main

} // namespace sod
