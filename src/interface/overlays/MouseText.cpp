/*
 * Keeps a single text request in a shared cache and draws it beside the cursor. The `MouseText`
 * variants fill the cache, where a later request replaces an earlier one unless that one is
 * locked. `DrawPendingMouseText` then picks an item's tooltip, a buff's panel or plain text, and
 * empties the cache, so it has to run after whoever asks. The ruler's measure is drawn directly,
 * without a request. The instrument's note is asked for only when nothing else is pending, so it
 * must follow the other requests.
 */
#include "interface/overlays/MouseText.h"

#include "content/ids/BannerTypes.h"
#include "content/ids/ItemID.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Slots.h"
#include "game/items/ItemRarity.h"
#include "game/state/Drawing.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/UserSettings.h"
#include "game/state/View.h"
#include "game/texts/Lang.h"
#include "interface/layouts/Settings.h"
#include "interface/overlays/LayerBodies.h"
#include "interface/overlays/TooltipLines.h"
#include "interface/overlays/TooltipStyle.h"
#include "render/effects/DrawText.h"

namespace sod {
namespace {

// The first match wins: difficulty, then expert, then the fixed mint colour, then the rarity. An
// expert `HoverItem` brings the changing colour even if the request names another rarity.
Color TextColor(const MouseTextCache& request) {
    if (const auto color = TooltipStyle::DifficultyColor(request.diff)) {
        return *color;
    }
    if (request.rare == ItemRarityColor::Expert || Main::HoverItem.expert) {
        return Main::DiscoColor();
    }
    return request.rare == ItemRarityColor::Mint ? Color(65, 255, 110) : ItemRarity::GetNameColor(request.rare);
}

void DrawPlainText(const MouseTextCache& request, Point position, bool worldMouse) {
    const Vector2 size = TooltipStyle::Font().MeasureString(request.cursorText);
    // Both limits must be given; if either is -1, the screen's size is used for both.
    const bool ownLimits = request.hackedScreenWidth != -1 && request.hackedScreenHeight != -1;
    const Point limit = ownLimits ? Point(request.hackedScreenWidth, request.hackedScreenHeight) : Main::ScreenSize();
    // Keeps 4 pixels free at the right and bottom: with a limit of 800 and a text 100 wide, the
    // left edge is at most 696.
    const Vector2 corner(Min(position.X, ToInt(limit.X - size.X - 4)), Min(position.Y, ToInt(limit.Y - size.Y - 4)));

    // Text over the world is shown at full strength at once; elsewhere the opacity follows the
    // tooltip's time, and at 0 nothing is drawn.
    const float opacity = worldMouse ? 1 : TooltipStyle::Opacity(Main::tooltipTime());
    if (opacity > 0) {
        TooltipStyle::DrawOutlined(request.cursorText, corner, TooltipStyle::Dimmed(TextColor(request)) * opacity,
                                   Color::Black * opacity, 1);
    }
}

void DrawBuffLine(std::string_view text, Vector2 position, Color color) {
    // One level drives both the text's brightness and the outline's alpha, so the two pulse
    // together.
    const int level = Main::mouseTextColor;
    TooltipStyle::DrawOutlined(text, position, TooltipStyle::Dimmed(color) * (level / 255.0f),
                               Color(Color::Black, level), TooltipStyle::Scale());
}

/// The creatures whose banners are near, in columns under the buff's description.
void DrawBannerList(Point position, float rowStep) {
    List<int> creatures;
    for (int banner = 0; banner < Main::MaxBannerTypes; banner++) {
        // A banner that maps to 0 has no creature to name and is left out.
        if (Item::BannerToNPC(banner) != 0 && Main::LocalPlayer().HasNPCBannerBuff(banner)) {
            creatures.Add(Item::BannerToNPC(banner));
        }
    }

    const int columnWidth = Settings::Instance->BannerTooltipItemWidth;
    // As many rows as fit below the description. On a height of 1080, from 400 with a step of 30,
    // 620 remain, which gives 20 rows; 45 creatures then want 45 / 20 + 1 = 3 columns, if the
    // width allows. The minimum of 1 keeps the divisions by `rows` from meeting zero.
    const int rows = Max(1, ToInt((Main::screenHeight() - (2 * rowStep + position.Y)) / rowStep));
    const int columns = Max(1, Min(creatures.Count() / rows + 1, Div(Main::screenWidth(), columnWidth)));
    const int left = Min(position.X, Main::screenWidth() - columns * columnWidth);
    const int top = position.Y + 2 * ToInt(TooltipStyle::Inset().Y);
    for (int index = 0; index < Min(creatures.Count(), columns * rows); index++) {
        // The last cell the grid can hold shows an ellipsis: with 3 columns of 20 that is index
        // 59.
        const std::string name = index + 1 == columns * rows ? Language::GetTextValue("UI.Ellipsis")
                                                             : Lang::GetNPCNameValue(creatures[index]);
        // Columns are filled from top to bottom: with 20 rows, index 25 lands in column 1, row 5.
        // Two more rows are added to skip the name and the description.
        DrawBuffLine(name, Vector2(left + index / rows * columnWidth, top + (index % rows + 2) * ToInt(rowStep)),
                     {80, 255, 120});
    }
}

void MouseText_DrawBuffTooltip(std::string_view name, std::string_view description, Point position) {
    const Vector2 nameSize = TooltipStyle::Font().MeasureString(name, TooltipStyle::Scale());
    const Vector2 descriptionSize = TooltipStyle::Font().MeasureString(description, TooltipStyle::Scale());
    const Vector2 corner(position.X, position.Y);
    const float width = Max(nameSize.X, descriptionSize.X);
    const float opacity = Main::mouseTextColor / 255.0f;
    // The panel is sized for the name and the description; the banner list is placed separately,
    // below them.
    TooltipStyle::DrawPanel(corner, {width, nameSize.Y + descriptionSize.Y}, opacity);

    DrawBuffLine(name, corner + TooltipStyle::Inset(), Color::White);
    DrawBuffLine(description, corner + TooltipStyle::Inset() + Vector2(0, ToInt(nameSize.Y)), Color::White);
    if (Main::bannerMouseOver) {
        DrawBannerList(position, descriptionSize.Y + 5);
    }
}

void MouseTextInner(const MouseTextCache& request, bool worldMouse) {
    // A hint of (-1, -1) gives 14 pixels, anything else 10, and a thick cursor adds 6, so a plain
    // request beside a thick cursor sits 20 away. Over the world the offset applies sideways only.
    const int offset = (request.X == -1 && request.Y == -1 ? 14 : 10) + (Main::ThickMouse() ? 6 : 0);
    const Point position = worldMouse ? Point(Main::worldMouseX() + offset, Main::worldMouseY())
                                      : Point(Main::mouseX() + offset, Main::mouseY() + offset);
    if (Main::HoverItem.type > ItemID::None) {
        Main::MouseText_DrawItemTooltip(request.diff);
    } else if (!request.buffTooltip.empty()) {
        MouseText_DrawBuffTooltip(request.cursorText, request.buffTooltip, position);
    } else {
        DrawPlainText(request, position, worldMouse);
    }
}

/// The note that the cursor's distance picks: each has an equal share of the range.
std::string_view NoteAt(std::span<const std::string_view> notes, float distance) {
    const int count = static_cast<int>(notes.size());
    // Steps down from the last note while the distance is within the share below. With six chords,
    // 0.4 passes 5/6, 4/6 and 3/6 but not 2/6, so note 2 is chosen. The list must hold at least
    // one note.
    int note = count - 1;
    while (note > 0 && distance <= ToFloat(note) / count) {
        note--;
    }
    return notes[note];
}

bool RulerIsOn(const Player& player) {
    return player.rulerLine && player.builderAccStatus[Player::BuilderAccToggleIDs::RulerLine] == 0;
}

} // namespace

void Main::MouseText(const MouseTextCache& request) {
    MouseTextCache& pending = Main::_mouseTextCache();
    // While a locked request is stored, new ones are dropped without notice until
    // `DiscardPendingMouseText` lifts the lock.
    if (!pending.noOverride) {
        pending = request;
        pending.isValid = true;
    }
}

void Main::MouseText(const std::string& cursorText, int rare, std::uint8_t diff, int hackedMouseX, int hackedMouseY,
                     int hackedScreenWidth, int hackedScreenHeight) {
    // The values are given by position, so they must keep the order of the fields in
    // `MouseTextCache`.
    MouseText(MouseTextCache{
        false, true, cursorText, rare, diff, hackedMouseX, hackedMouseY, hackedScreenWidth, hackedScreenHeight, {}});
}

void Main::MouseTextNoOverride(const std::string& cursorText, int rare, std::uint8_t diff, int hackedMouseX,
                               int hackedMouseY, int hackedScreenWidth, int hackedScreenHeight) {
    MouseText(cursorText, rare, diff, hackedMouseX, hackedMouseY, hackedScreenWidth, hackedScreenHeight);
    // Locks whatever is stored now. If an earlier request was already locked, this text was
    // dropped and the earlier one stays.
    Main::_mouseTextCache().noOverride = true;
}

void Main::MouseTextHackZoom(const std::string& text, const std::string& buffTooltip) {
    MouseTextHackZoom(text, 0, 0, buffTooltip);
}

void Main::MouseTextHackZoom(const std::string& text, int itemRarity, std::uint8_t diff,
                             const std::string& buffTooltip) {
    MouseText(MouseTextCache{.cursorText = text, .rare = itemRarity, .diff = diff, .buffTooltip = buffTooltip});
}

void Main::ShowHoverItemName() {
    if (Main::hoverItemName.empty() || Main::mouseItem().type != ItemID::None) {
        return;
    }

    Main::LocalPlayer().cursorItemIconEnabled = false;
    // `MouseTextInner` only compares these with -1: a real point selects the smaller offset and
    // does not place the text there.
    const Point hint =
        Main::SettingsEnabled_OpaqueBoxBehindTooltips() ? Point(Main::mouseX() + 6, Main::mouseY() + 6) : Point(-1, -1);
    MouseText(Main::hoverItemName, Main::rare(), 0, hint.X, hint.Y);
    Main::mouseText = true;
}

void Main::DrawPendingMouseText(bool worldMouse) {
    // Works on a copy, and the guard clears the cache on every way out, even if drawing throws.
    const MouseTextCache request = Main::_mouseTextCache();
    const ScopeGuard forget([] { DiscardPendingMouseText(); });
    if (request.isValid) {
        MouseTextInner(request, worldMouse);
    }
}

void Main::DiscardPendingMouseText() {
    Main::_mouseTextCache().isValid = false;
    Main::_mouseTextCache().noOverride = false;
}

void Main::DrawInterface_33_MouseText() {
    // A carried item with nothing left counts as none. This has to come first, since
    // `ShowHoverItemName` stays silent while an item is carried.
    if (Main::mouseItem().stack < 1) {
        Main::mouseItem().type = ItemID::None;
    }
    ShowHoverItemName();

    const Player& player = Main::LocalPlayer();
    const Point extent = Main::rulerLineDisplayValues();
    // The measure is hidden while the player moves faster than 6 and when the extent is zero. Both
    // end tiles count, so an extent of (4, -2) reads "5x3".
    if (RulerIsOn(player) && player.velocity.Length() <= 6 && extent != Point()) {
        Utils::DrawBorderString(*Main::spriteBatch, fmt::format("{}x{}", Abs(extent.X) + 1, Abs(extent.Y) + 1),
                                Vector2(Main::worldMouseX() + 16, Main::worldMouseY()), {0.24f, 0.8f, 0.9f},
                                Main::GameZoomTarget, 0, 0.8f);
    }
}

void Main::DrawInterface_InstrumentMouseText() {
    static constexpr std::string_view kChords[] = {"GameUI.GuitarG", "GameUI.GuitarAm", "GameUI.GuitarBm",
                                                   "GameUI.GuitarC", "GameUI.GuitarD",  "GameUI.GuitarEm"};
    static constexpr std::string_view kDrums[] = {
        "GameUI.DrumKick",      "GameUI.DrumTomLow",   "GameUI.DrumTomMid",      "GameUI.DrumTomHigh",
        "GameUI.DrumTamaSnare", "GameUI.DrumFloorTom", "GameUI.DrumClosedHiHat", "GameUI.DrumHiHat",
        "GameUI.DrumCymbol1",   "GameUI.DrumCymbol"};

    // A few frames' pause keeps the note from flickering between other texts.
    const Player& player = Main::LocalPlayer();
    if (Main::_mouseTextCache().isValid || Main::signHover() >= 0 || player.cursorItemIconID > 0 ||
        player.selectedItem == kCursorSlot || RulerIsOn(player) || player.mouseInterface) {
        // Restarts the pause each time something else claims the cursor; three quiet calls must
        // then pass before the note appears on the fourth.
        Main::instrumentMouseFixHack = 3;
        return;
    }
    if (Main::instrumentMouseFixHack > 0) {
        Main::instrumentMouseFixHack--;
        return;
    }

    const int held = player.HeldItem().type;
    if (held == ItemID::CarbonGuitar || held == ItemID::IvyGuitar || held == ItemID::SparkleGuitar) {
        MouseText(Language::GetTextValue(NoteAt(kChords, player.musicDist)));
    } else if (held == ItemID::DrumStick) {
        MouseText(Language::GetTextValue(NoteAt(kDrums, player.musicDist)));
    }
}

} // namespace sod
