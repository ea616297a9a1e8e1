// Text with tags, as a sign, a name or the chat may hold it: parsed, measured, wrapped and drawn.
#include "base/core/Utf16.h"
#include "content/assets/FontAssets.h"
#include "content/ids/ItemID.h"
#include "content/ids/PrefixID.h"
#include "fuzz/FuzzTarget.h"
#include "game/chat/ChatManager.h"
#include "game/chat/InlineTagHandlers.h"
#include "game/chat/TagHandlers.h"
#include "game/chat/WordWrap.h"
#include "game/entities/Item.h"
#include "game/state/Drawing.h"

namespace sod::fuzz {
namespace {

constexpr int kLineWidth = 120;
constexpr int kMostLines = 10;

// The seeds mix tags made by the handlers' own GenerateTag with hand-written ones, among them
// several options in one tag, an item number of -5, a tab, a line break and an escaped bracket.
List<Bytes> MakeSeeds() {
    Item sword;
    sword.SetDefaults(ItemID::CopperBroadsword);
    sword.Prefix(PrefixID::Legendary);
    return {AsBytes(ItemTagHandler::GenerateTag(sword) + " and [i/s20:8] [item/x3,p1:-5]"),
            AsBytes(NameTagHandler::GenerateTag("A[n]n") + " says [c/FF8000:héllo\tthere]\n[a:TIMBER] \\[c:no]"),
            AsBytes(GlyphTagHandler::GenerateTag("LR") + " [ca:1] [cb:12] [cm:3] [km:4] [ct:2,8] [ta:1]")};
}

// Draws the same text through both overloads: the first takes the parsed snippets and reports
// through hovered, the second takes the raw string. Both need an open batch, so Begin and End
// enclose them.
void Draw(const SpriteFont& font, const std::string& text, const TextSnippets& snippets) {
    SpriteBatch& batch = *Main::spriteBatch;
    int hovered = -1;
    batch.Begin(SpriteSortMode::Deferred, false, false);
    ChatManager::DrawColorCodedString(batch, font, snippets, {}, Color::White, 0, {}, Vector2::One, hovered,
                                      kLineWidth);
    ChatManager::DrawColorCodedString(batch, font, text, {}, Color::White, 0, {}, Vector2::One, kLineWidth);
    batch.End();
}

// Puts one text through each step in turn and drops the results, since what counts is that the
// calls come back. No text is refused here, so the answer is true for whatever was read.
bool Read(BootedGame& game, Input input) {
    // Every way in makes text valid first.
    std::string text = ToValidUtf8(AsText(input));
    const SpriteFont& font = Deref(FontAssets::MouseText.Value());
    const TextSnippets snippets = ChatManager::ParseMessage(text, Color::White);
    ChatManager::GetStringSize(font, snippets, Vector2::One, kLineWidth);
    font.MeasureString(text);
    int lastLine = 0;
    Utils::WordwrapString(text, font, kLineWidth, kMostLines, lastLine);
    Utils::WordwrapStringSmart(text, Color::White, font, kLineWidth, kMostLines);
    Draw(font, text, snippets);
    Utils::TrimTextIfNeeded(text, font, 1, kLineWidth);

    // Only a frame empties the batches.
    if (static int inputs = 0; ++inputs % 200 == 0) {
        // The counter is static and runs on across inputs: inputs 200, 400 and so on step the game
        // once.
        game.Step();
    }
    return true;
}

} // namespace

const Target kTags{"tags", MakeSeeds, Read};

} // namespace sod::fuzz
