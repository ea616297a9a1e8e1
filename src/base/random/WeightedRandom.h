#pragma once

#include "base/core/List.h"
#include "base/random/UnifiedRandom.h"

#include <optional>

namespace sod {

/// Draws one of its elements, each as likely as its weight.
template <class T>
class WeightedRandom {
public:
    using Elements = List<std::pair<T, double>>;

    explicit WeightedRandom(Elements initial = {}) : elements(std::move(initial)), _owned(std::in_place) {}
    explicit WeightedRandom(int seed, Elements initial = {})
        : elements(std::move(initial)), _owned(std::in_place, seed) {}
    /// Draws from a generator that must outlive this object.
    explicit WeightedRandom(UnifiedRandom& shared, Elements initial = {})
        : elements(std::move(initial)), _shared(&shared) {}

    UnifiedRandom& random() { return _shared != nullptr ? *_shared : *_owned; }

    void Add(T element, double weight = 1) {
        elements.Emplace(std::move(element), weight);
        needsRefresh = true;
    }

    void Clear() { elements.Clear(); }

    /// A default value when the list is empty; a draw is taken all the same.
    T Get() {
        if (needsRefresh) {
            CalculateTotalWeight();
        }
        double rest = random().NextDouble() * _totalWeight;
        for (const auto& [element, weight] : elements) {
            if (rest <= weight) {
                return element;
            }
            rest -= weight;
        }
        return T();
    }

    operator T() { return Get(); }

    void CalculateTotalWeight() {
        _totalWeight = 0;
        for (const auto& [element, weight] : elements) {
            _totalWeight += weight;
        }
        needsRefresh = false;
    }

    Elements elements;
    /// Set this after changing `elements` directly.
    bool needsRefresh = true;

private:
    std::optional<UnifiedRandom> _owned;
    UnifiedRandom* _shared = nullptr;
    double _totalWeight = 0;
};

} // namespace sod
