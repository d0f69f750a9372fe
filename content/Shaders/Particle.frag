// Particles and trails. The normal carries the shape (x, in the order of ParticleShape) and how much it glows (y).
#include "Parts/Surface.glsl"
#include "Parts/Seen.glsl"

// Nearer to the eye than y metres a particle fades, and at x it is gone.
uniform vec4 _NearFade = vec4(-2.0, -1.0, 0.0, 0.0);

// At 1 for what bursts where the hero runs on: what then comes between the eye and them fades.
uniform float _LeavesFree = 0.0;

// Above 0 where the road is so many radii below the middle of a soft light: it ends there gently instead of being cut off.
uniform float _RoadBelow = 0.0;

const int Dot = 0, Disc = 1, Star = 2, Spark = 3, Ring = 4, Puff = 5, Confetti = 6, Streak = 7, Heart = 8, Ribbon = 9;

// Each outline answers how far a point of the square -1..1 lies outside it.
float starOutline(vec2 p)
{
    // How far the point lies along the nearest of five rays, and how far beside it.
    vec2 folded = vec2(abs(p.x), p.y);
    float along = max(folded.y, max(dot(folded, vec2(0.95106, 0.30902)), dot(folded, vec2(0.58779, -0.80902))));
    float square = dot(p, p);
    float beside = sqrt(max(square - along * along, 0.0));
    return max(0.88 * beside + 0.47 * (along - 1.0), sqrt(square) - 0.9);
}

float puffOutline(vec2 p)
{
    float outline = length(p) - 0.6;
    for (int lump = 0; lump < 5; lump++)
    {
        float angle = float(lump) * 1.27;
        outline = min(outline, length(p - 0.48 * vec2(cos(angle), sin(angle))) - 0.4 - 0.06 * sin(angle * 3.0));
    }
    return outline;
}

float heartOutline(vec2 p)
{
    p.x = abs(p.x);
    return length(vec2(p.x, (p.y + 0.2) * 1.15 - sqrt(p.x) * 0.55)) - 0.78;
}

// x: cover, y: white in the middle, z: shade.
vec3 look(int shape, vec2 p, float softness)
{
    float radius = length(p);
    float halo = max(1.0 - radius, 0.0);
    switch (shape)
    {
        case Dot:
            return vec3(halo * halo * (3.0 - 2.0 * halo), halo * halo * 0.25, 1.0);
        case Disc:
            return vec3(smoothstep(0.0, softness, 0.95 - radius), 0.5 * (1.0 - smoothstep(0.0, 0.4, length(p - vec2(-0.3, 0.35)))), 1.0);
        case Star:
            float depth = -starOutline(p);
            return vec3(smoothstep(0.0, softness, depth), smoothstep(0.12, 0.5, depth) * 0.6, 0.85 + min(depth * 1.5, 0.15));
        case Spark:
            float rays = 1.0 - smoothstep(0.88, 1.0, pow(abs(p.x), 0.62) + pow(abs(p.y), 0.62));
            return vec3(max(rays, halo * halo * 0.7), halo * halo, 1.0);
        case Ring:
            return vec3(smoothstep(0.0, softness, 0.96 - radius) * smoothstep(0.66, 0.9, radius), 0.0, 1.0);
        case Puff:
            return vec3(smoothstep(0.0, softness + 0.1, -puffOutline(p)), 0.0, 0.98 + 0.04 * p.y);
        case Confetti:
            return vec3(smoothstep(0.0, softness, min(0.9 - abs(p.x), 0.55 - abs(p.y))), 0.0, 1.0);
        case Streak:
            return vec3(smoothstep(0.0, 0.6, halo), halo * halo, 1.0);
        case Heart:
            return vec3(smoothstep(0.0, softness, -heartOutline(p)), 0.5 * (1.0 - smoothstep(0.0, 0.3, length(p - vec2(-0.4, 0.4)))), 1.0);
        case Ribbon:
            return vec3(1.0 - smoothstep(0.5, 1.0, abs(p.y)), 0.4 * (1.0 - smoothstep(0.0, 0.5, abs(p.y))), 1.0);
    }
    return vec3(1.0, 0.0, 1.0);
}

void main()
{
    vec2 p = vec2(uv.x * 2.0 - 1.0, 1.0 - uv.y * 2.0);
    vec3 shape = look(int(normal.x + 0.5), p, max(fwidth(p.x), fwidth(p.y)) + 0.01);
    if (_RoadBelow > 0.0 && int(normal.x + 0.5) == Dot)
    {
        shape.x *= smoothstep(-_RoadBelow, 0.2, p.y);
    }
    vec4 colour = paint * tint();
    colour.a *= smoothstep(_NearFade.x, _NearFade.y, length(sight));
    if (_LeavesFree > 0.0 && _Seen.w > 0.0)
    {
        vec2 off = fromHeroSight() / _Seen.w;
        colour.a *= 1.0 - _LeavesFree * smoothstep(0.0, 1.0, off.x) * (1.0 - smoothstep(0.9, 1.5, off.y));
    }
    pixel = finish(mix(colour.rgb, vec3(1.0), shape.y) * shape.z, colour.a * shape.x, max(additive, normal.y));
}
