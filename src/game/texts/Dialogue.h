#pragma once

#include "content/localization/LanguageManager.h"

namespace sod {

class NPC;

// The named placeholders of dialogue, help texts and tips. Main thread only.
namespace Lang {

using SubstitutionsObject = TextSubstitutions;

/// Refills the one shared set of values from the state of the world, and returns it. `npc` is the speaker, if any.
const SubstitutionsObject& CreateDialogSubstitutionObject(const NPC* npc = nullptr);

/// Accepts the texts under a key prefix whose placeholders can all be filled and whose conditions hold.
LanguageSearchFilter CreateDialogFilter(std::string startsWith, const SubstitutionsObject& substitutions);
LanguageSearchFilter CreateDialogFilter(std::string startsWith);

/// The numbered line of "LegacyDialog", with its placeholders filled.
std::string dialog(int l, bool english = false);

/// Whether the controls that a loading tip names are bound in the current input mode.
bool CanSubstituteBindings(std::string_view bindingKey);

} // namespace Lang
} // namespace sod
