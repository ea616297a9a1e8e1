/*
 * Turns rows of text into a grid of action numbers and later applies those actions around an
 * origin. Actions must be set before placing, with one for each digit used.
 */
#include "unwired/game/worldgen/toolkit/SimpleStructure.h"

#include "game/worldgen/toolkit/StructureMap.h"

namespace sod {

namespace {

constexpr int kNoAction = -1;

} // namespace

SimpleStructure::SimpleStructure(std::string_view text) {
    List<std::string> lines(1);
    for (const char letter : text) {
        if (letter == '\n') {
            // A line feed at the very end would add an empty last row.
            lines.Emplace();
        } else {
            lines.Last() += letter;
        }
    }
    ReadData(lines);
}

void SimpleStructure::ReadData(const List<std::string>& lines) {
    _height = lines.Count();
    _width = ToInt(lines.First().size());
    _data = Array2D<int>(_width, _height);
    for (int y = 0; y < _height; y++) {
        for (int x = 0; x < _width; x++) {
            // The first row sets the width; a shorter row makes at() throw, and a longer one is
            // cut off.
            const char letter = lines[y].at(x);
            _data(x, y) = letter >= '0' && letter <= '9' ? letter - '0' : kNoAction;
        }
    }
}

SimpleStructure& SimpleStructure::Mirror(bool horizontalMirror, bool verticalMirror) {
    _xMirror = horizontalMirror;
    _yMirror = verticalMirror;
    return *this;
}

bool SimpleStructure::Place(Point origin, StructureMap& structures) {
    const Rectangle area(origin.X, origin.Y, _width, _height);
    if (!structures.CanPlace(area)) {
        return false;
    }
    for (int x = 0; x < _width; x++) {
        for (int y = 0; y < _height; y++) {
            const Point cell = origin + Point(_xMirror ? -x : x, _yMirror ? -y : y);
            // Cells without a digit are skipped. A failing action stops the placement: cells
            // already handled stay changed and the area is not registered.
            if (_data(x, y) != kNoAction && !_actions[_data(x, y)]->Apply(origin, cell.X, cell.Y)) {
                return false;
            }
        }
    }
    structures.AddProtectedStructure(area);
    return true;
}

} // namespace sod
