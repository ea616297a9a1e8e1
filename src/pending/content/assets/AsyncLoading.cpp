/*
 * The asynchronous load step of Main, which consists of a call to Pending.
 */
#include "content/assets/AsyncLoading.h"

namespace sod {

void Main::ProcessAsyncLoad() {
    Pending();
}

} // namespace sod
