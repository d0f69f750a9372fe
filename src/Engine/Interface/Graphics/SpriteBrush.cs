namespace Tumbleway.Engine;

/// <summary>The ways to lay a sprite into a box: cropped, as a sector, tiled, or stretched between its corners.</summary>
internal readonly struct SpriteBrush(Painter painter, Sprite sprite, Colour colour)
{
    /// <summary>Shows a part of the sprite, given as shares from the bottom left.</summary>
    public void Crop(Rect box, Rect part)
    {
        var fromTop = new Rect(part.Min with { Y = 1 - part.Max.Y }, part.Max with { Y = 1 - part.Min.Y });
        painter.Draw(sprite, WithBleed(box).Part(part), sprite.Bounds.Part(fromTop), colour, MagnificationIn(box));
    }

    /// <summary>Shows a share of a full turn from the top, clockwise when positive.</summary>
    public void Sector(Rect box, float turns)
    {
        const float Eighth = 1 / 8f;
        var target = WithBleed(box);
        var centre = CornerAt(target, Vector2.Zero);
        for (var from = 0f; from < MathF.Abs(turns); from += Eighth)
        {
            var start = CornerAt(target, OnSquare(MathF.CopySign(from, turns)));
            var end = CornerAt(target, OnSquare(MathF.CopySign(MathF.Min(from + Eighth, MathF.Abs(turns)), turns)));
            painter.Draw(sprite, MagnificationIn(box), centre, start, end, centre);
        }
    }

    public void Tile(Rect box)
    {
        var size = sprite.Bounds.Size;
        for (var top = box.Max.Y; top > box.Min.Y; top -= size.Y)
        {
            for (var left = box.Min.X; left < box.Max.X; left += size.X)
            {
                var tile = new Rect(new Vector2(left, top - size.Y), new Vector2(left + size.X, top)).Within(box);
                painter.Draw(sprite, tile, new Rect(Vector2.Zero, tile.Size), colour, magnification: 1);
            }
        }
    }

    /// <summary>In a box smaller than the corners, corners, piping and shadow shrink together.</summary>
    public void Stretch(Rect box, Vector4 slice)
    {
        var inner = slice - sprite.Bleed;
        var scale = MathF.Min(1, MathF.Min(box.Width / (inner.X + inner.Z), box.Height / (inner.Y + inner.W)));
        var outer = box.Inset(-sprite.Bleed * scale);
        var middle = outer.Inset(slice * scale);
        var size = sprite.Bounds.Size;
        ReadOnlySpan<float> xs = [outer.Min.X, middle.Min.X, middle.Max.X, outer.Max.X];
        ReadOnlySpan<float> ys = [outer.Max.Y, middle.Max.Y, middle.Min.Y, outer.Min.Y];
        ReadOnlySpan<float> us = [0, slice.X, size.X - slice.Z, size.X];
        ReadOnlySpan<float> vs = [0, slice.Y, size.Y - slice.W, size.Y];
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                var target = new Rect(new Vector2(xs[column], ys[row + 1]), new Vector2(xs[column + 1], ys[row]));
                var source = new Rect(new Vector2(us[column], vs[row]), new Vector2(us[column + 1], vs[row + 1]));
                var repeats = column == 1 && sprite.RepeatsMiddle;
                Repeat(target, source, repeats ? MathF.Max(1, MathF.Round(target.Width / source.Width / scale)) : 1, scale);
            }
        }
    }

    /// <summary>Where a clock hand meets the square from -1 to 1.</summary>
    private static Vector2 OnSquare(float turns)
    {
        var (x, y) = MathF.SinCos(turns * MathF.Tau);
        return new Vector2(x, y) / MathF.Max(MathF.Abs(x), MathF.Abs(y));
    }

    private void Repeat(Rect target, Rect source, float times, float scale)
    {
        for (var i = 0; i < times && !target.IsEmpty; i++)
        {
            var share = new Rect(new Vector2(i / times, 0), new Vector2((i + 1) / times, 1));
            painter.Draw(sprite, times > 1 ? target.Part(share) : target, source, colour, scale);
        }
    }

    private QuadCorner CornerAt(Rect target, Vector2 fromCentre)
    {
        var share = (fromCentre + Vector2.One) / 2;
        return new QuadCorner(target.At(share), sprite.Bounds.At(share with { Y = 1 - share.Y }), colour);
    }

    private Rect WithBleed(Rect box)
    {
        var scale = box.Size / sprite.Size;
        return box.Inset(-sprite.Bleed * new Vector4(scale.X, scale.Y, scale.X, scale.Y));
    }

    private float MagnificationIn(Rect box) => MathF.Max(box.Width / sprite.Size.X, box.Height / sprite.Size.Y);
}
