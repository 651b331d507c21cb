# A model pressed flat onto the ground that it stands on, along the light.
blend = Alpha
showsBacks = true
queue = 2600
_ShadowingLightDir = Vector 0 -1 0 0
_ShadowColor = Color 0 0 0 0.4
---
uniform vec4 _ShadowColor;

void main() { pixel = _ShadowColor; }
--- vertex
uniform vec4 _ShadowingLightDir;

void main()
{
    PlaceVertex(Place());
    float height = worldPosition.y - meshToWorld[3].y - 0.03;
    gl_Position = WorldToClip * vec4(worldPosition + _ShadowingLightDir.xyz * height / max(-_ShadowingLightDir.y, 0.1), 1);
}
