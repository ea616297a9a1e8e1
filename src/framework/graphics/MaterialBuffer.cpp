/*
 * Pools materials for each local user, so that drawing reuses them instead of making new ones.
 * GetMaterial finds the partition of the pass, takes a free material for the main texture or
 * creates one, and records it in the used list. Release sends each entry back to the free list it
 * came from, which makes it available again. Textures other than the main one, and the trimming,
 * are set at each handing out, since a reused material still carries what its last use left.
 */
#include "framework/graphics/MaterialBuffer.h"

#include "framework/graphics/BatchingHost.h"
#include "framework/graphics/Effect.h"
#include "framework/graphics/PlayerBatchBuffers.h"
#include "framework/graphics/SpriteBatchItem.h"

namespace sod {
namespace {

constexpr int kNoMainTexture = -1;

struct PropertyIds {
    engine::PropertyId main = engine::PropertyToId("_MainTex");
    engine::PropertyId alpha = engine::PropertyToId("_MainAlphaTex");
    engine::PropertyId palette = engine::PropertyToId("_MainPalTex");
    engine::PropertyId paletteScale = engine::PropertyToId("_palScaleSize");
    engine::PropertyId second = engine::PropertyToId("_SecondaryTex");
    engine::PropertyId third = engine::PropertyToId("_ThirdTex");
    engine::PropertyId fourth = engine::PropertyToId("_ForthTex");
    engine::PropertyId trimMin = engine::PropertyToId("_TrimMin");
    engine::PropertyId trimMax = engine::PropertyToId("_TrimMax");
    engine::Keyword trimming = engine::KeywordOf("_USE_TRIMMING");
};

// The ids are looked up on the first call and kept from then on.
const PropertyIds& Ids() {
    static const PropertyIds ids;
    return ids;
}

// The square root of the listed palette widths, so 256 colours give 16; any other width gives 1.
float PaletteScale(int paletteWidth) {
    switch (paletteWidth) {
    case 4:
        return 2;
    case 16:
        return 4;
    case 64:
        return 8;
    case 256:
        return 16;
    default:
        return 1;
    }
}

/// The shader variant that puts a texture's layers together, or null for a plain texture.
const char* LayersKeyword(const engine::Texture* alpha, const engine::Texture* palette) {
    // Having both layers must be tested first, or the palette branch below would take these
    // textures too.
    if (palette && alpha) {
        return "_MAIN_USE_PAL_A8";
    }
    if (palette) {
        return palette->format() == engine::TextureFormat::Rgba32 ? "_MAIN_USE_PAL32" : "_MAIN_USE_PAL";
    }
    if (alpha) {
        return alpha->format() == engine::TextureFormat::Alpha8 ? "_MAIN_USE_ALPHA_A8" : "_MAIN_USE_ALPHA";
    }
    return nullptr;
}

engine::MaterialPtr CreateMaterial(const engine::ShaderPtr& shader, Texture2D* main) {
    if (BatchingHost::LogMaterialCreation()) {
        Log::Message("Created");
    }
    auto material = std::make_shared<engine::Material>(shader);
    // Without a main texture there are no layers either, and the bare material of the shader is
    // enough.
    if (!main) {
        return material;
    }
    material->SetTexture(Ids().main, main->EmberBindTexture());
    const engine::TexturePtr& palette = main->EmberPalTexture();
    if (const char* keyword = LayersKeyword(main->EmberAlphaTexture().get(), palette.get())) {
        material->EnableKeyword(engine::KeywordOf(keyword));
    }
    material->SetTexture(Ids().alpha, main->EmberAlphaTexture());
    material->SetTexture(Ids().palette, palette);
    if (palette) {
        material->SetFloat(Ids().paletteScale, PaletteScale(palette->width()));
    }
    return material;
}

// Null leaves the slot as it is, whereas SetSecondaryTexture hands null on to the material.
void BindIfGiven(engine::Material& material, engine::PropertyId id, Texture2D* texture) {
    if (texture) {
        material.SetTexture(id, texture->EmberBindTexture());
    }
}

void ApplyTrimming(engine::Material& material) {
    // The bounds are taken and reset to the full range even when trimming is off, so they apply to
    // one material and do not leak into the next.
    const Vector2 min = std::exchange(SpriteBatchItem::MaterialTrimmingMin, Vector2::Zero);
    const Vector2 max = std::exchange(SpriteBatchItem::MaterialTrimmingMax, Vector2::One);
    if (SpriteBatchItem::EnableMaterialTrimming) {
        material.EnableKeyword(Ids().trimming);
        material.SetVector(Ids().trimMin, {min.X, min.Y, 0, 0});
        material.SetVector(Ids().trimMax, {max.X, max.Y, 0, 0});
    } else {
        // A reused material may still have the keyword from an earlier use.
        material.DisableKeyword(Ids().trimming);
    }
}

} // namespace

MaterialPartition::MaterialPartition(const engine::Material& baseMaterial)
    : _shader(baseMaterial.shader()), HasTexture2(baseMaterial.HasProperty("_SecondaryTex")),
      HasTexture3(baseMaterial.HasProperty("_ThirdTex")), HasTexture4(baseMaterial.HasProperty("_ForthTex")) {}

MaterialEntry MaterialPartition::GetMaterial(Texture2D* t0, Texture2D* t1, Texture2D* t2, Texture2D* t3) {
    // The entry keeps a pointer to its free list. References to values in an unordered_map survive
    // the adding of other keys, so the pointer holds for as long as the partition does. Draws
    // without a main texture share the key -1.
    MaterialEntry entry{&_free[t0 ? t0->BatchTextureIndex : kNoMainTexture], nullptr};
    if (!entry.MaterialList->empty()) {
        // The material leaves the free list while in use, so two draws cannot be given the same
        // one.
        entry.Material = std::move(entry.MaterialList->back().Material);
        entry.MaterialList->pop_back();
    }
    // The main texture may have arrived or been reloaded since the material was made.
    if (!entry.Material || (t0 && entry.Material->FindTexture(Ids().main) != t0->EmberBindTexture().get())) {
        entry.Material = CreateMaterial(_shader, t0);
    }
    // Shader data that share a pass differ in their images, so these are bound afresh every time.
    BindIfGiven(*entry.Material, Ids().second, HasTexture2 ? t1 : nullptr);
    BindIfGiven(*entry.Material, Ids().third, HasTexture3 ? t2 : nullptr);
    BindIfGiven(*entry.Material, Ids().fourth, HasTexture4 ? t3 : nullptr);
    return entry;
}

engine::MaterialPtr MaterialBuffer::GetMaterial(const EffectPass& baseEffect, Texture2D* t0, Texture2D* t1,
                                                Texture2D* t2, Texture2D* t3) {
    PlayerBatchBuffers& buffers = PlayerBatchBuffers::Active();
    // The pass's material is read only when its BatchIndex is first seen; later calls find the
    // existing partition, with the shader it was made from.
    MaterialPartition& partition =
        buffers._availableMaterials.try_emplace(baseEffect.BatchIndex, baseEffect._material).first->second;
    // The reference is good only until the list grows again. The caller receives a shared pointer
    // of its own, while the entry stays in the list until it is released.
    const MaterialEntry& entry = buffers._usedMaterials->emplace_back(partition.GetMaterial(t0, t1, t2, t3));
    ApplyTrimming(*entry.Material);
    return entry.Material;
}

void MaterialBuffer::SetSecondaryTexture(engine::Material& material, Texture2D* texture) {
    material.SetTexture(Ids().second, texture ? texture->EmberBindTexture() : nullptr);
}

void MaterialBuffer::SetUsedMaterialList(MaterialEntryList* list) {
    PlayerBatchBuffers& buffers = PlayerBatchBuffers::Active();
    // The choice belongs to the active user's buffers. The list is borrowed, so it has to outlive
    // its time as the used list.
    buffers._usedMaterials = list ? list : &buffers._usedMaterialsDefault;
}

void MaterialBuffer::ClearInstances() {
    // This frees whichever list is chosen at the moment, so a caller with its own list has to
    // select it first.
    Release(*PlayerBatchBuffers::Active()._usedMaterials);
}

void MaterialBuffer::Release(MaterialEntryList& entries) {
    for (MaterialEntry& entry : entries) {
        // The move empties the entry's material but leaves the list itself in place for the clear
        // below. The free lists must still exist here, so entries have to be released before their
        // partitions are destroyed.
        entry.MaterialList->push_back(std::move(entry));
    }
    entries.clear();
}

void MaterialBuffer::DestroyMaterialsOf(int user) {
    PlayerBatchBuffers& buffers = PlayerBatchBuffers::Of(user);
    for (CachedLayer& layer : buffers.bufferList) {
        layer.zoom = 0;
        layer.materials.clear();
        layer.instances.DestroyInstances();
    }
    for (GeometryBufferInstanceList* list : {&buffers.list, &buffers.list_8, &buffers.list_10, &buffers.list_21}) {
        list->DestroyInstances();
    }
    // A list chosen through SetUsedMaterialList belongs to someone else, so the user goes back to
    // the default one.
    buffers._usedMaterials = &buffers._usedMaterialsDefault;
    // These entries are dropped rather than released, because the free lists they point to go away
    // in the next step.
    buffers._usedMaterialsDefault.clear();
    buffers._availableMaterials.clear();
}

void MaterialBuffer::DestroyMaterials() {
    for (int user = 0; user < PlayerBatchBuffers::UserCount; user++) {
        DestroyMaterialsOf(user);
    }
    GeometryBufferInstance::SetActive(0);
}

} // namespace sod
