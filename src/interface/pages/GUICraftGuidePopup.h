#pragma once

#include "game/entities/Item.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/navigation/pages/GUIControllerCraftingGuidePopup.h"
#include "interface/pages/RecipeCells.h"

namespace sod {

/// Lists every recipe that uses the guide's item, and shows what a chosen one needs. It crafts nothing.
class GUICraftGuidePopup : public RecipeCells::Scroll {
public:
    void OpenPopup(const Item& material);
    void ClosePopup();
    void FindRecipes(const Item& material);
    void Draw();
    bool IsOver(Vector2 position);
    Rectangle GetRegion();
    /// Also publishes it as the grid item region, to which the popup's parts are anchored.
    void LoadRegion();
    /// How far the lower parts move down to make room for the grid.
    float ContentShift() const;
    int SelectedNumMaterials() const;
    int numAvailableGuideRecipes() const { return availableGuideRecipe.Count(); }

    bool PopupDisplayed = false;
    /// The recipe shown, as a position in the list; -1 shows the list itself.
    int focusGuideRecipe = -1;
    float materialScrollOffset = 0;

private:
    /// Null while the list shows.
    const Recipe* ShownRecipe() const;
    const Item& ShownItem() const;
    void UpdateText();
    void DrawDescription();
    void DrawRecipes();
    void DrawMaterials();
    void DrawCloseButton();

    /// A copy, since the player may move the item while the popup is open.
    Item _material;
    /// Indices of `Main::recipe`.
    List<int> availableGuideRecipe;
    int OpenedFrame = 0;
    int cursorOver = -1;
    GUIInputRegionManager::Interceptor PickingInterceptor;
    GUIControllerCraftingGuidePopup _controller;

    /// What the text was built for.
    struct TextSource {
        bool operator==(const TextSource&) const = default;

        const Item* item = nullptr;
        float scale = 0;
        float wrapWidth = 0;
        int minHeight = 0;
        int room = 0;
    };

    TextSource _textSource;
    std::string displayString;
    int _textHeight = 0;
    float _textFit = 1;
};

} // namespace sod
