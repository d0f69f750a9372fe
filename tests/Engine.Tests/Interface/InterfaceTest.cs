/*
 * Gives interface tests a canvas, markup to show on it, a pointer and a way to read what is
 * painted. Show and the pointer methods each run a Step, so layout and input have taken effect
 * when they return.
 */
namespace Tumbleway.Engine.Tests;

/// <summary>A world with a canvas, and a pointer that works in canvas units.</summary>
public abstract class InterfaceTest : EngineTest
{
    private readonly SceneObject canvas;

    protected InterfaceTest()
    {
        // These are static and would carry over from one test to the next.
        canvas = new SceneObject("Canvas").Add<Canvas>().Owner;
        (Label.Translate, Lettering.Language, Readiness.TakenBy) = (null, "en", null);
    }

    protected SceneObject Show(string children)
    {
        var root = Template.Parse($"<Object>{children}</Object>").Copy(canvas);
        Step();
        return root;
    }

    protected static void Point(float x, float y, bool down)
    {
        Input.FeedPointer(Canvas.ToScreen(new Vector2(x, y)), down);
        Step();
    }

    protected static void Tap(float x, float y)
    {
        // Press and release need a step each to be seen as two states.
        Point(x, y, down: true);
        Point(x, y, down: false);
    }

    protected static void Drag(Vector2 from, Vector2 to, int steps = 10)
    {
        // Feeds steps + 1 points with the pointer down. Steps must be above zero, or 0 / 0 gives
        // NaN.
        for (var i = 0; i <= steps; i++)
        {
            var at = Vector2.Lerp(from, to, (float)i / steps);
            Point(at.X, at.Y, down: true);
        }
        Point(to.X, to.Y, down: false);
    }

    protected static Quad[] Paint()
    {
        var painter = new Painter();
        painter.PaintAll();
        return painter.Quads.ToArray();
    }

    protected static Rect Box(float left, float bottom, float right, float top) => new(new(left, bottom), new(right, top));
}
