namespace Tumbleway.Game;

/// <summary>What racers throw and use.</summary>
public enum BuffPropType
{
    None,
    跟踪导弹, // seeker
    护盾, // shield
    香蕉皮, // banana peel
    加速器, // accelerator
    大水泡, // big bubble
    飞碟, // flying saucer
    红包, // red packet
}
