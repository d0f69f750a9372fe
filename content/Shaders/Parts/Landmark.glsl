// At 1 for a backdrop. Only landmarks are one, so that nothing else carries the hills and clouds behind them about.
#ifdef LANDMARK
uniform float backdrop;
#else
const float backdrop = 0.0;
#endif
