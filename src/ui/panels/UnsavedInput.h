// A screen that derives from it holds what the player has written or laid, and what is saved only by a button of that
// screen. It keeps that when it is refreshed, and the question about a new day waits until it has closed.
#pragma once

namespace Nuvo::UI {

struct UnsavedInput {
    virtual ~UnsavedInput() = default;
    // On some screen of the list.
    static bool IsAnywhere();
};

}  // namespace Nuvo::UI

using Nuvo::UI::UnsavedInput;
