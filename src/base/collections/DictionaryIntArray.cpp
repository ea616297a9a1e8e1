/*
 * Keeps a sorted list of index and value pairs, found by binary search, in which a missing index
 * reads as 0.
 */
#include "base/collections/DictionaryIntArray.h"

#include "base/core/Numbers.h"

namespace sod {

int DictionaryIntArray::Get(int index) const {
    const Entry* entry = std::ranges::lower_bound(data, index, {}, &Entry::index);
    return entry != data.end() && entry->index == index ? entry->value : 0;
}

void DictionaryIntArray::Set(int index, int value) {
    const int place = ToInt(std::ranges::lower_bound(data, index, {}, &Entry::index) - data.begin());
    if (place < data.Count() && data[place].index == index) {
        // Removing first keeps each index unique and leaves `place` right for the insert; writing
        // 0 stops here.
        data.RemoveAt(place);
    }
    if (value != 0) {
        data.Insert(place, {index, value});
    }
}

int DictionaryIntArray::EntryCount() const {
    return ToInt(std::ranges::count_if(data, [](Entry entry) { return entry.value > 0; }));
}

void DictionaryIntArray::DecrementEntries() {
    for (Entry& entry : data) {
        if (entry.value > 0) {
            // An entry that reaches 0 stays listed but reads as absent.
            entry.value--;
        }
    }
}

} // namespace sod
