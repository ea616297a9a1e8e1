// The client's side of a network game, from looking for the server to leaving it. Everything runs in the frames of
// the main thread.
#include "base/core/Clock.h"
#include "content/ids/MessageID.h"
#include "content/localization/Language.h"
#include "content/localization/LegacyTexts.h"
#include "engine/net/Transport.h"
#include "framework/content/ContentManager.h"
#include "framework/platform/sessions/MPSessionManager.h"
#include "framework/services/NetMode.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/PlayerCopies.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/PlayerSlots.h"
#include "game/entities/UnderWay.h"
#include "game/map/WorldMap.h"
#include "game/net/MessageBuffer.h"
#include "game/net/ServerAutoFinder.h"
#include "game/saves/Agreement.h"
#include "game/saves/Preferences.h"
#include "game/saves/SavesForPlay.h"
#include "game/saves/UnsavedFiles.h"
#include "game/saves/world/WorldEntry.h"
#include "game/sky/Cloud.h"
#include "game/state/GameplayUpdates.h"
#include "game/state/HostSigner.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Menu.h"
#include "game/state/Multiplayer.h"
#include "game/state/NetMessage.h"
#include "game/state/Netplay.h"
#include "game/state/UserSettings.h"
#include "game/state/Weather.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldSize.h"
#include "game/state/requests/InterfaceRequests.h"
#include "game/worldgen/pipeline/ClearWorld.h"

namespace sod::Netplay {
namespace {

constexpr TimeSpan kPatience = TimeSpan::FromSeconds(15);
constexpr TimeSpan kRetryPause = TimeSpan::FromMilliseconds(200);

enum class Phase { None, Connecting, Connected };

Phase phase = Phase::None;
TimeSpan connectingSince{};
TimeSpan nextAttempt{};

void ShowFailure(std::string_view key) {
    Main::statusText = Language::GetTextValue(key);
    Log::Message("{}", Main::statusText.Value());
}

/// Gives what to tell the player if that fails.
std::string SaveCharacter() {
    try {
        if (Main::SettingsSavePending()) {
            Main::SaveSettings();
        }
        if (const std::shared_ptr<PlayerFileData> entry = Main::ActivePlayerFileData(); entry->Player()) {
            Player::SavePlayer(*entry);
        }
        return "";
    } catch (const std::exception& failure) {
        Log::Error("Could not save the character: {}", failure.what());
        return Language::GetTextValue("Error.SaveFailed", failure.what());
    }
}

/// Takes the game back to the menus, whatever has ended it.
void EndJoinedGame() {
    phase = Phase::None;
    const bool isCutOff = !Main::gameMenu() && !Main::Quitting();
    if (isCutOff && !Agreement::HasEnded()) {
        Agreement::End();
    }
    if (Agreement::HasEnded() && Connection.Client) {
        // The character will know nothing of what the server has not heard of yet.
        Connection.Client->Abort();
    }
    DisconnectClientTransport();
    Log::Message("   Client loop Shutting down: ");
    if (MPSessionManager::Instance != nullptr) {
        MPSessionManager::Instance->LeaveCurrentSession();
    }
    if (isCutOff) {
        WorldGen::EndWorld();
        Main::menuMode() = MenuModes::NetStatus;
        // What was on its way would go into every file from the next game as well.
        TakeBackAll(Main::LocalPlayer());
        // The player still has to read why the game has ended, and not how the map was saved.
        const std::string reason = Main::statusText.Value();
        const ScopedValue keeping(UnsavedFiles::keepsFailures, true);
        const std::string failure = SaveCharacter();
        Agreement::Part();
        if (!failure.empty()) {
            Main::statusText = reason + "\n" + UnsavedFiles::Explain(failure);
            Main::menuMode() = MenuModes::Error;
        } else if (Agreement::HasHostSavedAtEnd()) {
            Main::statusText = reason + "\n" + Language::GetTextValue("Net.SavedAtEnd");
        } else {
            Main::statusText = reason;
        }
        Player::ClearPlayerTempInfo();
        if (Agreement::HasEnded()) {
            ReadCharacterAgain();
        }
    }
    // Also if the world was never entered: it has told of its weather all the same.
    WorldGen::ClearEvents();
    Main::maxNetPlayers = Main::maxPlayers;
    Main::ServerSideCharacter = false;
    Agreement::Reset();
    Deref(Main::ActivePlayerFileData()).TakeBack();
    NetMessage::buffer[MessageBuffer::kServerLink].Reset();
    Connection.IsActive = false;
    Connection.StatusCount = 0;
    Connection.StatusMax = 0;
    Connection.StatusText.clear();
    if (!Main::Quitting()) {
        Main::netMode = Main::kSinglePlayer;
    }
    OnDisconnect.Raise();
}

void TryToConnect() {
    // A server in this process may still be loading its world.
    if (Main::serverBootupInProgress && !Main::forceServerShutdown) {
        connectingSince = Clock::Now();
    }
    Connection.TimeOutTimer = 0;
    if (Deref(Connection.Client).Connected()) {
        phase = Phase::Connected;
    } else if (Connection.Client->Connecting() || Clock::Now() < nextAttempt) {
        return;
    } else if (Clock::Now() - connectingSince > kPatience) {
        ShowFailure("Mobile.ServerConnectTimeout");
        Disconnect = true;
    } else {
        nextAttempt = Clock::Now() + kRetryPause;
        Connection.Client->Connect(ServerIPText, ListenPort);
    }
}

/// The game goes on, whatever the others send. While joining there is nothing else to do.
void HandleMessages() {
    constexpr std::chrono::milliseconds kPlaying(8);
    constexpr std::chrono::milliseconds kJoining(100);
    const auto budget = Connection.State == RemoteServer::kPlaying ? kPlaying : kJoining;
    const auto deadline = std::chrono::steady_clock::now() + budget;
    Wickline::Message message;
    while (!Disconnect && Connection.Client && Connection.Client->GetNextMessage(message)) {
        if (message.eventType == Wickline::EventType::Data) {
            NetMessage::buffer[MessageBuffer::kServerLink].ProcessData(message.data);
        } else {
            Log::Message("{}", message.eventType == Wickline::EventType::Connected ? "Connected" : "Disconnected");
        }
        if (std::chrono::steady_clock::now() > deadline) {
            break;
        }
    }
}

/// The server is gone, and has not turned us out. If its world runs on or has gone back to its last save, that shows
/// when the two meet again (`Reunion`).
void LoseConnection() {
    Main::statusText = Language::GetTextValue("Net.LostConnection");
    LostConnection = true;
    if (!Main::gameMenu() && Agreement::IsHostClosing()) {
        Main::statusText = Language::GetTextValue("Net.HostHasEnded");
    }
    Log::Warning("{}", Main::statusText.Value());
    Disconnect = true;
}

void PrepareWorld() {
    WorldGen::worldCleared = false;
    Connection.State = RemoteServer::kClearsWorld;
    Main::cloudBGAlpha = Main::cloudBGActive >= 1 ? 1.0f : 0.0f;
    Main::windSpeedCurrent = Main::windSpeedTarget;
    Cloud::resetClouds();
    Main::cloudAlpha = Main::maxRaining;
    Main::ToggleGameplayUpdates(false);
    WorldGen::clearWorld();
    if (Main::mapEnabled()) {
        Main::Map().Load();
    }
}

void AskForTiles() {
    if (Main::loadMapLock()) {
        const float done = ToFloat(Main::loadMapLastX()) / ToFloat(Main::maxTilesX) * 100 + 1;
        Main::statusText = fmt::format("{} {}%", Lang::gen[GenText::DrawingMap].Value(), ToInt(done));
    } else if (WorldGen::worldCleared) {
        Connection.State = RemoteServer::kReceivesTiles;
        Player& me = Main::LocalPlayer();
        me.FindSpawn();
        NetMessage::SendData(MessageID::SpawnTileData, -1, -1, {}, me.SpawnX, me.SpawnY);
    }
}

void ShowTransfer() {
    if (Connection.StatusMax <= 0 || Connection.StatusText.empty()) {
        return;
    }
    if (Connection.StatusCount < Connection.StatusMax) {
        const float done = ToFloat(Connection.StatusCount) / ToFloat(Connection.StatusMax) * 100;
        Main::statusText = fmt::format("{}: {}%", Connection.StatusText, ToInt(done));
    } else {
        Main::statusText = Language::GetTextValue("Net.StatusComplete", Connection.StatusText);
        Connection.StatusText.clear();
        Connection.StatusMax = 0;
        Connection.StatusCount = 0;
    }
}

void AdvanceJoining() {
    if (!Deref(Connection.Client).Connected()) {
        // Its last words may have come only now: why we must leave, or that the world has been saved.
        if (Connection.Client->ReceiveQueueCount() == 0) {
            LoseConnection();
        }
        return;
    }
    Connection.IsActive = true;
    switch (Connection.State) {
    case RemoteServer::kConnected:
        Main::statusText = Language::GetTextValue("Net.FoundServer");
        Connection.State = RemoteServer::kSaidHello;
        NetMessage::SendData(MessageID::Hello);
        break;
    case RemoteServer::kKnowsWorld:
        PrepareWorld();
        break;
    case RemoteServer::kClearsWorld:
        AskForTiles();
        break;
    default:
        break;
    }
    ShowTransfer();
}

void Advance() {
    if (Disconnect) {
        EndJoinedGame();
    } else if (phase == Phase::Connecting) {
        TryToConnect();
    } else {
        HandleMessages();
        if (!Disconnect) {
            AdvanceJoining();
        }
    }
}

} // namespace

void StartTcpClient() {
    DisconnectClientTransport();
    Main::maxNetPlayers = Main::maxPlayers;
    NetRequests::ResetTraffic();
    Main::ServerSideCharacter = false;
    Player& me = Main::LocalPlayer();
    me.hostile = false;
    me.team = 0;
    me.clientClone(Main::clientPlayer);
    Main::EmptyOtherPlayerSlots();
    Main::netMode = Main::kClientOnly;
    Main::menuMode() = MenuModes::NetStatus;
    if (!Main::autoPass) {
        Main::statusText = Language::GetTextValue("Net.ConnectingTo", fmt::format("{}:{}", ServerIPText, ListenPort));
    }
    Agreement::Reset();
    // Not as the last game ends: its map may still be on its way to the disk.
    hostSigner.clear();
    // A game that was left before its world had loaded may have had something to say.
    ChatHelper::ClearDelayedMessagesCache();
    Disconnect = false;
    LostConnection = false;
    NetMessage::buffer[MessageBuffer::kServerLink].Reset();
    Connection = {};
    Connection.Client = std::make_shared<Wickline::Client>();
    phase = Phase::Connecting;
    connectingSince = Clock::Now();
    nextAttempt = {};
}

void UpdateClientNet() {
    if (IsServerRunning && Disconnect) {
        StopServer();
    }
    if (phase == Phase::None || ContentManager::AsyncLoadStillRequired()) {
        return;
    }
    try {
        Advance();
    } catch (const std::exception& failure) {
        Log::Warning("   Client loop Exception: {}", failure.what());
        Disconnect = true;
    }
}

} // namespace sod::Netplay
