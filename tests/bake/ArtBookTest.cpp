#include "bake/kit/ArtBook.h"

namespace sod::bake {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

TEST(ArtBook, PaintsATemplateInItsOwnOrInGivenRamps) {
    ArtBook art;
    art.Parse("ramp a #000001 #000002 #000003 #000004 #000005\n"
              "sprite dot a #808080 o=a.4 // a comment\n"
              "  0c\n"
              "  .o\n",
              "x.art");
    const Canvas own = art.Paint("dot");
    EXPECT_THAT(own.pixels(), ElementsAre(Hex(1), Hex(0x808080), kClear, Hex(5)));

    const Ramp red = Ramp::Around(Hex(0xff0000));
    const Canvas recoloured = art.Paint("dot", {red});
    EXPECT_THAT(recoloured.pixels(), ElementsAre(red[kOutline], Hex(0x808080), kClear, Hex(5)));
}

TEST(ArtBook, AnExactNameBeatsEarlierPatternsAndPatternsGoInOrder) {
    ArtBook art;
    art.Parse("[c]\n*Brick|*Slab masonry\nGold* metal\nGoldBrick special\n", "x.art");
    EXPECT_EQ(art.Find("c", "GoldBrick")->Word(0), "special");
    EXPECT_EQ(art.Find("c", "GoldSlab")->Word(0), "masonry");
    EXPECT_EQ(art.Find("c", "GoldBricks")->Word(0), "metal");
    EXPECT_EQ(art.Find("c", "Dirt"), nullptr);
}

TEST(ArtBook, BracesExpandToRangesAndChoices) {
    EXPECT_THAT(ExpandBraces({}, "A{,2-3}{x,fade-out}"),
                ElementsAre("Ax", "Afade-out", "A2x", "A2fade-out", "A3x", "A3fade-out"));
}

TEST(ArtBook, AFaultNamesItsFileAndLine) {
    const std::pair<const char*, const char*> cases[] = {
        {"\nramp a #12345\n", "x.art:2: '#12345' is not a colour"},
        {"ramp a #123456\nramp a #123456\n", "x.art:2: there already is a ramp"},
        {"sprite s #123456\n  00\n  000\n", "x.art:3: this row is 3 wide"},
        {"sprite s #123456\n  0?\n", "x.art:2: '?' stands for no colour"},
        {"\n\nsprite s nothing\n  00\n", "x.art:3: there is no ramp 'nothing'"},
        {"sprite s #123456\n  0a\n", "x.art:1: no ramp was given for 'a'"},
        {"sprite s\n", "x.art:1: the sprite has no rows"},
        {"Dirt soil\n", "x.art:1: expected"},
    };
    for (const auto& [text, message] : cases) {
        const auto bake = [text] {
            ArtBook art;
            art.Parse(text, "x.art");
            art.Paint("s");
        };
        EXPECT_THAT(bake, ThrowsMessage<BakeError>(HasSubstr(message)));
    }
}

} // namespace
} // namespace sod::bake
