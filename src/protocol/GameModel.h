// The one model that every answer of the server is merged into: the client's truth about the player. It exists from
// the start of the game to its restart.
#pragma once
#include "protocol/ApiInformation.h"
#include "protocol/SystemInfo.h"
#include "protocol/UpdateInformation.h"

namespace GameEngine::API::Model {

class ModelBase {
  public:
    virtual ~ModelBase() = default;
    // The registered model if it is a T, or none.
    template <class T>
    static T* GetInstance() {
        return dynamic_cast<T*>(Registered());
    }
    static void Destroy();
    // Merges an answer. When the text is broken it throws, and the model is as it was.
    static void Parse(std::string_view content);

  protected:
    // The first one stays.
    static void Register(std::unique_ptr<ModelBase> model);

    virtual void ParseBefore() {}
    virtual void Overwrite(std::string_view content) = 0;
    virtual void ParseFailed() {}
    virtual void ParseAfter() {}

  private:
    static ModelBase* Registered();
};

}  // namespace GameEngine::API::Model

namespace ZQ::API {

class ZQGameModel : public GameEngine::API::Model::ModelBase {
  public:
    using State = std::shared_ptr<ZQUpdateInformation>;

    std::shared_ptr<ZQSystemInformation> SystemInfo;
    std::shared_ptr<ZQAPIInformation> ApiInfo;
    State UpdateInfo;
    bool IsApiInfoClean = true;  // the next answer begins with a new ApiInfo
    bool isSignedIn = false;     // before that, answers tell at most what has changed

    // At the start of the game; the model that there is already stays.
    static ZQGameModel& Create();
    static ZQGameModel* GetInstance() { return ModelBase::GetInstance<ZQGameModel>(); }
    // After each answer, with the player's state, or none before the first one.
    static Signal<const State&>& OnUpdateInfo();

    DESCRIBED

  protected:
    void ParseBefore() override;
    void Overwrite(std::string_view content) override;
    void ParseFailed() override;
    void ParseAfter() override;

  private:
    std::shared_ptr<ZQAPIInformation> lastApiInfo;
};

}  // namespace ZQ::API
