// Applies the command line's options. Where an option has several names, the first that is present counts.
#pragma once

namespace sod::LaunchInitializer {

/// Empty text for an option without a value.
std::optional<std::string> TryParameter(std::initializer_list<const char*> keys);
bool HasParameter(std::initializer_list<const char*> keys);

/// Throws for a password option without a password.
void LoadParameters();

} // namespace sod::LaunchInitializer
