/*
 * Shows the last page before hosting, with the player limit, the password and the buttons to play
 * or go back. The limit and the password live in Main and Netplay, where starting the server finds
 * them. While the password is being typed, one flag disables the other controls and an input
 * blocker covers the page; entering and closing the edit must therefore stay paired. HostServer
 * sets up the session and the connection before it runs the server.
 */
#include "interface/menus/GUIMultiplayerHost.h"

#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/platform/sessions/MPSessionManager.h"
#include "game/entities/WorldFileData.h"
#include "game/net/HostedGame.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "game/state/WorldInfo.h"
#include "interface/layouts/MultiplayerHost_Layout.h"
#include "interface/menus/GUIMultiplayerLobby.h"
#include "interface/menus/creation/FormFields.h"
#include "interface/overlays/TextInput.h"

namespace sod {

using namespace Menus;

namespace {

MultiplayerHost_Layout& Layout() {
    return *MultiplayerHost_Layout::Instance;
}

// Play stays disabled without this, since HostServer takes the path of the chosen world.
bool HasNamedWorld() {
    return Main::ActiveWorldFileData && !Main::ActiveWorldFileData->Name.empty();
}

} // namespace

void GUIMultiplayerHost::Draw() {
    MultiplayerHost_Layout& layout = Layout();
    RestartBatch();
    TakeFocus(_controllerInput);
    GUIPanel::Draw(layout.Backing);
    GUIPanel::Draw(layout.MenuDivider);
    DrawMaxPlayers();
    DrawMainButtons();
    GUIStringButton::DrawButton(layout.Title, Language::GetTextValue("Mobile.MultiplayerLocalTitle"), TitleScale);
    // Comes last, so that the edit box lies over the rest of the page.
    DrawPassword();
}

void GUIMultiplayerHost::DrawMaxPlayers() {
    const MaxPlayersSlider_Layout& layout = Layout().MaxPlayers;
    int& focus = _controllerInput.selectionIndex;
    // The limit is shared state and may arrive from elsewhere, so it is brought into range before
    // the slider is placed: 16 becomes 8.
    Main::maxNetPlayers = Clamp(Main::maxNetPlayers, MinLocalMPPlayers, MaxLocalMPPlayers);
    // At rest the slider follows the number; during a drag the number follows the slider. Placing
    // it from the rounded number in mid-drag would make it jump under the finger.
    if (!dragState.wasDragging) {
        maxPlayerScale = GUISlider::CalculateValue(Main::maxNetPlayers, MinLocalMPPlayers, MaxLocalMPPlayers);
    }

    const bool focused = PadActive() && focus == GUIControllerTwoFieldForm::FirstField;
    GUITransactionButton::Draw(layout.Title, nullptr, Language::GetTextValue("Mobile.MaxPlayers"),
                               editingServerPassword, maxPlayersTitleScale, dragState.wasDragging, focused);
    dragState.wasDragging = GUISlider::Draw(layout.Option, editingServerPassword, maxPlayerScale, dragState, {},
                                            dragState.wasDragging || focused, MinLocalMPPlayers, MaxLocalMPPlayers);
    GUIString::Draw(layout.Value, fmt::format("{}/{}", Main::maxNetPlayers, MaxLocalMPPlayers));
    if (dragState.wasDragging) {
        Main::maxNetPlayers = Clamp(GUISlider::ScaleValue(maxPlayerScale, MinLocalMPPlayers, MaxLocalMPPlayers),
                                    MinLocalMPPlayers, MaxLocalMPPlayers);
    }
    // A pointer over the title or a drag takes the focus along, so that a pad picked up later goes
    // on from there.
    if (!PadActive() &&
        (dragState.wasDragging || GUITransactionButton::GetPickRegion(layout.Title).Contains(Pointer()))) {
        focus = GUIControllerTwoFieldForm::FirstField;
        Navigation().UpdateCursorPosition();
    }
}

void GUIMultiplayerHost::DrawMainButtons() {
    MultiplayerHost_Layout& layout = Layout();
    if (DrawActionButton(UIAction(LinkedControlType::Action4), layout.Host, Language::GetTextValue("UI.Play"),
                         joinButtonScale, editingServerPassword || !HasNamedWorld())) {
        HostServer();
    }
    // Escape does not pass through the button and its disabled state, so the typing check has to
    // stand outside both. Otherwise Escape during an edit would also leave the page.
    if ((DrawActionButton(UIAction(LinkedControlType::Action2), layout.Back, Language::GetTextValue(MenuText::Back),
                          backButtonScale, editingServerPassword) ||
         EscapeReleased()) &&
        !editingServerPassword) {
        Back();
    }
}

void GUIMultiplayerHost::DrawPassword() {
    MultiplayerHost_Layout& layout = Layout();
    const TextField field{layout.Password, layout.ServerPasswordTitle, layout.ServerPasswordEdit,
                          layout.Greyout,  "Mobile.Password",          true};
    // The blocker answers for the whole screen, so it is lifted while the field itself reads
    // input.
    _optionsBlocker.SetActive(false);
    const bool clicked =
        field.DrawButton(Netplay::ServerPassword, "Mobile.PasswordEmpty", editingServerPassword, passwordScale);
    field.DrawTitle();
    field.AddHintWhenOver();
    if (!editingServerPassword) {
        if (clicked) {
            SoundEngine::PlaySound(SoundID::MenuTick);
            EnterServerPassword();
        }
        return;
    }

    // Typing changes a copy. The real password is replaced on confirmation alone, so an edit that
    // ends otherwise leaves it as it was.
    const TextField::Outcome outcome = field.Edit(_password, clicked, 0);
    if (outcome == TextField::Outcome::Confirmed) {
        Netplay::ServerPassword = _password;
    }
    if (outcome != TextField::Outcome::Typing) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        CloseServerPasswordEdit();
    }
    // Covers the slider and the buttons, which are drawn before this point in the next pass.
    _optionsBlocker.SetActive(true);
}

void GUIMultiplayerHost::EnterServerPassword() {
    Main::clrInput();
    editingServerPassword = true;
    _password = Netplay::ServerPassword;
    // Returning true for each point makes the blocker cover the whole screen.
    _optionsBlocker.Register([](Vector2) { return true; });
    _controllerInput.serverPasswordActive = true;
}

void GUIMultiplayerHost::CloseServerPasswordEdit() {
    Main::CloseKeyboard();
    editingServerPassword = false;
    _optionsBlocker.Unregister();
    _controllerInput.serverPasswordActive = false;
}

void GUIMultiplayerHost::HostServer() {
    constexpr bool kInviteOnly = false;
    SoundEngine::PlaySound(SoundID::MenuOpen);
    DropFocus(_controllerInput);
    // The session, the loopback address and the port are set first, because RunDedServ starts from
    // them. The status text is also ready by then, for the wait that follows.
    Main::LocalModeServer = true;
    Deref(MPSessionManager::Instance).BeginHosting(kInviteOnly);
    Netplay::SetRemoteIP("127.0.0.1");
    Netplay::ListenPort = Main::HostPort;
    Main::autoPass = true;
    Main::statusText = Language::GetTextValue(MenuText::OpeningGates);
    Main::RunDedServ(Main::worldPathName(), Netplay::ServerPassword);
}

void GUIMultiplayerHost::Back() {
    // Starts the search for games again and selects the local tab. With a session still pending,
    // the way back leads to the character list instead of the lobby.
    Gui().GUIMultiplayerLobby->Startup();
    GoTo(Deref(MPSessionManager::Instance).PendingSession ? MenuModes::PlayerSelect : MenuModes::Lobby,
         SoundID::MenuClose);
}

} // namespace sod
