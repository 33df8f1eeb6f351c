// Registers what plays and lists stories, but for the character drama.
#pragma once

namespace ZQ::Story {

void RegisterReading();

}  // namespace ZQ::Story
