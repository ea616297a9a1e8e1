#pragma once

#include "interface/elements/GroupOptionButton.h"

namespace sod {

class UICreativeInfiniteItemsDisplay;

namespace CreativePowers {
class ASliderPower;
}

/// Journey mode's menu for a mouse: a column of categories, and beside it what the chosen one opens.
class UICreativePowersMenu : public UIState {
public:
    bool IsShowingResearchMenu() const { return _mainCategory.CurrentOption == ResearchWindow; }
    void SacrificeWhatsInResearchMenu();
    void StopPlayingResearchAnimations();

protected:
    void OnActivate() override;

private:
    enum OpenMainSubCategory {
        None,
        InfiniteItems,
        ResearchWindow,
        Time,
        Weather,
        EnemyStrengthSlider,
        PersonalPowers
    };
    using Elements = List<std::shared_ptr<UIElement>>;

    /// Buttons of which one at most has opened something.
    struct MenuTree {
        int CurrentOption = None;
        List<std::shared_ptr<GroupOptionButton<int>>> Buttons;
        std::map<int, std::shared_ptr<UIElement>> Sliders;

        void Toggle(int option);
        /// Null while none is open.
        std::shared_ptr<UIElement> OpenSlider() const;
    };

    void InitializePage();
    std::shared_ptr<UIElement> MakeStrip(const char* gamepadGroup, const Elements& buttons, float left) const;
    std::shared_ptr<UIElement> MakeCategoryButton(OpenMainSubCategory option);
    std::shared_ptr<UIElement> MakeSliderButton(MenuTree& tree, int option, CreativePowers::ASliderPower& power,
                                                int depth);
    void Arrange();

    std::shared_ptr<UIElement> _container;
    std::shared_ptr<UIElement> _mainPowerStrip, _timePowersStrip, _weatherPowersStrip, _personalPowersStrip;
    std::shared_ptr<UICreativeInfiniteItemsDisplay> _infiniteItemsWindow;
    MenuTree _mainCategory, _timeCategory, _weatherCategory, _personalCategory;
};

} // namespace sod
