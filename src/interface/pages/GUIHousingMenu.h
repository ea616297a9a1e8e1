#pragma once

#include "base/core/DateTime.h"

namespace sod {

class NPC;

/// The residents by their faces. The one picked hangs on the cursor, for the world to give it the room that is tapped;
/// the first cell asks what a room lacks.
class GUIHousingMenu {
public:
    void Draw();
    void LoadPageRegion();
    bool HasFocus() const;
    bool collapsed() const;

    bool Visible = false;
    float scrollOffset = 0;
    /// How many of the cells hold a resident.
    int ActiveNPCCount = 0;
    /// The head of the resident whose banner the world's pointer is over, in this frame and in the last; or -1.
    int NPCHousingHover = -1;
    int LastNPCHousingHover = -1;

private:
    void RefreshNPCEntries();
    /// Null for the query and for an empty cell.
    const NPC* ResidentAt(int cell) const;
    void NPCOver(int cell);
    void Pick(const NPC* resident);
    void NPCDraw(int cell, Vector2 position, float scale) const;
    void UpdateHotbarNavigation();
    void UpdateHotbarScroll();
    void Step(int direction);

    /// Slots of `Main::npc`, padded with -1.
    List<int> _activeNPCEntries;
    int over = -1;
    /// The type on the cursor when a name was last shown, or -1.
    int _lastNPCOVer = -1;
    std::string npcString;
    float scrollMomentum = 0;
    int scrollDragging = 0;
    Vector2 dragOffset;

    /// What the wheel has turned beyond whole steps.
    float ScrollAmount = 0;
    TimeSpan NavigationTick{};
    bool hotbarActive = false;
};

} // namespace sod
