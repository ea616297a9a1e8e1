/*
 * Looks up fields and enumeration values by linear search and builds a shape's field table.
 * `AddFields` walks the members of a sample record, pairing each with the next name cut from the
 * macro's text and storing its distance from the record's start. `LayoutValue` later adds that
 * offset to any record of the type.
 */
#include "interface/core/LayoutShape.h"

#include "base/utils/Crc32.h"

namespace sod {

const LayoutField* LayoutShape::FindField(std::string_view name) const {
    const auto found = std::ranges::find(fields, name, &LayoutField::name);
    return found != fields.end() ? found : nullptr;
}

std::optional<int> LayoutShape::ValueOf(std::string_view name) const {
    const auto found = std::ranges::find(names, name, &LayoutEnumName::name);
    return found != names.end() ? std::optional(found->value) : std::nullopt;
}

std::string_view LayoutShape::NameOf(int value) const {
    const auto found = std::ranges::find(names, value, &LayoutEnumName::value);
    return found != names.end() ? found->name : std::string_view();
}

int LayoutValue::Number() const {
    int number = 0;
    // The address may belong to an enumeration, which must not be read through an `int` pointer;
    // copying the bytes is allowed.
    std::memcpy(&number, address, sizeof number);
    return number;
}

void LayoutValue::SetNumber(int number) const {
    std::memcpy(address, &number, sizeof number);
}

int LayoutFieldId(std::string_view name) {
    std::string lowered(name);
    // Lowering makes the checksum ignore case: "Scale" and "scale" share an id.
    std::ranges::transform(lowered, lowered.begin(), [](unsigned char letter) { return std::tolower(letter); });
    return Crc32::Calculate(lowered);
}

void LayoutShapes::Builder::AddFields(std::string_view names, std::initializer_list<LayoutValue> members) {
    for (const LayoutValue& member : members) {
        const std::string_view name = TakeName(names);
        const std::ptrdiff_t offset =
            static_cast<const std::byte*>(member.address) - static_cast<const std::byte*>(record);
        shape.fields.Add({name, LayoutFieldId(name), offset, member.shape});
    }
}

// From "Scale, Title" it returns "Scale" and leaves ", Title", whose separators the next call
// strips. A name must remain.
std::string_view LayoutShapes::Builder::TakeName(std::string_view& names) {
    names.remove_prefix(names.find_first_not_of(", "));
    const std::string_view name = names.substr(0, names.find_first_of(", "));
    names.remove_prefix(name.size());
    return name;
}

} // namespace sod
