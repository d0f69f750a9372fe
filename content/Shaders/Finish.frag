// The world as it goes into the picture: with more contrast, its glow, and corners that sink into the colour of the shade.
in vec2 screen;
out vec4 pixel;

uniform sampler2D source;
uniform sampler2D glow;
uniform float _GlowStrength = 0.0;
uniform float _Contrast = 0.0;
uniform vec4 _Corners = vec4(1.0);

void main()
{
    vec2 at = screen * 0.5 + 0.5;
    vec3 colour = texture(source, at).rgb;
    vec3 light = texture(glow, at).rgb;
    colour = mix(colour, colour * colour * (3.0 - 2.0 * colour), _Contrast);
    colour += (1.0 - colour) * min(light * _GlowStrength, 1.0);
    colour *= mix(vec3(1.0), _Corners.rgb, smoothstep(0.55, 1.45, length(screen * vec2(0.85, 1.0) - vec2(0.0, 0.12))));
    pixel = vec4(colour, 1.0);
}
