#pragma once

#include "content/ids/BuffID.h"
#include "content/ids/MountID.h"

namespace sod {

/// What rides on tracks. Each cart has a buff for either way that its rider may face.
struct MinecartKind {
    int mount;
    int buffToLeft;
    int buffToRight;
    /// It has a front: it is mirrored with its rider, and not by its speed.
    bool hasFront = false;
};

inline constexpr MinecartKind kMinecartKinds[] = {
    {MountID::Minecart, BuffID::MinecartLeft, BuffID::MinecartRight, true},
    {MountID::MinecartMech, BuffID::MinecartLeftMech, BuffID::MinecartRightMech},
    {MountID::MinecartWood, BuffID::MinecartLeftWood, BuffID::MinecartRightWood, true},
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
    {MountID::FartMinecart, BuffID::FartMinecartLeft, BuffID::FartMinecartRight},
    {MountID::HavenFartMinecart, BuffID::HavenFartMinecartLeft, BuffID::HavenFartMinecartRight},
};

} // namespace sod
