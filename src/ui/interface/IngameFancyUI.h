#pragma once

namespace sod {

class Achievement;

namespace IngameFancyUI {

void OpenAchievementsAndGoto(Achievement* achievement);

void Close();

} // namespace IngameFancyUI

} // namespace sod
