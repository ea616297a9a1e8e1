#include "gui/pages/GUICraftGuidePopup.h"

namespace sod {

void GUICraftGuidePopup::ClosePopup() {
    Pending();
}

} // namespace sod
