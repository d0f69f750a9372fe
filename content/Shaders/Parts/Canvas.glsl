// Tells the canvas, where the hero runs, from what a wide window shows beside it.
uniform vec3 viewForward;

// To the right, of such a length that the canvas ends where its product with a place is as large as that of the forward axis.
uniform vec3 canvasRight;

// What comes too near to the eye makes way for the hero. Beside the canvas nothing is in the way, so there it counts as further off.
float besideCanvas(vec3 fromEye)
{
    return 1.0 + 3.0 * max(abs(dot(fromEye, canvasRight)) / max(dot(fromEye, viewForward), 0.1) - 1.0, 0.0);
}
