/*
 * Each method calls Pending() first; placement then gives 0 and Find gives -1 for any position.
 */
#include "features/tileentities/TETrainingDummy.h"

namespace sod {

int TETrainingDummy::Hook_AfterPlacement(int, int, int, int, int, int) {
    Pending();
    return 0;
}

void TETrainingDummy::Kill(int, int) {
    Pending();
}

int TETrainingDummy::Find(int, int) {
    Pending();
    return -1;
}

} // namespace sod
