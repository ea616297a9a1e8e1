#pragma once

namespace sod {

class GUIResearchPage {
public:
    void Draw();
    void LoadPageRegion();
    void DrawResearch();
    float scrollOffset = 0;
    List<int> _researchItems;
    bool Collapsed() const;
};

} // namespace sod
