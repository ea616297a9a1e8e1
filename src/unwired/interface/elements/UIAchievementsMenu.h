/*
 * Declares the achievements page, which owns its elements through shared pointers and rebuilds
 * them whenever it is activated.
 */
#pragma once

#include "interface/elements/UIElement.h"

namespace sod {

class Achievement;
class UIAchievementListItem;
class UIList;
class UIToggleImage;

/// The achievements as a page of elements, filtered by four switches.
class UIAchievementsMenu : public UIState {
public:
    void Draw(SpriteBatch& spriteBatch) override;
    /// Scrolls to it.
    void GotoAchievement(const Achievement& achievement);

protected:
    void OnActivate() override;

private:
    void InitializePage();
    std::shared_ptr<UIElement> BuildList();
    std::shared_ptr<UIElement> BuildFilters();
    std::shared_ptr<UIElement> BuildBackButton();
    void FilterList();
    void GoBackClick();

    std::shared_ptr<UIList> _achievementsList;
    // All rows, including those that the filters keep out of _achievementsList.
    std::vector<std::shared_ptr<UIAchievementListItem>> _achievementElements;
    // A switch's position here is the number of its category.
    std::vector<std::shared_ptr<UIToggleImage>> _categoryButtons;
    // Null until the first activation, like the list.
    std::shared_ptr<UIElement> _outerContainer;
};

} // namespace sod
