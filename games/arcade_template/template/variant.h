#pragma once

#include <string_view>

namespace vt::arcade_template {

/// Where a run stands. Nothing enters PreGameOver.
enum class RunState { Prepare, Playing, Paused, PreGameOver, GameOver };

/// What happens when a manager wakes and there is another of its kind.
enum class InstanceRule { replace_older, first_wins, latest_wins };

/// What differs between the games that share this frame. Each has one record, in its own `variant.h`, beside
/// the names that the managers bear in that game.
struct Variant {
    std::string_view scene;  // as the host knows it: its title and what to do stand under that name

    // Keys of the one store. Where two games have the same key, they share what it holds.
    std::string_view high_score;
    std::string_view coins;
    std::string_view next_gift;
    std::string_view character;
    std::string_view music = "MusicPreference";
    std::string_view effects = "SoundPreference";

    InstanceRule game_manager = InstanceRule::replace_older;
    InstanceRule other_managers = InstanceRule::latest_wins;

    enum class Music { with_run, always };
    Music plays_music = Music::with_run;
    bool sounds_at_end = true;  // the end of a run is heard; otherwise the game itself lets it be heard
    float sound_slot = 0.7f;    // a sound's slot is free again after that share of its length

    std::string_view coin_taker;  // the tag of what collects a coin by a touch; none: the game collects
    bool coin_sounds = false;     // so does the sound of it
    float coin_rise = 0.5f;       // seconds that a collected coin flies up
    bool coin_ends = false;       // it is destroyed then; otherwise it waits to be used again

    float result_after = 1;            // seconds from the end of a run to the game-over screen
    std::string_view gift_countdown;   // the caption of the gift's button; {} is the time
    bool gift_on_every_title = false;  // otherwise only until a run has ended
    bool has_settings = true;
    bool shows_picture = false;     // of the moment in which the run ended, beside the result
    bool title_at_end = false;      // the title stands over the result, too
    bool leaves_characters = true;  // the characters' screen closes; otherwise it loads the scene anew
    bool blackens_locked = false;   // characters that are still to be bought
    float characters_apart = 1;     // in the row, times the usual space
};

}  // namespace vt::arcade_template
