using static Qinglan.MsgConstant;

namespace Qinglan;

// Items that one player gives to another. The server's messages about them are read in ItemScriptMessages.cs.
partial class BagManager
{
    /// <summary>True while the gift window is open for giving flowers.</summary>
    public bool isFlowerOrMiJi;
    /// <summary>The numbers of the server's last message: first the occasion, then two whose meaning depends on it.</summary>
    public uint Bgu32Param2, Bgu32Param3, Bgu32Param4;
    public string BgotherPlayerName = "";
    /// <summary>The book for which the gift window was last opened. It is kept here because the server may announce another gift meanwhile.</summary>
    public uint GivenBook;
    /// <summary>The player who was last chosen for a gift, and the tab on show: friends, members of the guild, or players nearby.</summary>
    public uint zsPlayerId;
    public Table currentTable;

    /// <summary>Shows what the server's last message tells. If the player is just choosing a friend for flowers, a new gift only opens that choice
    /// again.</summary>
    public void ShowZSFitemInfo()
    {
        const uint gift = 1, thanks = 2, exercise = 3;
        if (Bgu32Param2 == thanks) TipThanksView.Setldvo(thanks, Bgu32Param3, BgotherPlayerName);
        else if (isFlowerOrMiJi) ChooseForFlowers();
        else if (Bgu32Param2 == gift) OpenGiftWindow(MSG_SHOW_ZSFITEMINF);
        else if (Bgu32Param2 == exercise) PlayActionXL();
    }

    public void ChooseForFlowers()
    {
        isFlowerOrMiJi = true;
        OpenGiftWindow(MSG_OPEN_GIVE_WND);
    }

    /// <summary>Opens the gift window with the gift that the player has received.</summary>
    public void OpenHuiKuiUI() => OpenGiftWindow(MSG_OPEN_HUIKUI);

    /// <summary>Begins the exercise that a secret book allows.</summary>
    public void PlayActionXL()
    {
        const float seconds = 7.3f;
        CharacterPlayer.sPlayerMe?.GetAI()?.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_XIULIAN, [seconds, (int)Bgu32Param4]);
    }

    /// <summary>Tells the server that the exercise is done.</summary>
    public void AskLuaId() => LuaAction.sendAction(Bgu32Param4, Bgu32Param3, 0);

    /// <summary>Opens the gift window, even over the bag window from which the player has just used the gift.</summary>
    static void OpenGiftWindow(int notification)
    {
        UIManager.canOpenWindow = true;
        UIManager.Instance.openWindowAsy<ShopZSFitemView>(ShopZSFitemView.Window, complete: _ => Gate.Send(notification));
    }
}
