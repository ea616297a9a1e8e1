#pragma once

#include "interface/navigation/pages/GUIControllerCraftingMaterials.h"
#include "interface/pages/GUIItemFilter.h"
#include "interface/pages/RecipeCells.h"
#include "interface/widgets/GUITransactionButton.h"

namespace sod {

/// Lists what the player can craft now, and crafts the focused recipe into the hand.
class GUICrafting : public RecipeCells::Scroll {
public:
    /// In `FilteredItems`, the cell of a recipe that can no longer be made.
    static constexpr int kUsedUp = -1;

    void Draw();
    /// Also crafts while the focused recipe itself is held down.
    void DrawCraftButton();
    /// One attempt: a click crafts once, and holding repeats at the pace of splitting a stack.
    void CraftButtonOver(GUITransactionButton::InputState state);
    /// The focused recipe's ingredients, for the interface editor.
    void DrawMaterialsGrid();
    /// The hovered recipe's, inside its tooltip.
    void DrawMaterialsGridTooltip(Vector2 position);
    void LoadPageRegion();

    void UpdateFilter(bool force);
    void ResetFilters();
    /// After a search of the recipes, keeps a gamepad's cursor on the focused one.
    void RefreshGridNav();
    void Reset() { static_cast<Scroll&>(*this) = {}; }

    bool HasFocus() const;
    bool Collapsed() const;
    int SelectedNumMaterials() const;
    int CraftHoverNumMaterials() const;

    GUIItemFilter Filter{PageCategory::Crafting};
    /// Positions in `Main::availableRecipe`.
    List<int> FilteredItems;
    const Recipe* CraftHover = nullptr;
    GUIControllerCraftingMaterials MaterialsController;

private:
    using InputState = GUITransactionButton::InputState;

    int RecipeIn(int cell) const;
    void KeepCells();
    void ReleaseCells();
    bool PointerIsElsewhere() const;
    bool HasFocusedRecipe() const;
    void CraftItemOver(int cell);
    void CraftItemDraw(int cell, Vector2 position, float scale) const;
    void BringNavigatorToFocus() const;
    bool HandTakesResult() const;
    bool OffersCraft() const;
    InputState ReadCraftButton();
    InputState ReadHeldRecipe();
    void CraftIntoHand(bool rollPrefix);
    void RefocusExistingRecipeIfStillAvailable();

    // What the list was built for.
    int LastId = -1;
    GUIItemFilter::CategoryFilter LastCategory = GUIItemFilter::CategoryFilter::All;
    std::string LastSearch;

    int cursorOver = -1;
    float CraftButtonScale = 1;
    InputState lastState = InputState::None;
    /// Seconds before a press on the recipe starts crafting.
    float hoverCraftDelay = -1;
    /// Repeats to skip after a click.
    int multiCraftDelay = 0;
    /// What made the held item; no other recipe may add to it.
    int multiCraftRecipe = 0;

    // The next click must find under the pointer what the last one found.
    /// What each cell holds since something was made, until the pointer leaves the list.
    List<int> _keptCells;
    /// Nothing else has been chosen since something was made.
    bool _wantsMore = false;
    /// And it can't be made again.
    bool _ranOut = false;
    int _lastFrame = 0;
};

} // namespace sod
