/*
 * Turns tile or world positions into screen positions and puts pictures there through the sprite
 * batch. Portals and the golf ball share one `PlaceIcons`, which holds the map's transform and
 * writes the name of an icon under the pointer into the caller's string. Heads go through
 * `DrawWithOutlines`, which ends the batch the caller began and begins it anew, so whatever is
 * drawn after a head is drawn in another mode. The chest lookup at the end draws nothing and only
 * puts a text together.
 */
#include "interface/map/MapIcons.h"

#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/TileSets.h"
#include "content/localization/Language.h"
#include "framework/graphics/Effect.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/entities/GolfState.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/items/chests/ChestPool.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Palette.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "game/world/tiles/Tile.h"
#include "render/player/HeadRenderers.h"

namespace sod {
namespace {

constexpr int kExitPortalIcon = 173;
constexpr int kHomePortalIcon = 175;
constexpr int kGolfBallIcon = 176;

// The same value goes into all four channels, so a head fades as a whole: 128 gives about half of
// its colour and half of its opacity.
void DrawHead(Texture2D* head, float alpha, float scale, float rotation, SpriteEffects effects, float x, float y) {
    if (head != nullptr) {
        const int channel = ToInt(alpha);
        Main::DrawWithOutlines(head, Vector2(x, y), std::nullopt, Color(channel, channel, channel, channel), rotation,
                               Vector2(head->Width, head->Height) / 2, scale, effects);
    }
}

/// One draw of the icons that mark places of the local player.
struct PlaceIcons {
    /// Gives the icon's place on the screen if it was drawn.
    std::optional<Vector2> Draw(int icon, Vector2 worldPosition, const std::string& name) {
        // From world units to tiles, then to pixels from the map's corner. With `mapTopLeft` 100,
        // scale 2 and offset 50, tile 110 lands at (110 - 100) * 2 + 50 = 70.
        const Point place = ((worldPosition / kTileSize - mapTopLeft) * mapScale + mapX2Y2AndOff).ToPoint();
        // Only the middle is tested, so an icon near the edge may reach over it. Without a
        // rectangle nothing is left out.
        if (mapRect && !mapRect->Contains(place)) {
            return std::nullopt;
        }
        Texture2D& texture = *TextureAssets::Extra[icon].Value();
        const Vector2 size(texture.Width, texture.Height);
        const Vector2 middle(place.X, place.Y);
        spriteBatch.Draw(texture, middle, std::nullopt, Color::White, 0, size / 2, drawScale);

        const Vector2 corner = middle - size / 2 * drawScale;
        const Vector2 extent = size * drawScale;
        const Rectangle area(ToInt(corner.X), ToInt(corner.Y), ToInt(extent.X), ToInt(extent.Y));
        if (area.Contains(Main::MouseScreen().ToPoint())) {
            // Written only on a hit, so the caller's text stays otherwise, and where icons overlap
            // the one drawn last gives the name.
            mouseText = name;
        }
        return middle;
    }

    SpriteBatch& spriteBatch;
    Vector2 mapTopLeft;
    Vector2 mapX2Y2AndOff;
    std::optional<Rectangle> mapRect;
    float mapScale;
    float drawScale;
    std::string& mouseText;
};

void DrawMapIcons_PotionOfReturn(PlaceIcons& icons, int icon, const std::optional<Vector2>& feet, const char* name) {
    if (feet) {
        // Half the player's height is taken off, which lifts the icon from the stored position to
        // the middle of a body standing there.
        icons.Draw(icon, *feet - Vector2(0, Main::LocalPlayer().height / 2), Language::GetTextValue(name));
    }
}

void DrawMapIcons_LastGolfballHit(PlaceIcons& icons) {
    const Projectile* ball = Main::LocalGolfState().GetLastHitBall();
    if (ball == nullptr) {
        return;
    }
    // The icon comes first and gives its rounded middle, so that the ball's own picture lies
    // exactly on top of it. Outside the map neither is drawn.
    if (const std::optional<Vector2> middle = icons.Draw(kGolfBallIcon, ball->Center(), ball->Name())) {
        Main::LoadProjectile(ball->type);
        Texture2D& texture = *TextureAssets::Projectile[ball->type].Value();
        icons.spriteBatch.Draw(texture, *middle, std::nullopt, Color::White, 0,
                               Vector2(texture.Width, texture.Height) / 2, icons.drawScale);
    }
}

} // namespace

void Main::DrawWithOutlines(Texture2D* tex, Vector2 position, std::optional<Rectangle> rect, Color color,
                            float rotation, Vector2 origin, float scale, SpriteEffects effects) {
    // Here the batch is left as it was, neither ended nor begun anew.
    if (tex == nullptr) {
        return;
    }
    SpriteBatch& batch = *spriteBatch;
    const Vector2 middle = Vector2(ToInt(position.X), ToInt(position.Y));
    // Rings are offset by whole pixels: scale 1 gives steps of 2, while scale 0.2 rounds to 0 and
    // hides the rings behind the sprite.
    const float step = ToFloat(Round(scale * 2));
    const float opacity = color.A / 255.0f;
    const auto drawRing = [&](std::span<const Vector2> ring, Color ringColor) {
        for (const Vector2 offset : ring) {
            // Opacity counts twice, so the rings fade faster than the sprite: at alpha 128 they
            // keep about a quarter of their strength.
            batch.Draw(*tex, middle + offset * step, rect, ringColor * opacity * opacity, rotation, origin, scale,
                       effects);
        }
    };

    // Only the shape counts for the rings.
    const auto& passes = Deref(pixelShader()).CurrentTechnique.Passes;
    // What is queued has to go out before the pass changes. The black ring is drawn before the
    // white one and the sprite last, each covering part of what came before.
    batch.End();
    batch.OverloadedEffectPass = passes[1];
    batch.Begin(SpriteSortMode::Deferred, true, false);
    drawRing(kOuterOutlineRing, Color::Black);
    drawRing(kInnerOutlineRing, Color::White);
    batch.End();

    // Otherwise later batches would keep the pass for outlines. In immediate mode each draw goes
    // out at once, so the pass applied after `Begin` holds for the sprite.
    batch.OverloadedEffectPass = nullptr;
    batch.Begin(SpriteSortMode::Immediate, BlendState::AlphaBlend);
    passes[0]->Apply();
    batch.Draw(*tex, middle, rect, color, rotation, origin, scale, effects);
}

void Main::DrawNPCHeadFriendly(float alpha, float headScale, SpriteEffects dir, int npcID, float x, float y) {
    DrawHead(TextureAssets::NpcHead[npcID].Value(), alpha, headScale, 0, dir, x, y);
}

void Main::DrawNPCHeadBoss(float alpha, float headScale, float rotation, SpriteEffects effects, int npcID, float x,
                           float y) {
    DrawHead(TextureAssets::NpcHeadBoss[npcID].Value(), alpha, headScale, rotation, effects, x, y);
}

Color Main::GetPlayerHeadBordersColor(const Player& plr) {
    const Player& user = LocalPlayer();
    // A hostile player without a team is an enemy even to others without one; on a shared team
    // other than 0 he is not.
    const bool enemy = &plr != &user && plr.hostile && (plr.team == 0 || plr.team != user.team);
    return plr.ghost || plr.dead || enemy ? Color::Transparent : teamColor[plr.team];
}

bool Main::DrawPlayerDeathMarker(float X, float Y, float scale, float left, float top, float headScale,
                                 const Player& dead) {
    const float x = (dead.lastDeathPostion.X / kTileSize - left) * scale + X - 10 * scale;
    // The middle bracket lifts the marker by a few pixels less as the map grows: 1.2 at scale 2,
    // none at scale 5.
    const float y = (dead.lastDeathPostion.Y / kTileSize - top) * scale + Y - (2 - scale * 2 / 5) - 10 * scale;
    Texture2D& marker = *TextureAssets::MapDeath.Value();
    spriteBatch->Draw(marker, Vector2(x, y), std::nullopt, Color::White, 0, Vector2(marker.Width, marker.Height) / 2,
                      headScale);

    // The square that answers the pointer has its middle 4 right of and 2 below the marker's, and
    // its edges count. At `headScale` 1 it spans x - 10 to x + 18.
    const Vector2 fromCorner = MouseScreen() - Vector2(x + 4 - 14 * headScale, y + 2 - 14 * headScale);
    const float side = 28 * headScale;
    return fromCorner.X >= 0 && fromCorner.X <= side && fromCorner.Y >= 0 && fromCorner.Y <= side;
}

void Main::DrawMiscMapIcons(SpriteBatch& batch, Vector2 mapTopLeft, Vector2 mapX2Y2AndOff,
                            std::optional<Rectangle> mapRect, float mapScale, float drawScale,
                            std::string& mouseTextString) {
    PlaceIcons icons{batch, mapTopLeft, mapX2Y2AndOff, mapRect, mapScale, drawScale, mouseTextString};
    const Player& user = LocalPlayer();
    DrawMapIcons_PotionOfReturn(icons, kHomePortalIcon, user.PotionOfReturnHomePosition,
                                "GameUI.PotionOfReturnHomePortal");
    DrawMapIcons_PotionOfReturn(icons, kExitPortalIcon, user.PotionOfReturnOriginalUsePosition,
                                "GameUI.PotionOfReturnExitPortal");
    DrawMapIcons_LastGolfballHit(icons);
}

const std::string& StyleName(std::span<const LocalizedText> names, int style) {
    // Negative styles and those past the end fall back to entry 0, so `names` must not be empty.
    return names[style >= 0 && style < std::ssize(names) ? style : 0].Value();
}

std::string Main::DrawMap_FindChestName(std::span<const LocalizedText> chestNames, Tile chestTile, int x, int y,
                                        int fullTileWidth) {
    const int index = Chest::FindChestByGuessing(x, y);
    // The map may still show a chest whose place something else has taken.
    if (index < 0 || !chestTile.active() || !TileID::Sets::BasicChest[chestTile.type()]) {
        return chestNames[0].Value();
    }
    // A frame's column over the width of a whole chest gives its style: 72 / 36 is style 2.
    const std::string& kind = StyleName(chestNames, chestTile.frameX() / fullTileWidth);
    const std::string& name = Main::chest[index]->name;
    return name.empty() ? kind : kind + ": " + name;
}

} // namespace sod
