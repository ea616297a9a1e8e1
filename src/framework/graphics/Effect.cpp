/*
 * Looks up effect parameters and passes by name and carries a pass's values into a material. The
 * values live in the effect, so its passes share them and the last write before the material is
 * filled counts.
 */
#include "framework/graphics/Effect.h"

#include "framework/graphics/Texture2D.h"

namespace sod {
namespace {

constinit std::atomic<int> NextBatchIndex = 1;

} // namespace

EffectParameterCollection::EffectParameterCollection(std::initializer_list<std::string_view> names) {
    for (const std::string_view name : names) {
        _parameters.push_back({std::string(name)});
    }
}

EffectParameter* EffectParameterCollection::operator[](std::string_view name) {
    const auto found = std::ranges::find(_parameters, name, &EffectParameter::Name);
    return found == _parameters.end() ? nullptr : &*found;
}

EffectPass::EffectPass(Effect& effect, int passIndex, std::string name, engine::Material material)
    : PassIndex(passIndex), Name(std::move(name)), BatchIndex(NextBatchIndex++), _material(std::move(material)),
      _effect(effect) {}

// The copy gets its own batch index and material but refers to the same effect. The dye is
// borrowed and must outlive the copy; a dye on the source is not taken over.
EffectPass::EffectPass(const EffectPass& source, IPassDye* armour)
    : EffectPass(source._effect, source.PassIndex, source.Name, source._material) {
    _armour = armour;
}

void EffectPass::ApplyValuesToMaterial(engine::Material& material) {
    // The dye goes first, because the effect then forwards whatever its parameters hold.
    if (_armour) {
        _armour->ApplyWithoutEntity();
    }
    _effect.ApplyValuesToMaterial(*this, material);
}

void EffectPass::SetRegion(Vector4 sourceRectangle, ResourceRef<Texture2D> texture) {
    _effect.Parameters.Set("uSourceRect", sourceRectangle);
    _effect.Parameters.Set("uImageSize0", Vector2(texture->Width, texture->Height));
}

EffectPass* EffectPassCollection::operator[](std::string_view name) const {
    const auto found = std::ranges::find(_passes, name, &EffectPass::Name);
    return found == _passes.end() ? nullptr : found->get();
}

} // namespace sod
