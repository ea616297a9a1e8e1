/*
 * Sets up crafting tables indexed by item ID, together with a plain list of workbench IDs. The
 * first four tables are constinit rather than constexpr: they are initialized before any run-time
 * code executes, yet stay writable. Until something writes to them they report no materials and -1
 * for each crafted entry, so a reader that runs too early sees blank data, not an error.
 */
#include "content/ids/ItemSets.h"

// clang-format off
namespace sod::ItemID::Sets {

constinit Array<bool, Count> IsAMaterial{};

constinit Array<int, Count> IsCrafted = Factory.CreateIntSet(-1, {});

constinit Array<int, Count> IsCraftedCrimson = Factory.CreateIntSet(-1, {});

constinit Array<int, Count> IsCraftedCorruption = Factory.CreateIntSet(-1, {});

// A list of IDs, not a table indexed by ID, so membership takes a search. The length is written by
// hand and must change with the entries.
constexpr Array<int, 44> Workbenches = IdList({
    WorkBench, EbonwoodWorkBench, RichMahoganyWorkBench, PearlwoodWorkBench, BorealWoodWorkBench, BoneWorkBench,
    CactusWorkBench, FleshWorkBench, MushroomWorkBench, SlimeWorkBench, ShadewoodWorkBench, LihzahrdWorkBench,
    BlueDungeonWorkBench, GreenDungeonWorkBench, PinkDungeonWorkBench, ObsidianWorkBench, GothicWorkBench,
    PumpkinWorkBench, SpookyWorkBench, DynastyWorkBench, HoneyWorkBench, FrozenWorkBench, SteampunkWorkBench,
    PalmWoodWorkBench, SkywareWorkbench, GlassWorkBench, LivingWoodWorkBench, MartianWorkBench, MeteoriteWorkBench,
    MarbleWorkBench, GraniteWorkBench, CrystalWorkbench, GoldenWorkbench, SpiderWorkbench, LesionWorkbench,
    SolarWorkbench, VortexWorkbench, NebulaWorkbench, StardustWorkbench, SandstoneWorkbench, BambooWorkbench,
    CoralWorkbench, BalloonWorkbench, AshWoodWorkbench,
});

} // namespace sod::ItemID::Sets
// clang-format on
