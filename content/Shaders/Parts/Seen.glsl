// Where the hero is, and the metres round the line of sight to them that stay free; 0 for none.
uniform vec4 _Seen = vec4(0.0);

// The metres by which this pixel is nearer to the eye than the hero, and those by which it lies beside the line of sight to them.
vec2 fromHeroSight()
{
    vec3 way = _Seen.xyz - (position - sight);
    float reach = length(way);
    float along = dot(sight, way) / reach;
    return vec2(reach - along, length(sight - way * along / reach));
}
