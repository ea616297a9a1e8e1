#pragma once

#include "interface/pages/PouchSlots.h"

namespace sod {

/// The four coin slots beside the inventory.
class GUICoins final : public PouchSlots {
public:
    GUICoins();

    bool CanBeStored(const Item& item) const override;

private:
    Look CurrentLook() const override;
    GUIControllerItem* NavigatorAt(int index) const override;
};

} // namespace sod
