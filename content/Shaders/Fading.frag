// A toy that dissolves where it hides the hero, and when it comes nearer to the eye, on the level, than y metres; at x it is gone.
#define FADES
#include "Toy.frag"
