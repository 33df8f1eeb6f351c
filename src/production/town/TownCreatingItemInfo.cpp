/*
 * Shows the production of one facility that ends soonest, and swaps the picture when another takes
 * its place. OnUpdate() compares Next() with what is shown: an empty bubble goes straight to
 * Show(), a filled one first shrinks in Change(). Show() stores the production, then starts its
 * picture and countdown as tasks that Change() cancels. While isHideAnime is set, updates and taps
 * are ignored.
 */
#include "production/town/TownCreatingItemInfo.h"

#include "content/ImagePathFactory.h"
#include "frame/time/GameTime.h"
#include "production/ProductionActions.h"
#include "production/dialogs/RunningProductionDialog.h"
#include "ui/Hooks.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ {

using Nuvo::UI::Utility::ImageUtility;

DESCRIBE_ENUM(CreatingItemCategory, COOK, COSTUME, FURNITURE, COOK_MATERIAL, COSTUME_MATERIAL, FURNITURE_MATERIAL)
DESCRIBE_LAYOUT(TownCreatingItemInfo, Nuvo::UI::UIComponent,
                FIELDS(category, baseImage, goodsIconImage, cosIconImage, finishImage, countdownPlate, countdown),
                ACTIONS(OnTouch))

// ---- following the productions ----

Production TownCreatingItemInfo::Next() const {
    using enum EProductionCategory;
    static constexpr EProductionCategory categories[] = {Cooking, Costume, Furniture};
    // The order of the categories matters: the remainder by 3 picks the facility, and those from
    // COOK_MATERIAL on are materials. FURNITURE_MATERIAL is 5, so 5 % 3 = 2 gives Furniture, as
    // material.
    const SlotLine line{categories[int(category) % 3], category >= CreatingItemCategory::COOK_MATERIAL};
    Production next;
    for (auto& production : line.List()) {
        if (line.isMaterial && production->IsFinished()) continue;  // those have bubbles of their own
        // On equal end times the earlier one in the list stays, so the choice does not flicker
        // between them.
        if (!next || production->EndAt < next->EndAt) next = production;
    }
    return next;
}

void TownCreatingItemInfo::OnUpdate() {
    // Without this, each update during the shrinking would start another Change().
    if (isHideAnime) return;
    if (const Production next = Next(); next != productionInfo)
        productionInfo ? Go(Change()) : Show(next);
    else if (next && next->IsFinished() && !isFinishWait && !finishImage->IsActiveSelf())
        Go(ProductionFinish());
}

Task<> TownCreatingItemInfo::Change() {
    isHideAnime = true;
    // The old countdown must not go on writing into the label, nor a late picture appear while the
    // bubble shrinks.
    for (auto& task : std::exchange(live, {})) task.Cancel();
    finishImage->SetActive(false);
    countdownPlate->SetActive(false);
    co_await Scale(1, 0);
    isHideAnime = false;
    // Next() is asked again because the list may have changed during the animation. It may be none
    // now, and then Show() leaves everything hidden.
    Show(Next());
}

Task<> TownCreatingItemInfo::ProductionFinish() {
    isFinishWait = true;
    // The countdown plate stays for one more second before the finish mark replaces it.
    // isFinishWait keeps OnUpdate() from starting this wait again on every update.
    co_await engine::Seconds{1};
    isFinishWait = false;
    // During the wait the production may have been swapped or removed, so its state is checked
    // anew.
    if (isHideAnime || !productionInfo || !productionInfo->IsFinished()) co_return;
    countdownPlate->SetActive(false);
    finishImage->SetActive(true);
}

void TownCreatingItemInfo::Show(Production production) {
    // This has to be stored before Appear() starts, which reads the product from it.
    productionInfo = std::move(production);
    for (auto& image : {baseImage, goodsIconImage, cosIconImage}) image->node->SetActive(false);
    const bool isFinished = productionInfo && productionInfo->IsFinished();
    finishImage->SetActive(isFinished && productionInfo->MMaterialId == 0);
    countdownPlate->SetActive(productionInfo && !isFinished);
    if (!productionInfo) return;
    const engine::InScope in(scope);
    live = {Appear(),
            productionInfo->RemainingTimeDisplay([this](const std::string& left) { countdown->text = left; })};
}

Task<> TownCreatingItemInfo::Appear() {
    const ZQResource product = ProductOf(*productionInfo);
    const bool isCostume =
        product.type == EResourceType::Goods && productionInfo->Category == EProductionCategory::Costume;
    const std::string path = isCostume ? ImagePathFactory::CostumeDeteilImgPath(product.id)
                             : product.type == EResourceType::Material ? ImagePathFactory::MaterialIcon(product.id)
                             : product.type == EResourceType::Recipe   ? ImagePathFactory::RecipeIcon(product.id)
                                                                       : ImagePathFactory::GoodsIcon(product.id);
    // Costumes have an image of their own. Show() has switched both off, so just the chosen one
    // comes back, and not before its picture has loaded.
    const auto picture = isCostume ? cosIconImage : goodsIconImage;
    ImageUtility::LoadAsync(baseImage, ImagePathFactory::GetCreatingItemFramePath(category));
    co_await ImageUtility::LoadTask(picture, path);
    baseImage->node->SetActive(true);
    picture->node->SetActive(true);
    Scale(0, 1);
}

engine::Tween TownCreatingItemInfo::Scale(float from, float to) {
    constexpr float FrameScale = 0.8f;
    const auto set = [=, this](float t) {
        const float size = engine::Mix(from, to, t);
        baseImage->node->SetLocalScale({size * FrameScale, size * FrameScale, 1});
        for (auto& picture : {goodsIconImage, cosIconImage}) picture->node->SetLocalScale({size, size, 1});
    };
    set(0);
    // The previous tween is ended, or two would set the size of the same nodes. The frame stays at
    // 0.8 of the picture: at size 0.5 it is 0.4.
    scaling.Kill();
    return scaling = engine::Tween::Of(*this, 0.3, set);
}

// ---- a tap ----

void TownCreatingItemInfo::OnTouch() {
    if (isHideAnime || !productionInfo) return;
    const bool isMaterial = productionInfo->MMaterialId > 0;
    // The end time itself decides: a production with EndAt 1000 is collected from timestamp 1000
    // on, and before that the running dialog opens. Materials are never collected here, but go to
    // the quick finish.
    if (!isMaterial && productionInfo->EndAt <= GameEngine::GameTime::Timestamp()) {
        engine::The<UiHooks>().playSound("se_actionResult_acquisition_item");
        return Go(Receive(productionInfo));
    }
    engine::The<UiHooks>().playSound("se_common_positive");
    if (isMaterial)
        ProductionActions::Instance().AskQuickFinish(productionInfo, {});
    else
        RunningProductionDialog::Open(productionInfo);
}

// The production is taken by value, as productionInfo may change while the server is awaited. An
// empty result shows nothing.
Task<> TownCreatingItemInfo::Receive(Production production) {
    if (const auto yield = co_await ProductionActions::Instance().CollectGoods(production))
        ProductionActions::ShowCollected(*yield);
}

}  // namespace ZQ
