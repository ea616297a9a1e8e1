/*
 * Decides which steps of a list may run, climbing the chain of parents for each, and runs them in
 * order.
 */
#include "unwired/base/utils/MethodSequenceListItem.h"

#include <algorithm>
#include <fmt/format.h>

namespace sod {

bool MethodSequenceListItem::ShouldAct(Sequence sequence) const {
    // Steps are matched by address, not by name.
    if (Skip || std::ranges::find(sequence, this) == sequence.end()) {
        return false;
    }
    return Parent == nullptr || Parent->ShouldAct(sequence);
}

void MethodSequenceListItem::ExecuteSequence(Sequence sequence) {
    for (const MethodSequenceListItem* item : sequence) {
        // Checked just before each step, so an earlier step can still affect it; a skipped step
        // does not end the run.
        if (item->ShouldAct(sequence) && !item->Act()) {
            return;
        }
    }
}

std::string MethodSequenceListItem::ToString() const {
    return fmt::format("name: {} skip: {} parent: {}", Name, Skip ? "True" : "False",
                       Parent != nullptr ? Parent->ToString() : "");
}

} // namespace sod
