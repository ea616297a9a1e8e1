/*
 * Queues events in InputFeed and checks what the game then sees through Input, one BeginFrame at a
 * time. A frame doesn't always take in all that is queued: events that would hide each other, such
 * as a press and its release, are spread over several frames. An open ScreenKeyboard takes typed
 * input before the game does, and KeyLabels translates between the place of a key and what is
 * printed on it.
 */
#include "engine/input/Input.h"

#include "engine/input/KeyLabels.h"
#include "engine/input/ScreenKeyboard.h"

namespace sod::engine {
namespace {

class EngineInput : public testing::Test {
    // The feed is static, so keys held or events queued by one test would otherwise reach the
    // next.
    void TearDown() override { InputFeed::Reset(); }
};

TEST_F(EngineInput, AClickWithinOneFrameIsSeenWhereItWasMade) {
    InputFeed::MouseMove({10, 20});
    InputFeed::Key(KeyCode::Mouse0, true);
    InputFeed::Key(KeyCode::Mouse0, false);
    // This move has to wait until the press and the release have been seen, or the click would
    // land at 500, 500.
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

TEST_F(EngineInput, AClickComesAFrameAfterTheKeyBeforeIt) {
    InputFeed::Key(KeyCode::Alpha3, true);
    InputFeed::Key(KeyCode::Mouse0, true);
    Input::BeginFrame();
    EXPECT_TRUE(Input::GetKeyDown(KeyCode::Alpha3));
    // Both events were queued before the frame, but the click is held back so that the game can
    // act on the key first.
    EXPECT_FALSE(Input::GetMouseButton(0));
    Input::BeginFrame();
    EXPECT_TRUE(Input::GetMouseButtonDown(0));
}

TEST_F(EngineInput, AQuickTapBeginsAndEndsInSeparateFrames) {
    InputFeed::Finger({.fingerId = 3, .phase = TouchPhase::Began});
    InputFeed::Finger({.fingerId = 3, .phase = TouchPhase::Ended});
    for (const TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) {
        Input::BeginFrame();
        ASSERT_EQ(Input::Touches().size(), 1u);
        EXPECT_EQ(Input::Touches()[0].phase, phase);
    }
    // An ended touch is listed for one frame and then dropped.
    Input::BeginFrame();
    EXPECT_TRUE(Input::Touches().empty());
}

TEST_F(EngineInput, ASecondFingerComesAFrameAfterTheFirst) {
    InputFeed::Finger({.fingerId = 0, .phase = TouchPhase::Began});
    InputFeed::Finger({.fingerId = 1, .phase = TouchPhase::Began});
    for (const std::size_t fingers : {1u, 2u}) {
        Input::BeginFrame();
        EXPECT_EQ(Input::Touches().size(), fingers);
    }
}

TEST_F(EngineInput, LosingTheFocusLetsGoOfKeys) {
    InputFeed::Key(KeyCode::D, true);
    Input::BeginFrame();
    // No release of D is fed; ReleaseAll has to bring it about, or the key would stay down.
    InputFeed::ReleaseAll();
    Input::BeginFrame();
    EXPECT_TRUE(Input::GetKeyUp(KeyCode::D));
}

TEST_F(EngineInput, TypingFillsTheScreenKeyboardAndNotTheGame) {
    // The limit counts characters: "Zo" takes "wë" and drops "xyz", Backspace removes "ë", the tab
    // is ignored and "é" fits again. The result has four characters but five bytes.
    ScreenKeyboard keyboard("Zo", {.characterLimit = 4});
    InputFeed::Key(KeyCode::W, true);
    InputFeed::Text("wëxyz");
    InputFeed::Key(KeyCode::Backspace, true);
    InputFeed::Text("\té");
    InputFeed::Key(KeyCode::Return, true);
    InputFeed::Key(KeyCode::Return, false);
    InputFeed::Key(KeyCode::Alpha3, true);
    Input::BeginFrame();

    EXPECT_EQ(keyboard.text, "Zowé");
    EXPECT_EQ(keyboard.status(), ScreenKeyboard::Status::Done);
    EXPECT_FALSE(Input::GetKey(KeyCode::W));
    EXPECT_FALSE(Input::GetKey(KeyCode::Return));
    EXPECT_FALSE(Input::GetKey(KeyCode::Alpha3)) << "the game has yet to see that the text has ended";
    Input::BeginFrame();
    Input::BeginFrame();
    // The key typed after Return isn't lost. It stays queued and reaches the game in the third
    // frame.
    EXPECT_TRUE(Input::GetKeyDown(KeyCode::Alpha3));
}

TEST_F(EngineInput, WhatIsTypedBehindTheChatKeyWaitsForTheChat) {
    // What follows the chat key is held for three frames, which gives the game time to open a text
    // field. In the fourth it goes to that field, or to the game as an ordinary key if none was
    // opened.
    const ScopedValue chatKey(Input::chatKey, KeyCode::Return);
    for (const bool opens : {true, false}) {
        InputFeed::Key(KeyCode::Return, true);
        InputFeed::Key(KeyCode::Return, false);
        InputFeed::Key(KeyCode::H, true);
        InputFeed::Text("h");
        InputFeed::Key(KeyCode::H, false);
        std::optional<ScreenKeyboard> chat;
        for (int frame = 0; frame < 3; frame++) {
            Input::BeginFrame();
            EXPECT_FALSE(Input::GetKey(KeyCode::H));
            EXPECT_TRUE(Input::IsTextExpected());
        }
        if (opens) {
            chat.emplace("", ScreenKeyboard::Options());
        }
        Input::BeginFrame();
        EXPECT_EQ(Input::GetKey(KeyCode::H), !opens);
        EXPECT_EQ(chat ? chat->text : "h", "h");
        EXPECT_FALSE(Input::IsTextExpected());
        Input::BeginFrame();
    }
}

TEST_F(EngineInput, TheCaretMovesWithinTheText) {
    ScreenKeyboard keyboard("añb", {});
    const auto press = [&keyboard](std::initializer_list<KeyCode> keys) {
        for (const KeyCode key : keys) {
            keyboard.Press(key);
        }
    };
    // Two steps left put the caret after "a", where "é" goes in. Delete then takes the "ñ" behind
    // the caret and Backspace the "é" before it, each as a whole character.
    press({KeyCode::LeftArrow, KeyCode::LeftArrow});
    keyboard.Type("é");
    EXPECT_EQ(keyboard.text, "aéñb");
    press({KeyCode::Delete, KeyCode::Backspace});
    EXPECT_EQ(keyboard.text, "ab");
    // At the start of the text, LeftArrow and Backspace do nothing. A line break becomes one
    // space, and \r\n counts as a single break.
    press({KeyCode::Home, KeyCode::LeftArrow, KeyCode::Backspace});
    keyboard.Type("two\r\nlines\n");
    EXPECT_EQ(keyboard.text, "two lines ab");
    press({KeyCode::End, KeyCode::RightArrow, KeyCode::Delete, KeyCode::Backspace});
    EXPECT_EQ(keyboard.text, "two lines a");
}

TEST_F(EngineInput, KeysGoByTheirLabelsAndMovementByItsPlace) {
    using enum KeyCode;
    // The labels are shared by the whole program, so the guard clears them however the test ends.
    const ScopeGuard backToUs([] { KeyLabels::Set({}); });

    // French.
    KeyLabels::Set({{{Q, U'a'},
                     {W, U'z'},
                     {A, U'q'},
                     {Z, U'w'},
                     {M, U','},
                     {Semicolon, U'm'},
                     {Comma, U';'},
                     {Alpha1, U'&'},
                     {E, U'e'},
                     {Slash, U'!'},
                     {D, U'd'}}});
    // W stays where it is although "z" is printed there, so movement keeps its shape under the
    // hand; only the label changes. A label is empty where the key already bears its own name, as
    // D does.
    EXPECT_EQ(KeyLabels::KeyAt(W), W);
    EXPECT_EQ(KeyLabels::LabelOf(W), "Z");
    EXPECT_EQ(KeyLabels::LabelOf(A), "Q");
    EXPECT_EQ(KeyLabels::LabelOf(D), "");
    // Other places act as the key whose sign they bear: the place of Semicolon prints "m" and so
    // becomes M.
    EXPECT_EQ(KeyLabels::KeyAt(Semicolon), M);
    EXPECT_EQ(KeyLabels::KeyAt(M), Comma);
    // A digit keeps its place and gets no label, whatever sign it prints unshifted.
    EXPECT_EQ(KeyLabels::KeyAt(Alpha1), Alpha1);
    EXPECT_EQ(KeyLabels::LabelOf(Alpha1), "");
    EXPECT_EQ(KeyLabels::KeyAt(Slash), Slash);
    EXPECT_EQ(KeyLabels::LabelOf(Slash), "!");

    // German.
    KeyLabels::Set(
        {{{Y, U'z'}, {Z, U'y'}, {RightBracket, U'+'}, {Slash, U'-'}, {Minus, U'\u00df'}, {Quote, U'\u00e4'}}});
    EXPECT_EQ(KeyLabels::KeyAt(Y), Z);
    // A sign can lead to a key that bears it only with Shift: "+" belongs to Equals, which is then
    // labelled "+".
    EXPECT_EQ(KeyLabels::KeyAt(RightBracket), Equals);
    EXPECT_EQ(KeyLabels::LabelOf(Equals), "+");
    EXPECT_EQ(KeyLabels::KeyAt(Slash), Minus);
    EXPECT_EQ(KeyLabels::LabelOf(Quote), "\u00c4");

    // Where a letter is on a movement key, it gets another place, and no key is lost.
    KeyLabels::Set({{{S, U'r'}, {R, U'p'}, {P, U';'}, {Semicolon, U'o'}, {O, U'y'}, {Y, U'j'}}});
    EXPECT_EQ(KeyLabels::KeyAt(S), S);
    std::set<KeyCode> reachable;
    for (const KeyCode place : AllKeyCodes()) {
        reachable.insert(KeyLabels::KeyAt(place));
    }
    // As many keys come out as there are places, so no two places share a key.
    EXPECT_EQ(reachable.size(), AllKeyCodes().size());

    // Russian.
    KeyLabels::Set({{{V, U'\u043c'}, {M, U'\u044c'}, {Slash, U'.'}}});
    // Cyrillic letters lead to no other key, and here even Slash stays put although it prints a
    // full stop, unlike the German Slash that became Minus.
    EXPECT_EQ(KeyLabels::KeyAt(V), V);
    EXPECT_EQ(KeyLabels::KeyAt(Slash), Slash);
    EXPECT_EQ(KeyLabels::LabelOf(M), "");
}

} // namespace
} // namespace sod::engine
