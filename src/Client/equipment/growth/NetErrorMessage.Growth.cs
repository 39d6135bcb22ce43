using static Qinglan.MsgConstant;

namespace Qinglan;

partial class NetErrorMessage
{
    [ResultOf(eC2GType.C2G_AskEquipStarLvUp)]
    public static bool StarRaised(int code)
    {
        AudioManager.Instance.PlayResult(succeeded: code == Success);
        return Attempted(code, AsceningStarManager.Instance.ResultEquipAsceStar, MSG_ASCENING_SUCCE_FAIL);
    }

    /// <summary>Plays the sound of a failure. A success has a message of its own.</summary>
    [ResultOf(eC2GType.c2s_803), ResultOf(eC2GType.C2G_GCRequestPetTrain), ResultOf(eC2GType.ToGSFromGC_GCRequestPetEvolve)]
    [ResultOf(eC2GType.C2G_GCPetCrasis)]
    public static bool NotImproved(int code)
    {
        if (code != Success) AudioManager.Instance.PlayResult(succeeded: false);
        return false;
    }

    [ResultOf(eC2GType.C2G_AskEquipInherit)]
    public static bool GrowthMoved(int code) =>
        Follow(code, EquipView._curTabel == Table.Table5 ? InheritManager.Instance.RefineResultCallBack : RefineEquipManager.Instance.RefreshCurPage);

    [ResultOf(eC2GType.C2G_GCAskWashEquip)]
    public static bool Refined(int code)
    {
        if (code == Success)
        {
            // This is a plain message, as a banner would cover the button that saves the result.
            ViewHelper.DisplayMessageLanguage("洗练成功");
            AudioManager.Instance.PlayUIAudio("Sound/ui/xilian");
        }
        return Follow(code, RefineEquipManager.Instance.ResultRefine);
    }

    [ResultOf(eC2GType.C2G_GCAskWashEquip_Confirm)]
    public static bool RefiningSaved(int code) => Say(code, "xilian_seve_SeveSuccess") && Follow(code, RefineEquipManager.Instance.ResultRefine);

    [ResultOf(eC2GType.C2G_GCAskWashEquip_lock)]
    public static bool RefiningLocked(int code) => Follow(code, RefineEquipManager.Instance.RefreshLockAttr);

    static bool Strengthened(int code) => Attempted(code, StrengthenEquipManager.Instance.ResultEquipStrengthen, MSG_STRENGTHEN_EFFECT);

    /// <summary>Passes the success or failure of an attempt to its manager, and then plays the effect.</summary>
    static bool Attempted(int code, Action<int> take, int effect)
    {
        if (code is not (Success or Failure)) return false;
        take(code);
        Gate.Send(effect, code);
        return true;
    }

    static bool Follow(int code, Action onSuccess)
    {
        if (code == Success) onSuccess();
        return code == Success;
    }
}
