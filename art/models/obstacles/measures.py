"""The sizes that all obstacles share."""
LANE = 2.7
ROAD = 8.7
ROLL_GAP = 1.7
ROOF = 3.2
