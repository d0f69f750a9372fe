namespace Tumbleway.Game;

/// <summary>A pet in a menu whose stages are models of their own, "pet/level1" and so on. It grows from one to the next.</summary>
public sealed class PetModelCtrl : Component
{
    public const int MaxPetLevel = 5;

    private const float ScalePerStage = 0.15f;
    private const int FullGrown = 4;

    /// <summary>From here a preview of the next stage is measured.</summary>
    private const int FullGrownNext = 2;

    /// <summary>The pet, by id or item id.</summary>
    public int petID;

    /// <summary>How much it grows in a second.</summary>
    public float growTime = 0.5f;

    private SceneObject?[] LevelModels = [];
    private float destScale;
    private bool isGrowing;

    public bool isShowNext { get; private set; }

    /// <summary>The pet's size, where 1 is full grown. The models are already made in their sizes.</summary>
    public float curScale { get; private set; }

    private PetAttribute? petAttr => PetManager.instance.GetPetAttribute(petID);

    public void AutoFit()
    {
        var model = Owner.Children.FirstOrDefault();
        LevelModels = [.. Enumerable.Range(1, MaxPetLevel).Select(level => model?.Child($"pet/level{level}"))];
        UpdatePetModel();
    }

    public void UpdatePetModel(bool quick = true)
    {
        if (petAttr is { m_EvoLevel: var stage })
        {
            Show(stage, stage - FullGrown, quick);
        }
    }

    public void ShowNextModel()
    {
        isShowNext = true;
        UpdatePetModelNext();
    }

    public void UpdatePetModelNext(bool quick = true)
    {
        if (petAttr is { m_EvoLevel: var stage })
        {
            Show(stage + 1, stage - FullGrownNext, quick);
        }
    }

    public void UpdateSkin(int level) => UpdateToLevel(level, quick: false);

    public void UpdateToLevel(int level, bool quick)
    {
        BriscoLog.Log("UpdateToLevel");
        Show(level, level - FullGrown, quick);
    }

    protected override void Step()
    {
        if (isGrowing)
        {
            curScale = MathF.Min(destScale, curScale + Clock.Delta * growTime);
            isGrowing = curScale < destScale;
        }
    }

    /// <param name="stage">From 1; none is shown for 0.</param>
    private void Show(int stage, int stagesFromFull, bool quick)
    {
        for (var i = 0; i < LevelModels.Length; i++)
        {
            LevelModels[i]?.Active = i + 1 == stage;
        }

        destScale = 1 + ScalePerStage * stagesFromFull;
        isGrowing = !quick;
        curScale = quick ? destScale : curScale;
    }
}
