#pragma once

#include "base/core/CultureInfo.h"

#include <span>

namespace sod {

/// One of the game's languages. Each exists once, so cultures are passed by reference and compared by address.
class GameCulture {
public:
    /// The value of each member is the number under which settings files store the language.
    enum class CultureName {
        English = 1,
        German,
        Italian,
        French,
        Spanish,
        Russian,
        Chinese,
        Portuguese,
        Polish,
        Japanese,
        Korean,
        ChineseTraditional,
        Unknown = 9999,
    };

    const sod::CultureInfo CultureInfo;
    const int LegacyId;

    constexpr GameCulture(sod::CultureInfo info, CultureName name)
        : CultureInfo(info), LegacyId(static_cast<int>(name)) {}
    GameCulture(const GameCulture&) = delete;
    bool operator==(const GameCulture& other) const { return this == &other; }

    /// The name tag, such as "de-DE".
    std::string_view Name() const { return CultureInfo.Name; }
    bool IsActive() const;

    static std::span<const GameCulture> All();
    /// English, which every look-up below gives when it finds nothing.
    static const GameCulture& DefaultCulture();
    static const GameCulture& FromCultureName(CultureName name);
    static const GameCulture& FromLegacyId(int id);
    /// By the exact name tag.
    static const GameCulture& FromName(std::string_view name);
};

} // namespace sod
