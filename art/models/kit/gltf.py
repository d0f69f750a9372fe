"""Writes a model as binary glTF: the same bytes for the same model, and nothing the game doesn't read."""
import json
import struct

import numpy as np

COMPONENT_TYPES = {'int8': 5120, 'uint8': 5121, 'uint16': 5123, 'float32': 5126}
ELEMENT_TYPES = {1: 'SCALAR', 2: 'VEC2', 3: 'VEC3', 4: 'VEC4', 16: 'MAT4'}
VERTEX_BUFFER, INDEX_BUFFER = 34962, 34963
SMALL_NORMALS = 'KHR_mesh_quantization'
MOST_VERTICES = 65535
BONES_PER_VERTEX = 4
KEY_TOLERANCE = 0.003


def encode(model):
    """The bytes of the model's .glb file."""
    return _Writer(model).finish()


def _y_up(vectors):
    return np.array([tuple(vector) for vector in vectors], dtype=float)[:, [0, 2, 1]] * (1, 1, -1)


def _snap(values, steps):
    """Rounds to binary fractions: the zero bits that this leaves compress well."""
    return (np.round(values * steps) / steps + 0.0).astype('float32')


def _aligned(values):
    """Whatever belongs to a vertex must begin at a fourth byte."""
    return np.pad(values, ((0, 0), (0, -values[0].nbytes % 4)))


def _needed_keys(samples):
    """The indexes of those samples that straight lines between the others would miss."""
    kept = [0]
    for end in range(2, len(samples)):
        line = np.linspace(samples[kept[-1]], samples[end], end - kept[-1] + 1)
        if np.abs(line - samples[kept[-1]:end + 1]).max() > KEY_TOLERANCE:
            kept.append(end - 1)
    return kept + [len(samples) - 1]


class _Writer:
    def __init__(self, model):
        self.model = model
        self.nodes = [node for top in model.nodes for node in top.walk()]
        self.numbers = {node.name: number for number, node in enumerate(self.nodes)}
        if len(self.numbers) != len(self.nodes):
            raise ValueError('two nodes have the same name')
        self.document = {'asset': {'version': '2.0'}, 'scene': 0}
        if any(node.mesh for node in self.nodes):
            self.document['extensionsUsed'] = self.document['extensionsRequired'] = [SMALL_NORMALS]
        self.data = bytearray()
        self.accessors = {}
        self.meshes = {}
        self.plain_data = bytearray()

    def finish(self):
        self._append('scenes', {'nodes': [self.numbers[node.name] for node in self.model.nodes]})
        self._append('bufferViews', {})
        for node in self.nodes:
            self._append('nodes', self._node(node))
        if self.model.bones:
            self._append('skins', self._skin())
        for clip in self.model.clips:
            self._append('animations', self._animation(clip))
        if not self.plain_data:
            self.plain_data += bytes(4)
        self.document['bufferViews'][0] = {'buffer': 0, 'byteOffset': len(self.data), 'byteLength': len(self.plain_data)}
        data = bytes(self.data + self.plain_data)
        self._append('buffers', {'byteLength': len(data)})
        text = json.dumps(self.document, separators=(',', ':')).encode()
        text += b' ' * (-len(text) % 4)
        chunks = struct.pack('<I4s', len(text), b'JSON') + text + struct.pack('<I4s', len(data), b'BIN\0') + data
        return struct.pack('<4sII', b'glTF', 2, 12 + len(chunks)) + chunks

    def _append(self, kind, entry):
        entries = self.document.setdefault(kind, [])
        entries.append(entry)
        return len(entries) - 1

    def _accessor(self, values, target=None, bounds=False, normalized=False):
        """Stores an array once. Mesh data gets a view of its own; everything else shares view 0."""
        values = values.reshape(len(values), -1)
        raw = (_aligned(values) if target == VERTEX_BUFFER else values).tobytes()
        key = (raw, values.shape, target, bounds, normalized)
        if key not in self.accessors:
            count, width = values.shape
            entry = {'componentType': COMPONENT_TYPES[values.dtype.name], 'count': count, 'type': ELEMENT_TYPES[width]}
            if target:
                view = {'buffer': 0, 'byteOffset': len(self.data), 'byteLength': len(raw), 'target': target}
                if len(raw) > values.nbytes:
                    view['byteStride'] = len(raw) // count
                entry['bufferView'] = self._append('bufferViews', view)
                self.data += raw + bytes(-len(raw) % 4)
            else:
                entry.update(bufferView=0, byteOffset=len(self.plain_data))
                self.plain_data += raw
            if bounds:
                entry.update(min=values.min(axis=0).tolist(), max=values.max(axis=0).tolist())
            if normalized:
                entry['normalized'] = True
            self.accessors[key] = self._append('accessors', entry)
        return self.accessors[key]

    def _node(self, node):
        entry = {'name': node.name}
        if any(node.at):
            entry['translation'] = (np.round(_y_up([node.at])[0] * self.model.scale, 5) + 0.0).tolist()
        if tuple(node.scale) != (1, 1, 1):
            entry['scale'] = np.abs(_y_up([node.scale])[0]).tolist()
        if node.children:
            entry['children'] = [self.numbers[child.name] for child in node.children]
        if node.mesh:
            if node.mesh not in self.meshes:
                self.meshes[node.mesh] = self._append('meshes', {'name': node.name, 'primitives': [self._primitive(node.mesh)]})
            entry['mesh'] = self.meshes[node.mesh]
            if node.mesh.vertices[0].weights:
                entry['skin'] = 0
        return entry

    def _primitive(self, mesh):
        if len(mesh.vertices) > MOST_VERTICES:
            raise ValueError(f'a mesh has {len(mesh.vertices)} vertices, more than {MOST_VERTICES}')
        positions = _snap(_y_up(vertex.position for vertex in mesh.vertices) * self.model.scale, 4096)
        normals = np.round(_y_up(vertex.normal for vertex in mesh.vertices) * 127).astype('int8')
        colours = np.round(np.clip(mesh.baked_colours(), 0, 1) * 255).astype('uint8')
        attributes = {
            'POSITION': self._accessor(positions, VERTEX_BUFFER, bounds=True),
            'NORMAL': self._accessor(normals, VERTEX_BUFFER, normalized=True),
            'COLOR_0': self._accessor(colours, VERTEX_BUFFER, normalized=True),
        }
        if any(vertex.mark for vertex in mesh.vertices):
            marks = np.array([(vertex.mark, 0) for vertex in mesh.vertices], 'float32')
            attributes['TEXCOORD_0'] = self._accessor(marks, VERTEX_BUFFER)
        if mesh.vertices[0].weights:
            joints, weights = zip(*(self._influences(vertex.weights) for vertex in mesh.vertices))
            attributes['JOINTS_0'] = self._accessor(np.array(joints, 'uint8'), VERTEX_BUFFER)
            attributes['WEIGHTS_0'] = self._accessor(np.array(weights, 'uint8'), VERTEX_BUFFER, normalized=True)
        return {'attributes': attributes, 'indices': self._accessor(np.array(mesh.triangles, 'uint16').ravel(), INDEX_BUFFER)}

    def _influences(self, shares):
        """The strongest bones of a vertex, and their weights as bytes that add up to 255."""
        strongest = sorted(shares.items(), key=lambda pair: -pair[1])[:BONES_PER_VERTEX]
        total = sum(share for _, share in strongest)
        weights = [int(255 * share / total) for _, share in strongest]
        weights[0] += 255 - sum(weights)
        joints = [self.model.bones.index(name) if weight else 0 for (name, _), weight in zip(strongest, weights)]
        padding = [0] * (BONES_PER_VERTEX - len(joints))
        return joints + padding, weights + padding

    def _skin(self):
        """Meshes are bound with every bone unturned and at full size, whatever scale its node rests at."""
        origins = {node.name: np.array(node.at, float) for node in self.model.nodes}
        for node in self.nodes:
            origins.update({child.name: origins[node.name] + tuple(child.at) for child in node.children})
        inverse_binds = np.tile(np.eye(4, dtype='float32'), (len(self.model.bones), 1, 1))
        inverse_binds[:, 3, :3] = -_y_up(origins[name] for name in self.model.bones) * self.model.scale
        return {'joints': [self.numbers[name] for name in self.model.bones], 'inverseBindMatrices': self._accessor(inverse_binds)}

    def _animation(self, clip):
        samplers, channels = [], []
        for (name, path), samples in clip.tracks.items():
            values = self._track_values(path, samples)
            kept = _needed_keys(values)
            times = np.linspace(0, clip.seconds, len(values))[kept].astype('float32')
            sampler = {'input': self._accessor(times, bounds=True), 'output': self._accessor(_snap(values[kept], 8192))}
            if sampler not in samplers:
                samplers.append(sampler)
            channels.append({'sampler': samplers.index(sampler), 'target': {'node': self.numbers[name], 'path': path}})
        return {'name': clip.name, 'samplers': samplers, 'channels': channels}

    def _track_values(self, path, samples):
        if path == 'translation':
            return _y_up(samples) * self.model.scale
        if path == 'scale':
            return np.abs(_y_up(samples))
        values = np.array([(turn.x, turn.z, -turn.y, turn.w) for turn in samples])
        for i in range(1, len(values)):
            if values[i] @ values[i - 1] < 0:
                values[i] *= -1
        return values
