/*
 * Runs the first screen of the front end. Each draw first puts the play mode back to single
 * player, then draws the footer and six buttons and acts at once on the one that was clicked. Most
 * choices move on by setting the menu mode; settings, achievements and the quit question are
 * opened through their own menu objects. The multiplayer flag set by a click survives because the
 * reset comes earlier in the same draw.
 */
#include "interface/menus/GUIMainMenu.h"

#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/platform/QelPlatform.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/services/NetMode.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/WorldFileData.h"
#include "game/saves/SaveLists.h"
#include "game/saves/world/WorldEntry.h"
#include "game/saves/world/WorldFile.h"
#include "game/state/InterfaceState.h"
#include "game/state/MenuState.h"
#include "game/state/Multiplayer.h"
#include "game/state/TutorialLevel.h"
#include "game/state/WorldInfo.h"
#include "game/world/liquid/Liquid.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/layouts/MainMenu_Layout.h"
#include "interface/menus/Confirmations.h"
#include "interface/menus/GUIAchievementsMenu.h"
#include "interface/menus/GUIPlayerSelectMenu.h"
#include "interface/menus/GUISettings.h"
#include "interface/menus/GUISettingsOverlay.h"
#include "interface/menus/MenuControls.h"
#include "render/sky/SkyManager.h"

namespace sod {

using namespace Menus;

namespace {

/// No button answers while the picture is still darker than this.
constexpr int kDeafFadeCounter = 90;

/// Whoever is here has yet to choose how to play.
void StartOver() {
    Main::menuMultiplayer = false;
    Main::menuServer = false;
    Main::netMode = Main::kSinglePlayer;
    Main::Quitting() = false;
}

void DrawFooter(const MainMenu_Layout& layout) {
    const XNAEmberRunner& runner = Deref(XNAEmberRunner::_instance);
    GUIString::Draw(layout.Copyright, Language::GetTextValue(layout.CopyrightText));
    Main::UIStringBuilder = runner.ReleaseVersion + std::to_string(runner.BuildNumber);
    GUIString::DrawUnwrapped(layout.VersionNumber, Main::UIStringBuilder);
}

void OpenCharacterList() {
    // A character left pending from an earlier visit is dropped before the list is loaded, so it
    // cannot be taken for the new choice.
    Main::pendingCharacterSelect = nullptr;
    Main::LoadPlayers();
    Main::menuMode() = MenuModes::PlayerSelect;
    Gui().GUIPlayerSelectMenu->allowItemClicking = false;
    Gui().GUIPlayerSelectMenu->CreateIfEmpty();
}

void OpenSettings() {
    Gui().GUISettings->SetVisible(true);
    Gui().GUISettingsOverlay->SetCategory(GUISettingsOverlay::Category::General);
    // Marks the press as used, so that a button still held down does not count as a fresh click on
    // the settings.
    Main::mouseLeftRelease() = false;
}

void OpenCredits() {
    Main::menuMode() = MenuModes::Credits;
    // The menu mode changes even if no such sky is registered; the lookup keeps an unknown name
    // from being activated.
    if (SkyManager& skies = Deref(SkyManager::Instance); skies.Find("CreditsRoll") != nullptr) {
        skies.Activate("CreditsRoll");
    }
}

} // namespace

void GUIMainMenu::Draw() {
    MainMenu_Layout& layout = *MainMenu_Layout::Instance;
    // This has to come before the buttons are drawn, since they read the mouse state changed here.
    if (Main::fadeCounter > kDeafFadeCounter) {
        Main::mouseLeft() = false;
        Main::mouseLeftRelease() = true;
    }
    // Built on the first draw and then kept. It holds pointers to the layout's buttons, so those
    // must outlive it.
    if (!_controllerList) {
        _controllerList.emplace(true, true,
                                List<TransactionButton_Layout*>{&layout.Singleplayer, &layout.Multiplayer,
                                                                &layout.Tutorial, &layout.Achievements, &layout.Credits,
                                                                &layout.Settings});
    }
    Navigation().CurrentNavigationItem = &*_controllerList;
    // Cleared on each draw, so that a tutorial that was left does not mark the next game as one.
    // StartTutorial sets it again later in the same draw.
    TutorialLevel::Instance().Enabled = false;
    RestartBatch();
    StartOver();
    DrawFooter(layout);
    GUIPanel::Draw(layout.Backing);
    AddSelectHint();

    int drawn = 0;
    const auto clicked = [&](const TransactionButton_Layout& button, const char* key) {
        // Each call takes the next scale, so a button keeps its own only while the calls come in
        // the same order on each draw. A seventh button needs a longer array, and a call that is
        // skipped would shift the scales of those after it.
        const bool pressed = DrawButton(button, Language::GetTextValue(key), _scales[drawn++],
                                        Gui().GUISettings->Visible(), PadActive());
        if (pressed) {
            SoundEngine::PlaySound(SoundID::MenuOpen);
        }
        return pressed;
    };
    if (clicked(layout.Singleplayer, MenuText::SinglePlayer)) {
        OpenCharacterList();
    }
    if (clicked(layout.Multiplayer, MenuText::Multiplayer)) {
        SelectMultiplayer();
    }
    if (clicked(layout.Achievements, MenuText::Achievements)) {
        Gui().GUIAchievementsMenu->Open(GUIAchievementsMenu::BackTo::FrontEnd, -1);
    }
    if (clicked(layout.Tutorial, "Mobile.TutorialFrontend")) {
        StartTutorial();
    }
    if (clicked(layout.Settings, MenuText::Settings)) {
        OpenSettings();
    }
    if (clicked(layout.Credits, "UI.Credits")) {
        OpenCredits();
    }

    // Escape and the pad's back button ask about quitting on mobile platforms only.
    if ((EscapePressed() || PadBackReleased()) && QelPlatform::IsCurrentPlatform(QelPlatformType::Mobile)) {
        Gui().GUIKeyboardMappings->DisableEscapeKeyUsage();
        SoundEngine::PlaySound(SoundID::MenuOpen);
        Gui().GUIQuitConfirm->Open();
    }
}

// Resets the liquids and then goes the guest's way; a caller of JoinAsGuest gets the character
// list without that reset.
void GUIMainMenu::SelectMultiplayer() {
    Liquid::ReInit();
    JoinAsGuest();
}

// The flag is what tells this path from single player, as both open the same character list.
void GUIMainMenu::JoinAsGuest() {
    Main::menuMultiplayer = true;
    OpenCharacterList();
}

void GUIMainMenu::StartTutorial() {
    // The tutorial skips both selection lists: player and world are loaded and made active here.
    // Both must be in place before playWorld, and the player slot is set to 0 before the player is
    // loaded.
    DropFocus(*_controllerList);
    TutorialLevel::Instance().Enabled = true;
    TutorialLevel::Instance().Begin();
    Main::pendingCharacterSelect = nullptr;
    Main::myPlayer() = 0;
    Deref(Player::LoadTutorialPlayer()).SetAsActive();
    Deref(WorldFile::GetTutorialMetadata()).SetAsActive();
    Main::menuMode() = MenuModes::Status;
    WorldGen::playWorld();
}

} // namespace sod
