// What the current user sees and hears of the weather and the water around them.
#pragma once

namespace sod::Main {

/// Lets snow fall about the view, the more of it the more snow lies there.
void snowing();
/// Keeps the loops of the loudest waterfall and lava going.
void Ambience();

} // namespace sod::Main
