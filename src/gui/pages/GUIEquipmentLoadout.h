/*
 * Declares the loadout view's one action, closing its expanded filter.
 */
#pragma once

namespace sod {

class GUIEquipmentLoadout {
public:
    void CloseExpandedFilter();
};

} // namespace sod
