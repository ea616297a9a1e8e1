#pragma once

namespace sod::WorldGen {

/// Asks the next generation for the special modes that the seed's text names, and for no others.
void ProcessSpecialSeeds(std::string_view seedText);

} // namespace sod::WorldGen
