/*
 * Hands an asset's object to components and counts its users by the markers on their nodes. Each
 * setter calls Mark first and assigns only when that succeeds, so a node is counted before it gets
 * the object. The asset lists its markers and each marker points back at its asset; where the two
 * no longer agree, count() drops the marker. The sweep in AssetManager goes by that number.
 */
#include "content/gameassets/GameAsset.h"

#include "content/gameassets/AudioSource.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/MovieImage.h"
#include "engine/scene/Copy.h"
#include "engine/world/SpriteRenderer.h"
#include "frame/log/Debuger.h"

namespace GameEngine::Res {

using namespace engine;

DESCRIBE_LAYOUT(AssetReference, Component, FIELDS(), ACTIONS())

template <class T>
static Node* NodeOf(const Ref<T>& component) {
    // An empty reference becomes null, which Mark logs and refuses like a node that is being
    // destroyed.
    return component ? component->node : nullptr;
}

// The asset is not told when a node goes or takes another asset, so the list may be out of date
// between calls. Asking for the number also tidies it.
int GameAsset::count() {
    std::erase_if(assetReferenceList,
                  [this](auto& marker) { return !marker || marker->IsDying() || marker->asset.get() != this; });
    return int(assetReferenceList.size());
}

// The marker of the asset that the node had before passes to this one.
bool GameAsset::Mark(Node* user, const char* kind) {
    if (!user || user->IsDying()) {
        Debuger::LogFormat("{0} {1} has been destroyed。", path, kind);
        return false;
    }
    Ref<AssetReference> marker;
    // Takes over a marker that is blank or holds an asset of the same kind. When a node that
    // showed sprite A gets sprite B, its marker moves to B, and A loses it at its next count. A
    // texture on the same node has a marker of its own.
    for (auto& other : user->GetAll<AssetReference>())
        if (!other->IsDying() && (!other->asset || other->asset->type == type)) marker = other;
    if (!marker) marker = user->Add<AssetReference>();
    // The marker owns a share of the asset, so a node keeps it alive even after the registry has
    // dropped it. The asset must itself be held by a shared pointer for this call.
    marker->asset = shared_from_this();
    // Keeps the list from growing with stale markers between sweeps. The search below keeps a node
    // that gets the same asset twice from counting as two.
    count();
    if (std::ranges::find(assetReferenceList, marker) == assetReferenceList.end()) assetReferenceList.push_back(marker);
    return true;
}

void GameAsset::SetSprite(const Ref<Image>& image) {
    if (Mark(NodeOf(image), "Image")) image->SetPicture(As<SpritePtr>());
}

void GameAsset::SetSprite(const Ref<SpriteRenderer>& renderer) {
    if (Mark(NodeOf(renderer), "SpriteRenderer")) renderer->SetPicture(As<SpritePtr>());
}

void GameAsset::SetTexture(const Ref<RawImage>& rawImage) {
    if (Mark(NodeOf(rawImage), "RawImage")) rawImage->SetPicture(As<PicturePtr>());
}

void GameAsset::SetAudioClip(const Ref<AudioSource>& audioSource) {
    if (Mark(NodeOf(audioSource), "AudioSource")) audioSource->clip = As<AudioClip>();
}

void GameAsset::SetVideoClip(const Ref<MovieImage>& videoPlayer) {
    // The node is marked before the file is tried, so it counts as a user even when the movie
    // refuses the file.
    if (Mark(NodeOf(videoPlayer), "MovieImage") && !videoPlayer->movie.SetFile(As<VideoClip>().file))
        videoPlayer->movie.ClearFile();
}

void GameAsset::SetScriptableObject(Document& data, const Ref<Node>& user) {
    if (Mark(user.Get(), "Node")) data = As<Document>();
}

// A component that fits none of the casts is left as it is, without a marker.
void GameAsset::SetObj(Component& component) {
    if (auto* image = dynamic_cast<Image*>(&component)) return SetSprite(Ref(image));
    if (auto* renderer = dynamic_cast<SpriteRenderer*>(&component)) return SetSprite(Ref(renderer));
    if (auto* player = dynamic_cast<MovieImage*>(&component)) return SetVideoClip(player);
    if (auto* rawImage = dynamic_cast<RawImage*>(&component)) return SetTexture(rawImage);
    if (auto* source = dynamic_cast<AudioSource*>(&component)) return SetAudioClip(source);
}

Ref<Node> GameAsset::InstantiatePrefab(Node& parent) {
    const auto original = As<Ref<Node>>();
    if (!original) return nullptr;
    auto copy = Copy(*original);
    // Only scale and rotation are reset. The position stays as the copy has it.
    copy->SetLocalScale({1, 1, 1});
    copy->SetLocalRotation({});
    Node& placed = parent.AddChild(std::move(copy));
    // The marker sits on the copy, so the template counts as used for as long as the copy lives.
    Mark(&placed, "Node");
    return placed;
}

}  // namespace GameEngine::Res
