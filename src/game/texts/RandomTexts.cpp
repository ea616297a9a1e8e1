// Random picks from the text database.

#include "content/localization/LanguageManager.h"
#include "game/state/GameRandom.h"
#include "game/texts/Dialogue.h"

namespace sod {
namespace {

/// Tips that are worded differently for a touch screen.
constexpr std::pair<std::string_view, std::string_view> kAlternateTips[] = {
    {"LoadingTips_Default.26", "AlternateLoadingTips.1"},
    {"LoadingTips_Default.52", "AlternateLoadingTips.2"},
    {"LoadingTips_Default.104", "AlternateLoadingTips.3"},
};

// The result views either the table or the caller's own key, so it must not outlive that key.
std::string_view TipKeyToShow(std::string_view key) {
    for (const auto& [drawn, alternate] : kAlternateTips) {
        if (key == drawn) {
            return alternate;
        }
    }
    return key;
}

UnifiedRandom& OrGameRandom(UnifiedRandom* random) {
    return random != nullptr ? *random : Main::rand();
}

} // namespace

LocalizedText LanguageManager::SelectRandom(const LanguageSearchFilter& filter, UnifiedRandom* random) {
    const List<LocalizedText> texts = FindAll(filter);
    const int fromTheEnd = OrGameRandom(random).Next(texts.Count());
    // The draw counts back from the end: among five texts a draw of 0 takes index 4, and a draw of
    // 4 takes index 0.
    return texts.Count() != 0 ? texts[texts.Count() - 1 - fromTheEnd] : LocalizedText::Empty;
}

LocalizedText LanguageManager::RandomFromCategory(std::string_view category, UnifiedRandom* random) {
    const std::optional<List<LocalizedText>> texts = Category(category);
    return texts ? OrGameRandom(random).NextFromList(*texts) : Unfiled(std::string(category) + ".RANDOM");
}

// Joins the categories into one list and walks it from a random place to the first tip that can be
// shown. `skipIndex` is a position in that joined list, so it means the same tip only while the
// categories and their order stay the same. Unknown categories are passed over, but a known one
// given twice throws.
LocalizedText LanguageManager::RandomFromCategories(const List<std::string>& categories, int& skipIndex,
                                                    UnifiedRandom* random) {
    std::set<std::string_view> seen;
    List<LocalizedText> tips;
    for (const std::string& category : categories) {
        if (const std::optional<List<LocalizedText>> texts = Category(category)) {
            if (!seen.insert(category).second) {
                ThrowDuplicateKey();
            }
            tips.AddRange(*texts);
        }
    }
    if (tips.Count() == 0) {
        return LocalizedText::Empty;
    }

    // The loop advances before it looks, so a draw of -1 makes tip 0 the first candidate.
    int index = OrGameRandom(random).Next(-1, tips.Count() - 2);
    for (int attempt = 0; attempt < tips.Count(); ++attempt) {
        index = (index + 1) % tips.Count();
        if (index == skipIndex) {
            // Steps past the tip shown last time. With a single tip the remainder leads back to
            // it, so it may repeat.
            index = (index + 1) % tips.Count();
        }
        const std::string_view key = TipKeyToShow(tips[index].Key());
        // The bindings are checked for the key that will be shown, as the alternate wording may
        // name other controls.
        if (Lang::CanSubstituteBindings(key)) {
            skipIndex = index;
            return GetText(key);
        }
    }
    return LocalizedText::Empty;
}

} // namespace sod
