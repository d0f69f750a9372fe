namespace Tumbleway.Game;

/// <summary>A thing that can come out of a chest, with the least and the most of it.</summary>
public sealed record ChestPromise(Item Thing, int Least, int Most)
{
    public string Amount => Least == Most ? $"+{Most}" : $"+{Least}–{Most}";
}
