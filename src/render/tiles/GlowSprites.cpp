// The glowing pictures that go with some styles of furniture and some plants.
#include "content/assets/TextureAssets.h"
#include "content/ids/TextureIDs.h"
#include "content/ids/TileID.h"
#include "game/state/Colors.h"
#include "game/state/Pulses.h"
#include "game/world/light/Lighting.h"
#include "render/tiles/TileDrawData.h"
#include "render/tiles/TileDrawTexture.h"

namespace sod {
namespace {

// Mask indices count from zero, so "no mask" has to be a negative number.
constexpr int kNoMask = -1;

/// A kind of furniture with a martian style that glows, and perhaps a meteorite style right after it.
struct GlowingFurniture {
    // Tells which frame coordinate the style number is read from: Across divides the frame's X,
    // Down divides its Y.
    enum class Styles { Across, Down };

    Styles styles = Styles::Across;
    /// The size of a style along that direction; 0 for other types.
    int styleSize = 0;
    // Counted from zero along the style direction. The style with the next number is taken for the
    // meteorite one, but only if meteorMask is set.
    int martianStyle = 0;
    int martianMask = kNoMask;
    int meteorMask = kNoMask;
    /// Lights glow only when on, which their frames left of this are.
    int litWidth = std::numeric_limits<int>::max();
};

// Types that get no entry keep a styleSize of 0, which AddTileGlow reads as "not in this table".
// An entry therefore needs a size above zero, as AddFurnitureGlow divides by it.
constexpr Array<GlowingFurniture, TileID::Room> MakeFurniture() {
    using namespace GlowMaskID;
    using enum GlowingFurniture::Styles;
    Array<GlowingFurniture, TileID::Room> all;
    // With no meteorite mask given, style 33 of closed doors stays without a glow. Style 32 itself
    // begins at frame Y 32 * 54 = 1728.
    all[TileID::ClosedDoor] = {Down, 54, 32, MartianDoorClosed};
    all[TileID::OpenDoor] = {Down, 54, 32, MartianDoorOpen, MeteorDoorOpen};
    all[TileID::Tables] = {Across, 54, 31, MartianTable, MeteorTable};
    all[TileID::Chairs] = {Down, 40, 32, MartianHoverChair, MeteorChair};
    all[TileID::WorkBenches] = {Across, 36, 27, MartianWorkBench, MeteorWorkbench};
    all[TileID::Platforms] = {Down, 18, 26, MartianPlatform, MeteorPlatform};
    for (const int chest : {TileID::Containers, TileID::FakeContainers, TileID::Containers2, TileID::FakeContainers2}) {
        all[chest] = {Across, 36, 48, MartianChest, MeteorChest};
    }
    // The last number is the lit width: a candle whose frame X is 18 or more is out and gets no
    // glow.
    all[TileID::Candles] = {Down, 22, 26, MartianHoverCandle, kNoMask, 18};
    all[TileID::Chandeliers] = {Down, 54, 33, MartianChandelier, kNoMask, 54};
    all[TileID::HangingLanterns] = {Down, 36, 33, MartianLantern};
    all[TileID::Beds] = {Down, 36, 27, MartianBed, MeteorBed};
    all[TileID::Pianos] = {Across, 54, 26, MartianPiano, MeteorPiano};
    all[TileID::Dressers] = {Across, 54, 24, MartianDresser, MeteorDresser};
    all[TileID::Benches] = {Across, 54, 29, MartianSofa, MeteorSofa};
    all[TileID::Bathtubs] = {Down, 36, 27, MartianBathtub, MeteorBathtub};
    all[TileID::Lamps] = {Down, 54, 27, MartianLamppost};
    all[TileID::Candelabras] = {Down, 36, 27, MartianTableLamp, kNoMask, 36};
    all[TileID::Bookcases] = {Across, 54, 28, MartianHolobookcase, MeteorBookcase};
    all[TileID::GrandfatherClocks] = {Across, 36, 24, MartianAstroClock, MeteorClock};
    all[TileID::Sinks] = {Down, 38, 28, MartianSink, MeteorSink};
    return all;
}

constexpr Array<GlowingFurniture, TileID::Room> kFurniture = MakeFurniture();

// The glow takes its size from the sprite, so tileWidth and tileHeight must be final before this
// is called.
void SetGlow(TileSprite& sprite, Texture2D* texture, Point source, Color color) {
    sprite.glowTexture = texture;
    sprite.glowSourceRect = {source.X, source.Y, sprite.tileWidth, sprite.tileHeight};
    sprite.glowColor = color;
}

void SetGlow(TileSprite& sprite, int mask, Point source, Color color) {
    SetGlow(sprite, TextureAssets::GlowMask[mask].Value(), source, color);
}

// The strength runs from 100 to 250 as martianLight goes from 0 to 1; at 0.5 it is 175. With
// premultiplied blending, the zero alpha adds the light to what lies beneath instead of covering
// it.
Color MartianGlow() {
    const int strength = ToInt(Main::martianLight * 150 + 100);
    return {strength, strength, strength, 0};
}

// Shifts where the sprite is read from for sheets whose styles go on in another band after 1998
// pixels, and sets the few vertical offsets that belong to the same types.
void FollowWrappedSheet(TileSprite& sprite, int type) {
    constexpr int kSheetLimit = 1998;
    switch (type) {
    case TileID::Pianos:
    case TileID::Dressers:
    case TileID::Benches:
        WrapToNextBand(sprite, kSheetLimit, 36);
        break;
    case TileID::Bookcases:
        WrapToNextBand(sprite, kSheetLimit, 72);
        break;
    case TileID::Lamps:
        // A lamp at frame Y 2052 is one limit down, so it is read from Y 54 and 36 pixels further
        // right. Only the offsets change: AddFurnitureGlow still needs the unwrapped tileFrameY to
        // find the style.
        sprite.addFrY -= sprite.tileFrameY / kSheetLimit * kSheetLimit;
        sprite.addFrX += sprite.tileFrameY / kSheetLimit * 36;
        sprite.tileTop += 2;
        break;
    case TileID::GrandfatherClocks:
        sprite.tileTop = 2;
        break;
    default:
        break;
    }
}

// Splits the frame into a style number and a place within that style, as a glow mask holds a
// single style. A chair at frame Y 1338 gives 1338 / 40 = 33, one past the martian 32, so it takes
// the meteorite mask at Y 18.
void AddFurnitureGlow(TileSprite& sprite, const GlowingFurniture& furniture) {
    Point source(sprite.tileFrameX, sprite.tileFrameY);
    int& alongStyles = furniture.styles == GlowingFurniture::Styles::Across ? source.X : source.Y;
    const int style = alongStyles / furniture.styleSize;
    // This writes through the reference into source, so the style has to be worked out before it.
    alongStyles %= furniture.styleSize;

    // A martian light that is out fails here and cannot match the branch below either, so it is
    // left without a glow.
    if (style == furniture.martianStyle && sprite.tileFrameX < furniture.litWidth) {
        SetGlow(sprite, furniture.martianMask, source, MartianGlow());
    } else if (style == furniture.martianStyle + 1 && furniture.meteorMask != kNoMask) {
        SetGlow(sprite, furniture.meteorMask, source, _meteorGlow);
    }
}

void AddMossGlow(TileSprite& sprite) {
    constexpr int kFirstGlowingColumn = 5;
    // The order is that of the moss columns in the sheet, starting at the first glowing one.
    const Array<Color, 6> colors{_lavaMossGlow,  _kryptonMossGlow, _xenonMossGlow,
                                 _argonMossGlow, _violetMossGlow,  Main::DiscoColor()};
    // Frame X 110 is column 5 and gives index 0, the lava moss; 220 gives 5, the disco colour.
    // Columns before the fifth come out negative and are refused by the range check.
    const int moss = sprite.tileFrameX / 22 - kFirstGlowingColumn;
    if (sprite.tileFrameX % 22 == 0 && colors.IndexInRange(moss)) {
        SetGlow(sprite, GlowMaskID::LongLavaMoss, {sprite.tileFrameX, sprite.tileFrameY}, colors[moss]);
    }
}

/// Ash plants smoulder: they are never quite as dark as their surroundings.
Color AshGlow(int x, int y) {
    // A quarter of white always remains: a channel lit at 0 comes out near 64, one at 100 near
    // 139.
    return Color::Lerp(Color::White, Lighting::GetColor(x, y), 0.75f);
}

Color Pulsing(int grey) {
    return Colors::AlphaDarken({grey, grey, grey, 0});
}

} // namespace

// Furniture from the table is dealt with first and returns; other types go through the switch, and
// those it doesn't name keep their glow fields as they were. The type is used as an index, so it
// must lie below TileID::Room.
void AddTileGlow(TileSprite& sprite, int x, int y, int type) {
    if (kFurniture[type].styleSize != 0) {
        // Runs for every style of the type, glowing or not, since the wrapped sheet concerns the
        // plain sprite too.
        FollowWrappedSheet(sprite, type);
        AddFurnitureGlow(sprite, kFurniture[type]);
        return;
    }

    const Point animated(sprite.tileFrameX, sprite.SheetY());
    switch (type) {
    case TileID::LongMoss:
        AddMossGlow(sprite);
        break;
    case TileID::DefendersForge:
        SetGlow(sprite, GlowMaskID::DefendersForge, animated, Color(127, 127, 127, 0));
        break;
    case TileID::PlasmaLamp:
        if (sprite.tileFrameX < 36) {
            SetGlow(sprite, GlowMaskID::PlasmaLamp, animated, Pulsing(200));
        }
        // The glow's source was taken from animated before this, so the reset doesn't move it. It
        // applies to unlit lamps as well.
        sprite.addFrY = 0;
        break;
    case TileID::PinkFairyJar:
    case TileID::GreenFairyJar:
    case TileID::BlueFairyJar:
        // Relies on the three jar masks having consecutive numbers in the same order as the jar
        // types.
        SetGlow(sprite, GlowMaskID::PinkFairyJar + type - TileID::PinkFairyJar, animated, Color::White);
        break;
    case TileID::HellButterflyJar:
        SetGlow(sprite, GlowMaskID::HellButterflyJar, animated, Color(225, 110, 110, 0));
        break;
    case TileID::TreeAsh:
        SetGlow(sprite, GlowMaskID::TreeAsh, animated, Color::White);
        break;
    case TileID::AshPlants:
        SetGlow(sprite, TileSheet(type), sprite.Source().Location(), AshGlow(x, y));
        break;
    case TileID::AshVines:
        SetGlow(sprite, GlowMaskID::AshVines, sprite.Source().Location(), AshGlow(x, y));
        // Must follow SetGlow, which sets the height to the full tileHeight.
        sprite.glowSourceRect.Height -= sprite.halfBrickHeight;
        break;
    case TileID::GlowTulip:
        SetGlow(sprite, GlowMaskID::GlowTulip, animated, Pulsing(255));
        break;
    default:
        break;
    }
}

} // namespace sod
