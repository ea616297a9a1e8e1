#pragma once

namespace sod {

/// A file of named settings.
class Preferences {
public:
    float Get(const std::string& name, float defaultValue) const;
};

namespace Main {

/// The current user's settings file.
Preferences& Configuration();
/// Applies every setting, after reading the file if that is allowed.
void LoadSettings(bool allowLoad);

} // namespace Main

} // namespace sod
