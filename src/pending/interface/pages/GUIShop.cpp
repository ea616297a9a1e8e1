/*
 * Drawing and region loading each call Pending() and touch no shop data.
 */
#include "interface/pages/GUIShop.h"

namespace sod {

void GUIShop::DrawPurchaseButton() {
    Pending();
}

void GUIShop::LoadPageRegion() {
    Pending();
}

void GUIShop::Draw() {
    Pending();
}

} // namespace sod
