#pragma once

#include <unordered_map>
#include <vector>

#include "game/dyes/SpriteShaderData.h"

namespace sod {

/// Shader data numbered from 1 in the order they were bound, and the dye items they belong to. Any other id is no dye.
template <class Family>
class ShaderDataSet {
public:
    int Count() const { return static_cast<int>(_shaderData.size()); }
    /// Null for an item that is no dye of this set.
    Family* GetShaderFromItemId(int itemId) const { return Find(IdOf(itemId, 0)); }

protected:
    /// Binding an item again gives it a new id and leaves the old shader data in place.
    template <class Data>
    Data& Bind(int itemId, std::unique_ptr<Data> shaderData) {
        Data& bound = Deref(shaderData);
        _shaderData.push_back(std::move(shaderData));
        _shaderLookupDictionary[itemId] = Count();
        return bound;
    }

    Family* Find(int shaderId) const {
        return shaderId >= 1 && shaderId <= Count() ? _shaderData[shaderId - 1].get() : nullptr;
    }

    int IdOf(int itemId, int none) const {
        const auto found = _shaderLookupDictionary.find(itemId);
        return found == _shaderLookupDictionary.end() ? none : found->second;
    }

private:
    std::vector<std::unique_ptr<Family>> _shaderData;
    std::unordered_map<int, int> _shaderLookupDictionary;
};

class ArmorShaderDataSet : public ShaderDataSet<ArmorShaderData> {
public:
    template <class Data>
    Data& BindShader(int itemId, std::unique_ptr<Data> shaderData) {
        return Bind(itemId, std::move(shaderData));
    }

    /// No dye binds the plain pass, so that an undyed sprite never takes the previous one's dye.
    void Apply(int shaderId, const Entity* entity, const std::optional<DrawData>& drawData = std::nullopt);
    void ApplySecondary(int shaderId, const Entity* entity, const std::optional<DrawData>& drawData = std::nullopt);
    /// 0 for an item that is no dye.
    int GetShaderIdFromItemId(int itemId) const { return IdOf(itemId, 0); }
    /// Null for no dye.
    ArmorShaderData* GetSecondaryShader(int shaderId, const Player* player) const;
};

/// Hair ids are saved and sent as one byte, so the order of binding is part of those formats.
class HairShaderDataSet : public ShaderDataSet<HairShaderData> {
public:
    static constexpr int Capacity = 255;

    template <class Data>
    Data& BindShader(int itemId, std::unique_ptr<Data> shaderData) {
        if (Count() == Capacity) {
            throw Exception("Too many shaders bound.");
        }
        return Bind(itemId, std::move(shaderData));
    }

    void Apply(int shaderId, const Player* player, const std::optional<DrawData>& drawData = std::nullopt);
    Color GetColor(int shaderId, const Player& player, Color lightColor) const;
    /// -1 for an item that is no hair dye.
    std::int16_t GetShaderIdFromItemId(int itemId) const { return ToShort(IdOf(itemId, -1)); }
};

/// The special shaders by name.
class MiscShaderDataSet {
public:
    MiscShaderData& Bind(std::string name, std::unique_ptr<MiscShaderData> shaderData) {
        return Deref(_entries[std::move(name)] = std::move(shaderData));
    }
    /// Throws for a name that was never bound.
    MiscShaderData& operator[](std::string_view name) const;

private:
    std::map<std::string, std::unique_ptr<MiscShaderData>, std::less<>> _entries;
};

/// Filled once at start-up.
namespace GameShaders {

inline ArmorShaderDataSet Armor;
inline HairShaderDataSet Hair;
inline MiscShaderDataSet Misc;

} // namespace GameShaders
} // namespace sod
