// Tells in words what a card brings to a deck at its first level: its two skills, and the motion that it teaches.
#pragma once
#include "engine/canvas/Label.h"
#include "protocol/cards/MCardInfo.h"

class CardDeckSkillTooltip : public Component {
  public:
    void Set(int cardId, bool isEvolution);
    void SetSkill(const MCardInfo& master);
    void SetMotion(const MCardInfo& master);

    int MCardId = 0;
    bool IsEvolution = false;
    DESCRIBED

  private:
    Ref<engine::Label> skill1ValueTxt, skill2ValueTxt, motionNameTxt, motionCharaNameTxt;
};
