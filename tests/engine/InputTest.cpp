#include "engine/input/Input.h"

#include "engine/input/ScreenKeyboard.h"

namespace sod::engine {
namespace {

class EngineInput : public testing::Test {
    void TearDown() override { InputFeed::Reset(); }
};

TEST_F(EngineInput, AClickWithinOneFrameIsSeenWhereItWasMade) {
    InputFeed::MouseMove({10, 20});
    InputFeed::Key(KeyCode::Mouse0, true);
    InputFeed::Key(KeyCode::Mouse0, false);
    InputFeed::MouseMove({500, 500});

    Input::BeginFrame();
    EXPECT_TRUE(Input::GetMouseButtonDown(0));
    EXPECT_EQ(Input::MousePosition(), Vector2(10, 20));
    Input::BeginFrame();
    EXPECT_TRUE(Input::GetMouseButtonUp(0));
    EXPECT_EQ(Input::MousePosition(), Vector2(10, 20));
    Input::BeginFrame();
    EXPECT_EQ(Input::MousePosition(), Vector2(500, 500));
}

TEST_F(EngineInput, AQuickTapBeginsAndEndsInSeparateFrames) {
    InputFeed::Finger({.fingerId = 3, .phase = TouchPhase::Began});
    InputFeed::Finger({.fingerId = 3, .phase = TouchPhase::Ended});
    for (const TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) {
        Input::BeginFrame();
        ASSERT_EQ(Input::Touches().size(), 1u);
        EXPECT_EQ(Input::Touches()[0].phase, phase);
    }
    Input::BeginFrame();
    EXPECT_TRUE(Input::Touches().empty());
}

TEST_F(EngineInput, LosingTheFocusLetsGoOfKeys) {
    InputFeed::Key(KeyCode::D, true);
    Input::BeginFrame();
    InputFeed::ReleaseAll();
    Input::BeginFrame();
    EXPECT_TRUE(Input::GetKeyUp(KeyCode::D));
}

TEST_F(EngineInput, TypingFillsTheScreenKeyboardAndNotTheGame) {
    ScreenKeyboard keyboard("Zo", {.characterLimit = 4});
    InputFeed::Key(KeyCode::W, true);
    InputFeed::Text("wëxyz");
    InputFeed::Key(KeyCode::Backspace, true);
    InputFeed::Text("\té");
    InputFeed::Key(KeyCode::Return, true);
    Input::BeginFrame();

    EXPECT_EQ(keyboard.text, "Zowé");
    EXPECT_EQ(keyboard.status(), ScreenKeyboard::Status::Done);
    EXPECT_FALSE(Input::GetKey(KeyCode::W));
    EXPECT_FALSE(Input::GetKey(KeyCode::Return));
}

} // namespace
} // namespace sod::engine
