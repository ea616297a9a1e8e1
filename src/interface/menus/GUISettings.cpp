/*
 * Draws the settings button and its shortcuts in a world, and hands the frame to the overlay
 * whenever the screen is visible. Draw takes a toggle from ToggleRequested or a click from
 * DrawSettingsButton and opens or closes the screen; failing both, while the screen is hidden, it
 * goes on to the shortcuts. Which screen then appears is the overlay's choice, and Open merely
 * sets the pause menu's flag. The overlay hides the screen again through SetVisible, so _visible
 * can change within a frame.
 */
#include "interface/menus/GUISettings.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/SpriteBatchItem.h"

#include "framework/content/ContentManager.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/saves/Preferences.h"
#include "game/state/InterfaceState.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/hud/GUIEmotesWindow.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/hud/GUIReturnToTouch.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/layouts/Settings_Layout.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/menus/GUISettingsOverlay.h"
#include "interface/menus/GUISettingsPauseMenu.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/saves/GUIMenuNameEdit.h"
#include "interface/pages/GUIBestiary.h"
#include "interface/pages/GUIHousingMenu.h"
#include "interface/pages/GUIJourneyModeSettings.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/PointedAt.h"

namespace sod {

using namespace Menus;

namespace {

struct Shortcut {
    SettingCategory category;
    TransactionButton_Layout Settings_Layout::* button;
    const char* labelKey;
    /// Otherwise it shows only beside an open page group.
    bool besideClosedPages = false;
};

// DrawShortcuts tries these in order and stops at the first one clicked. Only the first two can
// appear while no page group is open.
constexpr Shortcut kShortcuts[] = {
    {SettingCategory::JM, &Settings_Layout::JMSettingsButton, "Mobile.JourneySettingsMenu", true},
    {SettingCategory::Bestiary, &Settings_Layout::BestiaryButton, "Mobile.Bestiary", true},
    {SettingCategory::Map, &Settings_Layout::MapButton, "Mobile.ControlsMap"},
    {SettingCategory::HousingMenu, &Settings_Layout::HousingMenuButton, InterfaceText::Housing},
    {SettingCategory::Emotes, &Settings_Layout::EmotesButton, "Mobile.ToggleEmotes"},
    {SettingCategory::Chat, &Settings_Layout::ChatButton, "Mobile.ControlsOpenChat"},
};

InterfaceProfile_Layout& Profile() {
    return Deref(InterfaceStyles_Layout::Active());
}

/// Keeps the press that has toggled the screen from being seen again.
void SpendSettingsPress() {
    ControllerActionButton& action = Deref(Navigation().Settings);
    action.DisableUnitlClear = true;
    if (action.LinkedAction != nullptr) {
        action.LinkedAction->DisableUnitlClear = true;
    }
}

/// A menu out of sight would go on following the stick, and come back with any of its buttons chosen.
void DropAnyFocus() {
    Navigation().CurrentNavigationItem = nullptr;
}

void OpenFullscreenMap() {
    constexpr float kOpeningScale = 2.5f;
    Profile().Close(false);
    Main::playerInventory() = false;
    Gui().GUIPageIcons->Close(true);
    Main::LocalPlayer().talkNPC = -1;
    Main::npcChatCornerItem() = 0;
    Main::mapFullscreen() = true;
    Main::mapFullscreenScale() = kOpeningScale;
    Gui().GUIControllerMappings->UpdateUIInteractionOverloads(GUIControllerMappings::InteractionOverloadState::Map);
    Main::resetMapFull() = true;
    Main::buffString.clear();
}

} // namespace

void GUISettings::LoadContent(ContentManager& content) {
    _settingsTexture = content.Load<Texture2D>("Images/UI/PageIcons/Settings");
    _settingsSelectedTexture = content.Load<Texture2D>("Images/UI/PageIcons/SettingsSelected");
}

// Returns the visibility found on entry, not the one it leaves: a click that opens the screen has
// the overlay drawn in this same frame, yet the call returns false.
bool GUISettings::Draw() {
    const bool wasVisible = _visible;
    if (Gui().GUIReturnToTouch->Asks()) {
        return wasVisible;
    }
    if (!Main::gameMenu()) {
        // Cleared before the first button of the frame, because the pad's hint below depends on
        // one of them being pointed at.
        GUITransactionButton::isAnyPointedAt = false;
        const bool capturing =
            Gui().GUIKeyboardMappings->performingBinding || Gui().GUIControllerMappings->performingBinding;
        // Both are worked out before they are combined: within a single || a requested toggle
        // would skip drawing the button for that frame.
        const bool requested = ToggleRequested();
        const bool clicked = DrawSettingsButton(capturing);
        // While a binding is being captured, the visible screen ignores the toggle, or the press
        // meant for the binding would close it.
        if ((requested || clicked) && !(capturing && _visible)) {
            SpendSettingsPress();
            SoundEngine::PlaySound(SoundID::MenuOpen);
            // The pause menu opened below is drawn later in this same frame; with the flag down it
            // does not take the Escape that opened it as a wish to resume.
            KeyRelease = false;
            if (_visible) {
                Close();
            } else {
                Open(true);
            }
        } else if (!_visible) {
            DrawShortcuts();
            if (PadActive() && GUITransactionButton::isAnyPointedAt) {
                AddSelectHint();
            }
        }
    }
    if (_visible) {
        // Tested afresh, not taken from wasVisible, as a toggle or a shortcut may just have
        // changed it.
        Gui().GUISettingsOverlay->Draw();
    }
    return wasVisible;
}

bool GUISettings::ToggleRequested() {
    const GUIKeyboardMappings& keys = *Gui().GUIKeyboardMappings;
    // On a page of settings, Escape leads to the pause menu and does not close the whole screen.
    std::optional<ScopedValue<KeyCode>> unbound;
    // The key is unbound for this call alone. The holder is declared outside the if so that it
    // outlives the block, and it puts the key back once the return value has been worked out.
    if (auto* entry = keys.Settings->GetEntry(1);
        entry && _visible && keys.KeyboardEnabled() && !Gui().GUISettingsPauseMenu->Enabled) {
        unbound.emplace(entry->InputKey, KeyCode::None);
    }

    const GUIVirtualInputController& touch = *Gui().GUIVirtualInputController;
    constexpr auto kTouchButton = GUIVirtualInputController::ControlType::Settings;
    // Touch counts on the frame the finger lifts: down before and up now. A finger still held
    // gives false.
    return Navigation().SettingsPressed() || (keys.KeyboardEnabled() && Main::LocalPlayer().dead && EscapeReleased()) ||
           (XNAEmberRunner::PrimaryInputMode() == ForcedInputMode::Touch && touch.WasPressed[kTouchButton] &&
            !touch.Pressed[kTouchButton]);
}

// Without a controller this is a button, absent while the screen is visible. With one it may be no
// more than a hint in the banner, whose press ToggleRequested picks up.
bool GUISettings::DrawSettingsButton(bool capturing) {
    const ScopedValue keepBrightness(SpriteBatchItem::ColourScale, SpriteBatchItem::ColourScale);
    const GUIPageIcons& pages = *Gui().GUIPageIcons;
    Settings_Layout& layout = Settings_Layout::Instance();
    TransactionButton_Layout& button = pages.PageControls == GUIPageIcons::PageControlsType::Bottom
                                           ? layout.SettingsButton_Horizontal
                                           : layout.SettingsButton;
    // A lambda, so that the region is loaded only under UseConsoleStyle.
    const auto placed = [] { return Profile().LoadSettingRegion(SettingCategory::Settings); };

    if (!ControllerActionManager::AnyControllerConnected()) {
        if (_visible) {
            return false;
        }
        const bool clicked = (!pages.UseConsoleStyle || placed()) && DrawIconButton(button, MenuText::Settings);
        // A phone's back key.
        return clicked || (EscapeReleased() && !Gui().GUIKeyboardMappings->KeyboardEnabled() &&
                           !XNAEmberRunner::TouchInputKeyboardLocked());
    }

    if (capturing || Main::LocalPlayer().dead) {
        return false;
    }
    const std::string label = Language::GetTextValue(_visible ? "Mobile.Resume" : MenuText::Settings);
    if (_visible || !pages.AnyPageSelected()) {
        Gui().GUIControlsBanner->AddAction(ActionSource::World, Navigation().Settings, label);
        return false;
    }
    return GUITransactionButton::DrawWithBanner(ActionSource::World, Navigation().Settings, button, Icon(), label,
                                                Gui().GUIInterfaceEdit->Enabled, settingsButtonScale, std::nullopt,
                                                false, true, false, false,
                                                pages.UseConsoleStyle && placed()) == InputState::Clicked;
}

bool GUISettings::DrawIconButton(const TransactionButton_Layout& layout, const char* labelKey) {
    return GUITransactionButton::Draw(layout, Icon(), Language::GetTextValue(labelKey), Gui().GUIInterfaceEdit->Enabled,
                                      settingsButtonScale) == InputState::Clicked;
}

void GUISettings::DrawShortcuts() {
    const bool pagesOpen = Profile().AnyOpen();
    // With a page group open the shortcuts need UseConsoleStyle; with none open they need the
    // absence of a controller.
    if (pagesOpen ? !Gui().GUIPageIcons->UseConsoleStyle : ControllerActionManager::AnyControllerConnected()) {
        return;
    }
    for (const Shortcut& shortcut : kShortcuts) {
        const ScopedValue keepBrightness(SpriteBatchItem::ColourScale, SpriteBatchItem::ColourScale);
        // With the pages closed, a shortcut must also belong to the first left grouping itself,
        // since it is pointers that are compared.
        const bool offered =
            pagesOpen || (shortcut.besideClosedPages &&
                          Profile().GetSettingGrouping(shortcut.category) == Profile().LeftGroupings[0].get());
        const bool usable = shortcut.category != SettingCategory::JM || Page::JourneyMode();
        if (offered && usable && Profile().LoadSettingRegion(shortcut.category) &&
            DrawIconButton(Settings_Layout::Instance().*shortcut.button, shortcut.labelKey)) {
            SoundEngine::PlaySound(SoundID::MenuOpen);
            FollowShortcut(shortcut.category);
            // Following a shortcut can close the pages, and pagesOpen would then be out of date
            // for the remaining rows.
            return;
        }
    }
}

void GUISettings::FollowShortcut(SettingCategory shortcut) {
    GUIInstance& gui = Gui();
    switch (shortcut) {
    case SettingCategory::JM:
        // The overlay draws these settings as a sub-screen, hence the Open below. It passes false
        // because the pause menu comes first among the sub-screens and would be drawn instead.
        gui.GUIJourneyModeSettings->OpenedFromInv = true;
        gui.GUIJourneyModeSettings->Open();
        Open(false);
        break;
    case SettingCategory::Bestiary:
        gui.GUIBestiary->OpenedFromInv = true;
        gui.GUIBestiary->Open();
        // The overlay draws the Bestiary in this same frame, so the press that chose it is used up
        // first.
        UIAction(LinkedControlType::Action1)->DisableUnitlClear = true;
        Main::mouseLeft() = false;
        Main::mouseLeftRelease() = true;
        Open(false);
        break;
    case SettingCategory::Map:
        OpenFullscreenMap();
        break;
    case SettingCategory::HousingMenu:
        gui.CloseDialoguesAndPopups();
        Profile().Close(false);
        gui.GUIHousingMenu->Visible = true;
        break;
    case SettingCategory::Emotes:
        gui.GUIMultiplayerChat->mode = GUIMultiplayerChat::ChatMode::Shown;
        gui.CloseDialoguesAndPopups();
        gui.GUIEmotesWindow->SetDisplayingEmotes(true);
        break;
    // Chat is the one row of kShortcuts without a case; a new row would also land here until given
    // its own.
    default:
        gui.GUIMultiplayerChat->OpenChat();
        break;
    }
}

void GUISettings::Open(bool pauseMenu) {
    _visible = true;
    Gui().GUISettingsPauseMenu->Enabled = pauseMenu;
    // Drops a notice left from an earlier pause, so PauseForController has to raise the flag after
    // this call.
    Gui().GUISettingsPauseMenu->AsksForController = false;
    Gui().CloseDialoguesAndPopups();
    Gui().GUISettingsOverlay->SetCategory(GUISettingsOverlay::Category::General);
}

void GUISettings::PauseForController() {
    if (!_visible) {
        Open(true);
        Gui().GUISettingsPauseMenu->AsksForController = true;
    }
}

void GUISettings::Close() {
    // Shutdown lowers _visible but saves nothing, hence the separate save.
    Gui().GUISettingsOverlay->Shutdown();
    Main::SaveSettings();
    DropAnyFocus();
}

void GUISettings::ShutdownUI() {
    GUIInstance& gui = Gui();
    // The backups go back before Shutdown, which closes both editors, while Enabled still tells
    // which one is open. Unlike Close, this does not save the settings.
    if (gui.GUIControllerMappings->Enabled) {
        gui.GUIControllerMappings->RestoreBackup();
    }
    if (gui.GUIKeyboardMappings->Enabled) {
        gui.GUIKeyboardMappings->RestoreBackup();
    }
    gui.GUISettingsOverlay->Shutdown();
    gui.GUISettingsOverlay->LooseFocus();
    gui.GUIMenuNameEdit->SetEnabled(false);
    DropAnyFocus();
}

} // namespace sod
