/*
 * Draws the pause menu, whose buttons resume, leave the world, or open the settings, the
 * achievements, the Bestiary or the journey settings. Draw fits the shared layout to the labels
 * and to journey mode, draws, and then puts the layout back, so the changes last for one call. A
 * button that leads to another screen clears Enabled, and the overlay then finds that screen in
 * its place. Escape is shared with the settings pages through the KeyRelease flag of GUISettings.
 */
#include "interface/menus/GUISettingsPauseMenu.h"

#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/platform/users/LocalUsers.h"
#include "game/saves/world/WorldEntry.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TutorialLevel.h"
#include "interface/input/controller/ControllerDeviceManager.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/layouts/SettingsPauseMenu_Layout.h"
#include "interface/menus/GUIAchievementsMenu.h"
#include "interface/menus/GUISettings.h"
#include "interface/menus/GUISettingsOverlay.h"
#include "interface/menus/MenuControls.h"
#include "interface/pages/GUIBestiary.h"
#include "interface/pages/GUIJourneyModeSettings.h"
#include "interface/pages/PageContext.h"

namespace sod {

using namespace Menus;

namespace {

SettingsPauseMenu_Layout& Layout() {
    return *SettingsPauseMenu_Layout::Instance;
}

/// Nothing of the tutorial is saved but what its guests carry.
const char* LeaveKey() {
    return Main::IsPrimaryUser() && TutorialLevel::Instance().Enabled ? "Mobile.QuitUnsaved" : "Mobile.Home";
}

/// What the longest label needs beyond the buttons' own width.
float ExtraWidth(bool journey) {
    constexpr float kLabelMargins = 32;
    const TransactionButton_Layout& home = Layout().Home;
    float widest = 0;
    // Without journey mode the spare place in the list is filled with the home label.
    for (const char* key : {MenuText::Settings, MenuText::Achievements, LeaveKey(),
                            journey ? "Mobile.JourneyModeSettings" : "Mobile.Home", "Mobile.Resume"}) {
        widest = Max(widest, TextWidth(home.Label, Language::GetTextValue(key)) * home.Label.Scale);
    }
    // If the widest label is 200, the icon 40 and the button 240, then 200 + 32 + 40 - 240 = 32 is
    // missing, and the padding is added to that. It has to be measured before Widen, which changes
    // the width it reads.
    const float missing = widest + kLabelMargins + home.IconTexture.Size().X - home.overloadedSize.X;
    return missing > 0 ? std::ceil(missing + Layout().ButtonExtraPadding) : 0;
}

void Widen(float extra) {
    SettingsPauseMenu_Layout& layout = Layout();
    layout.Backing.Size.X += extra;
    layout.JourneyBacking.Size.X += extra;
    for (TransactionButton_Layout* button : {&layout.Settings, &layout.Home, &layout.Achievements, &layout.Bestiary,
                                             &layout.JourneySettings, &layout.Close}) {
        button->overloadedSize.X += extra;
        // Half the growth goes to the left, so an extra of 40 moves the button by 20 and its
        // middle stays put.
        button->Location.X -= extra / 2;
    }
}

} // namespace

void GUISettingsPauseMenu::SetupCreavieModeOffset(bool setup) {
    SettingsPauseMenu_Layout& layout = Layout();
    // Both buttons measured here move by the same amount, so the step is the same on the way back.
    // Heights of 100, 150 and 200 become 150, 200 and 250, which frees the place at 100, and the
    // second call undoes it.
    const float step = layout.Bestiary.Location.Y - layout.Achievements.Location.Y;
    for (TransactionButton_Layout* button : {&layout.Achievements, &layout.Bestiary, &layout.Home}) {
        button->Location.Y += setup ? step : -step;
    }
}

void GUISettingsPauseMenu::Draw() {
    const bool journey = Page::JourneyMode();
    const float extra = ExtraWidth(journey);
    _earlyPresses.Draw();
    // Comes before the layout is shifted, because in journey mode the list is handed
    // SetupCreavieModeOffset to apply for itself.
    FocusButtons(journey);
    if (journey) {
        SetupCreavieModeOffset(true);
    }
    Widen(extra);
    // The layout is a shared instance: without the restore, each frame would widen and shift it
    // further.
    const ScopeGuard restore([=] {
        Widen(-extra);
        if (journey) {
            SetupCreavieModeOffset(false);
        }
    });

    const Panel_Layout& backing = journey ? Layout().JourneyBacking : Layout().Backing;
    GUIPanel::Draw(backing);
    GUIPanel::RegisterPickingRegion(backing);
    // Once a device is attached the notice goes, and it stays away until PauseForController raises
    // it again.
    AsksForController &= ControllerDeviceManager::Instance()->AttachedDevices.empty();
    if (AsksForController) {
        GUIString::Draw(Layout().Notice, Language::GetTextValue("Mobile.ControllerDisconnected"));
    }
    AddSelectHint();
    AddHint(UIAction(LinkedControlType::Action2), MenuText::Back);
    DrawButtons(journey);
    // Comes after the buttons, which still need the old value. Resuming hides the screen and so
    // leaves the flag down.
    Gui().GUISettings->KeyRelease = Gui().GUISettings->Visible();
}

void GUISettingsPauseMenu::FocusButtons(bool journey) {
    SettingsPauseMenu_Layout& layout = Layout();
    if (!_controllerList || creativeModeActive != journey) {
        creativeModeActive = journey;
        List<TransactionButton_Layout*> buttons{&layout.Close, &layout.Settings, &layout.Achievements, &layout.Bestiary,
                                                &layout.Home};
        if (journey) {
            buttons.Insert(2, &layout.JourneySettings);
        }
        _controllerList.emplace(true, true, std::move(buttons), journey ? SetupCreavieModeOffset : nullptr);
    }
    TakeFocus(*_controllerList);
}

void GUISettingsPauseMenu::DrawButtons(bool journey) {
    const SettingsPauseMenu_Layout& layout = Layout();
    GUIInstance& gui = Gui();
    int drawn = 0;
    const auto clicked = [&](const TransactionButton_Layout& button, const char* key) {
        // Scales go by order of drawing, so _scales needs six places in journey mode; Close uses
        // the fifth or, in journey mode, the sixth.
        return DrawButton(button, Language::GetTextValue(key), _scales[drawn++], false, PadActive());
    };
    const auto leavesFor = [&](const TransactionButton_Layout& button, const char* key) {
        const bool leaving = clicked(button, key);
        if (leaving) {
            SoundEngine::PlaySound(SoundID::MenuOpen);
            DropFocus(*_controllerList);
            // The pause menu comes first among the overlay's sub-screens and would otherwise go on
            // covering the one just opened.
            Enabled = false;
        }
        return leaving;
    };

    if (clicked(layout.Home, LeaveKey())) {
        WorldGen::SaveAndQuit();
    }
    if (leavesFor(layout.Settings, MenuText::Settings)) {
        // So that the same press does not reach the page.
        XNAUIInputLayer::Instance->CaptureUICrusorDrag(-1);
        gui.GUISettingsOverlay->SetCategory(GUISettingsOverlay::Category::General);
    }
    if (leavesFor(layout.Achievements, MenuText::Achievements)) {
        using enum GUIAchievementsMenu::BackTo;
        gui.GUIAchievementsMenu->Open(Main::gameMenu() ? FrontEndSettings : World, -1);
    }
    if (leavesFor(layout.Bestiary, "Mobile.Bestiary")) {
        gui.GUIBestiary->OpenedFromInv = false;
        gui.GUIBestiary->Open();
    }
    if (journey && leavesFor(layout.JourneySettings, "Mobile.JourneyModeSettings")) {
        gui.GUIJourneyModeSettings->OpenedFromInv = false;
        gui.GUIJourneyModeSettings->Open();
    }

    const bool escaped = EscapeReleased() && gui.GUISettings->KeyRelease;
    if (escaped) {
        gui.GUIKeyboardMappings->DisableEscapeKeyUsage();
    }
    // The button is tested first so that it is drawn even when Escape or the pad has already
    // decided.
    if (clicked(layout.Close, "Mobile.Resume") || escaped || PadBackReleased()) {
        Resume();
    }
}

void GUISettingsPauseMenu::Resume() {
    DropFocus(*_controllerList);
    // The order matters: Shutdown hides the screen, and Close saves and plays the sound but in a
    // world enables this menu again, so Enabled is cleared last.
    Gui().GUISettingsOverlay->Shutdown();
    Gui().GUISettingsOverlay->Close();
    Enabled = false;
}

} // namespace sod
