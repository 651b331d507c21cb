#pragma once

#include "host/art/Texture.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace zolt::host {

/// The pixels of a PNG or JPEG file. Throws a FormatError for anything else.
std::shared_ptr<Texture> ReadPicture(std::string_view file);

// The bytes of a file with a texture's picture. Half-float textures can't be written.

std::string WritePng(const Texture& texture);
std::string WriteJpeg(const Texture& texture, int quality); // 1 to 100

/// Gives what the screen shows since the last frame was painted. A window sets it; without one it is empty.
inline std::function<std::shared_ptr<Texture>()> readScreen;
/// That as a PNG file. Throws where nothing was painted.
void WriteScreen(const std::string& file);

} // namespace zolt::host
