namespace Qinglan;

// Summoning the player's clone and calling it back.
partial class FenShenManager
{
    /// <summary>The state of a clone that has been summoned and is with its master.</summary>
    public const byte Out = 2;

    /// <summary>The messages for the clone's states, in the order of their numbers: called back, fallen, summoned.</summary>
    static readonly string[] news = ["eFenShen_Put_Back_Succeed", "eFenShen_Dead", "eFenShen_Put_Out_Succeed"];

    public int fenshenState;
    public bool fenshenIsOutOrBack;

    /// <summary>Asks the player before the clone is called back. The clone can be summoned only if there is a free cell beside the player.</summary>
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
        // The server also reports this state at the login, and when a fallen clone has recovered. So the message appears only at the side of the
        // screen.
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
