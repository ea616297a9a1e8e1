// Keys, mouse, fingers and the gamepad, fed to the engine as a window would feed them.
#include "engine/input/Input.h"

#include "engine/input/Gamepads.h"
#include "engine/input/ScreenKeyboard.h"
#include "game/world/tiles/Tile.h"
#include "playtest/Gestures.h"
#include "playtest/Places.h"
#include "playtest/Verbs.h"

namespace sod::playtest {
namespace {

namespace Feed = engine::InputFeed;

// In the order of the engine's own lists.
constexpr std::string_view kMouseButtons[] = {"left", "right", "middle"};
// The place of a name in the list is cast straight to the engine's enum, so a button added there
// needs its name at the same place here.
constexpr std::string_view kPadButtons[] = {
    "south",         "east",           "west", "north", "back", "guide", "start", "left-stick", "right-stick",
    "left-shoulder", "right-shoulder", "up",   "down",  "left", "right", "share", "touch-pad",
};
constexpr std::string_view kPadAxes[] = {"left-x", "left-y", "right-x", "right-y", "left-trigger", "right-trigger"};
// These two notice a name too many or too few, but not two that have changed places.
static_assert(std::size(kPadButtons) == static_cast<std::size_t>(engine::PadButton::Count));
static_assert(std::size(kPadAxes) == static_cast<std::size_t>(engine::PadAxis::Count));

Vector2 PositionAt(const Command& command, int index) {
    return {command.Number(index), command.Number(index + 1)};
}

Vector2 CellOnScreen(const Command& command) {
    return WorldOnScreen(MiddleOf(CellAt(command, 0)));
}

// Returns where the text is on screen. It is looked up again after the wait, and that relies on
// StepUntil coming back only once the text is there.
Vector2 AwaitText(Session& session, const Command& command) {
    const std::string text = command.Text(0);
    session.StepUntil([&] { return session.Texts().Find(text).has_value(); }, Session::kDefaultPatience,
                      fmt::format("the text \"{}\"", text));
    return *session.Texts().Find(text);
}

KeyCode KeyAt(const Command& command, int index) {
    const std::optional<KeyCode> key = ParseKeyCode(command.Word(index));
    if (!key) {
        throw ScriptFailure(fmt::format("there is no key \"{}\"", command.Word(index)));
    }
    return *key;
}

// The left button, first in the list, if the command names none.
KeyCode MouseButtonAt(const Command& command, int index) {
    return MouseButtonKey(command.Has(index) ? command.Choice(index, kMouseButtons) : 0);
}

// A reference into the pad's own state, so assigning to it presses or releases the button.
bool& PadButtonAt(Session& session, const Command& command) {
    return session.Pad().Button(static_cast<engine::PadButton>(command.Choice(0, kPadButtons)));
}

void Press(Session& session, const Command& command) {
    PressKey(session, KeyAt(command, 0), command.IntOr(1, kReactionFrames));
}

// Down is a template parameter so that both forms fit into the table of verbs as plain functions.
// The key stays as it is until the opposite verb is called, and no frame passes here.
template <bool Down>
void SetKey(Session&, const Command& command) {
    Feed::Key(KeyAt(command, 0), Down);
}

void Type(Session& session, const Command& command) {
    // Text would go nowhere unless a screen keyboard is up or a composition is running, so the
    // script fails here and not at some later step.
    if (engine::ScreenKeyboard::Visible() == nullptr && !engine::Input::imeComposition) {
        throw ScriptFailure("the game is not asking for text");
    }
    Feed::Text(command.Text(0));
    session.Step(kReactionFrames);
}

void Move(Session& session, const Command& command) {
    MoveMouse(session, PositionAt(command, 0));
}

void Click(Session& session, const Command& command) {
    ClickAt(session, PositionAt(command, 0), MouseButtonAt(command, 2));
}

void ClickText(Session& session, const Command& command) {
    ClickAt(session, AwaitText(session, command), MouseButtonAt(command, 1));
}

constexpr int kDragSteps = 4;

// Step 0 is the start and step 4 the end. From x 100 to x 300, step 1 is at 150.
Vector2 AlongDrag(const Command& command, int step) {
    return Vector2::Lerp(PositionAt(command, 0), PositionAt(command, 2), ToFloat(step) / kDragSteps);
}

void Drag(Session& session, const Command& command) {
    // The pointer is at the start before the button goes down, so the drag begins there and not
    // where the pointer was last.
    MoveMouse(session, AlongDrag(command, 0));
    Feed::Key(MouseButtonKey(0), true);
    for (int step = 0; step <= kDragSteps; step++) {
        MoveMouse(session, AlongDrag(command, step));
    }
    Feed::Key(MouseButtonKey(0), false);
    session.Step(kReactionFrames + 1);
}

void Swipe(Session& session, const Command& command) {
    for (int step = 0; step <= kDragSteps; step++) {
        // Only the first report begins the touch. The finger then moves in quarters and is lifted
        // at the end point, after its last move.
        FeedFinger(0, AlongDrag(command, step), step == 0 ? TouchPhase::Began : TouchPhase::Moved);
        session.Step(kReactionFrames);
    }
    FeedFinger(0, AlongDrag(command, kDragSteps), TouchPhase::Ended);
    session.Step(kReactionFrames + 1);
}

/// The view catches up with a player who has just been put somewhere only when it is drawn.
void TapCell(Session& session, const Command& command) {
    session.Step();
    TapAt(session, CellOnScreen(command));
}

/// Follows the cell with the pointer, because the view may still be where the player was before.
void HoverCell(Session& session, const Command& command) {
    for (int frame = 0; frame < kReactionFrames; frame++) {
        FeedMouse(CellOnScreen(command));
        session.Step();
    }
}

void ClickCell(Session& session, const Command& command) {
    constexpr int kLongestSwingFrames = 30;
    HoverCell(session, command);
    PressKey(session, MouseButtonAt(command, 2));
    // Waits until the longest swing is over, so that the next command does not fall into it.
    session.Step(kLongestSwingFrames + 1);
}

/// Follows the cell with the pointer, because the view moves when the ground gives way.
void DigCell(Session& session, const Command& command) {
    const Point cell = CellAt(command, 0);
    HoverCell(session, command);
    Feed::Key(KeyCode::Mouse0, true);
    const auto isGone = [&] {
        // The pointer is set anew at each check, and the check then asks the world itself whether
        // the block is gone.
        FeedMouse(CellOnScreen(command));
        return !Main::tile(cell.X, cell.Y).active();
    };
    // Lets go of the button also when the wait fails and throws, or it would stay down for the
    // rest of the script.
    const ScopeGuard release([] { Feed::Key(KeyCode::Mouse0, false); });
    session.StepUntil(isGone, Session::kDefaultPatience, "the cell to break");
}

template <bool Down>
void SetMouseButton(Session&, const Command& command) {
    Feed::Key(MouseButtonAt(command, 0), Down);
}

void Wheel(Session& session, const Command& command) {
    const int notches = command.Int(0);
    // One notch at a time, with frames in between, so that each is seen on its own. -3 scrolls
    // three times by -1, and 0 does nothing.
    for (int i = 0; i < std::abs(notches); i++) {
        Feed::Scroll({0, notches > 0 ? 1 : -1});
        session.Step(kReactionFrames);
    }
}

void Tap(Session& session, const Command& command) {
    TapAt(session, PositionAt(command, 0));
}

void TapText(Session& session, const Command& command) {
    TapAt(session, AwaitText(session, command));
}

// Fingers are told apart by number, so several can be down at once. No frame passes here, so their
// changes can fall into the same one.
template <TouchPhase Phase>
void SetFinger(Session&, const Command& command) {
    FeedFinger(command.Int(0), PositionAt(command, 1), Phase);
}

void PlugPad(Session& session, const Command& command) {
    if (command.Switch(0)) {
        // Asking the session for its pad is enough to plug one in.
        session.Pad();
    } else if (auto& pad = session.pads[session.padInHand]) {
        // The slot is emptied as the pad is detached, so no pointer to it stays behind. Without a
        // pad, "off" does nothing.
        engine::Gamepads::Detach(std::exchange(pad, nullptr));
    }
}

void TakePad(Session& session, const Command& command) {
    const int number = command.Int(0);
    if (number < 1 || number > ToInt(session.pads.size())) {
        throw ScriptFailure("there are pads 1 to 4");
    }
    // Scripts count the pads from 1, the array from 0. This only chooses the pad that later
    // commands mean and doesn't plug it in.
    session.padInHand = static_cast<std::size_t>(number - 1);
}

void PressPadButton(Session& session, const Command& command) {
    PadButtonAt(session, command) = true;
    session.Step(command.IntOr(1, kReactionFrames));
    PadButtonAt(session, command) = false;
    // Some frames with the button up, so that a second press right after is not taken for the same
    // one.
    session.Step(kReactionFrames);
}

template <bool Down>
void SetPadButton(Session& session, const Command& command) {
    PadButtonAt(session, command) = Down;
}

void SetPadAxis(Session& session, const Command& command) {
    // The axis stays where it is put until another command moves it.
    session.Pad().Axis(static_cast<engine::PadAxis>(command.Choice(0, kPadAxes))) = ToFloat(command.Number(1));
}

void PlugUnknownPad(Session& session, const Command&) {
    auto& pad = session.pads[session.padInHand];
    // A pad already in this slot is detached first, because the new one takes its place.
    if (pad) {
        engine::Gamepads::Detach(pad);
    }
    // Without a known layout there are no named buttons to go by, so this pad is worked through
    // the raw verbs below.
    pad = engine::Gamepads::Attach({.name = "Unknown pad", .modelId = "scripted", .hasKnownLayout = false});
    session.Step(kReactionFrames);
}

// Raw buttons and raw axes share the same range of numbers, so one check does for both, before the
// number is used as an index.
int RawInputAt(const Command& command) {
    const int index = command.Int(0);
    if (index < 0 || index >= engine::Gamepad::kRawInputs) {
        throw ScriptFailure(fmt::format("there are inputs 0 to {}", engine::Gamepad::kRawInputs - 1));
    }
    return index;
}

void PressRawButton(Session& session, const Command& command) {
    bool& button = session.Pad().rawButtons[static_cast<std::size_t>(RawInputAt(command))];
    button = true;
    session.Step(command.IntOr(1, kReactionFrames));
    button = false;
    session.Step(kReactionFrames);
}

void SetRawAxis(Session& session, const Command& command) {
    session.Pad().rawAxes[static_cast<std::size_t>(RawInputAt(command))] = ToFloat(command.Number(1));
    session.Step(kReactionFrames);
}

constexpr Verb kVerbs[] = {
    {"press", "KEY [FRAMES]", Press},
    {"key-down", "KEY", SetKey<true>},
    {"key-up", "KEY", SetKey<false>},
    {"type", "TEXT", Type},
    {"move", "X Y", Move},
    {"click", "X Y [BUTTON]", Click},
    {"click-text", "TEXT [BUTTON]", ClickText},
    {"drag", "X Y TO_X TO_Y", Drag},
    {"swipe", "X Y TO_X TO_Y", Swipe},
    {"tap-cell", "X Y", TapCell},
    {"hover-cell", "X Y", HoverCell},
    {"click-cell", "X Y [BUTTON]", ClickCell},
    {"dig-cell", "X Y", DigCell},
    {"mouse-down", "[BUTTON]", SetMouseButton<true>},
    {"mouse-up", "[BUTTON]", SetMouseButton<false>},
    {"wheel", "NOTCHES", Wheel},
    {"tap", "X Y", Tap},
    {"tap-text", "TEXT", TapText},
    {"touch-down", "FINGER X Y", SetFinger<TouchPhase::Began>},
    {"touch-move", "FINGER X Y", SetFinger<TouchPhase::Moved>},
    {"touch-up", "FINGER X Y", SetFinger<TouchPhase::Ended>},
    {"pad", "on|off", PlugPad},
    {"take-pad", "NUMBER", TakePad},
    {"pad-press", "BUTTON [FRAMES]", PressPadButton},
    {"pad-down", "BUTTON", SetPadButton<true>},
    {"pad-up", "BUTTON", SetPadButton<false>},
    {"pad-axis", "AXIS VALUE", SetPadAxis},
    {"pad-unknown", "", PlugUnknownPad},
    {"pad-raw-press", "INPUT [FRAMES]", PressRawButton},
    {"pad-raw-axis", "INPUT VALUE", SetRawAxis},
};

} // namespace

std::span<const Verb> InputVerbs() {
    return kVerbs;
}

} // namespace sod::playtest
