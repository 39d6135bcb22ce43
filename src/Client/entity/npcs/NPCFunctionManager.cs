using System.Globalization;

namespace Qinglan;

/// <summary>Knows what each NPC offers besides tasks, and does it when the player chooses it. Features add what they offer:
/// <code>NPCFunctionManager.Instance.Features[456] = _ => GemTransformManager.Instance.Open();</code></summary>
sealed partial class NPCFunctionManager
{
    public const int PERSON_CONVOY_FUNCTION_ID = 403, CONVOY_SUBMIT = 404, GLORY_FIELD_ID = 405, PROPOSE_ID = 410, RESERVE_MARRY = 412,
        DIVORCE_PEACE = 413, DIVORCE_FORCE = 414, QIANGQING_MAP = 415, FUQI_TASK = 416, TEAM_CONVOY_FUNCTION_ID = 424,
        GUILD_CONVOY_FUNCTION_ID = 425, TEAM_QUMO = 445, QUICK_TEAM = 446, SELKACHENG_GOUHUO = 448, GEM_TRANSFORM = 456;
    const int LeaveJail = 402, ForgiveKills = 401, CrystalForOne = 100, RobbedWedding = 9997;
    /// <summary>Functions of this type are told apart by their feature.</summary>
    const int OfFeature = 2;

    /// <summary>The functions of each NPC in the order of the table.</summary>
    readonly Dictionary<int, List<int>> _functionOrderHash = [];
    readonly Dictionary<int, Action<npcFunction>> byType;
    npcFunction? npcfunction;
    bool listens;

    public NPCFunctionManager()
    {
        byType = new()
        {
            [1] = Prison,
            [OfFeature] = function => Features.GetValueOrDefault(function.functionid)?.Invoke(function),
            [4] = Perform,
            [6] = CountAndPerform,
            [7] = Perform,
            [8] = Perform,
            [9] = Perform,
            [11] = _ => FastOpenManager.Instance.OpenWindow(901302),
            [17] = _ => OpenAlone("ui_CangKu"),
        };
        Features[PROPOSE_ID] = _ => OpenAlone("ui_marry_propose");
        Features[QIANGQING_MAP] = _ => MessageManager.Instance.sendMessageChangeScene(RobbedWedding, true, true);
    }

    public static NPCFunctionManager Instance => One<NPCFunctionManager>.Instance;

    public Dictionary<int, npcFunction> FunctionHash { get; } = [];
    /// <summary>What features offer, by the number of the function.</summary>
    public Dictionary<int, Action<npcFunction>> Features { get; } = [];

    public void addFunctionByID(npcFunction funciton)
    {
        if (!_functionOrderHash.TryGetValue(funciton.npcId, out var ids)) _functionOrderHash[funciton.npcId] = ids = [];
        ids.Add(funciton.id);
    }

    public List<npcFunction> getFunction(int npcId) =>
        [.. _functionOrderHash.GetValueOrDefault(npcId, []).Select(id => FunctionHash[id]).Where(function => bIsFunctionShow(function.functionid))];

    /// <summary>An escort can be handed over only while there is one.</summary>
    public bool bIsFunctionShow(int functionid) => functionid != CONVOY_SUBMIT || CharacterPlayer.sPlayerMe?.HasBuff(BUFF_TYPE.BT_CONVOY) == true;

    public bool CheckIsEqualTaskId(uint id, List<int> tasks) => tasks.Contains((int)id);

    public void showFunction(npcFunction function)
    {
        npcfunction = function;
        if (byType.TryGetValue(function.type, out var show)) show(function);
    }

    /// <summary>Lets features add whole types of functions.</summary>
    public void Offer(int type, Action<npcFunction> show) => byType[type] = show;

    // ---- questions that a function asks first

    public void RegisterEvent()
    {
        if (listens) return;
        listens = true;
        EDispatcher.GetInstance().DialogSure += DialogSure;
        EDispatcher.GetInstance().DialogCancel += DialogCancel;
    }

    public void CancelEvent()
    {
        listens = false;
        EDispatcher.GetInstance().DialogSure -= DialogSure;
        EDispatcher.GetInstance().DialogCancel -= DialogCancel;
    }

    public void DialogSure(eDialogSureType type)
    {
        if (type == eDialogSureType.eFunction && npcfunction?.functionid is { } asked and (LeaveJail or ForgiveKills)) Free(asked);
    }

    public void DialogCancel(eDialogSureType type) { }

    void Free(int function)
    {
        new EmptyMsgStruct(function == LeaveJail ? eC2GType.G2C_GCOutJailReq : eC2GType.GC_GCClearPkValueReq).Send();
        CancelEvent();
    }

    void Prison(npcFunction function)
    {
        int price = CharacterPlayer.character_property.pkValue * CrystalForOne;
        if (function.functionid == LeaveJail) Free(LeaveJail);
        else if (function.functionid != ForgiveKills) return;
        else if (CharacterPlayer.character_asset?.Crystal < price) ViewHelper.DisplayMessage("水晶不足");
        else UIManager.Instance.ShowDialog(eDialogSureType.eFunction, string.Format(CultureInfo.InvariantCulture, function.param, price),
            null, eDialogTime.eDialogTime_None);
    }

    static void CountAndPerform(npcFunction function)
    {
        Perform(function);
        Global.jueqingguNumber++;
    }

    /// <summary>The server does it.</summary>
    static void Perform(npcFunction function)
    {
        if (uint.TryParse(function.param, NumberStyles.None, CultureInfo.InvariantCulture, out uint action)) LuaAction.sendAction(action, 0, 0);
        else Log.Error($"The function {function.id} has no action");
    }

    static void OpenAlone(string window) => UIManager.Instance.openWindow(window, true);
}
