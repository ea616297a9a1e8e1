#pragma once

namespace sod::ChatInitializer {

/// Rebuilds the emote commands' aliases from the texts of the language just loaded.
void PrepareAliases();

void Load();

} // namespace sod::ChatInitializer
