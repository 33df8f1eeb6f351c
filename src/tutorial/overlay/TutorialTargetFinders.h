// For targets that exist only once a list has been filled. A finder sits on their container; while its step is current
// it looks for the target, puts a sender on it, and goes.
#pragma once
#include <optional>

#include "tutorial/overlay/TutorialTargetSender.h"

namespace ZQ::Tutorial {

class TutorialTargetFinderInChildren : public TutorialStepMarker {
  public:
    std::string findName;           // of the children that count, or a path; empty for all
    std::string findButtonTextKey;  // the target is the button that shows this text
    int findTargetNum = 0;          // above 0: only when there are just so many candidates

    // None when it is not there yet.
    Ref<Node> FindTarget() const;
    // The sender that it has left behind.
    Signal<Ref<TutorialTargetSender>> found;
    DESCRIBED

  protected:
    using Nodes = std::vector<Ref<Node>>;
    virtual bool IsCandidate(const Node& child) const { return child.IsActive(); }
    virtual Ref<Node> GetTargetFromChildren(const Nodes& children) const;
    virtual Ref<TutorialTargetSender> AddSender(Node& target) const { return target.Add<TutorialTargetSender>(); }
    // The one at that place among the children, or among the buttons with the text.
    Ref<Node> Pick(const Nodes& children, int index) const;

  private:
    void OnLessonsRunning() override;
    Task<> CrFindTarget();
    Nodes GetTargetCandidate() const;
    std::optional<Task<>> crFindTarget;
};

class TutorialTargetFinderInChildrenIndex final : public TutorialTargetFinderInChildren {
  public:
    int findTargetIndex = 0;
    DESCRIBED

  private:
    // Children that are looked for by name count also when they are switched off.
    bool IsCandidate(const Node& child) const override { return !findName.empty() || child.IsActiveSelf(); }
    Ref<Node> GetTargetFromChildren(const Nodes& children) const override;
};

// The recipe button of the first candidate.
class TutorialTargetFinderInChildrenCraft final : public TutorialTargetFinderInChildren {
  public:
    DESCRIBED

  private:
    Ref<Node> GetTargetFromChildren(const Nodes& children) const override;
};

// The icon of the last costume that is not worn, while just one is.
class TutorialTargetFinderInChildrenDressup final : public TutorialTargetFinderInChildren {
  public:
    DESCRIBED

  private:
    Ref<Node> GetTargetFromChildren(const Nodes& children) const override;
};

class TutorialTargetFinderInChildrenProductionSlot final : public TutorialTargetFinderInChildren {
  public:
    ETutorialStep skipStep = ETutorialStep::TS_End;
    DESCRIBED

  private:
    Ref<TutorialTargetSender> AddSender(Node& target) const override;
};

// The button of a card in the list from which a deck is filled.
class TutorialTargetFinderInChildrenDeckCardList final : public TutorialTargetFinderInChildren {
  public:
    int mCardId = 0;
    DESCRIBED

  private:
    Ref<Node> GetTargetFromChildren(const Nodes&) const override;
};

// The button of a mission in the list of missions.
class TutorialTargetFinderInChildrenTask final : public TutorialTargetFinderInChildren {
  public:
    int mTaskId = 0;
    DESCRIBED

  private:
    Ref<Node> GetTargetFromChildren(const Nodes&) const override;
};

}  // namespace ZQ::Tutorial
