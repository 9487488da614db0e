/*
 * Cuts one picture into frames and hands them to the sprites that have asked for one, so a new
 * picture changes them all at once.
 */
#include "games/chrome_hosted/flying_bird/material.h"

namespace vt::flying_bird {

void Material::show(Sprite& sprite, int frame) {
    auto user =
        std::find_if(users_.begin(), users_.end(), [&](const User& each) { return each.sprite == &sprite; });
    if (user == users_.end()) user = users_.insert(user, {sprite, frame});
    user->frame = frame;
    // Before there is a texture only the sprite and its frame are noted; set_main_texture gives it
    // the picture later.
    if (!frames_.empty()) sprite.picture = frames_[frame];
}

void Material::set_main_texture(const std::shared_ptr<const Picture>& picture) {
    // With a null picture the sprites keep what they show.
    frames_.clear();
    if (!picture) return;
    const int width = picture->width() / columns_;
    const int height = picture->height() / rows_;
    for (int row = 0; row < rows_; ++row)
        for (int column = 0; column < columns_; ++column)
            // Without the outermost pixels, into which the neighbouring frame would bleed.
            frames_.push_back(picture->part(column * width + 1, row * height + 1, width - 2, height - 2));
    for (const User& user : users_)
        if (user.sprite) user.sprite->picture = frames_[user.frame];
}

}  // namespace vt::flying_bird
