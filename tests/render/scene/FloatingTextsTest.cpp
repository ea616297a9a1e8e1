/*
 * Draws speech bubbles, combat texts and notices, and watches the individual texts through
 * DrawnText::Observer instead of comparing pixels. Texts without red in their colour are left out
 * where places are measured, so that dark copies don't count as words. The bubbles keep their
 * heights from one drawing to the next and slide as the remaining time of a message falls, so the
 * order of drawings and ticks matters. Players, notices and combat texts are global and have to be
 * cleared after use.
 */
#include "render/scene/FloatingTexts.h"

#include "content/assets/FontAssets.h"
#include "framework/graphics/DrawnText.h"
#include "framework/graphics/SpriteFont.h"
#include "game/entities/PlayerPool.h"
#include "game/items/CombatText.h"
#include "game/items/PopupText.h"
#include "game/state/LocalUserGameState.h"
#include "support/GuiStage.h"

namespace sod {
namespace {

TEST(FloatingTextsTest, ALongSpeechCoversNoMoreThanThreeLines) {
    GuiStage stage(800, 480);
    Player& speaker = Main::player[1];
    speaker.active = true;
    speaker.position = Main::screenPosition() + Vector2(400, 300);
    std::string speech;
    for (const auto& [words, lines] : {std::pair(3, 1), {18, 3}, {80, 3}}) {
        speech.clear();
        for (int word = 0; word < words; word++) {
            speech += fmt::format("word{} ", word);
        }
        speaker.chatOverhead.NewMessage(speech, 100);
        std::set<int> tops;
        std::string last;
        stage.Frame([&] {
            const ScopedValue observer(DrawnText::Observer, [&](const DrawnText& word) {
                if (word.color.R > 0) {
                    last = word.text;
                    // Tops are grouped in steps of 10 pixels, so words at 203 and 208 count as one
                    // line. The dots are booked on the lowest line so far, since their own top may
                    // differ from that of the words; this needs a word to have been drawn before
                    // them.
                    tops.insert(last == "..." ? *tops.rbegin() : ToInt(word.min.Y) / 10);
                }
            });
            Main::DrawPlayerChatBubbles();
        });
        EXPECT_EQ(std::ssize(tops), lines) << words;
        // The short speeches must end in their own last word, word2 and word17, while the long one
        // is cut and ends in dots.
        EXPECT_EQ(last, words == 80 ? "..." : fmt::format("word{}", words - 1));
    }
    speaker.active = false;
}

TEST(FloatingTextsTest, AStormOfBlowsHidesNeitherTheFightNorOnesOwnWounds) {
    GuiStage stage(800, 480);
    // Combat texts borrow the font of the mouse text while this test runs.
    const ScopedValue font(FontAssets::CombatText[0], FontAssets::MouseText);
    CombatText::clearAll();
    const Rectangle place(ToInt(Main::screenPosition().X) + 400, ToInt(Main::screenPosition().Y) + 300, 40, 48);
    for (int blow = 0; blow < 40; blow++) {
        CombatText::NewText(place, CombatText::DamagedHostile, 7);
    }
    // One's own wound comes last, after forty blows in the same place, and still has to be
    // visible.
    CombatText::NewText(place, CombatText::DamagedFriendly, 31);
    for (int tick = 0; tick < 15; tick++) {
        CombatText::UpdateCombatText();
    }
    std::map<std::string, int> drawn;
    stage.Frame([&] {
        const ScopedValue observer(DrawnText::Observer,
                                   [&](const DrawnText& text) { drawn[std::string(text.text)]++; });
        Main::DrawCombatTexts();
    });
    EXPECT_GT(drawn["31"], 0);
    // One text may be drawn in several passes, so the count for the single 31 serves as the
    // measure. If it takes 5 passes, the sevens must make between 40 and 75, which is 8 to 15
    // visible blows out of 40.
    EXPECT_GE(drawn["7"], 8 * drawn["31"]);
    EXPECT_LE(drawn["7"], 15 * drawn["31"]);
    CombatText::clearAll();
}

// Puts up to three speakers side by side and finds their words by the first character: the digit
// of the speaker, or T for the notice.
class NeighboursTest : public testing::Test {
protected:
    struct Box {
        // Starts inside out, with the minimum beyond the maximum, so an unfilled box overlaps
        // nothing.
        Vector2 min{10000, 10000};
        Vector2 max{-10000, -10000};
    };

    // The bubbles remember where they stood. One more drawing with the speakers gone lets that
    // memory empty before the next test, and the stage is still alive here because members are
    // destroyed after this body.
    ~NeighboursTest() override {
        for (int i = 1; i <= 3; i++) {
            Main::player[i].active = false;
        }
        Draw();
    }

    // The message is one unbroken word made of the speaker's digit, so it has a single box. A
    // larger timeLeft means that it was said later.
    static void Say(int speaker, float x, int timeLeft) {
        Player& player = Main::player[speaker];
        player.active = true;
        player.position = Main::screenPosition() + Vector2(x, 300.0f);
        player.chatOverhead.NewMessage(fmt::format("{0}{0}{0}{0}{0}{0}{0}{0}{0}{0}{0}{0}", speaker), timeLeft);
    }

    /// Where the words of each speaker are, by their digit.
    std::map<char, Box> Draw(Rectangle minimap = {}, std::span<const Rectangle> pages = {}) {
        std::map<char, Box> boxes;
        stage.Frame([&] {
            const ScopedValue observer(DrawnText::Observer, [&](const DrawnText& text) {
                if (text.color.R > 0) {
                    // A later text with the same first character replaces the box of an earlier
                    // one.
                    boxes[text.text.front()] = {text.min, text.max};
                }
            });
            Main::DrawPlayerChatBubbles(minimap, {}, pages);
            Main::DrawItemTextPopups(PopupText::TargetScale(), true);
        });
        return boxes;
    }

    // Uses the first popup slot, which the destructor doesn't clear, so a test has to switch the
    // notice off itself.
    static PopupText& ShowNotice(Vector2 place) {
        PopupText& notice = Main::popupText()[0];
        notice = {};
        notice.active = true;
        notice.freeAdvanced = true;
        notice.alpha = 1;
        notice.name = "Too-far-away";
        notice.color = Color::White;
        notice.scale = PopupText::TargetScale();
        notice.position = place;
        return notice;
    }

    GuiStage stage{800, 480};
};

TEST_F(NeighboursTest, TheLatestWordsStayOverTheHeadAndOlderOnesMoveUp) {
    // The heads are 30 pixels apart, too near for the words to fit side by side. By remaining
    // time, 2 spoke last, then 1, then 3, so they stack in that order from the bottom up.
    Say(1, 300, 200);
    Say(2, 330, 300);
    Say(3, 360, 100);
    const auto boxes = Draw();
    ASSERT_EQ(std::ssize(boxes), 3);
    EXPECT_LE(boxes.at('1').max.Y, boxes.at('2').min.Y);
    EXPECT_LE(boxes.at('3').max.Y, boxes.at('1').min.Y);
}

TEST_F(NeighboursTest, WordsSlideWhenSomebodyComesNear) {
    Say(1, 200, 200);
    Say(2, 500, 300);
    const float alone = Draw().at('1').min.Y;
    EXPECT_EQ(Draw().at('2').min.Y, alone);
    Main::player[2].position.X = Main::player[1].position.X;
    EXPECT_EQ(Draw().at('1').min.Y, alone) << "no tick has passed";
    // Passing time is read from the message's own countdown. Drawing again without a tick must
    // therefore leave the words where they were, however often a frame is drawn.
    Main::player[1].chatOverhead.timeLeft--;
    const float next = Draw().at('1').min.Y;
    EXPECT_LT(next, alone);
    // After one tick the words were still on their way, so sixty more must bring them higher.
    Main::player[1].chatOverhead.timeLeft -= 60;
    EXPECT_LT(Draw().at('1').min.Y, next);
}

TEST_F(NeighboursTest, WordsOfPlayersWhoWalkPastEachOtherNeverStandInEachOther) {
    Say(1, 200, 200);
    Say(2, 500, 300);
    Say(3, 350, 400);
    // At 3 pixels a tick, speakers 1 and 2 meet after 50 ticks at 350, right where speaker 3
    // stands, and then trade places. The shortest message has 200 ticks, so none runs out.
    for (int tick = 0; tick < 100; tick++) {
        const auto boxes = Draw();
        for (const auto& [one, other] : {std::pair('1', '2'), {'1', '3'}, {'2', '3'}}) {
            const Box& a = boxes.at(one);
            const Box& b = boxes.at(other);
            // The comparisons are strict: boxes that share an edge are allowed, and those that
            // share area are not.
            EXPECT_FALSE(a.min.X < b.max.X && b.min.X < a.max.X && a.min.Y < b.max.Y && b.min.Y < a.max.Y)
                << one << " and " << other << " at " << tick;
        }
        Main::player[1].position.X += 3;
        Main::player[2].position.X -= 3;
        for (int speaker = 1; speaker <= 3; speaker++) {
            Main::player[speaker].chatOverhead.timeLeft--;
        }
    }
}

TEST_F(NeighboursTest, WordsKeepOffTheMinimapAndTheEdges) {
    // The head is 20 pixels left of the map's edge at 580, so words centred over it would reach
    // into the map.
    Say(1, 560, 200);
    Say(2, 10, 200);
    const auto boxes = Draw({580, 0, 200, 480});
    EXPECT_LE(boxes.at('1').max.X, 580);
    EXPECT_GE(boxes.at('2').min.X, 0);
}

TEST_F(NeighboursTest, WordsGiveWayToNoticesAndPages) {
    Say(1, 400, 200);
    PopupText& notice = ShowNotice(Main::player[1].position - Vector2(0, 20));
    const auto boxes = Draw();
    // The notice keeps its place over the head and the words move above it. One pixel of overlap
    // is tolerated.
    EXPECT_LE(boxes.at('1').max.Y, boxes.at('T').min.Y + 1);
    // The notice has to go first, because notices are drawn without regard to pages and its box
    // would keep the map from being empty.
    notice.active = false;
    EXPECT_TRUE(Draw({}, Array{Rectangle(0, 0, 800, 480)}).empty());
}

TEST_F(NeighboursTest, NoticesStayWholeAtTheEdges) {
    // One notice begins 30 pixels left of the view and the other 20 short of its right edge, so
    // both must be pushed inwards.
    for (const float x : {-30, 780}) {
        PopupText& notice = ShowNotice(Main::screenPosition() + Vector2(x, 300.0f));
        const Box box = Draw().at('T');
        EXPECT_GE(box.min.X, 0);
        EXPECT_LE(box.max.X, 800);
        notice.active = false;
    }
}

} // namespace
} // namespace sod
