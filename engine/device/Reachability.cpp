/*
 * Looks once a second whether any network interface has a way out, and sets the shared Network
 * switch to match. Without a server address, or with a server on this machine, the switch is left
 * as it is.
 */
#include "engine/device/Reachability.h"

#include <ifaddrs.h>
#include <net/if.h>

#include "engine/device/Http.h"

namespace engine {

static bool IsOnThisMachine(std::string_view address) {
    if (const auto scheme = address.find("://"); scheme != address.npos) address.remove_prefix(scheme + 3);
    const auto host = address.substr(0, address.find_first_of(":/"));
    return host == "localhost" || host.starts_with("127.") || address.starts_with("[::1]");
}

static bool IsConnected() {
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return true;  // unknown: let the request try
    bool found = false;
    for (auto* one = all; one; one = one->ifa_next) {
        const bool hasAddress =
            one->ifa_addr && (one->ifa_addr->sa_family == AF_INET || one->ifa_addr->sa_family == AF_INET6);
        // Loopback also runs on a machine without any connection, so it does not count.
        found |= hasAddress && (one->ifa_flags & IFF_RUNNING) && !(one->ifa_flags & IFF_LOOPBACK);
    }
    freeifaddrs(all);
    return found;
}

void FollowReachability(const Scope& scope, const std::string& serverAddress) {
    if (serverAddress.empty() || IsOnThisMachine(serverAddress)) return;
    const auto look = [] { The<Network>().reachable.Set(IsConnected()); };
    look();
    Every(scope, 1, look);
}

}  // namespace engine
