#pragma once

#include "app/scripts/Launch.h"
#include "host/system/Device.h"

#include <optional>
#include <span>
#include <string>

namespace zolt::app {

/// The options of the command line.
struct Options
{
    bool headless = false; // no window; frames follow each other without a pause
    int frames = 0;        // the number of frames; 0 runs until the client quits
    std::string scene = "Login";
    std::string show; // a template of the UI to show instead of a scene
    int width = 1280; // the size of the window
    int height = 720;
    std::optional<host::Language> language; // instead of the system's
    std::string shot;                       // the file for a picture of the last frame
    LaunchWishes launch;
    int second = 0;             // the second of the match at which the client ends; 0 for none
    std::string tour;           // the folder for the pictures of a tour
    std::string legs = "Whole"; // the legs of the tour, separated by commas
    bool help = false;

    /// Whether the run ends by itself.
    bool HasEnd() const { return frames > 0 || second > 0 || launch.HasGoal() || !tour.empty(); }
    /// Throws an InvalidArgument with the name of an invalid option.
    static Options Read(std::span<char*> arguments);
    static const char* Help();
};

} // namespace zolt::app
