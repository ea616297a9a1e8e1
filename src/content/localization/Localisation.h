#pragma once

#include <string_view>

namespace sod::Localisation {

/// The legacy id of the game language to start with when the player has never chosen one.
int GetLanguage();

/// The same for a locale name such as "de_DE.UTF-8". Languages that a player has to choose give English.
int LanguageOfLocale(std::string_view locale);

} // namespace sod::Localisation
