#pragma once

#include <span>
#include <string_view>

namespace sod {

struct NamedId {
    std::string_view name;
    int id;
};

// Names() gives every named id of a class in value order, negative ones included; Count is not among them.
// clang-format off
namespace ItemID { std::span<const NamedId> Names(); }
namespace NPCID { std::span<const NamedId> Names(); }
namespace ProjectileID { std::span<const NamedId> Names(); }
namespace TileID { std::span<const NamedId> Names(); }
namespace WallID { std::span<const NamedId> Names(); }
namespace BuffID { std::span<const NamedId> Names(); }
namespace PrefixID { std::span<const NamedId> Names(); }
namespace EmoteID { std::span<const NamedId> Names(); }
namespace StatusID { std::span<const NamedId> Names(); }
// clang-format on

} // namespace sod
