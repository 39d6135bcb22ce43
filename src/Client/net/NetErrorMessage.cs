using System.Reflection;

namespace Qinglan;

/// <summary>Marks the method that handles the server's answer to the given request.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
sealed class ResultOfAttribute(eC2GType request) : Attribute
{
    public int Key => (int)request;
}

/// <summary>Marks the method that handles a result code with the same meaning for all requests.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
sealed class ResultCodeAttribute(int code) : Attribute
{
    public int Key => code;
}

/// <summary>
/// The result of a request. Each feature handles its results in its own part of this class, by methods like the one below.
/// Such a method takes the result code and returns true if there is nothing more to say; otherwise the player reads the
/// text of the code:
/// <code>
/// [ResultOf(eC2GType.C2G_SaleGoods)]
/// public static bool Sold(int code)
/// {
///     if (code != Success) return false;
///     ViewHelper.DisplayMessageLanguage("msg_sell_goods_success");
///     return true;
/// }
/// </code>
/// </summary>
[ServerMessage(eG2CType.G2C_ErrorMssage)]
sealed partial class NetErrorMessage : ServerMessage
{
    public const int Success = 0, Failure = 1;
    const int Kicked = -99999834, IsDead = -99999688;

    static readonly Dictionary<int, Func<int, bool>> ofCode = Find<ResultCodeAttribute>(a => a.Key);
    static readonly Dictionary<int, Func<int, bool>> ofRequest = Find<ResultOfAttribute>(a => a.Key);
    /// <summary>Result codes for which the player reads no text, unless a method that handles the result shows one.</summary>
    static readonly HashSet<int> silent = [Success, Failure, -99999992, -99999921, -99999893, -99999674, -99999673];

    public int protocolId;
    public int errorCode;
    public uint strLength;
    public string errorMessage = "";

    /// <summary>The message that the client puts into its own queue when the server has cut the connection.</summary>
    public static byte[] ConnectionReset() => new FrameWriter(eG2CType.G2C_ErrorMssage)
        .I32((int)eC2GType.C2G_Login).I32(Kicked).U32(0).ToFrame();

    protected override void Read(ref FrameReader r)
    {
        protocolId = r.I32();
        errorCode = r.I32();
        strLength = r.U32();
        errorMessage = r.Text((int)Math.Min(strLength, int.MaxValue));
    }

    protected override void Apply()
    {
        Input.Answered((eC2GType)protocolId);
        dealErrorMessage();
    }

    /// <summary>Handles the result by its code, then by the request that it answers, and at last shows the player the text of the code.</summary>
    public void dealErrorMessage()
    {
        if (ofCode.TryGetValue(errorCode, out var byCode) && byCode(errorCode)) return;
        if (ofRequest.TryGetValue(protocolId, out var byRequest) && byRequest(errorCode)) return;
        if (!silent.Contains(errorCode)) Show(errorCode);
        if (errorCode == IsDead) CharacterPlayer.sPlayerMe?.player_ai.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_DIE);
    }

    public static bool Show(int code)
    {
        ViewHelper.DisplayMessageLanguage(code.ToString());
        return true;
    }

    static Dictionary<int, Func<int, bool>> Find<T>(Func<T, int> key) where T : Attribute =>
        (from method in typeof(NetErrorMessage).GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly)
         from mark in method.GetCustomAttributes<T>()
         select (key(mark), method.CreateDelegate<Func<int, bool>>())).ToDictionary();
}
