/*
 * Losing focus only triggers Pending(); no file state is changed here.
 */
#include "player/files/PlayerFileData.h"

namespace sod {

void PlayerFileData::OnLostFocus() {
    Pending();
}

} // namespace sod
