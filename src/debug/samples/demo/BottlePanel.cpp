/*
 * Fills a carousel with one cell per gacha row, keeps a row of page dots in step with it, and
 * shows a randomly drawn card in a dialog. OnInit builds the cell data; index changes then come
 * back through ShowDots, while the next and before buttons only ask the carousel to turn. Opening
 * a bottle runs as a task of its own, with input guarded until it ends.
 */
#include "debug/samples/demo/BottlePanel.h"

#include "content/ImagePathFactory.h"
#include "engine/core/Random.h"
#include "master/CardRows.h"
#include "master/IMasterDataManager.h"
#include "master/Localized.h"
#include "ui/dialogs/DialogController.h"
#include "ui/loading/ApiLoading.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Demo {

using Lumeria::IMaster::IMasterDataManager;

DESCRIBE_LAYOUT(PageDot, Component, FIELDS(here), ACTIONS())
DESCRIBE_LAYOUT(BottlePanel, Nuvo::UI::ViewPanel, FIELDS(bottles, dots, dot), ACTIONS(OnNext, OnBefore, OnOpen))
DESCRIBE_LAYOUT(BottleCell, Component, FIELDS(background, logo, words), ACTIONS())
DESCRIBE_LAYOUT(LetterPanel, Nuvo::UI::ChildPanel, FIELDS(picture), ACTIONS())

void BottlePanel::OnInit() {
    std::vector<std::shared_ptr<BottleCellData>> rows;
    const char* places[] = {"beach", "night", "meadow", "town"};
    // The size is read before the row is added, so gacha 0 gets the beach, gacha 3 the town and
    // gacha 4 the beach again.
    for (auto& gacha : IMasterDataManager::GetList<MGacha>())
        rows.push_back(
            std::make_shared<BottleCellData>(gacha, std::string("Images/Background/") + places[rows.size() % 4]));
    // The call to ShowDots below draws the first dots even if SetData raises no index change.
    bottles->OnIndexChanged.Connect(*this, [this] { ShowDots(); });
    bottles->SetData(rows);
    ShowDots();
}

void BottlePanel::ShowDots() {
    dots->Clean<PageDot>();
    for (int page = 0; page < bottles->MaxIndexNum; ++page)
        dots->Get(dot, dots->node)->Show(page == bottles->LoopListIndex);
}

void BottlePanel::Turn(int pages) {
    // A turn asked for while the carousel still moves is dropped, not queued.
    if (!bottles->IsMove) bottles->CurrentIndex(pages);
}

void BottlePanel::OnOpen() { Go(Open()); }

Task<> BottlePanel::Open() {
    // Lives as long as the coroutine, so it covers the wait and also the early end when there are
    // no cards.
    InputGuard guard;
    PanelController::Toggle<ZQ::Loading::ApiLoading>(true);
    co_await engine::Seconds{1};
    // Taken down before the card check, or an empty list would leave the loading display up.
    PanelController::HideShortLoading();
    const auto cards = IMasterDataManager::GetList<MCardBase>();
    if (cards.empty()) co_return;
    const int drawn = engine::The<engine::Random>().Range(0, int(cards.size()));
    const std::string path = ZQ::ImagePathFactory::GetIllustCard(cards[std::size_t(drawn)]->id);
    DialogController::Show(Localized("DemoLetterTitle"), std::make_shared<LetterData>(path));
}

void BottleCell::tableViewCell(int, const Nuvo::UI::CellData& data) {
    // The cast is unchecked: it relies on OnInit giving the carousel nothing but BottleCellData.
    auto& row = static_cast<BottleCellData&>(*data);
    background->SetSprite(row.background);
    logo->SetSprite(ZQ::ImagePathFactory::GetGachaDetailImagePath(row.gacha->id));
    words->SetSprite(ZQ::ImagePathFactory::GetGachaCatchPhraseImagePath(row.gacha->id));
}

void LetterPanel::OnShow() { picture->SetSprite(Data<LetterData>().path); }

}  // namespace ZQ::Demo
