namespace Tumbleway.Game;

/// <summary>Shows one of several models at a time, for a pair of buttons to leaf through.</summary>
public sealed class ModelShow : Component
{
    public SceneObject[] Models = [];
    public int ID;

    public void Show(int id)
    {
        for (var i = 0; i < Models.Length && id < Models.Length; i++)
        {
            Models[i].Active = i == id;
        }
    }

    public void PreBtn() => Show(ID = ID > 0 ? ID - 1 : Models.Length - 1);

    public void NextBtn() => Show(ID = ID + 1 < Models.Length ? ID + 1 : 0);

    protected override void Started() => Show(ID);
}
