#pragma once

#include "interface/menus/GUISettingID.h"

namespace sod {

/// A setting that is one of a few options, as it stands now.
struct SettingChoice {
    std::string title;
    List<std::string> options;
    /// Outside the options when the setting has a value that none of them stands for.
    int current = -1;
    std::function<void(int option)> choose;
};

/// Without options for a setting of another kind.
SettingChoice ChoiceOf(GUISettingID id);

/// The language's own name for itself; empty for an unknown id.
std::string GetLanguageFromLegacyId(int legacyId);

} // namespace sod
