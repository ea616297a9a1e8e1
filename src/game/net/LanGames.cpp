#include "game/net/LanGames.h"

#include "base/core/Clock.h"
#include "engine/net/Datagrams.h"
#include "framework/platform/QelPlatform.h"
#include "framework/platform/sessions/MPSession.h"
#include "framework/platform/sessions/MPSessionManager.h"
#include "framework/platform/users/PlatformUser.h"
#include "game/entities/WorldFileData.h"
#include "game/net/ServerAutoFinder.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "game/state/WorldInfo.h"

namespace sod {
namespace {

constexpr int kMagic = 1010;
constexpr TimeSpan kAnnouncementPause = TimeSpan::FromSeconds(1);

std::unique_ptr<engine::BroadcastSender> broadcastClient;
TimeSpan nextAnnouncement{};

std::mutex tempResultsLock;
List<ServerAutoFinder::SearchServerResult> TempResults;
std::unique_ptr<engine::DatagramListener> broadcastPort;
TimeSpan nextListUpdate;

void FillSession() {
    if (MPSessionManager::Instance == nullptr || !MPSessionManager::Instance->CurrentSession) {
        return;
    }
    MPSession& session = *MPSessionManager::Instance->CurrentSession;
    const HostInformation host = HostInformation::Current();
    session.SetState(LobbyState::InProgress);
    session.SetMetaData({.WorldName = host.worldName,
                         .ServerPort = host.port,
                         .WorldXSize = host.worldWidth,
                         .NumberOfPlayers = 1,
                         .MaxPlayers = host.maxPlayers,
                         .GameMode = host.gameMode,
                         .Corruption = !host.crimson,
                         .HardMode = Deref(Main::ActiveWorldFileData).IsHardMode,
                         .HostName = host.hostName,
                         .InviteOnly = session.GetMetaData().InviteOnly});
}

/// On the network thread.
void Hear(std::span<const std::uint8_t> packet, const std::string& address) {
    constexpr int kMostGames = 200;
    const std::optional<GameAnnouncement> heard = GameAnnouncement::Read(packet);
    if (!heard) {
        return;
    }
    const std::scoped_lock lock(tempResultsLock);
    const auto known = std::ranges::find_if(TempResults, [&](const ServerAutoFinder::SearchServerResult& result) {
        return result.ServerAddress == address && result.ServerPort == heard->host.port;
    });
    if (known != TempResults.end()) {
        known->LastRecieved = Clock::Now();
        known->NumberOfPlayers = heard->host.players;
    } else if (TempResults.Count() < kMostGames) {
        TempResults.Add({.WorldName = heard->host.worldName,
                         .ServerAddress = address,
                         .ServerPort = heard->host.port,
                         .LastRecieved = Clock::Now(),
                         .WorldXSize = heard->host.worldWidth,
                         .NumberOfPlayers = heard->host.players,
                         .MaxPlayers = heard->host.maxPlayers,
                         .GameMode = heard->host.gameMode,
                         .Corruption = !heard->host.crimson,
                         .HardMode = heard->hardMode,
                         .HostName = heard->host.hostName,
                         .SourceSession = nullptr});
    }
}

} // namespace

std::vector<std::uint8_t> GameAnnouncement::Write() const {
    BinaryWriter writer;
    writer.WriteInt32(kMagic);
    host.Write(writer);
    writer.WriteBoolean(hardMode);
    return writer.ToArray();
}

std::optional<GameAnnouncement> GameAnnouncement::Read(std::span<const std::uint8_t> packet) {
    try {
        BinaryReader reader(packet);
        if (reader.ReadInt32() != kMagic) {
            return std::nullopt;
        }
        GameAnnouncement announcement{.host = HostInformation::Read(reader)};
        // Older games say nothing of this.
        announcement.hardMode = reader.Remaining() > 0 && reader.ReadBoolean();
        return announcement;
    } catch (const std::exception&) {
        return std::nullopt;
    }
}

void Netplay::StartBroadCasting() {
    StopBroadCasting();
    FillSession();
    if (Main::worldName.empty()) {
        Log::Error("World name is bad");
    }
    try {
        broadcastClient = std::make_unique<engine::BroadcastSender>();
    } catch (const std::exception& failure) {
        Log::Warning("The game will not be found on the local network: {}", failure.what());
    }
}

void Netplay::StopBroadCasting() {
    broadcastClient.reset();
}

void Netplay::AnnounceGame() {
    if (!broadcastClient || Clock::Now() < nextAnnouncement) {
        return;
    }
    nextAnnouncement = Clock::Now() + kAnnouncementPause;
    if (MPSessionManager::Instance != nullptr && MPSessionManager::Instance->CurrentSession) {
        MPSessionManager::Instance->CurrentSession->UpdatePlayerCount(Netplay::CountPlayers());
    }
    const GameAnnouncement announcement{HostInformation::Current(), Deref(Main::ActiveWorldFileData).IsHardMode};
    broadcastClient->Send(announcement.Write(), GameAnnouncement::kPort);
}

namespace ServerAutoFinder {
namespace {

void AddFriendGames(List<SearchServerResult>& results) {
    const auto friends = PlatformUser::GetFriends();
    if (MPSessionManager::Instance == nullptr || !friends) {
        return;
    }
    for (const std::shared_ptr<MPSession>& session : MPSessionManager::Instance->FindUserSessions(*friends)) {
        const MPSessionMetaData& data = session->GetMetaData();
        if (data.InviteOnly || data.NumberOfPlayers < 1) {
            continue;
        }
        results.Add({.WorldName = data.WorldName,
                     .ServerAddress = data.ServerAddress,
                     .ServerPort = data.ServerPort,
                     .WorldXSize = data.WorldXSize,
                     .NumberOfPlayers = data.NumberOfPlayers,
                     .MaxPlayers = data.MaxPlayers,
                     .GameMode = data.GameMode,
                     .Corruption = data.Corruption,
                     .HardMode = data.HardMode,
                     .HostName = data.HostName,
                     .SourceSession = session});
    }
}

} // namespace

void StartSearching() {
    StopSearching();
    if (QelPlatform::IsCurrentPlatform(QelPlatformType::Switch)) {
        return;
    }
    try {
        broadcastPort = std::make_unique<engine::DatagramListener>(GameAnnouncement::kPort, Hear);
    } catch (const std::exception& failure) {
        Log::Warning("Games on the local network cannot be heard: {}", failure.what());
    }
}

void StopSearching() {
    broadcastPort.reset();
    const std::scoped_lock lock(tempResultsLock);
    TempResults.Clear();
    Results.Clear();
}

void UpdateResults() {
    constexpr TimeSpan kPause = TimeSpan::FromSeconds(0.5);
    constexpr double kSilence = 10;
    const TimeSpan now = Clock::Now();
    if (now < nextListUpdate) {
        return;
    }
    nextListUpdate = now + kPause;
    {
        const std::scoped_lock lock(tempResultsLock);
        TempResults.RemoveAll(
            [&now](const SearchServerResult& result) { return (now - result.LastRecieved).TotalSeconds() > kSilence; });
        Results = TempResults;
    }
    AddFriendGames(Results);
}

} // namespace ServerAutoFinder
} // namespace sod
