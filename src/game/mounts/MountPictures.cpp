#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/MountID.h"
#include "content/ids/TextureIDs.h"
#include "game/state/MountData.h"

namespace sod {
namespace {

using TextureAssets::Extra;
using TextureAssets::GlowMask;

struct Pictures {
    MountPicture back{};
    MountPicture backExtra{};
    MountPicture front{};
    MountPicture frontExtra{};
};

void Measure(MountData& mount, const Asset<Texture2D>& sheet) {
    mount.textureWidth = Utils::Width(sheet);
    mount.textureHeight = Utils::Height(sheet);
}

void Show(MountData& mount, const Pictures& pictures) {
    mount.layers = {pictures.back, pictures.backExtra, pictures.front, pictures.frontExtra};
    Measure(mount, pictures.back.picture.IsEmpty() ? pictures.front.picture : pictures.back.picture);
}

void ShowSteeds(Array<MountData, MountID::Count>& mounts) {
    using namespace TextureAssets;
    Show(mounts[MountID::Rudolph],
         {.back = {RudolphMount[0]}, .front = {RudolphMount[1]}, .frontExtra = {RudolphMount[2]}});
    Show(mounts[MountID::Bunny], {.back = {BunnyMount}});
    Show(mounts[MountID::Pigron], {.back = {PigronMount}});
    Show(mounts[MountID::Slime], {.back = {SlimeMount}});
    Show(mounts[MountID::Turtle], {.back = {TurtleMount}});
    Show(mounts[MountID::Bee], {.back = {BeeMount[0]}, .backExtra = {BeeMount[1]}});
    Show(mounts[MountID::UFO], {.front = {UfoMount[0]}, .frontExtra = {UfoMount[1]}});
    Show(mounts[MountID::Drill], {.back = {DrillMount[0], DrillMount[3]},
                                  .front = {DrillMount[1], DrillMount[4]},
                                  .frontExtra = {DrillMount[2], DrillMount[5]}});
    Measure(mounts[MountID::Drill], DrillMount[1]);
    Show(mounts[MountID::Zorirar],
         {.back = {ZorirarMount[0]}, .front = {ZorirarMount[1]}, .frontExtra = {ZorirarMount[2]}});
    Show(mounts[MountID::Unicorn], {.back = {UnicornMount}});
    Show(mounts[MountID::CuteFishron], {.back = {CuteFishronMount[0], CuteFishronMount[1]}});
    Show(mounts[MountID::Basilisk], {.back = {BasiliskMount}});
    Show(mounts[MountID::GolfCartSomebodySaveMe],
         {.back = {Extra[ExtrasID::GolfCartWheels]}, .backExtra = {Extra[ExtrasID::GolfCartBody]}});
    Measure(mounts[MountID::GolfCartSomebodySaveMe], Extra[ExtrasID::GolfCartBody]);
}

void ShowLaterSteeds(Array<MountData, MountID::Count>& mounts) {
    Show(mounts[MountID::WitchBroom], {.back = {Extra[ExtrasID::WitchBroom]}});
    Show(mounts[MountID::Flamingo], {.back = {Extra[ExtrasID::FlamingoMount]}});
    Show(mounts[MountID::PaintedHorse], {.back = {Extra[ExtrasID::PaintedHorseMount]}});
    Show(mounts[MountID::MajesticHorse], {.back = {Extra[ExtrasID::MajesticHorseMount]}});
    Show(mounts[MountID::DarkHorse], {.back = {Extra[ExtrasID::DarkHorseMount]}});
    Show(mounts[MountID::PogoStick], {.front = {Extra[ExtrasID::PogoStickMount]}});
    Show(mounts[MountID::PirateShip], {.front = {Extra[ExtrasID::PirateShipMount]}});
    Show(mounts[MountID::SpookyWood],
         {.back = {Extra[ExtrasID::SpookyWoodMount], GlowMask[GlowMaskID::SpookyWoodMount]}});
    Show(mounts[MountID::Santank],
         {.front = {Extra[ExtrasID::SantankMount]}, .frontExtra = {Extra[ExtrasID::SantankMount]}});
    Show(mounts[MountID::WallOfFleshGoat],
         {.back = {Extra[ExtrasID::WallOfFleshGoatMount], GlowMask[GlowMaskID::WallOfFleshGoatMount]}});
    Show(mounts[MountID::DarkMageBook], {.back = {Extra[ExtrasID::DarkMageBookMount]}});
    Show(mounts[MountID::LavaShark], {.back = {Extra[ExtrasID::LavaSharkMount], GlowMask[GlowMaskID::LavaSharkMount]}});
    Show(mounts[MountID::QueenSlime], {.back = {Extra[ExtrasID::QueenSlimeMount]}});
    Show(mounts[MountID::Wolf],
         {.front = {Extra[ExtrasID::WolfMountBody]}, .frontExtra = {Extra[ExtrasID::WolfMountHead]}});
}

void ShowMinecarts(Array<MountData, MountID::Count>& mounts) {
    using namespace TextureAssets;
    const struct {
        int type;
        const Asset<Texture2D>& sheet;
    } carts[] = {
        {MountID::Minecart, MinecartMount},
        {MountID::MinecartWood, MinecartWoodMount},
        {MountID::DesertMinecart, DesertMinecartMount},
        {MountID::FishMinecart, FishMinecartMount},
        {MountID::BeeMinecart, Extra[ExtrasID::BeeMinecart]},
        {MountID::LadybugMinecart, Extra[ExtrasID::LadybugMinecart]},
        {MountID::PigronMinecart, Extra[ExtrasID::PigronMinecart]},
        {MountID::SunflowerMinecart, Extra[ExtrasID::SunflowerMinecart]},
        {MountID::HellMinecart, Extra[ExtrasID::HellMinecart]},
        {MountID::AmethystMinecart, Extra[ExtrasID::AmethystMinecart]},
        {MountID::TopazMinecart, Extra[ExtrasID::TopazMinecart]},
        {MountID::SapphireMinecart, Extra[ExtrasID::SapphireMinecart]},
        {MountID::EmeraldMinecart, Extra[ExtrasID::EmeraldMinecart]},
        {MountID::RubyMinecart, Extra[ExtrasID::RubyMinecart]},
        {MountID::DiamondMinecart, Extra[ExtrasID::DiamondMinecart]},
        {MountID::AmberMinecart, Extra[ExtrasID::AmberMinecart]},
        {MountID::BeetleMinecart, Extra[ExtrasID::BeetleMinecart]},
        {MountID::MeowmereMinecart, Extra[ExtrasID::MeowmereMinecart]},
        {MountID::PartyMinecart, Extra[ExtrasID::PartyMinecart]},
        {MountID::PirateMinecart, Extra[ExtrasID::PirateMinecart]},
        {MountID::SteampunkMinecart, Extra[ExtrasID::SteampunkMinecart]},
        {MountID::FartMinecart, Extra[ExtrasID::FartMinecart]},
        {MountID::HavenFartMinecart, Extra[ExtrasID::HavenFartMinecart]},
    };
    for (const auto& cart : carts) {
        Show(mounts[cart.type], {.front = {cart.sheet}});
    }

    Show(mounts[MountID::MinecartMech], {.front = {MinecartMechMount[0], MinecartMechMount[1]}});
    Show(mounts[MountID::ShroomMinecart],
         {.front = {Extra[ExtrasID::ShroomMinecart], Extra[ExtrasID::ShroomMinecartGlow]}});
    // Its rider sits in it: the lid is behind them and the box before them.
    Show(mounts[MountID::CoffinMinecart],
         {.back = {Extra[ExtrasID::CoffinMinecart]}, .front = {Extra[ExtrasID::CoffinMinecart]}});
    Show(mounts[MountID::DiggingMoleMinecart],
         {.front = {Extra[ExtrasID::DiggingMoleMinecart]}, .frontExtra = {Extra[ExtrasID::DiggingMoleMinecartArm]}});
}

} // namespace

void AssignMountPictures(Array<MountData, MountID::Count>& mounts) {
    ShowSteeds(mounts);
    ShowLaterSteeds(mounts);
    ShowMinecarts(mounts);
}

} // namespace sod
