// What a wide window shows beside the picture: an evening-blue wallpaper with stars and rolling hills.
in vec2 screen;
out vec4 pixel;

// Half the window and half the picture, in window heights.
uniform vec2 windowExtent;
uniform vec2 pictureExtent;

float star(vec2 p, float size)
{
    const float Fifth = 1.2566371;
    float angle = abs(mod(atan(p.x, p.y) + Fifth / 2.0, Fifth) - Fifth / 2.0);
    vec2 folded = length(p) * vec2(sin(angle), cos(angle));
    return 1.0 - smoothstep(-0.01, 0.01, max(dot(folded - vec2(0.0, size), vec2(0.87, 0.5)), length(p) - size * 0.88));
}

void main()
{
    vec2 at = screen * windowExtent;
    vec3 colour = mix(vec3(0.36, 0.55, 0.88), vec3(0.20, 0.27, 0.62), screen.y * 0.5 + 0.5);

    vec2 tile = at * 6.0;
    tile.x += 0.5 * floor(tile.y);
    bool large = mod(floor(tile.x), 2.0) < 1.0;
    colour += 0.05 * star(fract(tile) - 0.5, large ? 0.17 : 0.09);

    for (int row = 0; row < 3; row++)
    {
        float depth = float(row);
        float ridge = -0.24 - 0.075 * depth + 0.04 * sin(at.x * (6.0 - depth) + depth * 2.1);
        colour = mix(colour, vec3(0.30, 0.47, 0.81) - depth * vec3(0.04, 0.06, 0.06), 1.0 - smoothstep(-0.002, 0.002, at.y - ridge));
    }

    vec2 outside = abs(at) - pictureExtent;
    float gap = max(outside.x, outside.y);
    colour *= 1.0 - 0.35 * exp(-gap * 28.0);
    pixel = vec4(mix(colour, vec3(1.0, 0.96, 0.88), 1.0 - smoothstep(0.005, 0.006, gap)), 1.0);
}
