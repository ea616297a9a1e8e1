#include "base/collections/Bits64.h"
#include "base/collections/DictionaryIntArray.h"
#include "base/collections/DoubleStack.h"
#include "base/collections/IntArrays.h"
#include "base/collections/SlotVector.h"
#include "framework/services/BufferPool.h"
#include "game/bestiary/EntryFilterer.h"
#include "game/bestiary/EntrySorter.h"
#include "interface/overlays/SelectionHolder.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(SlotVector, StaleHandlesMatchNothing) {
    SlotVector<int> slots(3);
    slots.Add(10);
    const SlotId stale = slots.Add(11);
    slots.Add(12);
    EXPECT_EQ(slots.Add(13), SlotId::Invalid);
    EXPECT_TRUE(slots.Remove(stale));
    const SlotId fresh = slots.Add(14);
    EXPECT_EQ(fresh.Value, 0x80020001);
    EXPECT_FALSE(slots.Remove(stale));
    EXPECT_THROW(slots[stale], KeyNotFoundException);
    EXPECT_THROW(slots[SlotId::Invalid], IndexOutOfRangeException);
    EXPECT_EQ(slots[SlotId::FromFloat(fresh.ToFloat())], 14);

    List<int> seen;
    for (const auto& [value, id] : slots) {
        seen.Add(value);
        slots.Remove(id);
    }
    EXPECT_EQ(seen, (List<int>{10, 14, 12}));
    EXPECT_EQ(slots.Count(), 0);
}

TEST(DoubleStack, AgreesWithADeque) {
    DoubleStack<int> stack(4);
    std::deque<int> model;
    UnifiedRandom random(1);
    for (int i = 0; i < 20'000; i++) {
        const bool push = model.empty() || random.Next(100) < (i / 1000 % 2 == 0 ? 70 : 30);
        const bool front = random.Next(2) == 0;
        if (push) {
            front ? stack.PushFront(i) : stack.PushBack(i);
            front ? model.push_front(i) : model.push_back(i);
        } else {
            ASSERT_EQ(front ? stack.PopFront() : stack.PopBack(), front ? model.front() : model.back());
            front ? model.pop_front() : model.pop_back();
        }
    }
    stack.Clear();
    EXPECT_THROW(stack.PopFront(), InvalidOperationException);
}

TEST(DoubleStack, ReusesItsSegmentsAsAQueue) {
    DoubleStack<int> queue(16);
    queue.PushBack(0);
    for (int i = 0; i < 1000; i++) {
        queue.PushBack(i + 1);
        ASSERT_EQ(queue.PopFront(), i);
    }
    EXPECT_EQ(queue.Capacity(), 32);
}

TEST(IntArrays, CountDownAndForgiveBadIndices) {
    DictionaryIntArray cooldowns;
    cooldowns[9] = 1;
    cooldowns[1] = 2;
    cooldowns[5] = -1;
    cooldowns.DecrementEntries();
    EXPECT_EQ((List<int>{cooldowns[1], cooldowns[5], cooldowns[9], cooldowns[7]}), (List<int>{1, -1, 0, 0}));
    EXPECT_EQ(cooldowns.EntryCount(), 1);

    const Log::Capture log;
    IntArray_MaxNPCs perNPC;
    perNPC[200] = 5;
    EXPECT_EQ(perNPC[200], -1);
    EXPECT_TRUE(log.Contains("Invalid Index"));
}

TEST(Vertical64BitStrips, ExpandsByOneCell) {
    Vertical64BitStrips strips(5);
    strips[2][1] = true;
    strips.Expand3x3();
    EXPECT_THAT(strips.ToString(), testing::StartsWith(" xxx \n xxx \n xxx \n     \n"));
}

TEST(BufferPool, LendsARecycledBufferOnlyOnce) {
    const std::shared_ptr<CachedBuffer> first = BufferPool::Request(33);
    EXPECT_EQ(first->Length(), 256);
    first->Writer.WriteInt32(1);
    first->Recycle();
    first->Recycle();
    EXPECT_EQ(BufferPool::Request(200), first);
    EXPECT_EQ(first->Writer.Position(), 0);
    EXPECT_NE(BufferPool::Request(200), first);
}

/// Serves as a filter, a search and a sort step for numbers.
struct Divisor {
    int divisor;
    bool FitsFilter(int entry) const { return entry % divisor == 0; }
    void SetSearch(const std::string& text) { divisor = std::stoi(text); }
    int Compare(int x, int y) const { return x % divisor - y % divisor; }
};

TEST(EntryFilterer, NeedsTheSearchAndAnyActiveFilter) {
    EntryFilterer<int, Divisor> filterer;
    filterer.AddFilters({std::make_shared<Divisor>(2), std::make_shared<Divisor>(3)});
    filterer.SetSearchFilterObject(std::make_shared<Divisor>(1));
    EXPECT_TRUE(filterer.FitsFilter(7));
    filterer.ToggleFilter(0);
    filterer.ToggleFilter(1);
    filterer.SetSearchFilter("5");
    EXPECT_TRUE(filterer.FitsFilter(15));
    EXPECT_FALSE(filterer.FitsFilter(25) || filterer.FitsFilter(6));
    filterer.SetSearchFilter(" ");
    filterer.ToggleFilter(0);
    EXPECT_TRUE(filterer.FitsFilter(6));
    EXPECT_FALSE(filterer.FitsFilter(4));
}

TEST(EntrySorter, AsksThePrioritizedStepFirst) {
    EntrySorter<int, Divisor> sorter;
    sorter.AddSortSteps({std::make_shared<Divisor>(2), std::make_shared<Divisor>(3)});
    EXPECT_GT(sorter.Compare(3, 2), 0);
    sorter.SetPrioritizedStepIndex(1);
    EXPECT_LT(sorter.Compare(3, 2), 0);
    EXPECT_GT(sorter.Compare(3, 6), 0);
}

struct Option {
    std::string key;
    std::string ConfigKey() const { return key; }
    std::string NameKey() const { return key; }
};

struct OptionHolder : SelectionHolder<Option> {
    void Configuration_OnLoad(Preferences&) override { ActiveSelectionConfigKey = "B"; }
    void Configuration_Save(Preferences&) override {}
    void PopulateOptionsAndLoadContent(AssetRequestMode) override {
        for (const char* key : {"A", "B", "C"}) {
            Options.Add(key, std::make_shared<Option>(key));
        }
    }
};

TEST(SelectionHolder, FollowsTheSettingAndCyclesBackwards) {
    OptionHolder holder;
    Preferences preferences("unused.json");
    holder.BindTo(preferences);
    holder.LoadContent(AssetRequestMode::DoNotLoad);
    std::string seen = holder.ActiveSelection->key;
    preferences.OnLoad.Raise(preferences);
    for (int i = 0; i < 3; i++) {
        seen += holder.ActiveSelection->key;
        holder.CycleSelection();
    }
    EXPECT_EQ(seen, "ABAC");
}

} // namespace
} // namespace sod
