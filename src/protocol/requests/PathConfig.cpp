/*
 * Builds the base address anew for each call, so a review address that was accepted replaces the
 * server from the next call on.
 */
#include "protocol/requests/PathConfig.h"

#include "engine/core/App.h"
#include "frame/Application.h"

namespace ZQ::PathConfig {

namespace {
struct Review {
    std::string url;
};
}  // namespace

std::string API::PATH() {
    const std::string& review = engine::The<Review>().url;
    return (review.empty() ? engine::The<Application>().server : review) + "/api/";
}

bool API::SetReviewUrl(const std::string& url) {
    for (std::string_view safe : {"https://", "http://127.0.0.1:", "http://localhost:"}) {
        // The size check refuses a prefix with nothing after it, which leaves the host or the port
        // open.
        if (!url.starts_with(safe) || url.size() == safe.size()) continue;
        engine::The<Review>().url = url;
        return true;
    }
    return false;
}

}  // namespace ZQ::PathConfig
