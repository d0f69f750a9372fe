namespace Tumbleway.Game;

/// <summary>What a ride animal sends ahead along the road.</summary>
public sealed class SkillShipFire : RoadMoveBase;
