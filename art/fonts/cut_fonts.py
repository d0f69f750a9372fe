"""Fetches the game's fonts and cuts them down to content/Fonts. Needs npm and fontTools.

The cut holds all everyday Chinese and Japanese characters, so new texts and player names need no new one.
Han characters come in one weight only; the theme thickens them for display lettering.
"""
import shutil
import subprocess
import tarfile
import tempfile
from pathlib import Path

from fontTools import subset

FONTS = Path(__file__).resolve().parents[2] / "content" / "Fonts"
PACKAGES = {"Baloo2": "baloo-2", "ChironGoRoundTC": "chiron-goround-tc", "MPLUSRounded1c": "m-plus-rounded-1c"}


def characters_of(encoding, rows):
    """The code points in some rows of a two-byte national character set."""
    found = set()
    for row in rows:
        for cell in range(0x40, 0xFF):
            text = bytes([row, cell]).decode(encoding, errors="ignore")
            if len(text) == 1 and ord(text) > 0xFF:
                found.add(ord(text))
    return found


LATIN = {*range(0x20, 0x7F), *range(0xA0, 0x180), *range(0x2010, 0x2030), *map(ord, "€₽№−")}
CYRILLIC = set(range(0x400, 0x460))
SIGNS = set(map(ord, "←↑→↓★☆♥♪●○∞≤≥✓"))
KANA_AND_MARKS = {*range(0x3000, 0x3100), *range(0xFF01, 0xFF5F), 0xFFE5}
PLAYFUL = set(map(ord, "咻嗖哒噔咚叮啾嘟噗嗒咔嚓嘭砰呗咕噜嘀喵汪呱嗨哟唷耶嘿哦噢咦哎嗯啰囉喔飙飆炫酷翱遨琥珀璀璨斓斕榄魅咪妮曦铛噹啵蝙蝠鳄螃蟹暧瞌懵嘣蹦跶羁橇啪嘻浏瀏账帐帳诶欸裏綫"))
SIMPLIFIED = characters_of("gb2312", range(0xB0, 0xD8)) | PLAYFUL
TRADITIONAL = characters_of("big5", range(0xA4, 0xC7))
JAPANESE = characters_of("euc_jp", range(0xB0, 0xD0))

# Add a character that a text lacks here: it changes only one tiny file.
RARE = set(map(ord, "昵暱嗷呦嘞喽嘍咯哔嗶哗噼啦嘘噓咩哞唧喳嗝憨鼾萌煲飒颯遛溜蹿躥翩绚絢缤繽熠曜扭蛋螺陀"))

# family, weight, name of the cut, characters
CUTS = [
    ("Baloo2", "800ExtraBold", "Baloo2-ExtraBold", LATIN),
    ("ChironGoRoundTC", "900Black", "ChironGoRoundTC-Black", LATIN | CYRILLIC | SIGNS | KANA_AND_MARKS),
    ("ChironGoRoundTC", "700Bold", "ChironGoRoundTC-Bold", LATIN | CYRILLIC | SIGNS | KANA_AND_MARKS | SIMPLIFIED),
    ("ChironGoRoundTC", "700Bold", "ChironGoRoundTC-Bold-More", (TRADITIONAL | JAPANESE) - SIMPLIFIED),
    ("ChironGoRoundTC", "700Bold", "ChironGoRoundTC-Bold-Rare", RARE - SIMPLIFIED - TRADITIONAL - JAPANESE),
    ("MPLUSRounded1c", "900Black", "MPLUSRounded1c-Black", KANA_AND_MARKS),
    ("MPLUSRounded1c", "700Bold", "MPLUSRounded1c-Bold", LATIN | KANA_AND_MARKS | JAPANESE),
]


def fetch(package, folder):
    """Unpacks a font package and returns the folder of its files."""
    folder.mkdir()
    subprocess.run(["npm", "pack", "--silent", f"@expo-google-fonts/{package}"], cwd=folder, check=True, capture_output=True)
    with tarfile.open(next(folder.glob("*.tgz"))) as archive:
        archive.extractall(folder)
    return folder / "package"


def cut(source, target, characters):
    """Writes a font that holds only the given characters, without hinting and layout tables."""
    options = subset.Options(layout_features=[], hinting=False)
    font = subset.load_font(source, options)
    subsetter = subset.Subsetter(options)
    subsetter.populate(unicodes=characters)
    subsetter.subset(font)
    subset.save_font(font, target, options)


def main():
    FONTS.mkdir(exist_ok=True)
    with tempfile.TemporaryDirectory() as work:
        folders = {family: fetch(package, Path(work) / package) for family, package in PACKAGES.items()}
        for family, folder in folders.items():
            shutil.copy(folder / "LICENSE_FONT", FONTS / f"LICENSE-{family}.txt")
        for family, weight, name, characters in CUTS:
            cut(str(folders[family] / weight / f"{family}_{weight}.ttf"), str(FONTS / f"{name}.ttf"), characters)


if __name__ == "__main__":
    main()
