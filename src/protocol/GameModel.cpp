/*
 * Keeps the run's one model and merges the text of each answer into it. Parse leads every answer
 * through the virtual steps: ParseBefore, Overwrite, then ParseAfter, or ParseFailed when
 * Overwrite throws. ZQGameModel uses the steps to set ApiInfo aside, put it back after a failure,
 * and tell listeners and hooks after a success. A model must be registered before the first Parse.
 */
#include "protocol/GameModel.h"

#include "frame/Run.h"
#include "frame/json/Json.h"
#include "frame/log/GDebug.h"
#include "protocol/Hooks.h"

namespace GameEngine::API::Model {

namespace {
struct Registration {
    std::unique_ptr<ModelBase> instance;
};
}  // namespace

ModelBase* ModelBase::Registered() { return OfRun<Registration>().instance.get(); }
void ModelBase::Destroy() { OfRun<Registration>().instance = nullptr; }
void ModelBase::Register(std::unique_ptr<ModelBase> model) {
    auto& instance = OfRun<Registration>().instance;
    // A later model is destroyed when this returns, so Create gives back the one that was there
    // first.
    if (!instance) instance = std::move(model);
}

void ModelBase::Parse(std::string_view content) {
    ModelBase* model = Registered();
    if (!model) throw std::logic_error("请先实例化Model对象");
    model->ParseBefore();
    try {
        model->Overwrite(content);
    } catch (...) {
        model->ParseFailed();
        throw;
    }
    model->ParseAfter();
}

}  // namespace GameEngine::API::Model

namespace ZQ::API {

// The system's part comes first: the others need the time.
DESCRIBE(ZQGameModel, SystemInfo, ApiInfo, UpdateInfo)

ZQGameModel& ZQGameModel::Create() {
    GDebug::Editor.Log("ZQGameModel Create Instance");
    Register(std::make_unique<ZQGameModel>());
    return *GetInstance();
}

Signal<const ZQGameModel::State&>& ZQGameModel::OnUpdateInfo() {
    struct Updates {
        Signal<const State&> signal;
    };
    return OfRun<Updates>().signal;
}

void ZQGameModel::ParseBefore() {
    lastApiInfo = ApiInfo;
    // With the flag set, nothing of the preceding answer's ApiInfo can be mistaken for part of
    // this one. With it cleared, the new text is merged over the old.
    if (IsApiInfoClean) ApiInfo = nullptr;
}

void ZQGameModel::Overwrite(std::string_view content) { GameEngine::GameJson::Json::FromJsonOverwrite(content, this); }

void ZQGameModel::ParseFailed() { ApiInfo = std::move(lastApiInfo); }

void ZQGameModel::ParseAfter() {
    lastApiInfo = nullptr;
    // Clearing the flag therefore lasts for one successful answer.
    IsApiInfoClean = true;
    auto& hooks = engine::The<ProtocolHooks>();
    // A fault in one feature keeps the others from nothing.
    auto tell = [](const std::function<void()>& feature) {
        engine::Guarded("after an answer", Run::Current().scope.state, feature);
    };
    // Goes before the signal, so that listeners don't read look-ups built from the old goods.
    if (UpdateInfo && UpdateInfo->PlayerGoodsBox) tell(hooks.DiscardGoodsCaches);
    // The copy keeps the state alive even if a listener replaces UpdateInfo.
    const State state = UpdateInfo;
    OnUpdateInfo().Emit(state);
    tell(hooks.UpdateGachaData);
    tell(hooks.UpdateProductionData);
    tell(hooks.RefreshMainMenu);
}

}  // namespace ZQ::API
