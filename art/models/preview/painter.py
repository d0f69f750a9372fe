"""A small software painter with the game's toy lighting, for contact sheets and portraits."""
import struct
import zlib
from math import radians

import numpy as np
from mathutils import Matrix

SUN_DIRECTION = np.array([-0.36, 0.50, 0.79])
SUN, SKY, GROUND = np.array([0.80, 0.72, 0.58]), np.array([0.58, 0.64, 0.78]), np.array([0.50, 0.44, 0.42])


def paint(vertices, triangles, size, centre, span, yaw=0, pitch=10, samples=2):
    """A square RGBA picture (0 to 1) of the span metres round the centre; yaw 0 looks at the front."""
    view = np.array(Matrix.Rotation(radians(pitch), 3, 'X') @ Matrix.Rotation(radians(yaw), 3, 'Y'))
    side = size * samples
    screen = (vertices[:, :3] - centre) @ view.T * (side / span) * (1, -1, 1) + (side / 2, side / 2, 0)
    pixels, corners, shares = _rasterise(screen, triangles, side)
    surface = np.einsum('pk,pkc->pc', shares, vertices[corners][:, :, 3:])
    picture = np.zeros((side * side, 4))
    picture[pixels, :3] = _light(surface[:, :3] @ view.T, surface[:, 3:6], surface[:, 6:7], surface[:, 7:8])
    picture[pixels, 3] = 1
    picture = picture.reshape(size, samples, size, samples, 4).mean(axis=(1, 3))
    picture[..., :3] /= np.maximum(picture[..., 3:], 1e-6)
    return picture


def save_png(path, picture):
    """Writes an RGBA picture, each row stored as its difference from the row above."""
    height, width, _ = picture.shape
    rows = np.round(np.clip(picture, 0, 1) * 255).astype('uint8').reshape(height, -1)
    rows[1:] = rows[1:] - rows[:-1]
    body = np.hstack([np.full((height, 1), 2, 'uint8'), rows]).tobytes()
    chunks = [b'IHDR' + struct.pack('>IIBBBBB', width, height, 8, 6, 0, 0, 0), b'IDAT' + zlib.compress(body, 9), b'IEND']
    framed = (struct.pack('>I', len(chunk) - 4) + chunk + struct.pack('>I', zlib.crc32(chunk)) for chunk in chunks)
    path.write_bytes(b'\x89PNG\r\n\x1a\n' + b''.join(framed))


def _rasterise(screen, triangles, side):
    """For each covered pixel: its number, the corners of the nearest front face, and the share of each corner."""
    a, b, c = (screen[triangles[:, i], :2] for i in range(3))
    triangles = triangles[np.cross(b - a, c - a) < -1e-6]
    corners = screen[triangles]
    low = np.clip(np.ceil(corners[:, :, :2].min(axis=1)), 0, side).astype(int)
    extent = np.maximum(np.clip(np.floor(corners[:, :, :2].max(axis=1)) + 1, 0, side).astype(int) - low, 0)
    counts = extent.prod(axis=1)
    owner = np.repeat(np.arange(len(triangles)), counts)
    within = np.arange(counts.sum()) - np.repeat(np.cumsum(counts) - counts, counts)
    point = low[owner] + np.stack([within % extent[owner, 0], within // extent[owner, 0]], axis=1)
    a, b, c = (corners[owner, i, :2] - point for i in range(3))
    shares = np.stack([np.cross(b, c), np.cross(c, a), np.cross(a, b)], axis=1)
    inside = (shares <= 0).all(axis=1)
    owner, point, shares = owner[inside], point[inside], shares[inside]
    shares /= shares.sum(axis=1, keepdims=True)
    nearest_first = np.argsort(-(shares * corners[owner, :, 2]).sum(axis=1))
    pixels, first = np.unique((point[:, 1] * side + point[:, 0])[nearest_first], return_index=True)
    return pixels, triangles[owner[nearest_first[first]]], shares[nearest_first[first]]


def _light(normals, colours, gloss, glow):
    normals = normals / np.maximum(np.linalg.norm(normals, axis=1, keepdims=True), 1e-9)
    albedo = colours ** 2.2
    facing = np.clip((normals @ SUN_DIRECTION + 0.18) / 1.13, 0, 1)[:, None]
    lit = albedo * (GROUND + (SKY - GROUND) * (normals[:, 1:2] + 1) / 2 + SUN * facing ** 2 * (3 - 2 * facing))
    halfway = SUN_DIRECTION + (0, 0, 1)
    highlight = np.maximum(normals @ halfway / np.linalg.norm(halfway), 0)[:, None] ** (12 + 78 * gloss)
    lit += SUN * highlight * gloss ** 2 * 0.5 + SKY * (1 - np.clip(normals[:, 2:], 0, 1)) ** 3 * 0.18
    toned = np.clip(lit / (1 + np.maximum(lit - 0.72, 0) * 0.85), 0, 1) ** (1 / 2.2)
    return toned + (colours - toned) * glow
