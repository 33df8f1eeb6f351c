// Ties the screens to the request queue: the player is asked what to do about a request that failed, and panels wait
// for the answers that they need.
#pragma once

namespace ZQ {

void ConnectRequests();

}  // namespace ZQ
