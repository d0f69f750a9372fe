"""The workshop for everything on and beside the road, on top of the kit.

Toys are modelled in the game's metres (a hero is 2.5 tall, lanes are 3 apart), Z up and front towards -Y.
In the game their front looks along -Z, at the runner who comes towards them.
"""
from .forms import arc, around, chevron, circle, heart, rectangle, spread
from .motions import bob, bounce, hinge, shuttle, slide, spin, swing, travel
from .toy import FACING, SIDEWAYS, toy_model
