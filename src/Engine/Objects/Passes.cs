/*
 * Keeps components in rosters and calls their hooks pass by pass. Join puts a component that
 * hasn't started into Starting; StartNewcomers marks it as started, joins it again, now to the
 * frame and late passes, and calls Started. RunFrame and RunLate each walk their Pass, and Leave
 * takes a component out wherever it is.
 */
using System.Reflection;

namespace Tumbleway.Engine;

/// <summary>The live components that take part in the start, frame and late passes.</summary>
internal static class Passes
{
    private static readonly Roster<Component> Starting = new();
    private static readonly Pass Frame = new(nameof(Component.Step), static component => component.Step());
    private static readonly Pass Late = new(nameof(Component.LateStep), static component => component.LateStep());

    public static void Join(Component component)
    {
        if (component.HasStarted)
        {
            Frame.Add(component);
            Late.Add(component);
            Visibility.Join(component);
        }
        else
        {
            Starting.Add(component);
        }
    }

    public static void Leave(Component component)
    {
        Starting.Remove(component);
        Frame.Remove(component);
        Late.Remove(component);
        Visibility.Leave(component);
    }

    public static void StartNewcomers()
    {
        // A walk passes over those that join during it, so the loop repeats until components added
        // by Started hooks have started too.
        while (Starting.Count > 0)
        {
            foreach (var component in Starting)
            {
                Starting.Remove(component);
                // Has to be set before Join, which would otherwise put the component back into
                // Starting. Joining before Started lets a Leave made by that hook take effect.
                component.HasStarted = true;
                Join(component);
                component.Call(static starter => starter.Started());
            }
        }
    }

    public static void RunFrame() => Frame.Run();

    public static void RunLate() => Late.Run();

    public static bool Overrides(Type type, string hookName) =>
        type.GetMethod(hookName, BindingFlags.Instance | BindingFlags.NonPublic, Type.EmptyTypes)?.DeclaringType
            != typeof(Component);

    private sealed class Pass(string hookName, Action<Component> hook)
    {
        private readonly Dictionary<Type, bool> overridesHook = [];
        private readonly SortedList<int, Roster<Component>> byOrder = [];

        public void Add(Component component) => RosterOf(component)?.Add(component);

        public void Remove(Component component) => RosterOf(component)?.Remove(component);

        public void Run()
        {
            for (var i = 0; i < byOrder.Count; i++)
            {
                var order = byOrder.GetKeyAtIndex(i);
                foreach (var component in byOrder.GetValueAtIndex(i))
                {
                    component.Call(hook);
                }
                // A hook may bring in a new order and shift the list. With orders 0 and 10, a -5
                // joining during 0 moves 0 to index 1; going on from there reaches 10 instead of
                // running 0 twice.
                i = byOrder.IndexOfKey(order);
            }
        }

        /// <summary>
        /// Null for types that don't override the hook. Remove searches by StepOrder as well, so
        /// that value must be the same on leaving as on joining.
        /// </summary>
        private Roster<Component>? RosterOf(Component component)
        {
            var type = component.GetType();
            if (!overridesHook.TryGetValue(type, out var takesPart))
            {
                overridesHook[type] = takesPart = Overrides(type, hookName);
            }
            if (!takesPart)
            {
                return null;
            }
            if (!byOrder.TryGetValue(component.StepOrder, out var roster))
            {
                byOrder[component.StepOrder] = roster = new Roster<Component>(room: 1024);
            }
            return roster;
        }
    }
}
