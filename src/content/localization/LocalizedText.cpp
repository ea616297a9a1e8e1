#include "content/localization/LocalizedText.h"

#include "base/utils/Strings.h"
#include "content/localization/LanguageManager.h"
#include "content/localization/TextPatterns.h"

namespace sod {
namespace {

/// The groups are the condition marker and the name.
const RE2& SubstitutionRegex() {
    static const RE2 pattern(R"(\{(\?!?)?([a-zA-Z][\pL\p{Mn}\p{Nd}\p{Pc}.]*)\})");
    return pattern;
}

} // namespace

std::string LocalizedText::FormatWith(const TextSubstitutions& substitutions) const {
    return ReplaceMatches(Value(), SubstitutionRegex(), [&](std::string_view marker, std::string_view name) {
        const TextArgument* value = marker.empty() ? substitutions.Find(name) : nullptr;
        return value != nullptr ? value->ToString() : std::string();
    });
}

std::string& LocalizedText::FormatWith(const TextSubstitutions& substitutions, std::string& builder) const {
    builder += Value();
    for (const auto& [name, value] : substitutions) {
        if (value.HasValue()) {
            builder = Utils::ReplaceAll(builder, "{" + name + "}", value.ToString());
        }
    }
    return builder;
}

bool LocalizedText::CanFormatWith(const TextSubstitutions& substitutions) const {
    re2::StringPiece rest = _entry->value;
    std::string marker;
    std::string name;
    while (RE2::FindAndConsume(&rest, SubstitutionRegex(), &marker, &name)) {
        const TextArgument* value = substitutions.Find(name);
        if (value == nullptr || (!marker.empty() && value->AsBool() != (marker == "?"))) {
            return false;
        }
    }
    return true;
}

void LocalizedText::NoteMissing() const {
    LanguageManager::Instance().NoteMissingKey(Key());
}

} // namespace sod
