namespace Tumbleway.Game;

/// <summary>
/// Makes the 3D models of one family of collectables. All are packaged, so none is ever downloaded. Only the model asked for last
/// is kept, with its two neighbours, which are read ahead for a screen that pages on.
/// </summary>
public sealed class GameModelHelper : Component
{
    public const string c_pathName = "ModelAttr";

    private const string WeaponHand = "SceneNode/root";
    private const string VersionKey = "model_asset_version_";

    private static readonly Dictionary<ItemIDCustom, GameModelHelper> m_dicHelper = [];
    private static Dictionary<int, ModelConfig>? m_dictModelName;
    private static CallBack_Void_I? s_callback;

    private readonly ContentHold models = new();

    /// <summary>The first item of the family. Its tag tells how many there are.</summary>
    public ItemIDCustom m_itemIDStart;

    /// <summary>The template of the object that a model is put under; empty for none.</summary>
    public string parcelPathName = "";

    /// <summary>The path of a model's template, with {0} for its number from 1 or its name in "ModelAttr".</summary>
    public string modelPath = "";

    /// <summary>The path of the figure that holds a weapon, with {0} for the weapon's number.</summary>
    public string defaultModelPath = "";
    public string m_giftFileName = "";

    private int FirstId => (int)m_itemIDStart;

    private IEnumerable<int> ItemIds => Enumerable.Range(FirstId, getCount());

    public static GameModelHelper? getGameModelHelperByItemIDStart(ItemIDCustom start) =>
        m_dicHelper.GetValueOrDefault(start).OrNull();

    public static IReadOnlyDictionary<ItemIDCustom, GameModelHelper> getDictionary() => m_dicHelper;

    public static Dictionary<int, ModelConfig> getAllModelConfig() =>
        m_dictModelName ??= FileUtil.LoadRows<ModelConfig>(c_pathName, OnCfg).ToDictionary(row => row.ItemID);

    public static void OnCfg(string tableName) => m_dictModelName = null;

    /// <summary>Hears the item id of each finished <see cref="DownloadAsset"/>.</summary>
    public static void addListener(CallBack_Void_I listener) => s_callback += listener;

    public static void removeListener(CallBack_Void_I listener) => s_callback -= listener;

    /// <summary>A wrapped present, from the first loader that has one.</summary>
    public static SceneObject? loadModelGift() =>
        m_dicHelper.Values.Select(loader => TemplateAt(loader.m_giftFileName)).FirstOrDefault(gift => gift != null)?.Copy();

    public ItemIDCustom getItemIDStart() => m_itemIDStart;

    public string getParcelPath() => parcelPathName;

    public string getGiftFileName() => m_giftFileName;

    public int getCount() => ItemManager.instance.GetItem(FirstId).tag is { } tag ? GameHelper.getItemCountByTag(tag) : 0;

    public string getModelPath(int itemID) =>
        string.Format(modelPath, getAllModelConfig().GetValueOrDefault(itemID)?.modelName ?? $"{NumberOf(itemID)}");

    public string getDefaultModelPath(int itemID) => string.Format(defaultModelPath, NumberOf(itemID));

    public string getModelFrontName(int itemID) => Path.GetFileName(getModelPath(itemID));

    public int getVersionByItemID(int itemID) => PlayerUtils.GetInt(VersionKey + itemID, 1);

    public void addVersionByItemID(int itemID) => PlayerUtils.Save(VersionKey + itemID, getVersionByItemID(itemID) + 1);

    public bool HasModel(int itemID) => IsMember(itemID) && Content.FindFile(getModelPath(itemID), ".xml") is not null;

    public bool isAllLoaded() => ItemIds.All(HasModel);

    /// <summary>By item id; null where the model is missing.</summary>
    public Dictionary<int, Template?> getAllModel() => ItemIds.ToDictionary(itemID => itemID, ModelOf);

    /// <summary>Reads ahead what the family shows first: the model of the chosen hero.</summary>
    public void InitModels()
    {
        if (m_itemIDStart == ItemIDCustom.Role1)
        {
            KeepNear(RoleManager.instance.ICurrentID);
        }
    }

    /// <summary>Makes each model once, up to the first that is missing, and hands it to <see cref="DestroyObject"/>.</summary>
    public void initPoor(int count, bool isDefault, bool isUse)
    {
        foreach (var itemID in ItemIds.TakeWhile(HasModel))
        {
            var made = loadModle(itemID, isDefault);
            if ((made.modelObj ?? made.defaultObj) is { } model)
            {
                DestroyObject(model, itemID, isUse);
            }
        }
    }

    /// <summary>There is nothing to fetch, so the listeners hear of it in the next step, also when the model is missing.</summary>
    public void DownloadAsset(int itemID) => this.StartRoutine(Announce(itemID));

    /// <summary>A model dressed for its family; nothing when the item has none.</summary>
    /// <param name="itemID">Or an index from 0 into the family.</param>
    /// <param name="isDefault">A weapon is only made with this set.</param>
    public ModelInfoItem loadModle(int itemID, bool isDefault = false)
    {
        itemID += itemID < FirstId ? FirstId : 0;
        if (ModelOf(itemID) is not { } model)
        {
            return new ModelInfoItem();
        }

        KeepNear(itemID);
        var index = itemID - FirstId;
        return ItemManager.instance.GetItem(itemID).tag switch
        {
            "role" => new ModelInfoItem(InHolder(model, "PlayerModel", "Init", index)),
            "skateboard" => new ModelInfoItem(InHolder(model, "SkateboardModel", "Init", index)),
            "pet" => new ModelInfoItem(InHolder(model, "Pet", "Init", index)),
            "Mech" => new ModelInfoItem(InHolder(model, "Mech", "init", index, resetsPose: true)),
            "equipment" => new ModelInfoItem(defaultObj: isDefault ? InHand(model, itemID) : null),
            _ => new ModelInfoItem(FromPool(model)),
        };
    }

    /// <param name="isUse">Parks the object for the next <see cref="loadModle"/> of the item.</param>
    public void DestroyObject(SceneObject obj, int itemID, bool isUse)
    {
        if (isUse && ModelOf(itemID) is { } model)
        {
            GameHelper.DestroyObject(obj, model);
        }
        else
        {
            obj.Destroy();
        }
    }

    protected override void Created()
    {
        m_dicHelper[m_itemIDStart] = this;
        Owner.Root.SurvivesSceneLoads = true;
    }

    private static Template? TemplateAt(string path) => path.Length > 0 ? Template.Load(path) : null;

    private static SceneObject Place(Template model, SceneObject? parent, string name) => model.Copy(parent, copy =>
    {
        copy.Name = name;
        copy.LocalPosition = Vector3.Zero;
    });

    private int NumberOf(int itemID) => itemID - FirstId + 1;

    private bool IsMember(int itemID) => itemID >= FirstId && NumberOf(itemID) <= getCount();

    private Template? ModelOf(int itemID) => IsMember(itemID) ? Content.Borrow<Template>(getModelPath(itemID)) : null;

    private void KeepNear(int itemID)
    {
        var (index, count) = (itemID - FirstId, getCount());
        models.Keep<Template>(new[] { index, index + 1, index + count - 1 }.Select(near => getModelPath(FirstId + near % count)));
    }

    private SceneObject InHolder(Template model, string name, string message, int index, bool resetsPose = false)
    {
        var holder = TemplateAt(parcelPathName)?.Copy() ?? new SceneObject("Holder");
        var copy = Place(model, holder, name);
        if (resetsPose)
        {
            copy.ResetLocalPose();
        }

        holder.Send(message, index);
        return holder;
    }

    private SceneObject? InHand(Template model, int itemID)
    {
        var figure = TemplateAt(getDefaultModelPath(itemID))?.Copy();
        if (figure != null)
        {
            Place(model, figure.Child(WeaponHand) ?? figure, "equipment").ResetLocalPose();
        }

        return figure;
    }

    // Holder and model are parked as one, so a reused object is never put under a second holder.
    private SceneObject FromPool(Template model) => GameHelper.InstantiateObject(model.Root, model, () =>
    {
        var holder = TemplateAt(parcelPathName)?.Copy();
        var copy = Place(model, holder, "Model");
        return holder ?? copy;
    });

    private IEnumerator<Wait> Announce(int itemID)
    {
        yield return Wait.Step;
        if (!HasModel(itemID))
        {
            Log.Error($"Item {itemID} has no model '{getModelPath(itemID)}'.");
        }

        s_callback?.Invoke(itemID);
    }
}
