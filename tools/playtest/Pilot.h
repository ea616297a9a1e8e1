#pragma once

#include "playtest/Hands.h"

namespace sod {
class Item;
class NPC;
} // namespace sod

namespace sod::playtest {

/// Plays as a person would: looks at the world, and works the controls until a job is done. It breaks off to fight
/// whatever attacks, and throws `ScriptFailure` for a job that does not get done.
class Pilot {
public:
    explicit Pilot(Session& session) : _session(session), _hands(Hands::ForDeviceInUse(session)) {}
    ~Pilot() { _hands->LetGo(); }

    /// To an X in pixels. Also ends when the walk kills the player.
    void WalkTo(float goal);
    /// The item must be on the hotbar.
    void Hold(int itemType);
    /// The first on the hotbar that is no tool.
    void HoldWeapon();
    /// With the axe, the hammer or the pickaxe, whichever the tile needs.
    void Dig(Point cell);
    /// False if that takes longer than so many frames, fights aside.
    bool TryDig(Point cell, int frames);
    /// Does nothing if the item's tile or wall is there already, or any whole block where a block is wanted. A block
    /// that would hang in the air gets a pillar first.
    void Build(int itemType, Point cell);
    /// Tries again for as long as something stands in the doorway. The door must be in reach.
    void SwingDoor(Point cell, bool open);
    /// Goes up to the nearest of that type and opens the conversation.
    void TalkTo(int npcType);
    /// Walks over every such item that lies nearby.
    void Gather(int itemType);
    /// Waits for an enemy to come near, goes for it and kills it. False if none came.
    bool Hunt(int frames);
    /// Stands guard until something turns up. False if nothing did.
    bool Watch(int frames, const std::function<bool()>& isThere);
    /// For as long as the enemy is in sight and in range. False if it was not.
    bool Fight(const NPC& enemy);

    void ShowInventory(bool open);
    /// By a click in the open inventory.
    void Wear(int itemType);
    void PutOnHotbar(int itemType, int slot);
    /// Puts what is not wanted into the trash can, but nothing from the hotbar.
    void TidyPack(const std::function<bool(const Item&)>& isWanted);
    /// Out of the pack, toward a place in the world.
    void Throw(int itemType, Vector2 target);
    /// One batch, on the open crafting page.
    void Craft(int itemType);
    /// The first of them that can be made. Types its name into the page's search first. False if there is none.
    bool CraftAny(const List<int>& itemTypes, bool search = true);
    /// Empties the search.
    void ShowAllRecipes();

private:
    /// Calls `act` before every frame until `isDone`, and fights in between.
    void Work(const std::function<bool()>& isDone, const std::function<void()>& act, std::string_view awaited);
    /// To where the player died, as a hidden mine kills even the healthiest.
    void ComeBack();
    /// One frame's steering, with a jump at whatever is in the way. True once the player stands within `slack`.
    bool Steer(float goal, float slack);
    /// One frame of using the held item. The button is let go between swings, as many items need a fresh press.
    void Swing(Vector2 target);
    /// Onto what stands beside the cell, to make room for a block: every other try on the other side.
    void StepAside(Point cell, int tries);
    /// Goes to whatever small creature sits there, strikes it down and comes back.
    void DriveAway(Point cell);
    /// A finger that works on a cell may meet a resident who stands before it. Takes leave, and lets them move on.
    void LeaveConversation();
    void WorkOn(Point cell, const std::function<bool()>& isDone, std::string_view awaited);
    void HoldFirst(const std::function<bool(const Item&)>& fits, std::string_view wanted);
    void HoldStrongest(int Item::* power, std::string_view wanted);
    void ChooseSlot(int slot);
    /// Moves it to the hotbar, and returns where to.
    int BringToHand(int slot);
    void Rest();

    Session& _session;
    std::unique_ptr<Hands> _hands;
    int _stuckFrames = 0;
    int _jumpFramesLeft = 0;
    int _retreatFramesLeft = 0;
    Vector2 _lastPosition;
    int _swingFrames = 0;
};

} // namespace sod::playtest
