#pragma once

namespace sod {

class Item;

class GUIResearch {
public:
    enum class ResearchState { Valid, Invalid };

    static ResearchState CanBeResearched(const Item& item);
    void Draw();
    void DrawInventoryResearchBinding();
    bool ResearchAnimationInProgress = false;
    bool Displaying = false;
    bool IsOver(Vector2 position);
    void Close();

    static void LoadContent();
};

} // namespace sod
