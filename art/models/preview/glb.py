"""Reads back the files that the kit writes, and poses them."""
import json
import struct
from pathlib import Path

import numpy as np
from mathutils import Matrix, Quaternion

MODELS = Path(__file__).resolve().parents[3] / 'content' / 'Models'
NUMBER_TYPES = {5120: 'int8', 5121: 'uint8', 5123: 'uint16', 5126: 'float32'}
WIDTHS = {'SCALAR': 1, 'VEC3': 3, 'VEC4': 4, 'MAT4': 16}


class ModelFile:
    """A built model."""

    def __init__(self, path):
        raw = path.read_bytes()
        text_length, = struct.unpack_from('<I', raw, 12)
        self.document = json.loads(raw[20:20 + text_length])
        self.data = raw[28 + text_length:]
        self.clips = {clip['name']: clip for clip in self.document.get('animations', [])}

    def sample(self, clip_name, share):
        """The clip's values at a share of its length, by (node name, path)."""
        clip, values = self.clips[clip_name], {}
        for channel in clip['channels']:
            sampler = clip['samplers'][channel['sampler']]
            times, keys = self._read(sampler['input'])[:, 0], self._read(sampler['output'])
            name = self.document['nodes'][channel['target']['node']]['name']
            values[name, channel['target']['path']] = [np.interp(share * times[-1], times, column) for column in keys.T]
        return values

    def posed(self, pose=None):
        """All meshes as one table of vertices (position, normal, colour, gloss, glow) and one of triangles."""
        worlds = self._world_matrices(pose or {})
        tables, triangles, count = [], [], 0
        for number, node in enumerate(self.document['nodes']):
            if 'mesh' not in node:
                continue
            primitive = self.document['meshes'][node['mesh']]['primitives'][0]
            arrays = {name: self._read(accessor) for name, accessor in primitive['attributes'].items()}
            size = len(arrays['POSITION'])
            matrices = self._skinning(arrays, worlds) if 'skin' in node else np.tile(worlds[number], (size, 1, 1))
            positions = np.einsum('vij,vj->vi', matrices[:, :3, :3], arrays['POSITION']) + matrices[:, :3, 3]
            normals = np.einsum('vij,vj->vi', matrices[:, :3, :3], arrays['NORMAL'])
            glow = np.full((size, 1), node['name'].startswith('Glow'))
            tables.append(np.hstack([positions, normals, arrays['COLOR_0'] / 255, glow]))
            triangles.append(self._read(primitive['indices']).reshape(-1, 3).astype(int) + count)
            count += size
        return np.vstack(tables), np.vstack(triangles)

    def moves_with(self, bone_name):
        """For each vertex of posed(), whether it follows that bone."""
        nudged = self.posed({(bone_name, 'translation'): (0, 100, 0)})[0]
        return nudged[:, 1] > 50

    def _read(self, number):
        accessor = self.document['accessors'][number]
        view = self.document['bufferViews'][accessor['bufferView']]
        kind, width = np.dtype(NUMBER_TYPES[accessor['componentType']]), WIDTHS[accessor['type']]
        row = view.get('byteStride', width * kind.itemsize) // kind.itemsize
        numbers = np.frombuffer(self.data, kind, accessor['count'] * row, view['byteOffset'] + accessor.get('byteOffset', 0))
        numbers = numbers.reshape(-1, row)[:, :width]
        return numbers / 127 if kind == np.int8 else numbers

    def _world_matrices(self, pose):
        """Relies on the kit writing parents before their children."""
        worlds = np.tile(np.eye(4), (len(self.document['nodes']), 1, 1))
        for number, node in enumerate(self.document['nodes']):
            rest = {'translation': (0, 0, 0), 'rotation': (0, 0, 0, 1), 'scale': (1, 1, 1)}
            at, turn, scale = (pose.get((node['name'], path), node.get(path, value)) for path, value in rest.items())
            local = Matrix.LocRotScale(at, Quaternion((turn[3], *turn[:3])).normalized(), scale)
            worlds[number] = worlds[number] @ np.array(local)
            worlds[node.get('children', [])] = worlds[number]
        return worlds

    def _skinning(self, arrays, worlds):
        skin = self.document['skins'][0]
        bones = worlds[skin['joints']] @ self._read(skin['inverseBindMatrices']).reshape(-1, 4, 4).transpose(0, 2, 1)
        return np.einsum('vk,vkij->vij', arrays['WEIGHTS_0'] / 255, bones[arrays['JOINTS_0']])
