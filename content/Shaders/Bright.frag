// One step of the glow: a blur, of which the first step picks only what is brighter than the sky's "_GlowFrom".
in vec2 screen;
out vec4 pixel;

uniform sampler2D source;
uniform vec2 texel;
uniform float picks;
uniform float _GlowFrom = 0.8;

void main()
{
    vec3 sum = vec3(0.0);
    for (int tap = 0; tap < 9; tap++)
    {
        vec2 aside = vec2(tap % 3 - 1, tap / 3 - 1) * mix(1.2, 0.33, picks);
        vec3 colour = texture(source, screen * 0.5 + 0.5 + aside * texel).rgb;

        // Red counts most, so that gold and lamps glow and the blue sky doesn't.
        sum += colour * mix(1.0, smoothstep(_GlowFrom, 1.0, dot(colour, vec3(0.65, 0.35, 0.0))), picks);
    }
    pixel = vec4(sum / 9.0, 1.0);
}
