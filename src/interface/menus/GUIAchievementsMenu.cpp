/*
 * Runs the achievements page: category filters, a scrolling list and a back button. Open notes
 * where the page was called from, and Back uses that to restore the right screen.
 * UpdateAchievements rebuilds _sorted from the filters; the grid, the gamepad's navigator and
 * SelectedItem all work with positions in that list, so after a rebuild the same index can mean
 * another achievement. In a frame, Draw first runs the grid, which calls back into FollowTap and
 * DrawRow, and then the filters and the back button.
 */
#include "interface/menus/GUIAchievementsMenu.h"

#include "base/core/Clock.h"
#include "content/assets/Asset.h"
#include "content/assets/AssetRepository.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/Texture2D.h"
#include "game/achievements/AchievementManager.h"
#include "game/state/Drawing.h"
#include "game/state/IngameFancyUI.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/ControlAnchor.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/layouts/Achievements_Layout.h"
#include "interface/menus/GUISettings.h"
#include "interface/menus/GUISettingsPauseMenu.h"
#include "interface/menus/MenuControls.h"
#include "interface/widgets/GUIDraggableItemGrid.h"
#include "interface/widgets/GUIProgressBar.h"

namespace sod {

using namespace Menus;

namespace {

Achievements_Layout& Layout() {
    return *Achievements_Layout::Instance;
}

Texture2D& Image(const std::string& name) {
    return *Main::Assets->Request<Texture2D>(name, AssetRequestMode::ImmediateLoad).Value();
}

/// The mark of a category, in its dim form for a filter that is off.
struct CategoryMark {
    // The sheet has four columns, one for each category, and two rows, lit above dim. On a sheet
    // of 256 by 128, category 2 when off gets the source {128, 64, 64, 64}.
    explicit CategoryMark(int category, bool isOn = true) : texture(Image("Images/UI/Achievement_Categories")) {
        const int width = texture.Width / 4;
        const int height = texture.Height / 2;
        source = {category * width, isOn ? 0 : height, width, height};
    }

    Texture2D& texture;
    Rectangle source;
};

/// Those that are done come first.
bool SortEntry(const Achievement* first, const Achievement* second) {
    // False sorts before true, hence the negation, and the id settles ties. A completed 7 gives
    // (false, 7) and so goes before an open 2 with (true, 2).
    return std::tuple(!first->IsCompleted(), first->Id) < std::tuple(!second->IsCompleted(), second->Id);
}

void DrawIcon(const Achievement& achievement, Vector2 corner) {
    const AchievementIcon& icon = Layout().ItemIcon;
    // Counts through the left half of the sheet only. With 8 icons per row, index 11 is row 1,
    // column 3 when completed, and column 11 when not.
    const int index = Main::Achievements().GetIconIndex(achievement.Name);
    // The sheet's right half shows them dim.
    const int column = index % icon.SpriteIconsPerRow + (achievement.IsCompleted() ? 0 : icon.SpriteIconsPerRow);
    const int row = index / icon.SpriteIconsPerRow;
    // Cells are stepped by the size with its space but cut at the bare size, which leaves the gap
    // between icons out.
    const Rectangle source(column * icon.SpriteIconSizeWithSpace, row * icon.SpriteIconSizeWithSpace,
                           icon.SpriteIconSize, icon.SpriteIconSize);
    SpriteBatch& batch = *Main::spriteBatch;
    batch.Draw(Image(icon.SpriteTextureID), corner + icon.BorderLocation + icon.IconLocation, source, Color::White, 0,
               Vector2(), icon.IconScale);
    batch.Draw(Image(icon.BorderTextureID), corner + icon.BorderLocation, Color::White, 0, Vector2(), icon.IconScale);
}

void DrawProgress(const Achievement& achievement) {
    const std::optional<AchievementTracker> progress = achievement.GetTracker();
    if (achievement.IsCompleted() || !progress) {
        return;
    }
    // Both are rounded before use, so the text and the bar agree: 37.4 of 50 shows "37/50" and
    // fills 0.74 of the bar.
    const float value = Round(progress->Value);
    const float most = Round(progress->MaxValue);
    if (value != 0 || most != 0) {
        GUIString::DrawUnwrapped(Layout().ProgressNumbers, fmt::format("{}/{}", ToInt(value), ToInt(most)));
        const ProgressBar_Layout& bar = Layout().ProgressBar;
        // Moves left from the anchor by half the bar and 5 more: a filling 200 wide starts 105 to
        // the left.
        const Vector2 corner = LayoutCalculator::GetAnchoredPosition(bar) - Vector2(bar.FillingSize.X / 2 + 5, 0.0f);
        GUIProgressBar::DrawColourBar(*Main::spriteBatch, corner, ToInt(bar.FillingSize.X), value / most, Color::White,
                                      bar.FillingColor);
    }
}

} // namespace

void GUIAchievementsMenu::Open(BackTo backTo, int achievement) {
    _allowsTaps = false;
    _source = backTo;
    // These two are opened from within a world, where the page is a fancy UI and not a menu mode.
    if (backTo == BackTo::Notice || backTo == BackTo::World) {
        Main::inFancyUI() = true;
    } else {
        Main::menuMode() = MenuModes::Achievements;
    }
    if (backTo == BackTo::Notice) {
        Gui().GUISettings->SetVisible(true);
    }
    // All filters go on before the list is built, so the achievement asked for cannot be filtered
    // out.
    _shows = Array<bool, kCategories>::Filled(true);
    SelectedItem = -1;
    ScrollOffset = 0;
    UpdateAchievements();
    if (achievement != -1) {
        const auto found = std::ranges::find(_sorted, achievement, &Achievement::Id);
        // An unknown id passes null, which matches no entry and leaves the list at its top with
        // nothing selected.
        GotoAchievement(found != _sorted.end() ? *found : nullptr);
    }
}

void GUIAchievementsMenu::Back() {
    SoundEngine::PlaySound(SoundID::MenuClose);
    DropFocus(_controllerInput);
    // Each case has to match what Open did for the same source: a notice, for one, had the
    // settings shown, so they are hidden again here.
    switch (_source) {
    case BackTo::FrontEnd:
        Main::menuMode() = MenuModes::Title;
        break;
    case BackTo::Notice:
        Gui().GUISettings->SetVisible(false);
        IngameFancyUI::Close();
        break;
    case BackTo::FrontEndSettings:
        Main::menuMode() = MenuModes::Title;
        Gui().GUISettings->SetVisible(true);
        Gui().GUISettingsPauseMenu->Enabled = true;
        break;
    case BackTo::World:
        Main::inFancyUI() = false;
        Gui().GUISettingsPauseMenu->Enabled = true;
        break;
    }
}

// Looks for the pointer itself in the current list. One that has been filtered out changes neither
// the selection nor the scroll.
void GUIAchievementsMenu::GotoAchievement(const Achievement* achievement) {
    const auto found = std::ranges::find(_sorted, achievement);
    if (found != _sorted.end()) {
        SelectedItem = ToInt(found - _sorted.begin());
        // One step is a row's height and the spacing after it: with rows of 90 and a spacing of
        // 10, index 3 scrolls to 300.
        ScrollOffset =
            (Layout().ItemBacking.Size.Y + Layout().AchievementsGrid.ExtraElementSpacing.Y) * ToFloat(SelectedItem);
    }
}

void GUIAchievementsMenu::UpdateAchievements() {
    _sorted = Main::Achievements().CreateAchievementsList();
    // The category serves as an index into _shows, so its values must run from 0 to kCategories -
    // 1.
    _sorted.RemoveAll([this](const Achievement* it) { return !_shows[static_cast<int>(it->Category)]; });
    std::ranges::sort(_sorted, SortEntry);
}

void GUIAchievementsMenu::Draw() {
    RestartBatch();
    // Only a gamepad needs a row to start from.
    if (const int selected = SelectedItem; TakeFocus(_controllerInput) && !PadActive()) {
        // The navigator holds SelectedItem by reference and can change it on taking focus, which
        // is why the old value was copied first.
        SelectedItem = selected;
    }
    GUIPanel::Draw(Layout().Backing);
    GUIPanel::RegisterPickingRegion(Layout().Backing);
    GUIPanel::Draw(Layout().MenuDivider);
    GUIPanel::Draw(Layout().MenuDivider2);

    // Cleared in each frame, so that no row stays highlighted once FollowTap is no longer called
    // for it.
    _rowOver = -1;
    GUIDraggableItemGrid::Draw(
        Layout().AchievementsGrid, [](int) { return 1.0f; }, [this](int index) { FollowTap(index); },
        [this](const ItemGrid_Layout&, int index, Vector2 position, float) { DrawRow(index, position); },
        _sorted.Count(), ScrollOffset, ScrollMomentum, ScrollDragging, DragOffset,
        [](int) { return Layout().ItemBacking.Size; });
    RestartBatch();
    DrawFilters();
    GUIStringButton::DrawButton(Layout().Title, Language::GetTextValue(MenuText::Achievements), TitleScale);

    const bool escaped = EscapeReleased();
    if (escaped) {
        Gui().GUIKeyboardMappings->DisableEscapeKeyUsage();
    }
    // Drawn before `escaped` is looked at, so the button does not drop out in the frame of an
    // Escape.
    if (DrawActionButton(UIAction(LinkedControlType::Action2), Layout().Back, Language::GetTextValue(MenuText::Back),
                         BackScale) ||
        escaped) {
        Back();
    }
}

void GUIAchievementsMenu::DrawFilters() {
    // The navigator's enum lists the four filters before Element, so a smaller value means that
    // one of them is selected.
    if (_controllerInput.selectedControl < GUIControllerAchievements::Element) {
        AddSelectHint();
    }
    // The order must follow the category values, as one index picks the layout, the mark and the
    // entry in _shows.
    const std::pair<const TransactionButton_Layout*, const char*> filters[] = {
        {&Layout().Slayer, "Achievements.SlayerCategory"},
        {&Layout().Collector, "Achievements.CollectorCategory"},
        {&Layout().Explorer, "Achievements.ExplorerCategory"},
        {&Layout().Challenger, "Achievements.ChallengerCategory"},
    };
    for (int category = 0; category < kCategories; category++) {
        const auto& [layout, key] = filters[category];
        const CategoryMark mark(category, _shows[category]);
        if (GUITransactionButton::Draw(*layout, &mark.texture, mark.source, Language::GetTextValue(key), false,
                                       _filterScales[category], std::nullopt, _shows[category],
                                       PadActive()) == InputState::Clicked) {
            _shows[category] = !_shows[category];
            // Reads the flag just flipped. Since the grid has already been drawn in this frame,
            // the list does not change while the grid goes through it; the new rows show in the
            // next frame.
            UpdateAchievements();
            SoundEngine::PlaySound(SoundID::MenuTick);
        }
    }
}

// Tells a tap from a drag. The first frame of a press stores its time and place; the release
// selects the row if it came soon enough and near enough. A release after 200 ms and 12 units
// selects, while one after 400 ms, or 40 units away, does not. The row chosen is the one given at
// the release.
void GUIAchievementsMenu::FollowTap(int index) {
    constexpr double kLongestTap = 350;
    constexpr float kFarthestTap = 30;
    _rowOver = index;
    const Vector2 pointer(Main::mouseX(), Main::mouseY());
    if (!Main::mouseLeft()) {
        _allowsTaps |= Main::mouseLeftRelease();
        if (_touch && (Clock::Now() - _touch->time).TotalMilliseconds() < kLongestTap &&
            Vector2::Distance(pointer, _touch->position) < kFarthestTap) {
            SelectedItem = index;
        }
        // Dropped after every release, tap or not, so that the next press is measured from its own
        // start.
        _touch.reset();
    } else if (_allowsTaps && !_touch) {
        // Stored once for each press. Storing it again in every held frame would make the end of a
        // long drag look like a tap.
        _touch = {Clock::Now(), pointer};
    }
}

void GUIAchievementsMenu::DrawRow(int index, Vector2 position) {
    const Achievement& achievement = *_sorted[index];
    const bool isSelected = index == SelectedItem;
    const Panel_Layout& backing = isSelected ? Layout().ItemSelectedBacking : Layout().ItemBacking;
    // Set before the name, divider, description and progress, which are drawn without a position
    // and rely on the current row's region.
    ControlAnchor::SetGridItemRegion(TruncatedRectangle(position, backing.Size));
    GUIPanel::DrawAtPosition(backing, position, backing.Size, index == _rowOver);
    for (const Panel_Layout* panel :
         {isSelected ? &Layout().ItemSelectedInnerPanelTop : &Layout().ItemInnerPanelTop,
          isSelected ? &Layout().ItemSelectedInnerPanelBottom : &Layout().ItemInnerPanelBottom}) {
        GUIPanel::DrawAtPosition(*panel, position + panel->Location, panel->Size);
    }

    GUIString::Draw(achievement.IsCompleted() ? Layout().ItemNameCompleted : Layout().ItemName,
                    achievement.FriendlyName.Value());
    GUIPanel::Draw(Layout().ItemNameDivider);
    GUIString::Draw(Layout().ItemDescription, achievement.Description.Value());
    DrawProgress(achievement);
    DrawIcon(achievement, position);
    // Takes the lit form: rows of a category that is switched off are not in the list at all.
    const CategoryMark mark(static_cast<int>(achievement.Category));
    Main::spriteBatch->Draw(mark.texture, position + Layout().ItemCatIconsPosition, mark.source, Color::White, 0,
                            Vector2(), Layout().ItemCatIconsScale);
}

} // namespace sod
