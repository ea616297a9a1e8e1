#pragma once

namespace sod {

/// A test of one cell, or of a box that extends right and down from it.
class GenCondition {
public:
    enum class AreaType { And, Or, None };

    virtual ~GenCondition() = default;
    bool IsValid(int x, int y) const;

protected:
    virtual bool CheckValidity(int x, int y) const = 0;

    bool InvertResults = false;
    int _width = 0;
    int _height = 0;
    AreaType _areaType = AreaType::None;
};

/// The base of every concrete condition; its set-up calls keep the condition's own type.
template <class Self>
class ConditionOf : public GenCondition {
public:
    Self& Not() {
        InvertResults = !InvertResults;
        return static_cast<Self&>(*this);
    }
    Self& AreaOr(int width, int height) { return Area(AreaType::Or, width, height); }
    Self& AreaAnd(int width, int height) { return Area(AreaType::And, width, height); }

private:
    Self& Area(AreaType type, int width, int height) {
        _areaType = type;
        _width = width;
        _height = height;
        return static_cast<Self&>(*this);
    }
};

using ConditionList = List<std::shared_ptr<const GenCondition>>;

template <class... Tests>
ConditionList MakeConditionList(Tests... conditions) {
    return {std::make_shared<Tests>(std::move(conditions))...};
}

namespace Conditions {

class IsTile : public ConditionOf<IsTile> {
public:
    explicit IsTile(std::integral auto... types) : _types{ToInt(types)...} {}

private:
    bool CheckValidity(int x, int y) const override;

    List<int> _types;
};

/// Never holds within ten tiles of the world's edge.
class IsSolid : public ConditionOf<IsSolid> {
    bool CheckValidity(int x, int y) const override;
};

class HasLava : public ConditionOf<HasLava> {
    bool CheckValidity(int x, int y) const override;
};

/// A tile that stops a conjured rope.
class MysticSnake : public ConditionOf<MysticSnake> {
    bool CheckValidity(int x, int y) const override;
};

class NotNull : public ConditionOf<NotNull> {
    bool CheckValidity(int, int) const override { return true; }
};

class Continue : public ConditionOf<Continue> {
    bool CheckValidity(int, int) const override { return false; }
};

} // namespace Conditions

} // namespace sod
