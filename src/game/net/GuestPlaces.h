// The places of the world's tables, such as that of its chests: there is no more of them.
#pragma once

#include "base/collections/OptionalSlots.h"
#include "base/math/Point.h"
#include "game/state/Netplay.h"
#include "game/state/Newcomers.h"

#include <ranges>

namespace sod::Netplay {

/// Remembers which places of a table guests have filled. No circle may take more than a quarter of what it leaves free,
/// so that the others always find one.
template <class Record, int Size>
class GuestPlaces {
public:
    explicit GuestPlaces(const OptionalSlots<Record, Size>& table) : _table(table) {}

    bool MayTakeOne(int client) {
        std::erase_if(_taken, [this](const auto& place) { return !IsStillThere(place.first, place.second); });
        const std::string& circle = CircleOf(Clients[client].Network);
        const auto own =
            std::ranges::count_if(_taken, [&](const auto& place) { return CircleOf(place.second.network) == circle; });
        return 4 * own < std::ranges::count_if(_table, [](const auto& place) { return place == nullptr; });
    }

    void Note(int client, int index) {
        _taken.insert_or_assign(index, Taken{Clients[client].Network, {_table[index]->x, _table[index]->y}});
    }

    /// What newcomers have put there no longer makes way once somebody who is known has looked into it.
    void NoteUse(int client, int index) {
        if (const auto place = _taken.find(index); place != _taken.end() && !IsNew(Clients[client].Network)) {
            place->second.isKept = true;
        }
    }

    /// Whether the guest, or somebody else from their address, has filled that place.
    bool IsOwn(int client, int index) const {
        const auto place = _taken.find(index);
        return place != _taken.end() && place->second.network == Clients[client].Network &&
               IsStillThere(index, place->second);
    }

    /// A place that makes way for the guest's, or -1: one of those newcomers who have the most, and more than the
    /// guest.
    int FindSpare(int client, bool (*isSpare)(int index)) const {
        std::map<std::string_view, std::vector<int>> places;
        const std::vector<int>& own = places[Clients[client].Network];
        for (const auto& [index, place] : _taken) {
            const bool makesWay = IsNew(place.network) && !place.isKept && isSpare(index);
            if (IsStillThere(index, place) && (makesWay || place.network == Clients[client].Network)) {
                places[place.network].push_back(index);
            }
        }
        const std::vector<int>& most =
            *std::ranges::max_element(places | std::views::values, {}, &std::vector<int>::size);
        return most.size() > own.size() ? most.back() : -1;
    }

private:
    struct Taken {
        std::string network;
        Point cell;
        bool isKept = false;
    };

    static bool IsNew(const std::string& network) { return CircleOf(network) != network; }

    bool IsStillThere(int index, const Taken& taken) const {
        return _table[index] && Point(_table[index]->x, _table[index]->y) == taken.cell;
    }

    const OptionalSlots<Record, Size>& _table;
    std::map<int, Taken> _taken;
};

} // namespace sod::Netplay
