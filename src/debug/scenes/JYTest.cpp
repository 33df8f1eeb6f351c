/*
 * Drives a developers' bench: start-up prepares the services and panels, then keys or actions open
 * the chosen panel or send the chosen request. JYTest maps its two enum fields to panel and
 * request classes. TestPanel copies a pattern button into one tab per help category and logs the
 * helps of the selected tab with the number of their descriptions. ListNode builds its label from
 * the index that its table call stored.
 */
#include "debug/scenes/JYTest.h"

#include "debug/scenes/Keys.h"
#include "engine/scene/Copy.h"
#include "frame/log/GDebug.h"
#include "gacha/events/EventPanel.h"
#include "master/IMasterDataManager.h"
#include "menu/help/HelpPanel.h"
#include "menu/news/NewsPanel.h"
#include "menu/options/OptionPanel.h"
#include "production/ProductionService.h"
#include "progression/loginbonus/LoginBonusPanel.h"
#include "progression/presents/PresentBoxPanel.h"
#include "protocol/UserService.h"
#include "protocol/requests/Requests.h"
#include "protocol/requests/SignIn.h"
#include "ui/panels/PanelController.h"
#include "ui/texts/EnumExtensions.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::JYTEST {

using Lumeria::IMaster::IMasterDataManager;

DESCRIBE_ENUM(FunctionType, TestPanel, NewsPanel, HelpPanel, PresentPanel, OptionPanel, LoginBonus, Event, Other)
DESCRIBE_ENUM(ApiType, LoginBonus, PresentHistory, EventQuery, EventReward, EventExchange)
DESCRIBE_LAYOUT(JYTest, Component,
                FIELDS(m_isDispObjClear, m_isRunApi, m_runFunctionType, m_sendApiType, m_dispObjTarget),
                ACTIONS(Login, FunctionInvoke, RequestApi))
DESCRIBE_LAYOUT(TestPanel, Nuvo::UI::ViewPanel, FIELDS(m_segmentController, m_cellBase, m_cellParent), ACTIONS())
DESCRIBE_LAYOUT(ListNode, Nuvo::UI::UIComponent, FIELDS(m_text, m_icon), ACTIONS(OnShow))
DESCRIBE_LAYOUT(ListNodeCell, Nuvo::UI::UIComponent, FIELDS(), ACTIONS())

void JYTest::OnStart() {
    // The target is optional; a scene without one skips this step.
    if (m_dispObjTarget) m_dispObjTarget->SetActive(!m_isDispObjClear);
    UserService::Instance().Init();
    PanelController::Init(false);
    // Comes after the user service and the panels are set up. It only starts the sign-in, so the
    // next line does not wait for an answer.
    Login();
    ProductionService::Instance().Init();
}

void JYTest::Login() {
    // The same flag stops RequestApi, so with it off the bench sends neither the sign-in nor the
    // chosen request.
    if (m_isRunApi) Go(API::SignInWithoutTitle());
}

void JYTest::OnUpdate() {
    // The keys are tested apart, so both can act in the same frame.
    if (IsKeyDown('r')) FunctionInvoke();
    if (IsKeyDown('a')) RequestApi();
}

void JYTest::FunctionInvoke() {
    // There is no default, so a compiler can warn when a new value of the enum has no case here.
    switch (m_runFunctionType) {
        case FunctionType::TestPanel:
            return PanelController::Show<TestPanel>();
        case FunctionType::NewsPanel:
            return PanelController::Show<News::NewsPanel>();
        case FunctionType::HelpPanel:
            return PanelController::Show<Help::HelpPanel>();
        case FunctionType::PresentPanel:
            return PanelController::Show<PresentBox::PresentBoxPanel>();
        case FunctionType::OptionPanel:
            return PanelController::Show<Option::OptionPanel>();
        case FunctionType::LoginBonus:
            return PanelController::Show<LoginBonus::LoginBonusPanel>();
        case FunctionType::Event:
            return PanelController::Show<ZQ::Event::EventPanel>();
        case FunctionType::Other:
            return;
    }
}

// T selects the request and the arguments go on to its Send; a request without arguments uses an
// empty pack.
template <class T, class... A>
static void SendApi(A... args) {
    API::ZQApiLogic::Get<T>()->Send(args...);
}

void JYTest::RequestApi() {
    if (!m_isRunApi) return;
    switch (m_sendApiType) {
        case ApiType::LoginBonus:
            return SendApi<API::LoginBonusCrossDay>();
        case ApiType::PresentHistory:
            return SendApi<API::PresentQueryLogApiLogic>();
        case ApiType::EventQuery:
            return SendApi<API::EventQueryApiLogic>();
        case ApiType::EventReward:
            // The arguments here and in the exchange below are fixed; the scene chooses only the
            // kind of request.
            return SendApi<API::EventStepRewardApiLogic>(1);
        case ApiType::EventExchange:
            return SendApi<API::EventExchangeShopApiLogic>(1, 1);
    }
}

void TestPanel::OnShow() {
    // Must be in place before SelectedFirst below, so that the first tab's selection can reach
    // OnSegment. Assigning replaces the handler, so a rebuild does not add a second one.
    m_segmentController->OnEvent = [this](int idx) { OnSegment(idx); };
    // OnShow runs again on Y; without this the tabs of the last run would stay beside the new
    // ones.
    for (auto& old : m_segmentController->Buttons()) old->node->Destroy();
    std::vector<Ref<SegmentBtn>> buttons;
    for (auto& name : NamesOf(EHelpCategory())) {
        const auto button = engine::Instantiate(m_cellBase, *m_cellParent);
        // After the first run the pattern is hidden, so its copies have to be switched on.
        button->node->SetActive(true);
        // The list is empty only for the first button, so that one alone starts as selected.
        button->isOn(buttons.empty());
        button->SetText(EnumExtensions::Localized(EHelpCategory(name.value)));
        buttons.push_back(button);
    }
    // Hidden only after the copying, so the pattern does not show up as a tab of its own.
    m_cellBase->node->SetActive(false);
    m_segmentController->SetButtons(std::move(buttons));
    m_segmentController->SelectedFirst(true);
}

void TestPanel::OnUpdate() {
    if (IsKeyDown('y')) OnShow();
}

void TestPanel::OnSegment(int idx) {
    // Compares the tab's position with the category's value, so the categories must count from 0
    // without gaps, in the sequence NamesOf lists them.
    for (auto& help : IMasterDataManager::GetList<MHelp>([=](auto& row) { return int(row.category) == idx; })) {
        // Helps and descriptions are joined by the group id; a help without any is logged with 0.
        const auto ofHelp = [&](auto& row) { return row.group_id == help->m_help_description_group_id; };
        GDebug::Editor.LogFormat("{0}: {1}", help->title, IMasterDataManager::GetList<MHelpDescription>(ofHelp).size());
    }
}

void ListNode::OnShow() {
    // Uses the index from the last tableViewCell call, or 0 before there was one.
    m_text->text = "ノードテスト" + std::to_string(m_id);
    Nuvo::UI::Utility::ImageUtility::LoadAsync(m_icon, "Images/91_Parts/Character/chara_icon_01");
}

}  // namespace ZQ::JYTEST
