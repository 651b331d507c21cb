# Draws the mask of the distortions: each as the number of its page, everything else as 0.
showsBacks = true
_PageIndex = Float 0
---
uniform float _PageIndex;

void main() { pixel = vec4(_PageIndex / 255.0); }
