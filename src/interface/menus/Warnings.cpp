/*
 * Holds back an action that the device may not afford until the player accepts the risk, and stops
 * a character from entering a world of the wrong kind. The resource checks run the action at once
 * or store it and raise their popup, whose drawing later runs or drops it. The mismatch check
 * stores no action: it returns its verdict, and the caller has to stop. Each popup is up for as
 * long as its WarningDisplayed is true.
 */
#include "interface/menus/Warnings.h"

#include "content/ids/GameStateIDs.h"
#include "content/ids/PlayerIDs.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "engine/Application.h"
#include "framework/platform/users/LocalUser.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/UserSettings.h"
#include "game/state/WorldInfo.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/layouts/LowDiskSpacePopup_Layout.h"
#include "interface/layouts/LowMemoryPopup_Layout.h"
#include "interface/layouts/LowMemorySettings_Layout.h"
#include "interface/layouts/PlayerAndGameModeMismatch_Layout.h"
#include "interface/menus/MenuControls.h"
#include "render/effects/ScreenPostProcessor.h"

namespace sod {

using namespace Menus;

void GUIResourceWarning::RunOrRaise(bool affordable, Continuation continueAction) {
    if (affordable) {
        continueAction();
        return;
    }
    WarningDisplayed = true;
    // Replaces an action still held from an earlier warning; only the latest one can be continued.
    ContinueCallback = std::move(continueAction);
}

template <class Layout>
void GUIResourceWarning::DrawWarning(Layout& layout, std::string_view message, const char* continueKey) {
    RestartBatch();
    GUIStringButton::DrawButton(layout.Status, message, _scales[0]);
    // With no key the condition ends before the button is drawn, leaving cancel as the only
    // choice. The three scales belong to the message, continue and cancel, in that order.
    if (continueKey != nullptr && DrawActionButton(UIAction(LinkedControlType::Action1), layout.Continue,
                                                   Language::GetTextValue(continueKey), _scales[1])) {
        // The flag is cleared and the action taken out before it runs, so an action that raises
        // this same warning again keeps its new flag and callback.
        WarningDisplayed = false;
        SoundEngine::PlaySound(SoundID::MenuOpen);
        std::exchange(ContinueCallback, nullptr)();
    }
    if (DrawActionButton(UIAction(LinkedControlType::Action2), layout.Cancel, Language::GetTextValue(MenuText::Cancel),
                         _scales[2])) {
        Dismiss();
    }
}

void GUIResourceWarning::Dismiss() {
    SoundEngine::PlaySound(SoundID::MenuClose);
    // The held action is not run. It stays stored until the next raised warning overwrites it.
    WarningDisplayed = false;
}

std::int64_t GUILowDiskSpacePopup::DiskSpace() {
    try {
        const std::int64_t freeBytes = engine::Application::FreeDiskBytes();
        Log::Message("Disk Space:{}", freeBytes);
        return freeBytes;
    } catch (const std::exception& failure) {
        Log::Warning("The free disk space is not known: {}", failure.what());
        // Exactly the required amount, 52,428,800 bytes, which passes the check for at least that
        // much: an unknown disk raises no warning.
        return kRequiredBytes;
    }
}

void GUILowDiskSpacePopup::CheckDiskSpace(Continuation continueAction) {
    RunOrRaise(DiskSpace() >= kRequiredBytes, std::move(continueAction));
}

void GUILowDiskSpacePopup::Draw() {
    // Unless the warning may be ignored, the key is null and the player can only cancel.
    DrawWarning(*LowDiskSpacePopup_Layout::Instance, Language::GetTextValue("Mobile.LowDiskSpaceWarning"),
                DisableWarnings ? "Mobile.Ignore" : nullptr);
}

int GUILowMemoryPopup::DeviceMemory() {
    return engine::Application::SystemMemoryMegabytes();
}

void GUILowMemoryPopup::CheckMemoryAction(MemoryAction action, Continuation continueAction) {
    // Set even when memory is ample and no popup follows. Draw picks its message by it, so it must
    // be set before the popup is raised.
    CurrentWarning = action;
    RunOrRaise(HasAmpleMemory(), std::move(continueAction));
}

void GUILowMemoryPopup::Draw() {
    // In the order of MemoryAction, whose value is the index: GenerateLarge is 2 and takes the
    // last message. A new action needs its message at the same place.
    constexpr Array<const char*, 3> kMessages{"Mobile.LowMemoryHost", "Mobile.LowMemoryPlayLarge",
                                              "Mobile.LowMemoryGenerateLarge"};
    DrawWarning(*LowMemoryPopup_Layout::Instance, Language::GetTextValue(kMessages[static_cast<int>(CurrentWarning)]),
                DisableWarnings ? "Mobile.Ignore" : nullptr);
    if (EscapeReleased()) {
        // Escape cancels like the button, after its further use has been turned off in the key
        // mappings.
        Gui().GUIKeyboardMappings->DisableEscapeKeyUsage();
        Dismiss();
    }
}

void GUILowMemorySetttings::CheckMemorySettings(Continuation continueAction) {
    // With the map and the screen effects both off there is nothing to warn about, however little
    // memory there is. Either one being on is enough for a warning on a device with 1024 megabytes
    // or less.
    const bool frugal = !Main::mapEnabled() && !ScreenPostProcessor::Enabled();
    RunOrRaise(GUILowMemoryPopup::HasAmpleMemory() || frugal, std::move(continueAction));
}

void GUILowMemorySetttings::Draw() {
    // The message is the shared status text, so it must be set before this popup is drawn. The
    // warning can always be ignored.
    DrawWarning(*LowMemorySettings_Layout::Instance, Main::statusText.Value(), "Mobile.Ignore");
}

bool GUIPlayerAndGameModeMismatch::CheckMismatch(int playerGameMode, int worldGameMode) {
    const bool journeyCharacter = playerGameMode == PlayerDifficultyID::Creative;
    // Raised when exactly one of the two is of the journey kind. Two journey sides or two others
    // give false, which also takes down an earlier popup.
    WarningDisplayed = journeyCharacter != (worldGameMode == GameModeID::Creative);
    messageText.clear();
    if (WarningDisplayed) {
        // The character's kind alone picks the message, because the world is known to be of the
        // opposite kind here.
        messageText = Language::GetTextValue(journeyCharacter ? "UI.PlayerIsCreativeAndWorldIsNotCreative"
                                                              : "UI.PlayerIsNotCreativeAndWorldIsCreative");
    }
    return WarningDisplayed;
}

void GUIPlayerAndGameModeMismatch::Draw() {
    const PlayerAndGameModeMismatch_Layout& layout = *PlayerAndGameModeMismatch_Layout::Instance;
    // The popup's own navigator takes the focus in each frame, so the gamepad does not move
    // through the screen it replaces.
    TakeFocus(_inputController);
    RestartBatch();
    GUIPanel::Draw(layout.Backing);
    GUIPanel::Draw(layout.MenuDivider);
    if (DrawButton(layout.Back, Language::GetTextValue("UI.Back"), backScale) || PadBackReleased() ||
        EscapeReleased()) {
        Back();
    }
    GUIStringButton::DrawButton(layout.Status, messageText, statusScale);
    DrawGameTips(layout.GameTip);
}

void GUIPlayerAndGameModeMismatch::Back() {
    WarningDisplayed = false;
    messageText.clear();
    // The first user goes back to choose another world; users with any other index go back to
    // choose another character.
    GoTo(Deref(LocalUser::Active).UserIndex != 0 ? MenuModes::PlayerSelect : MenuModes::WorldSelect,
         SoundID::MenuClose);
}

} // namespace sod
