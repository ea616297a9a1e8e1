#pragma once

#include "interface/navigation/GUIControllerItem.h"

namespace sod {

class Achievement;

/// The gamepad's way through the achievements: four filters, the list below them, and "back" at the foot.
class GUIControllerAchievements final : public GUIControllerItem {
public:
    enum Controls { FilterSlayer, FilterCollector, FilterExplorer, FilterChallenger, Element, Back };

    GUIControllerAchievements(const List<Achievement*>& achievements, int& selected, float& scrollOffset)
        : _achievements(achievements), _selected(selected), _scrollOffset(scrollOffset) {}

    void Activate() override;
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override { return 0; }
    void UpdateScroll();

    int selectedControl = Element;

private:
    void EnterList(int index, Controls ifEmpty);

    const List<Achievement*>& _achievements;
    int& _selected;
    float& _scrollOffset;
};

} // namespace sod
