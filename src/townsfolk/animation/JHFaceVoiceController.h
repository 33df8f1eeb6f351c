// The voice of a scene's characters: one speaks at a time, and says what suits its face, the hour and the day.
#pragma once
#include "engine/media/SoundSource.h"
#include "frame/time/Date.h"
#include "master/CharacterRows.h"
#include "master/Row.h"

namespace ZQ {

class JHFaceVoiceController {
  public:
    // Unless somebody is speaking, here or on a screen.
    void PlayVoice(int faceId, int unitId);
    bool IsPlaying() const;
    int UnitId() const { return speaker; }

    static Row<MRoomCharacterVoice> GetRandomVoice(int faceId);
    // A window that comes again every year, month, day or hour may reach into the next one.
    static bool IsInWindow(const MRoomCharacterVoice& voice, DateTime now);

  private:
    engine::Playback playback;
    int speaker = 0;
};

}  // namespace ZQ
