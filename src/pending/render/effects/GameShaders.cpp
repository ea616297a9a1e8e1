/*
 * Maps any item id to no shader; callers must handle the null result.
 */
#include "render/effects/GameShaders.h"

namespace sod {

ArmorShaderData* ArmorShaderDataSet::GetShaderFromItemId(int) {
    Pending();
    return nullptr;
}

} // namespace sod
