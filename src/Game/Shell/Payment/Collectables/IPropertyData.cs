namespace Tumbleway.Game;

/// <summary>A collectable that gives bonuses.</summary>
public interface IPropertyData
{
    /// <summary>The id of its row in the bonus table at a level.</summary>
    int getPropertyDataByLevel(int level);
}
