// Gives a character a new face now and then, drawn from its table, and with it a word that suits the face.
#pragma once
#include "master/CharacterRows.h"
#include "master/Row.h"
#include "townsfolk/unit/UnitCore.h"

namespace ZQ {

class JHFaceController : public Component {
  public:
    // A drawn one; the changes go on from there.
    void ChangeFace();
    void ChangeFace(const Row<MCharacterFace>& face, bool isPlayVoice);
    // By its row's id.
    void ForceFace(int faceId);
    Row<MCharacterFace> GetRandomFace() const;
    const Row<MCharacterFace>& Shown() const { return shown; }

    // Pauses the changes, and lets them go on.
    void Stop() { stop = true; }
    void Play() { stop = false; }
    // Stops at a face of this kind.
    void Hold(ECharacterFace type, bool isPlayVoice);
    void PinchedFace() { Hold(ECharacterFace::Pinch, true); }
    void UnPinchedFace() { ChangeFace(); }

    void OnStart() override;
    void OnUpdate() override;
    DESCRIBED

  private:
    Rows<MCharacterFace> Faces() const;

    Row<MCharacterFace> shown;
    float changeFaceTime = 0, time = 0;
    bool stop = true;
};

}  // namespace ZQ
