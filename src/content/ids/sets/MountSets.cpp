#include "content/ids/MountSets.h"

// clang-format off
namespace sod::MountID::Sets {

constexpr Array<bool, Count> Cart = Factory.CreateBoolSet({
    Minecart, MinecartMech, MinecartWood, DesertMinecart, FishMinecart, BeeMinecart, LadybugMinecart, PigronMinecart,
    SunflowerMinecart, HellMinecart, ShroomMinecart, AmethystMinecart, TopazMinecart, SapphireMinecart,
    EmeraldMinecart, RubyMinecart, DiamondMinecart, AmberMinecart, BeetleMinecart, MeowmereMinecart, PartyMinecart,
    PirateMinecart, SteampunkMinecart, CoffinMinecart, DiggingMoleMinecart, FartMinecart, HavenFartMinecart,
});

constexpr Array<bool, Count> FacePlayersVelocity = Factory.CreateBoolSet({
    MinecartMech, DesertMinecart, FishMinecart, BeeMinecart, LadybugMinecart, PigronMinecart, SunflowerMinecart,
    HellMinecart, ShroomMinecart, AmethystMinecart, TopazMinecart, SapphireMinecart, EmeraldMinecart, RubyMinecart,
    DiamondMinecart, AmberMinecart, BeetleMinecart, MeowmereMinecart, PartyMinecart, PirateMinecart,
    SteampunkMinecart, CoffinMinecart, DiggingMoleMinecart, FartMinecart, HavenFartMinecart,
});

} // namespace sod::MountID::Sets
// clang-format on
