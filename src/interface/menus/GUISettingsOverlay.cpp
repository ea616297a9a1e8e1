/*
 * Draws either one sub-screen or a page of settings with its tabs, title and buttons. Constant
 * tables hold the order of the tabs, the parent of each page and the sub-screens. SetCategory
 * gathers the chosen page's rows from _allSettings into _categorySettings, which drawing,
 * scrolling and pad input share, so Init has to come before it. DrawPage draws the rows first,
 * then the tabs, where the page may turn, and last the overlay that a row has registered. In a
 * world Close leads to the pause menu; Shutdown hides everything at once.
 */
#include "interface/menus/GUISettingsOverlay.h"

#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/SpriteFont.h"
#include "framework/platform/QelPlatform.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/saves/Preferences.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/ControlAnchor.h"
#include "interface/input/controller/ControllerDeviceManager.h"
#include "interface/input/controller/GUIControllerHardwareProfile.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/controller/MappingTitles.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/layouts/SettingsOverlay_Layout.h"
#include "interface/menus/GUIAchievementsMenu.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/menus/GUISettings.h"
#include "interface/menus/GUISettingsPauseMenu.h"
#include "interface/menus/settings/GUIPulldownSetting.h"
#include "interface/menus/settings/SettingCatalogue.h"
#include "interface/menus/transfer/GUISaveSynchronisation.h"
#include "interface/pages/GUIBestiary.h"
#include "interface/pages/GUIJourneyModeSettings.h"
#include "interface/widgets/GUIDraggableItemGrid.h"

namespace sod {

using namespace Menus;

namespace {

using Category = GUISettingsOverlay::Category;
using Tabs = SettingsOverlayCategories_Layout;

struct Tab {
    Category category;
    TransactionButton_Layout Tabs::* button;
};

// The position here is the tab's number, used for TabButton, LitTab and _tabScales. KeyboardMouse
// has to stay last, because kUsableTabs drops a tab from the end. The layout's names do not always
// match: the member called Cursor serves Touch, and Language serves Controller.
constexpr Tab kTabs[] = {
    {Category::General, &Tabs::General},
    {Category::Interface, &Tabs::Interface},
    {Category::Video, &Tabs::Video},
    {Category::Sound, &Tabs::Sound},
    {Category::GameplayControls, &Tabs::GameplayControls},
    {Category::Touch, &Tabs::Cursor},
    {Category::Controller, &Tabs::Language},
    {Category::KeyboardMouse, &Tabs::KeyboardMouse},
};

/// The last tab is out of use where no keyboard can be attached.
constexpr int kUsableTabs =
    ToInt(std::ssize(kTabs)) - (QelPlatform::IsCurrentPlatform(QelPlatformType::Switch) ? 1 : 0);

struct Page {
    Category category;
    const char* titleKey;
    /// The page that it is reached from; none for a tab's own.
    std::optional<Category> parent{};
};

// A category needs a row here before it can be selected, and a page without a parent needs a tab
// as well, or LitTab finds none.
constexpr Page kPages[] = {
    {Category::General, "Mobile.SettingsGeneral"},
    {Category::Links, "Mobile.ViewSocial", Category::General},
    {Category::MoreInfo, "Mobile.ViewMoreInfo", Category::General},
    {Category::Interface, "Mobile.Interface"},
    {Category::InterfaceAdvanced, "Mobile.InterfaceAdvanced", Category::Interface},
    {Category::Video, MenuText::Video},
    {Category::VideoAdvanced, "Mobile.VideoAdvanced", Category::Video},
    {Category::TextureQuality, "Mobile.EditTextureSettings", Category::VideoAdvanced},
    {Category::Sound, "Mobile.Sound"},
    {Category::GameplayControls, "Mobile.GameplayControls"},
    {Category::GameplayControlsAdvanced, "Mobile.GameplayControlsAdvanced", Category::GameplayControls},
    {Category::Touch, "Mobile.TouchControls"},
    {Category::TouchAdvanced, "Mobile.TouchAdvanced", Category::Touch},
    {Category::TouchCursor, "Mobile.TouchCursor", Category::Touch},
    {Category::Controller, "Mobile.Controller"},
    {Category::ControllerAdvanced, "Mobile.ControllerAdvanced", Category::Controller},
    {Category::ControllerCursor, "Mobile.ControllerCursor", Category::Controller},
    {Category::KeyboardMouse, "Mobile.KeyboardMouse"},
    {Category::KeyboardMouseAdvanced, "Mobile.KeyboardMouseAdvanced", Category::KeyboardMouse},
    {Category::KeyboardMouseCursor, "Mobile.MouseCursor", Category::KeyboardMouse},
};

// The result of the search is used unchecked, so the category must be in kPages.
const Page& PageOf(Category category) {
    return *std::ranges::find(kPages, category, &Page::category);
}

/// A screen that stands in for the pages while it is open.
struct SubScreen {
    bool (*isOpen)();
    void (*draw)();
    void (*close)();
};

/// The first that is open is the one drawn.
constexpr SubScreen kSubScreens[] = {
    {[] { return Gui().GUISettingsPauseMenu->Enabled; }, [] { Gui().GUISettingsPauseMenu->Draw(); },
     [] { Gui().GUISettingsPauseMenu->Enabled = false; }},
    {[] { return Main::inFancyUI(); }, [] { Gui().GUIAchievementsMenu->Draw(); },
     [] { Gui().GUIAchievementsMenu->Back(); }},
    {[] { return Gui().GUIBestiary->Enabled; }, [] { Gui().GUIBestiary->Draw(); }, [] { Gui().GUIBestiary->Close(); }},
    {[] { return Gui().GUIJourneyModeSettings->Enabled; }, [] { Gui().GUIJourneyModeSettings->Draw(); },
     [] { Gui().GUIJourneyModeSettings->Close(); }},
    {[] { return Gui().GUIInterfaceEdit->Enabled; }, [] { Gui().GUIInterfaceEdit->Draw(); },
     [] { Gui().GUIInterfaceEdit->Cancel(); }},
    {[] { return GUISaveSynchronisation::Enabled; }, GUISaveSynchronisation::Draw, GUISaveSynchronisation::Close},
    {[] { return Gui().GUIControllerMappings->Enabled; }, [] { Gui().GUIControllerMappings->Draw(); },
     [] { Gui().GUIControllerMappings->Close(); }},
    {[] { return Gui().GUIKeyboardMappings->Enabled; }, [] { Gui().GUIKeyboardMappings->Draw(); },
     [] { Gui().GUIKeyboardMappings->Close(); }},
    {[] { return GUIControllerHardwareProfile::Enabled; }, GUIControllerHardwareProfile::Draw,
     GUIControllerHardwareProfile::Close},
};

// Null means that the page itself is to be drawn. If the pause menu and the Bestiary are both
// enabled, the pause menu wins by its place in the table.
const SubScreen* OpenSubScreen() {
    const SubScreen* open = std::ranges::find_if(kSubScreens, [](const SubScreen& screen) { return screen.isOpen(); });
    return open != std::end(kSubScreens) ? open : nullptr;
}

SettingsOverlay_Layout& Layout() {
    return *SettingsOverlay_Layout::Instance;
}

bool UnconfiguredPadAttached() {
    return !ControllerDeviceManager::Instance()->UnconfiguredList.empty();
}

} // namespace

const TransactionButton_Layout& GUISettingsOverlay::TabButton(int tab) {
    return Layout().Categories.*kTabs[tab].button;
}

// Climbs to the page without a parent: TextureQuality leads to VideoAdvanced, then to Video, which
// is tab 2 counted from 0.
int GUISettingsOverlay::LitTab() const {
    Category top = Selected;
    while (PageOf(top).parent) {
        top = *PageOf(top).parent;
    }
    return ToInt(std::ranges::find(kTabs, top, &Tab::category) - kTabs);
}

void GUISettingsOverlay::Init() {
    if (_allSettings.empty()) {
        _allSettings = SettingCatalogue::CreateRows();
    }
}

void GUISettingsOverlay::SetCategory(Category category) {
    // An open list of options belongs to a row that may be about to leave the page, so it is
    // closed first.
    if (_controllerInput.OverlayActive()) {
        _controllerInput._overlayEntry->CloseOptions();
    }
    Selected = category;
    // Remembered so that DrawCategoryOptions notices a change and builds the rows again.
    unconfiguredControllerAttached = UnconfiguredPadAttached();
    _categorySettings.Clear();
    for (const auto& row : _allSettings) {
        // The layout decides where a row belongs, so its category and sort number are fetched anew
        // before they are tested.
        Layout().OptionCategories.GetCategorySetup(row->_id, row->_category, row->_sortId);
        if (row->_category == category && !SettingCatalogue::IsHidden(row->_id)) {
            _categorySettings.Add(row);
        }
    }
    // Stable, so rows with equal sort numbers keep the order of _allSettings.
    std::ranges::stable_sort(_categorySettings, {}, &GUISettingEntry::_sortId);
}

void GUISettingsOverlay::TurnTo(Category category) {
    SetCategory(category);
    ScrollMomentum = 0;
    _controllerInput.Activate();
}

void GUISettingsOverlay::Draw() {
    RestartBatch();
    if (const SubScreen* screen = OpenSubScreen()) {
        screen->draw();
    } else {
        DrawPage();
    }
}

void GUISettingsOverlay::DrawPage() {
    const SettingsOverlay_Layout& layout = Layout();
    GainFocus();
    bool& keyRelease = Gui().GUISettings->KeyRelease;
    // A lowered flag swallows one release: this frame only raises it again, and the next Escape
    // counts.
    if (!EscapeReleased() || !keyRelease) {
        keyRelease = true;
    } else {
        Gui().GUIKeyboardMappings->DisableEscapeKeyUsage();
        // With a list of options open, Escape leaves the page alone. Otherwise it closes the
        // settings even from a sub-page, where the Back button would go to the parent, and lowers
        // the flag so that the pause menu does not take the same release.
        if (!_controllerInput.OverlayActive()) {
            Close();
            keyRelease = false;
        }
    }
    if (TakeFocus(_controllerInput)) {
        Navigation().UpdateCursorPosition();
    }
    if (Deref(XNAEmberRunner::_instance).SplitscreenOrientationChanged) {
        _controllerInput.UpdateScroll();
    }

    // The blocked area covers the page's own controls, so the blocker rests while they are drawn
    // and is switched on again afterwards.
    _categoriesBlocker.SetActive(false);
    GUIPanel::Draw(layout.Backing);
    GUIPanel::RegisterPickingRegion(layout.Backing);
    GUIPanel::Draw(layout.MenuDivider);
    GUIPanel::Draw(layout.MenuDivider2);
    // The rows go first because turning the page refills _categorySettings, which must not happen
    // while the grid is going through it.
    DrawCategoryOptions();
    DrawCategories();
    DrawMainButtons();
    DrawTitle();
    DrawOverlay();
    _categoriesBlocker.SetActive(true);
    // RegisterOverlay sets 2 while the rows are drawn, and this makes it 1, so the next frame's
    // grid still cannot be dragged. If no row registers in that frame, it falls to 0 and the one
    // after can be dragged again.
    disableScroll = Max(disableScroll - 1, 0);
}

void GUISettingsOverlay::DrawCategoryOptions() {
    if (UnconfiguredPadAttached() != unconfiguredControllerAttached) {
        SetCategory(Selected);
    }
    const auto size = [this](int index) {
        return Vector2(Layout().Backing.Size.X, _categorySettings[index]->GetElementHeight());
    };
    const auto over = [this](int index) {
        if (Main::mouseLeft() && !PadActive()) {
            _controllerInput.SelectedSetting(index);
        }
    };
    const auto draw = [&](const ItemGrid_Layout&, int index, Vector2 position, float) {
        // The region must be set before the row draws, since the row is given no position of its
        // own.
        ControlAnchor::SetGridItemRegion(TruncatedRectangle(position, size(index)));
        _categorySettings[index]->Draw();
    };
    GUIDraggableItemGrid::Draw(
        Layout().OptionGrid, [](int) { return 1.0f; }, over, draw, _categorySettings.Count(), ScrollOffset,
        ScrollMomentum, ScrollDragging, DragOffset, size, false, disableScroll == 0, disableScroll != 0);
}

void GUISettingsOverlay::DrawCategories() {
    AddHint(Navigation().NextPage, "Mobile.ControlsPageNext");
    AddHint(Navigation().PreviousPage, "Mobile.ControlsPagePrevious");
    GUIPanel::Draw(Layout().Categories.Backing);
    // Next and previous pressed together cancel out.
    if (const int turn = Navigation().NextPagePressed() - Navigation().PreviousPagePressed(); turn != 0) {
        // A sub-page stands just after its tab.
        const int step = turn < 0 && PageOf(Selected).parent ? 0 : turn;
        SoundEngine::PlaySound(SoundID::MenuTick);
        // Adding kUsableTabs keeps the remainder from going negative: with 8 usable tabs, going
        // back from tab 0 gives (0 - 1 + 8) % 8 = 7. From VideoAdvanced, back takes step 0 and
        // lands on Video, tab 2, while next lands on Sound, tab 3.
        TurnTo(kTabs[(LitTab() + step + kUsableTabs) % kUsableTabs].category);
    }
    if (PendingSelected) {
        // The request is emptied as it is read, so it turns the page once.
        TurnTo(*std::exchange(PendingSelected, std::nullopt));
    }

    for (int tab = 0; tab < _tabScales.Length(); tab++) {
        if (GUITransactionButton::Draw(TabButton(tab), nullptr, "", tab >= kUsableTabs, _tabScales[tab],
                                       tab == LitTab(), PadActive()) == InputState::Clicked) {
            SoundEngine::PlaySound(SoundID::MenuTick);
            TurnTo(kTabs[tab].category);
        }
    }
}

void GUISettingsOverlay::DrawMainButtons() {
    const bool listOpen = _controllerInput.OverlayActive();
    if (Main::gameMenu() &&
        DrawActionButton(UIAction(LinkedControlType::Action4), Layout().ResetSettings,
                         Language::GetTextValue("Mobile.ResetSettings"), ResetSettingsButtonScale, listOpen)) {
        SoundEngine::PlaySound(SoundID::MenuOpen);
        ResetPageSettings();
    }
    if (DrawActionButton(UIAction(LinkedControlType::Action2), Layout().Close, Language::GetTextValue(MenuText::Back),
                         SaveAndCloseButtonScale, listOpen)) {
        Main::mouseLeftRelease() = false;
        GoBack();
    }
}

void GUISettingsOverlay::GoBack() {
    // Goes up one level at a time: TextureQuality, VideoAdvanced, Video, and only then out.
    if (const std::optional<Category> parent = PageOf(Selected).parent) {
        TurnTo(*parent);
    } else {
        Close();
    }
}

void GUISettingsOverlay::DrawTitle() {
    const SettingsOverlay_Layout& layout = Layout();
    const std::string title = WithoutColon(Language::GetTextValue(PageOf(Selected).titleKey));
    const float width = layout.Title.GetFont().MeasureString(title).X + ToFloat(2 * layout.Title.TextInset);
    // Takes the narrowest of three backings that holds the text with its insets. If the first two
    // were 300 and 400 wide, a title needing 350 would get Titlewide1; the last takes any longer
    // one, fitting or not.
    GUIStringButton::DrawButton(width <= layout.Title.Size.X        ? layout.Title
                                : width <= layout.Titlewide1.Size.X ? layout.Titlewide1
                                                                    : layout.Titlewide2,
                                title, titleScale);
}

void GUISettingsOverlay::DrawOverlay() {
    if (overlayEntry == nullptr) {
        return;
    }
    // The grid has moved on to other rows since, so the region of the registering row is put back.
    ControlAnchor::SetGridItemRegion(overlayRegion);
    if (Deref(XNAEmberRunner::_instance).SplitscreenOrientationChanged && _controllerInput.OverlayActive()) {
        _controllerInput._overlayEntry->RefreshInputRegion(_controllerInput._overlayIndex);
    }
    // Cleared as it is used: a row that wants its overlay shown has to register again in each
    // frame.
    std::exchange(overlayEntry, nullptr)->DrawOverlay();
}

void GUISettingsOverlay::RegisterOverlay(GUISettingEntry& entry, Rectangle region) {
    // Borrowed, not owned. A row stays in _allSettings even if the page turns before DrawOverlay
    // runs. A second registration in the same frame replaces the first.
    overlayEntry = &entry;
    overlayRegion = region;
    disableScroll = 2;
    ScrollMomentum = 0;
}

void GUISettingsOverlay::Close() {
    if (Main::gameMenu()) {
        Gui().GUISettings->SetVisible(false);
    } else {
        // In a world the screen stays visible, and the pause menu takes the page's place from the
        // next draw.
        Gui().GUISettingsPauseMenu->Enabled = true;
    }
    SoundEngine::PlaySound(SoundID::MenuClose);
    Main::SaveSettings();
}

void GUISettingsOverlay::Shutdown() {
    // Closes each one that is open, not just the one being drawn, as several can be enabled at
    // once. The two flags come after the loop, so they end up off whatever the closing did.
    for (const SubScreen& screen : kSubScreens) {
        if (screen.isOpen()) {
            screen.close();
        }
    }
    Gui().GUISettings->SetVisible(false);
    Gui().GUISettingsPauseMenu->Enabled = false;
}

void GUISettingsOverlay::ResetPageSettings() {
    // Touches the rows now listed; hidden ones and those of other pages keep their values.
    for (const auto& row : _categorySettings) {
        SettingCatalogue::ResetSetting(row->_id);
    }
}

void GUISettingsOverlay::GainFocus() {
    // Called on each frame of the page, so the test prevents a second registration. The callback
    // holds this object, which must outlive it.
    if (!_categoriesBlocker.Exists()) {
        _categoriesBlocker.Register([this](Vector2 position) { return IsOverCategories(position); });
    }
}

bool GUISettingsOverlay::IsOverCategories(Vector2 position) {
    // Once the page is out of sight the blocker removes itself; the next DrawPage registers it
    // again through GainFocus.
    if (!Gui().GUISettings->Visible() || OpenSubScreen() != nullptr || Main::menuMode() == MenuModes::ResetSettings) {
        LooseFocus();
        return false;
    }
    // Stretched from the top of the tabs to the bottom of the page: a top of 40 and a bottom of
    // 600 give a height of 560.
    Rectangle page = GUIPanel::Region(Layout().Categories.Backing);
    page.Height = GUIPanel::Region(Layout().Backing).Bottom() - page.Y;
    return overlayEntry == nullptr && page.Contains(Point(ToInt(position.X), ToInt(position.Y)));
}

bool GUISettingsOverlay::IsDisabled(GUISettingID id) const {
    return SettingCatalogue::IsDisabled(id, Selected);
}

float GUISettingsOverlay::OffsetShowing(GUISettingID id) const {
    const auto row = std::ranges::find(_categorySettings, id, &GUISettingEntry::_id);
    // The distance from the first row is the row's index. For a missing row the present offset
    // comes back, so UpdateScroll changes nothing and IsFullyVisible sees a difference of 0.
    return row != _categorySettings.end() ? _controllerInput.OffsetShowing(ToInt(row - _categorySettings.begin()))
                                          : ScrollOffset;
}

bool GUISettingsOverlay::IsFullyVisible(GUISettingID id) const {
    // A list that has glided to its end rests a little short of the gap after its last row.
    return Abs(OffsetShowing(id) - ScrollOffset) <= Layout().OptionGrid.ExtraElementSpacing.Y + 1;
}

void GUISettingsOverlay::UpdateScroll(GUISettingID id) {
    ScrollOffset = OffsetShowing(id);
}

} // namespace sod
