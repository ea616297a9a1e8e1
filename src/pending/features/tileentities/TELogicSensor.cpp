/*
 * Placement yields 0 and Kill returns nothing; both first call Pending() and read no argument.
 */
#include "features/tileentities/TELogicSensor.h"

namespace sod {

int TELogicSensor::Hook_AfterPlacement(int, int, int, int, int, int) {
    Pending();
    return 0;
}

void TELogicSensor::Kill(int, int) {
    Pending();
}

} // namespace sod
