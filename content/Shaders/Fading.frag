// A toy that dissolves when it comes nearer to the eye, on the level, than y metres; at x it is gone.
#define FADES
#include "Toy.frag"
