/*
 * Loads English into the game's shared `LanguageManager`, and separately indexes the English files
 * to judge the keys that the game failed to find. After each test the listener looks up every
 * missing key in that index and fails the test if English lacks it too.
 */
#include "support/EnglishTexts.h"

#include "content/localization/Language.h"
#include "content/localization/LegacyTexts.h"
#include "engine/Files.h"
#include "engine/Folders.h"

#include <filesystem>

namespace sod {
namespace {

std::multimap<std::string, std::string> ReadEnglishKeys() {
    std::multimap<std::string, std::string> keys;
    // Not through the content folder, which a test may have redirected.
    const std::string folder = engine::Folders::Program() + "/../Content/Localisation/en-US";
    for (const std::filesystem::directory_entry& file : std::filesystem::recursive_directory_iterator(folder)) {
        if (!file.is_regular_file()) {
            continue;
        }
        // A fresh table for each file ties its keys to that file's name.
        LanguageManager table;
        table.LoadLanguageFromFileText(engine::Files::ReadText(file.path()));
        for (const LocalizedText text :
             table.FindAll([](const std::string& key, LocalizedText) { return !key.empty(); })) {
            keys.emplace(text.Key(), file.path().filename());
        }
    }
    return keys;
}

} // namespace

void LoadEnglish() {
    LanguageManager::Instance().SetLanguage(GameCulture::DefaultCulture());
    LanguageManager::Instance().DelayedInit();
    Lang::InitializeLegacyLocalization();
}

const std::multimap<std::string, std::string>& EnglishKeys() {
    // The files are read on the first call only.
    static const std::multimap<std::string, std::string> keys = ReadEnglishKeys();
    return keys;
}

void MissingTextListener::OnTestEnd(const testing::TestInfo&) {
    for (const std::string& key : Language::MissingKeys()) {
        const bool isRandomPick = key.ends_with(".RANDOM") || key.ends_with(".INDEXED");
        // A pick from a category that is merely not loaded is fine, as long as English has the category.
        const std::string wanted = isRandomPick ? key.substr(0, key.rfind('.') + 1) : key;
        // `lower_bound` finds the first key not below `wanted`, so it also serves prefixes:
        // "Pets.RANDOM" becomes "Pets.", and any key of that category sorts at or after it.
        const auto nearest = EnglishKeys().lower_bound(wanted);
        if (nearest == EnglishKeys().end() ||
            !(isRandomPick ? nearest->first.starts_with(wanted) : nearest->first == key)) {
            ADD_FAILURE() << "assets/text/en-US/ has no text for \"" << key << "\".";
        }
    }
    // Without this, the next test would be blamed for the same keys.
    LanguageManager::Instance().ClearMissingKeys();
}

} // namespace sod
