using System.Globalization;

namespace Tumbleway.Game;

/// <summary>A kind of fish: a row of "FishAttr". What it costs changes, and so does how much of it the player owns.</summary>
public sealed class FishConfig
{
    private const string PriceKey = "fish_price_";
    private const string PreviousPriceKey = "fish_price_previous_";
    private const string WeightKey = "fish_weigh_";

    [RowId, Names<Item>]
    public int itemID = 1200;

    /// <summary>How a fishing run calls it, from 1.</summary>
    public int fishID;

    /// <summary>Lengths are in centimetres, weights in kilograms.</summary>
    public float lengthMin = 40;
    public float lengthMax = 50;
    public float weightMin = 40;
    public float weightMax = 50;

    /// <summary>For each level of the ship, parted by commas: the coins shown, those paid, and the chance of a catch.</summary>
    public string coinNumberShow = "";
    public string coinNumber = "";
    public string probabilityWithShipLevel = "";
    public int priceMin;

    /// <summary>Prices stay below it.</summary>
    public int priceMax;

    /// <summary>Stars.</summary>
    public int Quality;

    public Item Iitem => ItemManager.instance.GetItem(itemID);

    /// <summary>What the player owns of it.</summary>
    public float weight
    {
        get => PlayerUtils.GetFloat(WeightKey + itemID);
        set
        {
            PlayerUtils.Save(WeightKey + itemID, value);
            FishManager.instance.upgradeWeight();
        }
    }

    /// <summary>A fish of this kind; the longer, the heavier.</summary>
    public FishData Draw()
    {
        var size = Chance.Range(0f, 1);
        return new(itemID, float.Lerp(weightMin, weightMax, size), float.Lerp(lengthMin, lengthMax, size));
    }

    public int getCurrentPrice() => PlayerUtils.GetInt(PriceKey + itemID, priceMin);

    public int getPreviousPrice() => PlayerUtils.GetInt(PreviousPriceKey + itemID, priceMin);

    public void setCurrentPrice(int price)
    {
        using var together = Settings.Together();
        PlayerUtils.Save(PreviousPriceKey + itemID, getCurrentPrice());
        PlayerUtils.Save(PriceKey + itemID, price);
    }

    public int getCoinNumberShowByLevel(int level) => (int)At(coinNumberShow, level);

    public int getCoinNumberByLevel(int level) => (int)At(coinNumber, level);

    public float getProbalityByShipLevel(int level) => At(probabilityWithShipLevel, level);

    private static float At(string values, int level) =>
        float.TryParse(values.Split(',').ElementAtOrDefault(level - 1), CultureInfo.InvariantCulture, out var value) ? value : 0;
}

/// <summary>A fish that was caught in the present run.</summary>
public sealed record FishData(int itemID, float weight, float length)
{
    public FishConfig? FfishConfig => FishManager.instance.getFishConfigByItemID(itemID);
}
