/*
 * Serves settings that read as unset, so callers run on their own defaults.
 */
#include "game/settings/Preferences.h"

namespace sod {

float Preferences::Get(const std::string&, float defaultValue) const {
    Pending();
    return defaultValue;
}

Preferences& Main::Configuration() {
    Pending();
    // One object, built on first use and returned by reference, so changes made through it are
    // seen by later callers.
    static Preferences empty;
    return empty;
}

void Main::LoadSettings(bool) {
    Pending();
}

} // namespace sod
