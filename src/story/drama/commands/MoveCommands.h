// The commands that take a character somewhere, or turn it. Taps do not cut them short.
#pragma once
#include "story/drama/commands/CharacterCommand.h"

namespace ZQ::Story {

// The curve that story files mean by a number. One that names no curve is linear.
engine::Ease EaseOfCode(int code);

// Walks or runs to a cell of the grid.
class Story_MovecharacterBehaviour : public CharacterCommand<Story_MovecharacterBitstamp> {
  protected:
    engine::Ease EEasing = engine::Ease::Linear;

  private:
    void Prepare() override;
    Task<> Act() override;
    engine::Vec3 target;
};

class Story_MovecharactereasingBehaviour : public Story_MovecharacterBehaviour {
    void ApplyStamp() override;
};

// Walks to a marked position of the scene.
class Story_MovecharacterpointBehaviour : public CharacterCommand<Story_MovecharacterpointBitstamp> {
    void Prepare() override;
    Task<> Act() override;
    engine::Vec3 target;
};

// Floats to a height over a cell of the grid.
class Story_PumoflyBehaviour : public CharacterCommand<Story_PumoflyBitstamp> {
    ECharacter Actor() const override { return ECharacter::PUMO; }
    void Prepare() override;
    Task<> Act() override;
    engine::Vec3 target;
};

class Story_RotatecharacterBehaviour : public CharacterCommand<Story_RotatecharacterBitstamp> {
    Task<> Act() override;
};

// Walks to a chair, faces its way, and sits down.
class Story_SitchairBehaviour : public CharacterCommand<Story_SitchairBitstamp> {
    void Prepare() override;
    Task<> Act() override;
    Ref<Node> chair;
};

}  // namespace ZQ::Story
