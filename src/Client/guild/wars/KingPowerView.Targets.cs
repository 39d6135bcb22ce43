/*
 * Lets the castellan pick the target of an edict. Begin opens the panel through LeftSelectList,
 * which shows one of two columns of lists; a toggle or the answer to a search then fills the grid
 * through ShowList. A tap on a row stores the player's ID in _selectRole and opens the
 * confirmation panel of the edict in _ClickType. OnClick_Confirm sends both to the server, so
 * _ClickType must be set before a row is tapped.
 */
using static Qinglan.EDroitType;

namespace Qinglan;

// The panel in which the castellan chooses the player on whom he uses an edict.
partial class KingPowerView
{
    /// <summary>
    /// MAX_CHAT limits the width of a searched name. LIST_NUM is the number of the first list in
    /// the second column: 0 to 2 belong to the first column, 3 and up to the second.
    /// </summary>
    const int MAX_CHAT = 12, LIST_NUM = 3;

    [Child("selectPlayer")] Node selectPanel = null!;
    [Child("selectPlayer/left/one")] Node one = null!;
    [Child("selectPlayer/left/two")] Node two = null!;
    [Child("selectPlayer/list/temp")] Node tempPre = null!;
    [Child("selectPlayer/list/Grid")] Node gridTransform = null!;
    [Child("selectPlayer/find/input")] TextInput _inputLabel = null!;
    /// <summary>
    /// The confirmation panel last chosen by SelectPlayer, and below it the role ID that goes out
    /// with the edict.
    /// </summary>
    Node? _selEDroitTypePanel;
    int _selectRole;

    public void Submit() => _inputLabel.Text = GuildTexts.CutToWidth(_inputLabel.Text, MAX_CHAT);

    /// <summary>
    /// Expects the players found to be in SearchListVo already. It turns on the result toggle of
    /// the column that LeftSelectList has opened for the current edict, so both must choose the
    /// column by the same rule.
    /// </summary>
    public void SearchResult()
    {
        if (CityWarManager.Instance.SearchListVo.Count == 0)
        {
            ViewHelper.DisplayMessageLanguage("没有搜到该玩家！");
            return;
        }
        (_ClickType == eDT_SHEMIAN ? one : two).Get<Toggle>("searchResult").On = true;
        ShowSearchList();
    }

    void InitSelectPanel()
    {
        // Except for the search result, the name of a toggle is the number of its list, as
        // SelectIndex expects it.
        foreach (var toggle in one.Children.Concat(two.Children))
            RegistUIButton(toggle, toggle.Name == "searchResult" ? _ => ShowSearchList() : _ => SelectIndex(toggle.Number()));
        selectPanel.Find("mask").Events.Click = _ => selectPanel.Active = false;
        RegistUIButton("selectPlayer/close", () => selectPanel.Active = false);
        RegistUIButton("selectPlayer/find/btn", AskSearchPlayer);
        _inputLabel.Submitted = _ => AskSearchPlayer();
    }

    /// <param name="active">True to offer friends, members of the guild and recent contacts; false to offer enemies, the black list and players
    /// nearby.</param>
    void LeftSelectList(bool active)
    {
        (selectPanel.Active, one.Active, two.Active) = (true, active, !active);
        int first = active ? 0 : LIST_NUM;
        (active ? one : two).Get<Toggle>($"{first}").On = true;
        SelectIndex(first);
    }

    /// <summary>
    /// Fills the grid from one source. Members of the guild are offered only while online and
    /// without the player himself; any number above 4 means the players nearby.
    /// </summary>
    void SelectIndex(int index)
    {
        var friends = FriendManager.Instance;
        string own = CharacterPlayer.character_property.getNickName();
        ShowList(index switch
        {
            0 => friends.MyFriendList,
            1 => GuildManager.Instance.MbList.Where(member => member.IsOnline && member.Name != own).Select(member => member.ToContact()),
            2 => friends.MyRecentChatList,
            3 => friends.MyEnemyList,
            4 => friends.MyBlackList,
            _ => PlayerManager.Instance.player_other_list.Select(other => other.GetProperty()).OfType<CharacterOtherProperty>().Select(ContactOf),
        });
    }

    static FriendVo ContactOf(CharacterOtherProperty other) => new()
    {
        RoleId = other.getSeverID(), Name = other.getNickName() ?? "", Level = other.getLevel(), Career = other.career, Sex = (eUseSex)other.sex,
        curUsedTitleID = other.curUsedTitleID, curUsedTitleKuangID = other.curUsedTitleKuangID,
    };

    void ShowSearchList() => ShowList(CityWarManager.Instance.SearchListVo);

    void ShowList(IEnumerable<ContactVo> people)
    {
        // Copied once, because some sources are lazy queries: the note for an empty list and the
        // rows then come from the same result.
        List<ContactVo> listed = [.. people];
        selectPanel.Find("empty").Active = listed.Count == 0;
        ViewHelper.FormatTemplate(tempPre, gridTransform, listed, (ContactVo person, Node row) =>
        {
            row.Get<PlayerHead>("Sprite_Head").Show(person.Career, person.Sex, 0, person.curUsedTitleID, person.curUsedTitleKuangID);
            row.SetLabel("name", person.Name);
            row.SetLabel("level", $"{person.Level}级");
            row.Find("select").Active = false;
            row.Events.Click = _ => SelectPlayer(row, person);
        });
    }

    void SelectPlayer(Node row, ContactVo person)
    {
        _selectRole = person.RoleId;
        // Marks the tapped row and clears the mark on the others, so one row at most is selected.
        foreach (var other in gridTransform.Children) other.Find("select").Active = other == row;
        // The panel's node has the edict's key in lower case, so eDT_JINYAN leads to "jinyan".
        if (_ClickType is eDT_SHEMIAN or eDT_JINYAN or eDT_JIYA)
            _selEDroitTypePanel = F(Array.Find(edicts, edict => edict.Type == _ClickType).Key.ToLowerInvariant());
        if (_selEDroitTypePanel is not { } panel) return;
        panel.Active = true;
        panel.SetLabel("inputBg/name", person.Name);
        // The handlers are set anew on each selection, as the panel depends on the edict.
        panel.Find("sure").Events.Click = _ => OnClick_Confirm(panel);
        panel.Find("cancel").Events.Click = _ => panel.Active = false;
    }

    void OnClick_Confirm(Node panel)
    {
        // Written as a negated comparison on purpose of null: without character_asset the
        // comparison is false, so the price counts as not affordable and nothing is sent.
        if (_ClickType == eDT_JIYA && !(CharacterPlayer.character_asset?.Crystal >= GuildWarRules.ArrestPrice))
        {
            ViewHelper.DisplayMessageLanguage("元宝不足");
            return;
        }
        new GCUseSpecialDroit(_ClickType, _selectRole).Send();
        panel.Active = selectPanel.Active = false;
    }

    void AskSearchPlayer()
    {
        // Cuts the name first, so that the checks and the request below work on the same text.
        Submit();
        if (_inputLabel.Text.Length == 0) ViewHelper.DisplayMessageLanguage("玩家名不能为空");
        else if (_inputLabel.Text == CharacterPlayer.character_property.getNickName()) ViewHelper.DisplayMessageLanguage("不能搜索自己");
        else new ReqSearchFriend(_inputLabel.Text, PlayerSearch.ByCastellan).Send();
    }
}
