/*
 * Sets the street lamps' picture and the main light by the game's time of day. OnAwake looks up
 * the lantern's material and the scene's light and fills a table of four times; OnUpdate reads
 * that table and writes into both. A material or light that was not found is passed over.
 */
#include "town/sky/TimeChangeService.h"

#include "content/Res.h"
#include "engine/scene/World.h"
#include "engine/world/Recipes.h"
#include "protocol/GameModel.h"
#include "protocol/GameTimeUtility.h"

namespace ZQ::SceneController {

using engine::Mix;
using engine::Rgb;
using engine::The;

Ref<engine::Light> MainLight() {
    const auto node = The<engine::World>().FindNamed("Directional Light");
    return node ? node->Get<engine::Light>() : nullptr;
}

void TimeChangeService::OnAwake() {
    const std::string parkLight = "Town/Production/zq_blddeco_0801_parklight";
    const auto lantern = The<engine::Recipes>().FindModel(parkLight + "_m");
    if (lantern && !lantern->materials.empty()) mLightingMat = lantern->materials.front();
    mMainLight = MainLight();
    const auto day = Nuvo::Res::Load<engine::Picture>(parkLight + "_t", true);
    const auto night = Nuvo::Res::Load<engine::Picture>(parkLight + "_night_t", true);
    mTimeAttributes = {{{day, Rgb(0xCFE2FA), 0.9f, 0},
                        {day, Rgb(0xFFFFFF), 0.8f, 0},
                        {night, Rgb(0xFFAC6D), 0.9f, 0.85f},
                        {night, Rgb(0x5F96F8), 0.7f, 1}}};
}

void TimeChangeService::OnUpdate() {
    const auto* model = API::ZQGameModel::GetInstance();
    if (!model || !model->SystemInfo) return;
    const auto entry = [this](int later) -> const TimeChangeEntity& {
        const int count = int(mTimeAttributes.size());
        // The time counts from 1, the table from 0. Adding count keeps the dividend from going
        // negative: time 1 with later = -1 gives (1 - 1 + 4 - 1) % 4 = 3, the night.
        return mTimeAttributes[std::size_t((int(GameTimeUtility::GetTimeScaleNow()) - 1 + count + later) % count)];
    };
    if (mLightingMat) mLightingMat->picture = entry(0).lightTexture;
    if (!mMainLight) return;

    const float progress = GameTimeUtility::GetTimeScaleProgress();
    const bool isEarly = progress < 0.5f;
    const TimeChangeEntity &from = entry(isEarly ? -1 : 0), &to = entry(isEarly ? 0 : 1);
    // At progress 0.25 the light is three quarters of the way from the previous time to this one,
    // and at 0.75 a quarter of the way to the next.
    const float share = isEarly ? progress + 0.5f : progress - 0.5f;
    mMainLight->color = Mix(from.lightColor, to.lightColor, share);
    mMainLight->intensity = Mix(from.mLightIntensity, to.mLightIntensity, share);
    mMainLight->lamps = Mix(from.lamps, to.lamps, share);
}

}  // namespace ZQ::SceneController
