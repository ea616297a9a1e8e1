#pragma once

#include "base/core/DateTime.h"
#include "interface/menus/AchievementsNavigator.h"

namespace sod {

class Achievement;

/// The list of achievements, which the main menu, the pause menu and the notices in a world open.
class GUIAchievementsMenu {
public:
    enum class BackTo { FrontEnd, Notice, FrontEndSettings, World };

    /// `achievement` is the id of the one to show first, or -1.
    void Open(BackTo backTo, int achievement);
    void Back();
    void Draw();

    void GotoAchievement(const Achievement* achievement);

private:
    static constexpr int kCategories = 4;

    void UpdateAchievements();
    void DrawFilters();
    void DrawRow(int index, Vector2 position);
    void FollowTap(int index);

    BackTo _source = BackTo::FrontEnd;
    List<Achievement*> _sorted;
    Array<bool, kCategories> _shows{};
    int SelectedItem = -1;
    float ScrollOffset = 0;
    GUIControllerAchievements _controllerInput{_sorted, SelectedItem, ScrollOffset};

    float ScrollMomentum = 0;
    int ScrollDragging = 0;
    Vector2 DragOffset;
    int _rowOver = -1;
    /// The press that opened the page must not choose a row.
    bool _allowsTaps = false;
    struct Touch {
        TimeSpan time;
        Vector2 position;
    };
    std::optional<Touch> _touch;

    float TitleScale = 1;
    float BackScale = 1;
    Array<float, kCategories> _filterScales{};
};

} // namespace sod
