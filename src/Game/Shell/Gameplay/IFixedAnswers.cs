namespace Tumbleway.Game;

/// <summary>Operations that menus may call but that have nothing behind them: they do nothing or always answer the same.</summary>
public interface IFixedAnswers
{
    int acquiredToyCardDistance { get => 100; set { } }
    Item? acquiredToyCard { get => null; set { } }
    int disCheck { get => 1000; set { } }
    bool isPre1000 { get => false; set { } }

    int getDistance() => 1111;
    int getPlayerScore() => 2000;
    int getSingleRoundCoin() => 100;
    int getPlayerSingleRoundCurrencyWithoutEncode() => 100;
    string getPlayerRunTime() => "";
    string getObstacleName() => "ObstacleName";
    Dictionary<int, Item>? costItem() => null;
    bool isAssetLoading() => false;

    bool UseRoleSkill(int skillID, bool release) => false;
    bool isPowerUpShark() => false;
    bool isPowerUpDophin() => false;
    int getPowerUpItemNum() => 0;
    int getRideSharkPropNum() => 0;
    int getRideDolphinPropNum() => 0;

    void addCoin(int num) { }
    void setDoubleCoin(bool bl) { }
    void addPet() { }
    void OnRide() { }
    void OnClickMechChange() { }
    void PlayHumanAnima(SceneObject player) { }
    void playHumanHello(SceneObject player) { }
    void PlayChoiceAnima(int petId) { }
    void PlayRoleChoiceAnima(int aniId) { }
    void PlayNeedPetAni() { }
}
