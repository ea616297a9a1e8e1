/*
 * Lays out and draws one row of the achievement list: a bordered icon on the left, and beside it a
 * title strip above a description strip. The constructor works out both icon frames and places the
 * icon and its border as children. DrawSelf asks the achievement on each draw whether it is
 * completed, so a row changes its look without being rebuilt. It also adds a progress bar to the
 * title strip while a tracked achievement is unfinished.
 */
#include "interface/elements/UIAchievementListItem.h"

#include "content/assets/FontAssets.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteFont.h"
#include "game/achievements/AchievementManager.h"
#include "game/chat/ChatManager.h"
#include "game/state/LocalUserGameState.h"
#include "interface/elements/UIImages.h"
#include "interface/widgets/GUIProgressBar.h"
#include "render/effects/DrawPanels.h"

namespace sod {
namespace {

constexpr int kIconSize = 64;
// The pitch of the icon sheet: each 64 pixel icon is followed by a gap of 2.
constexpr int kIconSizeWithSpace = 66;
constexpr int kIconsPerRow = 8;

const Color kBackground = Color(26, 40, 89) * 0.8f;
const Color kBorder = Color(13, 20, 44) * 0.8f;

void DrawText(SpriteBatch& batch, std::string_view text, Vector2 position, Color color, Vector2 scale,
              float maxWidth = -1) {
    ChatManager::DrawColorCodedStringWithShadow(batch, FontAssets::ItemStack.Value(), text, position, color, 0,
                                                Vector2::Zero, scale, maxWidth);
}

} // namespace

UIAchievementListItem::UIAchievementListItem(const Achievement& achievement, bool large)
    : _achievement(achievement), _large(large),
      _innerPanelTopTexture(RequestInterfaceTexture("UI/Achievement_InnerPanelTop")),
      _innerPanelBottomTexture(
          RequestInterfaceTexture(large ? "UI/Achievement_InnerPanelBottom_Large" : "UI/Achievement_InnerPanelBottom")),
      _categoryTexture(RequestInterfaceTexture("UI/Achievement_Categories")) {
    BackgroundColor = kBackground;
    BorderColor = kBorder;
    Height = StyleDimension::FromPixels(large ? 102 : 82);
    Width = StyleDimension::Fill();
    PaddingTop = 8;
    PaddingLeft = 9;

    const int icon = Main::Achievements().GetIconIndex(achievement.Name);
    // Icon 10 is in column 2 of row 1, so its frame starts at x 132, y 66. The locked picture is
    // the same cell eight columns further right, at x 660.
    _iconFrameUnlocked = {icon % kIconsPerRow * kIconSizeWithSpace, icon / kIconsPerRow * kIconSizeWithSpace, kIconSize,
                          kIconSize};
    _iconFrameLocked = _iconFrameUnlocked;
    _iconFrameLocked.X += kIconsPerRow * kIconSizeWithSpace;
    _achievementIcon = std::make_shared<UIImageFramed>(RequestInterfaceTexture("UI/Achievements"), _iconFrameUnlocked);
    _achievementIconBorders = std::make_shared<UIImage>(RequestInterfaceTexture("UI/Achievement_Borders"));
    const Vector2 corner = large ? Vector2(6, 12) : Vector2();
    _achievementIcon->Left = StyleDimension::FromPixels(corner.X);
    _achievementIcon->Top = StyleDimension::FromPixels(corner.Y);
    // The border picture starts 4 pixels outside the icon on the left and top, so the two offsets
    // must change together.
    _achievementIconBorders->Left = StyleDimension::FromPixels(corner.X - 4);
    _achievementIconBorders->Top = StyleDimension::FromPixels(corner.Y - 4);
    Append(_achievementIcon);
    Append(_achievementIconBorders);
}

// A negative result puts this row first. Completion outweighs the id: a completed achievement with
// id 9 comes before an unfinished one with id 3, and ids decide only between two in the same
// state. Any other kind of element counts as equal.
int UIAchievementListItem::CompareTo(const UIElement& other) const {
    const auto* row = dynamic_cast<const UIAchievementListItem*>(&other);
    if (row == nullptr) {
        return 0;
    }
    const bool isDone = _achievement.IsCompleted();
    if (isDone != row->_achievement.IsCompleted()) {
        return isDone ? -1 : 1;
    }
    return _achievement.Id - row->_achievement.Id;
}

void UIAchievementListItem::MouseOver(const UIMouseEvent& evt) {
    UIPanel::MouseOver(evt);
    // Set after the base class has had the event, so that these colours are the ones that stay.
    BackgroundColor = Color(46, 60, 119);
    BorderColor = Color(20, 30, 56);
}

void UIAchievementListItem::MouseOut(const UIMouseEvent& evt) {
    UIPanel::MouseOut(evt);
    BackgroundColor = kBackground;
    BorderColor = kBorder;
}

void UIAchievementListItem::DrawSelf(SpriteBatch& spriteBatch) {
    UIPanel::DrawSelf(spriteBatch);
    const bool isDone = _achievement.IsCompleted();
    _achievementIcon->SetFrame(isDone ? _iconFrameUnlocked : _iconFrameLocked);

    const CalculatedStyle inner = GetInnerDimensions();
    const CalculatedStyle icon = _achievementIconBorders->GetDimensions();
    // The 12 makes up for a large row's icon standing 6 pixels further right and its gap being 6
    // pixels wider (13 against 7), so the strips of both sizes end at the same place.
    const float width = inner.Width - icon.Width + 1 - (_large ? 12 : 0);
    const Vector2 corner(icon.X + icon.Width + (_large ? 13 : 7), inner.Y);
    DrawTitle(spriteBatch, corner - Vector2(0, 2), width);
    DrawDescription(spriteBatch, corner + Vector2(0, 27), width);
    // The tracker can be null, for an achievement without counted progress; a completed one shows
    // no bar even if it has a tracker.
    if (const auto progress = _achievement.GetTracker(); progress && !isDone) {
        DrawProgress(spriteBatch, corner + Vector2(8 + width, 1), *progress);
    }
}

Color UIAchievementListItem::TitleColor() const {
    // Hovering moves the gold or silver halfway to white. The progress figures use this colour
    // too.
    return Color::Lerp(_achievement.IsCompleted() ? Color::Gold : Color::Silver, Color::White,
                       IsMouseHovering ? 0.5f : 0);
}

void UIAchievementListItem::DrawTitle(SpriteBatch& batch, Vector2 corner, float width) {
    Utils::DrawPanel(_innerPanelTopTexture.Value(), 2, 0, batch, corner, width, StripColor());
    // The sheet is cut into four columns and two rows. The category's number picks the column, so
    // it must be from 0 to 3, and only the top row is used.
    const int cellWidth = Utils::Width(_categoryTexture) / 4;
    const Rectangle mark(static_cast<int>(_achievement.Category) * cellWidth, 0, cellWidth,
                         Utils::Height(_categoryTexture) / 2);
    batch.Draw(_categoryTexture.Value(), corner + Vector2(4, 2), mark, IsMouseHovering ? Color::White : Color::Silver,
               0, Vector2::Zero, 0.5f);
    DrawText(batch, _achievement.FriendlyName.Value(), corner + Vector2(25, 2), TitleColor(), Vector2(0.85f, 0.85f),
             width);
}

void UIAchievementListItem::DrawDescription(SpriteBatch& batch, Vector2 corner, float width) {
    Utils::DrawPanel(_innerPanelBottomTexture.Value(), 6, 0, batch, corner, width, StripColor());
    // Text that is too tall is squeezed.
    Vector2 scale(0.92f, 0.92f);
    // Wrapped at the horizontal scale, which stays as it is below; squeezing only the height
    // therefore leaves the line breaks valid.
    const std::string text =
        FontAssets::ItemStack.Value()->CreateWrappedText(_achievement.Description.Value(), width - 20, scale.X);
    const float height = ChatManager::GetStringSize(FontAssets::ItemStack.Value(),
                                                    _large ? text : _achievement.Description.Value(), scale, width)
                             .Y;
    // A small row has 38 pixels for the text and a large one 58. Text 76 pixels high in a small
    // row gets a factor of 0.5, which takes the vertical scale from 0.92 to 0.46. The cap of 1
    // keeps short text from being stretched.
    scale.Y *= Min(1.0f, (_large ? 58 : 38) / height);
    const Color color = _achievement.IsCompleted() ? Color::Silver : Color::DarkGray;
    DrawText(batch, text, corner + Vector2(8, 4), IsMouseHovering ? Color::White : color, scale);
}

// Everything is placed leftwards from the right end. The bar starts 101 pixels before it, and the
// figures end 112 before it, which leaves 11 between them however long the text is.
void UIAchievementListItem::DrawProgress(SpriteBatch& batch, Vector2 topRight, const AchievementTracker& progress) {
    constexpr int kWidth = 80;
    constexpr Vector2 kTextScale(0.75f, 0.75f);
    // At rest both bar colours are a quarter of the way to black; hovering shows them in full.
    const float shade = IsMouseHovering ? 0 : 0.25f;
    const Color back = Color::Lerp(Color::White, Color::Black, shade);
    const Color filled = Color::Lerp(Color(100, 255, 100), Color::Black, shade);
    GUIProgressBar::DrawColourBar(batch, topRight - Vector2(101, 0), kWidth, progress.Value / progress.MaxValue, back,
                                  filled);
    const std::string text = fmt::format("{}/{}", ToInt(progress.Value), ToInt(progress.MaxValue));
    const float textWidth = ChatManager::GetStringSize(FontAssets::ItemStack.Value(), text, kTextScale).X;
    DrawText(batch, text, topRight - Vector2(textWidth + 112, 0), TitleColor(), kTextScale, 90);
}

} // namespace sod
