/*
 * Draws the front end's yes-or-no prompts and carries out the answer. A prompt's Draw runs once a
 * frame and gets Answer::None until a button, the gamepad or Escape settles the matter; then it
 * acts and moves to another menu mode. The deleting and resetting prompts go through Ask, while
 * the quit prompt calls DrawQuestion and DrawAnswers itself. What a prompt is about is read from
 * the shared selection both when drawing and when deleting, so that selection has to stay valid
 * while the prompt is up.
 */
#include "interface/menus/Confirmations.h"

#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "engine/Application.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/WorldFileData.h"
#include "game/saves/Preferences.h"
#include "game/saves/SaveLists.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/MenuState.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/layouts/DeleteDedicatedServer_Layout.h"
#include "interface/layouts/DeletePlayer_Layout.h"
#include "interface/layouts/DeleteWorld_Layout.h"
#include "interface/layouts/QuitConfirm_Layout.h"
#include "interface/layouts/ResetSettings_Layout.h"
#include "interface/menus/GUIMultiplayerLobby.h"
#include "interface/menus/GUIPlayerSelectMenu.h"
#include "interface/menus/GUISettings.h"
#include "interface/menus/GUIWorldSelectMenu.h"
#include "interface/menus/MenuControls.h"

namespace sod {

using namespace Menus;

// Has to come before DrawAnswers in a frame: the guard must run before the buttons exist, or they
// could take the release of the press that opened the prompt.
void GUIConfirmation::DrawQuestion(const Panel_Layout& backing, const Panel_Layout& divider,
                                   const StringButton_Layout& prompt, std::string_view question) {
    _earlyPresses.Draw();
    RestartBatch();
    TakeFocus(_controller);
    GUIPanel::Draw(backing);
    GUIPanel::Draw(divider);
    GUIStringButton::DrawButton(prompt, question, _promptScale);
}

GUIConfirmation::Answer GUIConfirmation::DrawAnswers(const TransactionButton_Layout& yes, std::string_view yesKey,
                                                     const TransactionButton_Layout& no) {
    AddSelectHint();
    AddHint(UIAction(LinkedControlType::Action2), MenuText::Cancel);
    const bool agreed = DrawButton(yes, Language::GetTextValue(yesKey), _yesScale);
    // The button stands left of the ||, so it is drawn in the frame of a gamepad "back" too.
    // Neither answer is acted on until both buttons have been drawn.
    const bool declined =
        DrawButton(no, Language::GetTextValue(MenuText::Cancel), _noScale, false, true) || PadBackReleased();
    // With the settings on top the buttons are still drawn, but their answers are dropped.
    if (Gui().GUISettings->Visible()) {
        return Answer::None;
    }
    return agreed ? Answer::Yes : declined ? Answer::No : Answer::None;
}

template <class Layout>
GUIConfirmation::Answer GUIConfirmation::AskToDelete(const Layout& layout, const std::string& name) {
    return Ask(layout, Language::GetTextValue("UI.DeletePrompt", name), MenuText::Delete);
}

// Fits any layout that has Backing, MenuDivider, DeletePrompt, Yes and No. The body can stay in
// this source file because the prompts that use it are all below; a use from elsewhere would not
// link.
template <class Layout>
GUIConfirmation::Answer GUIConfirmation::Ask(const Layout& layout, std::string_view question, std::string_view yesKey) {
    DrawQuestion(layout.Backing, layout.MenuDivider, layout.DeletePrompt, question);
    const Answer answer = DrawAnswers(layout.Yes, yesKey, layout.No);
    // Escape counts as No, even over a Yes from the same frame, and is used up here so that it
    // does nothing further.
    if (EscapeReleased()) {
        Gui().GUIKeyboardMappings->DisableEscapeKeyUsage();
        return Answer::No;
    }
    return answer;
}

void GUIQuitConfirm::Open() {
    Main::menuMode() = MenuModes::QuitConfirm;
}

void GUIQuitConfirm::Draw() {
    const QuitConfirm_Layout& layout = *QuitConfirm_Layout::Instance;
    DrawQuestion(layout.Backing, layout.MenuDivider, layout.Status, Language::GetTextValue("Mobile.QuitPrompt"));
    const Answer answer = DrawAnswers(layout.Quit, "Mobile.Quit", layout.Back);
    if (answer == Answer::Yes) {
        engine::Application::RequestQuit();
    } else if (answer == Answer::No || EscapePressed()) {
        Back();
    }
}

void GUIQuitConfirm::Back() {
    GoTo(MenuModes::Title, SoundID::MenuClose);
}

// The list is indexed without a check, so a player must be selected whenever this is drawn.
void GUIDeletePlayer::Draw() {
    const Answer answer = AskToDelete(*DeletePlayer_Layout::Instance, Main::PlayerList()[Main::selectedPlayer]->Name);
    if (answer == Answer::Yes) {
        Delete();
    } else if (answer == Answer::No) {
        Back();
    }
}

// The player is erased before the select menu is asked to deal with an empty list, so that it sees
// the list without them.
void GUIDeletePlayer::Delete() {
    Main::ErasePlayer(Main::selectedPlayer);
    GoTo(MenuModes::PlayerSelect, SoundID::MenuOpen);
    Gui().GUIPlayerSelectMenu->CreateIfEmpty();
}

void GUIDeletePlayer::Back() {
    GoTo(MenuModes::PlayerSelect, SoundID::MenuClose);
}

void GUIDeleteWorld::Draw() {
    const Answer answer = AskToDelete(*DeleteWorld_Layout::Instance, Main::WorldList[Main::selectedWorld]->Name);
    if (answer == Answer::Yes) {
        Delete();
    } else if (answer == Answer::No) {
        Back();
    }
}

// Keeps the same order as the player's deletion: erase, change the page, then see to an empty
// list.
void GUIDeleteWorld::Delete() {
    Main::EraseWorld(Main::selectedWorld);
    GoTo(MenuModes::WorldSelect, SoundID::MenuOpen);
    Gui().GUIWorldSelectMenu->CreateIfEmpty();
}

void GUIDeleteWorld::Back() {
    GoTo(MenuModes::WorldSelect, SoundID::MenuClose);
}

void GUIDeleteDedicatedServer::Draw() {
    const std::string& name = Gui().GUIMultiplayerLobby->ActiveServer().WorldName;
    const Answer answer = Ask(*DeleteDedicatedServer_Layout::Instance,
                              Language::GetTextValue("Mobile.RemoveServerList", name), "Mobile.Remove");
    if (answer == Answer::Yes) {
        Delete();
    } else if (answer == Answer::No) {
        Back();
    }
}

void GUIDeleteDedicatedServer::Delete() {
    // A copy, so that the address and port stay good whatever the deletion does to the lobby's own
    // entry.
    const GUIMultiplayerLobby::ServerInformation server = Gui().GUIMultiplayerLobby->ActiveServer();
    // The last game may have been a local one, whose address is never remembered.
    Main::LocalModeServer = false;
    Netplay::deleteDedicatedServer(server.ServerIPText, server.ServerPort);
    Back();
}

void GUIDeleteDedicatedServer::Back() {
    // Delete ends here as well, so the lobby is started up again after the server has gone.
    Gui().GUIMultiplayerLobby->StartupDedicated();
    GoTo(MenuModes::Lobby, SoundID::MenuClose);
}

void GUIResetSettings::Draw() {
    // Needed before Ask, since DrawAnswers gives no answer while the settings are visible. They
    // come back below on either answer.
    Gui().GUISettings->SetVisible(false);
    const Answer answer =
        Ask(*ResetSettings_Layout::Instance, Language::GetTextValue("Mobile.ResetSettingsPrompt"), "Mobile.Reset");
    if (answer == Answer::None) {
        return;
    }
    if (answer == Answer::Yes) {
        Main::ResetSettings();
    }
    Gui().GUISettings->SetVisible(true);
    GoTo(MenuModes::Blank, SoundID::MenuClose);
}

} // namespace sod
