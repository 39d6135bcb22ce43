namespace Qinglan;

// The player's clone comes out and goes back.
partial class FenShenManager
{
    /// <summary>The state in which a clone is with its master.</summary>
    public const byte Out = 2;

    /// <summary>By the state: called back, fallen, out.</summary>
    static readonly string[] news = ["eFenShen_Put_Back_Succeed", "eFenShen_Dead", "eFenShen_Put_Out_Succeed"];

    public int fenshenState;
    public bool fenshenIsOutOrBack;

    /// <summary>The player is asked before it goes back; it comes out only where there is room beside him.</summary>
    public void RequestFenShenOutOrBack()
    {
        var cell = new Global.MoveGrid();
        if (fenshenIsOutOrBack) UIManager.Instance.OpenUIView("isOrNotFenShen", true, null);
        else if (CharacterPlayer.sPlayerMe is { } me && AStarAlgorithm.GetInstance().GamePointRandCanPassServerPointNeibor(me.mirroPos, ref cell))
            LuaAction.sendAction(CloneActions.LetOut, 0, 0);
    }

    public void RefreshFenShenOutOrBack(int posZ, int posX)
    {
        if (CharacterPlayer.sPlayerMe is not { } me || CharacterPlayer.character_property.GetFenShenZhuanShengLv() < 1) return;
        // It is told again on every map that it comes to with its master.
        if (fenshenState == Out) ViewHelper.DisplayRoutine(LanguageManager.GetText(news[Out]));
        else if (news.ElementAtOrDefault(fenshenState) is { } text) ViewHelper.DisplayMessageLanguage(text);
        if (fenshenIsOutOrBack) me.CreateFenShen(me.fsv.fenshen_property, PathGrid.Center(posX, posZ));
        else me.DestroyFenShen();
        ShowClone();
        TellWindow(MsgConstant.MSG_REFRESH_OUT_BACK_BUTTON);
    }

    public void ShowClone()
    {
        isChangeHp = isChangeMp = fenshenIsOutOrBack;
        RefreshHud();
    }

    public static void RefreshHud()
    {
        if (MainView.mainView.Exists) MainView.mainView.SetFenShenInfo();
    }
}
