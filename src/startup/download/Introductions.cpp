// The townspeople on the download screen: one after the other, or as the arrows say.
#include "content/ImagePathFactory.h"
#include "master/Localized.h"
#include "startup/download/DownloadingPanel.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::Downloading {

using engine::Color;
using engine::Tween;

// OnDownload stamps moveTime from this same clock; the differences below hold only while both use
// it.
static double Now() { return engine::The<engine::Clock>().Real(); }

void DownloadingPanel::OnLateUpdate() {
    // Nothing moves during the movie, before a download or while one person fades into the next.
    if (!canMove || isPlayingVideo) return;
    // With a delay of 10, the person on show starts to speak after 2 seconds and gives way after
    // 10. The forced first drawing plays no voice, hence the second branch; isStartVoice keeps it
    // from starting the voice again in every frame.
    if (Now() - moveTime > autoDelay) {
        SetDownloadUGUI(DownloadingIndex + 1, false);
    } else if (!isStartVoice && Now() - moveTime > 2) {
        isStartVoice = true;
        if (!mDownloadingList.empty()) voice->PlaySound(mDownloadingList[std::size_t(DownloadingIndex)]->voice_name);
    }
}

void DownloadingPanel::DownloadSelect(bool isRight) { SetDownloadUGUI(DownloadingIndex + (isRight ? 1 : -1), false); }

void DownloadingPanel::SetDownloadUGUI(int index, bool isForce) {
    // While a change runs, further taps on the arrows are ignored instead of piling up.
    if (!canMove && !isForce) return;
    canMove = false;
    // Each change restarts the wait, so a person chosen by arrow also gets the full autoDelay.
    moveTime = Now();
    const int count = int(mDownloadingList.size());
    // Adding count keeps the left operand from going negative: among four rows, -1 becomes 3 and 4
    // becomes 0. Without rows the index stays as it is, since a remainder by zero is not allowed.
    DownloadingIndex = count ? (index + count) % count : index;
    SetDownloadAnimation(isForce);
}

void DownloadingPanel::SetDownloadAnimation(bool isForce) {
    // Has to stand before everything that reads the current row. It leaves canMove false, so the
    // introductions rest.
    if (mDownloadingList.empty()) {
        introBaseImage->color = introImage->color = frameImage->color = Color{};
        return;
    }
    // An unfinished fade would go on writing the same colours and alpha as the new one.
    fadeTween.Kill();
    if (isForce) {
        SetPicture();
        SetTexts();
        // Jumps to the end of the colour change, so the forced drawing gets the row's colours by
        // the same path but without a fade.
        TweenColors().Complete();
        canMove = true;
        return;
    }
    fadeTween = Tween::Sequence(*this);
    // With a fadeDuration of 0.5, the colours change from 0 to 0.5 while the content fades out
    // until 0.25. There, at alpha 0, picture, voice and texts are exchanged unseen, and the new
    // content fades in until 0.5. Only then is the next change allowed.
    fadeTween.Append(TweenColors())
        .Insert(0, TweenContent(1, 0))
        .InsertCallback(fadeDuration / 2,
                        [this] {
                            SetPicture();
                            voice->PlaySound(mDownloadingList[std::size_t(DownloadingIndex)]->voice_name);
                            SetTexts();
                        })
        .Insert(fadeDuration / 2, TweenContent(0, 1))
        .OnComplete([this] { canMove = true; });
}

// Runs from the colours now on the images to those of the current row, so DownloadingIndex must
// already point to the new person.
Tween DownloadingPanel::TweenColors() {
    const auto& row = mDownloadingList[std::size_t(DownloadingIndex)];
    Tween all = Tween::Sequence(*this);
    for (auto& [image, color] : {std::pair(introBaseImage, row->intro_base_color),
                                 std::pair(introImage, row->intro_color), std::pair(frameImage, row->color)})
        all.Join(Tween::Of<DownloadingPanel, Color>(*this, fadeDuration, image->color, Color::Hex(color),
                                                    [image](Color c) { image->color = c; }));
    return all;
}

// Takes half of fadeDuration, because each change uses it twice, once out and once in. Text and
// picture share one alpha and so vanish together.
Tween DownloadingPanel::TweenContent(float from, float to) {
    return Tween::Of<DownloadingPanel, float>(*this, fadeDuration / 2, from, to, [this](float alpha) {
        textGroup->alpha = alpha;
        characterImage->color.a = alpha;
    });
}

void DownloadingPanel::SetPicture() {
    Nuvo::UI::Utility::ImageUtility::LoadAsync(
        characterImage, ImagePathFactory::DownloadingTachie(mDownloadingList[std::size_t(DownloadingIndex)]->id), true);
}

void DownloadingPanel::SetTexts() {
    const auto& row = mDownloadingList[std::size_t(DownloadingIndex)];
    characterName->text = Localized(row->name);
    characterRubi->text = Localized(row->rubi);
    characterDescription->text = Localized(row->description);
    // An empty name, or one of only spaces and tabs, leaves the label empty; otherwise its
    // surrounding text would appear without a name.
    const bool isBlank = row->cv_name.find_first_not_of(" \t") == std::string::npos;
    characterCv->text = isBlank ? "" : Localized("DownloadingPanelCVName", Localized(row->cv_name));
}

}  // namespace ZQ::Downloading
