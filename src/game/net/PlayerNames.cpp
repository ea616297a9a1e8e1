#include "game/net/PlayerNames.h"

#include "base/utils/PlainText.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Netplay.h"

namespace sod::NetMessage {

bool LookAlike(const std::string& name, const std::string& other) {
    return Utils::VisibleText(name) == Utils::VisibleText(other);
}

bool IsNameTaken(const std::string& name, int slot) {
    return std::ranges::any_of(Netplay::Clients, [&name, slot](const RemoteClient& client) {
        return client.Id != slot && client.State == RemoteClient::kPlaying && !client.PendingTermination &&
               LookAlike(Main::player[client.Id].name, name);
    });
}

} // namespace sod::NetMessage
