#pragma once

#include "base/random/UnifiedRandom.h"

namespace sod::playtest {

/// Draws each of its cards once before any comes again, in a new order every time.
template <class Card>
class Deck {
public:
    void Add(Card card) { _cards.Add(card); }
    int Count() const { return _cards.Count(); }

    Card Draw(UnifiedRandom& random) {
        if (_left == 0) {
            _left = _cards.Count();
        }
        std::swap(_cards[random.Next(_left)], _cards[_left - 1]);
        return _cards[--_left];
    }

private:
    List<Card> _cards;
    int _left = 0;
};

} // namespace sod::playtest
