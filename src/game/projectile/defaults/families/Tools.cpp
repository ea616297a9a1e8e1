// Hooks, bobbers, and the other projectiles that do a job instead of harm.
#include "game/projectile/defaults/Rows.h"

#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"

namespace sod::ProjectileDefaults {
namespace {

using namespace ProjectileID;

// clang-format off
void AddGear(Catalogue& table) {
    // A hook finds its hold itself.
    table.AddFamily(Style::Hook,
                    {.is = kFriendly | kThroughTiles | kImportant, .size = 18, .life = 36000, .hits = kUnlimited}, {
        {{Hook, IvyWhip, Web, GemHookAmethyst, GemHookTopaz, GemHookSapphire, GemHookEmerald, GemHookRuby,
          GemHookDiamond, SkeletronHand, BatHook, WoodHook, CandyCaneHook, FishHook, SlimeHook, TrackHook, TendonHook,
          ThornHook, WormHook, LunarHookSolar, LunarHookVortex, LunarHookNebula, LunarHookStardust, StaticHook,
          AmberHook, SquirrelHook}},
        {{DualHookBlue, DualHookRed, ChristmasHook, AntiGravityHook, IlluminantHook}, {.light = 0.4f}},
        {{QueenSlimeHook}, {.updates = 3}},
    });

    // Each glowing bobber has its own row because a row can hold one glow mask. The light of 1 is
    // repeated in each instead of moving to the family, where the plain bobbers of the first row
    // would pick it up too.
    table.AddFamily(Style::Bobber, {.is = kBobber | kImportant, .size = 14, .hits = kUnlimited}, {
        {{BobberWooden, BobberReinforced, BobberFiberglass, BobberFisherOfSouls, BobberGolden, BobberMechanics,
          BobbersittingDuck, BobberFleshcatcher, BobberHotline, BobberBloody, BobberScarab, FishingBobber}},
        {{FishingBobberGlowingStar}, {.light = 1, .glow = GlowMaskID::FishingBobberGlowingStar}},
        {{FishingBobberGlowingLava}, {.light = 1, .glow = GlowMaskID::FishingBobberGlowingLava}},
        {{FishingBobberGlowingKrypton}, {.light = 1, .glow = GlowMaskID::FishingBobberGlowingKrypton}},
        {{FishingBobberGlowingXenon}, {.light = 1, .glow = GlowMaskID::FishingBobberGlowingXenon}},
        {{FishingBobberGlowingArgon}, {.light = 1, .glow = GlowMaskID::FishingBobberGlowingArgon}},
        {{FishingBobberGlowingViolet}, {.light = 1, .glow = GlowMaskID::FishingBobberGlowingViolet}},
        {{FishingBobberGlowingRainbow}, {.light = 1, .glow = GlowMaskID::FishingBobberGlowingRainbow}},
    });

    // The longest life in these tables, 86400 against 36000 for a hook.
    table.Add(Style::Chum, {ChumBucket}, {.is = kFriendly, .size = 12, .life = 86400, .hits = kUnlimited});
    // Not kFriendly, unlike the gate below, though both pass through tiles and are kImportant.
    table.Add(Style::SnakeCoil, {MysticSnakeCoil},
              {.is = kThroughTiles | kIgnoresWater | kImportant, .size = 16, .life = 36000, .hits = kUnlimited,
               .alpha = 255});
    // The gate is separate from the PortalGun that is registered with the held weapons; it has a
    // life of its own, 18000.
    table.Add(Style::PortalGate, {PortalGunGate},
              {.is = kFriendly | kThroughTiles | kIgnoresWater | kImportant, .size = 40, .life = 18000,
               .hits = kUnlimited, .alpha = 255});
    // Has nothing in common with Style::Kite: it is kHidden, passes through tiles and sets no
    // updates.
    table.Add(Style::WireKite, {WireKite},
              {.is = kFriendly | kThroughTiles | kIgnoresWater | kHidden, .size = 18, .hits = kUnlimited});
    table.Add(Style::Drone, {VaskelsDrone}, {.is = kFriendly, .size = 12, .hits = kUnlimited});

    // The sights and guns of mounts.
    table.Add(Style::Crosshair, {ZorirarLaserCrosshair, DrillMountCrosshair},
              {.is = kThroughTiles | kIgnoresWater, .size = 16, .hits = kUnlimited});
    // The updates of 100 are the highest in these tables, paired with a size of only 4. Tiles can
    // matter to it, as kThroughTiles is left out.
    table.Add(Style::MountLaser, {ZorirarLaserFriendly},
              {.is = kFriendly | kIgnoresWater, .size = 4, .hits = kUnlimited, .updates = 100});
    // Uses the general StraightFlyer style through Add, since a single id needs no family. It
    // differs from ZorirarLaserFriendly in style as well as in its updates of 2.
    table.Add(Style::StraightFlyer, {ZorirarLaser},
              {.is = kFriendly | kIgnoresWater, .size = 6, .alpha = 255, .updates = 2});
}

void AddTownsfolk(Catalogue& table) {
    table.Add(Style::StraightFlyer, {ClothiersCurse}, {.is = kFriendly, .size = 26, .hits = 3, .alpha = 255});
    table.Add(Style::MechanicWrench, {MechanicWrench}, {.is = kFriendly, .size = 14, .hits = kUnlimited});
    // NurseSyringeHurt is not here but among the thrown flasks, so the two syringes share neither
    // style nor values.
    table.Add(Style::HealingSyringe, {NurseSyringeHeal}, {.is = kFriendly, .size = 8, .hits = 3});
    table.Add(Style::DryadsWard, {DryadsWardCircle},
              {.is = kFriendly | kThroughTiles | kIgnoresWater, .size = 26, .hits = kUnlimited, .alpha = 255});

    // No flags in the family, as each row takes a different side: TruffleSpore is kFriendly,
    // DandelionSeed is kHostile and RainbowCrystalExplosion is neither. DandelionSeed's alpha of 0
    // has to be written out, or it would get 255.
    table.AddFamily(Style::DriftingSpore, {.size = 14, .alpha = 255}, {
        {{TruffleSpore}, {.is = kFriendly | kThroughTiles | kIgnoresWater, .life = 900, .hits = 3}},
        {{RainbowCrystalExplosion}, {.is = kThroughTiles | kIgnoresWater, .hits = kUnlimited, .typeCooldown = -1}},
        {{DandelionSeed}, {.is = kHostile, .size = 6, .alpha = 0}},
    });

    // Both colours share one entry, so their short life of 18 is changed together.
    table.Add(Style::ZoologistStrike, {ZoologistStrikeGreen, ZoologistStrikeRed},
              {.is = kFriendly | kThroughTiles | kIgnoresWater | kOwnDirection, .size = 32, .life = 18,
               .hits = kUnlimited});
    // The only box here given by two numbers, 240 by 104.
    table.Add(Style::Jumino, {JuminoStardropAnimation},
              {.is = kFriendly | kThroughTiles, .size = Size(240, 104), .hits = kUnlimited, .alpha = 255});
    table.Add(Style::Toilet, {ToiletEffect}, {.is = kThroughTiles, .size = 2, .hits = kUnlimited, .alpha = 255});
}
// clang-format on

} // namespace

// Both helpers fill the same table and do not depend on each other's entries.
void AddTools(Catalogue& table) {
    AddGear(table);
    AddTownsfolk(table);
}

} // namespace sod::ProjectileDefaults
