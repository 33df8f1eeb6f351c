// Wrapping, lists, and a server's list that keeps its records.
#include "frame/lists/BaseExtensions.h"
#include "frame/lists/ListUtility.h"
#include "support/TestApp.h"

using namespace BaseExtensions;

namespace {

TEST(BaseExtensions, Wraps) {
    // Value, low, high, result. Both ends belong to a range of whole numbers, so 0 to 4 has five
    // places: -6 + 10 = 4 and 12 - 10 = 2. The last two rows cover a range of no places, where a
    // remainder would divide by zero, and a distance that an int can't hold.
    const int cases[][4] = {{-1, 0, 4, 4}, {-6, 0, 4, 4}, {5, 0, 4, 0},    {12, 0, 4, 2},
                            {3, 0, 4, 3},  {7, 3, 5, 4},  {-1, 0, -1, -1}, {INT_MIN, 1, INT_MAX, INT_MAX - 1}};
    for (auto& c : cases) EXPECT_EQ(Wrap(c[0], c[1], c[2]), c[3]) << c[0];
    // For floats the span is 360, not 361, and either end may come out: -360 rises to 360, 720
    // falls to 0, and 360 is already inside.
    const float turns[][2] = {{-10, 350}, {370, 10}, {-360, 360}, {720, 0}, {360, 360}};
    for (auto& t : turns) EXPECT_FLOAT_EQ(Wrap(t[0], 0.f, 360.f), t[1]) << t[0];
    std::vector<int> items{1, 2, 3};
    EXPECT_EQ(LoopGet(items, -1), 3);
    EXPECT_EQ(LoopGet(items, 3), 1);
    // Whole days are dropped: 26 hours show as 02.
    EXPECT_EQ(HMSString({26 * 3600 + 5 * 60 + 7}), "02:05:07");
}

// The three hooks leave their marks in the name, so the final text tells which were called and in
// what order.
struct Dish {
    Dish(int i, std::string n) : id(i), name(std::move(n)) {}
    int GetId() const { return id; }
    void CompareNew(const Dish& newer) { name += "=" + newer.name; }
    void OnApiRemove() { name += " removed"; }
    void OnNewFromApi() { name += " new"; }
    int id;
    std::string name;
};
using Dishes = List<std::shared_ptr<Dish>>;
Dishes Make(std::initializer_list<Dish> dishes) {
    std::vector<std::shared_ptr<Dish>> made;
    for (auto& d : dishes) made.push_back(std::make_shared<Dish>(d));
    return made;
}

TEST(BaseExtensions, KeepsTheRecordsThatTheServerStillLists) {
    const Dishes kept = Make({{1, "a"}, {2, "b"}, {3, "c"}});
    const Dishes snapshot = kept;
    auto newer = *Make({{3, "C"}, {4, "d"}, {4, "D"}});
    newer.push_back(nullptr);
    // Record 3 stays the same object and takes in C. The first 4 is new and the second is compared
    // with it, giving "d new=D"; the null is skipped.
    const Dishes now = CompareAndUpdate(kept, Dishes(newer));
    std::string all;
    for (auto& d : now) all += d->name + ";";
    EXPECT_EQ(all, "c=C;d new=D;");
    EXPECT_EQ(now[0], kept[2]);
    EXPECT_EQ(snapshot.size(), 3u);
    EXPECT_EQ(snapshot[0]->name + snapshot[1]->name, "a removedb removed");
}

TEST(ListUtility, ChangesTheFirstThatMatches) {
    using namespace Nuvo::ListUtility;
    TestApp app;
    const auto isB = [](char c) { return c == 'b'; };
    const auto none = [](char) { return false; };
    std::vector<char> list{'a', 'b', 'c', 'b'};
    EXPECT_EQ(Pop(list), 'a');
    EXPECT_EQ(PopLast(list), 'b');
    // After the two pops b and c are left. The target 9 lies past the end, so b goes last.
    EXPECT_EQ(Move(list, 9, isB), (std::vector{'c', 'b'}));
    EXPECT_EQ(Replace(list, 'x', isB), (std::vector{'c', 'x'}));
    EXPECT_EQ(Update(
                  list, [](char c) { return c == 'x'; }, [](char c) { return char(c + 1); }),
              (std::vector{'c', 'y'}));
    EXPECT_EQ(Replace(Move(list, 0, none), 'z', none), (std::vector{'c', 'y'}));
    std::vector<int> many(100);
    for (int i = 0; i < 100; ++i) many[std::size_t(i)] = i;
    auto mixed = many;
    DisorderList(mixed);
    EXPECT_NE(mixed, many);
    // Sorting back shows that the shuffle neither lost nor doubled an element.
    std::sort(mixed.begin(), mixed.end());
    EXPECT_EQ(mixed, many);
}

}  // namespace
