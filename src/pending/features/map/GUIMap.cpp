#include "features/map/GUIMap.h"

namespace sod {

void GUIMap::Draw() {
    Pending();
}

} // namespace sod
