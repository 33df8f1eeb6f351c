/*
 * Builds the data of one gacha page and shows it. GachaListItemCellData gathers images, costs,
 * counts and the end date once, when the list is made; GachaListItem then copies them into its
 * view and takes its buttons from a pool. GachaPickup runs the featured cards on a front and a
 * back layer: the next card fades in on the back, is copied to the front, and the back is hidden
 * again. A timer or a tap starts that change, and both go through the same method.
 */
#include "gacha/draw/GachaListItem.h"

#include <sstream>

#include "content/CardLookups.h"
#include "content/GachaLookups.h"
#include "content/ImagePathFactory.h"
#include "content/Res.h"
#include "frame/log/GDebug.h"
#include "frame/time/GameTime.h"
#include "gacha/details/GachaBonusDetailPanel.h"
#include "gacha/details/GachaCardDetailPanel.h"
#include "gacha/details/GachaDetailPanel.h"
#include "gacha/draw/GachaService.h"
#include "master/Localized.h"
#include "protocol/GameModel.h"
#include "ui/panels/PanelController.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ {

using Nuvo::UI::UIComponent;
using Nuvo::UI::Utility::ImageUtility;

DESCRIBE_LAYOUT(GachaListItem, UIComponent,
                FIELDS(logo, catchPhrase, stepNumber, dateLine, bonusButton, buttonArea, tutorialButtonArea, dateText,
                       pickup, buttonTemplate, tutorialButtonTemplate, pool),
                ACTIONS(OnGachaDetailBtn, OnCardDetailBtn, OnBonusDetailBtn))
DESCRIBE_LAYOUT(GachaPickupTexts, UIComponent,
                FIELDS(cardName, firstSkill, secondSkill, story, rarityMarks, seriesIcons), ACTIONS())
DESCRIBE_LAYOUT(GachaPickup, UIComponent, FIELDS(mainImage, secondImage, frontTexts, backTexts),
                ACTIONS(OnTapPickupCard))

// ---- a page's data ----

static bool IsSwitchedOff(int gachaId) {
    // Without system parameters no gacha counts as switched off.
    const auto& system = API::ZQGameModel::GetInstance()->SystemInfo;
    if (!system || !system->SystemParameter) return false;
    // The ids are separated by commas and compared as whole numbers: "101,205" matches 205 but not
    // 20.
    std::istringstream ids(system->SystemParameter->DisableGachaIds);
    for (std::string id; std::getline(ids, id, ',');)
        if (std::atoi(id.c_str()) == gachaId) return true;
    return false;
}

static std::string EndLine(const MGacha& gacha) {
    // The limit counted from registration is the fallback. A date from the row replaces it if it
    // can be parsed, and display_end_at goes before end_at. If neither source gives a date, the
    // line stays empty and the page hides it.
    DateTime end = GachaService::GetLimitTimeFromRegister(gacha);
    if (const auto told = ParseDate(gacha.display_end_at.empty() ? gacha.end_at : gacha.display_end_at))
        end = GameEngine::GameTime::TimestampToDateTime(told->seconds);
    if (end == MinDate) return {};
    return Localized("GACHA_EXPIRE_PREFIX") + engine::Format("{0:" + Localized("GACHA_EXPIRE_TIME_FORMAT") + "}", end) +
           Localized("GACHA_EXPIRE_SUFFIX");
}

// GachaId is declared before GachaInfo and so is initialised first, while the parameter still
// holds the row. Changing the order of the members would read a row that has been moved away.
GachaListItemCellData::GachaListItemCellData(Row<MGacha> gachaInfo, GachaTap onTap)
    : GachaId(gachaInfo->id), GachaInfo(std::move(gachaInfo)), isDisable(IsSwitchedOff(GachaId)) {
    auto& service = GachaService::Instance();
    const auto settings = service.SettingsInForce(*GachaInfo);
    // The lists and the callback stay empty, so the page gets no draw buttons.
    if (settings.empty()) return;

    LogoImgPath = ImagePathFactory::GetGachaDetailImagePath(GachaId);
    if (GachaInfo->gacha_type == EGachaType::Stepup) {
        CatchPhraseImgPath = ImagePathFactory::GetGachaCatchPhraseImagePath(GachaId, settings.front()->step);
        StepNumberImgPath = ImagePathFactory::GetStepNumberImagePath(GachaId, settings.front()->step);
    } else {
        CatchPhraseImgPath = ImagePathFactory::GetGachaCatchPhraseImagePath(GachaId);
    }
    GachaCostList = service.AvailableGachaCosts(settings);
    PickupCardList = CsvClassExtensions::PickupCards(*GachaInfo);
    // GachaPickup dereferences its cards without a check, so missing rows must go here.
    std::erase(PickupCardList, nullptr);
    LimitCount = GachaInfo->limit_count;
    // The last row with a positive count wins: 10, 0, 5 gives 5. Without one it stays 0.
    for (auto& row : settings)
        if (row->multi_count > 0) MultiCount = row->multi_count;
    CurrentExecCount = service.GetCurrentExecCount(GachaId);
    GachaDate = EndLine(*GachaInfo);
    OnTapGachaExecBtnCallback = std::move(onTap);
}

// ---- the page ----

static void LoadNow(const Ref<engine::Image>& image, const std::string& path) {
    if (!path.empty()) ImageUtility::Load(image, path);
    // The node is hidden both for an empty path and for an image that isn't shown after loading,
    // so a reused page keeps no old picture.
    image->node->SetActive(!path.empty() && image->Shown());
}

void GachaListItem::tableViewCell(int idx, const Nuvo::UI::CellData& cellData) {
    // The comparison is by object, not by content: a list that is built anew has new objects and
    // is drawn again.
    if (cellData == data) return GDebug::Log("同じデータを表示");
    data = std::dynamic_pointer_cast<GachaListItemCellData>(cellData);
    if (data->GachaCostList.empty()) GDebug::Log("データが不正です。");  // it shows nothing of the page before it

    LoadNow(logo, data->LogoImgPath);
    LoadNow(catchPhrase, data->GachaInfo->gacha_type == EGachaType::Beginner ? "" : data->CatchPhraseImgPath);
    LoadNow(stepNumber, data->StepNumberImgPath);
    dateLine->SetActive(!data->GachaDate.empty());
    dateText->text = data->GachaDate;
    // Only the page at index 0 turns its cards by itself; on the others a tap does it.
    pickup->Setup(data->PickupCardList, idx == 0);
    setupButton();
}

void GachaListItem::setupButton() {
    const auto bonus = CsvClassExtensions::BasicBonus(*data->GachaInfo);
    // Shown as soon as one side of the bonus has an entry.
    bonusButton->SetActive(bonus && std::ranges::any_of(*bonus, [](auto& side) { return !side.second.empty(); }));

    const bool isBeginner = data->GachaInfo->gacha_type == EGachaType::Beginner;
    // The buttons of the page shown before go back first, or they would stand beside the new ones.
    pool->CleanAll();
    buttonArea->SetActive(!isBeginner);
    tutorialButtonArea->SetActive(isBeginner);
    for (auto& cost : data->GachaCostList) {
        // A multi draw takes the count from the settings; any other turn type is one card.
        const int count = cost->turn_type == EGachaTurnType::Multi ? data->MultiCount : 1;
        if (isBeginner)
            pool->Get(tutorialButtonTemplate, tutorialButtonArea)->Setup(cost, count, data->OnTapGachaExecBtnCallback);
        else
            pool->Get(buttonTemplate, buttonArea)
                ->Setup(cost, count, data->CurrentExecCount, data->LimitCount, !data->isDisable,
                        data->OnTapGachaExecBtnCallback);
    }
}

void GachaListItem::OnGachaDetailBtn() {
    // The gacha is put into the shared controller before the panel is shown, so that it is there
    // when the panel opens.
    GachaDetailPanelDC::Instance().MGacha = data->GachaInfo;
    PanelController::Show<GachaDetailPanel>();
}

void GachaListItem::OnCardDetailBtn() {
    GachaCardDetailPanelDC::Instance().MGacha = data->GachaInfo;
    PanelController::Show<GachaCardDetailPanel>();
}

void GachaListItem::OnBonusDetailBtn() {
    // This is the same controller that OnCardDetailBtn fills, so the last of the two taps decides
    // which gacha it holds.
    GachaCardDetailPanelDC::Instance().MGacha = data->GachaInfo;
    PanelController::Show<GachaBonusDetailPanel>();
}

// ---- the cards that it puts forward ----

void GachaPickupTexts::Set(const MCard& card, const MCardBase& firstLevel) {
    cardName->text = Localized(firstLevel.title);
    const auto rarity = CsvClassExtensions::MCardRarity(card);
    // A rarity of 3 lights the first three marks. Without a rarity row the counter never moves and
    // no mark is lit.
    for (int i = 0; auto& mark : rarityMarks) mark->SetActive(rarity && i++ < int(rarity->rarity));

    const auto skills = CsvClassExtensions::GetCardSkillEffectStrList(card, false);
    const auto text = [](const MCardSkillInfo& skill) {
        if (!skill.mCardSkill) return std::string();
        // The number is padded to three digits: target 7 asks for the text
        // IllustCardDeckBuffNameForGacha_007.
        return Localized(engine::Format("IllustCardDeckBuffNameForGacha_{0:D3}", int(skill.mCardSkill->skill_target)),
                         skill.value);
    };
    // The two places take the first and the last skill. With one skill the second place is hidden,
    // so that it isn't shown twice.
    firstSkill->text = skills.empty() ? "" : text(skills.front());
    secondSkill->text = skills.size() > 1 ? text(skills.back()) : "";
    secondSkill->node->SetActive(skills.size() > 1);

    story->SetActive(!CsvClassExtensions::GetCardStoryInfoList(card).empty());
    // Icons count from 1: series 2 lights the second icon, and a series without an icon lights
    // none.
    for (int series = 1; auto& icon : seriesIcons) icon->SetActive(series++ == int(card.series));
}

void GachaPickup::Setup(std::vector<Row<MCard>> pickupCards, bool isTurning) {
    // The running timer and fade must stop before the cards are replaced, since their callbacks
    // read the cards and the index.
    timer.Disconnect();
    fade.Kill();
    cards = std::move(pickupCards);
    pickupDispIndex = 0;
    turns = isTurning;
    Blend(0);
    // The check for an empty list comes first, because Show indexes the list at once.
    const bool hasCard = !cards.empty() && Show(mainImage, *frontTexts);
    node->SetActive(hasCard);
    if (hasCard) StartTimer();
}

bool GachaPickup::Show(const Ref<engine::Image>& image, GachaPickupTexts& texts) {
    const MCard& card = *cards[pickupDispIndex];
    const auto firstLevel = CsvClassExtensions::MCardBase(card, 1);
    if (!firstLevel) return false;
    // The path is remembered once, however often the card comes round, and OnDestroy unloads it
    // from there.
    ImageUtility::Load(image, *ImgPathList.insert(ImagePathFactory::GetIllustCard(firstLevel->id)).first);
    texts.Set(card, *firstLevel);
    return true;
}

void GachaPickup::StartTimer() {
    constexpr double shownFor = 3;
    // Runs once per card; the end of the fade starts it again, so the three seconds don't include
    // the fade.
    if (turns && cards.size() > 1) timer = engine::After(*this, shownFor, [this] { Change(); });
}

void GachaPickup::OnTapPickupCard() {
    // A tap during a fade is dropped, as the back layer is in use. The size check also keeps
    // Change from a modulo by zero.
    if (!fade.IsActive() && cards.size() > 1) Change();
}

void GachaPickup::Change() {
    // After a tap the old timer would still fire and skip ahead, so it is cut first. The index
    // wraps: of three cards, 2 is followed by 0.
    timer.Disconnect();
    pickupDispIndex = (pickupDispIndex + 1) % cards.size();
    if (!Show(secondImage, *backTexts)) return;
    fade = engine::Tween::Of(*this, 0.5, [this](float share) { Blend(share); }).OnComplete([this] {
        // The front takes the new card while the back still covers it. Only then is the back
        // hidden, so the old card doesn't flash up.
        Show(mainImage, *frontTexts);
        Blend(0);
        StartTimer();
    });
}

// The first picture stays opaque beneath the second, so that the frame never shines through.
void GachaPickup::Blend(float share) {
    secondImage->color.a = share;
    secondImage->node->SetActive(share > 0);
    frontTexts->SetAlpha(1 - share);
    backTexts->SetAlpha(share);
}

void GachaPickup::OnDestroy() {
    GDebug::Log(" GachaListItem Destroy");
    for (auto& path : ImgPathList) Nuvo::Res::UnloadCache(path);
}

}  // namespace ZQ
