#include "render/effects/DyeInitializer.h"

#include "game/dyes/GameShaders.h"
#include "game/state/Drawing.h"

namespace sod {

void DyeInitializer::Load() {
    Pending();
    // The rainbow wings and the queen slime mount look these up whenever they are drawn.
    for (const char* name : {"HallowBoss", "QueenSlime"}) {
        GameShaders::Misc.Bind(name, std::make_unique<MiscShaderData>(&Main::PixelShaderRef, name));
    }
    LoadMiscVertexShaders();
}

} // namespace sod
