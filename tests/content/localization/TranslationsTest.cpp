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
    const fs::path cultures = engine::Folders::Program() + "/../Content/Localisation";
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

/// Texts that stand where there is little room, which is in pixels of the font's own size.
struct TightPlace {
    int room;
    std::vector<std::vector<std::string_view>> lines;
};

const TightPlace kTightPlaces[] = {
    // Beside the icon of a resident's offer.
    {163,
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
    {218,
     {{"GameUI.MostlyCloudy", "GameUI.WestWind"},
      {"GameUI.PartlyCloudy", "GameUI.EastWind"},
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
};

TEST(TranslationsTest, FitWhereThereIsLittleRoom) {
    const GuiStage stage;
    const SpriteFont& font = *FontAssets::MouseText.Value();
    const fs::path cultures = engine::Folders::Program() + "/../Content/Localisation";
    for (const fs::directory_entry& culture : fs::directory_iterator(cultures)) {
        LanguageManager tables;
        ReadTables(cultures / "en-US", tables);
        ReadTables(culture.path(), tables);
        for (const TightPlace& place : kTightPlaces) {
            for (const auto& keys : place.lines) {
                std::string line;
                for (const std::string_view key : keys) {
                    line += tables.GetText(key).Format(50);
                }
                EXPECT_LE(font.MeasureString(line).X, place.room) << culture.path().filename() << ": " << line;
            }
        }
    }
}

} // namespace
} // namespace sod
