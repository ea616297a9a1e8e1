#include "engine/graphics/Material.h"

namespace sod::engine {
namespace {

/// Numbers names in the order they are first asked for.
class NameTable {
public:
    int IndexOf(std::string_view name) {
        const std::lock_guard lock(_mutex);
        const auto found = std::ranges::find(_names, name);
        const auto index = static_cast<int>(found - _names.begin());
        if (found == _names.end()) {
            _names.emplace_back(name);
        }
        return index;
    }

    std::string NameAt(int index) {
        const std::lock_guard lock(_mutex);
        return _names.at(index);
    }

private:
    std::mutex _mutex;
    std::vector<std::string> _names;
};

constexpr int kKeywordCapacity = 32;

NameTable& Keywords() {
    static NameTable keywords;
    return keywords;
}

template <class Properties>
auto* Find(Properties& properties, PropertyId id) {
    const auto found = std::ranges::find_if(properties, [id](const auto& property) { return property.first == id; });
    return found == properties.end() ? nullptr : &found->second;
}

} // namespace

PropertyId PropertyToId(std::string_view name) {
    static NameTable properties;
    return static_cast<PropertyId>(properties.IndexOf(name));
}

Keyword KeywordOf(std::string_view name) {
    const int bit = Keywords().IndexOf(name);
    if (bit >= kKeywordCapacity) {
        throw std::length_error("Too many shader keywords");
    }
    return static_cast<Keyword>(1u << bit);
}

void Material::SetVector(PropertyId id, const Float4& value) {
    if (Float4* stored = Find(_vectors, id)) {
        *stored = value;
    } else {
        _vectors.emplace_back(id, value);
    }
}

void Material::SetTexture(PropertyId id, const TexturePtr& texture) {
    if (TexturePtr* stored = Find(_textures, id)) {
        *stored = texture;
    } else if (texture) {
        _textures.emplace_back(id, texture);
    }
}

const Float4* Material::FindVector(PropertyId id) const {
    return Find(_vectors, id);
}

Texture* Material::FindTexture(PropertyId id) const {
    const TexturePtr* stored = Find(_textures, id);
    return stored ? stored->get() : nullptr;
}

bool Material::HasProperty(std::string_view name) const {
    return _shader && _shader->source.find(name) != std::string::npos;
}

std::vector<std::string> Material::KeywordNames() const {
    std::vector<std::string> names;
    for (int bit = 0; bit < kKeywordCapacity; bit++) {
        if ((_keywords >> bit & 1) != 0) {
            names.push_back(Keywords().NameAt(bit));
        }
    }
    return names;
}

} // namespace sod::engine
