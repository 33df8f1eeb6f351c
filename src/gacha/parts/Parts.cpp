// The small parts that the screens of gacha and events share.
#include "content/EventLookups.h"
#include "content/ImagePathFactory.h"
#include "content/sound/SoundCueManager.h"
#include "engine/scene/Rect.h"
#include "frame/log/GDebug.h"
#include "gacha/parts/GachaListPageController.h"
#include "gacha/parts/Icons.h"
#include "gacha/parts/Manners.h"
#include "master/MasterDataManage.h"
#include "ui/dialogs/DialogController.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ {

using Nuvo::UI::UIComponent;

DESCRIBE_LAYOUT(GachaListPageController, UIComponent, FIELDS(pool, pageIcon, onColor, offColor), ACTIONS())
DESCRIBE_LAYOUT(GachaTicketIcon, IconBase, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(EventItemIcon, IconBase, FIELDS(), ACTIONS())

// ---- dots ----

void GachaListPageController::Init(int startIndex, int maxIndexNum) {
    // The old dots go back to the pool before new ones are drawn from it, so a second Init does
    // not add to the first.
    pool->Clean<engine::Image>();
    pageIconList.clear();
    for (int i = 0; i < maxIndexNum; ++i) pageIconList.push_back(pool->Get(pageIcon, node));
    SetIndex(startIndex);
}

void GachaListPageController::SetIndex(int index) {
    // Every dot is coloured anew, so no earlier index has to be remembered. An index outside the
    // row leaves all of them in offColor.
    for (int i = 0; auto& dot : pageIconList) dot->color = i++ == index ? onColor : offColor;
}

// ---- icons ----

GachaTicketIconData::GachaTicketIconData(int id, int amount)
    : mId(id), mAmount(amount), mGachaTicket(MasterDataManage::Get<MGachaTicket>(id)) {}

void GachaTicketIcon::Set(GachaTicketIconData ticket) {
    // A missing ticket is no reason to stop: it is logged, the path is left empty, and the amount
    // is still shown.
    if (!ticket.mGachaTicket) GDebug::Warning.Log("mGachaTicket is null");
    LoadIcon(ticket.mGachaTicket ? ImagePathFactory::GetGachaTicketIconPath(ticket.mId) : "");
    Show(std::move(ticket), "GachaTicketIconAmount");
}

EventItemIconData::EventItemIconData(int id, int amount)
    : mId(id), mAmount(amount), mEvent(MasterDataManage::Get<MEventItem>(id)) {}

void EventItemIcon::Set(EventItemIconData item) {
    // The data is stored first, because the two calls below read the member and `item` has been
    // moved from.
    data = std::move(item);
    LoadIcon(CsvClassExtensions::GetIconPath(data.mEvent));
    ShowParam(data.Param, engine::Format("{0:N0}", data.mAmount));
}

// ---- manners ----

void Manners::PlaySound(const std::string& name) { SoundCueManager::Instance().Play(name); }

void Manners::ScrollToTop(engine::ScrollView& view) {
    // Movement is stopped before the position is set, or it could carry the view off again. The
    // horizontal position is kept.
    view.StopMovement();
    view.content->SetAnchoredPosition({view.content->AnchoredPosition().x, 0});
}

void Manners::Load(const Ref<engine::Image>& image, const std::string& path, bool isNativeSize) {
    // Hiding has to come before the load starts; the other way round, a picture that was ready at
    // once could be hidden again.
    image->node->SetActive(false);
    Nuvo::UI::Utility::ImageUtility::LoadAsync(image, path, isNativeSize, true);
}

void Manners::LoadBackground(const Ref<engine::RawImage>& image, int mEventId) {
    Nuvo::UI::Utility::RawImageUtility::LoadAsync(image, ImagePathFactory::EventBackgroundPath(mEventId));
}

Task<> Manners::Tell(std::string message, EBtnSprite look, std::string label) {
    // The task is completed by the button's callback, so a caller that awaits it goes on only
    // after the press.
    return engine::FromCallback<>([&](engine::Callback<> pressed) {
        DialogController::Simple::Show(message, {ParentBtn(look, label, [pressed] { pressed(); })});
    });
}

std::string Manners::WithStars(ECardRarity rarity, const std::string& text) {
    // The check relies on the order of the enum. A rarity outside R to SSR gives an empty string,
    // and the text is dropped with it. For R the key is "GachaDetailRarityStar_R".
    if (rarity < ECardRarity::R || rarity > ECardRarity::SSR) return {};
    return Localized("GachaDetailRarityStar_" + engine::NameOf(rarity), text);
}

std::string Manners::WithSecondStar(std::string text) {
    constexpr std::string_view first = " name=star>", second = " name=star2>";
    // Each round searches from the beginning and still comes to an end, because the replacement,
    // with its 2 before the bracket, does not contain the searched text.
    for (std::size_t at; (at = text.find(first)) != text.npos;) text.replace(at, first.size(), second);
    return text;
}

}  // namespace ZQ
