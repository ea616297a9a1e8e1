#pragma once

#include "game/state/GameEvent.h"

namespace sod {

/// A file of named settings.
class Preferences {
public:
    float Get(const std::string& name, float defaultValue) const;

    /// Raised after a successful load and before a save, so that others can keep keys in the same file.
    GameEvent<Preferences&> OnLoad;
    GameEvent<Preferences&> OnSave;
};

namespace Main {

/// The current user's settings file.
Preferences& Configuration();
/// Applies every setting, after reading the file if that is allowed.
void LoadSettings(bool allowLoad);

} // namespace Main

} // namespace sod
