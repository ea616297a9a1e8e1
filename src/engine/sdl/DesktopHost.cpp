/*
 * Runs the game loop on a desktop: each pass takes in the state of the window and the waiting SDL
 * events, runs one frame, shows it and waits until the next is due. Input goes to `InputFeed` and
 * `PadReader`, quit requests to `Application`, and focus, pause and low memory to the listener.
 * The game's wishes come back through static settings that are read after the frame. An event
 * watch works beside this loop and can switch text input on before the loop has read the event.
 */
#include "engine/sdl/DesktopHost.h"

#include <SDL.h>

#include "base/core/Clock.h"
#include "engine/EndSignals.h"
#include "engine/Screen.h"
#include "engine/WindowMode.h"
#include "engine/audio/AudioDevice.h"
#include "engine/audio/PerformingVoice.h"
#include "engine/input/Input.h"
#include "engine/input/ScreenKeyboard.h"
#include "engine/sdl/KeyboardReader.h"

namespace sod::engine {
namespace {

// SDL counts the middle button before the right one, the game after it, so those two are named.
// Further ones only shift by one: SDL's 4 becomes `MouseButtonKey(3)`.
KeyCode MouseKey(Uint8 button) {
    switch (button) {
    case SDL_BUTTON_LEFT:
        return KeyCode::Mouse0;
    case SDL_BUTTON_RIGHT:
        return KeyCode::Mouse1;
    case SDL_BUTTON_MIDDLE:
        return KeyCode::Mouse2;
    default:
        return button <= kMouseButtonCount ? MouseButtonKey(button - 1) : KeyCode::None;
    }
}

void Paste() {
    const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
    InputFeed::Text(text ? text.get() : "");
}

void HandleKey(const SDL_KeyboardEvent& event) {
    const bool down = event.state == SDL_PRESSED;
    const bool typing = ScreenKeyboard::OnRealKeys() != nullptr;
    const KeyCode key = KeyboardReader::KeyOf(event);
    // The paste replaces the press of V, and holding the keys pastes again with every repeat,
    // since this comes before the check of `repeat`.
    if (typing && down && key == KeyCode::V && (event.keysym.mod & KMOD_CTRL) != 0) {
        Paste();
    } else if (event.repeat == 0 || KeyboardReader::Repeats(key)) {
        InputFeed::Key(key, down);
    }
}

/// Tells the desktop what the game asked for during the frame.
void ApplyDesktopSettings() {
    SDL_ShowCursor(Input::IsSystemPointerVisible() ? SDL_ENABLE : SDL_DISABLE);
    if (Application::keepScreenAwake) {
        SDL_DisableScreenSaver();
    } else {
        SDL_EnableScreenSaver();
    }
    // Left on, an input method would take the movement keys for the start of a word.
    const bool wantsText = ScreenKeyboard::OnRealKeys() != nullptr || Input::imeComposition || Input::IsTextExpected();
    // Compares with SDL's own state, since `ExpectText` may have switched it on already. If the
    // frame opened no text after all, it goes off again here.
    if (wantsText && !SDL_IsTextInputActive()) {
        SDL_StartTextInput();
    } else if (!wantsText && SDL_IsTextInputActive()) {
        SDL_StopTextInput();
    }
}

/// Asks for letters as soon as a key that opens a text arrives. All that came during a slow frame is read at once, and
/// by the next one it would be too late for those behind the key.
int SDLCALL ExpectText(void*, SDL_Event* event) {
    const bool opensText = (event->type == SDL_KEYUP && Input::OpensText(KeyboardReader::KeyOf(event->key))) ||
                           (event->type == SDL_MOUSEBUTTONUP && Input::OpensText(MouseKey(event->button.button)));
    if (opensText && !SDL_IsTextInputActive()) {
        SDL_StartTextInput();
    }
    return 0;
}

/// Keeps to the target rate on average: a frame that ends a little late leaves the next one less time.
class FrameCap {
public:
    void Wait() {
        if (Application::targetFrameRate <= 0) {
            return;
        }
        const TimeSpan frame = TimeSpan::FromSeconds(1.0 / Application::targetFrameRate);
        // At 50 frames a second with a frame due at 100 ms, a wait that begins at 125 aims at 120
        // and returns at once, and the next one aims at 140. After a stall until 500 the aim is
        // 480, so no more than one frame's time is made up.
        _nextFrame = std::max(_nextFrame + frame, Clock::Now() - frame);
        Clock::SleepUntil(_nextFrame);
    }

private:
    TimeSpan _nextFrame = Clock::Now();
};

} // namespace

DesktopHost::DesktopHost() {
    AudioDevice::Open();
}

DesktopHost::~DesktopHost() {
    AudioDevice::Close();
}

void DesktopHost::Run(ApplicationListener& listener) {
    KeyboardReader::ReadLabels();
    SDL_AddEventWatch(ExpectText, nullptr);
    ScreenKeyboard::deviceShowsOwn = SDL_HasScreenKeyboardSupport() == SDL_TRUE;
    listener.OnStart();
    FrameCap cap;
    TimeSpan lastFrame = Clock::Now();
    // The listener is asked only once a quit is requested, and again before every further frame
    // until it agrees, so it can take several frames to finish.
    while (!Application::IsQuitRequested() || !listener.PrepareToQuit()) {
        FollowDesktop(listener);
        WindowMode::isInSight = _window.IsInSight();
        const bool rests = WindowMode::canRest && !WindowMode::isInSight && !Application::IsQuitRequested();
        AudioDevice::SetPaused(rests);
        if (rests) {
            constexpr int kRestMilliseconds = 100;
            Clock::Sleep(kRestMilliseconds);
            // Otherwise the first frame after the rest would be told that it lasted as long as the
            // whole rest.
            lastFrame = Clock::Now();
            continue;
        }
        const TimeSpan now = Clock::Now();
        Application::RunFrame(listener, static_cast<float>((now - lastFrame).TotalSeconds()));
        lastFrame = now;
        if (AudioDevice::StayConnected()) {
            FeedPerformances();
        }
        ShowFrame();
        cap.Wait();
    }
    listener.OnQuit();
    listener.OnDisable();
}

void DesktopHost::FollowDesktop(ApplicationListener& listener) {
    // Without a window no events are read, but frames go on, unseen, until the listener agrees to
    // quit.
    if (_window.IsLost()) {
        isUnattended = true;
        Application::RequestQuit();
        return;
    }
    _window.FollowWishes();
    PumpEvents(listener);
    // Told in every frame, since the game takes no notice while it starts up.
    listener.OnPause(!_window.HasFocus());
}

void DesktopHost::ShowFrame() {
    if (_window.IsLost()) {
        return;
    }
    // Some displays would keep us waiting for as long as the window is out of sight.
    if (WindowMode::isInSight) {
        _window.Present();
    }
    ApplyDesktopSettings();
}

void DesktopHost::PumpEvents(ApplicationListener& listener) {
    for (SDL_Event event; SDL_PollEvent(&event) != 0;) {
        switch (event.type) {
        case SDL_QUIT:
            Application::RequestQuit();
            break;
        case SDL_APP_LOWMEMORY:
            listener.OnLowMemory();
            break;
        case SDL_WINDOWEVENT:
            HandleWindowEvent(event, listener);
            break;
        case SDL_KEYMAPCHANGED:
            // What is held now would be let go of as another key.
            InputFeed::ReleaseAll();
            KeyboardReader::ReadLabels();
            break;
        case SDL_JOYDEVICEADDED:
            // `which` is a device index here, but the instance id when a pad is removed.
            _pads.OnAdded(event.jdevice.which);
            break;
        case SDL_JOYDEVICEREMOVED:
            _pads.OnRemoved(event.jdevice.which);
            break;
        case SDL_JOYBUTTONDOWN:
        case SDL_JOYBUTTONUP:
        case SDL_JOYAXISMOTION:
        case SDL_JOYHATMOTION:
        case SDL_CONTROLLERBUTTONDOWN:
        case SDL_CONTROLLERBUTTONUP:
        case SDL_CONTROLLERAXISMOTION:
            _pads.OnChange(event);
            break;
        default:
            HandleInputEvent(event);
            break;
        }
    }
    // Comes after the queue is empty, because the pads play back the events of this frame before
    // they look at the devices.
    _pads.Poll();
}

void DesktopHost::HandleWindowEvent(const SDL_Event& event, ApplicationListener& listener) {
    switch (event.window.event) {
    case SDL_WINDOWEVENT_SIZE_CHANGED:
        _window.MeasureScreen();
        break;
    case SDL_WINDOWEVENT_FOCUS_GAINED:
        listener.OnFocus(true);
        break;
    case SDL_WINDOWEVENT_FOCUS_LOST:
        // The key releases will go to another window, so whatever is held would stay held.
        InputFeed::ReleaseAll();
        listener.OnFocus(false);
        break;
    default:
        break;
    }
}

void DesktopHost::HandleInputEvent(const SDL_Event& event) {
    switch (event.type) {
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        HandleKey(event.key);
        break;
    case SDL_TEXTINPUT:
        // Relies on the order of events: SDL sends the text after the key press that made it, and
        // `IsTyping` speaks of the key last given to `KeyOf`.
        if (KeyboardReader::IsTyping()) {
            InputFeed::Text(event.text.text);
        }
        break;
    case SDL_MOUSEMOTION:
        InputFeed::MouseMove(_window.ToScreen(event.motion.x, event.motion.y));
        break;
    case SDL_MOUSEBUTTONDOWN:
        InputFeed::MouseMove(_window.ToScreen(event.button.x, event.button.y));
        InputFeed::Key(MouseKey(event.button.button), true);
        break;
    case SDL_MOUSEBUTTONUP:
        InputFeed::Key(MouseKey(event.button.button), false);
        break;
    case SDL_MOUSEWHEEL:
        InputFeed::Scroll({event.wheel.preciseX, event.wheel.preciseY});
        break;
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
        HandleFinger(event);
        break;
    default:
        break;
    }
}

void DesktopHost::HandleFinger(const SDL_Event& event) {
    const SDL_TouchFingerEvent& finger = event.tfinger;
    // A laptop's touch pad already reaches us as the mouse.
    if (SDL_GetTouchDeviceType(finger.touchId) != SDL_TOUCH_DEVICE_DIRECT) {
        return;
    }
    // A finger keeps its slot until it lifts, and a new one takes the first that is free. With two
    // fingers in slots 0 and 1, lifting the first and putting down a third gives that one 0, while
    // the other stays 1.
    auto slot = std::ranges::find(_fingers, std::optional<std::int64_t>(finger.fingerId));
    if (slot == _fingers.end()) {
        slot = std::ranges::find(_fingers, std::optional<std::int64_t>());
    }
    if (slot == _fingers.end()) {
        slot = _fingers.emplace(slot);
    }
    // SDL measures from the top in shares of the window, the game from the bottom: 0.25 on a
    // screen 800 high becomes 600.
    Touch touch{
        .fingerId = static_cast<int>(slot - _fingers.begin()),
        .position = {finger.x * static_cast<float>(Screen::width), (1 - finger.y) * static_cast<float>(Screen::height)},
        .phase = TouchPhase::Moved,
    };
    if (event.type == SDL_FINGERDOWN) {
        touch.phase = TouchPhase::Began;
        *slot = finger.fingerId;
    } else if (event.type == SDL_FINGERUP) {
        touch.phase = TouchPhase::Ended;
        slot->reset();
    }
    InputFeed::Finger(touch);
}

} // namespace sod::engine
