// Sprites, words and pictures, all with premultiplied alpha.
in vec2 place;
flat in float grey;
in float aside;
in vec4 tint;
out vec4 pixel;

uniform sampler2D picture;

// What is not available takes the bluish tones of the theme's grey ramp, never a pure grey.
const vec3 DarkestGrey = vec3(0.16, 0.22, 0.40);
const vec3 LightestGrey = vec3(0.98, 0.99, 1.0);

// What comes and goes at the sides of the canvas fades there when the window is wider.
const float SoftEdge = 0.05;

void main()
{
#ifdef TEXTURED
    pixel = texture(picture, place) * tint;
#else
    pixel = tint;
#endif
    float light = dot(pixel.rgb, vec3(0.3, 0.59, 0.11));
    pixel.rgb = mix(pixel.rgb, DarkestGrey * (pixel.a - light) + LightestGrey * light, grey);
    pixel *= clamp((1.0 + SoftEdge - abs(aside)) / SoftEdge, 0.0, 1.0);
}
