#pragma once

#include "base/core/DateTime.h"
#include "interface/navigation/HudNavigators.h"

namespace sod {

class Item;
class SpriteBatch;
struct ItemGrid_Layout;

/// The first ten slots of the inventory, shown over the world, and every way of choosing among them.
class GUIHotbar {
public:
    static constexpr int kSlots = 10;

    /// Reads the keys, the wheel and the gamepad, then draws.
    void Draw();
    Rectangle GetRegion();
    bool IsOver(Vector2 position) { return GetRegion().Contains(ToInt(position.X), ToInt(position.Y)); }

    // These do nothing while the hotbar is locked.
    void SetItem(int slot);
    void NextItem() { StepSelection(1); }
    void PreviousItem() { StepSelection(-1); }

    void UpdateHotbarNavigation();
    void UpdateHotbarKeybinds();
    void UpdateHotbarScroll();
    /// Moves the gamepad's cursor on the open inventory page.
    void RefreshInvCursorPosition(int slot);

    void DrawHotbarItem(SpriteBatch& spriteBatch, const ItemGrid_Layout& gridLayout, std::span<Item> inv, int slot,
                        Vector2 position, Color lightColor, float scale) const;

    int cursorOver = -1;
    /// In seconds; it fades the title.
    float TimeSinceItemChange = 100;
    std::string LastItem;
    /// The selection stick is held.
    bool menuTogglePressed = false;
    /// The navigator has been activated for this hold.
    bool hotbarActive = false;
    GUIControllerHotbarRadial hotbarController;
    TimeSpan NavigationTick{};
    /// What is left of the wheel's turning after whole steps.
    float ScrollAmount = 0;

private:
    void UpdateInput();
    void Select(int slot);
    void SelectAndRemember(int slot, int lastRadialSlot);
    void StepSelection(int direction);
    void DrawTitle();

    static float ItemScale(int index);
    void ItemOver(int index);
    void ItemDraw(const ItemGrid_Layout& gridLayout, int index, Vector2 position, float scale);
};

} // namespace sod
