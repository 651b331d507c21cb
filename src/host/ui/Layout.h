#pragma once

#include "host/ui/Axis.h"

namespace zolt::host {

class Node;
class RectTransform;

/// What a node wants to measure along an axis. A negative part says nothing.
struct LayoutSize
{
    float min = -1;
    float preferred = -1;
    float flexible = -1; // its share of the room that is left over, against its siblings' shares
};

/// A component that knows which size would suit its node: a text, an image, a layout element or group.
/// When that changes it calls LayoutChanged.
class LayoutSource
{
public:
    /// Widths are settled before heights are asked for, so a height may depend on the present width.
    virtual LayoutSize WantedSize(Axis axis) const = 0;
    /// Of several sources on one node the highest decides, part by part, and of equals the larger.
    virtual int LayoutPriority() const { return 0; }

protected:
    ~LayoutSource() = default;
};

/// What the sources of a node want together: 0 where none says anything, and never less than the
/// minimum.
LayoutSize WantedSizeOf(const Node& node, Axis axis);

/// Asks for a new layout of all that depends on the size of a rectangle, after the updates of this
/// frame.
void LayoutChanged(RectTransform& rect);
/// Lays out a rectangle and everything below it now.
void RebuildLayout(RectTransform& rect);
/// Once a frame: what was asked for.
void RebuildChangedLayouts();

} // namespace zolt::host
