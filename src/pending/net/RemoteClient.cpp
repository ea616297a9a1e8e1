/*
 * CheckSection calls Pending() and uses none of its three arguments.
 */
#include "net/RemoteClient.h"

namespace sod {

void RemoteClient::CheckSection(int, Vector2, int) {
    Pending();
}

} // namespace sod
