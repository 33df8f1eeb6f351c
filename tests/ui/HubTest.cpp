// What the hub shows around its buttons.
#include "engine/canvas/Clipboard.h"
#include "engine/canvas/GridGroup.h"
#include "engine/canvas/Widgets.h"
#include "engine/core/Files.h"
#include "engine/device/Device.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "frame/time/GameTime.h"
#include "master/AffectionRows.h"
#include "master/MasterDataManage.h"
#include "master/SystemRows.h"
#include "support/TestApp.h"
#include "ui/Register.h"
#include "ui/application/ImageShare.h"
#include "ui/hub/BannerArea.h"
#include "ui/hub/PumoInfoAnimation.h"
#include "ui/widgets/AffinityGauge.h"

using engine::The;
using engine::Vec2;

namespace {

// Shows single pieces of the hub on a canvas of their own, without the panel controller.
struct HubApp : TestApp {
    HubApp() {
        engine::AddWidgets(The<engine::ComponentTypes>());
        RegisterUi();
        MasterDataManage::InitAllCSV(true);
    }
    // Puts the layout under a new canvas and returns the component at its top node, so T must sit
    // there and not further down.
    template <class T>
    Ref<T> Show(const char* layout) {
        Node& canvas = The<engine::World>().Root().AddChild("canvas");
        canvas.Add<engine::Rect>();
        canvas.Add<engine::Canvas>();
        return The<engine::Templates>().Instantiate("Prefabs/" + std::string(layout), canvas)->template Get<T>();
    }
};

TEST(Banners, ComeByThemselvesAndByADrag) {
    HubApp app;
    auto area = app.Show<ZQ::BannerArea>("Hub/BannerArea");
    area->Set();
    // What is shown is told by the sprite in the slot "Current". The slots keep their names while
    // the pictures pass through them.
    const auto shown = [&] { return area->node->Find("View/Banners/Current")->Get<engine::Image>()->sprite; };
    const auto first = shown();
    app.Seconds(4);
    const auto second = shown();
    EXPECT_NE(first, second);
    auto& input = The<engine::Input>();
    const Vec2 middle = The<engine::Screen>().Size() * 0.5f;
    input.Press(middle);
    // One step of 40 in each frame, as a finger moves. Dragged 400 to the right, the banners go
    // one back, from the second to the first.
    for (float x = 0; x < 400; x += 40) {
        input.Move(middle + Vec2{x, 0});
        app.Frames();
    }
    input.Release(middle + Vec2{400, 0});
    app.Seconds(1);
    EXPECT_EQ(shown(), first);

    // However long the drag, the banner rests in its frame. One that is hidden meanwhile goes on by itself later.
    const auto x = [&] { return area->node->Find("View")->Get<ZQ::BannerScrollRect>()->content->AnchoredPosition().x; };
    input.Press(middle);
    // The finger goes much further than one banner is wide, yet the content must come to rest at 0
    // again, with a banner in the middle.
    for (float way = 0; way < 1500; way += 100) {
        input.Move(middle + Vec2{way, 0});
        app.Frames();
    }
    input.Release(middle + Vec2{1500, 0});
    app.Seconds(1.5);
    EXPECT_EQ(x(), 0);
    input.Press(middle);
    input.Move(middle + Vec2{200, 0});
    app.Frames(2);
    // The area is hidden while the finger is down and the release comes before it is shown again.
    // A drag that is still taken to be under way would keep the banners from moving on by
    // themselves.
    area->node->SetActive(false);
    input.Release(middle + Vec2{200, 0});
    app.Frames(2);
    area->node->SetActive(true);
    const auto third = shown();
    app.Seconds(4);
    EXPECT_NE(shown(), third);
}

TEST(Banners, SlideToTheFirstOneWhenTheyBeginAnew) {
    HubApp app;
    auto area = app.Show<ZQ::BannerArea>("Hub/BannerArea");
    // The picture that lies nearest to the middle, and how far it is from there.
    const auto seen = [&] {
        const float x = area->node->Find("View")->Get<ZQ::BannerScrollRect>()->content->AnchoredPosition().x;
        // The banners are 520 apart, so beyond half of that, 260, a neighbour is nearer to the
        // middle. At x = 300 it is "Previous", and the remainder gives -220 as its distance; at
        // -300 it is "Next" with 220.
        const char* name = x > 260 ? "Previous" : x < -260 ? "Next" : "Current";
        return std::pair(area->node->Find("View/Banners")->Find(name)->Get<engine::Image>()->sprite,
                         std::remainder(x, 520.0f));
    };
    area->Set();
    app.Frames(2);
    const auto first = seen();
    app.Seconds(4);
    const auto second = seen();
    ASSERT_NE(first, second);
    // Starting anew must not move anything at once: the same picture is seen at the same place,
    // and the way to the first one takes the frames that follow.
    area->Set();
    EXPECT_EQ(seen(), second);
    app.Seconds(1);
    EXPECT_EQ(seen(), first);
}

TEST(Banners, BeginAndEndWhileTheHubIsOpen) {
    HubApp app;
    auto area = app.Show<ZQ::BannerArea>("Hub/BannerArea");
    const auto banner = MasterDataManage::Get<ZQ::MBanner>(8001);
    // Sets the clock two seconds before the date, fills the area and returns by how many the dots
    // change in the next five seconds. The date passes in the meantime without another call of
    // Set, so the area has to notice it by itself.
    const auto countAround = [&](const std::string& date) {
        GameEngine::GameTime::Init(GameEngine::GameTime::Utc::ToDateTime(date).seconds - 2);
        area->Set();
        const auto count = [&] {
            // Counts active dots and not children, since a dot may be hidden and still be in the
            // area.
            return std::ranges::count_if(area->node->Find("PochiArea")->Children(),
                                         [](auto& dot) { return dot->IsActive(); });
        };
        const auto before = count();
        app.Seconds(5);
        return count() - before;
    };
    EXPECT_EQ(countAround(banner->start_at), 1);
    EXPECT_EQ(countAround(banner->end_at), -1);
}

TEST(Mascot, ComesWithAHintAndLeaves) {
    HubApp app;
    auto pumo = app.Show<ZQ::PumoInfoAnimation>("Hub/PumoInfo");
    app.Frames();
    pumo->InPumoInfo();
    // The mascot is there after three seconds and gone after ten, which is the measure for the
    // second visit below.
    app.Seconds(3);
    EXPECT_TRUE(pumo->node->Find("Pumo")->IsActive());
    EXPECT_NE(pumo->node->Find("Bubble/Text")->Get<engine::Label>()->text, "");
    app.Seconds(7);
    EXPECT_FALSE(pumo->node->Find("Pumo")->IsActive());

    pumo->InPumoInfo();
    app.Seconds(3);
    // The timer begins anew after three seconds. Seven seconds later, when the first visit was
    // over, the mascot must still be there.
    pumo->resetBubbleTimer();
    app.Seconds(7);
    EXPECT_TRUE(pumo->node->Find("Pumo")->IsActive());
    pumo->OutPumoInfo();
    app.Seconds(0.3);
    const auto guide = pumo->node->Find("Pumo")->GetRect()->Local();
    const auto place = engine::Canvas::Where(*pumo->node->Find("Pumo"));
    // Takes the corner that lies further right, whichever it is, so the check also holds for a
    // mirrored picture.
    EXPECT_GT(std::max(place(guide.min).x, place(guide.Max()).x), 60) << "it is seen as it leaves";
    app.Seconds(2);
    EXPECT_FALSE(pumo->node->Find("Pumo")->IsActive());
    EXPECT_FALSE(pumo->node->Find("Bubble")->IsActive());

    // Its hint fades in, also when the visit before was broken off in the midst of that.
    const auto bubble = pumo->node->Find("Bubble")->Get<engine::CanvasGroup>();
    // The first visit ends with Init while the hint is still faint. The second must again start
    // near zero and not from an alpha that was left behind.
    for (int visit = 0; visit < 2; ++visit) {
        pumo->InPumoInfo();
        while (!bubble->node->IsActive()) app.Frames();
        EXPECT_LT(bubble->alpha, 0.1f);
        pumo->Init();
    }
}

TEST(Affection, FillsTheGaugeWithinItsRank) {
    HubApp app;
    auto gauge = app.Show<ZQ::AffinityGauge>("Hub/AffinityGauge");
    const int full = MasterDataManage::Get<ZQ::MLovingFriend>(2)->total_point;
    const auto width = [&] { return gauge->node->Find("GaugeValue")->GetRect()->Size().x; };
    gauge->UpdateFriendGauge(2, full / 2, false);
    // An empty gauge is GAUGE_ZERO wide and not 0, so half the points lie midway between the two
    // limits. The tolerance allows for rounding, as full / 2 is a whole number.
    EXPECT_NEAR(width(), (gauge->GAUGE_ZERO + gauge->GAUGE_MAX) / 2, 2);
    // Three times the points of the rank must stop at the full width.
    gauge->UpdateFriendGauge(2, full * 3, true);
    app.Seconds(2);
    EXPECT_FLOAT_EQ(width(), gauge->GAUGE_MAX);
    The<ZQ::AffinityGaugeHooks>().rankBeforeGift = [](int) { return 99999; };  // the tables don't have it
    // Starts as true, so the last check also proves that the signal came and brought false.
    bool isRankUp = true;
    gauge->OnFinishAnimation.Connect(*gauge, [&](auto& reward) { isRankUp = reward.IsRankUp; });
    gauge->UpdateExpGaugeInCharacter(1, 1, true);
    app.Seconds(2);
    EXPECT_FLOAT_EQ(width(), gauge->GAUGE_ZERO);
    EXPECT_FALSE(isRankUp);
}

TEST(Share, ThePictureLiesInOneFileAndOnlyWebPagesOpen) {
    HubApp app;
    std::string copied, shared, pages;
    // The clipboard and the browser are replaced by functions that keep what they are given. For
    // the shared picture this is the path of a file, which is read at once.
    The<engine::Clipboard>().put = [&](const std::string& text) { copied = text; };
    The<engine::Device>().browser = [&](const std::string& file) {
        shared = engine::ReadFile(file).text;
        return true;
    };
    engine::Scope scope;
    engine::InScope in(scope);
    auto share = ZQ::Social::ImageShare::ShareScreenshot();
    app.Seconds(0.5);
    EXPECT_TRUE(engine::Picture::Decode(shared));
    EXPECT_NE(copied.find(" https://", 1), copied.npos) << copied;  // after the message

    The<engine::Device>().browser = [&](const std::string& page) { return pages += page, true; };
    // The first three are refused with "-" and never reach the browser. The last one is passed on,
    // which adds the page, and then reported with "+", so the text also shows that order.
    for (const char* url : {"", "  ", "file:///etc/hosts", "https://localhost/help"})
        ZQ::UrlUtility::OpenUrl(url, [&](bool opened) { pages += opened ? "+" : "-"; });
    EXPECT_EQ(pages, "---https://localhost/help+");
}

}  // namespace
