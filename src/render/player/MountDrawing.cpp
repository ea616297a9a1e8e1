// One layer of the mount that a player rides.
#include "base/utils/Angles.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/MountSets.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/Item.h"
#include "game/mounts/MountEffects.h"
#include "game/state/Colors.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/MountData.h"
#include "game/state/View.h"
#include "render/player/AnimatedTextures.h"
#include "render/player/LayerGeometry.h"
#include "render/player/PlayerDrawHelper.h"

namespace sod {
namespace {

/// Which frame of a sheet a layer shows.
struct SheetFrame {
    // Zero-based row in the sheet, counted from the top.
    int index = 0;
    int count = 1;
    // Height of all `count` rows together. Draw divides it by `count` to get the height of one
    // row, so both must describe the same sheet.
    int sheetHeight = 0;
};

/// The wolf's head follows what its rider does with an item.
int WolfHeadFrame(const Mount& mount, const Player& player) {
    // With no item in use, the head stays in step with the rest of the wolf.
    if (player.itemAnimation < 1) {
        return mount._frame;
    }
    constexpr int kFirstWorking = 1;
    constexpr int kBiting = 3;
    constexpr int kLastWorking = 4;
    const int useStyle = player.HeldItem().useStyle;
    // With an itemAnimationMax of 30, a guitar gives the biting frame for itemAnimation 16 and up;
    // from 15 down, the pose decides as it does for other items.
    if (useStyle == ItemUseStyleID::Guitar && player.itemAnimation > player.itemAnimationMax / 2) {
        return kBiting;
    }
    const int pose = BodyPose(player);
    const int frame = Clamp(pose, kFirstWorking, kLastWorking);
    // The biting frame is kept for the guitar, so a pose of 3 falls back to the mount's own frame,
    // as do pose 0 and rapiers. Poses 1, 2 and 4 pass through, and a pose of 6 is clamped to 4.
    return useStyle == ItemUseStyleID::Rapier || pose == 0 || frame == kBiting ? mount._frame : frame;
}

// Draws a single layer of a mount and is then thrown away. Draw works out the row height, the flip
// and the placement, in that order, and stores them in fields; the helpers for extra pieces read
// those fields, so they give nonsense if called before Draw has filled them. The painter holds
// references to the mount, its data, the draw set and the player, so it must not outlive them.
class MountPainter {
public:
    // Binds _data by dereferencing the mount's data pointer, so the mount must have its data
    // before a painter is made.
    MountPainter(const Mount& mount, PlayerDrawSet& set, int drawType, const Player& player, Color color,
                 SpriteEffects playerEffect, float shadow)
        : _mount(mount), _data(*mount._data), _set(set), _layer(drawType), _player(player), _shadow(shadow),
          _color(color), _playerEffect(playerEffect) {}

    void Draw(Vector2 position);

private:
    bool IsHidden() const;
    Texture2D* Picture() const;
    SheetFrame ChooseFrame() const;
    Color ChooseColor() const;
    Color GlowColor(Color color) const;
    float Rotation() const;
    SpriteEffects Effects() const;
    // Draw adds this to the layer's vertical offset. Pieces that should not move with it, such as
    // the slime's wings, subtract it again.
    int Lift() const { return _mount.PlayerOffset(); }
    // Leaves out the bottom two pixels of a row. With a row height of 50, row 2 starts at y = 100
    // and is 48 pixels tall.
    Rectangle Row(int row) const { return {0, _frameHeight * row, _data.textureWidth, _frameHeight - 2}; }

    void Add(Texture2D* picture, Color color, const SpritePlacement& placement, int shader);
    void Add(Texture2D* picture, Color color, const SpritePlacement& placement) {
        Add(picture, color, placement, Mount::currentShader);
    }
    void AddExtra(int extra, const SpritePlacement& placement, Color color) {
        Add(TextureAssets::Extra[extra].Value(), color, placement);
    }
    void DrawUnder();
    void DrawOver(Color glowColor);
    void DrawFlag();
    void DrawDrillBeams();
    void DrawTrinket();
    void DrawFlare(Color glowColor);

    const Mount& _mount;
    const MountData& _data;
    PlayerDrawSet& _set;
    int _layer;
    const Player& _player;
    float _shadow;
    Color _color;
    SpriteEffects _playerEffect;
    // Draw sets this from Effects(). Everything that goes through Add is flipped by it; the drill
    // beams bypass Add and are not.
    SpriteEffects _effects = SpriteEffects::None;
    // Distance between the tops of two rows, which stays 0 until Draw computes it.
    int _frameHeight = 0;
    /// The layer's own picture; the extra ones are placed from it.
    SpritePlacement _placement;
};

bool MountPainter::IsHidden() const {
    const bool isAfterimage = _shadow != 0;
    switch (_mount.Type()) {
    case MountID::Rudolph:
        // The front layer disappears once the idle time reaches its next mark, while the front
        // extra layer is left out of afterimages.
        return (_layer == Mount::DrawFront && _mount._idleTime >= _mount._idleTimeNext) ||
               (_layer == Mount::DrawFrontExtra && isAfterimage);
    case MountID::Zorirar:
        // The extra layer needs some ability charge and is left out of afterimages; this mount's
        // other layers are not hidden here.
        return _layer == Mount::DrawFrontExtra && (isAfterimage || _mount._abilityCharge == 0);
    default:
        return false;
    }
}

// Null means that the layer has no picture, and Draw then skips the layer together with its extra
// pieces.
Texture2D* MountPainter::Picture() const {
    Texture2D* picture = _data.layers[_layer].picture.Value();
    // The null test comes first, so a layer without a picture stays empty even though the dyed
    // target is shared by all layers. The target is requested on each call, and the plain picture
    // stands in until it is ready.
    if (picture != nullptr && _mount.Type() == MountID::QueenSlime) {
        auto& dyed = Deref(TextureAssets::RenderTargets::QueenSlimeMount);
        dyed.Request();
        return dyed.IsReady() ? dyed.GetTarget() : picture;
    }
    return picture;
}

SheetFrame MountPainter::ChooseFrame() const {
    // For mounts whose layers have sheets of different heights, where the common textureHeight
    // would give wrong rows.
    const int ownHeight = Utils::Height(_data.layers[_layer].picture);
    const bool isExtra = _layer == Mount::DrawBackExtra || _layer == Mount::DrawFrontExtra;
    const int frame = isExtra ? _mount._frameExtra : _mount._frame;
    switch (_mount.Type()) {
    case MountID::Bee:
    case MountID::Santank:
        return {frame, _data.totalFrames, _data.textureHeight};
    case MountID::Zorirar:
        // Here the front layer follows the extra counter too, and just the back layer follows the
        // main one.
        return {_layer == Mount::DrawBack ? _mount._frame : _mount._frameExtra, _data.totalFrames, _data.textureHeight};
    case MountID::GolfCartSomebodySaveMe:
        return {frame, 4, ownHeight};
    case MountID::DiggingMoleMinecart:
        // The extra sheets have six rows and the others three, so an extra sheet 300 pixels high
        // gives rows of 50.
        return {frame, isExtra ? 6 : 3, ownHeight};
    case MountID::Wolf:
        return {isExtra ? WolfHeadFrame(_mount, _player) : _mount._frame, _data.totalFrames, _data.textureHeight};
    default:
        return {_mount._frame, _data.totalFrames, _data.textureHeight};
    }
}

Color MountPainter::ChooseColor() const {
    if (_layer == Mount::DrawFrontExtra) {
        switch (_mount.Type()) {
        case MountID::Rudolph:
            return Color::White;
        case MountID::UFO:
            // Fades with the rider's stealth and again with the afterimage: at stealth 1 and
            // shadow 0.25, the 250 drops to about 187.
            return Color(250, 250, 250, 255) * _player.stealth * (1 - _shadow);
        case MountID::Zorirar:
            // The alpha of 0 also removes this layer's glow picture, because Draw scales the glow
            // by color.A / 255.
            return Color(Color::White * _mount.AbilityCharge(), 0);
        default:
            break;
        }
    }
    return _color;
}

Color MountPainter::GlowColor(Color color) const {
    switch (_mount.Type()) {
    case MountID::MinecartMech:
        return Color(Color::White, 127);
    case MountID::CuteFishron: {
        const Color liquid = Colors::CurrentLiquidColor();
        // A transparent liquid colour means there is no tint to take, so the glow falls back to
        // white.
        const Color glow(liquid == Color::Transparent ? Color::White : liquid, 127);
        // The glow is absent at counter 0, reaches full strength at 60 and stays there.
        return glow * Clamp(_player.MountFishronSpecialCounter / 60, 0, 1);
    }
    case MountID::ShroomMinecart:
        return Color(Color::SkyBlue * 0.5f, 20);
    default:
        // Goes three quarters of the way to white: a channel of 100 becomes about 216, so the glow
        // still darkens a little in poor light.
        return Color::Lerp(color, Color::White, 0.75f);
    }
}

float MountPainter::Rotation() const {
    // The saucer tilts twice as far as its rider.
    if (_mount.Type() == MountID::UFO) {
        return _player.fullRotation;
    }
    if (_mount.Type() == MountID::Drill && _layer == Mount::DrawFrontExtra) {
        // Takes out the rider's rotation, so that turning the whole figure by that angle leaves
        // this part at diodeRotation.
        return _mount._mountSpecificData->diodeRotation - _player.fullRotation;
    }
    if (_mount.Type() == MountID::Drill && _layer == Mount::DrawBack) {
        return _mount._mountSpecificData->outerRingRotation;
    }
    return 0;
}

SpriteEffects MountPainter::Effects() const {
    const auto flippedIf = [](bool flipped) { return flipped ? SpriteEffects::FlipHorizontally : SpriteEffects::None; };
    const int type = _mount.Type();
    if (MountID::Sets::FacePlayersVelocity[type]) {
        // Moving left at -3 while facing right gives a negative product, so the cart is mirrored
        // to face its motion. The exclusive or toggles just the horizontal flip and keeps a
        // vertical one.
        const bool rollsBackwards = _player.velocity.X * _player.direction < 0;
        return _playerEffect ^ flippedIf(rollsBackwards);
    }
    switch (type) {
    case MountID::Minecart:
    case MountID::MinecartWood:
        return flippedIf(_mount._flipDraw);
    case MountID::UFO:
        return SpriteEffects::None;
    case MountID::Drill:
        // Only the front layer is mirrored, and it is mirrored when facing right; the other layers
        // ignore the player's own flip.
        return flippedIf(_layer == Mount::DrawFront && _player.direction == 1);
    default:
        return _playerEffect;
    }
}

void MountPainter::Add(Texture2D* picture, Color color, const SpritePlacement& placement, int shader) {
    // A missing picture is skipped silently, so callers can pass a layer's glow without checking
    // that there is one.
    if (picture != nullptr) {
        DrawData entry(picture, placement.position, placement.source, color, placement.rotation, placement.origin,
                       placement.scale, _effects);
        entry.shader = shader;
        _set.AddDrawData(entry);
    }
}

void MountPainter::DrawFlag() {
    constexpr int kFrames = 8;
    const auto& flag = TextureAssets::Extra[ExtrasID::PirateMinecartFlag];
    // The flag stands 36 pixels to one side of the layer's position and changes sides when the
    // cart is mirrored.
    const int side = HasFlag(_effects, SpriteEffects::FlipHorizontally) ? 36 : -36;
    const Rectangle frame = Utils::Frame(flag, 1, kFrames, 0, _mount._mountSpecificData->flagFrame, 0, -2);
    SpritePlacement placement = _placement.Moved({side, -26}).Showing(frame);
    // The copied placement still has the mount's origin, which does not suit the flag's smaller
    // frame, so the flag is centred instead.
    placement.origin = {frame.Width / 2, frame.Height / 2};
    AddExtra(ExtrasID::PirateMinecartFlag, placement, _color);
}

// Adds the pieces that belong behind the layer's own picture, which is why Draw calls it before
// adding that picture.
void MountPainter::DrawUnder() {
    if (_mount.Type() == MountID::QueenSlime && _layer == Mount::DrawBack) {
        // The placement already includes Lift(), so subtracting it puts the wing 28 pixels below
        // the unlifted point whatever the lift is. Row() cuts the wing sheet with the mount's row
        // height, so the two sheets must have the same layout.
        AddExtra(ExtrasID::QueenSlimeWingBack, _placement.Moved({0, 28 - Lift()}).Showing(Row(_mount._frameExtra)),
                 _color);
    } else if (_mount.Type() == MountID::PirateMinecart && _layer == Mount::DrawFront) {
        DrawFlag();
    }
}

// Gives each beam that has a target two lines, one from each diode. The entries are built here
// rather than through Add because they need ignorePlayerRotation.
void MountPainter::DrawDrillBeams() {
    const MountSpecificData& drill = *_mount._mountSpecificData;
    // Diode positions relative to the layer when diodeRotation is 0; they are turned by that angle
    // below.
    const struct {
        Vector2 diode;
        Color color;
    } lines[] = {{{36, -6}, Color::CornflowerBlue}, {{36, 8}, Color::LightGreen}};
    for (const DrillBeam& beam : drill.beams) {
        if (beam.curTileTarget == Point16::NegativeOne) {
            continue;
        }
        // Moved into screen space, where _placement.position already is, so that the angle and
        // distance between them are right.
        const Vector2 target =
            Point(beam.curTileTarget.X, beam.curTileTarget.Y).ToWorldCoordinates() - Main::screenPosition();
        for (const auto& line : lines) {
            const Vector2 from = _placement.position + line.diode.RotatedBy(ToDouble(drill.diodeRotation));
            // Stretches one pixel to 2 wide and as long as the distance. The length runs along the
            // picture's y axis, hence the quarter turn taken off: for a target straight to the
            // right the angle is 0 and the line is rotated by -90 degrees.
            DrawData entry(TextureAssets::MagicPixel.Value(), from, Rectangle(0, 0, 1, 1),
                           Color(line.color, 128) * 0.5f, from.AngleTo(target) - MathHelper::PiOver2, Vector2::Zero,
                           Vector2(2, from.Distance(target)));
            entry.shader = Mount::currentShader;
            // Both ends are final screen points, so turning the line with the player would pull
            // its far end off the tile.
            entry.ignorePlayerRotation = true;
            _set.AddDrawData(entry);
        }
    }
}

void MountPainter::DrawTrinket() {
    const auto& sheet = TextureAssets::Extra[ExtrasID::WitchBroomTrinket];
    // The sheet has two columns: the first is the trinket itself and the second is its halo.
    const Rectangle frame = Utils::Frame(sheet, 2, 1);
    SpritePlacement trinket = _placement.Moved({_player.direction * 29, -4}).Showing(frame);
    trinket.position = trinket.position.Floor();
    trinket.rotation = MountEffects::GetWitchBroomTrinketRotation(_player);
    // Hangs from the middle of its top edge, so the rotation swings it like a pendulum.
    trinket.origin = {frame.Width / 2, 0};
    AddExtra(ExtrasID::WitchBroomTrinket, trinket, _color);

    // One full cycle takes 75 counts of miscCounter.
    const float pulse = std::cos(_player.miscCounter / 75.0f * MathHelper::TwoPi);
    // The brightness factor moves between 0.3 at pulse -1 and 0.5 at pulse 1.
    const Color glow = Color(80, 70, 40, 0) * (pulse * 0.125f + 0.5f) * 0.8f;
    for (int i = 0; i < 4; i++) {
        // The four copies spread a quarter turn apart by an amount that follows the pulse, and
        // coincide when it is 0. They inherit the trinket's swing and origin.
        SpritePlacement halo = trinket.Moved(QuarterTurn(i) * pulse).Showing(Utils::Frame(sheet, 2, 1, 1));
        halo.position = halo.position.Floor();
        AddExtra(ExtrasID::WitchBroomTrinket, halo, glow);
    }
}

/// The embers of a burning tree flicker, and flare up as it dashes.
void MountPainter::DrawFlare(Color glowColor) {
    // At a dash speed of 10, the flare starts above 9 in either direction.
    const bool dashes = Abs(_player.velocity.X) > _mount.DashSpeed() * 0.9f;
    for (int i = 0; i < 2; i++) {
        // Drawn in a statement of its own because C++ does not fix the order in which constructor
        // arguments are evaluated; this way x takes its random number before y.
        const float x = Main::rand().Next(-10, 11) * 0.1f;
        const Vector2 shake(x, Main::rand().Next(-10, 11) * 0.1f);
        Add(_data.layers[_layer].glow.Value(), dashes ? Color(255, 220, 220, 200) : glowColor,
            _placement.Moved(shake).Showing(Row(3)).Scaled(dashes ? 1.1f : 1));
    }
}

void MountPainter::DrawOver(Color glowColor) {
    switch (_mount.Type()) {
    case MountID::Drill:
        // The beams aim at tiles of the world, so they are left out in the game menu.
        if (_layer == Mount::DrawFrontExtra && !Main::gameMenu()) {
            DrawDrillBeams();
        }
        break;
    case MountID::GolfCartSomebodySaveMe:
        if (_layer == Mount::DrawBackExtra) {
            // Adds the last of the sheet's four rows over the layer, in white whatever the light.
            Add(Picture(), Color(Color::White, 0), _placement.Showing(Row(3)));
        }
        break;
    case MountID::WitchBroom:
        DrawTrinket();
        break;
    case MountID::SpookyWood:
        // Afterimages get no embers.
        if (_shadow == 0) {
            DrawFlare(glowColor);
        }
        break;
    case MountID::QueenSlime:
        // Uses the layer's placement unchanged, source rectangle included, so the saddle's sheet
        // must match the mount's row for row.
        AddExtra(ExtrasID::QueenSlimeSaddle, _placement, _color);
        AddExtra(ExtrasID::QueenSlimeWingFront, _placement.Moved({0, 28 - Lift()}).Showing(Row(_mount._frameExtra)),
                 _color);
        break;
    default:
        break;
    }
}

void MountPainter::Draw(Vector2 position) {
    // Visibility is tested first, so a hidden layer does not even request the slime's render
    // target.
    Texture2D* picture = IsHidden() ? nullptr : Picture();
    if (picture == nullptr) {
        return;
    }
    const SheetFrame frame = ChooseFrame();
    // Must be set before _placement, because Row() reads it; _effects must likewise be set before
    // any piece is added.
    _frameHeight = Div(frame.sheetHeight, frame.count);
    _effects = Effects();
    // The offset is mirrored for a player facing left, except for mounts marked
    // MinecartDirectional, which keep it as it is.
    const int xOffset = _data.xOffset * (_player.direction < 1 && !_data.MinecartDirectional ? -1 : 1);
    const Vector2 offset(_player.width / 2 + xOffset, _player.height / 2 + _data.yOffset + Lift());
    _placement = {(position - Main::screenPosition() + offset).Floor(), Row(frame.index), Rotation(), _mount.Origin()};

    if (_mount.Type() == MountID::CoffinMinecart && _layer == Mount::DrawBack) {
        // The lid takes the place of the back layer's picture, which is not drawn but must exist
        // for the code to get this far.
        const int side = HasFlag(_effects, SpriteEffects::FlipHorizontally) ? 22 : 0;
        AddExtra(ExtrasID::CoffinMinecartLid,
                 _placement.Moved({side, -10}).Showing(Utils::Frame(TextureAssets::Extra[ExtrasID::CoffinMinecartLid])),
                 _color);
        return;
    }

    const Color color = ChooseColor();
    const Color glowColor = GlowColor(color);
    DrawUnder();
    // The slime's picture comes from its dyed render target, so it is added with shader 0 instead
    // of the mount's current one. Its wings and saddle still take the current shader.
    const int shader = _mount.Type() == MountID::QueenSlime
                           ? PlayerDrawHelper::PackShader(0, PlayerDrawHelper::ShaderConfiguration::Misc)
                           : Mount::currentShader;
    Add(picture, color, _placement, shader);
    // Ties the glow to the layer's opacity: an alpha of 128 leaves about half of it.
    Add(_data.layers[_layer].glow.Value(), glowColor * (color.A / 255.0f), _placement);
    DrawOver(glowColor);
}

} // namespace

void Mount::Draw(PlayerDrawSet& drawSet, int drawType, Player& drawPlayer, Vector2 Position, Color drawColor,
                 SpriteEffects playerEffect, float shadow) {
    // The layer number indexes the mount's layer data, so a value outside the four layers draws
    // nothing.
    if (drawType >= DrawBack && drawType <= DrawFrontExtra) {
        MountPainter(*this, drawSet, drawType, drawPlayer, drawColor, playerEffect, shadow).Draw(Position);
    }
}

} // namespace sod
