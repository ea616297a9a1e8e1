#include "world/wiring/PressurePlateHelper.h"

namespace sod {

void PressurePlateHelper::ResetPlayer(int) {
    Pending();
}

} // namespace sod

void sod::PressurePlateHelper::DestroyPlate(Point) {
    Pending();
}
