#pragma once

#include "content/localization/LanguageManager.h"

/// The game's texts by key. A full key is a category, a dot and a name; English is in assets/text/en-US/.
/// A key without a text shows as itself, and fails the tests.
namespace sod::Language {

/// English until a language has been loaded.
inline const GameCulture& ActiveCulture() {
    const GameCulture* active = LanguageManager::Instance().ActiveCulture();
    return active != nullptr ? *active : GameCulture::DefaultCulture();
}

inline LocalizedText GetText(std::string_view key) {
    return LanguageManager::Instance().GetText(key);
}

inline std::string GetTextValue(std::string_view key) {
    return LanguageManager::Instance().GetTextValue(key);
}

/// The text with "{0}", "{1}" and so on filled.
template <typename... Arguments>
std::string GetTextValue(std::string_view key, const Arguments&... arguments) {
    return LanguageManager::Instance().GetTextValue(key, std::array{TextArgument(arguments)...});
}

/// The text with its named placeholders filled: `GetTextValueWith(key, {{"Count", 3}})`.
inline std::string GetTextValueWith(std::string_view key, const TextSubstitutions& substitutions) {
    return GetText(key).FormatWith(substitutions);
}

inline std::string& GetTextValueWith(std::string_view key, const TextSubstitutions& substitutions,
                                     std::string& builder) {
    return GetText(key).FormatWith(substitutions, builder);
}

inline bool Exists(std::string_view key) {
    return LanguageManager::Instance().Exists(key);
}

inline int GetCategorySize(std::string_view category) {
    return LanguageManager::Instance().GetCategorySize(category);
}

inline List<LocalizedText> FindAll(const re2::RE2& keyPattern) {
    return LanguageManager::Instance().FindAll(keyPattern);
}

inline List<LocalizedText> FindAll(const LanguageSearchFilter& filter) {
    return LanguageManager::Instance().FindAll(filter);
}

inline List<LocalizedText> FindAll(std::string_view category) {
    return LanguageManager::Instance().FindAll(category);
}

inline LocalizedText SelectRandom(const LanguageSearchFilter& filter, UnifiedRandom* random = nullptr) {
    return LanguageManager::Instance().SelectRandom(filter, random);
}

inline LocalizedText RandomFromCategory(std::string_view category, UnifiedRandom* random = nullptr) {
    return LanguageManager::Instance().RandomFromCategory(category, random);
}

/// The keys whose words were asked for and that no table supplies.
inline List<std::string> MissingKeys() {
    return LanguageManager::Instance().MissingKeys();
}

} // namespace sod::Language
