#pragma once

#include "content/localization/NetworkText.h"
#include "content/localization/TextSubstitutions.h"

#include <array>

namespace sod {

/// A handle to one text of the database, passed and kept by value. Its `Value()` follows the active language, so
/// keep the handle rather than the string. By default it is the empty text.
class LocalizedText {
public:
    static const LocalizedText Empty;

    constexpr LocalizedText() = default;
    constexpr bool operator==(const LocalizedText&) const = default;

    /// The category, a dot and the name.
    const std::string& Key() const { return _entry->key; }
    /// The key itself when no table supplies a text.
    const std::string& Value() const {
        if (!_entry->supplied) [[unlikely]] {
            NoteMissing();
        }
        return _entry->value;
    }
    const std::string& ToString() const { return Value(); }

    /// Fills "{0}", "{1}" and so on.
    template <typename... Arguments>
    std::string Format(const Arguments&... arguments) const {
        return FormatComposite(Value(), std::array<TextArgument, sizeof...(Arguments)>{TextArgument(arguments)...});
    }

    /// Fills "{Name}", with nothing if it has no value, and drops the conditions "{?Name}" and "{?!Name}".
    std::string FormatWith(const TextSubstitutions& substitutions) const;
    /// Appends the text, then fills every "{Name}" in the whole builder that has a value.
    std::string& FormatWith(const TextSubstitutions& substitutions, std::string& builder) const;
    /// Whether every named placeholder has a value and every condition holds.
    bool CanFormatWith(const TextSubstitutions& substitutions) const;

    template <typename... Arguments>
    NetworkText ToNetworkText(const Arguments&... arguments) const {
        return NetworkText::FromKey(Key(), arguments...);
    }

private:
    friend class LanguageManager;

    struct Entry {
        std::string key;
        std::string value;
        /// Some table has had a text for the key.
        bool supplied;
    };
    static inline const Entry kEmptyEntry{{}, {}, true};

    constexpr explicit LocalizedText(const Entry& entry) : _entry(&entry) {}
    void NoteMissing() const;

    const Entry* _entry = &kEmptyEntry;
};

inline constexpr LocalizedText LocalizedText::Empty{};

} // namespace sod
