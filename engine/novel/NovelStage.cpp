/*
 * Moves figures on and off a set of layers, one for each place of the book, copied from
 * figureOriginal by RebuildLayers, which must run before Show can place anybody. A layer's `who`
 * names its figure and is empty while it is free. Show, Hide and ShowScene last as long as their
 * fades; Speak just notes the speaker, and OnUpdate draws the tints towards light or shade.
 */
#include "engine/novel/NovelStage.h"

#include "engine/scene/Copy.h"

namespace engine::novel {

DESCRIBE_LAYOUT(NovelStage, Component, FIELDS(background, nextBackground, figureOriginal, shade), ACTIONS())

static constexpr double SceneFade = 0.6, FigureFade = 0.25;

void NovelStage::RebuildLayers(const Book& book) {
    for (auto& [place, layer] : layers) layer.image->node->Destroy();
    layers.clear();
    for (auto& [place, x] : book.places) {
        Node& copy = figureOriginal->node->Parent()->AddChild(Copy(*figureOriginal->node));
        copy.name = place;
        layers[place] = {copy.Get<Image>(), x};
    }
}

NovelStage::Layer* NovelStage::LayerOf(const std::string& who) {
    // Free layers have an empty `who`, so an empty name must not match them.
    for (auto& [place, layer] : layers)
        if (!who.empty() && layer.who == who) return &layer;
    return nullptr;
}

Tween NovelStage::Fade(Ref<Image> image, float to, double seconds) {
    // Starts from the present alpha, so a fade that begins halfway through another does not jump.
    return Tween::Of(*image, seconds,
                     [image, from = image->color.a, to](float t) { image->color.a = Mix(from, to, t); });
}

Task<> NovelStage::ShowScene(std::string picture) {
    // Not awaited, so the figures fade while the scene changes. Hide takes the name by value, as
    // it clears layer.who itself.
    for (auto& [place, layer] : layers) Go(Hide(layer.who));
    nextBackground->SetSprite(picture);
    nextBackground->color.a = 0;
    nextBackground->node->SetActive(true);
    co_await Fade(nextBackground, 1, SceneFade);
    // The new picture now covers the old one fully, so the swap cannot be seen, and nextBackground
    // is free for the next scene.
    background->SetSprite(picture);
    background->color.a = 1;
    nextBackground->node->SetActive(false);
}

Task<> NovelStage::Show(std::string who, std::string place, std::string picture) {
    const auto found = layers.find(place);
    // A figure that already stands there changes its picture at once, without a fade.
    if (found != layers.end() && found->second.who == who) co_return found->second.image->SetSprite(picture);
    // Takes the figure from its former place first. With an unknown place it is then gone from the
    // stage.
    co_await Hide(who);
    if (found == layers.end()) co_return;
    found->second.who = who;
    const Ref<Image> image = found->second.image;
    // Slides in from the outer side: x = -200 starts at -260, and x = 200 at 260. The middle
    // counts as right.
    const float x = found->second.x, aside = x < 0 ? -60.f : 60.f;
    image->SetSprite(picture);
    image->color.a = 0;
    image->node->SetActive(true);
    Tween::Of(*image, FigureFade, [image, x, aside](float t) {
        image->node->GetRect()->SetAnchoredPosition({x + aside * (1 - t), 0});
    }).SetEase(Ease::OutCubic);
    co_await Fade(image, 1, FigureFade);
}

Task<> NovelStage::Hide(std::string who) {
    Layer* layer = LayerOf(who);
    if (!layer) co_return;
    // Cleared before the fade, so that a second Hide of the same figure finds nothing and returns
    // at once.
    layer->who.clear();
    const Ref<Image> image = layer->image;
    co_await Fade(image, 0, FigureFade);
    // RebuildLayers may have destroyed the image during the fade.
    if (image) image->node->SetActive(false);
}

void NovelStage::Speak(const std::string& who, const std::string& picture) {
    const bool isNew = std::exchange(speaker, who) != who;
    const Layer* layer = LayerOf(who);
    if (!layer) return;
    if (!picture.empty()) layer->image->SetSprite(picture);
    layer->image->node->SetAsLast();
    if (!isNew) return;
    // A short stretch when the speaker changes: t * (1 - t) is 0 at both ends and 0.25 in the
    // middle, so the height grows to 1.025 and returns.
    Tween::Of(*layer->image, 0.28, [image = layer->image](float t) {
        image->node->SetLocalScale({1, 1 + 0.1f * t * (1 - t), 1});
    });
}

void NovelStage::OnUpdate() {
    constexpr float Speed = 5;  // from black to white in a fifth of a second
    const float step = Speed * float(The<Clock>().Delta());
    for (auto& [place, layer] : layers) {
        const bool isLit = speaker.empty() || layer.who == speaker || std::ranges::count(noGrayOut, layer.who);
        const Color to = isLit ? Color{1, 1, 1, 1} : shade;
        for (const auto channel : {&Color::r, &Color::g, &Color::b}) {
            float& value = layer.image->tint.*channel;
            // Goes at most one step towards the target and never past it. At 60 frames a second a
            // step is about 0.083, so red goes from 1 to 0.917 and then to the default shade's
            // 0.84.
            value = std::clamp(to.*channel, value - step, value + step);
        }
    }
}

}  // namespace engine::novel
