#pragma once

namespace sod {

class Item;

class GUIShop {
public:
    void Draw();
    void LoadPageRegion();
    void DrawPurchaseButton();
};

} // namespace sod
