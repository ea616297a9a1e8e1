// The texts in files of the earlier mobile edition.
#pragma once

namespace sod {

/// A count, then one character to a byte.
std::string ReadOldNetString(BinaryReader& reader);
/// A count, then as many UTF-16 units.
std::string ReadNetString(BinaryReader& reader);

} // namespace sod
