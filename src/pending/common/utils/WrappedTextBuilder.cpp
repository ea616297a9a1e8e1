/*
 * Keeps the font and maximum width given at construction. Appended text is not stored, so ToString
 * returns an empty string.
 */
#include "common/utils/WrappedTextBuilder.h"

namespace sod {

WrappedTextBuilder::WrappedTextBuilder(const SpriteFont& font, float maxWidth, const CultureInfo&)
    : _font(font), _breaksBetweenCharacters(false), _maxWidth(maxWidth) {
    Pending();
}

void WrappedTextBuilder::Append(std::string_view) {
    Pending();
}

std::string WrappedTextBuilder::ToString() const {
    Pending();
    return {};
}

} // namespace sod
