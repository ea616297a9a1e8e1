#pragma once

namespace sod {

class IMultiplayerClosePlayersOverlay {
public:
    void Draw();
};

namespace Main {
inline std::shared_ptr<IMultiplayerClosePlayersOverlay> ActiveClosePlayersTeamOverlay;
} // namespace Main

} // namespace sod
