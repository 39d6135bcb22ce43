namespace Qinglan;

/// <summary>The row of the team that was clicked: the player's own, or that of another member. For the latter it matters whether the player is the
/// leader.</summary>
enum TEAM_SHOW { Me, MeLeader, MeNotLeader }

/// <summary>The menu about the player in <see cref="FriendManager.SelectWhisperOpt"/>. Its buttons depend on his relation to the player. The menu
/// hangs down from the position of its node.</summary>
sealed class PlayerCheckView : UIBase
{
    public const string Ignore = "加入黑名单", Unignore = "移除黑名单";
    const string TemplatePath = "UI/Prefab/main_ui/playerCheck";
    const int HomeLevel = 90, RowHeight = 70, HeaderHeight = 148, OwnHeight = 228;
    /// <summary>The scale of the menu. The sizes above are meant for a touch screen.</summary>
    const float Scale = 0.72f;

    /// <summary>The menu that is open; null if there is none.</summary>
    public static PlayerCheckView? _playerCheckView;

    [Child("bg")] Widget background = null!;
    [Child("Btns")] Node buttons = null!;
    [Child("teamBtn")] Node ownButtons = null!;

    public WhisperVo? vo { get; private set; }

    public static PlayerCheckView? Make(Node parent)
    {
        var menu = BundleMemManager.Instance.getTemplateByName(TemplatePath)?.Create(parent);
        menu?.Name = "playerCheck";
        return menu?.Get<PlayerCheckView>();
    }

    public override void Wake() => Node.LocalScale = new(Scale);
    public override void OnEnable() => _playerCheckView = this;

    public override void OnDisable()
    {
        if (_playerCheckView == this) _playerCheckView = null;
    }

    public void Init()
    {
        var friends = FriendManager.Instance;
        if ((vo = friends.SelectWhisperOpt) is null) return;
        var decorations = ZhuangBanManager.Instance;
        (F<Label>("Info/tips_Name").Text, F<Label>("Info/tips_Level").Text) = (vo.Name, $"{vo.Level}");
        F<Image>("Info/Sprite_Head").Sprite = decorations.SetCurrentTitleIcon(vo.curUsedTitleID, vo.Career, vo.Sex);
        decorations.SetCurrentTitleKuangIcon(F<Image>("Info/Sprite_Head/titleKuang"), vo.curUsedTitleKuangID);
        F<Image>("Info/zhiye").Sprite = ViewHelper.GetMenPaiIcon(vo.Career) ?? "";
        ActiveShow(true);

        var (isFriend, ignored) = (friends.CheckIsMyFriend(vo.Name), friends.CheckIsMyBlack(vo.Name));
        buttons.Get<Label>("blackList/Label").Text = ignored ? Unignore : Ignore;
        Offer(isFriend, "deleteFriend");
        Offer(isFriend && GuildManager.Instance.FindMemberVoById((uint)vo.RoleId) is null, "btnInviteFriendInToGangs");
        Offer(!isFriend && !ignored, "addFriend");
        Offer(friends.CheckIsMyEnemy(vo.Name), "deleteEnemy");
        Offer(vo.Level >= HomeLevel, "JoinHome");
        if (PlayerManager.Instance.getPlayerOther(vo.RoleId) is { } other) buttons.Get<Label>("mountson/Label").Text = RideWords(other);
        SetBgHight();
    }

    public void TeamShowTip(TEAM_SHOW kind)
    {
        if (kind == TEAM_SHOW.Me)
        {
            ActiveShow(false);
            background.Size = background.Size with { Y = OwnHeight };
            return;
        }
        Offer(kind == TEAM_SHOW.MeLeader, "moveLeader", "moveTeam");
        Offer(false, "inviteTeam", "mountson");
        SetBgHight();
    }

    /// <summary>Hides the parts that are not needed in the window that contains the menu.</summary>
    public void SelectPage(string window)
    {
        if (window == TalkManager.Window) Offer(false, "mountson");
        if (window == "ui_rank") F("Info/tips_Level").Active = false;
    }

    public void ShowOrHideTips(bool visible) => Active = visible;
    public void ActiveShow(bool visible) => (buttons.Active, ownButtons.Active) = (visible, !visible);

    public void SetBgHight() =>
        background.Size = background.Size with { Y = (buttons.Children.Count(button => button.Active) + 1) / 2 * RowHeight + HeaderHeight };

    /// <summary>Whether the two players ride together, on the mount of either of them.</summary>
    public static bool RidesWith(Character other) => CharacterPlayer.sPlayerMe is { mountId: not -1, m_mountRideId: [var owner, var guest, ..] } me
        && new[] { owner, guest }.Order().SequenceEqual(new[] { RoleOf(me), RoleOf(other) }.Order());

    static uint RoleOf(Character rider) => (uint)(rider.GetProperty()?.GetInstanceID() ?? 0);

    static string RideWords(Character other) => RidesWith(other) ? "取消共乘"
        : CharacterPlayer.sPlayerMe is { mountId: -1 } && other.MSState is MountState.MS_DOUBLE or MountState.MS_1 ? "申请共乘" : "邀请共乘";

    void Offer(bool shown, params string[] names)
    {
        foreach (string name in names) buttons.Find(name).Active = shown;
    }
}
