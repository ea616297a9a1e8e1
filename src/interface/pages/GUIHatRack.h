#pragma once

namespace sod {

class Item;

class GUIHatRack {
public:
    void Draw();
    void LoadPageRegion();
    void DrawUnequipButton();
    bool HasFocus() const;
    bool CanBeEquiped(const Item& item) const;
};

} // namespace sod
