#pragma once

namespace sod {

/// In less light than this, the map does not tell what a thing is.
constexpr int kDimmestNamed = 41;

/// What the map shows at a place in tiles, in words; empty where nothing has been seen well enough.
std::string NameOfMapCell(Vector2 place);

} // namespace sod
