namespace Tumbleway.Game;

/// <summary>
/// A lamp in the chase round a stall's game. It takes its colour from the stall's table by turns, and what it does from the game's state.
/// </summary>
public abstract class StallLamp : Component
{
    public const string altasname_flash = "daxiao_paomadeng_zhuangtai1";
    public const string altasname_unflash = "daxiao_paomadeng_zhuangtai2";

    /// <summary>Its first colour.</summary>
    public int mStartColorId;

    /// <summary>Lit at first.</summary>
    public bool mStartFlash;

    public Image point = null!;

    private Colour oriColor;
    private int curColorId;
    private bool curFlash;

    /// <summary>A result was shown, after which the lamp begins anew.</summary>
    private bool isReturning;

    protected abstract IReadOnlyList<LampColour> Colours { get; }

    /// <summary>Through the colours, forwards or backwards.</summary>
    protected abstract int ColourStep { get; }

    public bool getStartFlash() => mStartFlash;

    public void ChangeFlash(bool flash)
    {
        curFlash = flash;
        ImageUtil.SetSprite(point, flash ? altasname_flash : altasname_unflash);
    }

    public void ChangeColor() => TakeColour(curColorId + ColourStep);

    public void ResetColor() => point.Colour = oriColor;

    protected void Blink()
    {
        ChangeFlash(!curFlash);
        ChangeColor();
    }

    /// <summary>Back to its first colour, if a result was shown.</summary>
    /// <returns>Whether there was one.</returns>
    protected bool Return(bool flash)
    {
        var wasAway = isReturning;
        if (wasAway)
        {
            isReturning = false;
            ChangeFlash(flash);
            TakeColour(mStartColorId);
        }
        return wasAway;
    }

    /// <summary>Shows a result.</summary>
    protected void GoDark()
    {
        isReturning = true;
        ChangeFlash(false);
        ResetColor();
    }

    protected void NoteResult() => isReturning = true;

    protected override void Created() => oriColor = point.Colour;

    protected override void Activated()
    {
        curFlash = mStartFlash;
        TakeColour(mStartColorId);
    }

    private void TakeColour(int id)
    {
        if (Colours.Count > 0)
        {
            curColorId = (id + Colours.Count) % Colours.Count;
            point.Colour = Colours[curColorId].Colour;
        }
    }
}
