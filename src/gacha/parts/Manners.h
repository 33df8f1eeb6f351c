// Small things that all screens of gacha and events do in the same way.
#pragma once
#include <string>

#include "engine/canvas/Image.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/ScrollView.h"
#include "master/Enums.h"

namespace ZQ::Manners {

void PlaySound(const std::string& name);
void ScrollToTop(engine::ScrollView& view);

// The picture comes later, and the widget is hidden until then. An empty path leaves it hidden.
void Load(const Ref<engine::Image>& image, const std::string& path, bool isNativeSize = false);
void LoadBackground(const Ref<engine::RawImage>& image, int mEventId);

// Shows a message with one button; ends when that was pressed.
Task<> Tell(std::string message, EBtnSprite look = EBtnSprite::CLOSE, std::string label = {});

// The text behind the stars of a rarity.
std::string WithStars(ECardRarity rarity, const std::string& text);
// The same text with the darker star, for bright grounds.
std::string WithSecondStar(std::string text);

}  // namespace ZQ::Manners
