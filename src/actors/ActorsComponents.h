#pragma once

namespace zolt {

/// Makes this floor's components known to templates, and its kinds of assets to the resource store.
void RegisterActorsComponents();

} // namespace zolt
