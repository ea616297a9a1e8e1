// Reading a culture's tables into the text database, and switching between cultures.

#include "base/core/Log.h"
#include "content/localization/LanguageManager.h"
#include "content/localization/TextPatterns.h"
#include "engine/Resources.h"
#include "framework/platform/QelPlatform.h"
#include "framework/threading/ThreadManager.h"
#include "framework/threading/WaitAMoment.h"
#include "game/chat/ChatInitializer.h"

#include <nlohmann/json.hpp>

namespace sod {
namespace {

/// Tips about controls that this edition does not have.
constexpr Array<std::string_view, 12> kExcludedKeys{
    "LoadingTips_Default.98", "LoadingTips_Default.103", "LoadingTips_GamePad.0",  "LoadingTips_GamePad.1",
    "LoadingTips_GamePad.3",  "LoadingTips_GamePad.10",  "LoadingTips_GamePad.11", "LoadingTips_GamePad.12",
    "LoadingTips_Keyboard.0", "LoadingTips_Keyboard.2",  "LoadingTips_Keyboard.3", "LoadingTips_Keyboard.7",
};

// These are matched after ".json" has been cut off, so a table ending in ".PS4.json" is for PS4
// only.
constexpr std::pair<std::string_view, QelPlatformType> kOverrideEndings[] = {
    {".XBO", QelPlatformType::XBOXONE},
    {".PS4", QelPlatformType::PS4},
    {".Switch", QelPlatformType::Switch},
};

// Bounds texts that copy each other in a circle, which would otherwise be expanded forever.
constexpr int kMostCopyPasses = 100;
/// A text that copies itself twice squares its length with every pass.
constexpr size_t kLongestCopiedText = 65536;

struct CategoryTexts {
    std::string name;
    List<std::pair<std::string, std::string>> texts;
};

/// Reads a table in document order. An ordered JSON object would take quadratic time over thousands of item names.
List<CategoryTexts> ParseTable(std::string_view fileText) {
    using Json = nlohmann::json;
    using Event = Json::parse_event_t;
    // The parser reports category names at depth 1, and text names and their values at depth 2. In
    // {"GameUI": {"TimeAtMorning": "AM"}}, "GameUI" comes at 1, the other two at 2.
    constexpr int kTextDepth = 2;

    List<CategoryTexts> categories;
    const auto collect = [&](int depth, Event event, Json& parsed) {
        const bool isText = event == Event::value && parsed.is_string();
        if (event == Event::key && depth < kTextDepth) {
            categories.Add({parsed.get<std::string>(), {}});
        } else if (event == Event::key) {
            // The name arrives before its text, so it is stored with an empty one that the value
            // event fills in next.
            categories.Last().texts.Emplace(parsed.get<std::string>(), "");
        } else if (isText && depth == kTextDepth) {
            categories.Last().texts.Last().second = parsed.get<std::string>();
        } else if ((event != Event::object_start && event != Event::object_end) || depth >= kTextDepth) {
            throw FormatException("A text table must be an object of categories, each an object of texts.");
        }
        return true;
    };
    // The parsed document is dropped because collect has already filled the categories. Malformed
    // JSON throws here and is caught in LoadFilesForCulture.
    std::ignore = Json::parse(fileText, collect);
    return categories;
}

/// The platform that a resource is meant for, if it is not for all of them.
std::optional<QelPlatformType> OverriddenPlatform(std::string_view resource) {
    if (resource.ends_with(".json")) {
        resource = resource.substr(0, resource.rfind('.'));
    }
    for (const auto& [ending, platform] : kOverrideEndings) {
        if (resource.ends_with(ending)) {
            return platform;
        }
    }
    return std::nullopt;
}

/// The ordinary tables, then the running platform's override.
List<std::string> TablesOf(const GameCulture& culture) {
    List<std::string> tables;
    std::optional<std::string> platformOverride;
    for (const std::string& resource : engine::Resources::List(fmt::format("Localisation/{}/", culture.Name()))) {
        const std::optional<QelPlatformType> platform = OverriddenPlatform(resource);
        if (!platform) {
            tables.Add(resource);
        } else if (*platform == QelPlatform::CurrentPlatform) {
            // Held back so that it loads last, wherever it stands in the list. If several match,
            // only the last one listed is kept.
            platformOverride = resource;
        }
    }
    if (platformOverride) {
        tables.Add(*platformOverride);
    }
    return tables;
}

/// A worker that is saving may still be reading a text that the new language replaces.
void WaitForReaders() {
    constexpr int kLongestWaitMilliseconds = 5000;
    // Gives up after 5000 waits and goes on, so a worker that never ends cannot block the switch
    // for good.
    for (int waited = 0; ThreadManager::IsAnyUserThreadRunning() && waited < kLongestWaitMilliseconds; waited++) {
        MainThreadExecution::WaitAMoment();
    }
}

} // namespace

void LanguageManager::DelayedInit() {
    // Must be set before the call below, or SetLanguage would only remember the culture again.
    intialLoadDone = true;
    if (delayedActiveCulture != nullptr) {
        SetLanguage(*delayedActiveCulture);
    }
}

void LanguageManager::SetLanguage(const GameCulture& culture) {
    if (!intialLoadDone) {
        delayedActiveCulture = &culture;
        return;
    }
    if (&culture == _activeCulture) {
        return;
    }
    WaitForReaders();
    // Lays down the fallback's texts first, so that a key the new culture lacks does not keep the
    // previous language's words. From German to French, the texts are reset, then the fallback is
    // loaded, then French. If the fallback is active, its texts are already in place.
    if (&culture != _fallbackCulture && _activeCulture != _fallbackCulture) {
        SetAllTextValuesToKeys();
        LoadLanguage(*_fallbackCulture);
    }
    LoadLanguage(culture);
    // Set before the event is raised, so that its handlers already see the new culture.
    _activeCulture = &culture;
    CultureInfo::Current() = culture.CultureInfo;
    OnLanguageChanged.Raise(*this);
}

// The event comes after the tables and before the copy commands, so commands in texts that a
// handler changes are expanded too. When SetLanguage loads the fallback first, all of this runs
// twice, with the old culture still active both times.
void LanguageManager::LoadLanguage(const GameCulture& culture) {
    LoadFilesForCulture(culture);
    OnLanguageChanging.Raise(*this);
    ProcessCopyCommandsInTexts();
    ChatInitializer::PrepareAliases();
}

void LanguageManager::LoadFilesForCulture(const GameCulture& culture) {
    for (const std::string& table : TablesOf(culture)) {
        try {
            const std::optional<std::string> text = engine::Resources::LoadText(table);
            if (!text || text->size() <= 1) {
                throw FormatException("Invalid File");
            }
            LoadLanguageFromFileText(*text);
        } catch (const std::exception&) {
            Log::Error("Failed to load language file: {}", table);
            // One bad table ends the loading for this culture: earlier tables stay in effect,
            // later ones, the platform override included, are not read.
            return;
        }
    }
}

void LanguageManager::LoadLanguageFromFileText(std::string_view fileText) {
    // Parsed in full before anything is stored, so a malformed table leaves no half of its texts
    // behind, and the lock is not held during parsing.
    List<CategoryTexts> categories = ParseTable(fileText);
    const std::scoped_lock lock(_mutex);
    for (CategoryTexts& category : categories) {
        _categoryGroupedKeys.TryAdd(category.name, {});
        for (auto& [name, text] : category.texts) {
            if (!kExcludedKeys.Contains(category.name + "." + name)) {
                Supply(category.name, name, std::move(text));
            }
        }
    }
}

void LanguageManager::ProcessCopyCommandsInTexts() {
    const RE2 copyCommand(R"(\{\$([\pL\p{Mn}\p{Nd}\p{Pc}]+)\.([\pL\p{Mn}\p{Nd}\p{Pc}]+)\})");
    const std::scoped_lock lock(_mutex);
    for (auto& [key, entry] : _localizedTexts) {
        // A copied text may bring in copy commands of its own, which the next pass expands.
        for (int pass = 0; pass < kMostCopyPasses && entry.value.find("{$") != std::string::npos; ++pass) {
            size_t copied = 0;
            std::string expanded =
                ReplaceMatches(entry.value, copyCommand, [&](std::string_view category, std::string_view name) {
                    // Stops the string from growing within a pass. Text cut short here is never
                    // kept: the copied part alone already exceeds the limit, so the check below
                    // discards the whole pass.
                    if (copied > kLongestCopiedText) {
                        return std::string();
                    }
                    std::string text = GetTextValue(fmt::format("{}.{}", category, name));
                    copied += text.size();
                    return text;
                });
            // An unchanged text holds only something that is no valid command or that copies
            // itself, so more passes would not help. The entry then keeps the value of the last
            // accepted pass.
            if (expanded == entry.value || expanded.size() > kLongestCopiedText) {
                break;
            }
            entry.value = std::move(expanded);
        }
    }
}

// Keeps the entries and replaces only their words, so a key that no table supplies afterwards
// shows as itself.
void LanguageManager::SetAllTextValuesToKeys() {
    const std::scoped_lock lock(_mutex);
    for (auto& [key, entry] : _localizedTexts) {
        entry.value = key;
    }
}

} // namespace sod
