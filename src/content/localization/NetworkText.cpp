#include "content/localization/NetworkText.h"
#include "base/core/SparseWarnings.h"

#include "base/core/BinaryReader.h"
#include "base/core/BinaryWriter.h"
#include "content/localization/Language.h"

namespace sod {
namespace {

/// The game's own texts nest three deep; a peer must not be able to exhaust the stack.
constexpr int kDeepestNesting = 32;

/// What has been filled in since the outermost text began. Each part may be long, and a peer can send thousands of them
/// in one message.
class Filling {
public:
    Filling() {
        if (_depth++ == 0) {
            _length = 0;
        }
    }
    ~Filling() { --_depth; }

    bool IsTooLong() const { return _length > kLongest; }
    std::string Note(std::string part) {
        _length += part.size();
        return part;
    }

private:
    static constexpr std::size_t kLongest = 1 << 18;
    static inline thread_local int _depth = 0;
    static inline thread_local std::size_t _length = 0;
};

std::string NameOf(NetworkText::Mode mode) {
    constexpr Array<const char*, 3> kNames{"Literal", "Formattable", "LocalizationKey"};
    const int number = static_cast<int>(mode);
    return kNames.IndexInRange(number) ? kNames[number] : std::to_string(number);
}

} // namespace

NetworkText::NetworkText(std::string_view text, Mode mode, std::vector<NetworkText> substitutions)
    : _substitutions(std::move(substitutions)), _text(text), _mode(mode) {}

NetworkText NetworkText::FromLiteral(std::string_view text) {
    return {text, Mode::Literal, {}};
}

NetworkText NetworkText::ToSubstitution(const TextArgument& argument) {
    if (!argument.HasValue()) {
        throw ArgumentNullException("A network text cannot have an absent argument.");
    }
    return FromLiteral(argument.ToString());
}

void NetworkText::Serialize(BinaryWriter& writer) const {
    writer.WriteByte(static_cast<int>(_mode));
    writer.WriteString(_text);
    if (_mode == Mode::Literal) {
        return;
    }
    const uint8_t count = ToByte(_substitutions.size());
    writer.WriteByte(count);
    for (const NetworkText& substitution : std::span(_substitutions).first(count)) {
        substitution.Serialize(writer);
    }
}

NetworkText NetworkText::Read(BinaryReader& reader, int depth) {
    if (depth > kDeepestNesting) {
        throw InvalidDataException("A network text is nested too deeply.");
    }
    NetworkText text;
    text._mode = static_cast<Mode>(reader.ReadByte());
    text._text = reader.ReadString();
    for (int remaining = text._mode == Mode::Literal ? 0 : reader.ReadByte(); remaining > 0; --remaining) {
        text._substitutions.push_back(Read(reader, depth + 1));
    }
    return text;
}

NetworkText NetworkText::Deserialize(BinaryReader& reader) {
    return Read(reader, 0);
}

NetworkText NetworkText::DeserializeLiteral(BinaryReader& reader) {
    const NetworkText text = Deserialize(reader);
    return text._mode == Mode::Literal ? text : Empty;
}

int NetworkText::GetMaxSerializedSize() const {
    constexpr int kModeAndLengthBytes = 5;
    int size = ToInt(_text.size()) + kModeAndLengthBytes + (_mode == Mode::Literal ? 0 : 1);
    for (const NetworkText& substitution : _substitutions) {
        size += substitution.GetMaxSerializedSize();
    }
    return size;
}

std::string NetworkText::ToString() const {
    if (_mode != Mode::Formattable && _mode != Mode::LocalizationKey) {
        return _text;
    }
    Filling filling;
    std::vector<TextArgument> arguments;
    for (const NetworkText& substitution : _substitutions) {
        if (filling.IsTooLong()) {
            return {};
        }
        arguments.emplace_back(substitution);
    }
    try {
        return filling.Note(_mode == Mode::Formattable ? FormatComposite(_text, arguments)
                                                       : LanguageManager::Instance().GetTextValue(_text, arguments));
    } catch (const FormatException& failure) {
        static SparseWarnings unreadable;
        unreadable.Add(fmt::format("The text \"{}\" cannot be filled in: {}", _text, failure.what()));
        SetToEmptyLiteral();
        return {};
    }
}

std::string NetworkText::ToDebugInfoString(const std::string& linePrefix) const {
    std::string info = fmt::format("{0}Mode: {1}\n{0}Text: {2}\n", linePrefix, NameOf(_mode), _text);
    if (_mode == Mode::LocalizationKey) {
        info += fmt::format("{0}Localized Text: {1}\n", linePrefix, Language::GetTextValue(_text));
    }
    for (size_t i = 0; i < _substitutions.size(); ++i) {
        info += fmt::format("{0}Substitution {1}:\n", linePrefix, i);
        info += _substitutions[i].ToDebugInfoString(linePrefix + "\t");
    }
    return info;
}

void NetworkText::SetToEmptyLiteral() const {
    _substitutions.clear();
    _text.clear();
    _mode = Mode::Literal;
}

} // namespace sod
