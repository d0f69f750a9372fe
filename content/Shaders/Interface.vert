layout(location = 0) in vec2 position;
layout(location = 1) in vec2 source;
layout(location = 2) in vec4 colour;
layout(location = 3) in float greyness;

// From -1 to 1 within the canvas, or the layer that is wider; 0 for what may cover all of a wide window.
layout(location = 4) in float across;

out vec2 place;
flat out float grey;
out float aside;
out vec4 tint;

void main()
{
    place = source;
    grey = greyness;
    aside = across;
    tint = vec4(colour.rgb * colour.a, colour.a);
    gl_Position = vec4(position, 0.0, 1.0);
}
