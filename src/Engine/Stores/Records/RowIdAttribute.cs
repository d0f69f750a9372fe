namespace Tumbleway.Engine;

/// <summary>Marks the field that tells the rows of a table apart. A second row with the same id is reported and left out.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RowIdAttribute : Attribute;
