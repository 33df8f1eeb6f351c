// One loaded asset, shared by all who ask for its path. It knows the nodes that use it by a marker on each.
#pragma once
#include "content/gameassets/AssetKinds.h"

namespace engine {
class Image;
class MovieImage;
class RawImage;
class SpriteRenderer;
}  // namespace engine

namespace GameEngine::Res {

class AudioSource;
class GameAsset;
using GameAssetPtr = std::shared_ptr<GameAsset>;

// The marker. A node has at most one for each kind of asset.
class AssetReference : public Component {
  public:
    GameAssetPtr asset;
    DESCRIBED
};

class GameAsset : public std::enable_shared_from_this<GameAsset> {
  public:
    GameAsset(AssetObject o, EAssetType t, std::string p, bool local)
        : obj(std::move(o)), type(t), path(std::move(p)), isLocal(local) {}

    const AssetObject obj;
    const EAssetType type;
    const std::string path;
    const bool isLocal;  // built in, and not from a bundle

    // An empty one when the asset is of another kind.
    template <class T>
    T As() const {
        const T* held = std::get_if<T>(&obj);
        return held ? *held : T();
    }
    // How many nodes use it.
    int count();

    // Each gives the asset to the component and marks its node. One that is gone gets a line in the log.
    void SetSprite(const Ref<engine::Image>& image);
    void SetSprite(const Ref<engine::SpriteRenderer>& renderer);
    void SetTexture(const Ref<engine::RawImage>& rawImage);
    void SetAudioClip(const Ref<AudioSource>& audioSource);
    void SetVideoClip(const Ref<engine::MovieImage>& videoPlayer);
    void SetScriptableObject(Document& data, const Ref<Node>& user);
    // The one of these that suits the component, if any does.
    void SetObj(Component& component);
    // A marked copy of the template, neither scaled nor turned.
    Ref<Node> InstantiatePrefab(Node& parent);

  private:
    bool Mark(Node* user, const char* kind);

    std::vector<Ref<AssetReference>> assetReferenceList;
};

}  // namespace GameEngine::Res
