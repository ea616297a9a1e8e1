#pragma once

#include <string>

namespace sod::bake {

/// Throws when the installed layouts name an image that no family has drawn.
void CheckLayoutImages(const std::string& contentFolder);

} // namespace sod::bake
