#include "engine/device/Loudspeaker.h"

#include <SDL.h>

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/core/Loop.h"
#include "engine/device/Device.h"
#include "engine/media/Sounds.h"

namespace engine {

static void Fill(void* sounds, Uint8* bytes, int size) {
    static_cast<Sounds*>(sounds)->Mix({reinterpret_cast<float*>(bytes), std::size_t(size) / sizeof(float)});
}

Loudspeaker::Loudspeaker() {
    // Only a sound server, which may start after the game, is asked again. A card would be there by now, and its library
    // complains at each try.
    const char* wanted = SDL_GetHint(SDL_HINT_AUDIODRIVER);
    driver = wanted ? wanted : "pulseaudio";
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) Open();
    if (!device) Report(Severity::Warning, std::string("no sound: ") + SDL_GetError());
    The<Device>().paused.changed.Connect(scope, [this](bool) { Pause(); });
    Every(scope, 1, [this] { OpenAgain(); });
}

void Loudspeaker::Open() {
    auto& sounds = The<Sounds>();
    SDL_AudioSpec wanted{};
    wanted.freq = SoundSheet::Rate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 512;  // a tap is heard within a sixtieth of a second
    wanted.callback = Fill;
    wanted.userdata = &sounds;
    device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (!device) return;
    driver = SDL_GetCurrentAudioDriver();
    Pause();
}

// While nobody sees the game, its sounds pass unheard. They would wait for the device, and then all sound at once.
void Loudspeaker::Pause() {
    const bool isPaused = The<Device>().paused.Value();
    if (!device) return;
    SDL_PauseAudioDevice(device, isPaused);
    The<Sounds>().SetHeard(!isPaused);
}

void Loudspeaker::Close() {
    if (!device) return;
    SDL_CloseAudioDevice(std::exchange(device, 0));
    The<Sounds>().SetHeard(false);
}

// A sound server that was started anew knows neither the device nor the library's connection to it.
void Loudspeaker::OpenAgain() {
    if (device && SDL_GetAudioDeviceStatus(device) != SDL_AUDIO_STOPPED) return;
    Close();
    const bool isKnown = SDL_WasInit(SDL_INIT_AUDIO);
    if ((isKnown ? SDL_AudioInit(driver.c_str()) : SDL_InitSubSystem(SDL_INIT_AUDIO)) == 0) Open();
}

Loudspeaker::~Loudspeaker() {
    Close();
    if (SDL_WasInit(SDL_INIT_AUDIO)) SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

}  // namespace engine
