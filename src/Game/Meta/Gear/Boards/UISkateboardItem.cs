namespace Tumbleway.Game;

/// <summary>One board in the list of the skateboard screen.</summary>
public sealed class UISkateboardItem : Component
{
    public Image rewardIcon = null!;

    /// <summary>Marks the board that is shown.</summary>
    public SceneObject CheckOn = null!;
    public SceneObject Lock = null!;

    /// <summary>Marks the board that is ridden.</summary>
    public SceneObject Ridden = null!;

    /// <summary>It can be had. Beside the chosen board its jigsaw tells so.</summary>
    public SceneObject RedPoint = null!;

    private const float ChosenScale = 1.2f;

    private int index;

    /// <summary>All its pieces are there: it only has to be taken.</summary>
    public static bool IsReady(ISkateBoardUIData board) =>
        !board.IsUnlock && DataController.instance.SkateBoardMgr!.CkeckSkateBoardCollectFull(board);

    public void Refresh(ISkateBoardUIData board, int position)
    {
        index = position;
        GameHelper.SetSpriteCustom(rewardIcon, board.Icon);
        Lock.Active = !board.IsUnlock;
        Ridden.Active = board.IsCurrent();
        RedPoint.Active = IsReady(board);
    }

    public void ClickOnAction(int selected)
    {
        CheckOn.Active = selected == index;
        RedPoint.Active &= !CheckOn.Active;
        Owner.LocalScale = new Vector3(CheckOn.Active ? ChosenScale : 1);
    }

    public void OnClick() => UISkateboardUpgrade.instance!.CurIndex = index;
}
