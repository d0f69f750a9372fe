namespace Tumbleway.Engine;

/// <summary>A button that stays on or off and shows one of two looks. Of exclusive siblings, such as tabs, one is on.</summary>
public sealed class Toggle : Button
{
    private bool isChecked;

    public Signal Changed { get; set; } = new();

    public SceneObject? OnLook { get; set; }

    public SceneObject? OffLook { get; set; }

    public bool Exclusive { get; set; }

    /// <summary>Setting it raises <see cref="Changed"/> once the toggle has been created.</summary>
    [Authored]
    public bool Checked
    {
        get => isChecked;
        set
        {
            if (value != isChecked)
            {
                SetQuietly(value);
                if (IsCreated)
                {
                    Changed.Raise(Owner);
                }
            }
        }
    }

    public void SetQuietly(bool on)
    {
        isChecked = on;
        ShowLook();
        if (on && Exclusive && Owner.Parent is { } parent)
        {
            SwitchOffOthers(parent);
        }
    }

    protected override void Activated() => ShowLook();

    protected override void Act()
    {
        Checked = Exclusive || !Checked;
        base.Act();
    }

    private void ShowLook()
    {
        OnLook?.Active = isChecked;
        OffLook?.Active = !isChecked;
    }

    private void SwitchOffOthers(SceneObject parent)
    {
        for (var i = 0; i < parent.Children.Count; i++)
        {
            if (parent.Children[i].Get<Toggle>() is { Exclusive: true } other && other != this)
            {
                other.Checked = false;
            }
        }
    }
}
