#pragma once

#include "app/scripts/Launch.h"
#include "host/system/Device.h"

#include <optional>
#include <span>
#include <string>

namespace zolt::app {

/// What the command line asks for.
struct Options
{
    bool headless = false; // no window; frames follow each other without a pause
    int frames = 0;        // end after so many; 0 runs until the client quits
    std::string scene = "Login";
    std::string show; // a template of the UI to look at, in place of a scene
    int width = 1280; // of the window
    int height = 720;
    std::optional<host::Language> language; // in place of the system's
    std::string shot;                       // the file that takes a picture of the last frame
    LaunchWishes launch;
    int second = 0;             // of the match, at which the client ends; 0 is none
    std::string tour;           // the folder that takes the pictures of a tour
    std::string legs = "Whole"; // of the tour, between commas
    bool help = false;

    /// Throws an InvalidArgument that names what isn't understood.
    static Options Read(std::span<char*> arguments);
    static const char* Help();
};

} // namespace zolt::app
