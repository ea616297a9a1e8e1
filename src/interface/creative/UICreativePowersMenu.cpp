/*
 * Builds journey mode's power menu as columns of strips and rearranges them on each click.
 * `InitializePage` makes the strips, the sliders and the item window anew on every activation;
 * after that a click only changes the `CurrentOption` of one `MenuTree` and calls `Arrange`, which
 * empties the container and appends what the options now call for. The main tree decides what
 * stands in the second column, and the tree of an open strip decides which slider stands in the
 * third. What is not shown stays alive through the members and the trees' slider maps.
 */
#include "interface/creative/UICreativePowersMenu.h"

#include "base/utils/AnyOf.h"
#include "content/localization/Language.h"
#include "game/creative/CreativePowerManager.h"
#include "game/entities/PlayerPool.h"
#include "interface/creative/CreativeStrips.h"
#include "interface/creative/PowerWidgets.h"
#include "interface/creative/UICreativeInfiniteItemsDisplay.h"

namespace sod {

using namespace CreativePowers;

namespace {

// Indexed by the depth of a column. The three second-level strips can share "strip 1" because
// `Arrange` shows one of them at a time.
constexpr const char* kStripNames[] = {"strip 0", "strip 1", "strip 2"};

// Columns lie 60 pixels apart after a margin of 20: depth 0 gives 20, depth 1 gives 80 and depth 2
// gives 140.
constexpr float LeftOf(int depth) {
    return 20 + 60 * ToFloat(depth);
}

template <class Power>
Power& Get() {
    return CreativePowerManager::Instance().GetPower<Power>();
}

template <class Power>
std::shared_ptr<UIElement> Button() {
    return PowerWidgets::MakePowerButton(Get<Power>());
}

} // namespace

// Choosing the open option closes it: with 1 open, `Toggle(2)` gives 2, and a second `Toggle(2)`
// gives `None`. As `None` is 0, an option must not be 0. Every button is told, so that the one
// left behind stops showing as selected.
void UICreativePowersMenu::MenuTree::Toggle(int option) {
    CurrentOption = CurrentOption == option ? None : option;
    for (const auto& button : Buttons) {
        button->SetCurrentOption(CurrentOption);
    }
}

// Options without a slider, such as `Time` in the main tree, give null as well; `Arrange` skips
// those.
std::shared_ptr<UIElement> UICreativePowersMenu::MenuTree::OpenSlider() const {
    const auto slider = Sliders.find(CurrentOption);
    return slider != Sliders.end() ? slider->second : nullptr;
}

// Needs the window that `InitializePage` makes, so the menu must have been activated once.
void UICreativePowersMenu::SacrificeWhatsInResearchMenu() {
    _infiniteItemsWindow->SacrificeWhatYouCan();
}

void UICreativePowersMenu::StopPlayingResearchAnimations() {
    _infiniteItemsWindow->StopPlayingAnimation();
}

void UICreativePowersMenu::OnActivate() {
    InitializePage();
}

std::shared_ptr<UIElement> UICreativePowersMenu::MakeCategoryButton(OpenMainSubCategory option) {
    // The table is indexed by the enum's value, so its order must follow `OpenMainSubCategory`:
    // `Weather` is 4 and finds the fifth entry. The blank entries keep the places of `None` and
    // `EnemyStrengthSlider`, which must not be passed here because they have no key.
    const struct {
        PowerIcon icon;
        const char* key;
    } faces[] = {{},
                 {PowerIcon::ItemDuplication, "CreativePowers.InfiniteItemsCategory"},
                 {PowerIcon::ItemResearch, "CreativePowers.ResearchItemsCategory"},
                 {PowerIcon::TimeCategory, "CreativePowers.TimeCategory"},
                 {PowerIcon::WeatherCategory, "CreativePowers.WeatherCategory"},
                 {},
                 {PowerIcon::PersonalCategory, "CreativePowers.PersonalCategory"}};
    const auto button = PowerWidgets::MakeCategoryButton(faces[option].icon, option);
    button->OnLeftClick.Add([this, option](const UIMouseEvent&, UIElement&) {
        _mainCategory.Toggle(option);
        Arrange();
    });
    // The handler holds a plain pointer to its own button; a shared one would make the button keep
    // itself alive. An open time category looks up "CreativePowers.TimeCategoryOpened", a closed
    // one "CreativePowers.TimeCategoryClosed", and both use
    // "CreativePowers.TimeCategory_Description".
    button->OnUpdate.Add([key = std::string(faces[option].key), self = button.get()](UIElement&) {
        if (self->IsMouseHovering) {
            PowerWidgets::ShowTooltip(Language::GetTextValue(key + (self->IsSelected() ? "Opened" : "Closed")),
                                      key + "_Description");
        }
    });
    _mainCategory.Buttons.Add(button);
    return button;
}

// Returns the button only. The slider waits in `tree.Sliders` under the same option until
// `Arrange` asks for it, so the option must be unique within the tree. The click handler keeps a
// reference to the tree, which therefore has to live as long as the button.
std::shared_ptr<UIElement> UICreativePowersMenu::MakeSliderButton(MenuTree& tree, int option, ASliderPower& power,
                                                                  int depth) {
    const auto slider = PowerWidgets::MakeSliderPanel(power);
    // `depth` is the slider's own column, one to the right of the strip that holds its button.
    slider->Left = StyleDimension::FromPixels(LeftOf(depth));
    slider->SetSnapPoint(kStripNames[depth], 0, Alignment::Left, {28, 0});
    tree.Sliders[option] = slider;

    const auto button = PowerWidgets::MakeSliderButton(power, option);
    button->OnLeftClick.Add([this, &tree, option](const UIMouseEvent&, UIElement&) {
        tree.Toggle(option);
        Arrange();
    });
    tree.Buttons.Add(button);
    return button;
}

std::shared_ptr<UIElement> UICreativePowersMenu::MakeStrip(const char* gamepadGroup, const Elements& buttons,
                                                           float left) const {
    const auto strip = std::make_shared<PowerStripUIElement>(gamepadGroup, buttons);
    strip->VAlign = 0.5f;
    strip->Left = StyleDimension::FromPixels(left);
    // Only ever sets the flag, so a claim on the mouse made by another element is kept.
    strip->OnUpdate.Add([](UIElement& self) { Main::LocalPlayer().mouseInterface |= self.IsMouseHovering; });
    return strip;
}

void UICreativePowersMenu::InitializePage() {
    RemoveAllChildren();
    // Has to come before the strips are made, since making them fills the trees; buttons and
    // sliders of the last activation would otherwise remain. The trees are assigned in place, so
    // references to them stay valid.
    for (MenuTree* tree : {&_mainCategory, &_timeCategory, &_weatherCategory, &_personalCategory}) {
        *tree = {};
    }
    _container = std::make_shared<UIElement>();
    _container->Width = StyleDimension::Fill();
    // Together with the top of 270 this leaves 20 pixels below: in a parent 1080 high the
    // container is 790 high and ends at 1060.
    _container->Height = StyleDimension::FromPixelsAndPercent(-290, 1);
    _container->Top = StyleDimension::FromPixels(270);
    Append(_container);

    // The difficulty slider belongs to the main tree, so opening it closes an open category and it
    // can use the second column.
    _mainPowerStrip =
        MakeStrip(kStripNames[0],
                  {MakeCategoryButton(InfiniteItems), MakeCategoryButton(ResearchWindow), MakeCategoryButton(Time),
                   MakeCategoryButton(Weather), MakeCategoryButton(PersonalPowers), Button<StopBiomeSpreadPower>(),
                   MakeSliderButton(_mainCategory, EnemyStrengthSlider, Get<DifficultySliderPower>(), 1)},
                  LeftOf(0));
    _timePowersStrip = MakeStrip(kStripNames[1],
                                 {Button<FreezeTime>(), Button<StartDayImmediately>(), Button<StartNoonImmediately>(),
                                  Button<StartNightImmediately>(), Button<StartMidnightImmediately>(),
                                  MakeSliderButton(_timeCategory, 1, Get<ModifyTimeRate>(), 2)},
                                 LeftOf(1));
    _weatherPowersStrip =
        MakeStrip(kStripNames[1],
                  {MakeSliderButton(_weatherCategory, 1, Get<ModifyWindDirectionAndStrength>(), 2),
                   Button<FreezeWindDirectionAndStrength>(),
                   MakeSliderButton(_weatherCategory, 2, Get<ModifyRainPower>(), 2), Button<FreezeRainPower>()},
                  LeftOf(1));
    _personalPowersStrip = MakeStrip(kStripNames[1],
                                     {Button<GodmodePower>(), Button<FarPlacementRangePower>(),
                                      MakeSliderButton(_personalCategory, 1, Get<SpawnRateSliderPerPlayerPower>(), 2)},
                                     LeftOf(1));

    _infiniteItemsWindow = std::make_shared<UICreativeInfiniteItemsDisplay>();
    _infiniteItemsWindow->VAlign = 0.5f;
    _infiniteItemsWindow->Left = StyleDimension::FromPixels(LeftOf(1));
    _infiniteItemsWindow->Width = StyleDimension::FromPixels(480);
    _infiniteItemsWindow->Height = StyleDimension::FromPixelsAndPercent(-88, 1);
    Arrange();
}

// The table refers to the members instead of copying them, so it reads the trees as the click has
// just left them.
void UICreativePowersMenu::Arrange() {
    const struct {
        int option;
        const std::shared_ptr<UIElement>& strip;
        const MenuTree& tree;
    } strips[] = {{Time, _timePowersStrip, _timeCategory},
                  {Weather, _weatherPowersStrip, _weatherCategory},
                  {PersonalPowers, _personalPowersStrip, _personalCategory}};
    const auto show = [this](const std::shared_ptr<UIElement>& element) {
        if (element != nullptr) {
            _container->Append(element);
        }
    };

    _container->RemoveAllChildren();
    show(_mainPowerStrip);
    show(_mainCategory.OpenSlider());
    // One window serves both categories, and its page is set before it is shown.
    if (IsAnyOf(_mainCategory.CurrentOption, {InfiniteItems, ResearchWindow})) {
        using Page = UICreativeInfiniteItemsDisplay::InfiniteItemsDisplayPage;
        _infiniteItemsWindow->SetPageTypeToShow(IsShowingResearchMenu() ? Page::InfiniteItemsResearch
                                                                        : Page::InfiniteItemsPickup);
        show(_infiniteItemsWindow);
    }
    // A strip's tree keeps its option while the strip is hidden: a slider left open under `Time`
    // is there again when `Time` is next chosen.
    for (const auto& [option, strip, tree] : strips) {
        if (_mainCategory.CurrentOption == option) {
            show(strip);
            show(tree.OpenSlider());
        }
    }
}

} // namespace sod
