#pragma once

#include "base/core/List.h"
#include "base/core/OrderedMap.h"
#include "content/localization/GameCulture.h"
#include "content/localization/LocalizedText.h"

#include <functional>
#include <mutex>
#include <set>

namespace re2 {
class RE2;
}

namespace sod {

class LanguageManager;
class UnifiedRandom;

using LanguageSearchFilter = std::function<bool(const std::string& key, LocalizedText text)>;
using LanguageChangeCallback = std::function<void(LanguageManager&)>;

/// Callbacks that are run in the order in which they subscribed. Any thread may subscribe.
class LanguageChangeEvent {
public:
    /// Gives the number with which to unsubscribe.
    int Subscribe(LanguageChangeCallback callback);
    void Unsubscribe(int subscription);
    void Raise(LanguageManager& manager);

private:
    std::mutex _mutex;
    OrderedMap<int, LanguageChangeCallback> _callbacks;
    int _lastSubscription = 0;
};

/// The text database. Loading a language overwrites the values of its texts and never replaces one, so every
/// `LocalizedText` shows the new language at once. Any thread may look texts up; only the main thread loads them.
/// Most code goes through the `Language` functions.
class LanguageManager {
public:
    /// The game's database. Tests and tools may also make one of their own.
    static LanguageManager& Instance();

    /// Raised after each culture's tables are read, before their copy commands are expanded.
    LanguageChangeEvent OnLanguageChanging;
    /// Raised at the end of a switch.
    LanguageChangeEvent OnLanguageChanged;

    /// Until DelayedInit, SetLanguage only records its choice in `delayedActiveCulture`.
    bool intialLoadDone = false;
    const GameCulture* delayedActiveCulture = nullptr;

    /// Null until the first load.
    const GameCulture* ActiveCulture() const { return _activeCulture; }
    void SetLanguage(const GameCulture& culture);
    void SetLanguage(int legacyId) { SetLanguage(GameCulture::FromLegacyId(legacyId)); }
    void SetLanguage(std::string_view cultureName) { SetLanguage(GameCulture::FromName(cultureName)); }
    /// Loads the language chosen so far.
    void DelayedInit();
    /// The culture whose texts stand in for those that the chosen one lacks.
    void SetFallbackCulture(const GameCulture& culture) { _fallbackCulture = &culture; }
    /// Merges one JSON table, an object of categories of texts. Throws, and merges nothing, if it is malformed.
    void LoadLanguageFromFileText(std::string_view fileText);

    /// A key without a text is filed with itself as its value, for a later load to fill.
    LocalizedText GetText(std::string_view key);
    /// The key itself when it has no text.
    std::string GetTextValue(std::string_view key);
    std::string GetTextValue(std::string_view key, std::span<const TextArgument> arguments);
    bool Exists(std::string_view key) const;
    int GetCategorySize(std::string_view category) const;
    int EstimateWordCount() const;

    List<LocalizedText> FindAll(const re2::RE2& keyPattern) const;
    List<LocalizedText> FindAll(const LanguageSearchFilter& filter) const;
    List<LocalizedText> FindAll(std::string_view category) const;

    // Without a generator, the picks draw from the calling thread's Main::rand().
    /// The empty text when nothing passes the filter.
    LocalizedText SelectRandom(const LanguageSearchFilter& filter, UnifiedRandom* random = nullptr);
    LocalizedText RandomFromCategory(std::string_view category, UnifiedRandom* random = nullptr);
    /// The index wraps around the category's size.
    LocalizedText IndexedFromCategory(std::string_view category, int index);
    /// A loading tip that can be shown in the current input mode and is not the one at `skipIndex`, which it updates.
    LocalizedText RandomFromCategories(const List<std::string>& categories, int& skipIndex,
                                       UnifiedRandom* random = nullptr);

    /// Whether any table loaded so far has had a text for the key. Unlike Exists, asking for a key does not change it.
    bool IsSupplied(std::string_view key) const;
    /// The keys whose words were asked for and that no table loaded so far supplies, sorted.
    List<std::string> MissingKeys() const;
    void ClearMissingKeys();

private:
    friend class LocalizedText;
    using Entry = LocalizedText::Entry;

    std::optional<LocalizedText> Find(std::string_view key) const;
    List<LocalizedText> AllTexts() const;
    std::optional<List<LocalizedText>> Category(std::string_view category) const;
    /// A text that shows its own key and is not in the database.
    LocalizedText Unfiled(const std::string& key);
    void Supply(const std::string& category, const std::string& name, std::string text);
    void NoteMissingKey(std::string_view key);

    void LoadLanguage(const GameCulture& culture);
    void LoadFilesForCulture(const GameCulture& culture);
    void ProcessCopyCommandsInTexts();
    void SetAllTextValuesToKeys();

    mutable std::recursive_mutex _mutex;
    OrderedMap<std::string, Entry> _localizedTexts;
    OrderedMap<std::string, Entry> _unfiledTexts;
    OrderedMap<std::string, List<LocalizedText>> _categoryGroupedKeys;
    std::set<std::string, std::less<>> _missingKeys;
    const GameCulture* _activeCulture = nullptr;
    const GameCulture* _fallbackCulture = &GameCulture::DefaultCulture();
};

} // namespace sod
