namespace Tumbleway.Game;

/// <summary>Says that a field of a template chooses one of the clips that each of these sounds has.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ClipOfAttribute(params string[] sounds) : Attribute
{
    public string[] Sounds => sounds;
}
