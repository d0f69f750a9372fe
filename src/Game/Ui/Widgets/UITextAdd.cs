namespace Tumbleway.Game;

/// <summary>What a counted number means.</summary>
public enum ResultType
{
    None,
    Score,
    Coin,
    Distance,
}

/// <summary>A number that counts to its value in real time. Downwards it runs by one each step; a tap finishes it.</summary>
public sealed class UITextAdd : Component
{
    private const string PieceSprite = "UI_iconpuzzle";

    public Image? typeImg;
    public Label? m_text;
    public UINumber? m_textNumber;
    public float m_duration = 1;

    /// <summary>Stands before the number: a plus for what one gets.</summary>
    public string prefix = "";

    /// <summary>Takes the speed from the whole number, not from its difference to the one shown before.</summary>
    public bool m_isFromZero;

    private int unitsPerSecond = 1;
    private ResultType m_type;

    /// <summary>The value counted to.</summary>
    public int m_number { get; private set; }

    /// <summary>The value shown now.</summary>
    public int m_numberTemp { get; private set; }

    public void init(int number, ResultType type = ResultType.None, int startNumber = 0)
    {
        unitsPerSecond = Math.Max(1, (int)((number - (m_isFromZero ? 0 : m_numberTemp)) / m_duration));
        (m_number, m_numberTemp, m_type) = (number, startNumber, type);
        Refresh();
    }

    /// <summary>Also shows the item's icon, or that of a skateboard piece.</summary>
    public void init(int itemId, int number, bool SkateBoarPiece, ResultType type = ResultType.None, int startNumber = 0)
    {
        GameHelper.SetSpriteCustom(typeImg, SkateBoarPiece ? PieceSprite : ItemManager.instance.GetItem(itemId).spriteName);
        init(number, type, startNumber);
    }

    public void Refresh()
    {
        RefreshText();
        this.RestartRoutine(Count());
    }

    public void RefreshText()
    {
        m_text?.SetNumber(m_numberTemp, prefix, suffix: m_type == ResultType.None ? "" : " ");
        m_textNumber?.init(m_numberTemp.ToString());
    }

    private IEnumerator<Wait> Count()
    {
        var stride = Math.Max(1, unitsPerSecond / Clock.StepsPerSecond);
        while (m_numberTemp != m_number)
        {
            m_numberTemp += Math.Clamp(m_number - m_numberTemp, -stride, stride);
            RefreshText();
            yield return Wait.Step;
            stride = PointerRouter.WasTapped ? int.MaxValue : stride;
        }
        m_text?.Owner.Get<Hop>()?.Play();
    }
}
