namespace Tumbleway.Game;

/// <summary>A recorded set of camera parameters.</summary>
public class CameraParameterRecorder : Component;
