#include "content/assets/FontAssets.h"
#include "content/localization/Language.h"
#include "engine/Files.h"
#include "engine/Folders.h"
#include "framework/graphics/SpriteFont.h"
#include "support/GuiStage.h"

#include <gmock/gmock.h>
#include <re2/re2.h>
#include <utf8cpp/utf8.h>

#include <filesystem>

namespace sod {
namespace {

namespace fs = std::filesystem;

fs::path Cultures() {
    return engine::Folders::Program() + "/../Content/Localisation";
}

/// As written, before copy commands are expanded.
List<LocalizedText> ReadTables(const fs::path& folder, LanguageManager& tables) {
    for (const fs::directory_entry& file : fs::directory_iterator(folder)) {
        tables.LoadLanguageFromFileText(engine::Files::ReadText(file.path()));
    }
    return tables.FindAll([](const std::string& key, LocalizedText) { return !key.empty(); });
}

/// What a translation has to keep: arguments, conditions, words for the input mode, and tags.
std::multiset<std::string> Marks(const std::string& text) {
    static const RE2 mark(R"((\{[^$}][^}]*\}|<\w+>|\[\w+[:/][^\]]*\]))");
    std::multiset<std::string> marks;
    std::string found;
    for (re2::StringPiece rest = text; RE2::FindAndConsume(&rest, mark, &found);) {
        marks.insert(found);
    }
    return marks;
}

TEST(TranslationsTest, KeepTheMarksOfEnglishAndUseLettersThatTheFontsHave) {
    const GuiStage stage;
    const SpriteFont& font = *FontAssets::MouseText.Value();
    const fs::path cultures = Cultures();
    LanguageManager english;
    ReadTables(cultures / "en-US", english);

    for (const fs::directory_entry& culture : fs::directory_iterator(cultures)) {
        LanguageManager tables;
        for (const LocalizedText text : ReadTables(culture.path(), tables)) {
            const std::string where = culture.path().filename().string() + " " + text.Key();
            const std::string words = text.Value();
            ASSERT_TRUE(english.IsSupplied(text.Key())) << where << " is no key of English";
            EXPECT_EQ(Marks(words), Marks(english.GetTextValue(text.Key()))) << where;

            static const RE2 copy(R"(\{\$(\w+\.\w+)\})");
            std::string copied;
            for (re2::StringPiece rest = words; RE2::FindAndConsume(&rest, copy, &copied);) {
                EXPECT_TRUE(english.IsSupplied(copied)) << where << " copies " << copied;
            }
            for (const char32_t letter : utf8::utf8to32(words)) {
                EXPECT_TRUE(letter == '\n' || font.HasCharacter(letter)) << where << ": " << words;
            }
        }
    }
}

TEST(TranslationsTest, CopyWhatEnglishCopies) {
    LanguageManager english;
    const List<LocalizedText> texts = ReadTables(Cultures() / "en-US", english);
    for (const fs::directory_entry& culture : fs::directory_iterator(Cultures())) {
        LanguageManager tables;
        ReadTables(culture.path(), tables);
        for (const LocalizedText text : texts) {
            // English has its own words in there by the time that a translation is laid over it.
            const bool copies = text.Value().find("{$") != std::string::npos;
            EXPECT_TRUE(!copies || tables.IsSupplied(text.Key())) << culture.path().filename() << " " << text.Key();
        }
    }
}

/// The tables of one culture, and English where it has none, as the game loads them.
struct Culture {
    explicit Culture(const fs::path& folder) : name(folder.filename().string()) {
        ReadTables(folder.parent_path() / "en-US", tables);
        texts = ReadTables(folder, tables);
    }

    std::string name;
    LanguageManager tables;
    List<LocalizedText> texts;
};

TEST(TranslationsTest, WriteNumbersAndWordsInTheirOwnSigns) {
    // A word of Latin letters that has a Cyrillic one in it, or the reverse, looks right and can't be searched for.
    static const RE2 mixed(R"(\p{Latin}\p{Cyrillic}|\p{Cyrillic}\p{Latin})");
    // Where French has a space before a sign, it must not let the line break.
    static const RE2 parted(R"(\S [:;!?»])");
    // Three digits after a sign are thousands.
    static const RE2 decimal(R"(\d([.,])\d{1,2}(?:\D|$))");
    for (const fs::directory_entry& folder : fs::directory_iterator(Cultures())) {
        Culture culture(folder.path());
        const std::string sign = culture.tables.GetTextValue("Number.DecimalSign");
        for (const LocalizedText text : culture.texts) {
            const std::string words = text.Value();
            EXPECT_FALSE(RE2::PartialMatch(words, mixed)) << culture.name << " " << text.Key() << ": " << words;
            EXPECT_FALSE(RE2::PartialMatch(words, parted)) << culture.name << " " << text.Key() << ": " << words;
            std::string found;
            for (re2::StringPiece rest = words; RE2::FindAndConsume(&rest, decimal, &found);) {
                EXPECT_EQ(found, sign) << culture.name << " " << text.Key() << ": " << words;
            }
        }
    }
}

TEST(TranslationsTest, GiveNoTwoThingsOneName) {
    LanguageManager english;
    const List<LocalizedText> texts = ReadTables(Cultures() / "en-US", english);
    for (const fs::directory_entry& folder : fs::directory_iterator(Cultures())) {
        Culture culture(folder.path());
        std::map<std::string, LocalizedText> named;
        for (const LocalizedText text : texts) {
            const std::string category = text.Key().substr(0, text.Key().find('.'));
            if (category != "ItemName" && category != "BuffName" && category != "Prefix") {
                continue;
            }
            const std::string name = culture.tables.GetTextValue(text.Key());
            const LocalizedText first = named.try_emplace(category + " " + name, text).first->second;
            EXPECT_EQ(first.Value(), text.Value()) << culture.name << " calls both \"" << name << '"';
        }
    }
}

/// Texts that stand where there is little room, which is in pixels.
struct TightPlace {
    float scale;
    int room;
    std::vector<std::vector<std::string_view>> lines;
};

const TightPlace kTightPlaces[] = {
    // Beside the icon of a resident's offer.
    {0.76f,
     124,
     {{"LegacyInterface.19"},
      {"LegacyInterface.25"},
      {"LegacyInterface.28"},
      {"LegacyInterface.47"},
      {"LegacyInterface.48"},
      {"LegacyInterface.49"},
      {"LegacyInterface.50"},
      {"LegacyInterface.51"},
      {"LegacyInterface.54"},
      {"LegacyInterface.64"},
      {"LegacyInterface.89"},
      {"LegacyInterface.107"},
      {"GameUI.HairStyle"},
      {"GameUI.Music"},
      {"GameUI.PainterDecor"},
      {"UI.BartenderHelp"},
      {"UI.PetTheAnimal"},
      {"FarrowTalk.GiveColaButtonText"}}},
    // The readouts beside the minimap.
    {0.66f,
     144,
     {{"GameUI.Clear", "GameUI.WestWind"},
      {"GameUI.PartlyCloudy", "GameUI.WestWind"},
      {"GameUI.Cloudy", "GameUI.EastWind"},
      {"GameUI.MostlyCloudy", "GameUI.WestWind"},
      {"GameUI.Overcast", "GameUI.WestWind"},
      {"GameUI.LightRain", "GameUI.WestWind"},
      {"GameUI.Rain", "GameUI.EastWind"},
      {"GameUI.HeavyRain", "GameUI.WestWind"},
      {"GameUI.WaningGibbous"},
      {"GameUI.WaxingCrescent"},
      {"GameUI.FishingPower"},
      {"GameUI.NoTreasureNearby"},
      {"GameUI.NoRareCreatures"},
      {"GameUI.NoEnemiesNearby"},
      {"GameUI.OneEnemyNearby"},
      {"GameUI.EnemiesNearby"},
      {"GameUI.NoKillCount"},
      {"GameUI.NoDPS"},
      {"GameUI.CompassWest"},
      {"GameUI.LayerUnderground", "GameUI.Depth"}}},
    // A line of the chat's notice on a phone, up to the dots that would cut it off.
    {0.8f, 352, {{"Net.BackWithWorld"}}},
    // The title of the layout editor.
    {1, 208, {{"Mobile.EditInterface"}}},
    // The button in the corner that leads back to touch.
    {0.8f, 142, {{"Mobile.ReturnTouchAccept"}}},
};

TEST(TranslationsTest, FitWhereThereIsLittleRoom) {
    const GuiStage stage;
    const SpriteFont& font = *FontAssets::MouseText.Value();
    LanguageManager english;
    const List<LocalizedText> texts = ReadTables(Cultures() / "en-US", english);
    for (const fs::directory_entry& folder : fs::directory_iterator(Cultures())) {
        Culture culture(folder.path());
        for (const TightPlace& place : kTightPlaces) {
            for (const auto& keys : place.lines) {
                std::string line;
                for (const std::string_view key : keys) {
                    line += culture.tables.GetText(key).Format(50);
                }
                EXPECT_LE(font.MeasureString(line, place.scale).X, place.room) << culture.name << ": " << line;
            }
        }
        // The bestiary's filters.
        for (const LocalizedText text : texts) {
            static const RE2 filter(R"(Bestiary_(Biomes|Events|Invasions|Times)\..*)");
            if (RE2::FullMatch(text.Key(), filter)) {
                const std::string name = culture.tables.GetTextValue(text.Key());
                EXPECT_LE(font.MeasureString(name, 0.56f).X, 126) << culture.name << ": " << name;
            }
        }
    }
}

} // namespace
} // namespace sod
