// Markers that are pinned to places in the world: house banners, rulers, the building square and speech bubbles.
#include "base/utils/Interpolation.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TextureIDs.h"
#include "content/ids/TileID.h"
#include "framework/graphics/RenderStates.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteEffects.h"
#include "framework/graphics/SpriteViewMatrix.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/EmoteBubble.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/town/Housing.h"
#include "game/npc/town/TownNPCProfiles.h"
#include "game/npc/town/TownRoomManager.h"
#include "game/state/Colors.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/UserSettings.h"
#include "game/state/View.h"
#include "game/texts/Lang.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/touch/VirtualControllerInputState.h"
#include "interface/overlays/Cursors.h"
#include "interface/overlays/LayerBodies.h"
#include "interface/overlays/MouseText.h"
#include "interface/overlays/NPCDialogue.h"
#include "interface/pages/GUIHousingMenu.h"
#include "interface/pages/GUIInventory.h"

namespace sod {
namespace {

constexpr Color kRulerColor{0.24f, 0.8f, 0.9f};

/// The row that a home's banner hangs from, unless the way up leads through unloaded land.
std::optional<int> FindCeiling(int x, int homeY) {
    // The walk starts one row above the home and looks for a solid tile before testing the limit,
    // so a solid tile in row 10 gives 10, while an open row 10 ends the search with 9. Without the
    // limit, open sky would lead the walk past the top of the world.
    for (int y = homeY - 1;; y--) {
        const Tile tile = Main::tile(x, y);
        if (!tile.IsLoaded()) {
            return std::nullopt;
        }
        if (tile.active() && Main::tileSolid[tile.type()]) {
            return y;
        }
        if (y - 1 < 10) {
            return y - 1;
        }
    }
}

/// `rank` counts the banners that hang above this one in the same home.
void DrawHouseBanner(int slot, int rank) {
    const NPC& npc = Main::npc[slot];
    const std::optional<int> ceiling = FindCeiling(npc.homeTileX, npc.homeTileY);
    if (!ceiling) {
        return;
    }

    List<int> occupants;
    WorldGen::TownManager.AddOccupantsToList(npc.homeTileX, npc.homeTileY, occupants);
    // The style picks the column of the sheet and the housing category the row: column 1 if the
    // town manager lists this NPC's type as an occupant of the home, column 0 if not.
    const int bannerStyle = occupants.Contains(npc.type) ? 1 : 0;
    const Rectangle frame = Utils::Frame(TextureAssets::HouseBanner, 2, 2, bannerStyle, npc.housingCategory);
    // The distance from the underside of the ceiling tile to the middle of the banner; under a
    // platform the banner sits 8 pixels higher.
    const int drop = Main::tile(npc.homeTileX, *ceiling).type() == TileID::Platforms ? 10 : 18;
    // Each banner above pushes this one down by 26 world pixels, so rank 2 hangs 52 below the
    // first.
    const Vector2 anchor = XNAEmberRunner::AdjustWorldPositionForUI(
        Vector2(npc.homeTileX * kTileSize, (*ceiling + 1) * kTileSize + rank * 26));
    const bool reversed = IsGravityReversed();
    const Vector2 center(anchor.X + 8,
                         reversed ? Main::screenHeight() - anchor.Y - frame.Height + drop + 4 : anchor.Y + drop);

    const SpriteEffects flip = reversed ? SpriteEffects::FlipVertically : SpriteEffects::None;
    const Color light = Lighting::GetColor(npc.homeTileX, *ceiling + 1);
    const int headIndex = TownNPCProfiles::GetHeadIndexSafe(npc);
    const auto& head = TextureAssets::NpcHead[headIndex];
    // Fits the head into 24 pixels without ever enlarging it: a head of 48 by 30 is drawn at 0.5,
    // one of 20 by 18 at 1.
    const float headScale = 24.0f / Max(24, Max(Utils::Width(head), Utils::Height(head)));
    Main::spriteBatch->Draw(TextureAssets::HouseBanner.Value(), center, frame, light, 0, frame.Size() * 0.5f, 1, flip);
    Main::spriteBatch->Draw(head.Value(), center + Vector2(0, reversed ? -2 : 2), std::nullopt, light, 0,
                            Utils::Size(head) * 0.5f, headScale, flip);

    const Rectangle hoverArea(ToInt(center.X) - frame.Width / 2, ToInt(center.Y) - frame.Height / 2, frame.Width + 1,
                              frame.Height - 7);
    if (!hoverArea.Contains(Main::worldMouseX(), Main::worldMouseY())) {
        return;
    }
    Main::MouseText(Lang::GetNPCHouseBannerText(npc, bannerStyle));
    GUIInstance::Active->GUIHousingMenu->NPCHousingHover = headIndex;
    if (Main::worldMouseLeft() && Main::worldMouseLeftRelease()) {
        Main::mouseRightRelease() = false;
        WorldGen::kickOut(slot);
        SoundEngine::PlaySound(SoundID::MenuTick);
    }
}

void DrawNPCHousesInWorld() {
    // Cleared before the banners are drawn, as a banner sets it only when the cursor is over it;
    // the last head hovered would otherwise stay marked.
    GUIInstance::Active->GUIHousingMenu->NPCHousingHover = -1;
    List<int> housed;
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        if (npc.active && npc.townNPC && !npc.homeless && npc.homeTileX > 0 && npc.homeTileY > 0 &&
            npc.type != NPCID::OldMan) {
            housed.Add(slot);
        }
    }
    // The order decides who hangs where. A banner's rank is the number of housemates later in the
    // list, so of three in one home the first gets rank 2, and the last, whose category is the
    // lowest or tied for it, gets rank 0 right under the ceiling.
    housed.Sort([](int a, int b) { return Main::npc[a].housingCategory > Main::npc[b].housingCategory; });

    const auto homeOf = [](int slot) { return Point(Main::npc[slot].homeTileX, Main::npc[slot].homeTileY); };
    for (const int* slot = housed.begin(); slot != housed.end(); slot++) {
        const auto housemates = std::count_if(slot + 1, std::as_const(housed).end(),
                                              [&](int other) { return homeOf(other) == homeOf(*slot); });
        DrawHouseBanner(*slot, static_cast<int>(housemates));
    }
}

bool ShapesTheWorld(const Item& item) {
    const bool paints = item.type == ItemID::Paintbrush || item.type == ItemID::PaintRoller ||
                        item.type == ItemID::SpectrePaintbrush || item.type == ItemID::SpectrePaintRoller;
    // Zero counts as a real tile or wall type here, hence the `>= 0`, whereas a tool power of zero
    // means that the item isn't that tool.
    return !item.IsAir() &&
           (paints || item.createTile >= 0 || item.createWall >= 0 || item.hammer > 0 || item.axe > 0 || item.pick > 0);
}

void DrawRulerPiece(int extra, Vector2 worldPosition, Rectangle source, Color color) {
    const Vector2 position = Main::ReverseGravitySupport(XNAEmberRunner::AdjustWorldPositionForUI(worldPosition), 16);
    Main::spriteBatch->Draw(TextureAssets::Extra[extra].Value(), position, source, color, 0, {},
                            WorldToInterfaceScale());
}

// Needs a batch that is already begun, and leaves a new one open in its place. What was queued so
// far is flushed with its old settings; what is drawn afterwards gets point sampling, which keeps
// pixels hard-edged, and the view's zoom.
void RestartBatchForPixelArt() {
    Main::spriteBatch->End();
    Main::spriteBatch->Begin(SpriteSortMode::Deferred, nullptr, SamplerState::PointClamp, nullptr, nullptr, nullptr,
                             Main::GameViewMatrix.ZoomMatrix());
}

} // namespace

void Main::DrawInterface_7_TownNPCHouseBanners() {
    if (!IsSettingsPageVisible() && IsHousingPageOpen()) {
        DrawGuarded(DrawNPCHousesInWorld);
    }
}

void Main::DrawTileGridOption(bool magnify) {
    GUIInstance& gui = *GUIInstance::Active;
    const Item* selected = gui.GUIInventory->GetSelectedItem();
    if (selected == nullptr || !ShapesTheWorld(*selected)) {
        return;
    }

    const Player& player = Main::LocalPlayer();
    float& alpha = Main::MouseBuildingGridAlpha();
    if (gui.VirtualControllerInputState->SmartDigEnabled() || !Main::MouseShowBuildingGrid() || player.dead ||
        PlayerInput::CursorIsBusy()) {
        // The square isn't drawn on this path, but its alpha still winds down, so after a short
        // break it resumes from what is left. From 0.7 it takes 14 calls to reach 0.
        alpha = Clamp(alpha - 0.05f, 0.0f, 1.0f);
        return;
    }
    // Closes a fifth of the gap to the target on each call. The target is 0.7 at rest, 0.35 at
    // speed 3 and 0 at speed 6, so at rest an alpha of 0 becomes 0.14 and then 0.252.
    alpha = MathHelper::Lerp(alpha, Utils::Remap(player.velocity.Length(), 0, 6, 0.7f, 0), 0.2f);
    if (alpha <= 0) {
        return;
    }

    const Vector2 pointer(Main::worldMouseX(), Main::worldMouseY());
    const Point tile =
        (!magnify && XNAEmberRunner::RenderingUI() ? XNAEmberRunner::AdjustScreenPositionForWorld(pointer)
                                                   : pointer + Main::screenPosition())
            .ToTileCoordinates();
    const Vector2 center(tile.X * kTileSize + 8, tile.Y * kTileSize + 8);
    const auto& square = TextureAssets::CursorRadial;
    Main::spriteBatch->Draw(
        square.Value(), magnify ? center - Main::screenPosition() : XNAEmberRunner::AdjustWorldPositionForUI(center),
        Color::White * (alpha * 0.5f), 0, Utils::Size(square) * 0.5f, magnify ? 1 : WorldToInterfaceScale());
}

void Main::DrawInterface_4_Ruler() {
    enum Piece { EndMark, Rightward, Leftward, Downward, Upward };
    const Player& player = Main::LocalPlayer();
    const float speed = player.velocity.Length();
    if (!player.rulerLine || player.builderAccStatus[Player::BuilderAccToggleIDs::RulerLine] != 0 || speed > 6) {
        return;
    }

    const int reversed = IsGravityReversed() ? 1 : 0;
    const Vector2 pointer = Main::MouseWorld2();
    const Point target(ToInt(pointer.X / kTileSize), ToInt((pointer.Y + 16 * reversed) / kTileSize));
    Point tile(ToInt(player.position.X + player.width / 2) / kTileSize,
               ToInt(player.position.Y + player.height - 2) / kTileSize - reversed);
    // The line starts in the column beside the player, on the pointer's side. With the player in
    // column 100 and the pointer in 105 it starts at 101 and the extent is 4; with the pointer
    // straight above or below, it stays in the player's own column.
    if (target.X != tile.X) {
        tile.X += pointer.X < player.Center().X ? -1 : 1;
    }
    const Point extent(target.X - tile.X, target.Y - tile.Y);
    // Stored before the check for an empty extent, so that a zero length is published too and no
    // old measure lingers.
    Main::rulerLineDisplayValues() = extent;
    if (extent == Point()) {
        return;
    }

    // Full strength below speed 2, then fading evenly: two thirds at speed 4 and one third at
    // speed 6, beyond which nothing is drawn.
    const Color color = kRulerColor * 0.8f * (speed < 2 ? 1 : 1 - (speed - 2) / 6);
    const auto draw = [&](Piece piece) {
        // The piece's number is its row in the sheet, so the order of `Piece` must match the
        // image.
        DrawRulerPiece(ExtrasID::LaserRuler, Vector2(tile.X, tile.Y - reversed) * kTileSize, {0, 16 * piece, 16, 16},
                       color);
    };
    // The line runs along the row first and then up or down the target's column. An extent of (3,
    // -2) gives an end mark, two pieces to the right, an end mark at the corner, one piece up and
    // a last end mark.
    draw(EndMark);
    while (tile.X != target.X) {
        tile.X += SignOf(extent.X);
        draw(tile.X == target.X ? EndMark : extent.X > 0 ? Rightward : Leftward);
    }
    while (tile.Y != target.Y) {
        tile.Y += SignOf(extent.Y);
        draw(tile.Y == target.Y ? EndMark : extent.Y > 0 ? Downward : Upward);
    }
}

void Main::DrawInterface_3_LaserRuler() {
    const Player& player = Main::LocalPlayer();
    if (!player.rulerGrid || player.builderAccStatus[Player::BuilderAccToggleIDs::RulerGrid] != 0) {
        return;
    }

    // While the player is still at the recorded position the factor is 0.7; at a distance of 6 it
    // is down to 0.2, so movement dims the grid without hiding it.
    const float fade = Utils::Remap(Vector2::Distance(player.position, player.shadowPos[2]), 0, 6, 0.7f, 0.2f);
    const Color gridColor = Color(kRulerColor, 0.5f) * 0.4f * fade;
    const Color crossColor = Color(1.0f, 0.8f, 0.9f, 0.5f) * 0.5f * fade;
    const Point first = (Main::screenPosition() - Vector2(50, 50)).ToTileCoordinates();
    const Vector2 origin = Vector2(first.X, first.Y) * kTileSize - Vector2::One;
    const auto& camera = *XNAEmberRunner::_instance->WorldCameraSettings;
    const Point cross(ToInt(Main::MouseWorld2().X / kTileSize) - ToInt(origin.X) / kTileSize,
                      ToInt(Main::MouseWorld2().Y / kTileSize) - ToInt(origin.Y) / kTileSize);

    // The grid starts about 50 pixels before the screen's corner, and the extra 100 make it reach
    // about as far past the opposite edge.
    for (int column = 0; column < (camera._cameraWidth + 100) / kTileSize; column++) {
        for (int row = 0; row < (camera._cameraHeight + 100) / kTileSize; row++) {
            const Vector2 corner = origin + Vector2(column, row) * kTileSize;
            if (column == cross.X || row == cross.Y) {
                // Cells of the cross take two extra pixels for its far edge: 18 by 16 in its
                // column, 16 by 18 in its row, and 16 by 16 where the two meet.
                DrawRulerPiece(ExtrasID::LaserGrid2, corner,
                               {0, 0, row != cross.Y ? 18 : 16, column != cross.X ? 18 : 16}, crossColor);
                continue;
            }

            // The cells beside the cross leave room for its far edge.
            const Point gap(column == cross.X + 1 ? 2 : 0, row == cross.Y + 1 ? 2 : 0);
            // The gap moves the cell and trims its source by the same amount, so the pattern stays
            // aligned: just right of the cross, a cell starts 2 pixels further on and is 14 wide.
            DrawRulerPiece(ExtrasID::LaserGrid2, corner + Vector2(gap.X, gap.Y),
                           {gap.X, gap.Y != 0 ? 2 : 18, 16 - gap.X, 16 - gap.Y}, gridColor);
        }
    }
}

void Main::DrawInterface_19_SignTileBubble() {
    // Reading the flag also clears it, so the bubble shows only for as long as the flag is set
    // anew before each draw.
    if (!std::exchange(Main::signBubble(), false)) {
        return;
    }

    const Player& player = Main::LocalPlayer();
    const Vector2 sign = XNAEmberRunner::AdjustWorldPositionForUI(Vector2(Main::signX(), Main::signY()));
    const bool reversed = player.gravDir != 1;
    const bool mirrored = reversed || player.position.X + player.width < Main::signX();
    // The sprite is placed by its left edge, so a mirrored bubble has to move left by its own
    // width as well as by the 8-pixel gap.
    const Vector2 corner(mirrored ? sign.X - Utils::Width(TextureAssets::Chat2) - 8 : sign.X + 8,
                         reversed ? Main::screenHeight() - sign.Y : sign.Y - 22);
    const SpriteEffects effects = (mirrored ? SpriteEffects::FlipHorizontally : SpriteEffects::None) |
                                  (reversed ? SpriteEffects::FlipVertically : SpriteEffects::None);
    Main::spriteBatch->Draw(TextureAssets::Chat2.Value(), corner, std::nullopt, Colors::AlphaDarken(Color::White),
                            effects);
}

void Main::DrawInterface_1_1_DrawEmoteBubblesInWorld() {
    RestartBatchForPixelArt();
    EmoteBubble::DrawAll(*Main::spriteBatch);
    // The speaker is taken and reset in one step, so one request draws one bubble. The empty mark
    // is -1 because 0 is a valid slot.
    if (const int speaker = std::exchange(Main::currentNPCShowingChatBubble(), -1); speaker != -1) {
        Main::DrawNPCChatBubble(speaker);
    }
}

void Main::DrawInterface_1_2_DrawEntityMarkersInWorld() {
    const Player& player = Main::LocalPlayer();
    if (player.dead || !player.HeldItem().summon || player.MinionAttackTargetNPC < 0 ||
        player.MinionAttackTargetNPC >= Main::maxNPCs) {
        return;
    }

    const NPC& target = Main::npc[player.MinionAttackTargetNPC];
    const auto& camera = *XNAEmberRunner::_instance->WorldCameraSettings;
    // This test comes before the batch is restarted, which spares the flush when the target is
    // gone or off screen.
    if (!target.active || !target.Hitbox().Intersects({ToInt(Main::screenPosition().X), ToInt(Main::screenPosition().Y),
                                                       camera._cameraWidth, camera._cameraHeight})) {
        return;
    }

    RestartBatchForPixelArt();
    const auto& sheet = TextureAssets::Extra[ExtrasID::WhipMarkers];
    // Runs through the four frames at ten a second: at 1.75 seconds the count is 17, which gives
    // frame 1.
    const Rectangle frame = Utils::Frame(sheet, 1, 4, 0, ToInt(Main::GlobalTimeWrappedHourly * 10) % 4, 0, -2);
    Color color = Color::White * 0.7f;
    color.A /= 2;
    Main::spriteBatch->Draw(sheet.Value(),
                            Main::ReverseGravitySupport(XNAEmberRunner::AdjustWorldPositionForUI(target.Center())),
                            frame, color, 0, frame.Size() * 0.5f, 1);
}

} // namespace sod
