# The back of a model that is a little larger, so that only a line round it is seen.
name = "Custom/Outline"
showsFronts = false
showsBacks = true
_OutLineColor = Color 0 0 0
_OutLineWidth = Float 0.03
---
uniform vec4 _OutLineColor;

void main() { pixel = _OutLineColor; }
--- vertex
uniform float _OutLineWidth;

void main()
{
    PlaceVertex(Place());
    gl_Position = WorldToClip * vec4(worldPosition + normalize(worldNormal) * _OutLineWidth, 1);
}
