/*
 * Picks a voice line for a face by weight from those that fit the date, and plays it unless a
 * voice is already playing.
 */
#include "townsfolk/animation/JHFaceVoiceController.h"

#include "content/sound/SoundCueManager.h"
#include "frame/time/GameTime.h"
#include "master/DrawByWeight.h"
#include "master/RowsBy.h"
#include "protocol/TimeUtility.h"

namespace ZQ {

bool JHFaceVoiceController::IsPlaying() const { return playback.GetStatus() != engine::Playback::Status::Removed; }

void JHFaceVoiceController::PlayVoice(int faceId, int unitId) {
    if (SoundCueManager::Instance().IsVoicePlaying()) return;
    const auto voice = GetRandomVoice(faceId);
    if (!voice) return;
    speaker = unitId;
    playback = SoundCueManager::Instance().Play(voice->sound_name);
}

Row<MRoomCharacterVoice> JHFaceVoiceController::GetRandomVoice(int faceId) {
    std::vector<Row<MRoomCharacterVoice>> fitting;
    for (auto& voice : RowsBy<MRoomCharacterVoice, &MRoomCharacterVoice::m_character_face_id>(faceId))
        if ((!voice->is_birthday || TimeUtility::IsBirthday()) && IsInWindow(*voice, GameEngine::GameTime::Utc::Now()))
            fitting.push_back(voice);
    return DrawByWeight(fitting);
}

bool JHFaceVoiceController::IsInWindow(const MRoomCharacterVoice& voice, DateTime now) {
    // The type says how many of year, month, day and hour do not count.
    const int ignored = voice.time_target_type >= 1 && voice.time_target_type <= 4 ? voice.time_target_type : 0;
    // Type 3 zeroes year, month and day, which leaves hour and minute to compare; with type 0 the
    // whole date counts. Seconds are left out.
    const auto reduced = [ignored](DateTime date) {
        const DateParts p = PartsOf(date);
        std::array parts{p.year, p.month, p.day, p.hour, p.minute};
        std::fill_n(parts.begin(), ignored, 0);
        return parts;
    };
    const auto start = ParseDate(voice.start_at), end = ParseDate(voice.end_at);
    // Without a start or an end that side is open, and the end itself is already outside.
    const bool hasBegun = !start || reduced(*start) <= reduced(now), goesOn = !end || reduced(now) < reduced(*end);
    // A daily window from 22:00 to 02:00 ends before it starts once reduced, so one of the two
    // conditions is enough: 23:00 has begun, 01:00 still goes on, and 12:00 is neither.
    const bool wraps = ignored && start && end && reduced(*end) < reduced(*start);
    return wraps ? hasBegun || goesOn : hasBegun && goesOn;
}

}  // namespace ZQ
