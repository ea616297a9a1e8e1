#pragma once

#include "engine/input/Input.h"
#include "game/entities/Item.h"
#include "interface/core/PageCategory.h"
#include "playtest/Session.h"
#include "playtest/random/Deck.h"
#include "playtest/random/Reach.h"

namespace sod::playtest {

/// A player with no plan. It has a generator of its own, so that its choices do not depend on the game's.
class RandomPlayer {
public:
    RandomPlayer(Session& session, int seed);
    ~RandomPlayer() { LetGo(); }

    /// Also ends in the middle of something.
    void Play(int frames);
    /// Every page, popup and conversation.
    void CloseEverything();

private:
    enum Device { Keys, Fingers, Pad, Any };

    struct Whim {
        /// The one that must be in hand.
        Device device;
        /// The mean number of frames from one time to the next.
        int interval;
        void (RandomPlayer::*act)();
        /// Would end what an outing has just begun.
        bool restless = false;
    };
    static const Whim kWhims[];

    /// Sets up something that aimless play would seldom come to, in a few frames, and leaves the player in the midst.
    using Outing = void (RandomPlayer::*)();

    void Step();
    void StayInPlay();
    void LeavePauseMenu();
    /// Feeds the input of one frame, and now and then meddles with the world.
    void Act();

    bool OneIn(int chances) { return _random.Next(chances) == 0; }
    Vector2 AnywhereOnScreen();
    Item NextItem(Deck<int>& deck);

    // Whims.
    void Tap(KeyCode key);
    void LetGo();
    void TakeDevice(Device device);
    void ChangeDevice();
    void MoveFinger();
    void WorkPadButton();
    void WorkPadAxis();
    void Steer();
    void PressActionKey();
    void UseOrStop();
    void Interact();
    void Scroll();
    void PointAnywhere();
    void PressWriting();
    void Write();
    void ToggleInventory();
    void WieldAnything();
    void PackAnything();
    void WearAnything();
    void Heal();
    void TeleportAnywhere();
    void SpawnAnything();
    void SlayOne();
    void SkipHours();
    void GoOut();

    // Outings. A client leaves those to the host that change the world behind the game's back.
    void TryItems();
    void OpenPage();
    void OpenSettings();
    void OpenToolMenu();
    void Ride();
    void WorkFurniture();
    void WireUp();
    void SettleIn();
    void Converse();
    /// The open dialogue's, if it offers any.
    void AskForService();
    void Craft();
    void Fish();
    void BeginEvent();
    void CallBoss();

    void Hold(const Item& item);
    void ClickOn(Vector2 place, KeyCode button);

    Session& _session;
    UnifiedRandom _random;
    Reach& _reach;
    Device _device = Keys;
    List<KeyCode> _tapped;
    /// Where each finger is, while it is down.
    Array<std::optional<Vector2>, 2> _fingers;
    /// For how many frames more the player stays with what the last outing began.
    int _lingering = 0;
    int _framesInSettings = 0;

    Deck<Outing> _outings;
    // Of types.
    Deck<int> _anyItems;
    Deck<int> _usableItems;
    Deck<int> _ammunition;
    /// For the head, the body and the legs, and accessories.
    Array<Deck<int>, 4> _worn;
    Deck<int> _furniture;
    Deck<int> _workableFurniture;
    Deck<int> _mounts;
    Deck<int> _rods;
    Deck<int> _baits;
    Deck<int> _recipes;
    Deck<PageCategory> _pages;
    Deck<int> _creatures;
    Deck<int> _residents;
    Deck<int> _bosses;
    Deck<void (*)()> _events;
    Deck<void (*)()> _ages;
};

} // namespace sod::playtest
