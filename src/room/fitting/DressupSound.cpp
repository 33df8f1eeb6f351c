#include "room/fitting/DressupSound.h"

#include "ui/Hooks.h"

namespace ZQ::Room {

Task<> PlayDressupSounds() {
    // The booth comes down, its curtain closes, the clothes rustle, and she is pleased: seconds after the sound before.
    static constexpr std::pair<double, const char*> sounds[] = {
        {0, "se_emo_joy"}, {1.2, "se_dressUp_Curtain"}, {0.8, "se_dressUp_changeClothes"}, {3.2, "zq_voice_room_01"}};
    for (const auto& sound : sounds) {
        co_await engine::Seconds{sound.first, engine::TimeKind::Scaled};
        engine::The<UiHooks>().playSound(sound.second);
    }
}

}  // namespace ZQ::Room
