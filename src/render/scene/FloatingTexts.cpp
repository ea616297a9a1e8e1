#include "render/scene/FloatingTexts.h"

#include "base/utils/Interpolation.h"
#include "content/assets/FontAssets.h"
#include "framework/graphics/SpriteFont.h"
#include "framework/platform/users/PerUser.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/chat/ChatManager.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/items/CombatText.h"
#include "game/items/PopupText.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Multiplayer.h"

namespace sod::Main {
namespace {

/// Of what somebody says. The chat has the rest, which would cover the screen.
constexpr int kMostSpeechLines = 3;

bool IsViewUpsideDown() {
    return LocalPlayer().gravDir == -1;
}

Vector2 InterfacePosition(Vector2 worldPosition) {
    const Vector2 position = XNAEmberRunner::AdjustWorldPositionForUI(worldPosition);
    return IsViewUpsideDown() ? Vector2(position.X, screenHeight() - position.Y) : position;
}

std::string TextOf(const PopupText& popup) {
    return popup.stack >= 2 ? fmt::format("{} ({})", popup.name, popup.stack) : popup.name;
}

/// The words over somebody's head, in the interface's pixels.
struct Speech {
    Vector2 position;
    Vector2 size;
    float headX = 0;
    /// Room above the words for the name of a team mate.
    float nameHeight = 0;

    float Top() const { return position.Y - nameHeight; }
    float Bottom() const { return position.Y + size.Y; }
    bool IsOnScreen() const {
        return position.X < ToFloat(screenWidth()) && position.X + size.X > 0 && position.Y < ToFloat(screenHeight()) &&
               Bottom() > 0;
    }
};

/// How far the words are from their place over the head. They slide there, as a jump would lose the reader: up before
/// they can stand in somebody else's for long, and back at leisure.
struct SpeechShift {
    Vector2 by;
    int timeLeft = 0;
    /// From the head to the top of the words.
    float height = 0;

    void SlideTo(Vector2 wanted, int newTimeLeft) {
        constexpr float kPixelsPerTick = 5;
        constexpr float kHaste = 3;
        const int ticks = timeLeft - newTimeLeft;
        timeLeft = newTimeLeft;
        // New words begin where there is room.
        const float reach = ticks < 0 ? std::numeric_limits<float>::max() : kPixelsPerTick * ToFloat(ticks);
        by.X = Clamp(wanted.X, by.X - reach, by.X + reach);
        by.Y = Clamp(wanted.Y, by.Y - kHaste * reach, by.Y + reach);
    }
};

PerUser<Array<SpeechShift, maxPlayers>> speechShifts;

Speech OverHead(const Player& speaker, float height) {
    const float gap = IsViewUpsideDown() ? 0 : 2;
    const Vector2 size(speaker.chatOverhead.messageSize.X, height);
    const Vector2 head = XNAEmberRunner::AdjustWorldPositionForUI(speaker.Top());
    const Player& me = LocalPlayer();
    const bool hasName = teamNamePlateDistance > 0 && me.team != 0 && speaker.team == me.team && &speaker != &me;
    return {.position = head + Vector2(size.X * -0.5f, speaker.gfxOffY - size.Y - gap),
            .size = size,
            .headX = head.X,
            .nameHeight = hasName ? ToFloat(Deref(FontAssets::MouseText.Value()).LineSpacing) : 0};
}

/// Keeps the words on the screen over their speaker's head, and off the minimap even if they have to go beside it.
float FreeColumn(const Speech& speech, Rectangle minimap) {
    constexpr float kMargin = 4;
    float left = 0;
    float right = ToFloat(screenWidth());
    float furthestAside = 0;
    if (speech.position.Y < ToFloat(minimap.Bottom()) && speech.Bottom() > ToFloat(minimap.Y)) {
        furthestAside = 120;
        if (minimap.Center().X * 2 > screenWidth()) {
            right = ToFloat(minimap.X);
        } else {
            left = ToFloat(minimap.Right());
        }
    }
    const float middle = speech.headX - speech.size.X / 2;
    const float x = Min(middle, Max(right - kMargin - speech.size.X, speech.headX - speech.size.X - furthestAside));
    return Max(x, Min(left + kMargin, speech.headX + furthestAside));
}

/// Moves words up until they are clear of all others, a step before they would touch. Those that have been moved stay
/// above their neighbour's while somebody takes another step or jumps.
Speech MakeRoom(Speech speech, std::span<const Speech> others, Rectangle minimap, bool wasMoved) {
    constexpr float kStep = 16;
    constexpr float kJump = 7 * 16;
    constexpr float kRounding = 0.5f;
    const float beside = wasMoved ? 2 * kStep : kStep;
    const float above = wasMoved ? kJump : 0;
    for (bool isClear = false; !isClear;) {
        isClear = true;
        speech.position.X = FreeColumn(speech, minimap);
        for (const Speech& other : others) {
            if (speech.position.X - beside < other.position.X + other.size.X &&
                speech.position.X + speech.size.X + beside > other.position.X &&
                speech.Top() - above < other.Bottom() && speech.Bottom() > other.Top() + kRounding) {
                speech.position.Y = other.Top() - speech.size.Y;
                isClear = false;
            }
        }
    }
    return speech;
}

/// The middle of a text with that size. It stays whole where the view ends, as for whoever stands at the world's edge.
Vector2 MiddleOf(const PopupText& popup, Vector2 size) {
    const float scale = PopupText::TargetScale();
    const float right = ToFloat(screenWidth()) * scale;
    const float reach = size.X * scale / 2 + 4;
    Vector2 middle = InterfacePosition(popup.position + size / 2);
    if (middle.X >= 0 && middle.X <= right) {
        middle.X = Max(Min(middle.X, right - reach), reach);
    }
    return middle;
}

/// The room that a text takes once it has grown, in the interface's pixels.
Speech RoomOf(const PopupText& popup) {
    const float toInterface = 1 / PopupText::TargetScale();
    const Vector2 size = Deref(FontAssets::MouseText.Value()).MeasureString(TextOf(popup));
    const Vector2 reach = size / 2 * popup.scale * toInterface;
    return {.position = MiddleOf(popup, size) * toInterface - reach, .size = reach * 2};
}

/// Whether it tells how much a foe was hurt, or of less than ten points.
bool IsMinor(const CombatText& text) {
    constexpr Color kBlows[] = {CombatText::DamagedHostile, CombatText::DamagedHostileCrit,
                                CombatText::OthersDamagedHostile, CombatText::OthersDamagedHostileCrit,
                                CombatText::LifeRegenNegative};
    return text.text.size() == 1 || std::ranges::find(kBlows, text.color) != std::end(kBlows);
}

void DrawCombatText(const CombatText& text) {
    SpriteFont& font = Deref(FontAssets::CombatText[text.crit ? 1 : 0].Value());
    const Vector2 origin = font.MeasureString(text.text) * 0.5f;
    const Vector2 position = InterfacePosition(text.position) + origin;
    const float opacity = text.alpha * text.scale / CombatText::TargetScale;
    const Color centre = text.color * opacity;
    const Color outline(text.color * (opacity * 0.3f), int{centre.A});

    spriteBatch->DrawString(font, text.text, position, outline, text.rotation, origin, Vector2(text.scale),
                            ChatManager::ShadowDirections);
    spriteBatch->DrawString(font, text.text, position, centre, text.rotation, origin, text.scale);
}

std::optional<Color> OutlineTint(const PopupText& popup) {
    switch (popup.context) {
    case PopupTextContext::SonarAlert:
        return (popup.npcNetID != 0 ? Color::Red : Color::Blue) * 0.4f;
    case PopupTextContext::ItemPickupToVoidContainer:
        return Color(127, 20, 255) * 0.4f;
    default:
        return std::nullopt;
    }
}

void DrawPopup(const PopupText& popup, float scaleTarget) {
    SpriteFont& font = Deref(FontAssets::MouseText.Value());
    const std::string text = TextOf(popup);
    const Vector2 origin = font.MeasureString(text) * 0.5f;
    const Vector2 position = MiddleOf(popup, origin * 2);
    const auto drawOutline = [&](float spread, Color color) {
        spriteBatch->DrawString(font, text, position, color, popup.rotation, origin, Vector2(popup.scale),
                                ChatManager::Outline(2 * spread));
    };

    const float growth = popup.scale / scaleTarget;
    const int opacity = ToInt(growth * popup.color.A * popup.alpha);
    const Color shadow(0, 0, 0, opacity);
    const std::optional<Color> tint = OutlineTint(popup);
    if (tint) {
        // A coloured outline closes in on the text as it grows.
        const float spread = 1.3f + 1.3f * ToInt(255 - 255 * growth) / 255;
        const Color halo(*tint, ToInt(MathHelper::Lerp(60, 127, Clamp(opacity / 255.0f, 0.0f, 1.0f))));
        drawOutline(spread, Color::Lerp(shadow, halo, 0.5f));
        drawOutline(spread, halo);
    } else {
        drawOutline(1, shadow);
    }

    const float dimming = popup.context == PopupTextContext::ItemPickupToVoidContainer ? 0.8f : 1;
    spriteBatch->DrawString(font, text, position, popup.color * growth * popup.alpha * dimming, popup.rotation, origin,
                            popup.scale);
}

} // namespace

void DrawCombatTexts() {
    // All the numbers of a storm of blows would hide the fight. A new one takes the first free slot, and keeps it.
    constexpr int kSlotsForAll = 12;
    for (int slot = 0; slot < maxCombatText; slot++) {
        const CombatText& text = combatText[slot];
        if (text.active && (slot < kSlotsForAll || !IsMinor(text))) {
            DrawCombatText(text);
        }
    }
}

void DrawPlayerChatBubbles(Rectangle minimap, Rectangle deathText, std::span<const Rectangle> pages) {
    Array<SpeechShift, maxPlayers>& shifts = speechShifts.Mine();
    Array<int, maxPlayers> speakers;
    int count = 0;
    for (int i = 0; i < maxPlayers; i++) {
        if (player[i].active && !player[i].dead && player[i].chatOverhead.timeLeft > 0) {
            speakers[count++] = i;
        } else {
            shifts[i] = {};
        }
    }
    // The latest words are nearest to their speaker, and what went before moves up, as one reads.
    const std::span latestFirst(speakers.begin(), speakers.begin() + count);
    std::ranges::sort(latestFirst, {}, [](int i) { return std::pair(-player[i].chatOverhead.timeLeft, i); });

    SpriteFont& font = Deref(FontAssets::MouseText.Value());
    Array<Speech, 1 + maxItemText + maxPlayers> placed;
    int placedCount = 0;
    if (!deathText.IsEmpty()) {
        placed[placedCount++] = {.position = deathText.TopLeft(), .size = deathText.Size()};
    }
    for (const PopupText& popup : popupText()) {
        if (popup.active) {
            placed[placedCount++] = RoomOf(popup);
        }
    }
    for (const int i : latestFirst) {
        const OverheadMessage& message = player[i].chatOverhead;
        // A picture among the words may be a little higher than its line.
        const bool isLong = message.messageSize.Y >= (kMostSpeechLines + 1) * font.LineSpacing;
        const Speech speech =
            OverHead(player[i], isLong ? ToFloat(kMostSpeechLines * font.LineSpacing) : message.messageSize.Y);
        SpeechShift& shift = shifts[i];
        if (!speech.IsOnScreen()) {
            shift = {};
            continue;
        }
        Speech& shown = placed[placedCount];
        shown = MakeRoom(speech, {placed.begin(), placed.begin() + placedCount++}, minimap, shift.by.Y < 0);
        shift.SlideTo(shown.position - speech.position, message.timeLeft);
        shown.position = speech.position + shift.by;
        shift.height = speech.size.Y - shift.by.Y;
        const Rectangle words(ToInt(shown.position.X), ToInt(shown.Top()), ToInt(shown.size.X),
                              ToInt(shown.size.Y + shown.nameHeight));
        if (std::ranges::any_of(pages, [words](Rectangle page) { return page.Intersects(words); })) {
            continue;
        }

        int hoveredSnippet = -1;
        ChatManager::DrawColorCodedStringWithShadow(*spriteBatch, font, message.snippets, shown.position.Floor(), 0,
                                                    Vector2::Zero, Vector2::One, hoveredSnippet, speech.size.X + 1, 2,
                                                    isLong ? kMostSpeechLines : ChatManager::kDefaultMaxLines);
    }
}

float HeightOfSpeech(const Player& speaker) {
    return speechShifts.Mine()[speaker.whoAmI].height;
}

void DrawItemTextPopups(float scaleTarget, bool overPages) {
    for (const PopupText& popup : popupText()) {
        // What a click has come to must not vanish behind a page's tooltip or somebody's speech bubble. But what is on
        // its way out does not cross the frame of a conversation.
        const bool isLeaving = overPages && popup.lifeTime == 0 && LocalPlayer().talkNPC >= 0;
        if (popup.active && popup.freeAdvanced == overPages && !isLeaving) {
            DrawPopup(popup, scaleTarget);
        }
    }
}

Vector2 KeepAboveNotices(Vector2 corner, Vector2 size) {
    for (const PopupText& popup : popupText()) {
        if (!popup.active || !popup.freeAdvanced) {
            continue;
        }
        const Speech notice = RoomOf(popup);
        const bool isCovered = corner.X < notice.position.X + notice.size.X && corner.X + size.X > notice.position.X &&
                               corner.Y < notice.Bottom() && corner.Y + size.Y > notice.position.Y;
        if (isCovered) {
            corner.Y = notice.position.Y - size.Y;
        }
    }
    return corner;
}

} // namespace sod::Main
