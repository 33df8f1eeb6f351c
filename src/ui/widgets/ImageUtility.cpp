/*
 * Each request first notes its key in the widget's UniqueComponent and keeps the hash it gets
 * back. Show waits for the loader and puts the picture in only if that hash is still the current
 * one. The task versions hand the picture to a caller who awaits it, while the async versions
 * start the same task inside the widget's scope and drop the result.
 */
#include "ui/widgets/ImageUtility.h"

#include "content/Res.h"
#include "content/io/Downloader.h"
#include "frame/nodes/UniqueComponent.h"

namespace Nuvo::UI::Utility {

using engine::Picture;
using engine::PicturePtr;
using engine::Sprite;
using engine::SpritePtr;

// Notes that this is now the widget's latest request.
static std::string Begin(engine::Component& widget, const std::string& key) {
    return widget.node->GetOrAdd<UniqueComponent>()->Reset(key);
}

template <class Widget, class Answer>
static Task<Answer> Show(Ref<Widget> widget, std::string request, Task<Answer> loading, bool isSetNativeSize,
                         bool isAutoActive) {
    Answer picture = co_await loading;
    // The widget may have been destroyed or asked for something else during the wait. The caller
    // still gets the picture, but the widget is left to the later request.
    if (!widget || widget->node->template Get<UniqueComponent>()->Hash() != request) co_return picture;
    widget->SetPicture(picture);
    if (isSetNativeSize) widget->SetNativeSize();
    if (isAutoActive) widget->node->SetActive(picture != nullptr);
    co_return picture;
}

template <class Widget, class Start>
static void InScopeOf(const Ref<Widget>& widget, Start start) {
    if (!widget) return;
    const engine::InScope in(widget->scope);
    // The lambdas passed in capture by reference. That holds because start() is called before this
    // function returns, and the tasks take their arguments by value.
    Go(start());
}

// ---- images ----

void ImageUtility::SetAlpha(const Image& img, float a) { img->color.a = a; }

void ImageUtility::Load(const Image& img, const std::string& path) {
    // Also turns away the answer of an asynchronous load that is still on its way.
    Begin(*img, path);
    img->SetPicture(Res::Load<Sprite>(path));
}

Task<SpritePtr> ImageUtility::LoadTask(Image img, std::string path, bool isSetNativeSize, bool isAutoActive) {
    if (!img) return engine::Finished<SpritePtr>(nullptr);
    // Must be read before Begin, which overwrites it.
    const std::string last = img->node->GetOrAdd<UniqueComponent>()->Hash();
    auto request = Begin(*img, path);
    const bool isThere = request == last && img->Shown();  // it comes anew after a change of scene
    // A repeated request for a picture that already shows doesn't make the widget blink.
    if (isAutoActive && !isThere) img->node->SetActive(false);
    img->AwaitPicture();
    // An empty path asks no loader: it ends without a picture, and with isAutoActive the widget
    // stays hidden.
    auto loading = path.empty() ? engine::Finished<SpritePtr>(nullptr) : Res::LoadTask<Sprite>(std::move(path));
    return Show(img, std::move(request), std::move(loading), isSetNativeSize, isAutoActive);
}

Task<SpritePtr> ImageUtility::LoadTaskUrl(Image img, std::string url, std::string version, bool isSetNativeSize) {
    if (!img) return engine::Finished<SpritePtr>(nullptr);
    auto request = Begin(*img, url);
    return Show(img, std::move(request), IO::Downloader::GetSprite(std::move(url), std::move(version)), isSetNativeSize,
                false);
}

void ImageUtility::LoadAsync(Image img, std::string path, bool isSetNativeSize, bool isAutoActive) {
    InScopeOf(img, [&] { return LoadTask(img, std::move(path), isSetNativeSize, isAutoActive); });
}

void ImageUtility::LoadAsyncUrl(Image img, std::string url, std::string version, bool isSetNativeSize) {
    InScopeOf(img, [&] { return LoadTaskUrl(img, std::move(url), std::move(version), isSetNativeSize); });
}

// ---- raw images ----

void RawImageUtility::SetAlpha(const RawImage& raw, float a) { raw->color.a = a; }

void RawImageUtility::Load(const RawImage& raw, const std::string& path) {
    Begin(*raw, path);
    raw->SetPicture(Res::Load<Picture>(path));
}

Task<PicturePtr> RawImageUtility::LoadTask(RawImage raw, std::string path, bool isSetNativeSize) {
    if (!raw) return engine::Finished<PicturePtr>(nullptr);
    // Noted at the call, not when the task is awaited, so the order of calls decides which picture
    // wins. The path is moved away only afterwards.
    auto request = Begin(*raw, path);
    return Show(raw, std::move(request), Res::LoadTask<Picture>(std::move(path)), isSetNativeSize, false);
}

Task<PicturePtr> RawImageUtility::LoadTaskUrl(RawImage raw, std::string url, std::string version,
                                              bool isSetNativeSize) {
    if (!raw) return engine::Finished<PicturePtr>(nullptr);
    auto request = Begin(*raw, url);
    return Show(raw, std::move(request), IO::Downloader::GetTexture2D(std::move(url), std::move(version)),
                isSetNativeSize, false);
}

void RawImageUtility::LoadAsync(RawImage raw, std::string path, bool isSetNativeSize) {
    InScopeOf(raw, [&] { return LoadTask(raw, std::move(path), isSetNativeSize); });
}

void RawImageUtility::LoadAsyncUrl(RawImage raw, std::string url, std::string version, bool isSetNativeSize) {
    InScopeOf(raw, [&] { return LoadTaskUrl(raw, std::move(url), std::move(version), isSetNativeSize); });
}

}  // namespace Nuvo::UI::Utility
