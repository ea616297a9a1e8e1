/*
 * Builds and runs a page that lists achievements under a row of category switches. Each activation
 * discards the former elements and builds new ones, then places the container to suit the menu or
 * the game. The rows are held twice, in the visible list and in a vector that keeps them all, so a
 * click on a switch can empty the list and refill it from the vector. A category's number ties
 * together its switch, its name and the achievements it lets through.
 */
#include "unwired/interface/elements/UIAchievementsMenu.h"

#include "content/assets/FontAssets.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "framework/graphics/SpriteFont.h"
#include "game/achievements/AchievementManager.h"
#include "game/audio/SoundEngine.h"
#include "game/state/Colors.h"
#include "game/state/IngameFancyUI.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "interface/elements/UIAchievementListItem.h"
#include "interface/elements/UIList.h"
#include "interface/elements/UISlicedImage.h"
#include "interface/elements/UITextPanel.h"
#include "render/effects/DrawText.h"

namespace sod {
namespace {

// The order must match both the numbers of the achievement categories and the columns of the icon
// texture, because BuildFilters makes one switch for each name and Draw looks a name up by its
// switch's position.
constexpr const char* kCategoryNames[] = {"Achievements.SlayerCategory", "Achievements.CollectorCategory",
                                          "Achievements.ExplorerCategory", "Achievements.ChallengerCategory"};

} // namespace

void UIAchievementsMenu::OnActivate() {
    // The page is built anew each time, so filters chosen on an earlier visit are not kept.
    InitializePage();
    const float top = Main::gameMenu() ? 220 : 120;
    _outerContainer->Top = StyleDimension::FromPixels(top);
    // The container takes what is left below its top: under a parent 800 pixels high, a top of 220
    // leaves 580.
    _outerContainer->Height = StyleDimension::FromPixelsAndPercent(-top, 1);
    _achievementsList->UpdateOrder();
    // Comes last, so that the layout takes in the new position and the order of the rows.
    Recalculate();
}

void UIAchievementsMenu::InitializePage() {
    RemoveAllChildren();
    // Both vectors must be emptied along with the children. Left-over switches would keep the low
    // indexes, and FilterList would then read those instead of the visible ones.
    _categoryButtons.clear();
    _achievementElements.clear();

    _outerContainer = std::make_shared<UIElement>();
    _outerContainer->Width = StyleDimension::FromPercent(0.8f);
    _outerContainer->MaxWidth = StyleDimension::FromPixels(900);
    _outerContainer->MinWidth = StyleDimension::FromPixels(700);
    _outerContainer->HAlign = 0.5f;
    Append(_outerContainer);

    const std::shared_ptr<UIElement> panel = BuildList();
    panel->Append(BuildFilters());
    _outerContainer->Append(panel);

    const auto title = std::make_shared<UITextPanel>(Language::GetTextValue("UI.Achievements"), 1, true);
    title->HAlign = 0.5f;
    // Lifts the title above the container's top edge, so it straddles the top of the panel.
    title->Top = StyleDimension::FromPixels(-33);
    title->SetPadding(13);
    title->BackgroundColor = Color(73, 94, 171);
    _outerContainer->Append(title);
    _outerContainer->Append(BuildBackButton());
}

std::shared_ptr<UIElement> UIAchievementsMenu::BuildList() {
    const auto panel = std::make_shared<UIPanel>();
    panel->Width = StyleDimension::Fill();
    panel->Height = StyleDimension::FromPixelsAndPercent(-110, 1);
    panel->BackgroundColor = Color(33, 43, 79) * 0.8f;
    panel->PaddingTop = 0;

    _achievementsList = std::make_shared<UIList>();
    _achievementsList->Width = StyleDimension::FromPixelsAndPercent(-25, 1);
    // The top 50 pixels of the panel are left to the filter row, which is 32 high and starts at
    // 10. The scrollbar below uses the same offsets to stay level with the list.
    _achievementsList->Height = StyleDimension::FromPixelsAndPercent(-50, 1);
    _achievementsList->Top = StyleDimension::FromPixels(50);
    panel->Append(_achievementsList);
    for (const Achievement* achievement : Main::Achievements().CreateAchievementsList()) {
        const auto row = std::make_shared<UIAchievementListItem>(*achievement, true);
        _achievementsList->Add(row);
        // The second reference keeps the row alive while a filter has taken it out of the list.
        _achievementElements.push_back(row);
    }

    const auto scrollbar = std::make_shared<UIScrollbar>();
    scrollbar->SetView(100, 1000);
    scrollbar->Height = StyleDimension::FromPixelsAndPercent(-50, 1);
    scrollbar->Top = StyleDimension::FromPixels(50);
    scrollbar->HAlign = 1;
    panel->Append(scrollbar);
    _achievementsList->SetScrollbar(scrollbar);
    return panel;
}

std::shared_ptr<UIElement> UIAchievementsMenu::BuildFilters() {
    constexpr int kSize = 32;
    // An icon's 32 pixels and a gap of 2 in the texture.
    constexpr int kCell = 34;
    const auto row = std::make_shared<UIElement>();
    row->Width = StyleDimension::Fill();
    row->Height = StyleDimension::FromPixels(kSize);
    row->Top = StyleDimension::FromPixels(10);
    const Asset<Texture2D> texture = RequestInterfaceTexture("UI/Achievement_Categories");
    for (int category = 0; category < std::ssize(kCategoryNames); category++) {
        // The two points are the icon's two states, one above the other in the texture. Category 2
        // uses (68, 0) and (68, 34), and its switch stands 80 pixels from the left.
        const auto toggle = std::make_shared<UIToggleImage>(texture, Point(kSize, kSize), Point(kCell * category, 0),
                                                            Point(kCell * category, kCell));
        toggle->Left = StyleDimension::FromPixels(ToFloat(8 + 36 * category));
        // Matches the list, which BuildList has just filled with every achievement.
        toggle->IsOn = true;
        // FilterList reads IsOn from all the switches, so it relies on the clicked one having
        // changed state before this handler runs.
        toggle->OnLeftClick.Add([this](const UIMouseEvent&, UIElement&) { FilterList(); });
        _categoryButtons.push_back(toggle);
        row->Append(toggle);
    }
    return row;
}

std::shared_ptr<UIElement> UIAchievementsMenu::BuildBackButton() {
    const auto back = std::make_shared<UITextPanel>(Language::GetTextValue("UI.Back"), 0.7f, true);
    back->Width = StyleDimension::FromPixelsAndPercent(-10, 0.5f);
    back->Height = StyleDimension::FromPixels(50);
    back->HAlign = 0.5f;
    back->VAlign = 1;
    back->Top = StyleDimension::FromPixels(-45);
    back->OnMouseOver.Add([](const UIMouseEvent&, UIElement& element) {
        // The cast is unchecked, so this handler may be added only to elements that are a UIPanel.
        // The same goes for the one below.
        auto& panel = static_cast<UIPanel&>(element);
        SoundEngine::PlaySound(SoundID::MenuTick);
        panel.BackgroundColor = Color(73, 94, 171);
        panel.BorderColor = Colors::FancyUIFatButtonMouseOver;
    });
    back->OnMouseOut.Add([](const UIMouseEvent&, UIElement& element) {
        auto& panel = static_cast<UIPanel&>(element);
        panel.BackgroundColor = Color(63, 82, 151) * 0.8f;
        panel.BorderColor = Color::Black;
    });
    back->OnLeftClick.Add([this](const UIMouseEvent&, UIElement&) { GoBackClick(); });
    return back;
}

// Does both steps wherever the page was opened from: it resets the menu mode and closes the
// in-game page.
void UIAchievementsMenu::GoBackClick() {
    Main::menuMode() = 0;
    IngameFancyUI::Close();
}

void UIAchievementsMenu::FilterList() {
    SoundEngine::PlaySound(SoundID::MenuTick);
    // The list is refilled from the full set rather than trimmed, so switching a category on again
    // brings its rows back in their original sequence. With all switches off it stays empty.
    _achievementsList->Clear();
    for (const auto& row : _achievementElements) {
        // The category's number is used as an index, so a new category needs a switch, and thus a
        // name in kCategoryNames, or this reads past the end.
        if (_categoryButtons[static_cast<int>(row->GetAchievement().Category)]->IsOn) {
            _achievementsList->Add(row);
        }
    }
    Recalculate();
}

// Rows are matched by address, not by content, so the argument must be the very object that the
// achievement manager listed. A row that is filtered out is not in the list to be found.
void UIAchievementsMenu::GotoAchievement(const Achievement& achievement) {
    _achievementsList->Goto([&](UIElement& element) {
        const auto* row = dynamic_cast<UIAchievementListItem*>(&element);
        return row != nullptr && &row->GetAchievement() == &achievement;
    });
}

void UIAchievementsMenu::Draw(SpriteBatch& spriteBatch) {
    // The elements are drawn first so that the category's name lies on top of them.
    UIState::Draw(spriteBatch);
    const auto hovered = std::ranges::find_if(_categoryButtons, [](const auto& it) { return it->IsMouseHovering; });
    if (hovered == _categoryButtons.end()) {
        return;
    }
    const std::string& text = Language::GetTextValue(kCategoryNames[hovered - _categoryButtons.begin()]);
    const float width = FontAssets::MouseText.Value()->MeasureString(text).X;
    // Keeps the name on the screen: with a screen 800 wide, a text 100 wide and the mouse at 750,
    // x is 700 and not 766.
    const float x = Min(ToFloat(Main::mouseX() + 16), ToFloat(Main::screenWidth()) - width);
    const float y = Min(ToFloat(Main::mouseY() + 16), ToFloat(Main::screenHeight() - 30));
    const int light = Main::mouseTextColor;
    Utils::DrawBorderStringFourWay(spriteBatch, FontAssets::MouseText.Value(), text, x, y,
                                   Color(light, light, light, light), Color::Black, Vector2::Zero);
}

} // namespace sod
