/*
 * Control goes to Pending() in each method, and no argument is read.
 */
#include "features/tileentities/TEItemFrame.h"

namespace sod {

// The result is 0 whatever the coordinates, so it differs from the -1 that Find gives.
int TEItemFrame::Hook_AfterPlacement(int, int, int, int, int, int) {
    Pending();
    return 0;
}

void TEItemFrame::Kill(int, int) {
    Pending();
}

// The answer is -1 for any position, so check for a negative value before indexing with it.
int TEItemFrame::Find(int, int) {
    Pending();
    return -1;
}

void TEItemFrame::DropItem() {
    Pending();
}

void TEItemFrame::OnPlayerInteraction(Player&, int, int) {
    Pending();
}

} // namespace sod
