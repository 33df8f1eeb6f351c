/*
 * Makes the menu's component known to the engine by type, and ties the two panels and the dish
 * slot to the paths of their templates.
 */
#include "friends/visit/Register.h"

#include "content/TemplatePaths.h"
#include "friends/visit/HelpCookingPanel.h"
#include "friends/visit/ZQFriendMenuPanel.h"

using namespace ZQ;

void RegisterVisits() {
    engine::The<engine::ComponentTypes>().Add<Friend::BaseFriendMenuContent>();
    TemplatePaths::Add<ZQFriendMenuPanel>("Friend/Menu/FriendMenu");
    TemplatePaths::Add<Friend::HelpCookingPanel>("Friend/HelpCooking/HelpCookingPanel");
    TemplatePaths::Add<Friend::HelpCookingItem>("Friend/HelpCooking/HelpCookingItem");
}
