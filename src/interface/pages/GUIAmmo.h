#pragma once

#include "interface/pages/PouchSlots.h"

namespace sod {

/// The four ammunition slots beside the inventory.
class GUIAmmo final : public PouchSlots {
public:
    GUIAmmo();

    bool CanBeStored(const Item& item) const override;

private:
    Look CurrentLook() const override;
    GUIControllerItem* NavigatorAt(int index) const override;
};

} // namespace sod
