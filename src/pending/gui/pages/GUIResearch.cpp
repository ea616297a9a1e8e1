#include "gui/pages/GUIResearch.h"

namespace sod {

void GUIResearch::Close() {
    Pending();
}

void GUIResearch::LoadContent() {
    Pending();
}

} // namespace sod
