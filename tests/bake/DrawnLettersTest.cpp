#include "bake/fonts/DrawnLetters.h"

namespace sod::bake {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

/// Rows of '#' and '.', each ended by '/'.
std::string Rows(const std::optional<Letter>& letter) {
    std::string rows;
    for (int y = 0; letter && y < letter->picture.height(); ++y) {
        for (int x = 0; x < letter->picture.width(); ++x) {
            rows += letter->picture.Filled(x, y) ? '#' : '.';
        }
        rows += '/';
    }
    return rows;
}

DrawnLetters LettersOf(std::string_view text, std::string_view catalogues = "") {
    ArtBook art;
    art.Parse(catalogues, "x.art");
    return {text, "x.letters", art};
}

TEST(DrawnLetters, StandOnTheirBaselineWithAccentsAboveAndBelow) {
    const DrawnLetters letters = LettersOf("// Some letters.\n"
                                           "o   p   f\n"
                                           "..  ..  #+\n"
                                           "##  ##  #.\n"
                                           "##  ##  #.\n"
                                           "_\n"
                                           "..  #.  ..\n"
                                           "\n"
                                           "dot\n"
                                           "#..\n"
                                           "..#\n"
                                           "\n"
                                           "tail\n"
                                           "_\n"
                                           "#\n",
                                           "[twins]\nCyrillic оo\n[accents]\ndot ёо\ntail side=right ǫo\n");
    const std::tuple<char16_t, std::string, int, float> cases[] = {
        {u'o', "##/##/", 2, 2.0f},
        {u'p', "##/##/#./", 2, 2.0f},
        {u'f', "##/#./#./", 3, 1.0f},
        {u'о', "##/##/", 2, 2.0f},
        {u'ё', "#../..#/.../##./##./", 5, 3.0f},
        {u'ǫ', "##/##/.#/", 2, 2.0f},
    };
    for (const auto& [character, rows, ascent, advance] : cases) {
        const std::optional<Letter> letter = letters.Render(character);
        EXPECT_EQ(Rows(letter), rows);
        EXPECT_EQ(letter.value_or(Letter{}).ascent, ascent) << rows;
        EXPECT_EQ(letter.value_or(Letter{}).advance, advance) << rows;
    }
    EXPECT_EQ(letters.Render(u'x'), std::nullopt);
}

TEST(DrawnLetters, AFaultNamesItsFileAndLine) {
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"a b\n# #\n#\n", "", "x.letters:3: this row has 1 letters"},
        {"a b\n# #\n# ##\n", "", "x.letters:3: '##' does not continue a letter 1 dots wide"},
        {"a\n#\n\na\n#\n", "", "x.letters:4: 'a' is drawn twice"},
        {"a\n#\n", "[twins]\nLatin bc\n", "x.art:2: 'c' is not drawn"},
        {"a\n#\n", "[twins]\nLatin abc\n", "x.art:2: 'abc' is not a letter and"},
    };
    for (const auto& [text, catalogues, message] : cases) {
        EXPECT_THAT([&] { LettersOf(text, catalogues); }, ThrowsMessage<BakeError>(HasSubstr(message)));
    }
}

} // namespace
} // namespace sod::bake
