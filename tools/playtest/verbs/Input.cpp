// Keys, mouse, fingers and the gamepad, fed to the engine as a window would feed them.
#include "engine/input/Input.h"

#include "engine/Screen.h"
#include "engine/input/Gamepads.h"
#include "engine/input/ScreenKeyboard.h"
#include "game/state/Limits.h"
#include "game/state/View.h"
#include "items/ItemPool.h"
#include "npc/ActiveNPCs.h"
#include "player/PlayerPool.h"
#include "playtest/Names.h"
#include "playtest/Verbs.h"
#include "world/tiles/Tile.h"

namespace sod::playtest {
namespace {

namespace Feed = engine::InputFeed;

/// The interface reacts while it draws, and shows the result a frame later.
constexpr int kReactionFrames = 2;

// In the order of the engine's own lists.
constexpr std::string_view kMouseButtons[] = {"left", "right", "middle"};
constexpr std::string_view kPadButtons[] = {
    "south",         "east",           "west", "north", "back", "guide", "start", "left-stick", "right-stick",
    "left-shoulder", "right-shoulder", "up",   "down",  "left", "right", "share", "touch-pad",
};
constexpr std::string_view kPadAxes[] = {"left-x", "left-y", "right-x", "right-y", "left-trigger", "right-trigger"};
static_assert(std::size(kPadButtons) == static_cast<std::size_t>(engine::PadButton::Count));
static_assert(std::size(kPadAxes) == static_cast<std::size_t>(engine::PadAxis::Count));

/// Scripts count from the top, as screenshots do; the engine counts from the bottom.
Vector2 ToEngine(Vector2 position) {
    return {position.X, ToFloat(engine::Screen::height) - position.Y};
}

Vector2 PositionAt(const Command& command, int index) {
    return {command.Number(index), command.Number(index + 1)};
}

/// Where the middle of a cell of the world is on the screen.
Vector2 CellOnScreen(Vector2 cell) {
    const Vector2 inView = (cell + Vector2(0.5f, 0.5f)) * 16 - Main::screenPosition();
    return inView / Vector2(Main::screenWidth(), Main::screenHeight()) *
           Vector2(engine::Screen::width, engine::Screen::height);
}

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

KeyCode MouseButtonAt(const Command& command, int index) {
    return MouseButtonKey(command.Has(index) ? command.Choice(index, kMouseButtons) : 0);
}

void PressKey(Session& session, KeyCode key, int frames) {
    Feed::Key(key, true);
    session.Step(frames);
    Feed::Key(key, false);
    session.Step(kReactionFrames);
}

void MoveMouse(Session& session, Vector2 position) {
    Feed::MouseMove(ToEngine(position));
    session.Step(kReactionFrames);
}

void ClickAt(Session& session, Vector2 position, KeyCode button) {
    MoveMouse(session, position);
    PressKey(session, button, kReactionFrames);
    session.Step();
}

void FeedFinger(int finger, Vector2 position, TouchPhase phase) {
    Feed::Finger({.fingerId = finger, .position = ToEngine(position), .phase = phase});
}

void TapAt(Session& session, Vector2 position) {
    FeedFinger(0, position, TouchPhase::Began);
    session.Step(kReactionFrames);
    FeedFinger(0, position, TouchPhase::Ended);
    session.Step(kReactionFrames + 1);
}

engine::Gamepad& Pad(Session& session) {
    if (!session.pad) {
        session.pad = engine::Gamepads::Attach({.name = "Scripted pad", .style = engine::PadStyle::XboxOne});
        session.Step();
    }
    return *session.pad;
}

bool& PadButtonAt(Session& session, const Command& command) {
    return Pad(session).Button(static_cast<engine::PadButton>(command.Choice(0, kPadButtons)));
}

void Press(Session& session, const Command& command) {
    PressKey(session, KeyAt(command, 0), command.IntOr(1, kReactionFrames));
}

template <bool Down>
void SetKey(Session&, const Command& command) {
    Feed::Key(KeyAt(command, 0), Down);
}

void Type(Session& session, const Command& command) {
    if (engine::ScreenKeyboard::Visible() == nullptr && !engine::Input::imeComposition) {
        throw ScriptFailure("the game is not asking for text");
    }
    Feed::Text(command.Text(0));
    session.Step(kReactionFrames);
}

void Move(Session& session, const Command& command) {
    MoveMouse(session, PositionAt(command, 0));
}

void HoverText(Session& session, const Command& command) {
    MoveMouse(session, AwaitText(session, command));
}

void Click(Session& session, const Command& command) {
    ClickAt(session, PositionAt(command, 0), MouseButtonAt(command, 2));
}

void ClickText(Session& session, const Command& command) {
    ClickAt(session, AwaitText(session, command), MouseButtonAt(command, 1));
}

constexpr int kDragSteps = 4;

Vector2 AlongDrag(const Command& command, int step) {
    return Vector2::Lerp(PositionAt(command, 0), PositionAt(command, 2), ToFloat(step) / kDragSteps);
}

void Drag(Session& session, const Command& command) {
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
        FeedFinger(0, AlongDrag(command, step), step == 0 ? TouchPhase::Began : TouchPhase::Moved);
        session.Step(kReactionFrames);
    }
    FeedFinger(0, AlongDrag(command, kDragSteps), TouchPhase::Ended);
    session.Step(kReactionFrames + 1);
}

void TapCell(Session& session, const Command& command) {
    TapAt(session, CellOnScreen(PositionAt(command, 0)));
}

void HoverCell(Session& session, const Command& command) {
    MoveMouse(session, CellOnScreen(PositionAt(command, 0)));
}

void ClickCell(Session& session, const Command& command) {
    constexpr int kLongestSwingFrames = 30;
    ClickAt(session, CellOnScreen(PositionAt(command, 0)), MouseButtonAt(command, 2));
    session.Step(kLongestSwingFrames);
}

/// Follows the cell with the pointer, because the view moves when the ground gives way.
void Dig(Session& session, int x, int y) {
    MoveMouse(session, CellOnScreen(Vector2(x, y)));
    Feed::Key(KeyCode::Mouse0, true);
    const auto isGone = [&] {
        Feed::MouseMove(ToEngine(CellOnScreen(Vector2(x, y))));
        return !Main::tile(x, y).active();
    };
    const ScopeGuard release([] { Feed::Key(KeyCode::Mouse0, false); });
    session.StepUntil(isGone, Session::kDefaultPatience, "the cell to break");
}

void DigCell(Session& session, const Command& command) {
    Dig(session, command.Int(0), command.Int(1));
}

void DigDown(Session& session, const Command& command) {
    const Player& player = Main::LocalPlayer();
    const Point left = player.BottomLeft().ToTileCoordinates();
    const Point right = player.BottomRight().ToTileCoordinates();
    for (int y = left.Y; y < command.Int(0); y++) {
        for (int x = left.X; x <= right.X; x++) {
            if (Main::tile(x, y).active()) {
                Dig(session, x, y);
            }
        }
    }
}

/// Steers with the default keys, and jumps at whatever stops the player.
void WalkTo(Session& session, const Command& command) {
    constexpr float kNearEnough = 3;
    constexpr float kBrakingFrames = 8;
    constexpr int kJumpFrames = 20;
    const float goal = ToFloat(command.Number(0)) * 16;
    int jumpLeft = 0;
    int stuckFor = 0;
    const auto steer = [&] {
        const Player& player = Main::LocalPlayer();
        const float way = goal - player.Center().X - player.velocity.X * kBrakingFrames;
        const bool arrived = Abs(way) <= kNearEnough;
        stuckFor = !arrived && player.velocity == Vector2() ? stuckFor + 1 : 0;
        jumpLeft = stuckFor > 2 * kReactionFrames && jumpLeft == 0 ? kJumpFrames : Max(jumpLeft - 1, 0);
        const bool done = arrived && player.velocity == Vector2();
        Feed::Key(KeyCode::A, way < -kNearEnough);
        Feed::Key(KeyCode::D, way > kNearEnough);
        Feed::Key(KeyCode::Space, jumpLeft > 0 && !done);
        return done;
    };
    session.StepUntil(steer, Session::kDefaultPatience, "the player to arrive");
}

void LetGoOfControls() {
    for (const KeyCode key : {KeyCode::Mouse0, KeyCode::A, KeyCode::D, KeyCode::Space}) {
        Feed::Key(key, false);
    }
}

/// Walks toward each item until it is picked up, or for as long as that should have taken.
void Gather(Session& session, const Command&) {
    constexpr float kReach = 80 * 16;
    constexpr int kFramesForEach = 600;
    const Player& player = Main::LocalPlayer();
    for (int slot = 0; slot < Main::maxItems; slot++) {
        const Item& item = Main::item[slot];
        for (int frame = 0; frame < kFramesForEach && item.active && item.Distance(player.Center()) < kReach; frame++) {
            Feed::Key(KeyCode::A, item.Center().X < player.Left().X);
            Feed::Key(KeyCode::D, item.Center().X > player.Right().X);
            session.Step();
        }
    }
    LetGoOfControls();
}

/// Of any type if that is `NPCID::None`.
const NPC* NearestFoe(int type) {
    const Vector2 from = Main::LocalPlayer().Center();
    const NPC* nearest = nullptr;
    for (const NPC& npc : ActiveNPCs()) {
        const bool wanted = type == NPCID::None ? npc.CanBeChasedBy() : npc.type == type;
        if (wanted && (nearest == nullptr || npc.Distance(from) < nearest->Distance(from))) {
            nearest = &npc;
        }
    }
    return nearest;
}

/// One frame's input: points at the foe and clicks away, closes in on it, and jumps when it is just overhead.
void Attack(const NPC& foe, int frame) {
    constexpr float kSwordReach = 40;
    constexpr float kJumpReach = 120;
    constexpr float kPointerCells = 5;
    const Player& player = Main::LocalPlayer();
    const Vector2 way = foe.Center() - player.Center();
    const Vector2 gap = Vector2(Abs(way.X), -way.Y) - foe.Size() / 2;
    const bool overhead = gap.X < kJumpReach && gap.Y > kSwordReach && gap.Y < kJumpReach;
    const Vector2 pointer = player.Center() / 16 + way.SafeNormalize({}) * kPointerCells;

    Feed::MouseMove(ToEngine(CellOnScreen(pointer - Vector2(0.5f))));
    Feed::Key(KeyCode::Mouse0, frame / kReactionFrames % 2 == 1);
    Feed::Key(KeyCode::A, way.X < 0 && (gap.X > kSwordReach || player.direction > 0));
    Feed::Key(KeyCode::D, way.X > 0 && (gap.X > kSwordReach || player.direction < 0));
    Feed::Key(KeyCode::Space, overhead && player.velocity.Y <= 0);
}

void Fight(Session& session, const Command& command) {
    const int type = IdNamed(NPCID::Names(), command.Word(0));
    const int percentLeft = command.IntOr(1, 0);
    const NPC* quarry = nullptr;
    int frame = 0;
    const auto isWon = [&] {
        if (Main::LocalPlayer().dead) {
            throw ScriptFailure("the player lost the fight");
        }
        if (quarry != nullptr && quarry->life * 100.0 <= ToDouble(quarry->lifeMax) * percentLeft) {
            return true;
        }

        // Others are cut down meanwhile, or they would leave no room for the quarry to spawn.
        quarry = NearestFoe(type);
        if (const NPC* foe = quarry != nullptr ? quarry : NearestFoe(NPCID::None)) {
            Attack(*foe, frame++);
        } else {
            LetGoOfControls();
        }
        return false;
    };
    const ScopeGuard release([] { LetGoOfControls(); });
    session.StepUntil(isWon, 6 * Session::kDefaultPatience, "the fight to be won");
}

template <bool Down>
void SetMouseButton(Session&, const Command& command) {
    Feed::Key(MouseButtonAt(command, 0), Down);
}

void Wheel(Session& session, const Command& command) {
    const int notches = command.Int(0);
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

template <TouchPhase Phase>
void SetFinger(Session&, const Command& command) {
    FeedFinger(command.Int(0), PositionAt(command, 1), Phase);
}

void PlugPad(Session& session, const Command& command) {
    if (command.Switch(0)) {
        Pad(session);
    } else if (session.pad) {
        engine::Gamepads::Detach(std::exchange(session.pad, nullptr));
    }
}

void PressPadButton(Session& session, const Command& command) {
    PadButtonAt(session, command) = true;
    session.Step(command.IntOr(1, kReactionFrames));
    PadButtonAt(session, command) = false;
    session.Step(kReactionFrames);
}

template <bool Down>
void SetPadButton(Session& session, const Command& command) {
    PadButtonAt(session, command) = Down;
}

void SetPadAxis(Session& session, const Command& command) {
    Pad(session).Axis(static_cast<engine::PadAxis>(command.Choice(0, kPadAxes))) = ToFloat(command.Number(1));
}

constexpr Verb kVerbs[] = {
    {"press", "KEY [FRAMES]", Press},
    {"key-down", "KEY", SetKey<true>},
    {"key-up", "KEY", SetKey<false>},
    {"type", "TEXT", Type},
    {"move", "X Y", Move},
    {"hover-text", "TEXT", HoverText},
    {"click", "X Y [BUTTON]", Click},
    {"click-text", "TEXT [BUTTON]", ClickText},
    {"drag", "X Y TO_X TO_Y", Drag},
    {"swipe", "X Y TO_X TO_Y", Swipe},
    {"tap-cell", "X Y", TapCell},
    {"hover-cell", "X Y", HoverCell},
    {"click-cell", "X Y [BUTTON]", ClickCell},
    {"dig-cell", "X Y", DigCell},
    {"dig-down", "ROW", DigDown},
    {"walk-to", "X", WalkTo},
    {"gather", "", Gather},
    {"fight", "NPC [PERCENT]", Fight},
    {"mouse-down", "[BUTTON]", SetMouseButton<true>},
    {"mouse-up", "[BUTTON]", SetMouseButton<false>},
    {"wheel", "NOTCHES", Wheel},
    {"tap", "X Y", Tap},
    {"tap-text", "TEXT", TapText},
    {"touch-down", "FINGER X Y", SetFinger<TouchPhase::Began>},
    {"touch-move", "FINGER X Y", SetFinger<TouchPhase::Moved>},
    {"touch-up", "FINGER X Y", SetFinger<TouchPhase::Ended>},
    {"pad", "on|off", PlugPad},
    {"pad-press", "BUTTON [FRAMES]", PressPadButton},
    {"pad-down", "BUTTON", SetPadButton<true>},
    {"pad-up", "BUTTON", SetPadButton<false>},
    {"pad-axis", "AXIS VALUE", SetPadAxis},
};

} // namespace

std::span<const Verb> InputVerbs() {
    return kVerbs;
}

} // namespace sod::playtest
