// What is drawn unlit over a tile: its glow mask, its glow sprite and its outline.
#include "base/utils/Angles.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/TileSets.h"
#include "game/state/Colors.h"
#include "game/state/FrameState.h"
#include "game/state/Hsl.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/TileProperties.h"
#include "game/world/collision/PortalHelper.h"
#include "render/tiles/SmartHighlight.h"
#include "render/tiles/TileDrawInfo.h"
#include "render/tiles/TileDrawTexture.h"

namespace sod {
namespace {

/// Crystals from this column of the sheet on are the glowing kind.
constexpr int kGlowingCrystalFrameX = 324;

/// Conduit plating lights up in every third cycle.
Color ConduitPulse() {
    // One cycle of the phase takes about 79 steps of the counter (6.283 / 0.08), so the plating is
    // lit for 79 steps and dark for about 157.
    const double phase = Main::timeForVisualEffects * 0.08;
    const bool isOn = ToInt(phase / 6.283) % 3 == 1;
    // The cosine is 1 at both ends of a cycle, so the strength starts and ends at 0 and peaks at
    // 0.4 halfway. The light therefore fades in and out without a jump when isOn changes.
    const float strength = isOn ? ToFloat(0.2 - 0.2 * std::cos(phase)) : 0;
    return Color(Vector4(strength, strength, strength, strength));
}

// Picks only the colour; which texture it is laid on is settled in DrawGlowMask. Types without a
// case show their mask in plain white, whatever the light on the tile.
Color GlowMaskColor(const TileDrawInfo& draw) {
    switch (draw.typeCache) {
    case TileID::MeteoriteBrick:
    case TileID::LavaLamp:
        return _meteorGlow;
    case TileID::LavaMoss:
    case TileID::LavaMossBrick:
    case TileID::LavaMossBlock:
        return _lavaMossGlow;
    case TileID::KryptonMoss:
    case TileID::KryptonMossBrick:
    case TileID::KryptonMossBlock:
        return _kryptonMossGlow;
    case TileID::XenonMoss:
    case TileID::XenonMossBrick:
    case TileID::XenonMossBlock:
        return _xenonMossGlow;
    case TileID::ArgonMoss:
    case TileID::ArgonMossBrick:
    case TileID::ArgonMossBlock:
        return _argonMossGlow;
    case TileID::VioletMoss:
    case TileID::VioletMossBrick:
    case TileID::VioletMossBlock:
        return _violetMossGlow;
    case TileID::RainbowMoss:
    case TileID::RainbowMossBrick:
    case TileID::RainbowMossBlock:
        return Main::DiscoColor();
    case TileID::AshGrass:
        // Three quarters of the way from white to the tile's final colour, so this glow still
        // follows the light in part.
        return Color::Lerp(Color::White, draw.finalColor, 0.75f);
    case TileID::CageEnchantedNightcrawler:
        return {250, 250, 250, 200};
    case TileID::Cannon:
        // Frames from 288 on take the second portal colour of the local player, those before it
        // the first.
        return PortalHelper::GetPortalColor(Main::myPlayer(), draw.tileFrameX >= 288 ? 1 : 0);
    case TileID::MartianConduitPlating:
        return ConduitPulse();
    case TileID::Crystals:
        return {255, 255, 255, 100};
    default:
        return Color::White;
    }
}

void DrawCrystalHalo(const TileDrawInfo& draw) {
    // The phase shifts by 0.3 per column and 0.7 per row, so neighbouring crystals differ slightly
    // in hue and the colours appear to travel across a cluster. The hue swings between 0.54 and
    // 0.86.
    const float phase = 0.3f * draw.x + Main::GlobalTimeWrappedHourly * MathHelper::TwoPi * 0.16f + 0.7f * draw.y;
    Color halo = Main::hslToRgb(0.7f + 0.16f * ToFloat(std::sin(ToDouble(phase))), 1, 0.5f);
    // Alpha is halved first and then scaled again with the other channels, so the halo adds more
    // light than it covers.
    halo.A /= 2;
    halo *= 0.3f;

    const SpritePose pose{.position = draw.position,
                          .source = {draw.SheetX(), draw.SheetY() + 72, draw.tileWidth, draw.tileHeight}};
    // Four faint copies, each two pixels away along one axis, a quarter turn apart. They go into
    // spriteBatch, while the crystal's own glow goes into spriteBatch2.
    for (int side = 0; side < 4; side++) {
        pose.Moved(Utils::ToRotationVector2(side * MathHelper::PiOver2) * 2)
            .Draw(draw.spriteBatch, draw.drawTexture, halo, draw.drawEffect);
    }
}

// Settles the texture, the row and the paint in the draw info first, and then draws once in the
// way the tile's shape needs. The changes to the draw info stay in place after the return.
void DrawGlowMask(TileDrawInfo& draw, int mask) {
    const int type = draw.typeCache;
    if (type == TileID::Crystals) {
        // Crystals left of this column get neither a halo nor a glow.
        if (draw.tileFrameX < kGlowingCrystalFrameX) {
            return;
        }
        DrawCrystalHalo(draw);
    } else if (type == TileID::WireBulb || type == TileID::PixelBox) {
        // Their glow is the second row of their own sheet.
        draw.addFrY = 18;
    } else if (TextureAssets::GlowMask.IndexInRange(mask)) {
        // The glow mask replaces the tile's sheet, and the paint effect is dropped with it, so
        // that a painted tile keeps the mask's own colours.
        draw.drawTexture = TextureAssets::GlowMask[mask].Value();
        draw.drawEffect = nullptr;
    }
    if (!draw.drawTexture) {
        return;
    }

    const Color color = GlowMaskColor(draw);
    // Must stay a named object: it has to live until the end of the function to cover whichever of
    // the draws below is taken.
    const PaintScope painted(draw.spriteBatch2, draw.drawEffect);
    if (draw.tileCache.halfBrick()) {
        draw.spriteBatch2.Draw(draw.drawTexture, draw.position, draw.source, color);
    } else if (draw.tileCache.slope() != 0) {
        DrawSlopedSprite(draw, draw.spriteBatch2, color);
    } else {
        draw.spriteBatch2.Draw(draw.drawTexture, draw.position, draw.Source(), color);
    }
}

void DrawOutline(const TileDrawInfo& draw) {
    if (const std::optional<Color> color = GetTileOutlineInfo(draw.x, draw.y, draw.tileLight)) {
        const SpritePose pose{.position = draw.SpriteCorner(),
                              .source = {draw.SheetX(), draw.SheetY(), draw.tileWidth, draw.tileHeight},
                              .effects = draw.tileSpriteEffect};
        pose.Draw(draw.spriteBatch2, TextureAssets::HighlightMask[draw.typeCache].Value(), *color);
    }
}

} // namespace

std::optional<Color> GetTileOutlineInfo(int x, int y, Color tileLight) {
    constexpr int kDarkestOutlined = 11;
    bool actuallySelected = false;
    const int brightness = (tileLight.R + tileLight.G + tileLight.B) / 3;
    // The call comes first because it also fills actuallySelected. The mean is a whole number:
    // channels that sum to 32 give 10 and no outline, while a sum of 33 gives 11 and an outline.
    if (!Main::InSmartCursorHighlightArea(x, y, actuallySelected) || brightness < kDarkestOutlined) {
        return std::nullopt;
    }
    return Colors::GetSelectionGlowColor(actuallySelected, brightness);
}

void DrawTileOverlays(TileDrawInfo& draw) {
    const int type = draw.typeCache;
    // A mask of -1 means no glow at all, so crystals, wire bulbs and pixel boxes also need an
    // entry here, even though they draw from their own sheet.
    if (const int mask = Main::tileGlowMask[type]; mask != -1) {
        DrawGlowMask(draw, mask);
    }
    if (draw.glowTexture) {
        // Platforms place the glow sprite at the tile's position; the others place it at the
        // corner worked out for the sprite.
        const Vector2 position = TileID::Sets::Platforms[type] ? draw.position : draw.SpriteCorner();
        draw.spriteBatch2.Draw(draw.glowTexture, position, draw.glowSourceRect, draw.glowColor, draw.tileSpriteEffect);
    }
    if (TileID::Sets::HasOutlines[type]) {
        DrawOutline(draw);
    }
}

} // namespace sod
