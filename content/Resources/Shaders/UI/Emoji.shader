# A text with emojis among its glyphs. The texture coordinates of an emoji are raised by ten times its first cell and
# ten times the number of its frames.
blend = Alpha
testsDepth = false
showsBacks = true
---
uniform sampler2D _EmojiTex;
uniform vec4 _EmojiCells[64];

void main()
{
    const float framesPerSecond = 3.0;
    vec2 raised = floor(uv / 10.0 + 0.5);
    float frame = mod(floor(Time * framesPerSecond), max(raised.y, 1.0));
    vec4 cell = _EmojiCells[clamp(int(raised.x + frame), 0, 63)];
    vec4 emoji = texture(_EmojiTex, cell.xy + (uv - raised * 10.0) * cell.zw);
    vec4 glyph = texture(_MainTex, uv);
    pixel = (raised.y > 0.0 ? emoji : glyph) * _Color * vertexColor;
}
