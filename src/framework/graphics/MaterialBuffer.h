#pragma once

#include <unordered_map>
#include <vector>

#include "engine/graphics/Material.h"

namespace sod {

class EffectPass;
class Texture2D;

/// A pooled material, owned by whichever list it is in.
struct MaterialEntry {
    /// The free list it returns to.
    std::vector<MaterialEntry>* MaterialList = nullptr;
    engine::MaterialPtr Material;
};
using MaterialEntryList = std::vector<MaterialEntry>;

/// The free materials of one effect pass, by main texture.
class MaterialPartition {
public:
    explicit MaterialPartition(const engine::Material& baseMaterial);

    MaterialEntry GetMaterial(Texture2D* t0, Texture2D* t1, Texture2D* t2, Texture2D* t3);

private:
    engine::ShaderPtr _shader;
    bool HasTexture2;
    bool HasTexture3;
    bool HasTexture4;
    std::unordered_map<int, MaterialEntryList> _free;
};

/// Hands out the active local user's materials, which are made once and reused every frame. Main thread only.
namespace MaterialBuffer {

/// A material of the pass with these textures bound, in use until its list is cleared.
engine::MaterialPtr GetMaterial(const EffectPass& baseEffect, Texture2D* t0, Texture2D* t1, Texture2D* t2,
                                Texture2D* t3);
void SetSecondaryTexture(engine::Material& material, Texture2D* texture);

/// Chooses the list that records the materials handed out; null is the frame's own.
void SetUsedMaterialList(MaterialEntryList* list);
/// Frees the materials of that list.
void ClearInstances();
void Release(MaterialEntryList& entries);
/// Between frames: drops those of a user who has left, and with them their hold on textures.
void DestroyMaterialsOf(int user);
/// Drops every user's materials, and with them their hold on textures. User 0 is active afterwards.
void DestroyMaterials();

} // namespace MaterialBuffer
} // namespace sod
