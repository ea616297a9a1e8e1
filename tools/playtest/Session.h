#pragma once

#include <array>
#include <fstream>
#include <functional>
#include <map>
#include <memory>

#include "engine/graphics/Graphics.h"
#include "playtest/ScreenText.h"
#include "playtest/Script.h"

namespace sod {
class Player;
class XNAEmberRunner;

namespace engine {
class Window;
struct Gamepad;
} // namespace engine
} // namespace sod

namespace sod::playtest {

/// The main thread's longest frame, in milliseconds.
struct LongestFrame {
    double byTheClock = 0;
    double ofProcessorTime = 0;
    /// What OpenGL was given in the one that took the most processor time.
    engine::DriverWork work;

    void Time(const std::function<void()>& frame);
};

/// One run of the real game without a window, on the fixed-step clock.
class Session {
public:
    /// How long a wait lasts unless the script says otherwise: a minute of game time.
    static constexpr int kDefaultPatience = 3600;

    /// The saves go to "saves" in the output folder, which is emptied first unless they are to be kept.
    Session(std::string outputFolder, bool keepSaves);
    ~Session();

    bool IsStarted() const { return _runner != nullptr; }
    /// Starts the game, unless it is running.
    void Start();
    /// Ends the game without saving, once any save in progress is complete.
    void Finish();
    XNAEmberRunner& Runner() { return Deref(_runner); }

    /// Runs whole frames. Throws as soon as the game has logged an error or lost a worker to a failure.
    void Step(int frames = 1);
    /// Runs one frame without giving the workers time first.
    void StepBesideWorkers();
    /// Runs one bare update, for which nothing is drawn and no input is read.
    void Update();
    /// Waits for the next frame's time where other machines take part, which live in real time, or frames are timed.
    void KeepPace();
    /// Runs in every tick of the game, of which a frame may have several.
    void KeepPeace();
    /// Steps until the condition holds; throws after `frames`. Frames in which a world is being generated, loaded or
    /// saved are not counted, because how many there are depends on the machine.
    void StepUntil(const std::function<bool()>& condition, int frames, std::string_view awaited);

    /// Whether every frame is drawn with OpenGL, and not only recorded.
    void SetRasterizing(bool on);
    /// Runs one frame and writes it to a PNG file in the output folder.
    void Screenshot(const std::string& name);

    /// Has all that is heard from now on written to "sound.s16" in the output folder.
    void RecordSound();

    /// Plugs the gamepad in first, which takes a frame.
    engine::Gamepad& Pad();

    const ScreenText& Texts() const { return _texts; }

    /// The clips started since the script last forgot them.
    List<std::string> soundsHeard;
    /// Whether a frame waits for the workers to finish, so that the number of frames never depends on their speed.
    bool lockstep = false;
    /// In lockstep, a frame waits for the generator only until it has done this part of its work.
    double awaitedProgress = 1;
    /// How many updates fall due between two frames. Two of them make 30 frames a second.
    double ticksPerFrame = 1;
    /// No creature spawns of its own accord.
    bool peaceful = false;
    /// The player's life, and that of the residents, is filled up whenever a third of it is gone, the held weapon's
    /// last shots are multiplied, and whoever falls off a height is put back on it.
    bool sustained = false;
    /// While there is one, frames are timed.
    std::optional<LongestFrame> longestFrame;
    /// What a full pack is cleared for: the last `keep`, and what was hunted since.
    List<int> kept;
    /// The Xs at which the player has made something.
    List<float> workshops;
    /// What the driver has done for the player, by type of item.
    struct Aid {
        int teleports = 0;
        int life = 0;
        /// After which it has carried the player back.
        int deaths = 0;
        std::map<int, int> items;
    };
    Aid aid;
    /// The run fails when the log holds more errors than this.
    int forgivenErrors = 0;
    /// The gamepads that are plugged in, and the one that the verbs work.
    std::array<std::shared_ptr<engine::Gamepad>, 4> pads;
    std::size_t padInHand = 0;
    /// Of those who share the screen, whose player and view the verbs act on.
    int userActedFor = 0;

private:
    void Sustain();
    void CatchFall(Player& player);
    void ThrowIfGameFailed() const;
    void Listen();

    std::string _outputFolder;
    std::unique_ptr<engine::Window> _window;
    std::unique_ptr<XNAEmberRunner> _runner;
    ScreenText _texts;
    bool _rasterizing = false;
    std::ofstream _recording;
    /// Where the player last stood.
    Vector2 _foothold;
    std::chrono::steady_clock::time_point _nextNetworkFrame;
};

} // namespace sod::playtest
