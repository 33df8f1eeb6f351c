/*
 * Plays one movie at a time in a player that is made for it and destroyed after it. Play notes the
 * volumes, fades them out and starts the picture when the player reports that it is prepared.
 * Completion, errors and disabling all meet in End, which brings the sound back and fades the
 * picture before RemovePlayer clears up.
 */
#include "menu/options/OptionMovie.h"

#include "content/Res.h"
#include "content/sound/SoundCueManager.h"
#include "frame/records/PersistentUserOptionSetting.h"
#include "master/Localized.h"
#include "ui/application/AppPauseController.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ::Option {

using engine::Tween;

DESCRIBE_LAYOUT(OptionMovie, Component, FIELDS(m_videoPlayerParent), ACTIONS())

void OptionMovie::Play() {
    if (isPlayMovie) return;
    RemovePlayer();  // that of the last time may still be fading
    m_videoPlayerParent->SetActive(true);
    player = Nuvo::Res::Instantiate<ZQCueMoviePlayer>(m_videoPlayerParent);
    if (!player) return m_videoPlayerParent->SetActive(false);
    isPlayMovie = true;
    // The sound of the last movie may still be rising; it is brought to its end first, or the
    // volumes noted next would be too low.
    volumeFade.Complete();
    before = {SoundCueManager::BGM_VOLUME(), SoundCueManager::SE_VOLUME(), SoundCueManager::VOICE_VOLUME()};
    FadeVolume(0);
    engine::The<AppPauseController>().SetNeverSleep(true);

    player->OnPrepareCompleted = [this] {
        if (player->State() == PlayState::Loaded) player->PlayPrepared(false);
    };
    player->OnEnd = player->OnCompleted = [this] { End(); };
    player->OnErrorReceived = [this](const std::string&) {
        End();
        DialogController::Simple::Show(Localized("ErrorVideoPlayerTxt"));
    };
    // Whole division rounds the volume down to tenths: 75 gives 7, and so 0.7.
    player->Init(SkipTriggerType::Confirm, float(PersistentUserOptionSetting::DB().BgmVolume / 10) * 0.1f, true);
    player->Prepare();
}

void OptionMovie::AskToEnd() {
    if (isPlayMovie) player->OnClickMovieObj();
}

void OptionMovie::End() {
    // The flag is cleared at once, so a second call, such as OnDisable after the movie has ended,
    // stops here.
    if (!std::exchange(isPlayMovie, false)) return;
    engine::The<AppPauseController>().SetNeverSleep(false);
    FadeVolume(1);
    // When the component is no longer active the sound returns at once instead of over 0.3
    // seconds.
    if (!IsActive()) volumeFade.Complete();
    if (!player) return;
    player->Dispose();
    const auto group = player->CanvasGroup();
    pictureFade = Tween::Of<OptionMovie, float>(*this, 0.5, group->alpha, 0, [group](float a) { group->alpha = a; });
    pictureFade.SetEase(engine::Ease::OutQuad).OnComplete([this] { RemovePlayer(); });
}

void OptionMovie::RemovePlayer() {
    pictureFade.Kill();
    m_videoPlayerParent->SetActive(false);
    if (!player) return;
    player->Stop();
    std::exchange(player, nullptr)->node->Destroy();
}

void OptionMovie::FadeVolume(float to) {
    volumeFade.Kill();
    // Starts from the share reached so far: a movie ended while the sound is at 0.4 lets it climb
    // from 0.4, without a jump.
    volumeFade = Tween::Of<OptionMovie, float>(*this, 0.3, loudness, to, [this](float share) {
        loudness = share;
        SoundCueManager::Instance().UpdateVolume(before.bgm * share, before.se * share, before.voice * share);
    });
    volumeFade.SetEase(engine::Ease::OutQuad);
}

}  // namespace ZQ::Option
