#pragma once

namespace sod {

class Item;

class GUIDisplayDoll {
public:
    void Draw();
    void LoadPageRegion();
    void DrawUnequipButton();
    bool HasFocus() const;
    bool CanBeEquiped(const Item& item) const;
    int CanBeEquipedAccessory(const Item& item) const;
};

} // namespace sod
