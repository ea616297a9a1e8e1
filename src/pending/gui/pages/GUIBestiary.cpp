#include "gui/pages/GUIBestiary.h"

namespace sod {

void GUIBestiary::LoadContent() {
    Pending();
}

} // namespace sod
