#pragma once

#include "content/localization/TextArgument.h"

#include <vector>

namespace sod {

class BinaryReader;
class BinaryWriter;

/// A text that one machine composes and another puts into words, in its own language. By default the empty literal.
class NetworkText {
public:
    enum class Mode : uint8_t { Literal, Formattable, LocalizationKey };

    static const NetworkText Empty;

    NetworkText() = default;

    static NetworkText FromLiteral(std::string_view text);

    /// An argument that is not a network text itself travels as the words it has on this machine.
    template <typename... Arguments>
    static NetworkText FromFormattable(std::string_view format, const Arguments&... arguments) {
        return {format, Mode::Formattable, {ToSubstitution(arguments)...}};
    }
    template <typename... Arguments>
    static NetworkText FromKey(std::string_view key, const Arguments&... arguments) {
        return {key, Mode::LocalizationKey, {ToSubstitution(arguments)...}};
    }
    static NetworkText FromKey(std::string_view key, const std::vector<NetworkText>& arguments) {
        return {key, Mode::LocalizationKey, arguments};
    }

    void Serialize(BinaryWriter& writer) const;
    /// Throws when the data ends early or nests too deeply.
    static NetworkText Deserialize(BinaryReader& reader);
    /// Reads any network text, but gives the empty one unless it is a literal.
    static NetworkText DeserializeLiteral(BinaryReader& reader);
    int GetMaxSerializedSize() const;

    /// The words in the active language. A text that cannot be formatted becomes the empty literal for good.
    std::string ToString() const;
    /// Several lines that show the text's structure.
    std::string ToDebugInfoString(const std::string& linePrefix = {}) const;

    bool operator==(const NetworkText&) const = default;

private:
    NetworkText(std::string_view text, Mode mode, std::vector<NetworkText> substitutions);

    static NetworkText ToSubstitution(const NetworkText& argument) { return argument; }
    static NetworkText ToSubstitution(const TextArgument& argument);
    static NetworkText Read(BinaryReader& reader, int depth);
    void SetToEmptyLiteral() const;

    mutable std::vector<NetworkText> _substitutions;
    mutable std::string _text;
    mutable Mode _mode = Mode::Literal;
};

inline const NetworkText NetworkText::Empty;

} // namespace sod
