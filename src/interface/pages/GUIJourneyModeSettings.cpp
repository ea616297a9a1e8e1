/*
 * Runs the journey mode settings screen, where the creative powers are set in three tabs. One
 * table gives each power its tab, setting, kind of row and icon; the rows are built from it when a
 * category is first chosen. Draw shows the rows of the selected tab, then the tabs and the close
 * button, and last the open pulldown list, which a row has asked for during the same frame.
 * Changing tab always goes through SetCategory, which also closes an open list.
 */
#include "interface/pages/GUIJourneyModeSettings.h"

#include "content/ids/GameStateIDs.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "game/creative/CreativePowerManager.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldModes.h"
#include "interface/core/ControlAnchor.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/layouts/JourneyModeSettings_Layout.h"
#include "interface/menus/GUISettings.h"
#include "interface/menus/GUISettingsPauseMenu.h"
#include "interface/menus/settings/JourneySettings.h"
#include "interface/widgets/GUIDraggableItemGrid.h"

namespace sod {

using namespace Menus;

namespace {

using Category = GUIJourneyModeSettings::Category;
using Id = GUISettingID;
using namespace CreativePowers;

// Decides which class of row Init makes for a power.
enum class Kind { Toggle, Button, Slider, Pulldown };

// Powers are reached through a function, since the table is constant and the manager holds the
// objects only at run time.
struct Power {
    Category category;
    Id id;
    Kind kind;
    PowerIcon icon;
    const ICreativePower& (*get)();
};

template <class Wanted>
const ICreativePower& PowerOf() {
    return CreativePowerManager::Instance().GetPower<Wanted>();
}

/// The rows in their order.
constexpr Power kPowers[] = {
    {Category::Time, Id::TimeFrozen, Kind::Toggle, PowerIcon::FreezeTime, PowerOf<FreezeTime>},
    {Category::Time, Id::TimeDawn, Kind::Button, PowerIcon::TimeDawn, PowerOf<StartDayImmediately>},
    {Category::Time, Id::TimeNoon, Kind::Button, PowerIcon::TimeNoon, PowerOf<StartNoonImmediately>},
    {Category::Time, Id::TimeDusk, Kind::Button, PowerIcon::TimeDusk, PowerOf<StartNightImmediately>},
    {Category::Time, Id::TimeMidnight, Kind::Button, PowerIcon::TimeMidnight, PowerOf<StartMidnightImmediately>},
    {Category::Time, Id::TimeSpeed, Kind::Slider, PowerIcon::ModifyTime, PowerOf<ModifyTimeRate>},
    {Category::Weather, Id::WindDirection, Kind::Slider, PowerIcon::WindDirection,
     PowerOf<ModifyWindDirectionAndStrength>},
    {Category::Weather, Id::WindChange, Kind::Toggle, PowerIcon::WindFreeze, PowerOf<FreezeWindDirectionAndStrength>},
    {Category::Weather, Id::RainIntensity, Kind::Slider, PowerIcon::RainStrength, PowerOf<ModifyRainPower>},
    {Category::Weather, Id::RainChange, Kind::Toggle, PowerIcon::RainFreeze, PowerOf<FreezeRainPower>},
    {Category::Powers, Id::GodMode, Kind::Toggle, PowerIcon::Godmode, PowerOf<GodmodePower>},
    {Category::Powers, Id::BuildRange, Kind::Pulldown, PowerIcon::BlockPlacementRange, PowerOf<FarPlacementRangePower>},
    {Category::Powers, Id::SpawnRate, Kind::Slider, PowerIcon::EnemySpawnRate, PowerOf<SpawnRateSliderPerPlayerPower>},
    {Category::Powers, Id::InfectionSpread, Kind::Toggle, PowerIcon::StopBiomeSpread, PowerOf<StopBiomeSpreadPower>},
    {Category::Powers, Id::WorldDifficulty, Kind::Slider, PowerIcon::EnemyStrengthSlider,
     PowerOf<DifficultySliderPower>},
};

// DrawCategories finds the current tab with the category's number as its index, so the table must
// follow the order of Category.
struct Tab {
    Category category;
    TransactionButton_Layout JourneyModeSettings_Layout::* button;
    const char* titleKey;
};

constexpr Array kTabButtons{
    Tab{Category::Time, &JourneyModeSettings_Layout::CategoryTime, "Mobile.JourneyCategoryTime"},
    Tab{Category::Weather, &JourneyModeSettings_Layout::CategoryWeather, "Mobile.JourneyCategoryWeather"},
    Tab{Category::Powers, &JourneyModeSettings_Layout::CategoryPowers, "Mobile.JourneyCategoryPowers"}};

JourneyModeSettings_Layout& Layout() {
    return *JourneyModeSettings_Layout::Instance;
}

} // namespace

// A setting that is not in the table gets the duplication icon.
PowerIcon GUIJourneyModeSettings::IconOf(GUISettingID id) {
    const Power* power = FindSetting(kPowers, id);
    return power != nullptr ? power->icon : PowerIcon::ItemDuplication;
}

// A setting without a power is never forbidden. For the others the creative rules decide for the
// local player.
bool GUIJourneyModeSettings::IsForbidden(GUISettingID id) {
    const Power* power = FindSetting(kPowers, id);
    return power != nullptr && !CreativePowersHelper::IsAvailableForPlayer(power->get(), Main::myPlayer());
}

void GUIJourneyModeSettings::Init() {
    // The rows keep callbacks that capture this object, so it must outlive them and not move.
    const auto make = [this](const Power& power) -> std::shared_ptr<GUISettingEntry> {
        switch (power.kind) {
        case Kind::Toggle:
            return std::make_shared<GUIJourneyToggleSetting>(power.id);
        case Kind::Button:
            return std::make_shared<GUIJourneyButtonSetting>(power.id);
        case Kind::Slider:
            return std::make_shared<GUIJourneySliderSetting>(power.id);
        // The default stands for Pulldown, the one kind left, and gives every path a return value.
        default:
            return std::make_shared<GUIJourneyPulldownSetting>(
                power.id,
                [this](GUIPulldownSetting& row, Rectangle region, int selected, float offset) {
                    // Hands the open list to the controller input, so that it can steer through
                    // the options.
                    _controllerInput.ActivateOverlay(row, region, selected, offset);
                },
                [this] { _controllerInput.DeactivateOverlay(); },
                [this](GUIPulldownSetting& row, Rectangle region) {
                    // The row only leaves a note here. Drawn at once, its list would be covered by
                    // the rows that follow, so DrawOverlay draws it at the end of the frame.
                    overlayEntry = &row;
                    overlayRegion = region;
                });
        }
    };
    for (const Power& power : kPowers) {
        _settings[static_cast<int>(power.category)].Add(make(power));
    }
}

void GUIJourneyModeSettings::SetCategory(Category category) {
    // The first category always has rows after Init, so an empty one means that nothing is built
    // yet.
    if (_settings[0].empty()) {
        Init();
    }
    // An open list belongs to a row of the category being left, so it is closed before the rows
    // change.
    if (_controllerInput.OverlayActive()) {
        _controllerInput._overlayEntry->CloseOptions();
    }
    Selected = category;
    _categorySettings = _settings[static_cast<int>(category)];
    // A scroll still running from the old tab must not carry on in the new one.
    ScrollMomentum = 0;
}

void GUIJourneyModeSettings::Open() {
    Enabled = true;
    SetCategory(Category::Time);
}

void GUIJourneyModeSettings::Close() {
    // Goes back to where the player came from: from the inventory or the main menu the whole
    // settings screen is hidden, otherwise the pause menu is shown again.
    if (OpenedFromInv || Main::gameMenu()) {
        Gui().GUISettings->SetVisible(false);
    } else {
        Gui().GUISettingsPauseMenu->Enabled = true;
    }
    Enabled = false;
    SoundEngine::PlaySound(SoundID::MenuClose);
}

void GUIJourneyModeSettings::Draw() {
    if (!Enabled) {
        return;
    }
    // The screen closes itself if the game has returned to the main menu or the world is not a
    // journey one.
    if (Main::gameMenu() || Main::GameMode() != GameModeID::Creative) {
        Close();
        return;
    }
    RestartBatch();
    // IsOverCategories drops the registration after the screen closes, so it may have to be made
    // again here.
    if (!_categoriesBlocker.Exists()) {
        _categoriesBlocker.Register([this](Vector2 position) { return IsOverCategories(position); });
    }
    if (TakeFocus(_controllerInput)) {
        Navigation().UpdateCursorPosition();
    }

    // Off while the screen draws, so that the tabs can be pressed in the very column it blocks;
    // back on at the end.
    _categoriesBlocker.SetActive(false);
    GUIPanel::Draw(Layout().Backing);
    GUIPanel::RegisterPickingRegion(Layout().Backing);
    GUIPanel::Draw(Layout().MenuDivider);
    GUIPanel::Draw(Layout().MenuDivider2);
    // Must come before the main buttons and the overlay, because both depend on whether a row has
    // asked for its list in this frame.
    DrawRows();
    RestartBatch();
    GUIStringButton::DrawButton(Layout().Title, Language::GetTextValue("Mobile.JourneySettingsMenu"), titleScale);
    DrawCategories();
    DrawMainButtons();
    DrawOverlay();
    _categoriesBlocker.SetActive(true);
}

void GUIJourneyModeSettings::DrawRows() {
    // Rows differ in height, so the grid asks for the size of each one.
    const auto size = [this](int index) {
        return Vector2(Layout().Backing.Size.X, _categorySettings[index]->GetElementHeight());
    };
    const auto over = [this](int index) {
        // A pressed pointer moves the controller's selection to the row beneath it; a pad moves
        // the selection by itself.
        if (Main::mouseLeft() && !PadActive()) {
            _controllerInput.SelectedSetting(index);
        }
    };
    const auto draw = [&](const ItemGrid_Layout&, int index, Vector2 position, float) {
        // A row draws itself relative to this region, which therefore has to be set just before.
        ControlAnchor::SetGridItemRegion(TruncatedRectangle(position, size(index)));
        _categorySettings[index]->Draw();
    };
    GUIDraggableItemGrid::Draw(
        Layout().OptionGrid, [](int) { return 1.0f; }, over, draw, _categorySettings.Count(), ScrollOffset,
        ScrollMomentum, ScrollDragging, DragOffset, size, false, false, false);
}

void GUIJourneyModeSettings::DrawCategories() {
    AddHint(Navigation().NextPage, "Mobile.ControlsPageNext");
    AddHint(Navigation().PreviousPage, "Mobile.ControlsPagePrevious");
    GUIPanel::Draw(Layout().CategoryBacking);
    // Pressing both directions at once gives 0 and turns nothing.
    if (const int turn = Navigation().NextPagePressed() - Navigation().PreviousPagePressed(); turn != 0) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        // Set before the turn, so that the controller is activated with its selection among the
        // rows.
        _controllerInput.selectedControl = GUIControllerJourneyModeSettings::Element;
        // Adding the number of tabs keeps the value from going negative. With three tabs, going
        // back from the first gives (0 - 1 + 3) % 3 = 2, the last, and going on from the last
        // gives (2 + 1 + 3) % 3 = 0.
        TurnTo(kTabButtons[(static_cast<int>(Selected) + turn + kTabs) % kTabs].category);
    }
    for (int tab = 0; tab < kTabs; tab++) {
        const auto& [category, button, titleKey] = kTabButtons[tab];
        if (GUITransactionButton::Draw(Layout().*button, nullptr, Language::GetTextValue(titleKey), false,
                                       _tabScales[tab], category == Selected, PadActive()) == InputState::Clicked) {
            SoundEngine::PlaySound(SoundID::MenuTick);
            TurnTo(category);
        }
    }
}

// The category changes first, so that the controller input starts on the new rows.
void GUIJourneyModeSettings::TurnTo(Category category) {
    SetCategory(category);
    _controllerInput.Activate();
}

void GUIJourneyModeSettings::DrawMainButtons() {
    // The list may be known from the row's request in this frame or from the controller input.
    // While it is open, Escape does not close the screen.
    const bool listOpen = overlayEntry != nullptr || _controllerInput.OverlayActive();
    const bool clicked = DrawActionButton(UIAction(LinkedControlType::Action2), Layout().CloseButton,
                                          Language::GetTextValue(InterfaceText::Close), CloseButtonScale, listOpen);
    const bool escaped = EscapeReleased() && !listOpen;
    if (escaped) {
        // The key has been used here and must not also act elsewhere.
        Gui().GUIKeyboardMappings->DisableEscapeKeyUsage();
    }
    if (clicked || escaped) {
        // Uses up the click, so that whatever appears after closing does not take it as its own.
        Main::mouseLeftRelease() = false;
        Close();
    }
}

void GUIJourneyModeSettings::DrawOverlay() {
    if (overlayEntry != nullptr) {
        ControlAnchor::SetGridItemRegion(overlayRegion);
        // The request is cleared as it is used. An open row has to make it again in the next
        // frame, so a closed or replaced row leaves nothing behind.
        std::exchange(overlayEntry, nullptr)->DrawOverlay();
    }
}

bool GUIJourneyModeSettings::IsOverCategories(Vector2 position) {
    if (!Enabled) {
        // The blocker removes itself the first time it is asked after the screen has closed.
        _categoriesBlocker.Unregister();
        return false;
    }
    Rectangle column = GUIPanel::Region(Layout().CategoryBacking);
    // The blocked column reaches from the top of the tabs down to the bottom of the whole panel.
    // With the tabs at 100 and the panel ending at 700, it is 600 high, whatever the height of the
    // tabs' own backing.
    column.Height = GUIPanel::Region(Layout().Backing).Bottom() - column.Y;
    return overlayEntry == nullptr && column.Contains(Point(ToInt(position.X), ToInt(position.Y)));
}

} // namespace sod
