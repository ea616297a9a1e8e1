/*
 * Shows emotes as animated buttons and arranges them in titled groups. A button picks its picture
 * from a shared sheet by emote index, flips between two frames as updates pass, and on a click
 * makes the local player emote and closes the menu. A group item computes its own height from the
 * number of emotes, places the buttons in a grid below a header, and sorts among other groups by
 * index.
 */
#include "unwired/interface/elements/EmoteButton.h"

#include "content/ids/EmoteID.h"
#include "content/ids/IdNames.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/Texture2D.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/EmoteBubble.h"
#include "game/state/IngameFancyUI.h"
#include "game/state/Palette.h"
#include "interface/elements/UIPanel.h"
#include "interface/elements/UISlicedImage.h"
#include "interface/elements/UIText.h"
#include "interface/overlays/MouseText.h"

namespace sod {
namespace {

// Length of the animation in updates; each of the two frames shows for half of it.
constexpr int kCycle = 20;

} // namespace

EmoteButton::EmoteButton(int emoteIndex)
    : _texture(RequestInterfaceTexture("Extra_48")), _textureBorder(RequestInterfaceTexture("UI/EmoteBubbleBorder")),
      _emoteIndex(emoteIndex) {
    // The button is as large as one cell of the sheet, so the texture's size is already needed
    // during construction.
    const Rectangle cell = Cell(0, 0);
    Width = StyleDimension::FromPixels(ToFloat(cell.Width));
    Height = StyleDimension::FromPixels(ToFloat(cell.Height));
}

Rectangle EmoteButton::Cell(int column, int row) const {
    const int width = _texture.Value()->Width / EmoteBubble::EMOTE_SHEET_HORIZONTAL_FRAMES;
    const int height = _texture.Value()->Height / EmoteBubble::EMOTE_SHEET_VERTICAL_FRAMES;
    return {column * width, row * height, width, height};
}

void EmoteButton::Update(const GameTime& gameTime) {
    // Counted in updates rather than draws, so the drawing rate does not change the animation's
    // speed.
    _frameCounter = (_frameCounter + 1) % kCycle;
    UIElement::Update(gameTime);
}

void EmoteButton::MouseOver(const UIMouseEvent& evt) {
    UIElement::MouseOver(evt);
    SoundEngine::PlaySound(SoundID::MenuTick);
}

void EmoteButton::LeftClick(const UIMouseEvent& evt) {
    UIElement::LeftClick(evt);
    EmoteBubble::MakeLocalPlayerEmote(_emoteIndex);
    IngameFancyUI::Close();
}

void EmoteButton::DrawSelf(SpriteBatch& spriteBatch) {
    constexpr int kPerRow = EmoteBubble::EMOTE_SHEET_EMOTES_PER_ROW;
    const int step = _frameCounter >= kCycle / 2 ? 1 : 0;
    // An emote takes two neighbouring columns, and the sheet's first row is left out because it
    // holds the bubble. If a row held 4 emotes, index 5 would use column 2 or 3 of row 2.
    const Rectangle frame = Cell(_emoteIndex % kPerRow * 2 + step, _emoteIndex / kPerRow + 1);
    const Vector2 centre = GetDimensions().Center();
    const Vector2 origin = Vector2(frame.Width, frame.Height) / 2;
    // The order gives the layers: bubble at the back, emote on it, border on top.
    spriteBatch.Draw(_texture.Value(), centre, Cell(1, 0), Color::White, 0, origin, 1);
    spriteBatch.Draw(_texture.Value(), centre, frame, Color::White, 0, origin, 1);
    spriteBatch.Draw(_textureBorder.Value(), centre - Vector2(2, 2),
                     IsMouseHovering ? Main::OurFavoriteColor : Color::Black, 0, origin, 1);
    if (IsMouseHovering) {
        Main::MouseText("/" + Language::GetTextValue("EmojiName." + EmoteID::Search().GetName(_emoteIndex)));
    }
}

EmotesGroupListItem::EmotesGroupListItem(const std::string& groupTitle, int groupIndex, std::span<const int> emotes)
    : _groupIndex(groupIndex) {
    constexpr int kPerRow = 14;
    constexpr int kPitch = 36;
    constexpr int kTitleHeight = 30;
    const int count = ToInt(emotes.size());
    // Rounds up, so 15 emotes take 2 rows and the item is 2 * 36 + 30 = 102 pixels high. An empty
    // group has no rows and keeps only its header.
    const int rows = (count + kPerRow - 1) / kPerRow;
    Width = StyleDimension::Fill();
    Height = StyleDimension::FromPixels(ToFloat(rows * kPitch + kTitleHeight));

    const auto header = std::make_shared<UIElement>();
    header->Height = StyleDimension::FromPixels(kTitleHeight);
    header->Width = StyleDimension::FromPixelsAndPercent(-20, 1);
    header->HAlign = 0.5f;
    Append(header);
    const auto line = std::make_shared<UIHorizontalSeparator>();
    line->Width = StyleDimension::Fill();
    line->HAlign = 0.5f;
    line->VAlign = 1;
    line->Color = Color::Lerp(Color::White, Color(63, 65, 151), 0.85f) * 0.9f;
    header->Append(line);
    const auto title = std::make_shared<UIText>(groupTitle);
    title->HAlign = 0.5f;
    title->VAlign = 1;
    // Lifts the title off the separator, which sits on the same bottom edge.
    title->Top = StyleDimension::FromPixels(-6);
    header->Append(title);

    for (int i = 0; i < count; i++) {
        const auto button = std::make_shared<EmoteButton>(emotes[i]);
        // Fills row by row: button 15 is the second of the second row, at top 36 + 30 + 6 = 72 and
        // left 36 + 16 = 52.
        button->Top = StyleDimension::FromPixels(ToFloat(i / kPerRow * kPitch + kTitleHeight + 6));
        button->Left = StyleDimension::FromPixels(ToFloat(i % kPerRow * kPitch + 16));
        // The group's name with the position in it tells snap points of different groups apart.
        button->SetSnapPoint(fmt::format("Group {}", groupIndex), i);
        Append(button);
    }
}

int EmotesGroupListItem::CompareTo(const UIElement& other) const {
    const auto* group = dynamic_cast<const EmotesGroupListItem*>(&other);
    // A negative result puts this group first; an element of another type is left to the base
    // comparison.
    return group != nullptr ? _groupIndex - group->_groupIndex : UIElement::CompareTo(other);
}

} // namespace sod
