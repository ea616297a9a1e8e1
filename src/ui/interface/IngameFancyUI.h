#pragma once

namespace sod {

class Achievement;

namespace IngameFancyUI {

void OpenAchievementsAndGoto(Achievement* achievement);

} // namespace IngameFancyUI

} // namespace sod
