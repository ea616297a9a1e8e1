#include "content/localization/LanguageManager.h"

#include <re2/re2.h>

#include <ranges>

namespace sod {

int LanguageChangeEvent::Subscribe(LanguageChangeCallback callback) {
    const std::scoped_lock lock(_mutex);
    _callbacks.Add(++_lastSubscription, std::move(callback));
    return _lastSubscription;
}

void LanguageChangeEvent::Unsubscribe(int subscription) {
    const std::scoped_lock lock(_mutex);
    _callbacks.Remove(subscription);
}

void LanguageChangeEvent::Raise(LanguageManager& manager) {
    std::unique_lock lock(_mutex);
    const List<LanguageChangeCallback> callbacks = _callbacks.Values();
    lock.unlock();
    for (const LanguageChangeCallback& callback : callbacks) {
        callback(manager);
    }
}

LanguageManager& LanguageManager::Instance() {
    static LanguageManager instance;
    return instance;
}

std::optional<LocalizedText> LanguageManager::Find(std::string_view key) const {
    if (key.empty()) {
        return LocalizedText::Empty;
    }
    const std::scoped_lock lock(_mutex);
    const Entry* entry = _localizedTexts.Find(key);
    return entry != nullptr ? std::optional(LocalizedText(*entry)) : std::nullopt;
}

LocalizedText LanguageManager::GetText(std::string_view key) {
    const std::scoped_lock lock(_mutex);
    if (const std::optional<LocalizedText> text = Find(key)) {
        return *text;
    }
    return LocalizedText(_localizedTexts.Add(key, {std::string(key), std::string(key), false}));
}

std::string LanguageManager::GetTextValue(std::string_view key) {
    const std::scoped_lock lock(_mutex);
    if (const std::optional<LocalizedText> text = Find(key)) {
        return text->Value();
    }
    NoteMissingKey(key);
    return std::string(key);
}

std::string LanguageManager::GetTextValue(std::string_view key, std::span<const TextArgument> arguments) {
    const std::string value = GetTextValue(key);
    return Exists(key) ? FormatComposite(value, arguments) : value;
}

bool LanguageManager::Exists(std::string_view key) const {
    return Find(key).has_value();
}

int LanguageManager::GetCategorySize(std::string_view category) const {
    const std::scoped_lock lock(_mutex);
    const List<LocalizedText>* texts = _categoryGroupedKeys.Find(category);
    return texts != nullptr ? texts->Count() : 0;
}

int LanguageManager::EstimateWordCount() const {
    int words = 0;
    for (const LocalizedText text : AllTexts()) {
        for (const auto piece : std::views::split(text._entry->value, ' ')) {
            words += std::ranges::any_of(piece, [](unsigned char letter) { return std::isspace(letter) == 0; }) ? 1 : 0;
        }
    }
    return words;
}

List<LocalizedText> LanguageManager::AllTexts() const {
    const std::scoped_lock lock(_mutex);
    List<LocalizedText> texts{LocalizedText::Empty};
    texts.Reserve(_localizedTexts.Count() + 1);
    for (const auto& [key, entry] : _localizedTexts) {
        texts.Add(LocalizedText(entry));
    }
    return texts;
}

std::optional<List<LocalizedText>> LanguageManager::Category(std::string_view category) const {
    const std::scoped_lock lock(_mutex);
    const List<LocalizedText>* texts = _categoryGroupedKeys.Find(category);
    return texts != nullptr ? std::optional(*texts) : std::nullopt;
}

List<LocalizedText> LanguageManager::FindAll(const re2::RE2& keyPattern) const {
    return FindAll([&](const std::string& key, LocalizedText) { return RE2::PartialMatch(key, keyPattern); });
}

List<LocalizedText> LanguageManager::FindAll(const LanguageSearchFilter& filter) const {
    List<LocalizedText> texts = AllTexts();
    texts.RemoveAll([&](LocalizedText text) { return !filter(text.Key(), text); });
    return texts;
}

List<LocalizedText> LanguageManager::FindAll(std::string_view category) const {
    return Category(category).value_or(List<LocalizedText>());
}

LocalizedText LanguageManager::IndexedFromCategory(std::string_view category, int index) {
    const std::optional<List<LocalizedText>> texts = Category(category);
    if (!texts) {
        return Unfiled(std::string(category) + ".INDEXED");
    }
    if (index < 0 || texts->Count() == 0) {
        ThrowArgumentOutOfRange("The index is negative, or the category of texts is empty.");
    }
    return (*texts)[index % texts->Count()];
}

LocalizedText LanguageManager::Unfiled(const std::string& key) {
    const std::scoped_lock lock(_mutex);
    _unfiledTexts.TryAdd(key, {key, key, false});
    return LocalizedText(_unfiledTexts.At(key));
}

void LanguageManager::Supply(const std::string& category, const std::string& name, std::string text) {
    const std::scoped_lock lock(_mutex);
    const LocalizedText filed = GetText(category + "." + name);
    Entry& entry = _localizedTexts.At(filed.Key());
    entry.value = std::move(text);
    // A key that code asked for before the load joins its category like any other.
    if (!std::exchange(entry.supplied, true)) {
        _categoryGroupedKeys[category].Add(filed);
    }
}

bool LanguageManager::IsSupplied(std::string_view key) const {
    const std::optional<LocalizedText> text = Find(key);
    return text && text->_entry->supplied;
}

void LanguageManager::NoteMissingKey(std::string_view key) {
    // Other machines choose keys too, so the record must not grow without end.
    constexpr size_t kMostKeys = 4096;
    constexpr size_t kLongestKey = 256;
    const std::scoped_lock lock(_mutex);
    if (_missingKeys.size() < kMostKeys) {
        _missingKeys.emplace(key.substr(0, kLongestKey));
    }
}

List<std::string> LanguageManager::MissingKeys() const {
    const std::scoped_lock lock(_mutex);
    List<std::string> keys(_missingKeys.begin(), _missingKeys.end());
    keys.RemoveAll([this](const std::string& key) { return IsSupplied(key); });
    return keys;
}

void LanguageManager::ClearMissingKeys() {
    const std::scoped_lock lock(_mutex);
    _missingKeys.clear();
}

} // namespace sod
