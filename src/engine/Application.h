#pragma once

#include <cstdint>
#include <string>

namespace sod::engine {

/// What the engine calls, always on the main thread.
class ApplicationListener {
public:
    virtual ~ApplicationListener() = default;

    /// Once, before the first frame.
    virtual void OnStart() = 0;
    virtual void OnFrame(float secondsSinceLastFrame) = 0;
    virtual void OnFocus(bool focused) = 0;
    virtual void OnPause(bool paused) = 0;
    virtual void OnLowMemory() = 0;
    /// Asked before every frame once quitting has been requested; frames go on until it agrees.
    virtual bool PrepareToQuit() = 0;
    /// Once each, in this order, after the last frame.
    virtual void OnQuit() = 0;
    virtual void OnDisable() = 0;
};

/// The program and the machine it runs on.
namespace Application {

/// Frames a second that the window keeps to; 0 leaves it to the display.
inline int targetFrameRate = 0;
/// Keeps the screen saver away.
inline bool keepScreenAwake = false;
/// The developers' mode, in which devices and platform services are simulated.
inline bool isEditor = false;

/// Asks for an orderly end. Safe on any thread.
void RequestQuit();
bool IsQuitRequested();

/// The name under which stores and desktops know the program.
std::string Identifier();
std::string DeviceModel();
std::string DeviceName();
int SystemMemoryMegabytes();
/// Room left where the saves are.
std::int64_t FreeDiskBytes();
/// Whether the operating system offers a named optional feature. A desktop offers none of a phone's.
bool HasSystemFeature(const std::string& name);
/// Hands a link to the desktop.
void OpenUrl(const std::string& url);

/// One frame without its events or its presentation: input, the listener, the cameras. A failure in the listener is
/// logged, and does not end a game that may be unsaved.
void RunFrame(ApplicationListener& listener, float secondsSinceLastFrame);

} // namespace Application
} // namespace sod::engine
