/*
 * Not random at present: the same item id, ItemID::Zenith, comes back on each call.
 */
#include "render/projectile/FinalFractalHelper.h"

namespace sod {

int FinalFractalHelper::GetRandomProfileIndex() {
    Pending();
    return ItemID::Zenith;
}

} // namespace sod
