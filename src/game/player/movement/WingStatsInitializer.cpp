/*
 * Fills the wing stats table, indexed by wing type, in two passes: a default for each type from 1
 * up to Count, then groups with their own numbers. Each write replaces the whole entry, so the
 * default pass has to come first or it would wipe the groups.
 */
#include "game/player/movement/WingStatsInitializer.h"
#include "content/ids/ArmorSets.h"

namespace sod {

void WingStatsInitializer::Load() {
    namespace Wing = ArmorIDs::Wing;
    // Arguments left out fall back to an acceleration of 1 and no hover. A hover of 10 sets the
    // flag and gives 10 for both the hover speed and its multiplier; the default of -1 clears the
    // flag and leaves the multiplier at 1.
    const auto set = [](std::initializer_list<int> types, int flyTime, float speed, float acceleration = 1,
                        float hover = -1) {
        for (const int type : types) {
            Wing::Sets::Stats[type] = {.FlyTime = flyTime,
                                       .AccRunSpeedOverride = speed,
                                       .AccRunAccelerationMult = acceleration,
                                       .HasDownHoverStats = hover > 0,
                                       .DownHoverSpeedOverride = hover,
                                       .DownHoverAccelerationMult = Max(hover, 1)};
        }
    };

    // Starts at 1, so entry 0 is not written.
    for (int type = 1; type < Wing::Count; type++) {
        set({type}, 150, 7);
    }
    set({Wing::CreativeWings}, 25, 3);
    set({Wing::DemonWings, Wing::AngelWings}, 100, 6.25f);
    set({Wing::Jetpack}, 150, 6.5f);
    set({Wing::FairyWings, Wing::HarpyWings, Wing::FrozenWings, Wing::FinWings}, 130, 6.75f);
    set({Wing::ButterflyWings, Wing::FlameWings, Wing::LeafWings, Wing::BatWings, Wing::BeeWings}, 160, 7.5f);
    set({Wing::BoneWings, Wing::SpectreWings, Wing::BeetleWings, Wing::VuvazazWings}, 170, 7.5f);
    set({Wing::SteampunkWings, Wing::TatteredFairyWings, Wing::SpookyWings, Wing::FestiveWings}, 180, 7.5f);
    set({Wing::Hoverboard}, 170, 6.5f, 1, 10);
    set({Wing::FishronWings}, 180, 8, 2);
    set({Wing::SolarWings, Wing::StardustWings}, 180, 9, 2.5f);
    set({Wing::VortexBooster, Wing::NebulaMantle}, 180, 6.5f, 1.5f, 12);
    set({Wing::ZedidWings}, 150, 7, 2.5f, 12);
    set({Wing::RainbowWings}, 150, 8, 2);
    set({Wing::LongTrailRainbowWings}, 180, 8, 4.5f, 16);
}

} // namespace sod
