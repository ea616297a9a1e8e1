#pragma once

namespace sod {

class GUIReforge {
public:
    void Draw();
    void LoadPageRegion();
    void DrawReforge();
    float reforgeScrollOffset = 0;
    List<int> _reforgeItems;
    bool Collapsed() const;

    int64_t ReforgeCost() const;
};

} // namespace sod
