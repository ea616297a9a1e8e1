// The names that float over the player when something is picked up or made. Main::popupText() holds them.
#pragma once

#include "base/math/Color.h"
#include "base/math/Vector2.h"

namespace sod {

class Item;

enum class PopupTextContext {
    RegularItemPickup,
    ItemPickupToVoidContainer,
    SonarAlert,
    ItemReforge,
    ItemCraft,
    Advanced
};

struct AdvancedPopupRequest {
    std::string Text;
    sod::Color Color;
    int DurationInFrames = 0;
    Vector2 Velocity;
};

class PopupText {
public:
    static constexpr int activeTime = 60;
    static inline int numActive = 0;
    /// The slot of the text that names what is on the hook, or -1.
    static inline int sonarText = -1;

    // Each returns the slot used, or -1.
    static int NewText(const AdvancedPopupRequest& request, Vector2 position);
    static int NewText(PopupTextContext context, int npcNetID, Vector2 position, bool stay5TimesLonger);
    static int NewText(PopupTextContext context, const Item& newItem, int stack, bool noStack = false,
                       bool longText = false);

    static void AssignAsSonarText(int sonarTextIndex);
    static void ClearSonarText();
    static void UpdateItemText();
    /// The scale at which a text keeps its size on the screen at any zoom.
    static float TargetScale();
    /// A sum of copper coins in words.
    static std::string ValueToName(std::int64_t coinValue);

    /// Only the texts of items merge with one another.
    bool notActuallyAnItem() const { return npcNetID != 0 || freeAdvanced; }

    Vector2 position;
    Vector2 velocity;
    float alpha = 0;
    int alphaDir = 1;
    std::string name;
    std::int64_t stack = 0;
    float scale = 1;
    float rotation = 0;
    Color color;
    bool active = false;
    int lifeTime = 0;
    bool NoStack = false;
    bool coinText = false;
    std::int64_t coinValue = 0;
    bool expert = false;
    bool master = false;
    bool sonar = false;
    PopupTextContext context = PopupTextContext::RegularItemPickup;
    int npcNetID = 0;
    bool freeAdvanced = false;

    // The measured size, and the name and stack it was measured for.
    Vector2 cachedSize;
    std::string cachedName;
    std::int64_t cachedStack = 0;
};

} // namespace sod
