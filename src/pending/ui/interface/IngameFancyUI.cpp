/*
 * Opens achievements or closes the panel; the achievement pointer is not dereferenced, so null
 * passes.
 */
#include "ui/interface/IngameFancyUI.h"

namespace sod {

void IngameFancyUI::OpenAchievementsAndGoto(Achievement*) {
    Pending();
}

void IngameFancyUI::Close() {
    Pending();
}

} // namespace sod
