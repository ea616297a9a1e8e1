/*
 * Drives the game from outside, one frame at a time, on a clock that is advanced by hand. A step
 * first gives the worker threads real time, then moves the clock, forgets the last frame's texts,
 * helps the player if asked to, runs the frame, takes its sound, and fails if the game has logged
 * too many errors or lost a worker. The constructor prepares folders, clock and observers, which
 * must happen before Start; stepping needs the runner that Start creates. The observers fill the
 * texts and sounds that scripts look at.
 */
#include "playtest/Session.h"
#include "content/ids/AmmoID.h"

#include <filesystem>
#include <thread>

#include "base/core/Clock.h"
#include "engine/Folders.h"
#include "engine/audio/AudioDevice.h"
#include "engine/graphics/Graphics.h"
#include "engine/input/Gamepads.h"
#include "engine/sdl/Window.h"
#include "framework/graphics/DrawnText.h"
#include "framework/platform/files/OpenSaves.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/runner/Game.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/services/NetMode.h"
#include "framework/threading/MainThreadExecution.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Item.h"
#include "game/entities/NPCWorldState.h"
#include "game/entities/PlayerPool.h"
#include "game/state/GameEvents.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Menu.h"
#include "game/world/hardmode/HardmodeSlices.h"
#include "game/worldgen/pipeline/WorldGenerator.h"
#include "interface/menus/transfer/GUISaveSynchronisation.h"

namespace sod::playtest {
namespace {

using namespace std::chrono_literals;

/// Lets a short job end within one frame on any machine, and a long one still show its progress now and then.
constexpr auto kWorkerTimePerFrame = 250ms;
constexpr auto kLongestWorkerWait = 10min;
constexpr auto kFrame = 16'666us;

/// The darkest cave and an unexplored map stay below this, thanks to the hearts and the buttons.
constexpr double kBlankShare = 0.995;

/// Colours count as the same when they agree in the upper half of each channel.
double ShareOfCommonestColor(const engine::Image& picture) {
    std::vector<int> counts(1 << 12);
    for (std::size_t at = 0; at + 3 < picture.pixels.size(); at += 4) {
        // Four bits of each channel make a number of twelve bits: red 0x12, green 0x34 and blue
        // 0x56 are counted under 0x135.
        counts[picture.pixels[at] >> 4 << 8 | picture.pixels[at + 1] >> 4 << 4 | picture.pixels[at + 2] >> 4]++;
    }
    // The counts are of pixels and the size is in bytes, hence the four. An empty picture gives 0
    // instead of a division by zero.
    return std::ranges::max(counts) * 4.0 / Max<std::size_t>(picture.pixels.size(), 1);
}

// With the default part of 1 this is false throughout, so that a wait lasts until the workers are
// done or another limit ends it.
bool GenerationIsPast(double part) {
    const std::shared_ptr<GenerationProgress> progress = WorldGenerator::CurrentGenerationProgress;
    return part < 1 && progress != nullptr && progress->TotalProgress() > part;
}

/// While somebody's map of the world is being drawn, a worker waits for frames.
bool WorkerAwaitsFrames() {
    return std::ranges::any_of(UserManagement::LocalUsers,
                               [](const auto& user) { return user->GameState->loadMapLock; });
}

// Keeps the main thread here while workers run, until one of them needs frames, the generator is
// far enough or the time is up. The deadline is in real time, because the game's clock stands
// still meanwhile. Snippets that are queued for the main thread have to be run inside the loop, as
// nothing else would run them during the wait.
void GiveWorkersTime(std::chrono::milliseconds time, double awaitedProgress) {
    const auto deadline = std::chrono::steady_clock::now() + time;
    while (ThreadManager::IsAnyUserThreadRunning() && !WorkerAwaitsFrames() && !GenerationIsPast(awaitedProgress) &&
           std::chrono::steady_clock::now() < deadline) {
        MainThreadExecution::ExecuteSnippetsOnly();
        // The conversion to hard mode runs only when it is handed time.
        WorldGen::ExecuteThreadTime();
        Clock::Sleep(1);
    }
}

// Counts only what the calling thread has computed; time it spends asleep or waiting for a
// processor is left out.
double ThreadMilliseconds() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return 1000.0 * static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e6;
}

} // namespace

// The two maxima are kept apart and may come from different frames. The work belongs to the frame
// with the most processor time.
void LongestFrame::Time(const std::function<void()>& frame) {
    using Clock = std::chrono::steady_clock;
    const engine::DriverWork before = engine::Graphics::TotalWork();
    const auto start = Clock::now();
    const double threadStart = ThreadMilliseconds();
    frame();
    const double spent = ThreadMilliseconds() - threadStart;
    byTheClock = Max(byTheClock, std::chrono::duration<double, std::milli>(Clock::now() - start).count());
    if (spent > ofProcessorTime) {
        ofProcessorTime = spent;
        // The totals run on from frame to frame, so what had been uploaded and awaited before this
        // one is subtracted.
        work = engine::Graphics::TotalWork();
        work.uploadedBytes -= before.uploadedBytes;
        work.awaitedImages -= before.awaitedImages;
    }
}

Session::Session(std::string outputFolder, bool keepSaves) : _outputFolder(std::filesystem::absolute(outputFolder)) {
    const std::string saves = _outputFolder + "/saves";
    if (!keepSaves) {
        std::filesystem::remove_all(saves);
    }
    std::filesystem::create_directories(saves);
    engine::Folders::OverrideUserData(saves);
    if (!OpenSaves::TryTakingFolder()) {
        throw ScriptFailure("another game plays with " + saves);
    }

    // The calendar and the language are the same on every machine.
    setenv("TZ", "UTC", 1);
    // Makes the C library take up the changed TZ.
    tzset();
    setenv("LC_ALL", "C", 1);
    Clock::UseFixedStep();
    // Both observers hold a bare pointer to this session, so it must stay where it is until the
    // destructor has cleared them.
    DrawnText::Observer = [this](const DrawnText& drawn) { _texts.Add(drawn); };
    engine::AudioDevice::onSilentPlay = [this](const engine::AudioClip& clip, const auto&) {
        soundsHeard.Add(clip.name);
    };
}

// Unhooks what the constructor and Start have hooked up, as those calls would otherwise reach a
// session that is gone. Quitting the game is left to Finish.
Session::~Session() {
    Main::OnTickForInternalCodeOnly.Remove<&Session::KeepPeace>(*this);
    DrawnText::Observer = nullptr;
    engine::AudioDevice::onSilentPlay = nullptr;
}

void Session::Start() {
    if (!_runner) {
        _runner = std::make_unique<XNAEmberRunner>();
        _runner->OnStart();
        ThrowIfGameFailed();
        Main::OnTickForInternalCodeOnly.Add<&Session::KeepPeace>(*this);
    }
}

// The runner is kept, so IsStarted remains true afterwards. Without a runner there is nothing to
// do.
void Session::Finish() {
    if (_runner) {
        _runner->OnQuit();
        _runner->OnDisable();
        ThrowIfGameFailed();
    }
}

void Session::Step(int frames) {
    for (int i = 0; i < frames; i++) {
        // In lockstep the limit is ten minutes instead of a quarter of a second, so in practice
        // the workers' state decides when the frame begins, and not the machine's speed.
        GiveWorkersTime(lockstep ? kLongestWorkerWait : kWorkerTimePerFrame, awaitedProgress);
        StepBesideWorkers();
    }
}

void Session::StepBesideWorkers() {
    const TimeSpan frameTime = TimeSpan::FromSeconds(Game::FrameTickTime.TotalSeconds() * ticksPerFrame);
    Clock::Advance(frameTime);
    // Emptied before the frame and filled by the observer during it, so that afterwards a search
    // sees the texts of this frame alone.
    _texts.Clear();
    Sustain();
    const auto run = [&] { engine::Application::RunFrame(Runner(), ToFloat(frameTime.TotalSeconds())); };
    longestFrame ? longestFrame->Time(run) : run();
    if (_rasterizing) {
        // Without it OpenGL keeps what every frame was drawn from.
        _window->Present();
    }
    Listen();
    KeepPace();
    ThrowIfGameFailed();
}

void Session::RecordSound() {
    if (!engine::AudioDevice::OpenLoopback()) {
        throw ScriptFailure("there is no mixer to record from");
    }
    _recording.open(_outputFolder + "/sound.s16", std::ios::binary);
}

void Session::Listen() {
    if (!_recording.is_open()) {
        return;
    }
    // One tick is a sixtieth of a second: at a rate of 48000 and two ticks per frame this asks for
    // 1600 sound frames.
    const int frames = ToInt(engine::AudioDevice::kLoopbackRate * ticksPerFrame / 60);
    for (const float level : engine::AudioDevice::Render(frames)) {
        // Clamped first, because a level beyond the range would not fit the 16 bits: 1.5 is
        // written as 32767.
        const auto sample = static_cast<std::int16_t>(Clamp(level, -1.0f, 1.0f) * INT16_MAX);
        _recording.write(reinterpret_cast<const char*>(&sample), sizeof sample);
    }
}

// Gives the workers no time and does not look for logged errors, so a failure in here shows at the
// next step.
void Session::Update() {
    Clock::Advance(Game::FrameTickTime);
    XNAEmberRunner::_frame++;
    // Noted before its state is unloaded, so that the same user is loaded again, whoever the
    // update leaves active.
    LocalUser& user = Deref(LocalUser::Active);
    LocalUser::UnloadState();
    Runner()._game->EmberUpdate(ToFloat(Game::FrameTickTime.TotalSeconds()));
    user.LoadState();
    KeepPace();
}

void Session::KeepPeace() {
    // Only ever raises the flag; while the session is not peaceful, the game's own value stands.
    NPCWorldState::noSpawnCycle |= peaceful;
}

void Session::KeepPace() {
    if (Main::netMode != Main::kSinglePlayer || Main::menuMode() == MenuModes::Lobby ||
        GUISaveSynchronisation::Enabled || longestFrame) {
        // A late frame is not made up for. If the last one was due at 0 ms and it is now 50 ms,
        // the next is due at 50 and not at 16.7, so no burst of hurried frames follows.
        _nextNetworkFrame = std::max(_nextNetworkFrame + kFrame, std::chrono::steady_clock::now());
        std::this_thread::sleep_until(_nextNetworkFrame);
    }
}

void Session::Sustain() {
    constexpr int kFewShots = 20;
    if (!sustained || Main::gameMenu()) {
        return;
    }
    Player& player = Main::LocalPlayer();
    // With a maximum of 100 the limit is 66 in whole numbers: a life of 65 is filled up and adds
    // 35 to the aid, while 66 is left alone.
    if (!player.dead && player.statLife < player.statLifeMax2 * 2 / 3) {
        aid.life += player.statLifeMax2 - player.statLife;
        player.statLife = player.statLifeMax2;
    }
    // A town's rooms go to whoever comes first once somebody has died, and the guide is needed later.
    for (NPC& npc : ActiveNPCs()) {
        if (npc.townNPC && npc.life < npc.lifeMax * 2 / 3) {
            aid.life += npc.lifeMax - npc.life;
            npc.life = npc.lifeMax;
        }
    }
    CatchFall(player);
    // Only the best, once hardly any is left: a few worse arrows that were picked up are soon spent.
    const int ammunition = player.HeldItem().useAmmo;
    Item* best = nullptr;
    int left = 0;
    for (Item& item : player.inventory) {
        if (ammunition != AmmoID::None && item.ammo == ammunition && item.stack > 0) {
            left += item.stack;
            best = best == nullptr || item.damage > best->damage ? &item : best;
        }
    }
    // With 12 plain arrows and 5 better ones, 17 are left, and the stack of the better ones is
    // filled. With no fitting stack at all nothing is given. The aid is counted first, as the
    // difference is gone once the stack is full.
    if (best != nullptr && left < kFewShots) {
        aid.items[best->type] += best->maxStack - best->stack;
        best->stack = best->maxStack;
    }
}

// Remembers where the player last had no vertical speed, and returns there from a deep fall. From
// a fallStart of 100, row 122 is still allowed and row 123 is caught.
void Session::CatchFall(Player& player) {
    constexpr int kDangerousDepth = 22;
    // Whoever the wall's tongue has carried off must not be torn from it.
    constexpr float kLongestWay = 1000;
    const auto row = [&player] { return ToInt(player.position.Y) / 16; };
    const bool canFall = player.wings == 0 && !player.noFallDmg && !player.dead && !player.tongued &&
                         Vector2::Distance(_foothold, player.position) < kLongestWay;
    if (player.velocity.Y == 0) {
        _foothold = player.position;
    } else if (canFall && player.velocity.Y > 0 && row() - player.fallStart > kDangerousDepth) {
        player.position = player.oldPosition = _foothold;
        player.velocity = {};
        // Otherwise the rows already fallen would still count at the next landing.
        player.fallStart = row();
        aid.teleports++;
    }
}

// The condition is checked before the first step, so one that already holds costs no frame. With a
// limit of 3, three uncounted-for failures lead to a step each and the fourth throws. While a user
// thread runs, the limit is ten minutes of real time from the call instead.
void Session::StepUntil(const std::function<bool()>& condition, int frames, std::string_view awaited) {
    const auto deadline = std::chrono::steady_clock::now() + kLongestWorkerWait;
    for (int counted = 0; !condition(); Step()) {
        const bool expired =
            ThreadManager::IsAnyUserThreadRunning() ? std::chrono::steady_clock::now() > deadline : ++counted > frames;
        if (expired) {
            throw ScriptFailure(fmt::format("gave up waiting for {}", awaited));
        }
    }
}

engine::Gamepad& Session::Pad() {
    std::shared_ptr<engine::Gamepad>& pad = pads[padInHand];
    if (!pad) {
        pad = engine::Gamepads::Attach({.name = "Scripted pad", .style = engine::PadStyle::XboxOne});
        // Gives the game a frame with the new pad plugged in before anything is pressed on it.
        Step();
    }
    return *pad;
}

void Session::SetRasterizing(bool on) {
    // The window is made at the first need and then kept, so switching back and forth does not
    // create another.
    if (on && !_window) {
        _window = std::make_unique<engine::Window>(engine::Window::Kind::Offscreen);
    }
    _rasterizing = on;
    engine::Graphics::SetRasterizing(on);
}

void Session::Screenshot(const std::string& name) {
    // Puts the former setting back on each way out, including the failures below.
    const ScopeGuard restore([this, before = _rasterizing] { SetRasterizing(before); });
    // Must come before the step, since the picture that is read back is the one this frame draws.
    SetRasterizing(true);
    Step();
    const std::string file = fmt::format("{}/{}{}", _outputFolder, name, name.ends_with(".png") ? "" : ".png");
    const engine::Image picture = engine::Graphics::ReadFrame();
    if (!engine::WritePng(picture, file)) {
        throw ScriptFailure("could not write " + file);
    }
    fmt::print("screenshot: {}\n", file);
    // Checked after writing, so that the blank picture is there to be looked at.
    if (ShareOfCommonestColor(picture) > kBlankShare) {
        throw ScriptFailure(file + " is nearly all one colour");
    }
}

void Session::ThrowIfGameFailed() const {
    // With 2 forgiven, the third error ends the run. Failed workers are not forgiven.
    if (Log::Count(Log::Level::Error) > forgivenErrors) {
        throw ScriptFailure("the game logged an error");
    }
    if (ThreadManager::FailureCount() > 0) {
        throw ScriptFailure("a worker thread failed");
    }
}

} // namespace sod::playtest
