#include "ui/overlays/WiresUI.h"

namespace sod {

bool WiresUI::Settings::DrawToolModeUI() {
    Pending();
    return {};
}

} // namespace sod
