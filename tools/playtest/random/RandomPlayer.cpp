/*
 * Plays the game at random, frame by frame, to reach as much of it as possible. Play keeps the
 * player in the world, lets Act give each whim its chance, and steps the session. Whims feed keys,
 * fingers or the gamepad, according to the device in hand, or change the player and the world
 * directly. Now and then GoOut hands control to an outing, which steps the game itself and is then
 * left in peace for a while. What is held down is remembered between frames, so a change of device
 * has to go through TakeDevice.
 */
#include "playtest/random/RandomPlayer.h"

#include "content/ids/ItemSets.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "engine/Screen.h"
#include "engine/input/Gamepads.h"
#include "engine/input/ScreenKeyboard.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/services/NetMode.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/EntitySource.h"
#include "game/entities/PlayerPool.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/collision/SolidQueries.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/menus/GUISettings.h"
#include "interface/menus/GUISettingsPauseMenu.h"
#include "interface/pages/GUIPageIcons.h"
#include "playtest/Gestures.h"

namespace sod::playtest {
namespace {

namespace Feed = engine::InputFeed;

constexpr int kHotbarSlots = 10;
constexpr int kMainInventorySlots = 50;
constexpr int kFurtherAccessories = 4;

constexpr KeyCode kMovementKeys[] = {KeyCode::A, KeyCode::D, KeyCode::W, KeyCode::S, KeyCode::Space};
/// Among them those that open the map, the chat and the settings.
constexpr KeyCode kActionKeys[] = {KeyCode::E,      KeyCode::L,       KeyCode::H,           KeyCode::J,
                                   KeyCode::B,      KeyCode::R,       KeyCode::LeftShift,   KeyCode::LeftControl,
                                   KeyCode::T,      KeyCode::LeftAlt, KeyCode::M,           KeyCode::Tab,
                                   KeyCode::Equals, KeyCode::Minus,   KeyCode::KeypadPlus,  KeyCode::KeypadMinus,
                                   KeyCode::Return, KeyCode::P,       KeyCode::KeypadEnter, KeyCode::Escape};

} // namespace

// Each row gives the device it needs, how many frames pass between two turns on average, and the
// act. Steer, with 10, comes about once in ten frames. The rows marked true would close or leave
// what an outing has opened, so they wait until _lingering has run out.
const RandomPlayer::Whim RandomPlayer::kWhims[] = {
    {Keys, 10, &RandomPlayer::Steer},
    {Keys, 8, &RandomPlayer::PointAnywhere},
    {Keys, 12, &RandomPlayer::UseOrStop},
    {Keys, 30, &RandomPlayer::Interact},
    {Keys, 60, &RandomPlayer::PressActionKey},
    {Keys, 25, &RandomPlayer::PressWriting},
    {Keys, 200, &RandomPlayer::Scroll},
    {Keys, 150, &RandomPlayer::ToggleInventory, true},
    {Fingers, 4, &RandomPlayer::MoveFinger},
    {Pad, 3, &RandomPlayer::WorkPadButton},
    {Pad, 6, &RandomPlayer::WorkPadAxis},
    {Any, 20, &RandomPlayer::Write},
    {Any, 300, &RandomPlayer::ChangeDevice},
    {Any, 30, &RandomPlayer::WieldAnything, true},
    {Any, 40, &RandomPlayer::PackAnything},
    {Any, 60, &RandomPlayer::WearAnything},
    {Any, 20, &RandomPlayer::Heal},
    {Any, 300, &RandomPlayer::TeleportAnywhere, true},
    {Any, 60, &RandomPlayer::SpawnAnything},
    {Any, 20, &RandomPlayer::SlayOne},
    {Any, 2000, &RandomPlayer::SkipHours},
    {Any, 30, &RandomPlayer::GoOut, true},
};

void RandomPlayer::Play(int frames) {
    // Counted by the runner's own frames, so those that an outing steps through count as well. An
    // outing is not cut short, and the end may be overshot.
    const int end = XNAEmberRunner::_frame + frames;
    while (XNAEmberRunner::_frame < end) {
        // First, as no press may reach the pause menu.
        StayInPlay();
        Act();
        Step();
    }
}

void RandomPlayer::Step() {
    // Outings call Step without passing through Play, so the check is needed here too.
    StayInPlay();
    _session.Step();
    // Nobody here asks for the sounds, and over a long run the list would only grow.
    _session.soundsHeard.Clear();
    _reach.Look();
}

/// Nothing is tried while the player is dead or the game is paused, and the pause menu leads out of the world.
void RandomPlayer::StayInPlay() {
    constexpr int kLongestDeathFrames = 30;
    constexpr int kLongestFramesInSettings = 200;
    Player& player = Main::LocalPlayer();
    player.respawnTimer = Min(player.respawnTimer, kLongestDeathFrames);
    GUIInstance& gui = Deref(GUIInstance::Active);
    if (!gui.GUISettings->Visible()) {
        _framesInSettings = 0;
    } else if (gui.GUISettingsPauseMenu->Enabled) {
        LeavePauseMenu();
    } else if (++_framesInSettings > kLongestFramesInSettings) {
        gui.GUISettings->ShutdownUI();
        // Keys that mean something else now would leave half of the game untried.
        gui.GUIKeyboardMappings->LoadDefaults();
    }
    // The gamepad in hand may be that of somebody else on the screen.
    for (const auto& user : UserManagement::LocalUsers) {
        // ShutdownUI has to run as that user, because GUIInstance::Active belongs to whoever is
        // acting.
        if (user.get() != LocalUser::Active && Deref(user->GUIInstance).GUISettingsPauseMenu->Enabled) {
            Main::RunAs(*user, [] { Deref(GUIInstance::Active).GUISettings->ShutdownUI(); });
        }
    }
    // Out of the world there is nothing left to play, so the run fails with the status text as the
    // likely reason.
    if (Main::gameMenu()) {
        throw ScriptFailure(fmt::format("the player is not in a world; \"{}\"", Main::statusText.Value()));
    }
}

/// By any of its buttons but the one that saves and leaves the world.
void RandomPlayer::LeavePauseMenu() {
    constexpr const char* kWaysOn[] = {MenuText::Settings, MenuText::Achievements, "Mobile.Bestiary",
                                       "Mobile.JourneyModeSettings", "Mobile.Resume"};
    GUIInstance& gui = Deref(GUIInstance::Active);
    // What is let go while the menu shows could press that one.
    gui.GUISettings->ShutdownUI();
    LetGo();
    _session.Step(kReactionFrames);
    gui.GUISettings->SetVisible(true);
    gui.GUISettingsPauseMenu->Enabled = true;
    // The session is stepped directly. RandomPlayer::Step would find the pause menu open and come
    // back in here without end.
    _session.Step(kReactionFrames);
    if (const auto button = _session.Texts().Find(Language::GetTextValue(_random.NextFromList(kWaysOn)))) {
        ClickAt(_session, *button);
    }
    // If the click led nowhere, the menu mostly stays, and the next StayInPlay tries another
    // button. The odd shutdown keeps this from going on for long.
    if (gui.GUISettingsPauseMenu->Enabled && OneIn(4)) {
        gui.GUISettings->ShutdownUI();
    }
}

void RandomPlayer::Act() {
    // Keys tapped in the last round have been down for at least a frame, so the game has seen
    // them. The list is emptied before this round's whims add to it.
    for (const KeyCode key : std::exchange(_tapped, {})) {
        Feed::Key(key, false);
    }
    _lingering--;
    for (const Whim& whim : kWhims) {
        // Each whim draws for itself, so one frame may see several of them or none.
        if ((whim.device == Any || whim.device == _device) && OneIn(whim.interval) &&
            (_lingering <= 0 || !whim.restless)) {
            (this->*whim.act)();
        }
    }
}

void RandomPlayer::Tap(KeyCode key) {
    Feed::Key(key, true);
    _tapped.Add(key);
}

Vector2 RandomPlayer::AnywhereOnScreen() {
    return _random.NextVector2FromRectangle({0, 0, engine::Screen::width, engine::Screen::height});
}

// Ends each touch where the finger last was and sets the gamepad to rest. Both keep their state
// until told otherwise, so whatever was forgotten here would stay pressed after a change of
// device.
void RandomPlayer::LetGo() {
    engine::Gamepad& pad = _session.Pad();
    for (int finger = 0; finger < _fingers.Length(); finger++) {
        if (const std::optional<Vector2> place = std::exchange(_fingers[finger], std::nullopt)) {
            FeedFinger(finger, *place, TouchPhase::Ended);
        }
    }
    for (int button = 0; button < static_cast<int>(engine::PadButton::Count); button++) {
        pad.Button(static_cast<engine::PadButton>(button)) = false;
    }
    for (int axis = 0; axis < static_cast<int>(engine::PadAxis::Count); axis++) {
        pad.Axis(static_cast<engine::PadAxis>(axis)) = 0;
    }
    Feed::ReleaseAll();
}

void RandomPlayer::TakeDevice(Device device) {
    LetGo();
    _device = device;
}

void RandomPlayer::ChangeDevice() {
    // Keys and mouse come up three times in five.
    TakeDevice(_random.NextFromList({Keys, Keys, Keys, Fingers, Pad}));
}

void RandomPlayer::MoveFinger() {
    const int finger = _random.Next(_fingers.Length());
    std::optional<Vector2>& place = _fingers[finger];
    // A finger that is up can only go down, so Ended is chosen only when there is a place to end
    // at. One that is down moves or lifts with equal chance.
    const TouchPhase phase = !place ? TouchPhase::Began : OneIn(2) ? TouchPhase::Moved : TouchPhase::Ended;
    if (phase != TouchPhase::Ended) {
        place = place ? *place + _random.NextVector2Square(-60, 60) : AnywhereOnScreen();
    }
    FeedFinger(finger, *place, phase);
    if (phase == TouchPhase::Ended) {
        place.reset();
    }
}

void RandomPlayer::WorkPadButton() {
    engine::Gamepad& pad = _session.Pad();
    const auto button = static_cast<engine::PadButton>(_random.Next(static_cast<int>(engine::PadButton::Count)));
    // A pressed button is always let go, and one that is up is pressed half of the time.
    pad.Button(button) = !pad.Button(button) && OneIn(2);
}

void RandomPlayer::WorkPadAxis() {
    const auto axis = static_cast<engine::PadAxis>(_random.Next(static_cast<int>(engine::PadAxis::Count)));
    _session.Pad().Axis(axis) =
        axis >= engine::PadAxis::LeftTrigger ? _random.NextFloat() : _random.NextFloatDirection();
}

void RandomPlayer::Steer() {
    const KeyCode key = _random.NextFromList(kMovementKeys);
    // The key stays as it is until it is drawn again, so several may be down at once, even
    // opposite ones.
    Feed::Key(key, OneIn(2));
}

void RandomPlayer::PressActionKey() {
    Tap(_random.NextFromList(kActionKeys));
}

void RandomPlayer::UseOrStop() {
    Feed::Key(KeyCode::Mouse0, !OneIn(3));
}

void RandomPlayer::Interact() {
    Tap(KeyCode::Mouse1);
}

void RandomPlayer::Scroll() {
    Feed::Scroll({0, OneIn(2) ? 1 : -1});
}

/// Mostly within the player's reach, unless there are pages to click on.
void RandomPlayer::PointAnywhere() {
    const Vector2 screen(engine::Screen::width, engine::Screen::height);
    const bool pages = Main::playerInventory() || Deref(GUIInstance::Active).GUISettings->Visible();
    FeedMouse(pages || OneIn(4) ? AnywhereOnScreen() : screen / 2 + _random.NextVector2Square(-120, 120));
}

/// Most buttons have a label.
void RandomPlayer::PressWriting() {
    const auto& writing = _session.Texts().Pieces();
    if (writing.Count() > 0) {
        FeedMouse(writing[_random.Next(writing.Count())].center);
        Tap(KeyCode::Mouse0);
    }
}

void RandomPlayer::Write() {
    // Among them are item, color and name tags, chat commands, letters beyond ASCII, unclosed
    // brackets, a blank, and a number too large for 64 bits.
    constexpr const char* kLines[] = {"oak",
                                      "Meadow 7",
                                      "[i:8] [c/ff8000:amber] [n:Ann]",
                                      "/roll",
                                      "/me waves",
                                      "ünïcödé ☃ 漢字",
                                      "-1",
                                      "99999999999999999999",
                                      "[[[",
                                      " "};
    // Text is fed only while something on the screen is taking it.
    if (engine::ScreenKeyboard::Visible() != nullptr || engine::Input::imeComposition) {
        Feed::Text(_random.NextFromList(kLines));
        if (OneIn(2)) {
            Tap(_random.NextFromList({KeyCode::Return, KeyCode::Return, KeyCode::Escape, KeyCode::Backspace}));
        }
    }
}

void RandomPlayer::ToggleInventory() {
    // An open inventory is closed at every turn, but a closed one is opened only at one turn in
    // three. With a turn each 150 frames, it stays shut for about 450 on average.
    if (Main::playerInventory() || OneIn(3)) {
        Tap(KeyCode::I);
    }
}

Item RandomPlayer::NextItem(Deck<int>& deck) {
    Item item;
    item.SetDefaults(deck.Draw(_random));
    // The upper bound is left out by Next, hence the added one. A sword with maxStack 1 gives 1,
    // and a stack of 999 gives 1 to 99.
    item.stack = _random.Next(1, Min(item.maxStack, 99) + 1);
    return item;
}

/// Most items are furniture, so weapons, tools and potions are given a better chance.
void RandomPlayer::WieldAnything() {
    Player& player = Main::LocalPlayer();
    // Fills the slot after the one in hand, so the item in use is not replaced in mid-swing.
    const int slot = (player.selectedItem + 1) % kHotbarSlots;
    player.inventory[slot] = NextItem(OneIn(3) ? _anyItems : _usableItems);
    if (_device == Keys) {
        // The hand changes only between two uses.
        Feed::Key(KeyCode::Mouse0, false);
        // The number keys begin with 1 for slot 0, and key 0 stands for slot 9: (9 + 1) % 10 is 0.
        Tap(static_cast<KeyCode>(static_cast<int>(KeyCode::Alpha0) + (slot + 1) % kHotbarSlots));
    }
}

void RandomPlayer::PackAnything() {
    const int slot = _random.Next(kHotbarSlots, kMainInventorySlots);
    Main::LocalPlayer().inventory[slot] = NextItem(OneIn(2) ? _anyItems : _ammunition);
}

void RandomPlayer::WearAnything() {
    // Four decks and four more accessories make slots 0 to 7. Slot 5, say, is beyond the last
    // deck, so it draws from deck 3, the accessories.
    const int slot = _random.Next(_worn.Length() + kFurtherAccessories);
    Main::LocalPlayer().armor[slot] = NextItem(_worn[Min(slot, _worn.Length() - 1)]);
}

void RandomPlayer::Heal() {
    Player& player = Main::LocalPlayer();
    // The maximum is raised too, as a new character's would be lower than these values.
    player.statLife = player.statLifeMax = 400;
    player.statMana = player.statManaMax = 200;
}

/// Into the open if a few tries find it. A third of the journeys end by an edge, where indices run out.
void RandomPlayer::TeleportAnywhere() {
    constexpr int kMargin = 43;
    Player& player = Main::LocalPlayer();
    // One draw in six picks an edge: of 4200 cells, 43 or 4154. With two draws for each place, 11
    // in 36 have at least one coordinate there.
    const auto along = [this](int length) {
        return OneIn(6) ? _random.NextFromList({kMargin, length - kMargin - 3})
                        : _random.Next(kMargin, length - kMargin - 3);
    };
    Vector2 place;
    for (int tries = 0; tries < 20; tries++) {
        place.X = ToFloat(along(Main::maxTilesX) * 16);
        // Half of the tries stay above the surface line, where open space is easier to find. Cells
        // are 16 pixels wide.
        place.Y = ToFloat(along(OneIn(2) ? Main::maxTilesY : ToInt(Main::worldSurface)) * 16);
        if (!Collision::SolidCollision(place, player.width, player.height)) {
            break;
        }
    }
    // If all twenty tries hit solid ground, the last place is used all the same.
    if (!player.dead) {
        player.Teleport(place);
    }
}

void RandomPlayer::SpawnAnything() {
    if (Main::LogicHost()) {
        // At most 400 pixels, or 25 cells, away in each direction.
        const Vector2 place = Main::LocalPlayer().Center() + _random.NextVector2Square(-400, 400);
        NPC::NewNPC({}, ToInt(place.X), ToInt(place.Y), _creatures.Draw(_random));
    }
}

/// Blows at random would seldom finish anything off, and deaths and loot would go untried.
void RandomPlayer::SlayOne() {
    List<int> alive;
    for (const NPC& npc : ActiveNPCs()) {
        alive.Add(npc.whoAmI);
    }
    if (alive.Count() > 0 && Main::LogicHost()) {
        NPC& npc = Main::npc[_random.NextFromList(alive)];
        // The defense is added so that what it takes off the blow still leaves enough to kill.
        Main::LocalPlayer().ApplyDamageToNPC(npc, npc.life + npc.defense, 0, 1, false);
    }
}

void RandomPlayer::SkipHours() {
    if (Main::LogicHost()) {
        Main::time += _random.Next(20000);
    }
}

// Leaves a bare screen, so that an outing's clicks reach the world and not a page left open. A
// talk partner of -1 means nobody.
void RandomPlayer::CloseEverything() {
    GUIInstance& gui = Deref(GUIInstance::Active);
    gui.GUISettings->ShutdownUI();
    gui.CloseDialoguesAndPopups();
    gui.GUIPageIcons->Close(true);
    Main::LocalPlayer().SetTalkNPC(-1);
    Main::playerInventory() = false;
    Main::mapFullscreen() = false;
}

void RandomPlayer::GoOut() {
    if (!Main::LocalPlayer().dead) {
        CloseEverything();
        // Only Act counts this down, and outings do not run it, so the 20 to 119 rounds begin when
        // the outing is over. Meanwhile the other whims can explore what it opened.
        _lingering = _random.Next(20, 120);
        (this->*_outings.Draw(_random))();
    }
}

} // namespace sod::playtest
