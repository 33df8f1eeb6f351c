/*
 * Runs the gacha screen: the list of pages with its tabs, and a draw from its confirmation to its
 * results. A tap leads through the dialog to executeGacha, which sends the request, stores the
 * answer in DrawData and switches to the opening scene; ShowGachaResult later takes it from there
 * and shows the results over a rebuilt list. ExecGachaCostInfo marks a draw as under way: it is
 * set before the request and cleared on failure or when the results are left. Tabs, pager and
 * scroll view share one page index and must change together.
 */
#include "gacha/draw/GachaPanel.h"

#include "content/ResUtility.h"
#include "frame/log/GDebug.h"
#include "gacha/draw/GachaDataController.h"
#include "gacha/draw/GachaListItem.h"
#include "gacha/draw/GachaService.h"
#include "gacha/parts/Manners.h"
#include "gacha/results/GachaResults.h"
#include "master/Localized.h"
#include "protocol/APIErrorCode.h"
#include "protocol/GameModel.h"
#include "protocol/Hooks.h"
#include "protocol/requests/Requests.h"
#include "ui/Hooks.h"
#include "ui/header/NormalHeader.h"
#include "ui/resources/SpendDialogs.h"
#include "ui/scenes/SceneSwitcher.h"

namespace ZQ {

using Nuvo::SceneManagement::SceneSwitcher;

DESCRIBE_LAYOUT(GachaPanel, Nuvo::UI::ViewPanel,
                FIELDS(body, arrowsObject, gachaSlideSegment, scrollView, tabTemplate, pager, pool,
                       m_playerTitleManager, m_evoCardManager),
                ACTIONS(LeftButton, RightButton, BackButton))
DESCRIBE_LAYOUT(GachaSceneController, Component, FIELDS(), ACTIONS())

static constexpr int GachaTips = 17;
static constexpr const char* TabSound = "se_common_switchingTab";

// After an opening it is the opening's return that shows the panel, and the results on top of it.
void GachaSceneController::OnStart() {
    if (!DrawData().ExecGachaCostInfo) PanelController::Show<GachaPanel>();
}

void GachaPanel::OnInit() {
    scrollView->OnIndexChanged.Connect(*this, [this] { PageChangeCallback(); });
}

void GachaPanel::OnShow() {
    GachaService::Instance().UpdateGachaSettings();
    // On a return the list is still there, so refreshing the settings is enough.
    if (isReturn()) return;
    Manners::PlaySound("bgm_gacha_menu");
    // While a draw is under way the list is left alone, because ShowGachaResult builds it.
    inTransition = !DrawData().ExecGachaCostInfo;
    if (!inTransition) return;
    engine::The<UiHooks>().showTips(GachaTips, false, nullptr);
    ShowList(true);
    setupGachaList();
}

void GachaPanel::BackButton() {
    if (SceneSwitcher::Instance().IsSwitching()) return;
    SceneSwitch::Return()
        .OnTransition(inTransition)
        .OnStart([place = Record()] { PanelController::Return({.record = place}); })
        .OnComplete([] { Manners::PlaySound("bgm_home"); })
        .Play();
}

// ---- the list ----

void GachaPanel::setupGachaList() {
    // The wish holds for one build. It is reset even if that gacha isn't active, so a later build
    // doesn't jump.
    const int wanted = std::exchange(DrawData().ShowGachaId, -1);
    std::vector<std::shared_ptr<GachaListItemCellData>> gachaList;
    pool->Clean<SegmentBtn>();
    segmentBtnList.clear();
    for (auto& gacha : GachaService::Instance().ActiveGachas()) {
        // The size before the page is added is the page's own index, which ties tab and page
        // together.
        AddTab(*gacha, int(gachaList.size()));
        gachaList.push_back(std::make_shared<GachaListItemCellData>(gacha, [this](auto cost) { onTapGachaBtn(cost); }));
    }

    scrollView->SetData(gachaList, false);
    scrollView->horizontal = gachaList.size() > 1;
    scrollView->vertical = false;
    arrowsObject->SetActive(gachaList.size() > 1);
    const auto found = std::ranges::find_if(gachaList, [&](auto& page) { return page->GachaId == wanted; });
    if (found != gachaList.end()) {
        isSE = false;  // nobody turns the page
        scrollView->InitializeIndex(int(found - gachaList.begin()));
    }
    // Read after the jump, so that the pager and the tab start on the page in view.
    pager->Init(scrollView->LoopListIndex, int(gachaList.size()));
    SelectTab(scrollView->LoopListIndex);
}

void GachaPanel::AddTab(const MGacha& gacha, int index) {
    const auto tab = segmentBtnList.emplace_back(pool->Get(tabTemplate, gachaSlideSegment));
    tab->SetText(Localized(gacha.name));
    // A pooled tab may still have the listener of its last use, which would answer with an old
    // index.
    tab->onClick.RemoveAllListeners();
    tab->onClick.AddListener(*this, [this, index] {
        if (index == selectedTab || scrollView->IsMove) return;
        Manners::PlaySound(TabSound);
        // The sound has just been played here, so the page change that follows must not play it
        // again.
        isSE = false;
        SelectTab(index);
        scrollView->InitializeIndex(index);
    });
}

void GachaPanel::SelectTab(int index) {
    selectedTab = index;
    for (int i = 0; auto& tab : segmentBtnList) tab->isOn(i++ == index);
}

void GachaPanel::PageChangeCallback() {
    GDebug::Log("page change!!");
    pager->SetIndex(scrollView->LoopListIndex);
    SelectTab(scrollView->LoopListIndex);
    // A cleared flag mutes one change and is set again at once, so the next swipe by hand is
    // heard.
    if (std::exchange(isSE, true)) Manners::PlaySound(TabSound);
}

void GachaPanel::Turn(int side) {
    if (scrollView->IsMove) return;
    Manners::PlaySound(TabSound);
    isSE = false;
    // The tab changes before the page moves, using the index the move will reach.
    SelectTab(scrollView->GetAddIndex(side));
    scrollView->CurrentIndex(side);
}

void GachaPanel::ShowList(bool isShown) {
    body->SetActive(isShown);
    m_HeaderType = isShown ? Nuvo::UI::EHeaderType::Normal : Nuvo::UI::EHeaderType::Hide;
}

// ---- a draw ----

static std::string Confirmation(const MGachaCost& cost, int price) {
    // A price below 1 needs no amount or name, so it has its own text.
    if (price < 1) return Localized("FREE_GACHA_CONFIRM");
    const std::string amount = engine::Format("{0:N0}", price), name = GachaNameOf(cost);
    // Paid diamonds get their own wording, so that the player sees which kind is spent.
    const bool isPaid = ResUtility::IsDiamond(cost.res_type, cost.res_id, EDiamondType::Charge);
    return Localized(engine::Format("ResourceSprite_{0}_{1}", int(cost.res_type), cost.res_id), amount, name) +
           Localized(isPaid ? "GACHA_CONFIRM_PAID" : "GACHA_CONFIRM", amount, name);
}

void GachaPanel::onTapGachaBtn(Row<MGachaCost> cost) {
    // The same discount check as on the button, made again at the tap, so the dialog asks for the
    // price that holds now.
    const int price = GachaService::Instance().CanUseDiscount(*cost) ? cost->discount_after_price : cost->price;
    // The dialog may outlive the panel, so the panel is held by a Ref and checked before the draw.
    // The cost row is captured along with it.
    const auto draw = [panel = Ref(this), cost] {
        if (panel) Go(panel->executeGacha(cost));
    };
    DialogController::Simple::ShowUsed(
        std::make_shared<UseDialog::UseResDialogData>(Confirmation(*cost, price), cost->res_type, cost->res_id, price,
                                                      cost->res_type != EResourceType::GachaTicket),
        ParentBtn(EBtnSprite::CLOSE), ParentBtn(EBtnSprite::PINK, Localized("GachaPanelDrawBtn"), draw));
}

Task<> GachaPanel::executeGacha(Row<MGachaCost> cost) {
    GDebug::Important.LogFormat("GachaPanel.executeGacha({0})", cost->id);
    // Checked before anything is stored, so an unknown type leaves no draw marked as under way.
    if (cost->turn_type != EGachaTurnType::Single && cost->turn_type != EGachaTurnType::Multi) {
        GDebug::Error.LogFormat("Unknown turn type: {0}", int(cost->turn_type));
        co_return;
    }
    // Lives as long as the coroutine, so it covers the request and, after a success, the scene
    // switch too.
    InputGuard guard;
    DrawData().ExecGachaCostInfo = cost;
    m_playerTitleManager->Cache();
    m_evoCardManager->Cache();
    // Must be taken before the request, as GachaAnswer compares the gained cards with those held
    // earlier.
    const CardSnapshot before = CardSnapshot::Take();

    const auto status = co_await API::Send<API::GachaDoApi>(cost->id);
    if (status == API::EResponseStatus::OK && onSuccessDoApi(cost, before)) {
        // onSuccessDoApi only starts the switch. Waiting here keeps the guard until the switch is
        // over.
        co_await engine::Until([] { return !SceneSwitcher::Instance().IsSwitching(); });
        co_return;
    }
    // Reached after a failed request and also after an answer without cards. Left set, the mark
    // would keep OnShow from building the list.
    DrawData().ExecGachaCostInfo = nullptr;
    if (status == API::EResponseStatus::Error) onErrorDoApi(*cost);
}

bool GachaPanel::onSuccessDoApi(const Row<MGachaCost>& cost, const CardSnapshot& before) {
    auto answer = std::make_shared<GachaAnswer>(cost, *API::ZQGameModel::GetInstance()->ApiInfo, before);
    if (answer->copies.empty()) {
        GDebug::Error.Log("Not Data : GetCardInfo");
        return false;
    }
    auto& draw = DrawData();
    draw.gachaAnimationType =
        cost->turn_type == EGachaTurnType::Multi ? GachaAnimationType::Multi : GachaAnimationType::Single;
    // Rolled once and stored, and done before the answer is moved away in the next step.
    draw.GetCardInfoList = answer->RollCards();
    draw.Answer = std::move(answer);
    draw.BackKeyBlock.emplace();
    SceneSwitch(ESceneName::GACHA_ANIMATION)
        .OnComplete([panel = Ref(this)] {
            if (panel) panel->OnAnimationSceneReady();
        })
        .Play();
    return true;
}

void GachaPanel::onErrorDoApi(const MGachaCost& cost) {
    const auto code = APIErrorCode(API::ZQGameModel::GetInstance()->ApiInfo->ErrorCode);
    // Just these two codes get the dialog with a restart; for others nothing is shown from here.
    if (code != APIErrorCode::ErrorCodeGachaLimitAfterRegister && code != APIErrorCode::ErrorCodeDateTimeInvalid)
        return;
    DialogController::Show(
        Localized("ErrorDlgTitle"), Localized("GachaDateTimeInvalid", GachaNameOf(cost)),
        {ParentBtn(EBtnSprite::GOLD, Localized("ReStart"), [] { engine::The<ProtocolHooks>().ReStart(); })});
}

void GachaPanel::OnAnimationSceneReady() {
    // After a repeated draw the earlier results may still be open, so they are closed before the
    // list is hidden.
    if (const auto results = PanelController::Get<GachaResults>(); results && results->node->IsActiveSelf())
        PanelController::Return({.record = results->Record()});
    scrollView->Release();
    ShowList(false);
    GachaService::Instance().UpdateGachaSettings();
}

Task<> GachaPanel::ShowGachaResult() {
    // Keeps a share of the answer across the waits below, whatever happens to DrawData meanwhile.
    const auto answer = DrawData().Answer;
    ShowList(false);
    Ref<GachaResults> results;
    for (int tries = 0; tries < 3 && !results; ++tries)  // the cards are paid for
        results = co_await PanelController::ShowTask<GachaResults>();
    // Needed whether or not the results opened, because OnAnimationSceneReady has released the
    // pages.
    setupGachaList();
    if (!results) {
        BackToGachaButton();
        co_return;
    }
    const Ref<GachaPanel> panel = this;
    results->Setup(
        answer, m_playerTitleManager, m_evoCardManager,
        [panel] {
            if (panel) panel->BackToGachaButton();
        },
        [panel, cost = answer->cost] {
            // A repeat goes through the confirmation again, with the price worked out anew.
            if (panel) panel->onTapGachaBtn(cost);
        });
}

// The list is back at once, and the header a second later.
void GachaPanel::BackToGachaButton() {
    DrawData().ExecGachaCostInfo = nullptr;
    // Shows the body without ShowList, which would set the header type at once as well.
    body->SetActive(true);
    Go(BringHeaderBack());
}

Task<> GachaPanel::BringHeaderBack() {
    co_await engine::Seconds{1};
    // The body may have been hidden again during that second, for instance by a new draw; the
    // header then stays away.
    if (!body->IsActiveSelf()) co_return;
    ShowList(true);
    if (SceneSwitcher::Instance().IsSwitching()) co_return;  // the next visit brings it
    co_await engine::Until([this] { return IsShow(); });     // a dialog may lie in front, or be closing
    // Checked again after the wait, since ShowList may have hidden the header in between.
    if (m_HeaderType == Nuvo::UI::EHeaderType::Normal) PanelController::Toggle<Header::NormalHeader>(true);
}

}  // namespace ZQ
