namespace Tumbleway.Engine.Tests;

/// <summary>Writes down the hooks and messages it gets.</summary>
public sealed class Diary : Component
{
    [NotAuthored]
    public List<string> Lines { get; set; } = [];

    /// <summary>What was written since the last call.</summary>
    public string Read()
    {
        var text = string.Join(' ', Lines);
        Lines.Clear();
        return text;
    }

    protected override void Created() => Lines.Add("created");

    protected override void Activated() => Lines.Add("activated");

    protected internal override void Started() => Lines.Add("started");

    protected override void Deactivated() => Lines.Add("deactivated");

    protected override void Destroyed() => Lines.Add("destroyed");

    protected internal override void ContactBegan(Shape other) => Lines.Add("met:" + other.Owner.Name);

    protected internal override void ContactEnded(Shape other) => Lines.Add("left:" + other.Owner.Name);

    private void Note(string text) => Lines.Add(text);

    private void Note(float number) => Lines.Add($"number:{number}");

    private void Ping() => Lines.Add("ping");
}
