/*
 * Approves checks before world work by continuing at once, and leaves open pages and the virtual
 * controller alone.
 */
#include "gui/WorldRequests.h"

namespace sod {

void GUIWorldRequests::CheckDiskSpace(std::function<void()> continueAction) {
    Pending();
    // Runs before this method returns, not on a later frame, so the caller must be ready for it.
    // An empty std::function would throw std::bad_function_call.
    continueAction();
}

void GUIWorldRequests::CheckMemoryForLargeWorld(std::function<void()> continueAction) {
    Pending();
    continueAction();
}

void GUIWorldRequests::CloseDuplication() {
    Pending();
}

void GUIWorldRequests::ClosePagesForLeaving() {
    Pending();
}

void GUIWorldRequests::HideVirtualController() {
    Pending();
}

} // namespace sod
