#pragma once

#include "host/ui/Axis.h"

namespace zolt::host {

class Node;
class RectTransform;

/// The size that a node wants along an axis. A negative member means that the source has no wish.
struct LayoutSize
{
    float min = -1;
    float preferred = -1;
    float flexible = -1; // the share of the spare room, compared with its siblings' shares
};

/// A component that knows which size its node should have: a text, an image, a layout element or group. It
/// calls LayoutChanged when that size changes.
class LayoutSource
{
public:
    /// Heights are computed after the widths are set, so a height may depend on the present width.
    virtual LayoutSize WantedSize(Axis axis) const = 0;
    /// Of several sources on a node, the highest priority decides each member; of equal ones, the larger
    /// value.
    virtual int LayoutPriority() const { return 0; }

protected:
    ~LayoutSource() = default;
};

/// The combined wish of all sources of a node: 0 where no source has one. The preferred size is never below
/// the minimum.
LayoutSize WantedSizeOf(const Node& node, Axis axis);

/// Requests a new layout of everything that depends on the size of a rectangle. It is made after the updates
/// of this frame.
void LayoutChanged(RectTransform& rect);
/// Lays out a rectangle and everything below it now.
void RebuildLayout(RectTransform& rect);
/// Makes the requested layouts. Called once a frame.
void RebuildChangedLayouts();

} // namespace zolt::host
