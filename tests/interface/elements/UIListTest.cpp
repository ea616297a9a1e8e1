/*
 * Lays out three items of different heights in a UIList, then scrolls it by wheel and by Goto and
 * reads the position back from the attached scrollbar.
 */
#include "interface/elements/UIList.h"
#include "support/BootedGame.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(UIListTest, ItemsAreStackedAndScrolledWithinTheirHeight) {
    BootedGame game;
    const auto list = std::make_shared<UIList>();
    list->Width = StyleDimension::FromPixels(100);
    list->Height = StyleDimension::FromPixels(30);
    const auto scrollbar = std::make_shared<UIScrollbar>();
    list->SetScrollbar(scrollbar);
    list->Recalculate();
    for (const float height : {10.0f, 20.0f, 30.0f}) {
        const auto item = std::make_shared<UIElement>();
        item->Width = StyleDimension::Fill();
        item->Height = StyleDimension::FromPixels(height);
        list->Add(item);
    }
    list->Recalculate();
    // A gap of 5 follows the items, even the last: the second top is 10 + 5 = 15, the third 15 +
    // 20 + 5 = 40, and the total 40 + 30 + 5 = 75.
    EXPECT_EQ(list->GetItems()[1]->Top.Pixels, 15);
    EXPECT_EQ(list->GetItems()[2]->Top.Pixels, 40);
    EXPECT_EQ(list->GetTotalHeight(), 75);

    UIScrollWheelEvent wheel;
    wheel.ScrollWheelValue = -120;
    list->ScrollWheel(wheel);
    // The wheel stops at the end of the content: 75 in total less the 30 in view leaves 45.
    EXPECT_EQ(scrollbar->ViewPosition(), 45);
    list->Goto([&list](UIElement& item) { return &item == list->GetItems()[1].get(); });
    EXPECT_EQ(scrollbar->ViewPosition(), 15);
}

} // namespace
} // namespace sod
