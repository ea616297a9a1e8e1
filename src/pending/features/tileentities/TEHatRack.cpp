#include "features/tileentities/TEHatRack.h"

namespace sod {

int TEHatRack::Hook_AfterPlacement(int, int, int, int, int, int) {
    Pending();
    return 0;
}

} // namespace sod
