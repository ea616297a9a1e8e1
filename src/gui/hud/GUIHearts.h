/*
 * Draws the hearts in one of three styles, starting with New rather than Default, and reports
 * their region.
 */
#pragma once

namespace sod {

class GUIHearts {
public:
    enum class ResourceSet { Default, New, HorizontalBars };

    Rectangle GetHeartsRegion();
    void Draw();

    ResourceSet ActiveSet = ResourceSet::New;
};

} // namespace sod
