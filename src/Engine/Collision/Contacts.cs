namespace Tumbleway.Engine;

/// <summary>Finds what the sensing shapes touch on their way from step to step, and tells the components on both sides.</summary>
public static class Contacts
{
    /// <summary>A longer move within one step is a relocation, and touches nothing on the way.</summary>
    private const float LongestSweep = 12;

    private static readonly Roster<ConvexShape> Sensors = new();
    private static readonly Dictionary<Shape, Vector3> LastPlaces = [];
    private static readonly List<Pair> Touching = [];
    private static readonly List<Pair> Found = [];
    private static readonly List<Hit> Hits = [];

    /// <summary>Says that the shape was put somewhere else, so that it touches nothing between there and here.</summary>
    public static void Relocated(Shape shape) => LastPlaces.Remove(shape);

    internal static void Refresh(Shape shape)
    {
        if (shape is ConvexShape convex && shape is { IsLive: true, Senses: true })
        {
            Sensors.Add(convex);
        }
        else if (shape is ConvexShape other)
        {
            Sensors.Remove(other);
            LastPlaces.Remove(other);
        }

        // A shape that is switched off leaves its contacts without a word, and meets everything anew when it is back.
        for (var i = Touching.Count - 1; i >= 0 && !shape.IsLive; i--)
        {
            if (Touching[i].Sensor == shape || Touching[i].Other == shape)
            {
                Touching.RemoveAt(i);
            }
        }
    }

    internal static void Step()
    {
        ShapeSpace.RefreshBoxes();
        Found.Clear();
        foreach (var sensor in Sensors)
        {
            Sweep(sensor);
        }

        while (FirstEnded() is { } ended)
        {
            Touching.Remove(ended);
            ended.Tell(static (component, other) => component.ContactEnded(other));
        }
        foreach (var pair in Found)
        {
            if (Touching.Contains(pair))
            {
                pair.Tell(static (component, other) => component.ContactStayed(other));
            }
            else if (pair.Sensor.IsLive && pair.Other.IsLive)
            {
                Touching.Add(pair);
                pair.Tell(static (component, other) => component.ContactBegan(other));
            }
        }
    }

    internal static void Tell<T>(SceneObject receiver, Action<Component, T> hook, T argument)
    {
        for (var i = 0; i < receiver.Components.Count && receiver.IsActiveInWorld;)
        {
            var component = receiver.Components[i];
            component.Call(hook, argument);
            i = receiver.Components.IndexAfter(component, i);
        }
    }

    private static void Sweep(ConvexShape sensor)
    {
        var body = sensor.InWorld;
        var motion = LastPlaces.TryGetValue(sensor, out var last) ? body.Origin - last : Vector3.Zero;
        motion = motion.Length() > LongestSweep ? Vector3.Zero : motion;
        LastPlaces[sensor] = body.Origin;

        foreach (var hit in Probe.Cast(body.Shifted(-motion), motion, Hits, motion.Length(), LayerMask.All))
        {
            var pair = new Pair(sensor, hit.Shape);
            if (hit.Owner != sensor.Owner && (sensor.IsTrigger || hit.Shape.IsTrigger) && !Found.Contains(pair))
            {
                Found.Add(pair);
            }
        }
    }

    private static Pair? FirstEnded()
    {
        foreach (var pair in Touching)
        {
            if (!Found.Contains(pair))
            {
                return pair;
            }
        }
        return null;
    }

    /// <summary>Two shapes that touch; when both sense, the order doesn't count.</summary>
    private readonly record struct Pair(Shape Sensor, Shape Other)
    {
        public bool Equals(Pair pair) =>
            (Sensor == pair.Sensor && Other == pair.Other) || (Sensor == pair.Other && Other == pair.Sensor);

        public override int GetHashCode() => Sensor.GetHashCode() ^ Other.GetHashCode();

        public void Tell(Action<Component, Shape> hook)
        {
            Contacts.Tell(Sensor.Owner, hook, Other);
            Contacts.Tell(Other.Owner, hook, Sensor);
        }
    }
}
