#pragma once

namespace sod {

class ArmorShaderData;

/// The dyes' shaders.
class ArmorShaderDataSet {
public:
    /// Null for an item that is no dye.
    ArmorShaderData* GetShaderFromItemId(int itemId);
};

namespace GameShaders {

inline ArmorShaderDataSet Armor;

} // namespace GameShaders

} // namespace sod
