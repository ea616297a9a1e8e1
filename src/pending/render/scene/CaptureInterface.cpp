/*
 * Resets focus without arguments or a result, and may be called with no preparation visible here.
 */
#include "render/scene/CaptureInterface.h"

namespace sod {

void CaptureInterface::ResetFocus() {
    Pending();
}

} // namespace sod
