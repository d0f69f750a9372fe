namespace Tumbleway.Game;

/// <summary>A box that shakes the camera.</summary>
public sealed class ShakeCameraTriggerData : PlacedRecord
{
    public float shakeTime;
    public float shakeIntensity;
    public Vector3 colCenter;
    public Vector3 colSize;
}

/// <summary>A box that starts a dialogue.</summary>
public sealed class StoryControlData : PlacedRecord
{
    public Vector3 center;
    public Vector3 size;
    public int storyID;
    public bool openTimeTrigger;
    public float time;
}

/// <summary>A sphere that shows a gesture to learn.</summary>
public sealed class TutorialShowData : PlacedRecord
{
    public float radius;
    public Vector3 center;
    public int type; // Gesture
}

/// <summary>A sphere that shows or hides the interface.</summary>
public sealed class UICameraShowData : PlacedRecord
{
    public float radius;
    public Vector3 center;
    public bool showUI;
}

/// <summary>A box that changes the way of running.</summary>
public sealed class SwitchRoadModeData : PlacedRecord
{
    public Vector3 center;
    public Vector3 size;
    public int roadType; // 0 street, 1 river, 2 shooting
}

/// <summary>A box that forbids flying or allows it again.</summary>
public sealed class FlyTriggerData : PlacedRecord
{
    public Vector3 colliderCenter;
    public Vector3 colliderSize;
    public int type; // 0 forbids, 1 allows
}

/// <summary>A place at which the game makes an offer.</summary>
public sealed class GamePushItemData : PlacedRecord
{
    public float radius;
    public Vector3 center;
    [NotStored] public Vector3 size;
}

public sealed class ShakeCameraTriggerDataFactory : DefaultDataSerializableFactory<ShakeCameraTriggerData>;

public sealed class StoryControlFactory : DefaultDataSerializableFactory<StoryControlData>;

public sealed class TutorialShowFactory : DefaultDataSerializableFactory<TutorialShowData>;

public sealed class UICameraShowFactory : DefaultDataSerializableFactory<UICameraShowData>;

public sealed class SwicthRoadModeFactory : DefaultDataSerializableFactory<SwitchRoadModeData>;

public sealed class FlyTriggerFactory : DefaultDataSerializableFactory<FlyTriggerData>;

public sealed class GamePushItemFactory : DefaultDataSerializableFactory<GamePushItemData>;
