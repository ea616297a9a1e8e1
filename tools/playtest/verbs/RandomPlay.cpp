// Hours of aimless play, and what must hold after them.
#include <limits>
#include <malloc.h>

#include "content/ids/ItemSets.h"
#include "engine/Screen.h"
#include "engine/input/Gamepads.h"
#include "engine/input/Input.h"
#include "game/npc/ActiveNPCs.h"
#include "game/player/PlayerPool.h"
#include "game/records/EntitySource.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/collision/SolidQueries.h"
#include "interface/core/GUIInstance.h"
#include "interface/menus/GUISettings.h"
#include "playtest/RaisedFailures.h"
#include "playtest/Verbs.h"

namespace sod::playtest {
namespace {

namespace Feed = engine::InputFeed;

constexpr int kHotbarSlots = 10;
constexpr int kMainInventorySlots = 50;

constexpr KeyCode kMovementKeys[] = {KeyCode::A, KeyCode::D, KeyCode::W, KeyCode::S, KeyCode::Space};
constexpr KeyCode kActionKeys[] = {KeyCode::E, KeyCode::L,         KeyCode::H,           KeyCode::J, KeyCode::B,
                                   KeyCode::R, KeyCode::LeftShift, KeyCode::LeftControl, KeyCode::T, KeyCode::LeftAlt};

/// A player with no plan. It has a generator of its own, so that its choices do not depend on the game's.
class RandomPlayer {
public:
    RandomPlayer(int seed, engine::Gamepad& pad) : _random(seed), _pad(pad) {}
    ~RandomPlayer() { LetGo(); }

    /// Feeds the input of one frame, and now and then meddles with the world.
    void Act();

private:
    enum Device { Keys, Fingers, Pad, Any };

    struct Whim {
        /// The one that must be in hand.
        Device device;
        /// The mean number of frames from one time to the next.
        int interval;
        void (RandomPlayer::*act)();
    };

    bool OneIn(int chances) { return _random.Next(chances) == 0; }

    void Tap(KeyCode key) {
        Feed::Key(key, true);
        _tapped.Add(key);
    }

    template <class Test>
    Item AnyItem(Test suits) {
        Item item;
        do {
            const int type = _random.Next(1, ItemID::Count);
            item.SetDefaults(ItemID::Sets::Deprecated[type] ? ItemID::None : type);
        } while (item.IsAir() || !suits(item));
        item.stack = _random.Next(1, Min(item.maxStack, 99) + 1);
        return item;
    }

    Vector2 AnywhereOnScreen() {
        return _random.NextVector2FromRectangle({0, 0, engine::Screen::width, engine::Screen::height});
    }

    void LetGo() {
        for (int finger = 0; finger < _fingers.Length(); finger++) {
            if (const std::optional<Vector2> place = std::exchange(_fingers[finger], std::nullopt)) {
                Feed::Finger({.fingerId = finger, .position = *place, .phase = TouchPhase::Ended});
            }
        }
        for (int button = 0; button < static_cast<int>(engine::PadButton::Count); button++) {
            _pad.Button(static_cast<engine::PadButton>(button)) = false;
        }
        for (int axis = 0; axis < static_cast<int>(engine::PadAxis::Count); axis++) {
            _pad.Axis(static_cast<engine::PadAxis>(axis)) = 0;
        }
        Feed::ReleaseAll();
    }

    void ChangeDevice() {
        LetGo();
        _device = _random.NextFromList({Keys, Keys, Keys, Fingers, Pad});
    }

    void MoveFinger() {
        const int finger = _random.Next(_fingers.Length());
        std::optional<Vector2>& place = _fingers[finger];
        const TouchPhase phase = !place ? TouchPhase::Began : OneIn(2) ? TouchPhase::Moved : TouchPhase::Ended;
        if (phase != TouchPhase::Ended) {
            place = place ? *place + _random.NextVector2Square(-60, 60) : AnywhereOnScreen();
        }
        Feed::Finger({.fingerId = finger, .position = *place, .phase = phase});
        if (phase == TouchPhase::Ended) {
            place.reset();
        }
    }

    void WorkPadButton() {
        const auto button = static_cast<engine::PadButton>(_random.Next(static_cast<int>(engine::PadButton::Count)));
        _pad.Button(button) = !_pad.Button(button) && OneIn(2);
    }

    void WorkPadAxis() {
        const auto axis = static_cast<engine::PadAxis>(_random.Next(static_cast<int>(engine::PadAxis::Count)));
        _pad.Axis(axis) = axis >= engine::PadAxis::LeftTrigger ? _random.NextFloat() : _random.NextFloatDirection();
    }

    void Steer() {
        const KeyCode key = _random.NextFromList(kMovementKeys);
        Feed::Key(key, OneIn(2));
    }

    void PressActionKey() { Tap(_random.NextFromList(kActionKeys)); }
    void UseOrStop() { Feed::Key(KeyCode::Mouse0, !OneIn(3)); }
    void Interact() { Tap(KeyCode::Mouse1); }
    void Scroll() { Feed::Scroll({0, OneIn(2) ? 1 : -1}); }

    /// Mostly within the player's reach, unless there are pages to click on.
    void Point() {
        const Vector2 screen(engine::Screen::width, engine::Screen::height);
        Feed::MouseMove(Main::playerInventory() || OneIn(4) ? AnywhereOnScreen()
                                                            : screen / 2 + _random.NextVector2Square(-120, 120));
    }

    void ToggleInventory() {
        if (Main::playerInventory() || OneIn(3)) {
            Tap(KeyCode::I);
        }
    }

    /// Most items are furniture, so weapons, tools and potions are given a better chance.
    void WieldAnything() {
        Player& player = Main::LocalPlayer();
        const int slot = (player.selectedItem + 1) % kHotbarSlots;
        const bool anyWillDo = OneIn(3);
        player.inventory[slot] = AnyItem([=](const Item& item) {
            return anyWillDo || (item.useStyle != ItemUseStyleID::None && item.createTile < 0 && item.createWall <= 0);
        });
        if (_device == Keys) {
            // The hand changes only between two uses.
            Feed::Key(KeyCode::Mouse0, false);
            Tap(static_cast<KeyCode>(static_cast<int>(KeyCode::Alpha0) + (slot + 1) % kHotbarSlots));
        }
    }

    void PackAnything() {
        const bool anyWillDo = OneIn(2);
        const int slot = _random.Next(kHotbarSlots, kMainInventorySlots);
        Main::LocalPlayer().inventory[slot] = AnyItem([=](const Item& item) { return anyWillDo || item.ammo > 0; });
    }

    void WearAnything() {
        constexpr int kWornSlots = 8;
        const int slot = _random.Next(kWornSlots);
        Main::LocalPlayer().armor[slot] = AnyItem([=](const Item& item) {
            const bool fits[] = {item.headSlot >= 0, item.bodySlot >= 0, item.legSlot >= 0, item.accessory};
            return fits[Min(slot, 3)];
        });
    }

    void Heal() {
        Player& player = Main::LocalPlayer();
        player.statLife = player.statLifeMax = 400;
        player.statMana = player.statManaMax = 200;
    }

    /// Into the open if a few tries find it. A third of the journeys end by an edge, where indices run out.
    void TeleportAnywhere() {
        constexpr int kMargin = 43;
        Player& player = Main::LocalPlayer();
        const auto along = [this](int length) {
            return OneIn(6) ? _random.NextFromList({kMargin, length - kMargin - 3})
                            : _random.Next(kMargin, length - kMargin - 3);
        };
        Vector2 place;
        for (int tries = 0; tries < 20; tries++) {
            place.X = ToFloat(along(Main::maxTilesX) * 16);
            place.Y = ToFloat(along(OneIn(2) ? Main::maxTilesY : ToInt(Main::worldSurface)) * 16);
            if (!Collision::SolidCollision(place, player.width, player.height)) {
                break;
            }
        }
        if (!player.dead) {
            player.Teleport(place);
        }
    }

    void SpawnAnything() {
        const Vector2 place = Main::LocalPlayer().Center() + _random.NextVector2Square(-400, 400);
        NPC::NewNPC({}, ToInt(place.X), ToInt(place.Y), _random.Next(NPCID::BigHornetStingy, NPCID::Count));
    }

    /// Blows at random would seldom finish anything off, and deaths and loot would go untried.
    void SlayOne() {
        if (NPC& npc = Main::npc[_random.Next(20)]; npc.active) {
            npc.StrikeNPC(npc.life + npc.defense, 0, 1);
        }
    }

    void SkipHours() { Main::time += _random.Next(20000); }

    UnifiedRandom _random;
    engine::Gamepad& _pad;
    Device _device = Keys;
    List<KeyCode> _tapped;
    /// Where each finger is, while it is down.
    Array<std::optional<Vector2>, 2> _fingers;
};

void RandomPlayer::Act() {
    static constexpr Whim kWhims[] = {
        {Keys, 10, &RandomPlayer::Steer},
        {Keys, 8, &RandomPlayer::Point},
        {Keys, 12, &RandomPlayer::UseOrStop},
        {Keys, 30, &RandomPlayer::Interact},
        {Keys, 40, &RandomPlayer::PressActionKey},
        {Keys, 200, &RandomPlayer::Scroll},
        {Keys, 150, &RandomPlayer::ToggleInventory},
        {Fingers, 4, &RandomPlayer::MoveFinger},
        {Pad, 3, &RandomPlayer::WorkPadButton},
        {Pad, 6, &RandomPlayer::WorkPadAxis},
        {Any, 300, &RandomPlayer::ChangeDevice},
        {Any, 30, &RandomPlayer::WieldAnything},
        {Any, 40, &RandomPlayer::PackAnything},
        {Any, 60, &RandomPlayer::WearAnything},
        {Any, 20, &RandomPlayer::Heal},
        {Any, 300, &RandomPlayer::TeleportAnywhere},
        {Any, 60, &RandomPlayer::SpawnAnything},
        {Any, 40, &RandomPlayer::SlayOne},
        {Any, 2000, &RandomPlayer::SkipHours},
    };

    for (const KeyCode key : std::exchange(_tapped, {})) {
        Feed::Key(key, false);
    }
    for (const Whim& whim : kWhims) {
        if ((whim.device == Any || whim.device == _device) && OneIn(whim.interval)) {
            (this->*whim.act)();
        }
    }
}

/// Nothing is tried while the player is dead or the game is paused, and the pause menu leads out of the world.
void StayInPlay() {
    constexpr int kLongestDeathFrames = 30;
    Player& player = Main::LocalPlayer();
    player.respawnTimer = Min(player.respawnTimer, kLongestDeathFrames);
    if (GUISettings& settings = *Deref(GUIInstance::Active).GUISettings; settings.Visible()) {
        settings.ShutdownUI();
    }
    if (Main::gameMenu()) {
        throw ScriptFailure("the player is not in a world");
    }
}

/// Goes on after a failure, so that one run lists them all.
void PlayAtRandom(Session& session, const Command& command) {
    const RaisedFailures failures;
    const int errorsBefore = Log::Count(Log::Level::Error);
    const ScopedValue forgiving(session.forgivenErrors, std::numeric_limits<int>::max());

    RandomPlayer player(command.Int(0), session.Pad());
    for (int frame = command.Int(1); frame > 0; frame--) {
        StayInPlay();
        player.Act();
        session.Step();
        session.soundsHeard.Clear();
    }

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

void ExpectFlatMemory(Session&, const Command& command) {
    static const double first = HeapMegabytes();
    const double now = HeapMegabytes();
    fmt::print("heap = {:.1f} MB\n", now);
    if (now > first + command.Number(0)) {
        throw ScriptFailure(fmt::format("the heap has grown by {:.1f} MB", now - first));
    }
}

constexpr Verb kVerbs[] = {
    {"random-play", "SEED FRAMES", PlayAtRandom},
    {"expect-flat-memory", "MEGABYTES", ExpectFlatMemory},
};

} // namespace

std::span<const Verb> RandomPlayVerbs() {
    return kVerbs;
}

} // namespace sod::playtest
