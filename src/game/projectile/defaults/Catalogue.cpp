/*
 * Holds the defaults in one table indexed by projectile type, which the first call of Instance
 * builds by letting each family function add its rows, and which is only read after that.
 */
#include "game/projectile/defaults/Catalogue.h"

#include "game/projectile/defaults/Rows.h"

namespace sod::ProjectileDefaults {

Catalogue::Catalogue() {
    for (const auto add :
         {AddAmmunition, AddThrown, AddExplosives, AddMelee, AddMagic, AddCompanions, AddTools, AddWorld, AddHostile}) {
        add(*this);
    }
}

const Catalogue& Catalogue::Instance() {
    static const Catalogue catalogue;
    return catalogue;
}

const Catalogue::Entry* Catalogue::Find(int type) const {
    // Negative ids and empty entries give null; other ids must be below ProjectileID::Room.
    return type >= 0 && _entries[type] ? &*_entries[type] : nullptr;
}

void Catalogue::Add(int style, std::initializer_list<int> types, const Stats& stats) {
    AddFamily(style, stats, {Row{types}});
}

void Catalogue::AddFamily(int style, const Stats& family, std::initializer_list<Row> rows) {
    for (const Row& row : rows) {
        for (const int type : row.types) {
            if (_entries[type]) {
                // Without this, the later row would silently replace the earlier.
                throw std::logic_error(fmt::format("Projectile type {} has two rows of defaults", type));
            }
            _entries[type] = Entry{style, family, row.stats};
        }
    }
}

} // namespace sod::ProjectileDefaults
