/*
 * Turns an avatar into the colours and the portrait of its layers. Show and ShowFriend each pick a
 * background colour and a picture path, and both hand them to Paint, which skips layers that are
 * not there. The colours come from the character table through BackgroundOf, where a pointer to
 * member chooses the column.
 */
#include "startup/profile/AvaterColorUtility.h"

#include "content/ImagePathFactory.h"
#include "frame/Bounded.h"
#include "frame/log/GDebug.h"
#include "master/CharacterRows.h"
#include "master/IMasterDataManager.h"
#include "ui/widgets/ColorUtility.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ {

using engine::Color;

static Color BackgroundOf(EPlayerAvatar avatar, std::string MCharacter::*color) {
    // Avatars count from one less than the character ids: the avatar with value 0 is character 1.
    const int id = Bounded(std::int64_t(avatar) + 1);
    if (const auto row = Lumeria::IMaster::IMasterDataManager::Get<MCharacter>(id))
        return Nuvo::UI::Utility::ColorUtility::ToColor((*row).*color);
    GDebug::Error.LogFormat("Error ! Null MCharacter Id {0} :: Avater {1}", id, engine::NameOf(avatar));
    return {};
}

Color AvaterColorUtility::ToAvaterBgColor(EPlayerAvatar avatar) {
    return BackgroundOf(avatar, &MCharacter::avatar_background_color);
}

Color AvaterColorUtility::ToFriendAvaterBgColor(EPlayerAvatar avatar) {
    return BackgroundOf(avatar, &MCharacter::friend_avatar_background_color);
}

// The colour's alpha says how strongly the pattern shows.
static void Paint(const AvaterLayers& layers, Color color, const std::string& portrait) {
    // One table colour feeds two layers. With an alpha of 0.3 the base is still painted opaque,
    // and the pattern is white at 0.3.
    if (layers.base) layers.base->color = color.WithAlpha(1);
    if (layers.pattern) layers.pattern->color = Color().WithAlpha(color.a);
    if (layers.portrait) Nuvo::UI::Utility::ImageUtility::LoadAsync(layers.portrait, portrait);
}

void AvaterLayers::Show(EPlayerAvatar avatar) const {
    Paint(*this, AvaterColorUtility::ToAvaterBgColor(avatar), ImagePathFactory::GetAvaterPath(avatar));
}

void AvaterLayers::ShowFriend(EPlayerAvatar avatar) const {
    Paint(*this, AvaterColorUtility::ToFriendAvaterBgColor(avatar), ImagePathFactory::GetFriendAvaterPath(avatar));
}

}  // namespace ZQ
