#include "gui/pages/GUIBuilderAccToggles.h"

namespace sod {

void GUIBuilderAccToggles::Close() {
    Pending();
}

} // namespace sod
