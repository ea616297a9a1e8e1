#pragma once

#include "interface/creative/PowerIcons.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/settings/SettingsNavigators.h"

namespace sod {

/// The page of journey mode's powers over time, weather and the player.
class GUIJourneyModeSettings {
public:
    enum class Category { Time, Weather, Powers };

    static PowerIcon IconOf(GUISettingID id);
    /// Whether the server keeps that power from the local player.
    static bool IsForbidden(GUISettingID id);

    /// On the time tab.
    void Open();
    void Close();
    void Draw();
    void SetCategory(Category category);

    bool Enabled = false;
    bool OpenedFromInv = false;

private:
    static constexpr int kTabs = 3;

    void Init();
    void DrawRows();
    void DrawCategories();
    void DrawMainButtons();
    void DrawOverlay();
    void TurnTo(Category category);
    bool IsOverCategories(Vector2 position);

    Category Selected = Category::Time;
    Array<SettingEntries, kTabs> _settings{};
    /// The rows of the chosen tab.
    SettingEntries _categorySettings;
    float ScrollOffset = 0;
    GUIControllerJourneyModeSettings _controllerInput{_categorySettings, ScrollOffset};
    Menus::InputBlocker _categoriesBlocker;

    GUISettingEntry* overlayEntry = nullptr;
    Rectangle overlayRegion;
    float ScrollMomentum = 0;
    int ScrollDragging = 0;
    Vector2 DragOffset;

    Array<float, kTabs> _tabScales{};
    float titleScale = 1;
    float CloseButtonScale = 1;
};

} // namespace sod
