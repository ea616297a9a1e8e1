// Hours of aimless play, and what must hold after them.
#include <limits>
#include <malloc.h>
#include <map>

#include "content/assets/AssetRepository.h"
#include "content/ids/MessageID.h"
#include "engine/Resources.h"
#include "framework/audio/SoundEffect.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/services/NetMode.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "playtest/RaisedFailures.h"
#include "playtest/Verbs.h"
#include "playtest/random/RandomPlayer.h"

namespace sod::playtest {
namespace {

/// Goes on after a failure, so that one run lists them all.
void PlayAtRandom(Session& session, const Command& command) {
    const RaisedFailures failures;
    const int errorsBefore = Log::Count(Log::Level::Error);
    const ScopedValue forgiving(session.forgivenErrors, std::numeric_limits<int>::max());

    RandomPlayer(session, command.Int(0)).Play(command.Int(1));

    const int errors = Log::Count(Log::Level::Error) - errorsBefore;
    if (errors > 0 || failures.Count() > 0) {
        throw ScriptFailure(fmt::format("{} errors were logged and {} failures raised", errors, failures.Count()));
    }
}

/// Zero under asan, which has an allocator of its own.
double HeapMegabytes() {
    const struct mallinfo2 heap = mallinfo2();
    return static_cast<double>(heap.uordblks + heap.hblkhd) / (1024 * 1024);
}

/// A sound is read when it is first played, and then stays.
void ReadAllSounds() {
    for (const std::string& file : engine::Resources::List("Sounds")) {
        Deref(Main::Assets).Request<SoundEffect>(file.substr(0, file.rfind('.')), AssetRequestMode::ImmediateLoad);
    }
}

/// A guest takes some 20 MB, and random play lets them go and come.
void ExpectFlatMemory(Session&, const Command& command) {
    /// By how many share the screen, and how many of them are in the world.
    static std::map<std::pair<int, int>, double> atFirst;
    static double growth = 0;
    if (atFirst.empty()) {
        ReadAllSounds();
    }
    const auto isPlaying = [](const auto& user) { return !user->GameState->gameMenu; };
    const std::pair users(UserManagement::LocalUsers.Count(),
                          ToInt(std::ranges::count_if(UserManagement::LocalUsers, isPlaying)));
    const double now = HeapMegabytes();
    growth = now - atFirst.try_emplace(users, now - growth).first->second;
    fmt::print("heap = {:.1f} MB, grown by {:.1f} MB\n", now, growth);
    if (growth > command.Number(0)) {
        throw ScriptFailure(fmt::format("the heap has grown by {:.1f} MB", growth));
    }
}

/// What moves of its own accord goes, so that the machines of a network game can be compared.
void Settle(Session& session, const Command&) {
    RandomPlayer(session, 0).CloseEverything();
    session.peaceful = true;
    for (Projectile& projectile : Main::projectile) {
        if (projectile.active && projectile.owner == Main::myPlayer()) {
            projectile.Kill();
        }
    }
    if (!Main::LogicHost()) {
        return;
    }
    for (NPC& npc : ActiveNPCs()) {
        npc.active = false;
        if (Main::NetHost()) {
            NetMessage::SendData(MessageID::SyncNPC, -1, -1, {}, npc.whoAmI);
        }
    }
}

void PrintReach(Session&, const Command&) {
    Reach::OfRun().Print();
}

constexpr Verb kVerbs[] = {
    {"random-play", "SEED FRAMES", PlayAtRandom},
    {"print-reach", "", PrintReach},
    {"settle", "", Settle},
    {"expect-flat-memory", "MEGABYTES", ExpectFlatMemory},
};

} // namespace

std::span<const Verb> RandomPlayVerbs() {
    return kVerbs;
}

} // namespace sod::playtest
