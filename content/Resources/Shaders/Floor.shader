# The floor of a Terrain, which gives it the colours that its material doesn't set. The vertices have that of the
# meadow; uv tells how many metres a place lies inside a lane and inside paving, uv2 whose paving that is.
---
uniform vec3 _Lane, _Paving, _Water, _BlueCamp, _RedCamp;
uniform float _WaterLine;

float Inside(float metres) { return clamp(metres * 25.0 + 0.5, 0.0, 1.0); }

/// 1 at each whole number, and 0 in the middle between two.
vec2 Wave(vec2 x) { return abs(fract(x) * 2.0 - 1.0); }

vec3 Paving()
{
    vec2 stones = vec2(worldPosition.x + worldPosition.z, worldPosition.x - worldPosition.z) * 0.5;
    vec2 joint = Wave(stones);
    vec3 camp = uv2.x > 0.0 ? _BlueCamp : _RedCamp;
    float shade = 0.96 + 0.08 * fract(dot(floor(stones), vec2(0.37, 0.59)));
    vec3 stone = mix(_Paving, camp, 0.12) * (shade - 0.13 * Inside((max(joint.x, joint.y) - 0.94) * 0.7));
    return mix(mix(_Paving, camp, 0.65), stone, Inside(uv.y - 0.3));
}

vec3 Water(float depth)
{
    vec2 swell = Wave(worldPosition.zx * vec2(0.21, 0.27) + Time * 0.08);
    vec2 ripple = Wave(worldPosition.xz * vec2(0.23, 0.6) + swell * 0.8 + Time * vec2(0.05, -0.11));
    float foam = 1.0 - Inside((depth - 0.02 - 0.035 * swell.x) * 4.0);
    vec3 water = mix(_Water + vec3(0.14, 0.18, 0.08), _Water, clamp(depth * 3.0, 0.0, 1.0));
    return mix(water, vec3(0.9, 0.97, 1), max(foam * 0.8, Inside((ripple.x * ripple.y - 0.72) * 0.5) * 0.16));
}

void main()
{
    float depth = _WaterLine - worldPosition.y;
    vec3 color = vertexColor.rgb * (1.0 - 0.07 * Inside(uv.x + 0.22));
    vec3 lane = _Lane * (0.62 + 0.55 * vertexColor.g + 0.05 * Inside(uv.x - 1.0));
    color = mix(color, lane, max(Inside(uv.x), Inside((depth + 0.1) * 4.0)));
    if (uv.y > -0.1) color = mix(color, Paving(), Inside(uv.y));
    if (depth > -0.02) color = mix(color, Water(depth), Inside(depth * 4.0));
    pixel = vec4(color * FaceLight(), 1);
}
--- vertex
void main()
{
    PlaceVertex(Place());
    LightFace();
}
