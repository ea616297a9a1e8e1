// The links of an action chain. They are values: a chain owns copies of its later links, and only output sets and
// counters are shared with the caller.
#pragma once

#include "game/worldgen/toolkit/ShapeData.h"

namespace sod {

using CustomPerUnitAction = std::function<bool(int x, int y)>;

class GenAction {
public:
    virtual ~GenAction() = default;
    /// Works on one cell and passes it, or others, down the chain. False when a link rejected it.
    virtual bool Apply(Point origin, int x, int y) const = 0;

    std::shared_ptr<const GenAction> NextAction;
    ShapeData* OutputData = nullptr;

protected:
    /// Records the cell and hands it to the next link.
    bool UnitApply(Point origin, int x, int y) const {
        if (OutputData != nullptr) {
            OutputData->Add(x - origin.X, y - origin.Y);
        }
        return !NextAction || NextAction->Apply(origin, x, y);
    }
    bool Fail() const { return !_returnFalseOnFailure; }
    bool PassIf(bool accepted, Point origin, int x, int y) const { return accepted ? UnitApply(origin, x, y) : Fail(); }

    bool _returnFalseOnFailure = true;
};

/// The base of every concrete action; its set-up calls keep the action's own type.
template <class Self>
class ActionOf : public GenAction {
public:
    /// A rejected cell then reports success.
    Self& IgnoreFailures() {
        _returnFalseOnFailure = false;
        return static_cast<Self&>(*this);
    }
    /// Records every cell that this link passes on.
    Self& Output(ShapeData& data) {
        OutputData = &data;
        return static_cast<Self&>(*this);
    }
};

namespace Actions {

/// Links the actions in order and returns the first. Only the last of them may itself be a chain.
template <class First, class... Rest>
First Chain(First first, Rest... rest) {
    if constexpr (sizeof...(rest) > 0) {
        auto next = Chain(std::move(rest)...);
        first.NextAction = std::make_shared<decltype(next)>(std::move(next));
    }
    return first;
}

} // namespace Actions

} // namespace sod
