/*
 * Declares the list row for an achievement, which keeps the achievement by reference and its icon,
 * border and textures as members, so that drawing needs no new requests.
 */
#pragma once

#include "interface/elements/UIPanel.h"

namespace sod {

class Achievement;
class UIImageFramed;
struct AchievementTracker;

/// A row that shows an achievement. Lists put those that are done first.
class UIAchievementListItem : public UIPanel {
public:
    /// A large one has room for longer descriptions.
    UIAchievementListItem(const Achievement& achievement, bool large);
    const Achievement& GetAchievement() const { return _achievement; }
    int CompareTo(const UIElement& other) const override;
    void MouseOver(const UIMouseEvent& evt) override;
    void MouseOut(const UIMouseEvent& evt) override;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    // Corners are the top left of a strip, in the same coordinates as the row's dimensions.
    void DrawTitle(SpriteBatch& batch, Vector2 corner, float width);
    void DrawDescription(SpriteBatch& batch, Vector2 corner, float width);
    void DrawProgress(SpriteBatch& batch, Vector2 topRight, const AchievementTracker& progress);
    Color TitleColor() const;
    Color StripColor() const { return IsMouseHovering ? Color::White : Color::Gray; }

    // Not owned: the achievement must outlive the row.
    const Achievement& _achievement;
    const bool _large;
    Rectangle _iconFrameUnlocked, _iconFrameLocked;
    std::shared_ptr<UIImageFramed> _achievementIcon;
    // Kept for its dimensions, from which DrawSelf measures where the strips begin.
    std::shared_ptr<UIElement> _achievementIconBorders;
    Asset<Texture2D> _innerPanelTopTexture, _innerPanelBottomTexture, _categoryTexture;
};

} // namespace sod
