namespace Qinglan;

// What the main window asks of the features of this folder: their records, and the ways to their windows.

/// <summary>Somebody with whom the player talks, or may.</summary>
sealed partial class WhisperVo
{
    public int RoleId, Level;
    public string Name = "";
    public CHARACTER_CAREER Career;
    public eUseSex Sex;
    public uint TitleId, TitleKuangId;
    public bool IsOnline, isShowNotify;
}

partial class FriendManager
{
    public readonly List<WhisperVo> RecentChats = [];
    public WhisperVo? SelectWhisperOpt;
    /// <summary>What is done if the player confirms.</summary>
    public Action? WaitforOpt;
    public bool _beOpenFirend, isHadOpenFriend;

    public bool CheckIsRecord() => false;
    public void OpenWindow() => isHadOpenFriend = true;

    public void clearFriendData()
    {
        RecentChats.Clear();
        MyEnemyList.Clear();
        (SelectWhisperOpt, WaitforOpt, currentKillMeId, currentKillMeName) = (null, null, 0, "");
    }
}

sealed partial class EmailManager
{
    public static EmailManager Instance => One<EmailManager>.Instance;

    public bool CheckEmailState() => false;
    public void OpenWindow() => FastOpenManager.Open(UiNameConst.ui_email);
}

partial class JiangHuManager
{
    public readonly List<MasterDataVo> Teachers = [], Applications = [];
    public bool hasScanTask, IsShieldApply;
}

partial class MasterDataVo
{
    /// <summary>1: he has a task for the player.</summary>
    public byte u8RenWuState;
}

partial class TalkManager
{
    public EChatChanel SendType = EChatChanel.eChatChannel_World;

    public void OpenWindow() => FastOpenManager.Open("ui_chat");
    public void GetURLLink(string link) => FastOpenManager.TellNotOpen();
}

partial class TalkSendManager
{
    /// <summary>Whom quick phrases mean.</summary>
    public Character? wordTarget;
}

sealed partial class OtherPlayerInfoManager
{
    public static OtherPlayerInfoManager Instance => One<OtherPlayerInfoManager>.Instance;

    /// <summary>Of the target that is shown.</summary>
    public CharacterType currCharacterType;
    public bool m_IsHideFace;

    public void SendAskOtherPlayerInfo(int role) => FastOpenManager.Open(UiNameConst.ui_otherPlayerInfo);
}

/// <summary>The menu about another player.</summary>
sealed partial class PlayerCheckView : Component
{
    static readonly Dictionary<string, string> windows = new()
    {
        ["playerInfo"] = UiNameConst.ui_otherPlayerInfo,
        ["playerChat"] = "ui_chat",
        ["addFriend"] = UiNameConst.ui_friend,
        ["inviteTeam"] = "ui_team",
    };

    public void Init()
    {
        if (FriendManager.Instance.SelectWhisperOpt is { } other) Node.Get<Label>("name").Text = $"{other.Name}  {other.Level}级";
        foreach (var button in Node.Find("Btns").Children)
            button.Events.Click = clicked =>
            {
                Node.Active = false;
                FastOpenManager.Open(windows[clicked.Name]);
            };
    }
}
