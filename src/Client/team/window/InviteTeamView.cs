using System.Collections;

namespace Qinglan;

enum SearchType { None, Friend, Guild, Ground }

/// <summary>An invitation that was sent from one of the lists.</summary>
sealed record SearchVo(string name, SearchType type, uint time);

/// <summary>Friends, members of the guild and players nearby who can be invited.</summary>
sealed class InviteTeamView : UIBase
{
    public const string Window = "ui_inviteTeam";

    static readonly (Table Tab, string Button, SearchType Kind, string Empty, Func<IEnumerable<ContactVo>> People)[] pages =
    [
        (Table.Table1, "btn_friend", SearchType.Friend, "eTeam_NotHaveOnlineFriend", () => FriendManager.Instance.GetOnlineFriendList()),
        (Table.Table2, "btn_guild", SearchType.Guild, "eTeam_NotHaveOnlinGuild", () => GuildManager.Instance.GetOnlineMeberList()),
        (Table.Table3, "btn_nearby", SearchType.Ground, "eTeam_NotHaveOnlinGround", Nearby),
    ];

    readonly List<SearchVo> _searchList = [];
    /// <summary>The players who have a row. A player who logs out or goes away keeps his row, so that a click meant for him does not hit the next
    /// one.</summary>
    readonly List<ContactVo> listed = [];
    Table tab;

    [Child("list/item")] Node template = null!;
    [Child("list/grid")] Node grid = null!;
    [Child("tip")] Label tip = null!;

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        foreach (var page in pages) F($"tabs/{page.Button}").Events.Click += _ => DisplayInviteListByTabel(page.Tab);
        GuildManager.Instance.RequestGuildMember();
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Run(FollowPeople());
    }

    public override void OnOpneUI(object? args) => DisplayInviteListByTabel(args as Table? ?? Table.Table1);

    public void DisplayInviteListByTabel(Table tab)
    {
        this.tab = tab;
        listed.Clear();
        Fill();
    }

    void Fill()
    {
        if (Array.Find(pages, page => page.Tab == tab) is not { Button: not null } page) return;
        F<Toggle>($"tabs/{page.Button}").On = true;
        var people = page.People().Where(one => one.RoleId != TeamManager.MyId && !TeamManager.Instance.HasMember(one.Name)).ToList();
        for (int i = 0; i < listed.Count; i++) listed[i] = people.Find(one => one.RoleId == listed[i].RoleId) ?? listed[i];
        listed.AddRange(people.Except(listed).ToList());
        tip.Text = LanguageManager.GetText(page.Empty);
        tip.Active = listed.Count == 0;
        ViewHelper.FormatTemplate(template, grid, listed, (ContactVo one, Node row) =>
            row.Get<TeamPlatformInviteDisplay>().SetInvitePlayerInfo(one, page.Kind, _searchList, isHere: people.Contains(one)));
    }

    /// <summary>Refreshes the list each second, as players come and go, and as the guild's members arrive after the window has opened.</summary>
    IEnumerator FollowPeople()
    {
        while (true)
        {
            yield return WaitHelp.Instance.Wait(1);
            Fill();
        }
    }

    static IEnumerable<ContactVo> Nearby() =>
        from player in PlayerManager.Instance.player_other_list
        let one = player.GetProperty()
        where one is not null
        select new WhisperVo
        {
            RoleId = one.GetInstanceID(), Name = one.GetName() ?? "", Level = one.getLevel(), Fighter = one.getFightPower(),
            Career = one.getCareer(), Sex = (eUseSex)one.getSex(),
        };
}

/// <summary>The row of a player who can be invited. After a click, its button is disabled for a few seconds.</summary>
sealed class TeamPlatformInviteDisplay : Component
{
    const int WaitSeconds = 5;

    [Child("btn_invite")] Node button = null!;
    SearchVo? vo;
    List<SearchVo> sent = [];
    bool canCome;

    /// <param name="isHere">False if the player has gone away or joined the team since he was listed. His button is then disabled.</param>
    public void SetInvitePlayerInfo(ContactVo one, SearchType type, List<SearchVo> invitations, bool isHere)
    {
        (vo, sent, canCome, Active) = (new(one.Name, type, 0), invitations, isHere, true);
        Node.Get<Label>("name").Text = one.Name;
        Node.Get<Label>("powerNum").Text = one.Fighter > 0 ? $"战力 {one.Fighter}" : "";
        Node.Get<Image>("career").Sprite = ViewHelper.GetTeamIconByCareer(one.Career);
        Node.Get<PlayerHead>("icon").Show(one.Career, one.Sex, one.Level);
        button.Events.Click = _ => OnClickInvite();
        showWaitRefresh();
    }

    public override void Update() => showWaitRefresh();

    void OnClickInvite()
    {
        TeamManager.Instance.TeamInviteByName(vo!.name);
        sent.Add(vo with { time = Global.getServetTime() });
    }

    void showWaitRefresh()
    {
        sent.RemoveAll(static one => Global.getServetTime() - one.time >= WaitSeconds);
        TeamWidgets.ShowButton(button, "邀请", canCome && !Waits);
    }

    bool Waits
    {
        get
        {
            foreach (var one in sent)
                if (one.name == vo?.name && one.type == vo.type) return true;
            return false;
        }
    }
}
