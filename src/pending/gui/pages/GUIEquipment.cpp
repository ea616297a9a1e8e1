#include "gui/pages/GUIEquipment.h"

namespace sod {

bool GUIEquipment::CanBeStored(const Item&) {
    Pending();
    return {};
}

} // namespace sod
