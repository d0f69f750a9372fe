namespace Tumbleway.Engine;

/// <summary>A member of a component, or of a record in one, whose value can't be meant.</summary>
public readonly record struct WrongValue(object Holder, string Member, string Complaint);
