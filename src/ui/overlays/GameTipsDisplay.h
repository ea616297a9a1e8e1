#pragma once

namespace sod {

class GameTipsDisplay {};

namespace Main {

inline std::shared_ptr<GameTipsDisplay> gameTips;

} // namespace Main

} // namespace sod
