#pragma once

#include "game/worldgen/toolkit/GenAction.h"
#include "game/worldgen/toolkit/GenStructure.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod {

/// A structure drawn as rows of text, in which each digit picks an action.
class SimpleStructure : public GenStructure {
public:
    explicit SimpleStructure(const List<std::string>& lines) { ReadData(lines); }
    /// The rows are separated by line feeds.
    explicit SimpleStructure(std::string_view text);

    template <class... Links>
    SimpleStructure& SetActions(Links... actions) {
        _actions = {std::make_shared<Links>(std::move(actions))...};
        return *this;
    }
    SimpleStructure& Mirror(bool horizontalMirror, bool verticalMirror);
    int Width() const { return _width; }
    int Height() const { return _height; }
    bool Place(Point origin, StructureMap& structures) override;

private:
    void ReadData(const List<std::string>& lines);

    Array2D<int> _data;
    int _width = 0;
    int _height = 0;
    List<std::shared_ptr<const GenAction>> _actions;
    bool _xMirror = false;
    bool _yMirror = false;
};

} // namespace sod
