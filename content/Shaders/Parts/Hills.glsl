// The hills painted on the sky. What goes up in the mist before them has to show them, too, or it would cut a piece out of them.
// In degrees.
uniform float _Rotation = 0.0;
uniform vec4 _Hills = vec4(0.55, 0.82, 0.62, 0.55);

const float Turn = 6.2831853;

// The compass direction in turns.
float turnTo(vec3 direction)
{
    return atan(direction.x, direction.z) / Turn + _Rotation / 360.0;
}

vec3 withHills(vec3 colour, float around, float rise, float waves, float height, float cover)
{
    float angle = around * Turn;
    float ridge = height * (0.55 + 0.3 * sin(angle * waves + 1.0) + 0.15 * sin(angle * (waves * 2.0 + 3.0))) - HorizonDip;
    float mist = smoothstep(-HorizonDip - 0.03, height - HorizonDip, rise);
    return mix(colour, _Hills.rgb, (1.0 - smoothstep(-0.001, 0.001, rise - ridge)) * mist * cover * _Hills.a);
}

vec3 withFarHills(vec3 colour, float around, float rise)
{
    return withHills(colour, around, rise, 11.0, 0.13, 0.6);
}

vec3 withNearHills(vec3 colour, float around, float rise)
{
    return withHills(colour, around, rise, 17.0, 0.085, 1.0);
}
