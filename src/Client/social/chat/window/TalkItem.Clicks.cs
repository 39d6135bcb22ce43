/*
 * Decides what a click on a chat line, its portrait or its name does. OnClick reads the link under
 * the pointer and then chooses by the kinds of links in the whole text; system lines go through
 * FollowSystemLink, which knows more kinds. Links that need no special treatment go to
 * TalkMediator with MSG_TALK_CLICK_URL. A call for escort help takes a longer way: YaBiao keeps
 * the link in urlcontent and asks the player, the dialog's answer sends MSG_HELP, and
 * TalkItemMediator then follows the kept link.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

// Handles clicks on a line. If the line contains several kinds of links, a fixed order decides which of them handles the click.
partial class TalkItem
{
    /// <summary>
    /// The underscore at the end belongs to the prefix. Without it, a search for "[url=1" would
    /// also find links of the kinds 10 and 11.
    /// </summary>
    const string team = "[url=1_", task = "[url=2_", action = "[url=3_", daoju = "[url=4_", guild = "[url=5_", pet = "[url=6_";
    const string yabiao = "[url=7_", luaAction = "[url=8_", pursueNpc = "[url=9_", addFriend = "[url=10_", giveFlower = "[url=11_";

    /// <summary>The call for help about which the player was asked last. It is shared by all lines, since only one of them receives the
    /// answer.</summary>
    public static string? urlcontent { get; private set; }

    public override ViewMediator Register() => new TalkItemMediator(this);

    public string GetURLLinkString() => Content?.LinkAt(Input.PressedAt) ?? "";

    public override void OnClick()
    {
        string link = GetURLLinkString();
        // A link such as "10_52" gives "52". Without an underscore, as in the empty link of a
        // click beside all links, the id is null.
        string? id = link.Split('_').ElementAtOrDefault(1);
        if (IsSystem)
        {
            if (id is not null) FollowSystemLink(link, id);
            return;
        }
        if (IsOwn) TipsManager.Instance._hitSelfEquip = true;
        else TipsManager.Instance._hitOtherEquip = true;
        // Holds looks at the whole text, so this also runs for a click beside the link. The link
        // is then empty, and TalkMediator.FollowLink only closes the tips.
        if (Holds(yabiao)) YaBiao();
        else if (Holds(pet) || Holds(daoju) || Holds(team) || Holds(task) || (Holds(guild) && !IsOwn)) Gate.Send(MSG_TALK_CLICK_URL, link);
        else if (Holds(addFriend) && id is not null) FriendManager.Instance.SendAddFriendMsg(id);
    }

    public void OnClickIcon()
    {
        if (_data is not { } line) return;
        // The line is stored before the message goes out, since the handler of MSG_TALK_CLICK_HEAD
        // and the buttons of the menu read the speaker from SelectURL.
        TalkManager.Instance.SelectURL = line;
        FriendManager.Instance.SelectWhisper = ContactVo.SpeakerOf<WhisperVo>(line);
        if (line.SenderCareer != 0) Gate.Send(MSG_TALK_CLICK_HEAD);
        else ViewHelper.DisplayMessageLanguage("mystery_can_not_click");
    }

    /// <summary>Opens a menu about the speaker. The small menu only works for players in sight; for all others, the same menu opens as for a click on
    /// the portrait.</summary>
    void OnClickName()
    {
        if (_data is not { SenderCareer: not 0 } line) return;
        if (PlayerManager.Instance.getPlayerOther(line.Id) is null) OnClickIcon();
        else UIManager.Instance.getUIFromMemory(TalkManager.Window)?.Get<TalkView>().ShowSenderMenu(line);
    }

    public void YaBiao()
    {
        // The link is read now, because the pointer may have moved by the time the dialog is
        // answered. Only null means refusal; an empty link still opens the dialog.
        urlcontent = Global.isadd ? GetURLLinkString() : null;
        if (urlcontent is null) ViewHelper.DisplayMessageLanguage("convoy_canclehelp");
        else UIManager.Instance.ShowDialog(eDialogSureType.eGuildUrl, LanguageManager.GetText("convoy_gohelp"), 2,
            eDialogTime.eDialogTime_Show_Convoy_Cancle);
    }

    public void showUrl(string? link) => TalkMediator.FollowLink(link);

    bool Holds(string linkPrefix) => _data?.Content.Contains(linkPrefix) == true;

    void FollowSystemLink(string link, string id)
    {
        uint number = TalkManager.Number<uint>(id);
        if (Holds(luaAction)) LuaAction.sendAction(number, 0, 0);
        else if (Holds(pursueNpc)) WalkTo(number);
        else if (Holds(addFriend)) FriendManager.Instance.SendAddFriendMsg(id);
        else if (Holds(giveFlower)) OfferFlowers(number);
        else if (Holds(action) || Holds(daoju) || Holds(pet) || Holds(team) || Holds(guild)) Gate.Send(MSG_TALK_CLICK_URL, link);
    }

    static void WalkTo(uint npcId)
    {
        // Both checks stand before the first change, so a refused walk leaves the current task
        // running.
        if (NPCManager.Instance.getNPCByID(npcId) is not { } npc || !TaskManager.MayBeLedTo((int)npc.mapID)) return;
        BangPaiDartManager.Instance.PursueNpc(npcId);
        TaskManager.Instance.StopCurrentTask();
        TaskManager.Instance.PursueAIPathFinding((int)npc.mapID, npc.pathLocatePos);
        CharacterPlayer.sPlayerMe!.GetAI().m_kPursueState?.PursurNPC = npc;
        NPCManager.Instance.IsNpcFollow = true;
    }

    static void OfferFlowers(uint role)
    {
        if (role == CharacterPlayer.character_property.GetInstanceID())
        {
            // The window stays open here; it closes only after a request was sent.
            ViewHelper.DisplayMessageLanguage("flower_conttoself");
            return;
        }
        new GCQueryFlowerInfoReq(role).Send();
        TalkManager.Instance.CloseWindow();
    }
}

sealed class TalkItemMediator(TalkItem view) : ViewMediator<TalkItem>(view, MediatorName.TALKITEM_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new() { [MSG_HELP] = _ => View.showUrl(TalkItem.urlcontent) };
}

/// <summary>
/// Connects the dialog to the chat. The dialog type must be the one that YaBiao passes to
/// ShowDialog, or the answer never leads to MSG_HELP.
/// </summary>
sealed class EscortHelpAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All => [new(eDialogSureType.eGuildUrl, () => Gate.Send(MSG_HELP))];
}
