namespace Tumbleway.Game;

/// <summary>A number, such as the id of the item that changed.</summary>
public delegate void CallBack_Void_I(int i);

/// <summary>Asks for a yes or no.</summary>
public delegate bool CallBack_Bool_V();

/// <summary>Makes an object for the pool.</summary>
public delegate SceneObject Callback_SceneNode_V();

/// <summary>Makes a number of the names of the shown panels.</summary>
public delegate int Callback_I_ListString(List<string> ls);

/// <summary>A level was bought.</summary>
public delegate void Callback_V_III(int itemID, int oldLevel, int newLevel);

/// <summary>Plays a rewarded video; <paramref name="callBack"/> hears whether it was watched to its end.</summary>
public delegate void PlayVideoDelegate(int pos, int itemId, int itemCount, CallBack_Void_B? callBack, CallBack_Void? adCall);

/// <summary>Something was spent.</summary>
public delegate void SendUseLog(int item, int count, int page, int objectItem, int leftCount, int levelId);

/// <summary>Whether an advert position may show a video now.</summary>
public delegate bool isHasADS(int pos);

/// <summary>Whether a language is the current one.</summary>
public delegate bool judgeLanType(Language templan);
