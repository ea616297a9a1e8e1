/*
 * Turns SDL joysticks and game controllers into the `Gamepad` objects that are attached to
 * `Gamepads`. News of a pad comes in two ways: `OnChange` queues what the events tell, and `Poll`,
 * called once the events of a frame are in, plays that queue forward and then reads where the
 * device stands. The queue keeps quick presses visible, and the reading fills in what no event
 * told. Each pad has raw controls, numbered as the device has them, and a second set that is read
 * only if SDL knows its layout.
 */
#include "engine/sdl/PadReader.h"

#include <SDL.h>

#include <deque>
#include <optional>

#include "engine/input/Gamepads.h"

namespace sod::engine {
namespace {

constexpr float kStickDeadZone = 0.2f;
/// Few sticks reach their rim in every direction.
constexpr float kStickRim = 0.9f;
constexpr float kTriggerDeadZone = 0.05f;

/// In the order of `PadButton`.
constexpr SDL_GameControllerButton kButtons[] = {
    SDL_CONTROLLER_BUTTON_A,
    SDL_CONTROLLER_BUTTON_B,
    SDL_CONTROLLER_BUTTON_X,
    SDL_CONTROLLER_BUTTON_Y,
    SDL_CONTROLLER_BUTTON_BACK,
    SDL_CONTROLLER_BUTTON_GUIDE,
    SDL_CONTROLLER_BUTTON_START,
    SDL_CONTROLLER_BUTTON_LEFTSTICK,
    SDL_CONTROLLER_BUTTON_RIGHTSTICK,
    SDL_CONTROLLER_BUTTON_LEFTSHOULDER,
    SDL_CONTROLLER_BUTTON_RIGHTSHOULDER,
    SDL_CONTROLLER_BUTTON_DPAD_UP,
    SDL_CONTROLLER_BUTTON_DPAD_DOWN,
    SDL_CONTROLLER_BUTTON_DPAD_LEFT,
    SDL_CONTROLLER_BUTTON_DPAD_RIGHT,
    SDL_CONTROLLER_BUTTON_MISC1,
    SDL_CONTROLLER_BUTTON_TOUCHPAD,
};
// Catches a missing entry, but not a wrong order, which would give buttons each other's names.
static_assert(std::size(kButtons) == static_cast<std::size_t>(PadButton::Count));

PadStyle StyleOf(SDL_GameController* controller) {
    switch (SDL_GameControllerGetType(controller)) {
    case SDL_CONTROLLER_TYPE_XBOX360:
        return PadStyle::Xbox360;
    case SDL_CONTROLLER_TYPE_XBOXONE:
        return PadStyle::XboxOne;
    case SDL_CONTROLLER_TYPE_PS3:
        return PadStyle::PlayStation3;
    case SDL_CONTROLLER_TYPE_PS4:
    case SDL_CONTROLLER_TYPE_PS5:
        return PadStyle::PlayStation4;
    case SDL_CONTROLLER_TYPE_NINTENDO_SWITCH_PRO:
    case SDL_CONTROLLER_TYPE_NINTENDO_SWITCH_JOYCON_PAIR:
        return PadStyle::NintendoSwitch;
    case SDL_CONTROLLER_TYPE_GOOGLE_STADIA:
        return PadStyle::GoogleStadia;
    case SDL_CONTROLLER_TYPE_NVIDIA_SHIELD:
        return PadStyle::Shield;
    default:
        return PadStyle::Unknown;
    }
}

constexpr std::size_t kKnownButtons = static_cast<std::size_t>(PadButton::Count);
constexpr std::size_t kKnownAxes = static_cast<std::size_t>(PadAxis::Count);

// Gives buttons the range of an axis, so that `PadControls` can judge both by the same distance.
Sint16 Pressure(bool down) {
    return down ? SDL_JOYSTICK_AXIS_MAX : 0;
}

float Normalized(Sint16 value) {
    // The lowest value, -32768, would come out just below -1.
    return std::max(static_cast<float>(value) / SDL_JOYSTICK_AXIS_MAX, -1.0f);
}

/// The dead zone is round, so that a slight diagonal does not snap to an axis.
void SetStick(Sint16 right, Sint16 down, float& x, float& y) {
    x = Normalized(right);
    y = -Normalized(down);
    const float tilt = std::hypot(x, y);
    // Stretches what lies between dead zone and rim to 0 to 1, and keeps the direction. A stick at
    // 0.33 and 0.44 is tilted by 0.55, which gives a strength of 0.5 and so 0.3 and 0.4. At rest
    // the scale is 0, without a division by a tilt of zero.
    const float strength = std::clamp((tilt - kStickDeadZone) / (kStickRim - kStickDeadZone), 0.0f, 1.0f);
    const float scale = strength > 0 ? strength / tilt : 0;
    x *= scale;
    y *= scale;
}

float TriggerPull(Sint16 value) {
    const float pull = Normalized(value);
    return pull > kTriggerDeadZone ? pull : 0;
}

/// Buttons, then axes, as the next frame shows them. One that has moved far since the last frame turns back in the next
/// at the earliest, and all that came later waits with it, so that no press is too quick to be seen.
template <std::size_t kButtonCount, std::size_t kAxisCount>
class PadControls {
public:
    void Feed(std::size_t control, Sint16 value) {
        // Devices may have more axes and hats than there is room for; those are ignored.
        if (control < _now.size()) {
            _waiting.emplace_back(control, value);
        }
    }

    void BeginFrame() {
        // Plays the waiting changes in order up to the first that must wait. If a button was
        // pressed and let go of between two frames, this frame applies the press and stops at the
        // release. The next one starts with `_before` pressed, so the release no longer turns back
        // and goes through.
        _before = _now;
        _turnedButton.reset();
        while (!_waiting.empty() && Apply(_waiting.front().first, _waiting.front().second)) {
            _waiting.pop_front();
        }
    }

    /// Reports where a control stands, which counts unless something is still waiting.
    void Settle(std::size_t control, Sint16 value) {
        // The device is ahead of the queue while something waits, and its state would wipe out the
        // press that is being shown. With an empty queue it makes up for changes that sent no
        // event, such as a button held when the pad was opened.
        if (_waiting.empty()) {
            _now[control] = value;
        }
    }

    bool Button(std::size_t button) const { return _now[button] != 0; }
    Sint16 Axis(std::size_t axis) const { return _now[kButtonCount + axis]; }

private:
    bool Apply(std::size_t control, Sint16 value) {
        constexpr int kFar = SDL_JOYSTICK_AXIS_MAX / 4;
        const int moved = _now[control] - _before[control];
        const int next = value - _now[control];
        // Distances are measured from the last frame: `kFar` is 8191, so an axis that went from 0
        // to 20000 may go on to 25000 but not back to 15000 yet. Smaller moves may turn at will,
        // which lets jitter through without delay.
        if (std::abs(moved) > kFar && next != 0 && (next > 0) != (moved > 0)) {
            return false;
        }
        // What a press does can depend on the button before it, as on that of a hotbar slot.
        const bool isPress = std::abs(value) > kFar && std::abs(_now[control]) <= kFar;
        // Only a press waits for another button; releases can share a frame. Axes pushed past
        // `kFar` count as presses too, but do not set `_turnedButton`, so two of them can go at
        // once.
        if (isPress && _turnedButton.value_or(control) != control) {
            return false;
        }
        if (control < kButtonCount) {
            _turnedButton = control;
        }
        _now[control] = value;
        return true;
    }

    std::deque<std::pair<std::size_t, Sint16>> _waiting;
    std::array<Sint16, kButtonCount + kAxisCount> _now{};
    std::array<Sint16, kButtonCount + kAxisCount> _before{};
    /// The last one that was pressed or let go of in this frame.
    std::optional<std::size_t> _turnedButton;
};

using KnownControls = PadControls<kKnownButtons, kKnownAxes>;
using RawControls = PadControls<Gamepad::kRawInputs, Gamepad::kRawInputs>;

void ReadKnownLayout(SDL_GameController* controller, KnownControls& controls, Gamepad& pad) {
    controls.BeginFrame();
    for (std::size_t i = 0; i < kKnownButtons; ++i) {
        controls.Settle(i, Pressure(SDL_GameControllerGetButton(controller, kButtons[i]) != 0));
        pad.buttons[i] = controls.Button(i);
    }
    // Here `i` is SDL's axis number, and `PadAxis` lends only its count. The named axes below
    // translate between the two orders.
    for (std::size_t i = 0; i < kKnownAxes; ++i) {
        controls.Settle(kKnownButtons + i,
                        SDL_GameControllerGetAxis(controller, static_cast<SDL_GameControllerAxis>(i)));
    }
    SetStick(controls.Axis(SDL_CONTROLLER_AXIS_LEFTX), controls.Axis(SDL_CONTROLLER_AXIS_LEFTY),
             pad.Axis(PadAxis::LeftX), pad.Axis(PadAxis::LeftY));
    SetStick(controls.Axis(SDL_CONTROLLER_AXIS_RIGHTX), controls.Axis(SDL_CONTROLLER_AXIS_RIGHTY),
             pad.Axis(PadAxis::RightX), pad.Axis(PadAxis::RightY));
    pad.Axis(PadAxis::LeftTrigger) = TriggerPull(controls.Axis(SDL_CONTROLLER_AXIS_TRIGGERLEFT));
    pad.Axis(PadAxis::RightTrigger) = TriggerPull(controls.Axis(SDL_CONTROLLER_AXIS_TRIGGERRIGHT));
}

/// A hat is two axes.
std::array<Sint16, 2> HatAxes(Uint8 hat) {
    const auto axis = [hat](Uint8 positive, Uint8 negative) {
        return static_cast<Sint16>(Pressure((hat & positive) != 0) - Pressure((hat & negative) != 0));
    };
    return {axis(SDL_HAT_RIGHT, SDL_HAT_LEFT), axis(SDL_HAT_UP, SDL_HAT_DOWN)};
}

// The buttons fill the first `kRawInputs` places of the controls, so axis 0 comes right after
// them.
std::size_t RawAxis(int axis) {
    return static_cast<std::size_t>(Gamepad::kRawInputs + axis);
}

void ReadRawInputs(SDL_Joystick* joystick, RawControls& controls, Gamepad& pad) {
    controls.BeginFrame();
    for (int i = 0; i < std::min(SDL_JoystickNumButtons(joystick), Gamepad::kRawInputs); ++i) {
        controls.Settle(static_cast<std::size_t>(i), Pressure(SDL_JoystickGetButton(joystick, i) != 0));
    }
    int next = 0;
    for (; next < std::min(SDL_JoystickNumAxes(joystick), Gamepad::kRawInputs); ++next) {
        controls.Settle(RawAxis(next), SDL_JoystickGetAxis(joystick, next));
    }
    // Hats follow the axes: with four axes, the first hat takes 4 and 5. `OnChange` must number
    // them in the same way.
    for (int i = 0; i < SDL_JoystickNumHats(joystick) && next + 2 <= Gamepad::kRawInputs; ++i) {
        for (const Sint16 value : HatAxes(SDL_JoystickGetHat(joystick, i))) {
            controls.Settle(RawAxis(next++), value);
        }
    }
    for (std::size_t i = 0; i < Gamepad::kRawInputs; ++i) {
        pad.rawButtons[i] = controls.Button(i);
        pad.rawAxes[i] = Normalized(controls.Axis(i));
    }
}

Gamepad Describe(SDL_Joystick* joystick, SDL_GameController* controller) {
    // Room for 32 hex digits and the closing zero.
    char modelId[33];
    SDL_JoystickGetGUIDString(SDL_JoystickGetGUID(joystick), modelId, sizeof(modelId));
    const char* name = SDL_JoystickName(joystick);
    return {
        .name = name != nullptr ? name : "",
        .modelId = modelId,
        .style = controller != nullptr ? StyleOf(controller) : PadStyle::Unknown,
        .hasKnownLayout = controller != nullptr,
    };
}

} // namespace

struct PadReader::OpenPad {
    OpenPad(SDL_Joystick* joystick, SDL_GameController* controller)
        : joystick(joystick), controller(controller), pad(Gamepads::Attach(Describe(joystick, controller))) {}

    ~OpenPad() {
        Gamepads::Detach(pad);
        if (controller != nullptr) {
            SDL_GameControllerClose(controller);
        }
        // The controller holds the joystick open by itself, so both are closed, each once for its
        // own opening.
        SDL_JoystickClose(joystick);
    }

    SDL_Joystick* joystick;
    /// Null when the layout is unknown.
    SDL_GameController* controller;
    std::shared_ptr<Gamepad> pad;
    KnownControls controls;
    RawControls rawControls;
};

PadReader::PadReader() {
    if (SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) != 0) {
        Log::Warning(fmt::format("Gamepads are not available: {}", SDL_GetError()));
    }
}

PadReader::~PadReader() {
    // Closes the pads while the subsystem still runs; as a member, the list would be destroyed
    // only after it had ended.
    _pads.clear();
    SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
}

void PadReader::OnAdded(int deviceIndex) {
    if (SDL_Joystick* joystick = SDL_JoystickOpen(deviceIndex)) {
        // Opening the controller gives null for a device without a known mapping, which then has
        // raw inputs alone.
        _pads.push_back(std::make_unique<OpenPad>(joystick, SDL_GameControllerOpen(deviceIndex)));
    }
}

void PadReader::OnRemoved(int instanceId) {
    std::erase_if(_pads, [&](const auto& open) { return SDL_JoystickInstanceID(open->joystick) == instanceId; });
}

void PadReader::OnChange(const SDL_Event& event) {
    // All of these events name their pad in the same place.
    const auto open = std::ranges::find(_pads, event.jbutton.which,
                                        [](const auto& pad) { return SDL_JoystickInstanceID(pad->joystick); });
    if (open == _pads.end()) {
        return;
    }
    KnownControls& controls = (*open)->controls;
    RawControls& rawControls = (*open)->rawControls;
    switch (event.type) {
    case SDL_CONTROLLERBUTTONDOWN:
    case SDL_CONTROLLERBUTTONUP:
        if (const auto* known = std::ranges::find(kButtons, event.cbutton.button); known != std::end(kButtons)) {
            controls.Feed(static_cast<std::size_t>(known - kButtons), Pressure(event.cbutton.state == SDL_PRESSED));
        }
        break;
    case SDL_CONTROLLERAXISMOTION:
        controls.Feed(kKnownButtons + event.caxis.axis, event.caxis.value);
        break;
    case SDL_JOYBUTTONDOWN:
    case SDL_JOYBUTTONUP:
        // A number too high would land among the axes, which `Feed` takes for a valid place.
        if (event.jbutton.button < Gamepad::kRawInputs) {
            rawControls.Feed(event.jbutton.button, Pressure(event.jbutton.state == SDL_PRESSED));
        }
        break;
    case SDL_JOYAXISMOTION:
        rawControls.Feed(RawAxis(event.jaxis.axis), event.jaxis.value);
        break;
    case SDL_JOYHATMOTION: {
        const int axis = SDL_JoystickNumAxes((*open)->joystick) + 2 * event.jhat.hat;
        const auto [x, y] = HatAxes(event.jhat.value);
        rawControls.Feed(RawAxis(axis), x);
        rawControls.Feed(RawAxis(axis + 1), y);
        break;
    }
    default:
        break;
    }
}

void PadReader::Poll() {
    for (const auto& open : _pads) {
        // A pad with a known layout is read both ways.
        ReadRawInputs(open->joystick, open->rawControls, *open->pad);
        if (open->controller != nullptr) {
            ReadKnownLayout(open->controller, open->controls, *open->pad);
        }
    }
}

} // namespace sod::engine
