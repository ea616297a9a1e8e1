#pragma once

#include <functional>
#include <span>
#include <string>

namespace sod {

/// A named step in a list of steps. It runs only while it and all its parents are in the list and not skipped.
struct MethodSequenceListItem {
    using Sequence = std::span<const MethodSequenceListItem* const>;

    std::string Name;
    const MethodSequenceListItem* Parent = nullptr;
    std::function<bool()> Method;
    bool Skip = false;

    bool Act() const { return Method(); }
    bool ShouldAct(Sequence sequence) const;
    /// Runs the steps in order until one returns false.
    static void ExecuteSequence(Sequence sequence);

    std::string ToString() const;
};

} // namespace sod
