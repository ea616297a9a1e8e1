#include "game/state/WorldModes.h"

#include "content/ids/GameStateIDs.h"
#include "game/entities/WorldFileData.h"
#include "game/state/WorldInfo.h"

namespace sod::Main {

const std::map<int, GameModeData>& RegisteredGameModes() {
    static const std::map<int, GameModeData> modes = {
        {GameModeID::Normal, GameModeData::NormalMode},
        {GameModeID::Expert, GameModeData::ExpertMode},
        {GameModeID::Master, GameModeData::MasterMode},
        {GameModeID::Creative, GameModeData::CreativeMode},
    };
    return modes;
}

int GameMode() {
    return ActiveWorldFileData ? ActiveWorldFileData->GameMode : GameModeID::Normal;
}

void SetGameMode(int id) {
    const auto mode = RegisteredGameModes().find(id);
    if (!ActiveWorldFileData || mode == RegisteredGameModes().end()) {
        return;
    }
    ActiveWorldFileData->GameMode = id;
    GameModeInfo = mode->second;
}

bool expertMode() {
    return ActiveWorldFileData && _overrideForExpertMode.value_or(getGoodWorld || GameModeInfo.IsExpertMode);
}

bool masterMode() {
    const bool raisedFromExpert = getGoodWorld && GameModeInfo.IsExpertMode;
    return ActiveWorldFileData && _overrideForMasterMode.value_or(raisedFromExpert || GameModeInfo.IsMasterMode);
}

} // namespace sod::Main
