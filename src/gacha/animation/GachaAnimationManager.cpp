/*
 * Runs the scene of a draw from the waiting bottle to the results. OnCreate starts Run, which
 * preloads the pictures, paints the costly parts once, plays both halves in turn and then leaves.
 * The skip button takes a shorter way to the same Leave, which acts only once. The draw itself is
 * read from the shared DrawData, where flags for the opening are also set; the panel layer is
 * switched off at the start and on again before the results are shown.
 */
#include "gacha/animation/GachaAnimationManager.h"

#include "engine/canvas/Painter.h"
#include "frame/log/GDebug.h"
#include "gacha/OpeningTimes.h"
#include "gacha/draw/GachaDataController.h"
#include "gacha/draw/GachaPanel.h"
#include "master/IConfig.h"
#include "ui/loading/SceneLoading.h"
#include "ui/scenes/SceneSwitcher.h"
#include "ui/sound/ControlSounds.h"
#include "ui/sound/SoundVariants.h"

namespace ZQ {

using engine::Frames;
using engine::Seconds;
using EnumExtensions::GetSelectNum;

DESCRIBE_LAYOUT(GachaAnimationManager, Component,
                FIELDS(part01BeforeAnimation, lightObjectList, lightObj, tapHint, rarityUpShootingStar, part02Animation,
                       SkipBtn, getObj, gachaBGRarityList, single, multi, getRarityList),
                ACTIONS(OnSkip))
DESCRIBE_LAYOUT(GachaPart1SE, Component, FIELDS(),
                ACTIONS(SetOpenWindow, SetFilmenters, SetSpreadasligAsLightNormal, SetSpreadaslig,
                        SetGachaLightTurnsIntoCard, SetGachaOpenCard, SetGachaCardglowrare, SetGachaPumoMove,
                        SetGachaPumoZoomUp, SetEmoHappy))

void GachaAnimationManager::OnCreate() {
    if (const auto mBGM = node->Get<Sound::SoundBgm>())
        mBGM->PlaySound();
    else
        GDebug::Error.Log("Error Gacha Animation BGM");
    PanelController::ActiveLayer(false);
    // The flags live in the shared draw data and outlast this scene, so a skip in an earlier draw
    // would otherwise still count.
    DrawData().IsSkipPart2 = DrawData().IsResultSkip = false;
    SkipBtn->SetActive(false);
    Go(Run());
}

// Whatever goes wrong on the way, the player comes to the results.
Task<> GachaAnimationManager::Run() {
    try {
        // Starts at R and can only rise: with R, R and one higher card the higher one decides the
        // light of part 1 and the background of part 2.
        for (auto& card : DrawData().GetCardInfoList) highestRarity = std::max(highestRarity, card.rarity);
        GachaAnimationSceneDC::Instance().Preload(DrawData().GetCardInfoList);
        multi->SetIllustCardList();
        Rehearse();
        co_await PlayPart1();
        co_await PlayPart2();
        SkipBtn->SetActive(false);
        co_await Seconds{ClientConfig("GachaFinishAnimationNextRewardSceneTime").ToDouble(0.4)};
    } catch (const engine::CutOffError&) {
        co_return;  // the scene has gone: the player has skipped, or the game restarts
    } catch (...) {
        engine::ReportFault("opening a draw", std::current_exception());
    }
    Leave();
}

// Paints the part and all its children, even inactive ones, with a painter of its own. It takes
// the canvas's real scale, so that the rehearsal happens at the size of the later showing.
static void PaintUnseen(const Node& part) {
    const float scale = engine::Canvas::Of(part)->Scale();
    engine::Painter unseen({});
    for (auto& graphic : part.GetAllInChildren<engine::Graphic>(engine::Inactive::Include)) {
        unseen.Place(engine::Canvas::Where(*graphic->node), 1, {}, scale);
        graphic->Paint(unseen, graphic->node->GetRect()->Local());
    }
}

// Letters and round corners cost most when they are first painted. That happens here, behind the loading screen.
void GachaAnimationManager::Rehearse() {
    for (auto& part : {tapHint, SkipBtn}) {
        part->SetActive(true);  // which gives it its text
        PaintUnseen(*part);
        part->SetActive(false);
    }
    for (auto& card : DrawData().GetCardInfoList) {
        const auto item = getRarityList.at(GetSelectNum(card.rarity));
        // There is one item for each rarity, so cards of the same rarity fill it in turn, and each
        // is painted with its own text. The picture is left out because it may still be loading;
        // Present sets it later.
        item->Set(nullptr, card);
        PaintUnseen(*item->node);
    }
}

Task<> GachaAnimationManager::PlayPart1() {
    co_await Seconds{ClientConfig("GachaPart1SikipSecond").ToDouble(5.5)};
    while (!part01BeforeAnimation->IsName("Part_01_BeforeSkip")) co_await Frames{1};
    // Taps are looked for only from here on, so one made before the hint appears does not count.
    tapHint->SetActive(true);
    while (!IsTapBegun()) co_await Frames{1};
    tapHint->SetActive(false);
    part01BeforeAnimation->SetTrigger("skip_01");

    // The rarity serves as the index. If the list has no entry for it, at() throws, and Run
    // reports that and goes on to the results.
    const auto light = lightObjectList.at(GetSelectNum(highestRarity));
    lightObj->SetActive(true);
    light->node->SetActive(true);
    while (light->NormalizedTime() < 1) co_await Frames{1};
    lightObj->SetActive(false);
    part01BeforeAnimation->node->SetActive(false);
}

// This is no coroutine: the scene is set up at once, and the task of the opening is handed back
// for Run to await.
Task<> GachaAnimationManager::PlayPart2() {
    part02Animation->SetActive(true);
    // The reveal time is kept for the whole app, so double speed from an earlier draw has to be
    // undone here.
    EnumExtensions::SetNotSkipFrame();
    DrawData().selectGachaRarity = highestRarity;
    gachaBGRarityList.at(GetSelectNum(highestRarity))->SetActive(true);
    SkipBtn->SetActive(true);
    rarityUpShootingStar->SetActive(std::ranges::any_of(DrawData().GetCardInfoList, &GetCardInfo::isRarityUp));
    return DrawData().gachaAnimationType == GachaAnimationType::Multi ? OpenMulti() : OpenSingle();
}

Task<> GachaAnimationManager::OpenSingle() {
    const GetCardInfo card = DrawData().GetCardInfoList.at(0);
    co_await single->PreOpenAnimeStart(card);
    co_await single->OpenAnimaStart(card);
    co_await Present(card);
}

Task<> GachaAnimationManager::OpenMulti() {
    co_await multi->PreOpen();
    for (int i = 0; i < multi->Count(); ++i) {
        const bool isPresented = co_await multi->OpenAnimaStart(i);
        if (!isPresented) continue;
        const auto item = co_await Present(DrawData().GetCardInfoList[i]);
        // The item and its surroundings are put away so that the row is free for the next card.
        // Cards that are not presented skip this.
        item->node->SetActive(false);
        getObj->SetActive(false);
    }
}

// The card is taken by value, so the coroutine keeps its own copy while it waits for the clip.
Task<Ref<GachaGetCardItem>> GachaAnimationManager::Present(GetCardInfo card) {
    const auto item = getRarityList.at(GetSelectNum(card.rarity));
    item->Set(GachaAnimationSceneDC::Instance().PictureOf(card), card);
    getObj->SetActive(true);
    co_await item->Play();
    co_return item;
}

void GachaAnimationManager::OnSkip() {
    DrawData().IsResultSkip = true;
    Leave();
}

// Runs when the switch back is complete and therefore uses nothing of the manager, whose scene is
// gone by then. The panel layer has to be on before the panel is shown. After three failed tries,
// or without an answer to show, the pending draw is cleared instead.
static Task<> ShowResults() {
    GachaAnimationSceneDC::Instance().Delete();
    PanelController::ActiveLayer(true);
    DrawData().BackKeyBlock.reset();
    Ref<GachaPanel> panel;
    for (int tries = 0; tries < 3 && !panel; ++tries) panel = co_await PanelController::ShowTask<GachaPanel>();
    if (panel && DrawData().Answer)
        co_await panel->ShowGachaResult();
    else
        DrawData().ExecGachaCostInfo = nullptr;
}

void GachaAnimationManager::Leave() {
    // Both OnSkip and the end of Run come here. The first call sets the flag, and a later one
    // returns before it could start a second switch.
    if (std::exchange(isLeaving, true)) return;
    SkipBtn->SetActive(false);
    SceneSwitch::Return().OnComplete(&ShowResults).Play<Loading::SceneGachaSkipLoading>();
}

void GachaPart1SE::Play(const char* soundName) {
    const auto mSE = node->Get<Sound::SoundSe>();
    if (!mSE) return GDebug::Error.LogFormat("{0} has nothing to play {1} with", node->name, soundName);
    mSE->SetSoundName(soundName);
    mSE->OnPlaySe();
}

}  // namespace ZQ
