#include "render/effects/DyeInitializer.h"

#include "game/dyes/GameShaders.h"
#include "game/state/Drawing.h"

namespace sod {

void DyeInitializer::Load() {
    Pending();
    // The rainbow wings, the queen slime mount, the pillars' shields and the rainbow town slime look these up whenever
    // they are drawn.
    for (const char* name : {"HallowBoss", "QueenSlime", "ForceField", "RainbowTownSlime", "RainbowTownSlimeOutline"}) {
        GameShaders::Misc.Bind(name, std::make_unique<MiscShaderData>(&Main::PixelShaderRef, name));
    }
    LoadMiscVertexShaders();
}

} // namespace sod
