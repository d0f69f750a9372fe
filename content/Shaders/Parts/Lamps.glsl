// The nearest lamps. A place is measured from the eye, and its w is 1 over the square of the reach.
uniform int lampCount;
uniform vec4 lampPlaces[10];
uniform vec4 lampColours[10];

// What the lamps shed on a point, and what a polished surface there mirrors of them.
void lampLight(vec3 fromEye, vec3 facing, out vec3 shed, out vec3 mirrored)
{
    shed = mirrored = vec3(0.0);

    // Water lies smoother than the stones under it, or each of their edges would glitter.
    vec3 ray = reflect(normalize(fromEye), normalize(facing + vec3(0.0, 4.0, 0.0)));
    for (int lamp = 0; lamp < lampCount; lamp++)
    {
        vec3 way = lampPlaces[lamp].xyz - fromEye;
        float square = dot(way, way);
        float left = max(1.0 - square * lampPlaces[lamp].w, 0.0);
        way *= inversesqrt(square);
        shed += lampColours[lamp].rgb * left * left * left * max(dot(facing, way) * 0.8 + 0.2, 0.0);

        // A rough wet road draws a lamp out into an upright streak, so faint at its edge that nobody takes it for a post.
        vec3 miss = (way - ray) * vec3(10.0, 3.0, 3.0);
        float streak = max(1.0 - dot(miss, miss), 0.0);
        streak *= streak;
        mirrored += lampColours[lamp].rgb * streak * streak * 0.5;
    }
}
