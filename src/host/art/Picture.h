#pragma once

#include "host/art/Texture.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace zolt::host {

/// The pixels of a PNG or JPEG file, whatever it is called. Throws a FormatError for other files, and for
/// those that are damaged or have more than 4096 by 4096 pixels.
std::shared_ptr<Texture> ReadPicture(std::string_view bytes);

// Encode a texture as a picture file. Half-float textures can't be written.

std::string WritePng(const Texture& texture);
std::string WriteJpeg(const Texture& texture, int quality); // 1 to 100

/// Returns a picture of the screen as it was last painted. The window sets this function; without a window it
/// is empty.
inline std::function<std::shared_ptr<Texture>()> readScreen;
/// Writes that picture to a PNG file. Throws when nothing was painted.
void WriteScreen(const std::string& file);

/// Copies a texture to the graphics processor now, so that it doesn't delay the first frame that shows it.
/// The window sets this function too.
inline std::function<void(const std::shared_ptr<const Texture>&)> uploadTexture;

} // namespace zolt::host
