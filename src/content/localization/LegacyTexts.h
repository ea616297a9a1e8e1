#pragma once

#include "content/ids/PrefixID.h"
#include "content/localization/LocalizedText.h"
#include "content/localization/MobileLangID.h"
#include "content/localization/TextNumbers.h"

// Numbered texts: `Lang::menu[12].Value()` is the text of "LegacyMenu.12", whose key is `MenuText::SinglePlayer`.
namespace sod::Lang {

inline Array<LocalizedText, 254> menu;       ///< LegacyMenu
inline Array<LocalizedText, 92> gen;         ///< LegacyWorldGen
inline Array<LocalizedText, 201> misc;       ///< LegacyMisc
inline Array<LocalizedText, 129> inter;      ///< LegacyInterface
inline Array<LocalizedText, 61> tip;         ///< LegacyTooltip
inline Array<LocalizedText, 27> mp;          ///< LegacyMultiplayer
inline Array<LocalizedText, 52> chestType;   ///< LegacyChestType
inline Array<LocalizedText, 43> dresserType; ///< LegacyDresserType
inline Array<LocalizedText, 17> chestType2;  ///< LegacyChestType2

/// By PrefixID, from the category "Prefix".
inline Array<LocalizedText, PrefixID::Count> prefix;
/// By MobileLangID, from the category "Mobile".
inline Array<LocalizedText, MobileLangID::Count> mobile;

/// Fills these tables, the names and the item tooltips. Called once, after the first language has been loaded.
void InitializeLegacyLocalization();

} // namespace sod::Lang
