#pragma once

#include <initializer_list>
#include <string_view>
#include <vector>

#include "engine/graphics/Material.h"
#include "framework/graphics/GraphicsResource.h"

namespace sod {

class Effect;
class Texture2D;

/// A named value of up to four floats. Setting a shorter one leaves the other elements as they were.
struct EffectParameter {
    std::string Name;
    engine::Float4 Data{};

    void SetValue(float value) { Data[0] = value; }
    void SetValue(bool value) { Data[0] = value ? 1.0f : 0.0f; }
    void SetValue(Vector2 value) { Data = {value.X, value.Y, Data[2], Data[3]}; }
    void SetValue(Vector3 value) { Data = {value.X, value.Y, value.Z, Data[3]}; }
    void SetValue(Vector4 value) { Data = {value.X, value.Y, value.Z, value.W}; }
    /// No pass reads a matrix.
    void SetValue(const Matrix&) {}

    float Float() const { return Data[0]; }
    bool Bool() const { return Data[0] != 0; }
    engine::Float4 Vector() const { return Data; }
    engine::Float4 Color() const { return {Data[0], Data[1], Data[2], 1}; }
};

class EffectParameterCollection {
public:
    EffectParameterCollection(std::initializer_list<std::string_view> names = {});

    int Count() const { return static_cast<int>(_parameters.size()); }
    EffectParameter* operator[](int index) { return &_parameters.at(index); }
    /// Null for a name that the effect does not have.
    EffectParameter* operator[](std::string_view name);
    /// Sets the parameter if the effect has it.
    template <class Value>
    void Set(std::string_view name, const Value& value) {
        if (EffectParameter* parameter = (*this)[name]) {
            parameter->SetValue(value);
        }
    }

    auto begin() { return _parameters.begin(); }
    auto end() { return _parameters.end(); }

private:
    std::vector<EffectParameter> _parameters;
};

/// An armour dye, as far as a pass that carries one is concerned.
class IPassDye {
public:
    virtual ~IPassDye() = default;
    /// Writes the dye's values into its effect and the device's texture slots.
    virtual void ApplyWithoutEntity() = 0;
};

/// One way of shading sprites. Applying it only makes it the bound pass: its effect's values are read when the
/// geometry that uses it is built.
class EffectPass {
public:
    EffectPass(Effect& effect, int passIndex, std::string name, engine::Material material);
    /// A copy that batches on its own and, given a dye, is always drawn with that dye's values.
    EffectPass(const EffectPass& source, IPassDye* armour);
    EffectPass(const EffectPass&) = delete;

    void Apply() { BoundEffect = this; }
    void ApplyValuesToMaterial(engine::Material& material);
    /// Tells the pass which part of which texture the next draw shows.
    void SetRegion(Vector4 sourceRectangle, ResourceRef<Texture2D> texture);
    bool CarriesDye() const { return _armour != nullptr; }

    /// The pass applied last. Only the main thread builds geometry, so what a worker binds has no effect.
    static inline thread_local constinit EffectPass* BoundEffect = nullptr;

    const int PassIndex;
    const std::string Name;
    /// Unique, from 1.
    const int BatchIndex;
    /// The template of the materials that draw with this pass.
    engine::Material _material;

private:
    Effect& _effect;
    IPassDye* _armour = nullptr;
};

class EffectPassCollection {
public:
    void Add(std::unique_ptr<EffectPass> pass) { _passes.push_back(std::move(pass)); }

    int Count() const { return static_cast<int>(_passes.size()); }
    EffectPass* operator[](int index) const { return _passes.at(index).get(); }
    /// The first pass of that name, or null.
    EffectPass* operator[](std::string_view name) const;

    auto begin() const { return _passes.begin(); }
    auto end() const { return _passes.end(); }

private:
    std::vector<std::unique_ptr<EffectPass>> _passes;
};

struct EffectTechnique {
    std::string Name;
    EffectPassCollection Passes;
};

/// A family of passes and the parameters they share.
class Effect : public GraphicsResource {
public:
    /// Forwards the parameters that the pass reads to the material's properties.
    virtual void ApplyValuesToMaterial(const EffectPass&, engine::Material&) {}

    EffectParameterCollection Parameters;
    EffectTechnique CurrentTechnique;
};

} // namespace sod
