/*
 * Finds a step's target among nodes that come and go, such as the rows of a list, and puts a
 * sender on it. CrFindTarget repeats FindTarget until the same node is found again after a pause,
 * then adds the sender, announces it, sends and destroys the finder. FindTarget gathers the
 * candidates and leaves the choice to GetTargetFromChildren, which the subclasses override. A null
 * from there means not yet, and the search goes on.
 */
#include "tutorial/overlay/TutorialTargetFinders.h"

#include "cards/decks/DeckIllustrationPanelCell.h"
#include "master/Localized.h"
#include "progression/missions/MissionPanel.h"
#include "tutorial/overlay/ProductionSenders.h"
#include "ui/widgets/Buttons.h"

namespace ZQ::Tutorial {

using Finder = TutorialTargetFinderInChildren;

DESCRIBE_LAYOUT(TutorialTargetFinderInChildren, TutorialStepMarker, FIELDS(findName, findButtonTextKey, findTargetNum),
                ACTIONS())
DESCRIBE_LAYOUT(TutorialTargetFinderInChildrenIndex, Finder, FIELDS(findTargetIndex), ACTIONS())
DESCRIBE_LAYOUT(TutorialTargetFinderInChildrenCraft, Finder, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(TutorialTargetFinderInChildrenDressup, Finder, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(TutorialTargetFinderInChildrenProductionSlot, Finder, FIELDS(skipStep), ACTIONS())
DESCRIBE_LAYOUT(TutorialTargetFinderInChildrenDeckCardList, Finder, FIELDS(mCardId), ACTIONS())
DESCRIBE_LAYOUT(TutorialTargetFinderInChildrenTask, Finder, FIELDS(mTaskId), ACTIONS())

// ---- the search ----

void Finder::OnLessonsRunning() {
    // A repeated call starts the search afresh, so two of them cannot each add a sender.
    if (crFindTarget) crFindTarget->Cancel();
    crFindTarget = CrFindTarget();
}

// The target gets three frames to settle. A list may have given its cell to another row by then.
Task<> Finder::CrFindTarget() {
    Ref<Node> target;
    do {
        co_await engine::Until([&] { return bool(target = FindTarget()); });
        co_await engine::Frames{3};
    } while (!target || target != FindTarget());
    const auto sender = AddSender(*target);
    // Announced before Destroy, so that whoever planted the finder can hold on to the sender
    // instead.
    found.Emit(sender);
    sender->Send(sendData, false);
    Destroy();
}

Ref<Node> Finder::FindTarget() const {
    if (!IsCurrent()) return nullptr;
    const Nodes candidates = GetTargetCandidate();
    // A set findTargetNum must be met exactly. With 3, a list that has built two of its rows gives
    // null and is asked again. With 0 or less, one candidate is enough.
    if (candidates.empty() || (findTargetNum > 0 && std::ssize(candidates) != findTargetNum)) return nullptr;
    return GetTargetFromChildren(candidates);
}

Finder::Nodes Finder::GetTargetCandidate() const {
    Nodes candidates;
    // A path names a single node, and a failed lookup is dropped by the erase below. Without a
    // slash the direct children are compared, and an empty name takes them all.
    if (findName.find('/') != findName.npos)
        candidates.push_back(node->Find(findName));
    else
        for (auto& child : node->Children())
            if (findName.empty() || child->name == findName) candidates.emplace_back(child.get());
    std::erase_if(candidates, [this](auto& candidate) { return !candidate || !IsCandidate(*candidate); });
    return candidates;
}

Ref<Node> Finder::Pick(const Nodes& children, int index) const {
    if (index < 0 || index >= std::ssize(children)) return nullptr;
    if (findButtonTextKey.empty()) return children[std::size_t(index)];
    // With a text key the index counts the buttons that bear this label, anywhere below the
    // finder's node and not just in the candidates. It goes down on a match alone, so index 1
    // gives the second such button. The bound above still applies: index 1 needs two candidates.
    for (auto& button : node->GetAllInChildren<LabelButton>())
        if (button->text() == Localized(findButtonTextKey) && index-- == 0) return button->node;
    return nullptr;
}

// ---- how each of them picks ----

Ref<Node> Finder::GetTargetFromChildren(const Nodes& children) const { return Pick(children, 0); }

Ref<Node> TutorialTargetFinderInChildrenIndex::GetTargetFromChildren(const Nodes& children) const {
    // Cells that are switched off do not count towards the number needed: with four candidates,
    // two of them active, index 2 gives null. The index itself still runs over all four.
    const auto active = std::ranges::count_if(children, [](auto& child) { return child->IsActiveSelf(); });
    return findTargetIndex < active ? Pick(children, findTargetIndex) : nullptr;
}

Ref<Node> TutorialTargetFinderInChildrenCraft::GetTargetFromChildren(const Nodes& children) const {
    // FindTarget has already turned away an empty list, so front() has something to return.
    return children.front()->Find("RecipeButton");
}

Ref<Node> TutorialTargetFinderInChildrenDressup::GetTargetFromChildren(const Nodes& children) const {
    int selected = 0;
    Ref<Node> other;
    for (auto& child : children) {
        const auto decor = child->Find("SelectedDecor");
        if (decor && decor->IsActiveSelf())
            ++selected;
        else if (decor)
            other = child;
    }
    // Waits until exactly one child is marked as selected, then points at one that is not. With
    // the first of three selected it is the third, as later ones replace earlier ones. Children
    // without the decor are passed over.
    return selected == 1 && other ? other->Find("IconPosition/GoodsIcon") : nullptr;
}

Ref<TutorialTargetSender> TutorialTargetFinderInChildrenProductionSlot::AddSender(Node& target) const {
    const auto sender = target.Add<TutorialTargetSenderProductionSlot>();
    // The finder is destroyed after sending, so the sender has to carry the step to skip to by
    // itself.
    sender->skipStep = skipStep;
    return sender;
}

// Of the last cell that matches.
template <class TCell, class F>
static Ref<Node> ButtonOfCell(const Node& list, F matches) {
    const auto cells = list.GetAllInChildren<TCell>();
    // Searching backwards gives the last match without going through the rest. No matching cell,
    // or one without a button, gives null and keeps the finder waiting.
    const auto cell = std::find_if(cells.rbegin(), cells.rend(), [&](auto& c) { return matches(*c); });
    const auto button = cell == cells.rend() ? nullptr : (*cell)->node->template GetInChildren<engine::Button>();
    return button ? button->node : nullptr;
}

Ref<Node> TutorialTargetFinderInChildrenDeckCardList::GetTargetFromChildren(const Nodes&) const {
    return ButtonOfCell<Deck::DeckIllustrationPanelCell>(*node, [this](auto& cell) {
        // A cell may have no data or no card yet, so both are checked before the id is read.
        return cell.mCellData && cell.mCellData->playerCardInfo && cell.mCellData->playerCardInfo->MId == mCardId;
    });
}

Ref<Node> TutorialTargetFinderInChildrenTask::GetTargetFromChildren(const Nodes&) const {
    // The candidates are not used for the choice, but FindTarget still requires that there be
    // some.
    return ButtonOfCell<Mission::MissionTableViewCell>(*node, [this](auto& cell) { return cell.TaskId() == mTaskId; });
}

}  // namespace ZQ::Tutorial
