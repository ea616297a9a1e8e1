/*
 * Labels the living members of the local player's team, each either over the head or pinned to a
 * circle around the middle of the screen. One pass over the player slots turns each suitable
 * player into a `TeamMate`, with `NamePlate::Place` working out the position. The finished list is
 * then drawn by kind rather than by player: free names, pinned names, distances, life bars and
 * heads. A non-empty distance text is what marks a plate as pinned all the way through.
 */
#include "interface/overlays/ClosePlayersOverlay.h"

#include <ranges>

#include "content/assets/FontAssets.h"
#include "content/localization/Language.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteFont.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/camera/Camera.h"
#include "game/chat/ChatManager.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Colors.h"
#include "game/state/Drawing.h"
#include "game/state/Multiplayer.h"
#include "game/state/Palette.h"
#include "game/state/View.h"
#include "interface/map/MapIcons.h"
#include "interface/overlays/HealthBars.h"
#include "render/player/PlayerRenderer.h"

namespace sod {
namespace {

/// A head and the life bar under a pinned plate are together this wide.
constexpr float kPlateWidth = 85;
constexpr float kReversedGravity = -1;

struct TeamMate {
    Player& player;
    Vector2 plate;
    Vector2 nameSize;
    Color colour;
    /// Empty while the name is over their head.
    std::string distance;

    // The text doubles as the flag, so `Locate` has to fill it for each pinned plate it returns.
    bool IsPinned() const { return !distance.empty(); }
    /// Puts the plate's parts in the middle under the name, however long that is.
    float Indent() const { return (nameSize.X - kPlateWidth) / 2; }
};

SpriteFont& Font() {
    return Deref(FontAssets::MouseText.Value());
}

Vector2 Floored(Vector2 position) {
    return {std::floor(position.X), std::floor(position.Y)};
}

// Needs an open batch, since it ends that one first, and leaves the new one open.
void BeginBatch(SpriteSortMode mode) {
    Main::spriteBatch->End();
    Main::spriteBatch->Begin(mode, nullptr, nullptr, nullptr, nullptr, nullptr, Main::UIScaleMatrix);
}

// The outline's width is divided by the scale: 2 at full size, about 2.35 at 0.85. The black pass
// comes first so that the coloured letters cover it.
void DrawOutlinedText(std::string_view text, Vector2 position, Color colour, float scale) {
    Main::spriteBatch->DrawString(Font(), text, position, Color::Black, 0, Vector2::Zero, Vector2(scale),
                                  ChatManager::Outline(2 / scale));
    Main::spriteBatch->DrawString(Font(), text, position, colour, 0, Vector2::Zero, scale);
}

// Returns nothing only for a pinned mate beyond the range setting. A name that fits inside the
// circle is kept whatever the setting says.
std::optional<TeamMate> Locate(Player& player, const Player& me) {
    constexpr float kPixelsPerRange = 8;
    constexpr float kFeetPerPixel = 0.125f;
    const Vector2 nameSize = Font().MeasureString(player.name);
    Vector2 head =
        XNAEmberRunner::AdjustWorldPositionForUI({player.position.X + ToFloat(player.width / 2), player.position.Y});
    // Lifts the name by one line of text, to clear a chat message or emote over the head.
    if (player.chatOverhead.timeLeft > 0 || player.emoteTime > 0) {
        head.Y -= Main::UIScale() * nameSize.Y;
    }
    NamePlate plate = NamePlate::Place(head, nameSize, Main::ScreenSize(), Main::UIScale());
    if (me.gravDir == kReversedGravity) {
        plate.position.Y = ToFloat(Main::screenHeight()) - plate.position.Y;
    }

    TeamMate mate{player, plate.position, nameSize, Colors::AlphaDarken(Main::teamColor[player.team]), ""};
    if (plate.isPinned) {
        const float away = Vector2::Distance(player.Center(), me.Center());
        // The setting counts steps of 8 world pixels, so 100 reaches 800 pixels. The text shows an
        // eighth of the pixels: 1600 become 200.
        if (away > kPixelsPerRange * ToFloat(Main::teamNamePlateDistance)) {
            return std::nullopt;
        }
        mate.distance = Language::GetTextValue("GameUI.PlayerDistance", ToInt(away * kFeetPerPixel));
    }
    return mate;
}

void DrawName(const TeamMate& mate) {
    constexpr Vector2 kPinnedOffset{0.0f, -40.0f};
    DrawOutlinedText(mate.player.name, Floored(mate.plate) + (mate.IsPinned() ? kPinnedOffset : Vector2::Zero),
                     mate.colour, 1);
}

// Anchors the life bar as well as the text. A name 125 wide gives an indent of 20, so the text
// starts 47 right of the plate's left edge.
Vector2 DistancePosition(const TeamMate& mate) {
    const Vector2 size = Font().MeasureString(mate.distance);
    return Floored(mate.plate + Vector2(27 + mate.Indent(), mate.nameSize.Y / 2 - size.Y / 2 - 20));
}

void DrawLifeBar(const TeamMate& mate) {
    constexpr Vector2 kOffset{26.0f, 20.0f};
    constexpr float kScale = 1.25f;
    const Player& player = mate.player;
    if (player.statLife != player.statLifeMax2) {
        const Vector2 place = DistancePosition(mate) + kOffset;
        Main::DrawHealthBar(place.X, place.Y, player.statLife, player.statLifeMax2, 1, kScale, true, true);
    }
}

void DrawHead(const TeamMate& mate) {
    constexpr float kScale = 0.8f;
    // Floored again because the indent can end in a half: a name 100 wide gives 7.5 + 5 = 12.5.
    const Vector2 place = Floored(Floored(mate.plate) + Vector2(mate.Indent() + 5, -12.0f));
    Main::PlayerRenderer().DrawPlayerHead(Main::camera(), mate.player, place, 1, kScale,
                                          Main::GetPlayerHeadBordersColor(mate.player));
}

} // namespace

NamePlate NamePlate::Place(Vector2 headTop, Vector2 nameSize, Point screen, float interfaceScale) {
    constexpr int kSmallestScreen = 300;
    constexpr int kSmallestRadius = 100;
    constexpr int kMargin = 50;
    constexpr float kPinnedDrop = 40;
    const int side = Min(screen.X, screen.Y);
    // A side of 1080 gives a radius of 490. At 300 the formula yields exactly 100, so the fixed
    // radius for smaller screens joins without a jump.
    const float radius = ToFloat(side >= kSmallestScreen ? side / 2 - kMargin : kSmallestRadius);
    const Vector2 centre(screen.X / 2, screen.Y / 2);
    const Vector2 nameTop(headTop.X, headTop.Y - nameSize.Y - 2);
    const Vector2 offset = nameTop - centre;
    const float distance = offset.Length();

    NamePlate plate{nameTop - Vector2(nameSize.X / 2, 0.0f), distance >= radius};
    if (plate.isPinned) {
        // Dividing is possible because a pinned name is at least the radius, so 100 or more, from
        // the centre. The drop makes room for the parts below; `DrawName` takes the same 40 off
        // again for the name itself.
        plate.position = centre + offset * (radius / distance) + Vector2(-nameSize.X / 2, kPinnedDrop * interfaceScale);
    }
    plate.position.X = Min(Max(plate.position.X, 0.0f), ToFloat(screen.X) - nameSize.X);
    // Only the plate's middle is scaled, as the text keeps its size in interface pixels. At scale
    // 2, a left edge of 600 and a width of 100 give 650 / 2 - 50 = 275.
    plate.position = (plate.position + nameSize / 2) / interfaceScale - nameSize / 2;
    return plate;
}

void Main::DrawClosePlayersOverlay() {
    const Player& me = LocalPlayer();
    // Team 0 means no team; without this test, all players without one would count as mates.
    if (teamNamePlateDistance < 1 || me.team == 0) {
        return;
    }
    std::vector<TeamMate> mates;
    for (int slot = 0; slot < maxPlayers; slot++) {
        Player& other = player[slot];
        if (slot != myPlayer() && other.active && !other.dead && other.team == me.team) {
            if (const std::optional<TeamMate> mate = Locate(other, me)) {
                mates.push_back(*mate);
            }
        }
    }
    // A lazy view that reads `mates` anew in each pass, so the list must stay unchanged from here
    // on.
    auto pinned = mates | std::views::filter(&TeamMate::IsPinned);

    BeginBatch(SpriteSortMode::Deferred);
    // Free names go first, so a pinned name covers them where they overlap.
    std::ranges::for_each(mates | std::views::filter(std::not_fn(&TeamMate::IsPinned)), DrawName);
    std::ranges::for_each(pinned, DrawName);
    for (const TeamMate& mate : pinned) {
        DrawOutlinedText(mate.distance, DistancePosition(mate), mate.colour, 0.85f);
    }
    BeginBatch(SpriteSortMode::Deferred);
    std::ranges::for_each(pinned, DrawLifeBar);
    // Immediate mode sends each head to the device as it is drawn instead of queueing it. This
    // batch is still open on return.
    BeginBatch(SpriteSortMode::Immediate);
    std::ranges::for_each(pinned, DrawHead);
}

} // namespace sod
