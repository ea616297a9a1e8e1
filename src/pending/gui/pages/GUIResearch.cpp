#include "gui/pages/GUIResearch.h"

namespace sod {

void GUIResearch::Close() {
    Pending();
}

} // namespace sod
