// The places of the world's tables, such as that of its chests: there is no more of them.
#pragma once

#include "base/collections/OptionalSlots.h"
#include "base/math/Point.h"
#include "game/state/Netplay.h"

namespace sod::Netplay {

/// Remembers which places of a table guests have filled. All from one address together may take no more than a quarter
/// of what they leave free, so that the others always find one.
template <class Record, int Size>
class GuestPlaces {
public:
    explicit GuestPlaces(const OptionalSlots<Record, Size>& table) : _table(table) {}

    bool MayTakeOne(int client) {
        std::erase_if(_taken, [this](const auto& place) { return !IsStillThere(place.first, place.second); });
        const std::string& network = Clients[client].Network;
        const auto own =
            std::ranges::count_if(_taken, [&](const auto& place) { return place.second.network == network; });
        return 4 * own < std::ranges::count_if(_table, [](const auto& place) { return place == nullptr; });
    }

    void Note(int client, int index) {
        _taken.insert_or_assign(index, Taken{Clients[client].Network, {_table[index]->x, _table[index]->y}});
    }

    /// Whether the guest, or somebody else from their address, has filled that place.
    bool IsOwn(int client, int index) const {
        const auto place = _taken.find(index);
        return place != _taken.end() && place->second.network == Clients[client].Network &&
               IsStillThere(index, place->second);
    }

    /// A place that means nothing to those from another address who keep the most such places, or -1. They must have
    /// many more of them than the guest's own address has filled.
    int FindSpare(int client, bool (*isSpare)(int index)) const {
        constexpr std::ptrdiff_t kManyMore = 100;
        const std::string& network = Clients[client].Network;
        std::ptrdiff_t own = 0;
        std::map<std::string_view, std::vector<int>> spareOnes;
        for (const auto& [index, place] : _taken) {
            if (place.network == network) {
                own++;
            } else if (IsStillThere(index, place) && isSpare(index)) {
                spareOnes[place.network].push_back(index);
            }
        }
        const auto most = std::ranges::max_element(spareOnes, {}, [](const auto& each) { return each.second.size(); });
        return most != spareOnes.end() && std::ssize(most->second) > own + kManyMore ? most->second.back() : -1;
    }

private:
    struct Taken {
        std::string network;
        Point cell;
    };

    bool IsStillThere(int index, const Taken& taken) const {
        return _table[index] && Point(_table[index]->x, _table[index]->y) == taken.cell;
    }

    const OptionalSlots<Record, Size>& _table;
    std::map<int, Taken> _taken;
};

} // namespace sod::Netplay
