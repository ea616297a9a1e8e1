#include "engine/sdl/PadReader.h"

#include <SDL.h>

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

float Normalized(Sint16 value) {
    return std::max(static_cast<float>(value) / SDL_JOYSTICK_AXIS_MAX, -1.0f);
}

/// The dead zone is round, so that a slight diagonal does not snap to an axis.
void ReadStick(SDL_GameController* controller, SDL_GameControllerAxis xAxis, SDL_GameControllerAxis yAxis, float& x,
               float& y) {
    x = Normalized(SDL_GameControllerGetAxis(controller, xAxis));
    y = -Normalized(SDL_GameControllerGetAxis(controller, yAxis));
    const float tilt = std::hypot(x, y);
    const float strength = std::clamp((tilt - kStickDeadZone) / (kStickRim - kStickDeadZone), 0.0f, 1.0f);
    const float scale = strength > 0 ? strength / tilt : 0;
    x *= scale;
    y *= scale;
}

float ReadTrigger(SDL_GameController* controller, SDL_GameControllerAxis axis) {
    const float pull = Normalized(SDL_GameControllerGetAxis(controller, axis));
    return pull > kTriggerDeadZone ? pull : 0;
}

/// The buttons that have left the state in which the last frame found them, even if they are back in it by now.
template <std::size_t kCount>
class ButtonChanges {
public:
    void Note(const std::array<bool, kCount>& shown, std::size_t button, bool down) {
        if (button < kCount && shown[button] != down) {
            _changed[button] = true;
        }
    }

    /// What the next frame shows of a button.
    bool Take(const std::array<bool, kCount>& shown, std::size_t button, bool down) {
        return std::exchange(_changed[button], false) ? !shown[button] : down;
    }

private:
    std::array<bool, kCount> _changed{};
};

using KnownChanges = ButtonChanges<static_cast<std::size_t>(PadButton::Count)>;
using RawChanges = ButtonChanges<Gamepad::kRawInputs>;

void ReadKnownLayout(SDL_GameController* controller, KnownChanges& changes, Gamepad& pad) {
    for (std::size_t i = 0; i < pad.buttons.size(); ++i) {
        pad.buttons[i] = changes.Take(pad.buttons, i, SDL_GameControllerGetButton(controller, kButtons[i]) != 0);
    }
    ReadStick(controller, SDL_CONTROLLER_AXIS_LEFTX, SDL_CONTROLLER_AXIS_LEFTY, pad.Axis(PadAxis::LeftX),
              pad.Axis(PadAxis::LeftY));
    ReadStick(controller, SDL_CONTROLLER_AXIS_RIGHTX, SDL_CONTROLLER_AXIS_RIGHTY, pad.Axis(PadAxis::RightX),
              pad.Axis(PadAxis::RightY));
    pad.Axis(PadAxis::LeftTrigger) = ReadTrigger(controller, SDL_CONTROLLER_AXIS_TRIGGERLEFT);
    pad.Axis(PadAxis::RightTrigger) = ReadTrigger(controller, SDL_CONTROLLER_AXIS_TRIGGERRIGHT);
}

void ReadRawInputs(SDL_Joystick* joystick, RawChanges& changes, Gamepad& pad) {
    for (int i = 0; i < std::min(SDL_JoystickNumButtons(joystick), Gamepad::kRawInputs); ++i) {
        const auto button = static_cast<std::size_t>(i);
        pad.rawButtons[button] = changes.Take(pad.rawButtons, button, SDL_JoystickGetButton(joystick, i) != 0);
    }
    int next = 0;
    for (; next < std::min(SDL_JoystickNumAxes(joystick), Gamepad::kRawInputs); ++next) {
        pad.rawAxes[next] = Normalized(SDL_JoystickGetAxis(joystick, next));
    }
    for (int i = 0; i < SDL_JoystickNumHats(joystick) && next + 2 <= Gamepad::kRawInputs; ++i) {
        const Uint8 hat = SDL_JoystickGetHat(joystick, i);
        pad.rawAxes[next++] = static_cast<float>(((hat & SDL_HAT_RIGHT) != 0) - ((hat & SDL_HAT_LEFT) != 0));
        pad.rawAxes[next++] = static_cast<float>(((hat & SDL_HAT_UP) != 0) - ((hat & SDL_HAT_DOWN) != 0));
    }
}

Gamepad Describe(SDL_Joystick* joystick, SDL_GameController* controller) {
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
        SDL_JoystickClose(joystick);
    }

    SDL_Joystick* joystick;
    /// Null when the layout is unknown.
    SDL_GameController* controller;
    std::shared_ptr<Gamepad> pad;
    KnownChanges changes;
    RawChanges rawChanges;
};

PadReader::PadReader() {
    if (SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) != 0) {
        Log::Warning(fmt::format("Gamepads are not available: {}", SDL_GetError()));
    }
}

PadReader::~PadReader() {
    _pads.clear();
    SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
}

void PadReader::OnAdded(int deviceIndex) {
    if (SDL_Joystick* joystick = SDL_JoystickOpen(deviceIndex)) {
        _pads.push_back(std::make_unique<OpenPad>(joystick, SDL_GameControllerOpen(deviceIndex)));
    }
}

void PadReader::OnRemoved(int instanceId) {
    std::erase_if(_pads, [&](const auto& open) { return SDL_JoystickInstanceID(open->joystick) == instanceId; });
}

void PadReader::OnButton(const SDL_Event& event) {
    const bool isRaw = event.type == SDL_JOYBUTTONDOWN || event.type == SDL_JOYBUTTONUP;
    const SDL_JoystickID id = isRaw ? event.jbutton.which : event.cbutton.which;
    for (const auto& open : _pads) {
        if (SDL_JoystickInstanceID(open->joystick) != id) {
            continue;
        }
        if (isRaw) {
            open->rawChanges.Note(open->pad->rawButtons, event.jbutton.button, event.jbutton.state == SDL_PRESSED);
        } else {
            const auto* const known = std::ranges::find(kButtons, event.cbutton.button);
            open->changes.Note(open->pad->buttons, static_cast<std::size_t>(known - kButtons),
                               event.cbutton.state == SDL_PRESSED);
        }
    }
}

void PadReader::Poll() {
    for (const auto& open : _pads) {
        ReadRawInputs(open->joystick, open->rawChanges, *open->pad);
        if (open->controller != nullptr) {
            ReadKnownLayout(open->controller, open->changes, *open->pad);
        }
    }
}

} // namespace sod::engine
