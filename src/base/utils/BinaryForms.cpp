/*
 * Stores colours, vectors and text in fixed binary layouts. Each reader must take its fields in
 * the order and width its writer used, as nothing in the data marks them.
 */
#include "base/utils/BinaryForms.h"

#include "base/core/Utf16.h"
#include "base/math/HalfVector2.h"

namespace sod::Utils {

void WriteRGB(BinaryWriter& writer, Color color) {
    writer.WriteByte(color.R);
    writer.WriteByte(color.G);
    writer.WriteByte(color.B);
}

Color ReadRGB(BinaryReader& reader) {
    // Braces guarantee that the reads run left to right; as ordinary call arguments they could run
    // in any order and swap channels.
    return {reader.ReadByte(), reader.ReadByte(), reader.ReadByte()};
}

void WriteVector2(BinaryWriter& writer, Vector2 vector) {
    writer.WriteSingle(vector.X);
    writer.WriteSingle(vector.Y);
}

Vector2 ReadVector2(BinaryReader& reader) {
    return {reader.ReadSingle(), reader.ReadSingle()};
}

void WritePackedVector2(BinaryWriter& writer, Vector2 vector) {
    writer.WriteUInt32(HalfVector2(vector).PackedValue);
}

Vector2 ReadPackedVector2(BinaryReader& reader) {
    HalfVector2 packed;
    packed.PackedValue = reader.ReadUInt32();
    return packed.ToVector2();
}

std::vector<uint8_t> ToByteArray(std::string_view text) {
    BinaryWriter writer;
    // A character beyond the 16-bit range takes two units, so four bytes. No length or terminator
    // is written.
    for (const char16_t unit : ToUtf16(text)) {
        writer.WriteUInt16(unit);
    }
    return writer.ToArray();
}

} // namespace sod::Utils
