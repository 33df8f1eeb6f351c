#include "engine/device/Loudspeaker.h"

#include <SDL.h>

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/device/Device.h"
#include "engine/media/Sounds.h"

namespace engine {

static void Fill(void* sounds, Uint8* bytes, int size) {
    static_cast<Sounds*>(sounds)->Mix({reinterpret_cast<float*>(bytes), std::size_t(size) / sizeof(float)});
}

Loudspeaker::Loudspeaker() {
    auto& sounds = The<Sounds>();
    SDL_AudioSpec wanted{};
    wanted.freq = SoundSheet::Rate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 512;  // a tap is heard within a sixtieth of a second
    wanted.callback = Fill;
    wanted.userdata = &sounds;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (!device) {
        Report(Severity::Warning, std::string("no sound: ") + SDL_GetError());
        return;
    }
    sounds.SetHeard(true);
    The<Device>().paused.Observe(scope, [this](bool paused) { SDL_PauseAudioDevice(device, paused); });
}

Loudspeaker::~Loudspeaker() {
    if (device) {
        SDL_CloseAudioDevice(device);
        The<Sounds>().SetHeard(false);
    }
    if (SDL_WasInit(SDL_INIT_AUDIO)) SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

}  // namespace engine
