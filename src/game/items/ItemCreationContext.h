#pragma once

namespace sod {

class Recipe;

/// How a newly made item came to be.
struct ItemCreationContext {
    enum class Kind { Unknown, Recipe, JourneyDuplication };

    Kind kind = Kind::Unknown;
    /// Set only for a crafted item.
    const sod::Recipe* Recipe = nullptr;
};

constexpr ItemCreationContext RecipeItemCreationContext(const Recipe& recipe) {
    return {ItemCreationContext::Kind::Recipe, &recipe};
}

constexpr ItemCreationContext JourneyDuplicationItemCreationContext() {
    return {ItemCreationContext::Kind::JourneyDuplication};
}

} // namespace sod
