// Playing together with other processes on this machine.
#include "framework/platform/users/LocalUser.h"
#include "framework/services/NetMode.h"
#include "game/net/HostedGame.h"
#include "game/net/Netplay.h"
#include "game/player/PlayerPool.h"
#include "game/player/files/PlayerFileData.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Multiplayer.h"
#include "game/state/WorldInfo.h"
#include "playtest/Crowd.h"
#include "playtest/Verbs.h"

namespace sod::playtest {
namespace {

void Host(Session&, const Command& command) {
    Netplay::ListenPort = command.Int(0);
    if (!Main::OpenToOthers()) {
        throw ScriptFailure(Main::statusText.Value());
    }
}

void SetHostPort(Session&, const Command& command) {
    Main::HostPort = command.Int(0);
}

void TakeCharacter(std::string_view name) {
    const auto character = std::make_shared<Player>();
    character->name = name;
    PlayerFileData::CreateAndSave(character)->SetAsActive();
}

void StartJoining(Session& session, const Command& command) {
    session.StepUntil([] { return !Main::showSplash; }, 3600, "the end of the splash screen");
    TakeCharacter(command.Word(1));
    Netplay::SetRemoteIP("127.0.0.1");
    Netplay::ListenPort = command.Int(0);
    Netplay::ServerPassword = command.Has(2) ? command.Word(2) : "";
    Main::autoPass = true;
    Netplay::StartTcpClient();
}

void Join(Session& session, const Command& command) {
    StartJoining(session, command);
    const auto start = std::chrono::steady_clock::now();
    session.StepUntil([] { return Netplay::Connection.State == RemoteServer::kPlaying && !Main::gameMenu(); }, 1200,
                      "the server's world");
    const std::chrono::duration<double> time = std::chrono::steady_clock::now() - start;
    fmt::print("joined after {:.2f} s\n", time.count());
}

void Crowd(Session&, const Command& command) {
    constexpr std::string_view kManners[] = {"walking", "flooding", "deaf"};
    const int manners = command.Has(3) ? command.Choice(3, kManners) : 0;
    SendCrowd(command.Int(0), command.Int(1), command.Int(2), static_cast<CrowdManners>(manners));
}

constexpr Verb kVerbs[] = {
    {"host", "PORT", Host},
    {"host-port", "PORT", SetHostPort},
    {"join", "PORT NAME [PASSWORD]", Join},
    {"crowd", "PORT COUNT SECONDS [MANNERS]", Crowd},
    {"start-joining", "PORT NAME [PASSWORD]", StartJoining},
};

} // namespace

std::span<const Verb> NetworkVerbs() {
    return kVerbs;
}

} // namespace sod::playtest
