#pragma once

#include "interface/navigation/HudNavigators.h"

namespace sod {

class Texture2D;
struct ItemGrid_Layout;

/// The player's buffs with their times. A double tap, a right click or the gamepad ends one.
class GUIBuffs {
public:
    static ItemGrid_Layout& Grid();
    static Texture2D* CellTexture();
    /// Such as "15 m".
    static std::string TimeText(int ticks);

    void Draw();
    Rectangle GetRegion() const;
    bool IsOver(Vector2 position) const { return GetRegion().Contains(ToInt(position.X), ToInt(position.Y)); }

    /// Does nothing to a buff that cannot be ended by hand.
    static void RemoveBuff(int slot);
    // Of the gamepad's selection.
    void RemoveBuff();
    bool CanRemoveBuff() const;
    void UpdateBuffNavigation();
    void NextItem() { StepSelection(&GUIControllerBuff::NavigateNext); }
    void PreviousItem() { StepSelection(&GUIControllerBuff::NavigatePrevious); }

    static void ChangeBuffString(int buffType);

    // Buff slots, or -1.
    int buffOver = -1;
    int buffToRemove = -1;
    int lastDrawBuffText = -1;
    /// Seconds left for a second tap; negative when none is awaited.
    float lastdoubleClickTimer = -1;
    int numActiveBuffs = 0;
    /// The buff slot of each cell.
    List<int> activeBuffs;
    /// The gamepad has the row selected.
    bool buffActive = false;
    GUIControllerBuff buffController;

private:
    void SelectRow();
    void StepSelection(void (GUIControllerBuff::*step)());
    void ItemOver(int index);
    void ItemDraw(const ItemGrid_Layout& grid, int index, Vector2 position, float scale) const;
};

} // namespace sod
