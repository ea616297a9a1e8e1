#include "render/scene/FloatingTexts.h"

#include "content/assets/FontAssets.h"
#include "framework/graphics/DrawnText.h"
#include "framework/graphics/SpriteFont.h"
#include "game/entities/PlayerPool.h"
#include "support/GuiStage.h"

namespace sod {
namespace {

TEST(FloatingTextsTest, ALongSpeechCoversNoMoreThanThreeLines) {
    GuiStage stage(800, 480);
    Player& speaker = Main::player[1];
    speaker.active = true;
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
                    tops.insert(last == "..." ? *tops.rbegin() : ToInt(word.min.Y) / 10);
                }
            });
            Main::DrawPlayerChatBubbles();
        });
        EXPECT_EQ(std::ssize(tops), lines) << words;
        EXPECT_EQ(last, words == 80 ? "..." : fmt::format("word{}", words - 1));
    }
    speaker.active = false;
}

} // namespace
} // namespace sod
