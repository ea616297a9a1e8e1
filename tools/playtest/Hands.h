#pragma once

#include "playtest/Session.h"

namespace sod::playtest {

/// Works the controls of the device in use: the default keys and the mouse, or fingers on a phone's screen. Nothing
/// reaches the game but input events.
class Hands {
public:
    static std::unique_ptr<Hands> ForDeviceInUse(Session& session);

    virtual ~Hands() = default;

    // These take no time, and hold until they are called again.
    /// -1 is left, 1 right and 0 neither.
    virtual void Run(int direction) = 0;
    virtual void Jump(bool held) = 0;
    /// Aims the held item at a place in the world, in pixels.
    virtual void Use(Vector2 target, bool held) = 0;
    void LetGo();

    // These run the frames that the game needs to react.
    virtual void ChooseSlot(int hotbarSlot) = 0;
    /// Opens or works what is at a place in the world.
    virtual void Interact(Vector2 target) = 0;
    virtual void ToggleInventory() = 0;
    /// Drinks the best healing potion in the pack.
    virtual void Heal() = 0;
    /// Makes one batch of the recipe in that cell of the open crafting page.
    virtual void Craft(int cell) = 0;
    /// Types it into the search field of that page, in place of what is there.
    void SearchRecipes(const std::string& text);
    /// Moves what is in an inventory slot to another, or to a place on the screen. The inventory must be open.
    virtual void MoveItem(int slot, int toSlot) = 0;
    virtual void ThrowItem(int slot, Vector2 onScreen) = 0;
    /// Into the trash can, in place of what was thrown away before it. The inventory must be open.
    void TrashItem(int slot);
    /// Puts on what is in an inventory slot. The inventory must be open.
    virtual void Wear(int slot) = 0;
    /// Takes all that the open chest holds.
    virtual void LootAll() = 0;

protected:
    explicit Hands(Session& session) : _session(session) {}
    virtual void OpenRecipeSearch() = 0;

    Session& _session;
    /// The target of the last `Use`.
    Vector2 _aim;
};

} // namespace sod::playtest
