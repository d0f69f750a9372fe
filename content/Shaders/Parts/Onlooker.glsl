// Life without a clip, for those who look on from beside the road. Each does something else, and all throw their arms up when the crowd
// cheers.

// An onlooker hops x metres and rocks by y of its height, z times a second, each in its own step. With w at 1 it always faces the eye.
uniform vec4 _Dance = vec4(0.0);

// The marks of a corner in the model.
const float ARM = 1.0;
const float FLIPPER = 2.0;
const float FOOT = 3.0;
const float BALLOON = 4.0;
const float ICE_CREAM = 5.0;

// What one can do; how many metres of road belong to each by turns. Onlookers stand 4 to 25 m apart, so neighbours never do the same.
const float CHEERS = 0.0;
const float CLAPS = 1.0;
const float POINTS = 2.0;
const float DANCES = 3.0;
const float SITS = 4.0;
const float WAVES = 5.0;
const float HOLDS = 6.0;
const float TURNS = 7.0;
const float TURN_LENGTH = 4.2;

// On the side of positive x: where an arm begins, and the way it goes in the model; the same of a penguin's flipper; and what the hand
// holds, which in the model is so many times smaller.
const vec3 SHOULDER = vec3(0.52, 1.03, -0.05);
const vec3 RAISED = vec3(0.669, 0.743, 0.0);
const vec3 FLIPPER_ROOT = vec3(0.48, 1.57, 0.0);
const vec3 FLIPPER_HANGS = vec3(0.574, -0.819, 0.0);
const vec3 GRIP = vec3(0.92, 1.47, -0.1);
const float ICE_CREAM_GROWS = 10.0;

// Other ways for an arm.
const vec3 HANGING = vec3(0.66, -0.74, -0.12);
const vec3 IN_LAP = vec3(-0.3, -0.1, -0.95);

vec3 swung(vec3 way, vec3 from, vec3 to)
{
    vec3 axis = cross(from, to);
    vec3 aside = cross(axis, way);
    return way + aside + cross(axis, aside) / (1.0 + dot(from, to));
}

// Where an arm goes. The near one is on the side of the road.
vec3 armWay(float act, bool isNear, bool isRight, float beat, float quick)
{
    if (act == CLAPS)
    {
        return vec3(-0.2 - 0.45 * quick, 0.15, -0.85);
    }
    if (act == POINTS)
    {
        return isNear ? vec3(0.95, 0.2 + 0.08 * quick, -0.3) : vec3(-0.35, 0.45, -0.85);
    }
    if (act == DANCES)
    {
        return vec3(0.8, isRight ? beat : -beat, -0.25);
    }
    if (act == WAVES)
    {
        return isNear ? vec3(0.75 + 0.3 * quick, 0.75 - 0.35 * quick, -0.1) : HANGING;
    }
    return act == CHEERS || isRight ? RAISED : act == SITS ? IN_LAP : HANGING;
}

// The origin is measured from the eye that is looked at.
void lookOn(inout vec3 corner, inout vec3 facing, mat3x4 place, vec3 origin, float mark)
{
    float along = instance[2].w;
    float phase = time * _Dance.z * 3.14159 + along * 0.9;
    float beat = sin(phase);
    float quick = sin(phase * 2.0);
    float act = mod(floor(along / TURN_LENGTH), TURNS);
    float joy = smoothstep(0.5, 0.9, _Dance.x);

    if (mark == ARM || mark == FLIPPER)
    {
        // Who stands on the left is turned to the right.
        bool isRight = corner.x > 0.0;
        vec3 side = vec3(isRight ? 1.0 : -1.0, 1.0, 1.0);
        vec3 way = normalize(mix(armWay(act, isRight == (place[0].z < 0.0), isRight, beat, quick), RAISED, joy));
        vec3 root = mark == ARM ? SHOULDER : FLIPPER_ROOT;
        vec3 rest = mark == ARM ? RAISED : FLIPPER_HANGS;
        corner = (root + swung(corner * side - root, rest, way) * (mark == ARM && act != CHEERS ? 1.2 : 1.0)) * side;
        facing = swung(facing * side, rest, way) * side;
    }
    else if (mark >= BALLOON)
    {
        bool isHeld = act == HOLDS || act == SITS;
        corner = isHeld ? GRIP + (corner - GRIP) * (mark == ICE_CREAM ? ICE_CREAM_GROWS : 1.0) : GRIP;
    }
    if (act == SITS)
    {
        corner = mix(mark == FOOT ? corner * vec3(1.3, 1.0, 1.0) + vec3(0.0, 0.05, -0.6) : vec3(corner.x, max(0.0, corner.y - 0.42), corner.z), corner, joy);
    }

    if (_Dance.w > 0.0)
    {
        // Toys are built looking back along their z axis.
        vec2 back = normalize(vec2(dot(origin, vec4(1.0, 0.0, 0.0, 0.0) * place), dot(origin, vec4(0.0, 0.0, 1.0, 0.0) * place)));
        mat2 turn = mat2(back.y, -back.x, back);
        corner.xz = turn * corner.xz;
        facing.xz = turn * facing.xz;
    }
    float hop = act == CHEERS ? 1.0 : act == DANCES ? 0.3 : 0.0;
    float rock = act == DANCES ? 2.0 : 1.0;
    corner.xy += vec2(beat * _Dance.y * rock * corner.y, abs(beat) * _Dance.x * mix(hop, 1.0, joy));
}
