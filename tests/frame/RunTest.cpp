// What lives between two restarts, and how it ends.
#include "frame/Run.h"
#include "frame/single/DataController.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

// Outside of all objects, because it is read after those that wrote to it are gone.
std::string journal;

struct Queue {
    ~Queue() { journal += "queue;"; }
};
struct Sound {
    ~Sound() { journal += "sound;"; }
};

struct ShopDC : Nuvo::DataController<ShopDC> {
    ~ShopDC() { journal += "shop;"; }
    // Look lives in the waiting coroutine, so its destructor runs when the wait is cut short. It
    // reads shop.name, and so tells whether the shop was still alive at that moment.
    Task<> Wait() {
        struct Look {
            ShopDC& shop;
            ~Look() { journal += "waiting in " + shop.name + ";"; }
        } look{*this};
        co_await Seconds{100};
    }
    std::string name = "a shop whose members are still whole";
};

// Sound goes early through End and is not ended twice. Restart then ends the waits, and after them
// the shop before the older queue. The callback due in a second is dropped, and the next Instance
// is a new shop.
TEST(Run, RestartEndsWaitsThenServicesTheYoungestFirst) {
    TestApp app;
    journal.clear();
    OfRun<Sound>();
    OfRun<Queue>();
    auto& shop = ShopDC::Instance();
    Go(shop.Wait());
    shop.name = "old";
    bool late = false;
    After(Run::Current(), 1, [&] { late = true; });
    Run::End<Sound>();
    EXPECT_EQ(journal, "sound;");
    Run::Restart();
    EXPECT_EQ(journal, "sound;waiting in old;shop;queue;");
    app.Seconds(2);
    EXPECT_FALSE(late);
    EXPECT_NE(ShopDC::Instance().name, "old");
}

// Delete ends the wait and forgets the shop at once, so Instance makes another, but the old object
// is only destroyed with the frame. Until then a reference to it may still be used.
TEST(Run, ADeletedControllerStaysWholeForTheRestOfTheFrame) {
    TestApp app;
    journal.clear();
    auto& old = ShopDC::Instance();
    Go(old.Wait());
    old.name = "old";
    old.Delete();
    old.Delete();  // nothing is registered any more
    EXPECT_EQ(journal, "waiting in old;");
    EXPECT_NE(ShopDC::Instance().name, "old");
    EXPECT_EQ(old.name, "old");
    app.Frames();
    EXPECT_EQ(journal, "waiting in old;shop;");
}

}  // namespace
