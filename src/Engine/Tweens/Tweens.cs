/*
 * Keeps the roster of running motions and builds the usual ones. A factory pairs a way to read and
 * write a value with a blend in a Change, or an offset swap in a Shake, and Start puts it on the
 * roster; the caller then shapes it by chaining before the next Step. World calls Step once in
 * each of its own steps, and a motion calls Release when it ends. Step and Kill loop over the
 * roster while motions leave it, so it must bear changes during a loop.
 */
namespace Tumbleway.Engine;

/// <summary>
/// Starts tweens from code. They run in game time, also on inactive objects, and end when their object is destroyed.
/// </summary>
public static class Tweens
{
    private const int UsualVibrato = 10;
    private const float UsualRandomness = 90;

    private static readonly Roster<Motion> Running = new();

    /// <summary>
    /// Static fields are set before this body runs, so the roster exists when its Clear is bound.
    /// </summary>
    static Tweens() => World.WasReset += Running.Clear;

    public static int Count => Running.Count;

    /// <summary>
    /// Has no target, so Kill finds it only by an id given with Named.
    /// </summary>
    public static Motion Value(float from, float to, float seconds, Action<float> write) =>
        Start(new Change<float>(null, () => from, write, float.Lerp, to, seconds));

    public static Motion Move(SceneObject target, Vector3 to, float seconds) =>
        Start(new Change<Vector3>(target, () => target.Position, value => target.Position = value, Vector3.Lerp, to, seconds));

    public static Motion MoveLocal(SceneObject target, Vector3 to, float seconds) =>
        ChangeLocalPosition(target, Vector3.Lerp, to, seconds);

    /// <summary>Moves in the parent's space, in a number of hops of the given height.</summary>
    public static Motion Jump(SceneObject target, Vector3 to, float height, int hops, float seconds)
    {
        Vector3 Hop(Vector3 start, Vector3 end, float share)
        {
            // The fraction of the present hop, whose parabola peaks at one half. With 2 hops, a
            // share of 0.25 gives 0.5 and the full height, and a share of 0.5 gives 0, the landing
            // between them.
            var inHop = share * hops % 1;
            return Vector3.Lerp(start, end, share) + Vector3.UnitY * (4 * height * inHop * (1 - inHop));
        }

        // An even pace gives all hops the same time; the usual ease would hurry the first and drag
        // the last.
        return ChangeLocalPosition(target, Hop, to, seconds).Eased(Ease.Linear);
    }

    public static Motion Scale(SceneObject target, Vector3 to, float seconds) =>
        Start(new Change<Vector3>(target, () => target.LocalScale, value => target.LocalScale = value, Vector3.Lerp, to, seconds));

    public static Motion Scale(SceneObject target, float to, float seconds) => Scale(target, new Vector3(to), seconds);

    /// <summary>Turns the short way to world Euler angles.</summary>
    public static Motion Turn(SceneObject target, Vector3 to, float seconds) => Start(new Change<Quaternion>(
        target, () => target.Rotation, value => target.Rotation = value, Quaternion.Slerp, Rotations.FromEuler(to), seconds));

    /// <summary>
    /// Slerp takes the shorter arc: from no rotation, a goal of 270 degrees about one axis turns 90
    /// the other way. Spin keeps the full angle.
    /// </summary>
    public static Motion TurnLocal(SceneObject target, Vector3 to, float seconds) =>
        ChangeLocalRotation(target, Quaternion.Slerp, Rotations.FromEuler(to), seconds);

    /// <summary>Turns about the object's own axes by any number of degrees.</summary>
    public static Motion Spin(SceneObject target, Vector3 degrees, float seconds)
    {
        // Scales the angle instead of blending two rotations, which can't tell 720 degrees from
        // none. A share of 0.25 then gives 180.
        Quaternion Turned(Quaternion start, Quaternion _, float share) => start * Rotations.FromEuler(degrees * share);

        // Needed because Change writes its goal at a share of 1 and doesn't call the blend.
        var end = Turned(target.LocalRotation, default, 1);
        return ChangeLocalRotation(target, Turned, end, seconds);
    }

    public static Motion Tint(ITinted target, Colour to, float seconds) =>
        Start(new Change<Colour>(OwnerOf(target), () => target.Colour, value => target.Colour = value, Colour.Blend, to, seconds));

    public static Motion Fade(IFading target, float to, float seconds) =>
        Start(new Change<float>(OwnerOf(target), () => target.Opacity, value => target.Opacity = value, Maths.Blend, to, seconds));

    /// <summary>
    /// Shakes by <paramref name="vibrato"/> jolts a second; a <paramref name="randomness"/> of 0 to 180 makes them uneven.
    /// </summary>
    public static Motion ShakePosition(
        SceneObject target, float seconds, Vector3 strength, int vibrato = UsualVibrato, float randomness = UsualRandomness) =>
        Start(new Shake(target, (old, next) => target.LocalPosition += next - old, seconds, strength, vibrato, randomness));

    public static Motion ShakeScale(
        SceneObject target, float seconds, Vector3 strength, int vibrato = UsualVibrato, float randomness = UsualRandomness) =>
        Start(new Shake(target, (old, next) => target.LocalScale += next - old, seconds, strength, vibrato, randomness));

    public static Motion ShakeRotation(
        SceneObject target, float seconds, Vector3 degrees, int vibrato = UsualVibrato, float randomness = UsualRandomness)
    {
        // Rotations don't add up like offsets, so the conjugate of the old one undoes it before
        // the next is applied.
        void Replace(Vector3 old, Vector3 next) =>
            target.LocalRotation *= Quaternion.Conjugate(Rotations.FromEuler(old)) * Rotations.FromEuler(next);

        return Start(new Shake(target, Replace, seconds, degrees, vibrato, randomness));
    }

    /// <summary>
    /// It is on the roster while still empty, with length zero, so it must be filled before the
    /// next Step, which would end it.
    /// </summary>
    public static Sequence Sequence(SceneObject? target = null) => Start(new Sequence(target));

    /// <summary>Ends, without their callbacks, all motions that bear this id or move this object.</summary>
    public static void Kill(object idOrTarget)
    {
        foreach (var motion in Running)
        {
            // Targets match by reference, ids by Equals, so an equal string will do. Tint and Fade
            // have the owning object as target, so their component matches only as an id. Motions
            // inside a sequence aren't on the roster and end only with it.
            if (motion.Target == idOrTarget || idOrTarget.Equals(motion.Id))
            {
                motion.Kill();
            }
        }
    }

    internal static T Start<T>(T motion) where T : Motion
    {
        Running.Add(motion);
        return motion;
    }

    internal static void Release(Motion motion) => Running.Remove(motion);

    internal static void Step()
    {
        foreach (var motion in Running)
        {
            // A failure ends that motion alone, and the others still advance. Killing it keeps it
            // from failing again each step; if its completion callback threw, it had ended already
            // and Kill does nothing.
            try
            {
                motion.Advance();
            }
            catch (Exception failure)
            {
                motion.Kill();
                Log.Error($"A tween of '{motion.Target ?? motion.Id}' failed: {failure}");
            }
        }
    }

    private static Motion ChangeLocalPosition(
        SceneObject target, Func<Vector3, Vector3, float, Vector3> blend, Vector3 to, float seconds) =>
        Start(new Change<Vector3>(target, () => target.LocalPosition, value => target.LocalPosition = value, blend, to, seconds));

    private static Motion ChangeLocalRotation(
        SceneObject target, Func<Quaternion, Quaternion, float, Quaternion> blend, Quaternion to, float seconds) =>
        Start(new Change<Quaternion>(target, () => target.LocalRotation, turn => target.LocalRotation = turn, blend, to, seconds));

    /// <summary>
    /// Null for a target that isn't a component; such a motion isn't tied to the life of an object.
    /// </summary>
    private static SceneObject? OwnerOf(object target) => (target as Component)?.Owner;
}
