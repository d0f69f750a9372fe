namespace Tumbleway.Game;

/// <summary>Something is done.</summary>
public delegate void CallBack_Void();

/// <summary>A yes or no, a success or a failure.</summary>
public delegate void CallBack_Void_B(bool param);

/// <summary>A result in words, or the name of what changed.</summary>
public delegate void CallBack_Void_S(string param);

/// <summary>A success or a failure with two numbers.</summary>
public delegate void CallBack_Void_BII(bool param1, int param2, int param3);

/// <summary>Asks for a number.</summary>
public delegate int CallBack_I_Void();
