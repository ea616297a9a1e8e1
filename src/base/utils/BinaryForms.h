#pragma once

#include "base/core/BinaryReader.h"
#include "base/core/BinaryWriter.h"
#include "base/math/Color.h"

namespace sod::Utils {

/// Three bytes; alpha is not stored and reads back as 255.
void WriteRGB(BinaryWriter& writer, Color color);
Color ReadRGB(BinaryReader& reader);

/// Two floats.
void WriteVector2(BinaryWriter& writer, Vector2 vector);
Vector2 ReadVector2(BinaryReader& reader);

/// Two half-precision floats.
void WritePackedVector2(BinaryWriter& writer, Vector2 vector);
Vector2 ReadPackedVector2(BinaryReader& reader);

/// The text's UTF-16 units, low byte first.
std::vector<uint8_t> ToByteArray(std::string_view text);

} // namespace sod::Utils
