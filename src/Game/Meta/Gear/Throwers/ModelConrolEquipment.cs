namespace Tumbleway.Game;

/// <summary>A thrower on its stand: shows one of its forms, and acts out how it grows into the next.</summary>
public sealed class ModelConrolEquipment : Component
{
    private const string c_path = "SceneNode/root";
    private const string FormName = "level_";

    /// <summary>What a thrower acts on its stand. In a hand it keeps still.</summary>
    public StateMachine? Acts;

    /// <summary>Plays when the thrower has grown.</summary>
    public TweenPlayer? m_tween;

    private int m_level = -1;
    private StateMachinePlayer? m_animation;

    private SceneObject? Forms => Owner.Child(c_path)?.Child("equipment");

    /// <param name="form">From 1.</param>
    /// <returns>The part shown, if the model has it.</returns>
    public static SceneObject? ShowForm(SceneObject model, int form)
    {
        SceneObject? shown = null;
        foreach (var part in model.Children.Where(part => part.Name.Contains(FormName)).ToList())
        {
            part.Active = part.Name == FormName + form;
            shown = part.Active ? part : shown;
        }
        return shown;
    }

    /// <param name="level">The form, from 0.</param>
    public void init(int level)
    {
        if (level + 1 != m_level && Forms is { } forms)
        {
            m_animation = ShowForm(forms, level + 1) is { } form ? PlayerOf(form) : null;
        }
        m_level = level + 1;
    }

    public bool PlayAnimation()
    {
        this.CancelCall(nameof(invoke_dorestart));
        m_tween?.Rewind();
        if (m_animation is not { } machine)
        {
            return false;
        }

        machine.SetTrigger("TReborn");
        machine.Advance(0);
        this.CallAfter(getAnimationRebornTime(), invoke_dorestart);
        return true;
    }

    /// <summary>The seconds left of what it acts out.</summary>
    public float getAnimationRebornTime() => m_animation?.State is { } state ? state.Length * (1 - state.Progress) : 0;

    public void PlayAniamtionComplete()
    {
        m_animation?.SetTrigger("TFinal");
        m_tween?.Restart();
    }

    public void invoke_dorestart() => m_tween?.Restart();

    private StateMachinePlayer? PlayerOf(SceneObject form) => form.GetInChildren<StateMachinePlayer>()
        ?? (Acts is null ? null : form.Add<StateMachinePlayer>(player => player.Machine = Acts));
}
