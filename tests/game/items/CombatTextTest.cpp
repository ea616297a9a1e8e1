/*
 * Lets damage numbers and the names of picked-up things rise for some ticks, then measures whether
 * they cover each other. Texts live in fixed arrays, Main::combatText and Main::popupText, which
 * the tests clear first so that new texts land in known slots. Positions are world pixels with Y
 * growing downwards, so a smaller Y is higher up.
 */
#include "game/items/CombatText.h"

#include "content/assets/FontAssets.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "framework/graphics/SpriteFont.h"
#include "game/entities/Item.h"
#include "game/entities/NPCPool.h"
#include "game/items/PopupText.h"
#include "game/state/LocalUserGameState.h"
#include "support/BootedGame.h"

#include <gtest/gtest.h>

#include <limits>

namespace sod {
namespace {

TEST(CombatTextTest, NumbersOfOneVolleyComeToRestBesideEachOther) {
    BootedGame game;
    // One measurement serves for all the numbers from 60 to 63, as each has two digits.
    const Vector2 size = Deref(FontAssets::CombatText[0].Value()).MeasureString("66");
    float covered = 0;
    for (int volley = 0; volley < 20; volley++) {
        CombatText::clearAll();
        for (int hit = 0; hit < 4; hit++) {
            CombatText::NewText({1000, 1000, 40, 48}, Color::White, 60 + hit);
        }
        for (int tick = 0; tick < 55; tick++) {
            CombatText::UpdateCombatText();
        }
        for (int i = 0; i < 4; i++) {
            ASSERT_TRUE(Main::combatText[i].active);
            for (int j = 0; j < i; j++) {
                const Vector2 apart = Main::combatText[i].position - Main::combatText[j].position;
                // Adds the share of a text's area that a pair has in common, from 0 when apart to
                // 1 when one lies on the other. Four texts make 6 pairs, so 20 volleys could reach
                // 120. A sum is compared rather than each pair, which leaves room for a few
                // unlucky placings.
                covered += Max(size.X - Abs(apart.X), 0) * Max(size.Y - Abs(apart.Y), 0) / (size.X * size.Y);
            }
        }
    }
    EXPECT_LT(covered, 12) << "texts, of 80";
}

TEST(CombatTextTest, NamesOfWhatIsPickedUpTogetherComeApart) {
    BootedGame game;
    const float height = Deref(FontAssets::MouseText.Value()).MeasureString("W").Y;
    // Even 70 pixels to either side the names are wide enough to meet, so they must part in
    // height.
    for (const int gap : {-70, 0, 70}) {
        Main::popupText().Fill({});
        for (const auto& [type, x] : {std::pair(ItemID::EnchantedSword, 1000), {ItemID::Wood, 1000 + gap}}) {
            Item item;
            item.SetDefaults(type);
            item.position = {x, 960};
            PopupText::NewText(PopupTextContext::RegularItemPickup, item, 1, false, true);
        }
        for (int tick = 0; tick < 60; tick++) {
            PopupText::UpdateItemText();
        }
        EXPECT_GT(Abs(Main::popupText()[0].position.Y - Main::popupText()[1].position.Y), height * 0.7f) << gap;
    }
}

TEST(CombatTextTest, NumbersKeepOffTheNamesOfWhatWasPickedUp) {
    BootedGame game;
    Item sword;
    sword.SetDefaults(ItemID::EnchantedSword);
    sword.position = {1000, 960};
    // Both orders matter: either the number has to avoid a name that is already there, or the name
    // arrives at tick 10 while the number is moving.
    for (const bool isNameFirst : {true, false}) {
        int ticksCovered = 0;
        for (int hit = 0; hit < 40; hit++) {
            CombatText::clearAll();
            // Frees slot 0 so that the name is placed there again, where the check below looks for
            // it.
            Main::popupText()[0].active = false;
            const auto pickUp = [&] { PopupText::NewText(PopupTextContext::RegularItemPickup, sword, 1, false, true); };
            if (isNameFirst) {
                pickUp();
            }
            CombatText::NewText({1000, 1000, 40, 48}, Color::White, 66);
            for (int tick = 0; tick < 50; tick++) {
                if (tick == 10 && !isNameFirst) {
                    pickUp();
                }
                CombatText::UpdateCombatText();
                PopupText::UpdateItemText();
                const Vector2 at = Main::combatText[0].position;
                const Vector2 size = Deref(FontAssets::CombatText[0].Value()).MeasureString("66");
                const Rectangle number(ToInt(at.X), ToInt(at.Y), ToInt(size.X), ToInt(size.Y));
                // Until the late name appears, slot 0 still holds the box of the previous round,
                // which must not count.
                const bool isNameThere = isNameFirst || tick >= 10;
                ticksCovered += isNameThere && Main::popupText()[0].RestingBox().Intersects(number) ? 1 : 0;
            }
        }
        // The limit is 350 of 2000 ticks when the name is first, and of 1600 when it comes at tick
        // 10.
        EXPECT_LT(ticksCovered, 350) << (isNameFirst ? "number on name" : "name on number");
    }
}

TEST(CombatTextTest, NumbersThatMakeWayForANameStayApart) {
    BootedGame game;
    const Vector2 size = Deref(FontAssets::CombatText[0].Value()).MeasureString("20");
    CombatText::clearAll();
    for (const int x : {1000, 1000 + ToInt(size.X / 2)}) {
        CombatText& number = Main::combatText[CombatText::NewText({x, 1000, 20, 42}, Color::White, 20)];
        // Overrides the place that NewText chose. The two now overlap by half their width and at
        // full height, so after making way they can be legible only if one is clearly higher.
        number.position = Vector2(x, 1000);
    }
    CombatText::MakeWayFor({980, 950, 100, 20});
    for (int tick = 0; tick < 55; tick++) {
        CombatText::UpdateCombatText();
    }
    EXPECT_GT(Abs(Main::combatText[0].position.Y - Main::combatText[1].position.Y), size.Y * 0.7f);
}

TEST(PopupTextTest, OneTextStraightAfterAnotherLeavesBothLegible) {
    BootedGame game;
    Main::popupText().Fill({});
    Item found;
    found.SetDefaults(ItemID::IronBroadsword);
    found.position = {1000, 1000};
    for (int tick = 0; tick < 60; tick++) {
        // Notices come at ticks 0, 15 and 30, and the find between them at tick 10, all from the
        // same point.
        if (tick % 15 == 0 && tick < 45) {
            PopupText::NewText({.Text = "Notice", .DurationInFrames = 90, .Velocity = {0, -4}}, {1000, 1000});
        } else if (tick == 10) {
            PopupText::NewText(PopupTextContext::RegularItemPickup, found, 1);
        }
        PopupText::UpdateItemText();
        std::vector<float> heights;
        for (const PopupText& notice : Main::popupText()) {
            if (notice.active) {
                heights.push_back(notice.position.Y);
            }
        }
        // Once sorted, only neighbours need comparing: if these are 20 pixels apart, all the
        // others are too. The check runs on every tick, so the texts may not cross each other on
        // their way either.
        std::ranges::sort(heights);
        for (std::size_t i = 1; i < heights.size(); i++) {
            EXPECT_GE(heights[i] - heights[i - 1], 20) << "at tick " << tick;
        }
    }
}

TEST(PopupTextTest, NamesOfFindsRestOverWhomeverOneFights) {
    BootedGame game;
    Item found;
    found.SetDefaults(ItemID::Gel);
    found.position = {1000, 1000};
    Main::screenPosition() = {500, 500};
    float besideFriend = 0;
    // The Guide has to come first, because his pass records the height with which the Zombie's is
    // compared.
    for (const int type : {NPCID::Guide, NPCID::Zombie}) {
        Main::popupText().Fill({});
        NPC& other = Main::npc[NPC::NewNPC({}, 1000, 1000, type)];
        PopupText::NewText(PopupTextContext::RegularItemPickup, found, 1);
        for (int tick = 0; tick < 40; tick++) {
            PopupText::UpdateItemText();
        }
        PopupText& name = Main::popupText()[0];
        if (type == NPCID::Guide) {
            besideFriend = name.position.Y;
        } else {
            EXPECT_LE(name.RestingBox().Bottom(), other.Hitbox().Top());
            EXPECT_LT(name.position.Y, besideFriend);
        }
        // Otherwise the Guide would still stand there during the Zombie's pass.
        other.active = false;
    }
}

TEST(PopupTextTest, NoticesRestClearOfAMeterOverTheHead) {
    BootedGame game;
    Main::popupText().Fill({});
    Main::screenPosition() = {500, 500};
    const Rectangle meter(900, 960, 250, 26);
    PopupText::NewText({.Text = "Notice", .DurationInFrames = 90, .Velocity = {0, -4}}, {1000, 1000});
    for (int tick = 0; tick < 30; tick++) {
        // The meter is announced before each update, not just once. It spans heights 960 to 986
        // and the notice starts at 1000, so the notice has to come to rest above it rather than
        // below.
        PopupText::KeepOff(meter);
        PopupText::UpdateItemText();
    }
    PopupText& notice = Main::popupText()[0];
    EXPECT_TRUE(notice.active);
    EXPECT_LE(notice.RestingBox().Bottom(), meter.Top());
}

TEST(PopupTextTest, NoticesFromAHostMayBeAnywhere) {
    BootedGame game;
    Main::popupText().Fill({});
    // At 3e7 neighbouring floats are 2 apart, so shifts of less than a pixel are lost. 3e9 is
    // beyond a 32-bit int, and infinity and NaN have no integer value at all, so converting any of
    // these three directly would be undefined.
    for (const float far :
         {3e7f, 3e9f, std::numeric_limits<float>::infinity(), std::numeric_limits<float>::quiet_NaN()}) {
        for (const Vector2 place : {Vector2(1000, far), Vector2(1000, -far), Vector2(far, 1000)}) {
            PopupText::NewText({.Text = "Notice", .DurationInFrames = 90}, place);
            // The second notice at the same place has the first one to avoid, so the search for a
            // free place must end for such coordinates too.
            EXPECT_GE(PopupText::NewText({.Text = "Notice", .DurationInFrames = 90}, place), 0);
        }
    }
}

} // namespace
} // namespace sod
