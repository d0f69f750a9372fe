using SkiaSharp;

namespace Tumbleway.Engine;

/// <summary>
/// One of the nine interlocking pieces of a square picture. Its box is the ninth of the picture that it fills; its knobs reach out of it.
/// </summary>
public sealed class JigsawPiece : Graphic
{
    private const int Sides = 3;

    private Cut? cut;

    public Sprite? Sprite { get; set; }

    /// <summary>From 0 at the top left to 8 at the bottom right.</summary>
    public int Place { get; set; }

    /// <summary>The piece by itself, for what paints it elsewhere.</summary>
    public static Artwork Draw(Sprite picture, int place) => new Cut(picture, place);

    public override void Paint(Painter painter, Rect box)
    {
        if (Sprite is null || box.IsEmpty)
        {
            return;
        }
        if (cut is null || cut.Picture != Sprite || cut.Place != Place)
        {
            cut = new Cut(Sprite, Place);
        }
        var scale = box.Width / Cut.Cell;
        var reach = new Vector2(Cut.Reach * scale);
        painter.Draw(cut, new Rect(box.Min - reach, box.Max + reach), cut.Bounds, Colour, scale);
    }

    /// <summary>The drawing of a piece, in units of which each side of its body has a hundred.</summary>
    private sealed class Cut(Sprite picture, int place) : Artwork
    {
        public const float Cell = 100;
        public const float Reach = 22;

        private const float Rim = 5;

        private static readonly SKColor Paper = new(0xA6, 0xDC, 0xFF);
        private static readonly SKColor Edge = new(0xFF, 0xFF, 0xFF);
        private static readonly SKColor Shade = new(0x14, 0x26, 0x5C, 0x60);

        public Sprite Picture => picture;

        public int Place => place;

        public override Rect Bounds { get; } = new(new Vector2(-Reach), new Vector2(Cell + Reach));

        public override Vector2 Size => new(Cell);

        public override void Paint(SKCanvas canvas)
        {
            using var outline = Outline(place % Sides, place / Sides);
            using var fill = new SKPaint { IsAntialias = true, Color = Paper };
            canvas.DrawPath(outline, fill);
            canvas.Save();
            canvas.ClipPath(outline, antialias: true);
            canvas.Translate(-Cell * (place % Sides), -Cell * (place / Sides));
            canvas.Scale(Cell * Sides / MathF.Max(picture.Size.X, picture.Size.Y));
            picture.Paint(canvas);
            canvas.Restore();
            using var line = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = Rim, Color = Shade };
            canvas.DrawPath(outline, line);
            (line.StrokeWidth, line.Color) = (Rim / 2, Edge);
            canvas.DrawPath(outline, line);
        }

        /// <summary>Clockwise from the top left corner. Neighbours share a knob: what one has, the other lacks.</summary>
        private static SKPath Outline(int column, int row)
        {
            using var path = new SKPathBuilder();
            path.MoveTo(0, 0);
            Side(path, new(0, 0), new(1, 0), row == 0 ? 0 : -Knob(column, row - 1, isBelow: true));
            Side(path, new(Cell, 0), new(0, 1), column == Sides - 1 ? 0 : Knob(column, row, isBelow: false));
            Side(path, new(Cell, Cell), new(-1, 0), row == Sides - 1 ? 0 : Knob(column, row, isBelow: true));
            Side(path, new(0, Cell), new(0, -1), column == 0 ? 0 : -Knob(column - 1, row, isBelow: false));
            path.Close();
            return path.Detach();
        }

        private static int Knob(int column, int row, bool isBelow) => (column + row + (isBelow ? 1 : 0)) % 2 == 0 ? 1 : -1;

        /// <param name="knob">1 reaches out, -1 in, 0 is straight.</param>
        private static void Side(SKPathBuilder path, SKPoint from, SKPoint along, int knob)
        {
            if (knob != 0)
            {
                path.LineTo(At(40, 0));
                path.CubicTo(At(46, 5), At(30, 20), At(50, 20));
                path.CubicTo(At(70, 20), At(54, 5), At(60, 0));
            }
            path.LineTo(At(Cell, 0));

            // Outwards lies to the left of the way round.
            SKPoint At(float way, float outwards) =>
                new(from.X + along.X * way + along.Y * outwards * knob, from.Y + along.Y * way - along.X * outwards * knob);
        }
    }
}
