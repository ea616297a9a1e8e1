#pragma once

#include "game/worldgen/toolkit/GenAction.h"
#include "game/worldgen/toolkit/ShapeData.h"

namespace sod {

/// Decides which cells around an origin an action chain visits, and in what order.
class GenShape {
public:
    virtual ~GenShape() = default;
    /// False when the walk was cut short.
    virtual bool Perform(Point origin, const GenAction& action) const = 0;

protected:
    bool UnitApply(const GenAction& action, Point origin, int x, int y) const {
        if (_outputData != nullptr) {
            _outputData->Add(x - origin.X, y - origin.Y);
        }
        return action.Apply(origin, x, y);
    }
    /// Applies the chain to a cell and says whether the walk goes on.
    bool Visit(const GenAction& action, Point origin, int x, int y) const {
        return UnitApply(action, origin, x, y) || !_quitOnFail;
    }
    /// Visits a row that reaches `half` to each side of the origin's column.
    bool VisitRow(const GenAction& action, Point origin, int y, int half) const {
        for (int x = origin.X - half; x <= origin.X + half; x++) {
            if (!Visit(action, origin, x, y)) {
                return false;
            }
        }
        return true;
    }

    ShapeData* _outputData = nullptr;
    bool _quitOnFail = false;
};

/// The base of every concrete shape; its set-up calls keep the shape's own type.
template <class Self>
class ShapeOf : public GenShape {
public:
    /// Records every visited cell, before any filter.
    Self& Output(ShapeData& data) {
        _outputData = &data;
        return static_cast<Self&>(*this);
    }
    Self& QuitOnFail(bool value = true) {
        _quitOnFail = value;
        return static_cast<Self&>(*this);
    }
};

/// A shape that follows a recorded set, which must outlive it.
template <class Self>
class GenModShape : public ShapeOf<Self> {
public:
    explicit GenModShape(const ShapeData& data) : _data(&data) {}

protected:
    const ShapeData* _data;
};

struct GenShapeActionPair {
    template <class ShapeType, class ActionType>
    GenShapeActionPair(ShapeType shape, ActionType action)
        : Shape(std::make_shared<ShapeType>(std::move(shape))),
          Action(std::make_shared<ActionType>(std::move(action))) {}

    std::shared_ptr<const GenShape> Shape;
    std::shared_ptr<const GenAction> Action;
};

} // namespace sod
