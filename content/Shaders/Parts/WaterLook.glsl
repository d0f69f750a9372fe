// Toy water: two blues, a drifting net of light and the sky mirrored at a low angle. It needs no texture coordinates.
uniform vec4 _Deep = vec4(0.10, 0.58, 0.88, 1.0);
uniform vec4 _Shallow = vec4(0.28, 0.80, 0.95, 1.0);
uniform vec4 _Foam = vec4(1.0);
uniform vec4 _WaveOffset = vec4(0.0);
uniform float _WaveSize = 1.7;

// How far the net is pulled to and fro, and how fast across and along.
uniform vec4 _Distort = vec4(0.35, 0.9, 1.2, 0.0);

vec3 waterLook()
{
    vec2 at = position.xz / _WaveSize + _WaveOffset.xy;
    at += _Distort.x * sin(at.yx * 1.7 + time * _Distort.yz);
    float swell = sin(at.x * 1.3 + time * 0.6) * sin(at.y * 1.1 - time * 0.5);
    float ripple = sin(at.x * 2.9 + at.y * 1.3) + sin(at.y * 3.3 - at.x * 0.9 + time);
    float near = 1.0 - smoothstep(25.0, 90.0, length(sight));
    float crest = (1.0 - smoothstep(0.08, 0.24, abs(ripple - 0.7))) * smoothstep(-0.5, 0.5, swell) * near;

    vec3 colour = mix(_Deep.rgb, _Shallow.rgb, 0.5 + 0.35 * swell + 0.12 * ripple * near);
    colour = mix(colour, _Foam.rgb, crest * 0.7);
    vec3 light = _SkyLight.rgb + _SunLight.rgb * _SunStrength * 0.4 * sunReach(position, vec3(0.0, 1.0, 0.0));
    colour *= min(sqrt(light), 1.0);
    float slant = 1.0 - abs(normalize(sight).y);
    return mix(colour, _Middle.rgb, slant * slant * slant * slant * 0.4);
}
