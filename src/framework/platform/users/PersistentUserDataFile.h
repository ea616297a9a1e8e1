// The stored forms of a user's statistics.
#pragma once

#include "framework/platform/users/PersistentUserData.h"

namespace sod::PersistentUserDataFile {

/// Throws `OverflowException` for a counter that BSON's signed integers cannot hold.
std::vector<std::uint8_t> ToBson(const PersistentUserData& data);

/// Both throw for a malformed document. A member that is missing or null keeps its default.
PersistentUserData FromBson(std::span<const std::uint8_t> document);
/// The form of earlier releases: JSON in little-endian UTF-16.
PersistentUserData FromLegacyText(std::span<const std::uint8_t> bytes);

} // namespace sod::PersistentUserDataFile
