/*
 * Keeps the pop-ups for finished achievements and for requests to join, and draws them in play or
 * as rows in the options. `Initialize` hooks the events that add and withdraw pop-ups, and
 * `Update` counts each one down and drops those that have run out. Drawing handles the mouse too:
 * a press acts at once and sets the pop-up's time to zero, which leaves its removal to the next
 * `Update`.
 */
#include "interface/elements/InGameNotificationsTracker.h"

#include "content/assets/Asset.h"
#include "content/assets/AssetRepository.h"
#include "content/assets/FontAssets.h"
#include "content/assets/SpriteSheets.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteFont.h"
#include "framework/graphics/Texture2D.h"
#include "framework/platform/social/JoinRequests.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementManager.h"
#include "game/chat/WordWrap.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/PlayerPool.h"
#include "game/state/IngameFancyUI.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/layouts/AchievementToast_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "render/effects/DrawPanels.h"
#include "render/effects/DrawText.h"

namespace sod {
namespace {

class IInGameNotification {
public:
    // `cause` serves only to recognise the pop-up by its address; it is not read through.
    IInGameNotification(const void* cause, int ticks) : CreationObject(cause), _timeLeft(ticks), _timeLeftMax(ticks) {}
    virtual ~IInGameNotification() = default;

    /// Returns the height that it takes in the stack.
    virtual float DrawInGame(SpriteBatch& batch, Vector2 anchor) = 0;
    virtual void DrawInNotificationsArea(SpriteBatch& batch, Rectangle row) {
        Utils::DrawInvBG(batch, row, Color::Red);
    }

    void Update() { _timeLeft--; }
    bool ShouldBeRemoved() const { return _timeLeft < 1; }
    // Grows over the first 15 updates and shrinks over the last 30. Of 1800 updates, 1795 left
    // gives a third, 900 left gives 1 and 15 left gives a half.
    float Scale() const { return Min(1.0f, Min(_timeLeft / 30.0f, (_timeLeftMax - _timeLeft) / 15.0f)); }
    // Stays 0 until the scale passes a half, then rises twice as fast: a scale of 0.75 gives 0.5.
    // A new pop-up is therefore not drawn for its first few updates.
    float Opacity() const { return Max(0.0f, (Scale() - 0.5f) * 2); }

    const void* const CreationObject;

protected:
    int _timeLeft;
    int _timeLeftMax;
};

Rectangle Around(Vector2 center, Vector2 size) {
    return {ToInt(center.X - size.X / 2), ToInt(center.Y - size.Y / 2), ToInt(size.X), ToInt(size.Y)};
}

class AchievementUnlockedPopup final : public IInGameNotification {
public:
    explicit AchievementUnlockedPopup(Achievement& achievement)
        : IInGameNotification(&achievement, AchievementToast_Layout::Instance->ToastsTime), _name(achievement.Name) {
        constexpr int kIconsPerRow = 8;
        const int icon = Main::Achievements().GetIconIndex(achievement.Name);
        // Frames of 64 pixels lie 66 apart, eight to a row: icon 10 is in column 2 of row 1, at
        // (132, 66).
        _achievementIconFrame = {icon % kIconsPerRow * 66, icon / kIconsPerRow * 66, 64, 64};
    }

    float DrawInGame(SpriteBatch& batch, Vector2 anchor) override {
        const AchievementToast_Layout& layout = *AchievementToast_Layout::Instance;
        const Panel_Layout& backing = layout.achievementBacking;
        // Whoever earned it may have left, and another guest taken their place.
        Achievement& achievement = Deref(Main::Achievements().GetAchievement(_name));
        const std::string title = achievement.FriendlyName.Value();
        const float textScale = Scale() * layout.achievementTitle.Scale;
        const float iconScale = textScale * layout.achievementIcon.Scale;
        const Vector2 border = backing.Border.Size() * iconScale;
        const Vector2 margin = layout.achievementIcon.Size;
        const Vector2 text =
            FontAssets::MouseText.Value()->MeasureString(title, textScale) + backing.Size * 2 * textScale;
        // The icon's margin counts on both sides, and the height is that of the taller of text and
        // icon.
        const Vector2 size(border.X + text.X + iconScale * margin.X * 2, Max(text.Y, border.Y + margin.Y * 2));
        const Rectangle box = Around(anchor, size);
        const bool pointedAt = GUIInputRegionManager::Instance->RegisterInputRegion(box);
        Utils::DrawInvBG(batch, box, backing.BackingColor * 0.5f);

        const Vector2 icon =
            Vector2(box.Right() - border.X, box.Center().Y) - margin * iconScale + layout.achievementIcon.Location;
        const Vector2 origin(0, _achievementIconFrame.Height / 2);
        const Color light = Color::White * Opacity();
        // The shifted origin centres the icon in its border, which is drawn from the same point.
        // With a border 72 pixels wide and an icon of 64, it moves the icon 4 pixels inwards
        // before scaling.
        batch.Draw(backing.Backing.Texture(), icon, _achievementIconFrame, light, 0,
                   origin - (backing.Border.Size() - _achievementIconFrame.Size()) / 2, iconScale);
        batch.Draw(backing.Border.Texture(), icon, light, 0, origin, iconScale);
        Utils::DrawBorderString(batch, title,
                                Vector2(box.X, box.Center().Y) +
                                    (Vector2(backing.Size.X, 0) + layout.achievementTitle.Location) * textScale,
                                layout.achievementTitle.Color * Opacity(), textScale, 0, 0.5f);
        if (LayoutCalculator::DrawPickingRegions) {
            LayoutCalculator::DrawPickingRegion(batch, box.TopLeft(), box.Size());
        }

        if (pointedAt && Main::mouseLeft() && Main::mouseLeftRelease()) {
            IngameFancyUI::OpenAchievementsAndGoto(&achievement);
            // This also brings the opacity to 0, so `DrawInGame` passes over the pop-up even
            // before `Update` removes it.
            _timeLeft = 0;
        }
        return size.Y + layout.ToastsSpacing;
    }

private:
    std::string _name;
    Rectangle _achievementIconFrame;
};

class PlayerWantsToJoinGamePopup final : public IInGameNotification {
public:
    // The base is initialised before the members, so `request` still holds its pointer when the
    // base reads it and is moved only afterwards.
    explicit PlayerWantsToJoinGamePopup(std::shared_ptr<UserJoinToServerRequest> request)
        : IInGameNotification(request.get(), 1800), _request(std::move(request)) {}

    float DrawInGame(SpriteBatch& batch, Vector2 anchor) override {
        const std::string text = Worded(_request->UserDisplayName);
        const float scale = Scale() * 1.1f;
        const Vector2 size = (FontAssets::ItemStack.Value()->MeasureString(text) + Vector2(58, 10)) * scale;
        // The anchor is the middle of the box's lower edge here, whereas the achievement pop-up is
        // centred on it.
        const Vector2 center = anchor - Vector2(0, size.Y / 2);
        const Rectangle box = Around(center, size);
        DrawChoice(batch, box);
        Utils::DrawBorderString(batch, text, center + Vector2(10, 0), TextColor() * Opacity(), scale * 0.9f, 0.5f,
                                0.4f);
        // A fixed step, whatever the height of the text.
        return 70;
    }

    void DrawInNotificationsArea(SpriteBatch& batch, Rectangle row) override {
        // Shortens a copy to a quarter of the row's width; the request keeps the full name.
        std::string name = _request->UserDisplayName;
        Utils::TrimTextIfNeeded(name, *FontAssets::MouseText.Value(), 0.9f, ToFloat(row.Width / 4));
        DrawChoice(batch, row);
        Utils::DrawBorderString(batch, Worded(name), Vector2(row.X + 38, row.Center().Y), TextColor(), 0.9f, 0, 0.4f);
    }

private:
    static Color TextColor() {
        const int level = Main::mouseTextColor;
        // The blue part is a fifth of the others: a level of 200 gives (200, 200, 40, 200).
        return {level, level, level / 5, level};
    }

    // Shared by both views, so a request can be answered in either. Once the upper button is
    // pressed, the lower one is not tried in that frame, and one click gives one answer.
    void DrawChoice(SpriteBatch& batch, Rectangle box) {
        Utils::DrawInvBG(batch, box,
                         Color(64, 109, 164) * (box.Contains(Main::mouseX(), Main::mouseY()) ? 0.75f : 0.5f));

        if (DrawButton(batch, box, "Images/UI/ButtonPlay", true)) {
            _request->Accept();
        } else if (DrawButton(batch, box, "Images/UI/ButtonDelete", false)) {
            _request->Reject();
        }
    }

    // Replaces the first occurrence of each placeholder and passes over one that the text lacks.
    // The name is a parameter so that the options can hand in the shortened one.
    std::string Worded(std::string_view displayName) const {
        std::string text = _request->GetUserWrapperText();
        for (const auto& [name, value] :
             {std::pair<std::string_view, std::string_view>{"{FullId}", _request->UserFullIdentifier},
              {"{DisplayName}", displayName}}) {
            if (const size_t place = text.find(name); place != std::string::npos) {
                text.replace(place, name.size(), value);
            }
        }
        return text;
    }

    /// True when it was pressed, which ends the pop-up.
    bool DrawButton(SpriteBatch& batch, Rectangle box, const std::string& imageName, bool upper) {
        const Asset<Texture2D> image = Main::Assets->Request<Texture2D>(imageName);
        // The buttons lie one pixel above and below the middle. With a centre at 100 and an image
        // 22 high, the upper one covers 77 to 99 and the lower one starts at 101.
        const Rectangle area(box.X + 7, box.Center().Y + (upper ? -Utils::Height(image) - 1 : 1), Utils::Width(image),
                             Utils::Height(image));
        const bool pointedAt = area.Contains(Main::mouseX(), Main::mouseY());
        batch.Draw(image.Value(), area, Color::White * (pointedAt ? 1 : 0.5f));
        if (!pointedAt || PlayerInput::IgnoreMouseInterface()) {
            return false;
        }

        Main::LocalPlayer().mouseInterface = true;
        // Takes the release flag as it reads it, so that the same press cannot also work a button
        // drawn later in the frame. The flag is left alone while the left button is up.
        if (!Main::mouseLeft() || !std::exchange(Main::mouseLeftRelease(), false)) {
            return false;
        }
        _timeLeft = 0;
        return true;
    }

    std::shared_ptr<UserJoinToServerRequest> _request;
};

// In the order of arrival, the oldest first. The pointers are shared so that the copy made in
// `DrawInGame` keeps a pop-up alive while its own click removes it from here.
List<std::shared_ptr<IInGameNotification>> _notifications;

// Withdraws the pop-up whose cause is this very request, whether it was answered here or ended
// elsewhere.
void JoinRequests_OnRequestRemoved(const std::shared_ptr<UserJoinToServerRequest>& request) {
    _notifications.RemoveAll([&](const auto& popup) { return popup->CreationObject == request.get(); });
}

} // namespace

void InGameNotificationsTracker::Initialize() {
    // Settings are loaded once per user, and nothing may be announced twice.
    const auto listenOnce = [](auto& event, auto handler) {
        event.Remove(handler);
        event.Add(handler);
    };
    listenOnce(Main::Achievements().OnAchievementCompleted, AddCompleted);
    listenOnce(SocialAPI::JoinRequests.OnRequestAdded, AddJoinRequest);
    listenOnce(SocialAPI::JoinRequests.OnRequestRemoved, JoinRequests_OnRequestRemoved);
}

void InGameNotificationsTracker::Update() {
    // All are counted down before any is removed, so the list does not change under the loop.
    for (const auto& popup : _notifications) {
        popup->Update();
    }
    _notifications.RemoveAll([](const auto& popup) { return popup->ShouldBeRemoved(); });
}

void InGameNotificationsTracker::Clear() {
    _notifications.Clear();
}

void InGameNotificationsTracker::AddCompleted(Achievement& achievement) {
    // While `NetHost` holds, nothing is queued; `AddJoinRequest` keeps the same rule.
    if (!Main::NetHost()) {
        _notifications.Add(std::make_shared<AchievementUnlockedPopup>(achievement));
    }
}

void InGameNotificationsTracker::AddJoinRequest(const std::shared_ptr<UserJoinToServerRequest>& request) {
    if (!Main::NetHost()) {
        _notifications.Add(std::make_shared<PlayerWantsToJoinGamePopup>(request));
    }
}

void InGameNotificationsTracker::DrawInGame(SpriteBatch& spriteBatch) {
    const Panel_Layout& backing = AchievementToast_Layout::Instance->achievementBacking;
    Vector2 anchor = LayoutCalculator::GetAnchoredPosition(backing.AnchorControl, backing.Anchor, backing.Location);
    // Answering a request takes it out of the list.
    for (const auto& popup : List(_notifications)) {
        // The anchor only moves up, so once it is more than 100 pixels above the top, the rest of
        // the stack is skipped as well.
        if (const float opacity = popup->Opacity(); opacity > 0 && anchor.Y >= -100) {
            // Scaled by opacity, so that the stack closes up smoothly as a pop-up fades: a height
            // of 70 at opacity 0.5 moves the next one by 35.
            anchor.Y -= popup->DrawInGame(spriteBatch, anchor) * opacity;
        }
    }
}

void InGameNotificationsTracker::DrawInIngameOptions(SpriteBatch& spriteBatch, Rectangle area) {
    constexpr int kRows = 5;
    // An area 400 high gives a pitch of 80, with panels of 76 and gaps of 4. The pitch stays the
    // same when there are fewer than five pop-ups.
    const int pitch = area.Height / kRows;
    int row = 0;
    // `Min` keeps the range inside a shorter list; pop-ups after the fifth wait until an earlier
    // one goes.
    for (const auto& popup : _notifications.GetRange(0, Min(kRows, _notifications.Count()))) {
        popup->DrawInNotificationsArea(spriteBatch, {area.X, area.Y + pitch * row++, area.Width - 6, pitch - 4});
    }
}

} // namespace sod
