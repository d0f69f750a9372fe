namespace Tumbleway.Game;

/// <summary>The stamina that the player has, with the time until the next point, and the way to more.</summary>
public sealed class UI_Physical : Component
{
    public Label physicalPoint = null!;
    public Label remainTime = null!;

    public void OnClickBuyPhysicalButton() => UI_ModelLeveBuyPhysicalPanel.Show();

    protected override void Activated() => this.RestartRoutine(showPhysicalMessage());

    private IEnumerator<Wait> showPhysicalMessage()
    {
        var stamina = PhysicalSystem.instance;
        while (!stamina.isPermanent)
        {
            physicalPoint.Text = $"x{stamina.getPhysicalPoint()}";
            remainTime.Text = stamina.getPhysicalPoint() < stamina.getPhysicalLimit() ? stamina.TimeToNextPoint : "";
            yield return Wait.RealSeconds(1);
        }
        (physicalPoint.Text, remainTime.Text) = ("无限", "");
    }
}
