#include "ui/interface/IngameFancyUI.h"

namespace sod {

void IngameFancyUI::OpenAchievementsAndGoto(Achievement*) {
    Pending();
}

} // namespace sod
