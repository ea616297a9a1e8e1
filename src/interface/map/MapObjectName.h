#pragma once

namespace sod {

/// What the map shows at a place in tiles, in words; empty where nothing has been seen well enough.
std::string NameOfMapCell(Vector2 place);

} // namespace sod
