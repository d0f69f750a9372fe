/*
 * Started decides whether there is a target and notes the object's own position, then each Step
 * overwrites the chosen axes of that note and applies it as the pose.
 */
namespace Tumbleway.Game;

/// <summary>Copies chosen axes of a target's position, and its rotation, in the world or in the parents' spaces.</summary>
public sealed class BriscoFollow : Component
{
    public SceneObject? target;
    public bool isGlobal = true;
    public bool isRot = true;
    public bool isPosX = true;
    public bool isPosY = true;
    public bool isPosZ = true;

    private Vector3 selfVec;

    /// <summary>
    /// Applies the pose at once, and also resumes following after a lost target switched the
    /// component off.
    /// </summary>
    public void SetFollow()
    {
        Started();
        Step();
    }

    protected override void Started()
    {
        IsOn = target is not null;
        // Axes that aren't copied are held at this value: from (1, 2, 3), with isPosY off and the
        // target at (10, 20, 30), the object goes to (10, 2, 30).
        selfVec = isGlobal ? Owner.Position : Owner.LocalPosition;
    }

    protected override void Step()
    {
        if (target is not { Exists: true })
        {
            BriscoLog.Error("跟随目标为空");
            IsOn = false;
            return;
        }

        var goal = isGlobal ? target.Position : target.LocalPosition;
        selfVec = new Vector3(isPosX ? goal.X : selfVec.X, isPosY ? goal.Y : selfVec.Y, isPosZ ? goal.Z : selfVec.Z);
        if (isGlobal)
        {
            Owner.SetPose(selfVec, (isRot ? target : Owner).Rotation);
        }
        else
        {
            Owner.SetLocalPose(selfVec, (isRot ? target : Owner).LocalRotation, Owner.LocalScale);
        }
    }
}
