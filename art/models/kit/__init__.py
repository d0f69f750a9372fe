"""The modelling kit: smooth, vertex-coloured toys made of a few rounded shapes.

Model scripts work with Z up and fronts facing -Y, at a size where a hero is 1.6 tall and lanes are 1.9 apart.
Files come out with Y up, facing +Z, and WORLD_SCALE times larger.
"""
from .colours import colour, mix, smoothstep, with_gloss
from .mesh import Mesh, Occlusion
from .scene import WORLD_SCALE, Clip, Model, Node, model
from .shapes import blob, extrude, lathe, place, pointing, ring, rounded_box, spline, star, tube, warp
