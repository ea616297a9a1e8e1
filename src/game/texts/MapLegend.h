#pragma once

#include <string>

namespace sod::Lang {

/// Names the entries of the world map's lookup table, which must exist by now. Does nothing on a dedicated server.
void BuildMapAtlas();

/// The name of what a map lookup index shows; empty if it has none.
const std::string& GetMapObjectName(int id);

} // namespace sod::Lang
