"""Makes the icons of the packed game from the picture that its window has, Pip's head."""
import io
import struct
from pathlib import Path

from PIL import Image

ROOT = Path(__file__).resolve().parents[1]
MAC_SIZES = {b"ic11": 32, b"ic12": 64, b"ic07": 128, b"ic08": 256}

head = Image.open(ROOT / "content/Sprites/Heads/Pip.png").convert("RGBA")
head.save(ROOT / "src/App/Tumbleway.ico", sizes=[(size, size) for size in (16, 24, 32, 48, 64, 256)])

pictures = b""
for kind, size in MAC_SIZES.items():
    file = io.BytesIO()
    head.resize((size, size), Image.Resampling.LANCZOS).save(file, "PNG", optimize=True)
    pictures += kind + struct.pack(">I", 8 + file.tell()) + file.getvalue()
(ROOT / "src/App/Tumbleway.icns").write_bytes(b"icns" + struct.pack(">I", 8 + len(pictures)) + pictures)
