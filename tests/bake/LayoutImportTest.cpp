#include "bake/layout/LayoutImport.h"

#include "bake/kit/ArtBook.h"
#include "interface/core/LayoutShape.h"
#include "interface/layouts/ErrorScreen_Layout.h"

namespace sod::bake {
namespace {

ImportedLayouts Import(const std::string& page) {
    return ImportLayouts({{"theme.json", R"({"$red": "#ff000080", "@corner": {"at": ["GridItem", "TopRight", 3, 4]},
        "Styles": {"type": "TransactionButtonStyleDefinitions", "Definitions": [{"StyleId": "Big", "Scale": 2}]}})"},
                          {"page.json", "{" + page + "}"}});
}

TEST(LayoutImport, TemplatesStylesAndOverridesApplyInThatOrder) {
    const auto layouts = Import(R"("Error": {"type": "ErrorScreen_Layout",
        "Back": {"Label.Color": "$red", "size": [5, 6], "Style": "Big", "extends": "@corner", "IconTexture": "UI/Icon"}})");
    const auto& record =
        *std::ranges::find_if(layouts.records, [](const auto& candidate) { return candidate->name == "Error"; });
    const TransactionButton_Layout& back = record->Fields().Get<ErrorScreen_Layout>().Back;
    EXPECT_EQ(back.Anchor, AnchorType::TopRight);
    EXPECT_EQ(back.Scale, 2);
    EXPECT_EQ(back.Label.Color, Color(128, 0, 0, 128));
    EXPECT_TRUE(back.overloadSize && back.IsNotUsingStyle());
    EXPECT_TRUE(layouts.images.contains("Images/UI/Icon"));
}

TEST(LayoutImport, MistakesAreNamedWithTheirPlace) {
    const std::pair<std::string, std::string> cases[] = {
        {R"("A": {"type": "Logo_Layout", "Sacle": 1})", "page.json: A.Sacle: there is no field"},
        {R"("A": {"type": "Logo_Layout", "Anchor": "Top"})", "A.Anchor: \"Top\" is not one of"},
        {R"("A": {"type": "Credits_Layout", "Back.Style": "Huge"})", "there is no style \"Huge\""},
        {R"("A": {"type": "Chest_Layout"}, "A4PageLeft": {"extends": "A"})", "lacks its variant \"Chest4PageRight\""},
        {R"("A": {"type": "Logo_Layout"}, "B": {"extends": "A"})", "\"B\" doubles \"A\""},
        {R"("A": {"type": "Logo_Layout", "extends": "A"})", "extends itself"},
        {R"("A": {"type": "Nothing"})", "the type \"Nothing\""},
    };
    for (const auto& [page, message] : cases) {
        try {
            Import(page);
            ADD_FAILURE() << page;
        } catch (const BakeError& error) {
            EXPECT_NE(std::string(error.what()).find(message), std::string::npos) << error.what();
        }
    }
}

} // namespace
} // namespace sod::bake
