// The question before glass is spent on a dish in a shared kitchen, which host and guest ask alike.
#pragma once
#include "friends/cooking/PartyRecipes.h"
#include "ui/panels/BaseViewPanel.h"

namespace ZQ::PairCooking {

// `finish` sends the request of whoever asks. `asker` closes when the player goes to the shop instead.
void AskToHurry(ShareCooking dish, std::function<Task<bool>()> finish, Ref<Nuvo::UI::BaseViewPanel> asker,
                std::function<void()> onFinished);

}  // namespace ZQ::PairCooking
