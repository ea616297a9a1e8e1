#pragma once

#include "game/worldgen/toolkit/Conditions.h"

namespace sod {

/// Walks from an origin until its conditions hold.
class GenSearch {
public:
    static constexpr Point NOT_FOUND{INT32_MAX, INT32_MAX};

    virtual ~GenSearch() = default;
    virtual Point Find(Point origin) const = 0;

protected:
    bool Check(int x, int y) const;
    /// The first match among `count` cells in a line.
    Point Walk(Point origin, Point step, int count) const;

    bool _requireAll = true;
    ConditionList _conditions;
};

/// The base of every concrete search; its set-up calls keep the search's own type.
template <class Self>
class SearchOf : public GenSearch {
public:
    /// Whether a cell must meet every condition, or any one.
    Self& RequireAll(bool mode) {
        _requireAll = mode;
        return static_cast<Self&>(*this);
    }
    Self& Conditions(auto... conditions) {
        _conditions = MakeConditionList(std::move(conditions)...);
        return static_cast<Self&>(*this);
    }
};

namespace Searches {

auto Chain(auto search, auto... conditions) {
    return search.Conditions(std::move(conditions)...);
}

template <int StepX, int StepY>
class Straight : public SearchOf<Straight<StepX, StepY>> {
public:
    explicit Straight(int maxDistance) : _maxDistance(maxDistance) {}
    Point Find(Point origin) const override { return this->Walk(origin, {StepX, StepY}, _maxDistance); }

private:
    int _maxDistance;
};

using Up = Straight<0, -1>;
using Down = Straight<0, 1>;
using Left = Straight<-1, 0>;
using Right = Straight<1, 0>;

/// Goes column by column.
class Rectangle : public SearchOf<Rectangle> {
public:
    Rectangle(int width, int height) : _width(width), _height(height) {}
    Point Find(Point origin) const override;

private:
    int _width;
    int _height;
};

} // namespace Searches

} // namespace sod
