/*
 * Drives the screens of a connection: its status, the password prompt and the wait for an invited
 * session. The draw methods also read input and move between screens through the menu mode. Giving
 * up goes through Quit, which flags the disconnect, asks a hosted server to stop and leaves the
 * waiting to a worker thread. Once no server runs or boots here, the worker has ReturnToMenus run
 * on the main thread, which picks the title, the character list, the lobby or the address prompt.
 * Progress and failure are read from shared state in Netplay and Main.
 */
#include "interface/menus/GUINetPlayStatusMenu.h"

#include "content/ids/MessageID.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/platform/sessions/MPSessionManager.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/services/NetMode.h"
#include "game/entities/PlayerFileData.h"
#include "game/saves/Company.h"
#include "game/saves/world/WorldWorkers.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Multiplayer.h"
#include "game/state/NetMessage.h"
#include "game/state/Netplay.h"
#include "game/state/UserSettings.h"
#include "game/state/WorldInfo.h"
#include "interface/layouts/ErrorScreen_Layout.h"
#include "interface/layouts/NetPlayStatusMenu_Layout.h"
#include "interface/layouts/WorldName_Layout.h"
#include "interface/menus/GUIMultiplayerLobby.h"
#include "interface/menus/GUIPlayerSelectMenu.h"
#include "interface/menus/NoticeText.h"
#include "interface/menus/creation/FormFields.h"
#include "interface/overlays/TextInput.h"

namespace sod {

using namespace Menus;

namespace {

// A server that is still booting counts too; with the running flag alone, the wait in QuitCallBack
// could end before the server has come up.
bool HostsHere() {
    return Netplay::IsServerRunning || Main::serverBootupInProgress;
}

/// Back to where the user chose the game, or to the title if the connection was lost.
void ReturnToMenus() {
    // Reads and clears the flag in one step, so that the next connection does not start out as
    // lost.
    const bool lost = Netplay::LostConnection.exchange(false);
    Main::netMode = Main::kSinglePlayer;
    if (lost) {
        Main::menuMode() = MenuModes::Title;
        return;
    }
    GUIMultiplayerLobby& lobby = *Gui().GUIMultiplayerLobby;
    const GUIMultiplayerLobby::ItemSelection tab = lobby.CurrentSelection;
    // True if the address was typed by hand: the tab for dedicated servers, an address other than
    // the default, and a lobby whose last draw led to the address prompt. A server picked from the
    // list leads back to the lobby instead.
    const bool typedAddress = tab == GUIMultiplayerLobby::ItemSelection::Dedicated && Main::getIP != Main::defaultIP &&
                              lobby.previousMenu == MenuModes::Join;
    // Choosing the character again leads to the lobby's first tab.
    Gui().GUIPlayerSelectMenu->RefreshPlayers();
    if (!Main::ActivePlayerFileData()->Player()) {
        // They have died for good.
        Main::menuMode() = MenuModes::PlayerSelect;
        return;
    }
    if (typedAddress) {
        lobby.Shutdown();
    } else {
        lobby.Startup();
    }
    // The tab was noted before the calls above, as they can move the lobby to another one, and is
    // put back after them.
    lobby.CurrentSelection = tab;
    Main::menuMode() = typedAddress ? MenuModes::Join : MenuModes::Lobby;
}

} // namespace

void GUINetPlayStatusMenu::Draw() {
    NetPlayStatusMenu_Layout& layout = *NetPlayStatusMenu_Layout::Instance;
    Navigation().CurrentNavigationItem = nullptr;
    RestartBatch();

    const std::string status = Main::statusText.Value();
    const std::string lost = Language::GetTextValue("Net.LostConnection");
    // If the status is just the general text for a lost connection, it is drawn once as an
    // ordinary status, not as a heading with the same words below.
    const bool isLost = Netplay::LostConnection && status != lost;
    // A long one grows downwards, and takes the button along.
    const float growth = isLost ? NoticeGrowth(layout.ServerStatus, status) : 0;
    // The layout is one shared instance, so the shift must end with this scope; otherwise the
    // button would sink further on each draw.
    const ScopedValue below(layout.Cancel.Location.Y, layout.Cancel.Location.Y + growth);
    if (isLost) {
        // Half the growth is enough for text placed by its centre: with a growth of 40, the text
        // moves down 20 and the button 40, and the top edge stays where it was.
        const ScopedValue fromTop(layout.ServerStatus.Location.Y, layout.ServerStatus.Location.Y + growth / 2);
        GUIStringButton::DrawButton(layout.Status, lost, scale0);
        DrawNoticeText(layout.ServerStatus, status, scale1);
    } else {
        DrawNoticeText(layout.Status, status, scale0);
    }

    const bool stopping = !Netplay::Disconnect && HostsHere() && Main::forceServerShutdown;
    // The tests come before the draw call, so the button is neither drawn nor pressed while a
    // hosted server is stopping or in the Status mode. Escape is read apart from it below.
    const bool cancelled = !stopping && Main::menuMode() != MenuModes::Status &&
                           DrawActionButton(UIAction(LinkedControlType::Action2), layout.Cancel,
                                            Language::GetTextValue(MenuText::Cancel), scale2);
    // Whoever is leaving already would cut off what the host has yet to answer.
    if (cancelled || (EscapeReleased() && !Company::IsLeaving(*LocalUser::Active))) {
        Quit();
    }
}

// Also called by the password screen. A second call while the worker still waits does nothing, so
// the menus are left only once.
void GUINetPlayStatusMenu::Quit() {
    if (ThreadManager::IsThreadRunning(_quitting)) {
        return;
    }
    SoundEngine::PlaySound(SoundID::MenuClose);
    Netplay::DisconnectClientTransport();
    Netplay::Disconnect = true;
    Netplay::SignalDisconnect();
    Main::forceServerShutdown = true;
    // The user is taken here and handed to the worker, which loads that user's state before it
    // does anything else.
    LocalUser& user = Deref(LocalUser::Active);
    _quitting = ThreadManager::RunForUserCritical([this, &user] { QuitCallBack(user); }, &user);
}

void GUINetPlayStatusMenu::QuitCallBack(LocalUser& user) {
    user.LoadThreadstate();
    // Falls through at once if no game is hosted here; otherwise it looks again after each
    // millisecond of sleep, and can be ended while it waits.
    while (HostsHere()) {
        ThreadManager::CheckThreadTerminiate();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    WorldWorkers::OnMainThreadAs(user, ReturnToMenus);
}

// Reads the password only while the editing flag is set, and each way out clears that flag first.
// Escape gives up, Enter sends, and a disconnect in the meantime closes the keyboard; all three
// lead to the status screen.
void GUIMultiplayerServerRequestedPassword::Draw() {
    const WorldName_Layout& layout = *WorldName_Layout::Instance;
    RestartBatch();
    if (editingServerPassword) {
        editGetIP = ReadPrompt(layout.InputWorldName, Netplay::ServerPassword, 0, true);
        if (Main::inputTextEscape) {
            editingServerPassword = false;
            // Quit only starts the worker, so the status screen is shown until the worker has
            // brought the menus back.
            Gui().GUINetPlayStatusMenu->Quit();
            Main::menuMode() = MenuModes::NetStatus;
        } else if (Main::inputTextEnter) {
            editingServerPassword = false;
            // Stored before the message goes out, because SendData is not given the password as an
            // argument.
            Netplay::ServerPassword = editGetIP;
            NetMessage::SendData(MessageID::SendPassword);
            GoTo(MenuModes::NetStatus, SoundID::MenuOpen);
        } else if (Netplay::Disconnect) {
            // The server has not waited. The status screen says so.
            editingServerPassword = false;
            Main::CloseKeyboard();
            Main::menuMode() = MenuModes::NetStatus;
        }
    }
    DrawPrompt(layout.Title, Language::GetTextValue(MenuText::PasswordWanted), layout.InputWorldName,
               Main::HidePassword() ? Stars(editGetIP) : editGetIP);
}

void GUIMultiplayerWaitingHost::Draw() {
    ErrorScreen_Layout& layout = *ErrorScreen_Layout::Instance;
    MPSessionManager& sessions = Deref(MPSessionManager::Instance);
    Navigation().CurrentNavigationItem = nullptr;
    RestartBatch();
    GUIStringButton::DrawButton(layout.Status, Language::GetTextValue("Mobile.WaitingForHostToStart"), scale0);
    const bool back = DrawActionButton(UIAction(LinkedControlType::Action1), layout.Back,
                                       Language::GetTextValue(MenuText::Back), scale1);
    // A session that has vanished is treated like a press of Back. This test has to come first,
    // since the branch below dereferences the session.
    if (back || !sessions.PendingSession) {
        GoTo(MenuModes::Title, SoundID::MenuClose);
        Main::netMode = Main::kSinglePlayer;
        sessions.CancelPending();
    } else if (sessions.PendingSession->GetState() == LobbyState::InProgress) {
        JoinServer();
    }
}

// Needs a pending session, which Draw has checked. If ChooseServer refuses the address, the
// session stays pending, and the next draw tries again as long as it is in progress.
void GUIMultiplayerWaitingHost::JoinServer() {
    MPSessionManager& sessions = Deref(MPSessionManager::Instance);
    const ServerConnection server = sessions.PendingSession->GetServerConnection();
    Main::autoPass = false;
    if (Netplay::ChooseServer(server.address, server.port)) {
        Main::LocalModeServer = true;
        // Moves the session over and leaves the pending one null, so that it is no longer waited
        // for once the game starts.
        sessions.CurrentSession = std::exchange(sessions.PendingSession, nullptr);
        Main::StartClientGameplay();
    }
}

} // namespace sod
