// Everything that is painted and lit like a toy. In plain light, "Toy.vert" has done it all but for what has a texture.
#include "Parts/Surface.glsl"

#if defined(PLAIN) && !defined(TEXTURED)
#define LIT_AT_CORNERS
centroid in vec4 lit;
#ifdef COVERED
centroid in vec3 cover;
#include "Parts/Cover.glsl"
#endif
#else
#include "Parts/Shadow.glsl"
#include "Parts/ToyLook.glsl"
#include "Parts/Cover.glsl"

#ifdef TEXTURED
const float storey = 9.0;
#else
in float storey;
#endif
#endif

#if defined(FADES) || defined(PLAIN)
#include "Parts/Dissolve.glsl"
#endif

#ifdef FADES
#include "Parts/Canvas.glsl"
#include "Parts/Seen.glsl"

// With w at 1 a thing goes as a whole, by its own distance: none of it stays behind.
uniform vec4 _NearFade = vec4(-2.0, -1.0, 0.0, 0.0);

// From the eye to the thing's own place.
flat in vec3 middle;

// Above 0 for a line over the road: so far from its middle it goes as a whole, with all that hangs on it. Beyond stand its poles.
uniform float _Strung = 0.0;
// Metres over its own place up to which such a line stands on the ground, and stays.
uniform float _Standing = -100.0;

// At 1 for what hangs or flies over the road, and makes way when somebody drops from the sky.
uniform float _MakesWay = 0.0;

// How far one shall see that free, and how much of it has gone already.
uniform vec4 _Arrival = vec4(0.0);

// Above 0 in a wide window: that has room for what is further to the hero's side than _NearFade.z.
uniform float roomBeside = 0.0;

// The lane behind the hero is kept free of whatever stands there, but not of what they run on.
float hidingAsWhole()
{
    vec3 way = _Seen.xyz - (position - sight);
    vec3 fromHero = middle - way;
    float lane = 1.0 - smoothstep(1.8, 2.1, abs(dot(fromHero, normalize(canvasRight))));
    return dot(middle.xz, way.xz) < dot(way.xz, way.xz) - length(way.xz) * _Seen.w ? lane * smoothstep(-2.4, -2.0, fromHero.y) : 0.0;
}

// How much of this pixel stands between the eye and the hero, or over the lane behind them. What they run on is lower.
float hiding()
{
    vec2 off = fromHeroSight();
    vec3 fromHero = position - _Seen.xyz;
    float lane = 1.0 - smoothstep(0.9, 1.6, abs(dot(fromHero, normalize(canvasRight))));
    float hides = max(1.0 - smoothstep(0.75, 1.0, off.y / _Seen.w), lane * smoothstep(-0.9, 0.6, fromHero.y));
    return off.x > _Seen.w ? hides : 0.0;
}

bool isStrung()
{
    return distance(sight.xz, middle.xz) < _Strung && sight.y - middle.y > _Standing;
}

// A line is gone once it would come between the eye and the hero.
float lineLeft()
{
    vec3 way = _Seen.xyz - (position - sight);
    float hero = _Seen.w > 0.0 ? length(way.xz) : 0.0;
    return smoothstep(max(_NearFade.x, hero - _Seen.w), max(_NearFade.y, hero + 3.0), length(middle.xz));
}

// Poles stay.
float leftAtArrival()
{
    bool goes = _MakesWay > 0.0 && (_Strung == 0.0 || isStrung());
    return goes && length(middle.xz) < _Arrival.x ? 1.0 - _Arrival.y : 1.0;
}

float presence()
{
    if (_NearFade.w > 0.0)
    {
        // Seen from the sky road, a lamp hides nobody.
        float whole = max(smoothstep(_NearFade.x, _NearFade.y, length(middle.xz)), smoothstep(14.0, 14.5, -middle.y));
        return _Seen.w > 0.0 && _NearFade.z > 0.0 ? min(whole, 1.0 - hidingAsWhole()) : whole;
    }

    if (isStrung())
    {
        return lineLeft();
    }

    // In the next lane only what reaches up to the eye is in a wide window's way.
    float low = _NearFade.z > 0.0 ? smoothstep(1.2, 1.8, -sight.y) : 1.0;

    // What stands on the road goes evenly, or one would see the boards on its far side through those on the near one.
    vec2 away = _NearFade.z > 0.0 ? middle.xz : sight.xz;
    float share = smoothstep(_NearFade.x, _NearFade.y, length(away) * mix(1.0, besideCanvas(sight), low));

    // Seen from the sky road, what hangs over the streets hides nobody.
    share = max(share, smoothstep(7.5, 9.0, -sight.y));
    if (_NearFade.z > 0.0)
    {
        float aside = abs(dot(_Seen.xyz - position, normalize(canvasRight)));
        share = max(share, low * roomBeside * smoothstep(_NearFade.z, _NearFade.z + 0.4, aside));
    }
    if (_Seen.w > 0.0)
    {
        share = min(share, 1.0 - hiding());
    }
    return share;
}
#endif

void main()
{
#ifdef FADES
    float left = min(presence(), leftAtArrival());
#ifdef PLAIN
    left = dissolved(emerging > 0.0 ? left : min(emerged(), left));
#else
    left = dissolved(min(emerged(), left));
#endif
#endif
#ifdef LIT_AT_CORNERS
    pixel = lit;
#ifdef COVERED
    pixel.rgb = mix(lit.rgb, cover.rgb, coverOn(normalize(normal)));
#endif
    // A wall may reach far into the air, so that is laid over it pixel by pixel.
    pixel.rgb = behindAir(pixel.rgb, pixel.a);
#else
    vec4 base = vec4(paint.rgb, 1.0) * tint();
    vec3 facing = facingOut();
    pixel = finish(toyLook(covered(base.rgb, facing), facing, storey), base.a, additive);
#endif
#ifdef FADES
    pixel.a *= left;
#endif
#ifdef PLAIN
    if (emerging > 0.0)
    {
        pixel *= emerged();
    }
#endif
}
