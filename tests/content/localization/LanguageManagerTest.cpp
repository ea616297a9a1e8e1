/*
 * Drives LanguageManager with small JSON tables, either written to a folder of this process's own
 * or handed over as text. The fixture points the content folder there, and a table has to be
 * written before the language is set for it to be read. The tests go through fallback to English,
 * malformed tables, copy commands, missing keys, random picks and placeholders, and the last one
 * tries FormatComposite without tables.
 */
#include "content/localization/Language.h"
#include "content/localization/Localisation.h"
#include "engine/Folders.h"

#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>
#include <unistd.h>

namespace sod {
namespace {

using testing::ElementsAre;

class LanguageManagerTest : public testing::Test {
protected:
    void SetUp() override { engine::Folders::OverrideContent(_folder); }
    // Undoes what outlives the fixture: the content folder, the files, the current culture and the
    // missing keys of the shared instance. Left alone, they would reach later tests.
    void TearDown() override {
        engine::Folders::OverrideContent("");
        std::filesystem::remove_all(_folder);
        CultureInfo::Current() = {};
        LanguageManager::Instance().ClearMissingKeys();
    }

    void Write(const std::string& name, std::string_view table) const {
        const std::filesystem::path file = _folder / "Localisation" / name;
        std::filesystem::create_directories(file.parent_path());
        std::ofstream(file) << table;
    }
    void Start(std::string_view culture) {
        texts.SetLanguage(culture);
        texts.DelayedInit();
    }

    LanguageManager texts;

private:
    // The process id keeps test processes that run side by side out of each other's files.
    const std::filesystem::path _folder =
        std::filesystem::temp_directory_path() / fmt::format("sod-texts-{}", getpid());
};

TEST(GameCultureTest, WhatNamesNoCultureIsEnglish) {
    for (const auto& [id, name] : {std::pair(-5, "en-US"), {2, "de-DE"}, {10, "ja-JP"}, {11, "ko-KR"}, {13, "en-US"}}) {
        EXPECT_EQ(GameCulture::FromLegacyId(id).Name(), name);
    }
    EXPECT_EQ(GameCulture::FromName("zh-Hant").LegacyId, 12);
    // German is 2 when spelt de-DE, but case matters in these names, so this one falls back to
    // English, which is 1.
    EXPECT_EQ(GameCulture::FromName("DE-de").LegacyId, 1);
    EXPECT_EQ(Localisation::LanguageOfLocale("pt_BR.UTF-8"), 8);
    EXPECT_EQ(Localisation::LanguageOfLocale("pl_PL"), 1);
}

TEST_F(LanguageManagerTest, HandlesFollowTheLanguageAndFallBackToEnglish) {
    Write("en-US/A.json", R"({"A": {"Both": "dog", "English": "cat"}})");
    Write("de-DE/A.json", R"({"A": {"Both": "Hund", "German": "Maus"}})");
    Write("de-DE/A.PS4.json", R"({"A": {"Both": "Konsole"}})");
    const LocalizedText early = texts.GetText("A.Both");
    int changes = 0;
    texts.OnLanguageChanged.Subscribe([&](LanguageManager&) { ++changes; });

    texts.SetLanguage("fr-FR");
    // Tables aren't read until DelayedInit, or the English "dog" would show here. Until then a
    // handle shows its key.
    EXPECT_EQ(early.Value(), "A.Both");
    Start("de-DE");
    EXPECT_EQ(early.Value(), "Hund");
    EXPECT_EQ(texts.GetTextValue("A.English"), "cat");
    // The three are Both, English and German: the category joins the keys of both cultures, and
    // Both counts once.
    EXPECT_EQ(texts.GetCategorySize("A"), 3) << "a key asked for early still joins its category";
    // Setting the language also sets the culture for numbers, so German swaps the signs for
    // thousands and decimals.
    EXPECT_EQ(TextArgument(1234.5).ToString("N1"), "1.234,5");

    texts.SetLanguage("de-DE");
    texts.SetLanguage("fr-FR");
    EXPECT_EQ(early.Value(), "dog");
    // There is no French table, and what German alone supplied must not linger, so the key itself
    // is shown.
    EXPECT_EQ(texts.GetTextValue("A.German"), "A.German");
    // SetLanguage is called four times in this test but listeners hear of two changes, so a call
    // doesn't always raise the event.
    EXPECT_EQ(changes, 2);
}

TEST_F(LanguageManagerTest, AMalformedTableIsReportedAndTheGameGoesOnInEnglish) {
    Write("en-US/A.json", R"({"A": {"First": "one", "Second": "two"}})");
    Write("de-DE/A.json", R"({"A": {"First": "eins"}})");
    Start("en-US");
    // The good A.json stays beside each bad B.json: "eins" shows that one bad table doesn't stop
    // the others, and "two" that nothing of the bad one is kept, not even the valid "zwei" that
    // stands before the number 3.
    for (const char* table : {"", "{", "[]", R"("text")", R"({"A": "text"})", R"({"A": {"Second": "zwei", "N": 3}})",
                              R"({"A": {"Second": {"Deeper": "zwei"}}})", R"({"A": {"Second": ["zwei"]}})"}) {
        Write("de-DE/B.json", table);
        const Log::Capture log;
        texts.SetLanguage("de-DE");
        EXPECT_TRUE(log.Contains("Failed to load language file: Localisation/de-DE/B.json")) << table;
        EXPECT_EQ(texts.GetTextValue("A.First"), "eins");
        EXPECT_EQ(texts.GetTextValue("A.Second"), "two");
        // Leaves German, so that the next round switches to it anew and reads the rewritten table.
        texts.SetLanguage("en-US");
    }
}

TEST_F(LanguageManagerTest, CopyCommandsExpandInAnyOrderAndCyclesEnd) {
    // Top needs two steps, through Middle to a key with a letter outside ASCII. Loop copies itself
    // twice, so unchecked expansion would double it at each pass; the test expects nothing of its
    // text, only that Start returns.
    Write("en-US/A.json", R"({"A": {"Top": "{$A.Middle}!", "Middle": "big {$A.Étage}", "Étage": "floor",
                                    "Lost": "{$No.Such} {0}", "Loop": "x{$A.Loop}{$A.Loop}"}})");
    Start("en-US");
    EXPECT_EQ(texts.GetTextValue("A.Top"), "big floor!");
    // An unknown key is replaced by its name and recorded as missing, while {0} stays for later
    // formatting.
    EXPECT_EQ(texts.GetTextValue("A.Lost"), "No.Such {0}");
    EXPECT_THAT(texts.MissingKeys(), ElementsAre("No.Such"));
}

TEST_F(LanguageManagerTest, AMissingKeyShowsItselfAndIsRecordedUntilSupplied) {
    const TextArgument arguments[] = {1};
    // The key isn't treated as a format when it stands in for its text, or {5} would fail with a
    // single argument.
    EXPECT_EQ(texts.GetTextValue("A.{5}", arguments), "A.{5}");
    EXPECT_EQ(texts.GetTextValue("A.Late"), "A.Late");
    EXPECT_FALSE(texts.Exists("A.Late"));
    // Unlike GetTextValue, GetText creates an entry for an unknown key. It is recorded as missing
    // only once its value is shown, so it isn't in the list below.
    texts.GetText("A.NeverShown");
    EXPECT_TRUE(texts.Exists("A.NeverShown"));

    texts.LoadLanguageFromFileText(R"({"A": {"Late": "here"}, "LoadingTips_GamePad": {"3": "no", "4": "yes"}})");
    EXPECT_THAT(texts.MissingKeys(), ElementsAre("A.{5}"));
    EXPECT_EQ(texts.GetCategorySize("LoadingTips_GamePad"), 1);
}

TEST_F(LanguageManagerTest, PicksFollowTheOrderOfTheTables) {
    texts.LoadLanguageFromFileText(R"({"P": {"z": "A", "10": "B", "2": "C"}, "Q": {"b": "D", "a": "E"}})");
    const auto inP = [](const std::string& key, LocalizedText) { return key.starts_with("P."); };
    for (int seed = 0; seed < 20; ++seed) {
        UnifiedRandom random(seed);
        // Two generators with one seed give the same numbers, so twin foretells each pick as long
        // as both draw equally often and over the same ranges.
        UnifiedRandom twin(seed);
        // Draw 0 gives C here, the entry written last, but A in the category below, so the two
        // methods go through the same texts in different orders.
        EXPECT_EQ(texts.SelectRandom(inP, &random).Value()[0], "CBA"[twin.Next(3)]);
        EXPECT_EQ(texts.RandomFromCategory("P", &random).Value()[0], "ABC"[twin.Next(3)]);
        int skip = 1;
        EXPECT_EQ(texts.RandomFromCategories({"P", "None", "Q"}, skip, &random).Value()[0],
                  "ACCD"[twin.Next(-1, 3) + 1]);
    }
    // An index past the end wraps round: 4 modulo 3 is 1, the second text.
    EXPECT_EQ(texts.IndexedFromCategory("P", 4).Value(), "B");
    // An unknown category gives a made-up key and must not add it to the tables.
    EXPECT_EQ(texts.RandomFromCategory("None").Value(), "None.RANDOM");
    EXPECT_FALSE(texts.Exists("None.RANDOM"));
    EXPECT_EQ(texts.SelectRandom([](const std::string&, LocalizedText) { return false; }), LocalizedText::Empty);
}

TEST_F(LanguageManagerTest, NamedPlaceholdersAreFilledAndConditionsTested) {
    texts.LoadLanguageFromFileText(
        R"({"T": {"Day": "{?Day}{0} and {Name}", "Night": "{?!Day}Zzz", "Gone": "<{Gone}>"}})");
    const TextSubstitutions values{{"Day", true}, {"Name", "Ann"}, {"Gone", std::optional<std::string>()}};
    EXPECT_TRUE(texts.GetText("T.Day").CanFormatWith(values));
    // Only named placeholders are filled and the condition is dropped; {0} is left for a later
    // Format.
    EXPECT_EQ(texts.GetText("T.Day").FormatWith(values), "{0} and Ann");
    EXPECT_FALSE(texts.GetText("T.Night").CanFormatWith(values));
    // A name with an empty value fails the check, yet FormatWith still works and puts nothing in
    // its place.
    EXPECT_FALSE(texts.GetText("T.Gone").CanFormatWith(values));
    EXPECT_EQ(texts.GetText("T.Gone").FormatWith(values), "<>");
    std::string builder = "{Name}: ";
    // With a builder, the values go into the builder's own text, and this text is appended
    // unfilled.
    EXPECT_EQ(texts.GetText("T.Gone").FormatWith(values, builder), "Ann: <{Gone}>");
    EXPECT_THROW(texts.GetText("T.Day").CanFormatWith({{"Day", 1}}), InvalidCastException);
}

TEST(FormatCompositeTest, FillsAlignsAndFormats) {
    const TextArgument arguments[] = {"é", 1234567, 0.125f, -7, true};
    // Width counts characters, not bytes, so the two-byte "é" gets two spaces to reach 3. A minus
    // sign isn't among the digits of D3, and 0.125 rounds up to 0.13.
    for (const auto& [format, expected] : {std::pair("{{{0}}} {4}", "{é} True"),
                                           {"[{0,3}|{0,-3}]", "[  é|é  ]"},
                                           {"{1} {1:N0} {1:0,0} {1:X2}", "1234567 1,234,567 1,234,567 12D687"},
                                           {"{2} {2:F2} {2:0.0%} {2:0.#####} {2:P0}", "0.125 0.13 12.5% 0.125 13%"},
                                           {"{3:D3} {3:F1} {3:00}", "-007 -7.0 -07"}}) {
        EXPECT_EQ(FormatComposite(format, arguments), expected);
    }
    // The arguments run from 0 to 4, so {5} is out of range, and D takes whole numbers, which
    // argument 2 is not.
    for (const char* format : {"{5}", "{-1}", "{", "}", "{0", "{Name}", "{}", "{0,x}", "{0,999999999}", "{2:D}"}) {
        EXPECT_THROW(FormatComposite(format, arguments), FormatException) << format;
    }
}

} // namespace
} // namespace sod
