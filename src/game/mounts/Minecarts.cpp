#include "game/audio/SoundEngine.h"
#include "game/mounts/MountCallbacks.h"
#include "game/mounts/MountTable.h"

namespace sod {
namespace {

constexpr int kLift = 8;

MountData SetAsMinecart(int buffToLeft, int buffToRight, int verticalOffset = 0, int playerVerticalOffset = 0) {
    const int lift = playerVerticalOffset - verticalOffset + kLift;
    return {.buff = buffToLeft,
            .extraBuff = buffToRight,
            .spawnDust = DustID::YellowSpark,
            .heightBoost = 10,
            .runSpeed = 13,
            .dashSpeed = 13,
            .acceleration = 0.04f,
            .jumpHeight = 15,
            .jumpSpeed = 5.15f,
            .fallDamage = 1,
            .blockExtraJumps = true,
            .Minecart = true,
            .xOffset = 1,
            .yOffset = 13 + verticalOffset,
            .bodyFrame = 3,
            .playerHeadOffset = 14,
            .playerYOffsets = {lift, lift, lift},
            .totalFrames = 3,
            .standing = {0, 1, 12},
            .running = {0, 3, 12}};
}

void PlayMeow(Vector2 position, int width, int height, int style) {
    SoundEngine::PlaySound(SoundID::Meowmere, ToInt(position.X) + width / 2, ToInt(position.Y) + height / 2, style);
}

void MeowcartLandingSound(Player& /*player*/, Vector2 position, int width, int height) {
    PlayMeow(position, width, height, 5);
}

void MeowcartBumperSound(Player& /*player*/, Vector2 position, int width, int height) {
    PlayMeow(position, width, height, 3);
}

MountData WhoopeeCart(int buffToLeft, int buffToRight, void (*gas)(Vector2)) {
    namespace Hooks = DelegateMethods::Minecart;
    MountData cart = SetAsMinecart(buffToLeft, buffToRight, -10, -8);
    cart.spawnDust = DustID::WaterDrop;
    cart.delegations.MinecartDust = gas;
    cart.delegations.MinecartJumpingSound = Hooks::JumpingSoundFart;
    cart.delegations.MinecartLandingSound = Hooks::LandingSoundFart;
    cart.delegations.MinecartBumperSound = Hooks::BumperSoundFart;
    return cart;
}

void AdjustCarts(Array<MountData, MountID::Count>& mounts) {
    mounts[MountID::Minecart].MinecartDirectional = true;

    MountData& wood = mounts[MountID::MinecartWood];
    wood.MinecartDirectional = true;
    wood.runSpeed = 10;
    wood.dashSpeed = 10;
    wood.acceleration = 0.03f;
    wood.jumpHeight = 12;

    MountData& mech = mounts[MountID::MinecartMech];
    mech.heightBoost = 12;
    mech.xOffset = -1;
    mech.yOffset = 11;
    mech.playerYOffsets = {9, 9, 9};
    mech.delegations.MinecartDust = DelegateMethods::Minecart::SparksMech;

    MountData& mole = mounts[MountID::DiggingMoleMinecart];
    mole.yOffset -= 2;
    mole.runSpeed = 6;
    mole.dashSpeed = 6;
    mole.acceleration = 0.02f;

    MountDelegatesData& cat = mounts[MountID::MeowmereMinecart].delegations;
    cat.MinecartDust = DelegateMethods::Minecart::SparksMeow;
    cat.MinecartLandingSound = MeowcartLandingSound;
    cat.MinecartBumperSound = MeowcartBumperSound;
}

} // namespace

void FillMinecarts(Array<MountData, MountID::Count>& mounts) {
    static constexpr struct {
        int type;
        int buffToLeft;
        int buffToRight;
    } kCarts[] = {
        {MountID::Minecart, BuffID::MinecartLeft, BuffID::MinecartRight},
        {MountID::MinecartMech, BuffID::MinecartLeftMech, BuffID::MinecartRightMech},
        {MountID::MinecartWood, BuffID::MinecartLeftWood, BuffID::MinecartRightWood},
        {MountID::DesertMinecart, BuffID::DesertMinecartLeft, BuffID::DesertMinecartRight},
        {MountID::FishMinecart, BuffID::FishMinecartLeft, BuffID::FishMinecartRight},
        {MountID::BeeMinecart, BuffID::BeeMinecartLeft, BuffID::BeeMinecartRight},
        {MountID::LadybugMinecart, BuffID::LadybugMinecartLeft, BuffID::LadybugMinecartRight},
        {MountID::PigronMinecart, BuffID::PigronMinecartLeft, BuffID::PigronMinecartRight},
        {MountID::SunflowerMinecart, BuffID::SunflowerMinecartLeft, BuffID::SunflowerMinecartRight},
        {MountID::HellMinecart, BuffID::HellMinecartLeft, BuffID::HellMinecartRight},
        {MountID::ShroomMinecart, BuffID::ShroomMinecartLeft, BuffID::ShroomMinecartRight},
        {MountID::AmethystMinecart, BuffID::AmethystMinecartLeft, BuffID::AmethystMinecartRight},
        {MountID::TopazMinecart, BuffID::TopazMinecartLeft, BuffID::TopazMinecartRight},
        {MountID::SapphireMinecart, BuffID::SapphireMinecartLeft, BuffID::SapphireMinecartRight},
        {MountID::EmeraldMinecart, BuffID::EmeraldMinecartLeft, BuffID::EmeraldMinecartRight},
        {MountID::RubyMinecart, BuffID::RubyMinecartLeft, BuffID::RubyMinecartRight},
        {MountID::DiamondMinecart, BuffID::DiamondMinecartLeft, BuffID::DiamondMinecartRight},
        {MountID::AmberMinecart, BuffID::AmberMinecartLeft, BuffID::AmberMinecartRight},
        {MountID::BeetleMinecart, BuffID::BeetleMinecartLeft, BuffID::BeetleMinecartRight},
        {MountID::MeowmereMinecart, BuffID::MeowmereMinecartLeft, BuffID::MeowmereMinecartRight},
        {MountID::PartyMinecart, BuffID::PartyMinecartLeft, BuffID::PartyMinecartRight},
        {MountID::PirateMinecart, BuffID::PirateMinecartLeft, BuffID::PirateMinecartRight},
        {MountID::SteampunkMinecart, BuffID::SteampunkMinecartLeft, BuffID::SteampunkMinecartRight},
        {MountID::CoffinMinecart, BuffID::CoffinMinecartLeft, BuffID::CoffinMinecartRight},
        {MountID::DiggingMoleMinecart, BuffID::DiggingMoleMinecartLeft, BuffID::DiggingMoleMinecartRight},
    };
    for (const auto& cart : kCarts) {
        mounts[cart.type] = SetAsMinecart(cart.buffToLeft, cart.buffToRight);
    }
    AdjustCarts(mounts);

    mounts[MountID::FartMinecart] =
        WhoopeeCart(BuffID::FartMinecartLeft, BuffID::FartMinecartRight, DelegateMethods::Minecart::SparksFart);
    mounts[MountID::HavenFartMinecart] = WhoopeeCart(BuffID::HavenFartMinecartLeft, BuffID::HavenFartMinecartRight,
                                                     DelegateMethods::Minecart::SparksHavenFart);
}

} // namespace sod
