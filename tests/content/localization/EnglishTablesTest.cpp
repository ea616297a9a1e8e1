/*
 * Checks the English text tables as a whole: they load without errors or missing keys, no key is
 * written twice, and the keyboard keys have names. The last test scans the files under src with
 * regular expressions and looks up the keys they ask for in EnglishKeys, so a misspelt key is
 * caught without running the code that uses it.
 */
#include "engine/Files.h"
#include "engine/input/KeyCode.h"
#include "game/texts/Lang.h"
#include "support/EnglishTexts.h"

#include <gmock/gmock.h>
#include <re2/re2.h>

#include <filesystem>

namespace sod {
namespace {

TEST(EnglishTablesTest, LoadWithoutErrorsOrBrokenCopyCommands) {
    // The capture has to stand before the load, or errors logged during it would go unseen.
    const Log::Capture log;
    LoadEnglish();
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
    EXPECT_THAT(Language::MissingKeys(), testing::IsEmpty());
}

TEST(EnglishTablesTest, NoKeyIsWrittenTwice) {
    for (const auto& [key, file] : EnglishKeys()) {
        EXPECT_EQ(EnglishKeys().count(key), 1u) << key << " in " << file;
    }
}

TEST(EnglishTablesTest, EveryKeyboardKeyHasAName) {
    for (const KeyCode key : AllKeyCodes()) {
        EXPECT_TRUE(EnglishKeys().contains(fmt::format("KeyboardBindings.{}", KeyCodeName(key)))) << KeyCodeName(key);
    }
}

/// The keys that a source file asks for by a literal or by a constant index into one of Lang's tables, and those to
/// which it gives a name.
List<std::string> KeysAskedFor(const std::string& source) {
    // A literal counts only if a comma or closing bracket follows it, so "Game.Wave" + n, whose
    // key is known only at run time, is passed over.
    static const RE2 byName(R"re(\b(?:GetText|GetTextValue|GetTextValueWith|FromKey)\(\s*"(\w+\.[\w.]+)"\s*[,)])re");
    static const RE2 named(R"re(= "(Legacy\w+\.\d+)";)re");
    static const RE2 byIndex(R"(Lang::(\w+)\[(?:MobileLangID::(\w+)|(\d+))\])");
    static const std::map<std::string, std::string> categories{{"menu", "LegacyMenu"},
                                                               {"gen", "LegacyWorldGen"},
                                                               {"misc", "LegacyMisc"},
                                                               {"inter", "LegacyInterface"},
                                                               {"tip", "LegacyTooltip"},
                                                               {"mp", "LegacyMultiplayer"},
                                                               {"chestType", "LegacyChestType"},
                                                               {"chestType2", "LegacyChestType2"},
                                                               {"dresserType", "LegacyDresserType"},
                                                               {"mobile", "Mobile"}};

    List<std::string> keys;
    std::string name;
    for (re2::StringPiece rest = source; RE2::FindAndConsume(&rest, byName, &name);) {
        keys.Add(name);
    }
    for (re2::StringPiece rest = source; RE2::FindAndConsume(&rest, named, &name);) {
        keys.Add(name);
    }
    std::string table;
    std::string number;
    for (re2::StringPiece rest = source; RE2::FindAndConsume(&rest, byIndex, &table, &name, &number);) {
        if (categories.contains(table)) {
            // Only one of name and number takes part in a match and the other comes back empty, so
            // joining them suits both forms: Lang::menu[5] gives LegacyMenu.5, and
            // Lang::mobile[MobileLangID::Back] gives Mobile.Back.
            keys.Add(categories.at(table) + "." + name + number);
        }
    }
    return keys;
}

// Tests run from the root of the repository.
TEST(EnglishTablesTest, HaveEveryKeyThatTheSourcesName) {
    int found = 0;
    for (const std::filesystem::directory_entry& file : std::filesystem::recursive_directory_iterator("src")) {
        // The interface of the tables themselves has examples in its comments.
        if (!file.is_regular_file() || file.path().filename() == "LegacyTexts.h") {
            continue;
        }
        for (const std::string& key : KeysAskedFor(engine::Files::ReadText(file.path()))) {
            EXPECT_TRUE(EnglishKeys().contains(key)) << file.path().string() << " asks for " << key;
            ++found;
        }
    }
    // Without this, a scan whose patterns match nothing would pass without having checked a key.
    EXPECT_GT(found, 0);
}

} // namespace
} // namespace sod
