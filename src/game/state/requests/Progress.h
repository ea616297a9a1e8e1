// The status line of long work on a whole world.
#pragma once

namespace sod::WorldFile {

/// Shows one of `Lang::gen`'s texts, followed by a percentage.
void ShowProgress(int text, int percent);
/// The same for a pass over the columns of the world that has reached column `x`.
void ShowColumnProgress(int text, int x);

} // namespace sod::WorldFile
