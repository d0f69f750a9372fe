namespace Tumbleway.Game;

/// <summary>A recorded set of camera parameters.</summary>
public class CameraParameterRecorder : Component
{
    public void Deserialize(CameraParameterRecorderData data) { }
    public void Serialize(CameraParameterRecorderData data) { }
    public void TriggerResult() { }
}
