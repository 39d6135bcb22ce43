namespace Qinglan;

/// <summary>Asks about other players, and knows the one who is being looked at.</summary>
sealed class OtherPlayerInfoManager
{
    public static OtherPlayerInfoManager Instance => One<OtherPlayerInfoManager>.Instance;

    /// <summary>Of the target that the HUD shows.</summary>
    public CharacterType currCharacterType;
    public bool m_IsHideFace;

    public uint currroleId { get; set; }
    public Dictionary<eEquipPart, EquipmentStruct> EquipData { get; private set; } = [];

    public void SendAskOtherPlayerInfo(uint playerId, string name, byte type) => new GCAskOtherPlayerInfo(playerId, name, type).Send();

    /// <param name="type">Has no effect, like <paramref name="use"/>.</param>
    public void SendAskOtherPlayerInfo(uint playerId, byte type, byte use) => new GCAskOtherPlayerInfo(playerId, 0, 0, 0).Send();

    /// <summary>Asks for all his pets: only the player counts.</summary>
    public void SendAskOtherPlayerInfo(uint playerId, byte type, byte use, ushort petId) => new GCAskOtherPlayerInfo(playerId, 1, 1, 0).Send();

    public void OpenWindow(CheckOtherPlayerBaseInfo roleInfo)
    {
        currroleId = roleInfo.roleId;
        EquipData = new(roleInfo.equipData);
        // An open one would go on showing the player before him.
        UIManager.Instance.closeWindow(UiNameConst.ui_otherPlayerInfo);
        UIManager.Instance.openWindowAsy<OtherPlayerInfoView>(UiNameConst.ui_otherPlayerInfo, complete: view =>
        {
            LuaHelper.GetInstance().AddBaseLuaUIForm(view.Node);
            Gate.Send(MsgConstant.MSG_OTHER_PLAYER_SHOWEQUIPDATA, roleInfo.equipData);
            Gate.Send(MsgConstant.MSG_OTHER_PLAYER_INFO, roleInfo);
        });
    }

    /// <summary>Leads back to a player of the rankings, or to the lord of the city; nothing if another has been looked at since.</summary>
    public void ReturnTo(uint role)
    {
        if (role == currroleId && RankManager.Instance.RoleInfoShowData.TryGetValue(role, out var known)) OpenWindow(known);
    }

    public void Clear()
    {
        currroleId = 0;
        EquipData = [];
    }

    /// <summary>The lord's figure in the window of worship makes way for these windows.</summary>
    public static void ShowCityOwnerModel(bool shown) =>
        UIManager.Instance.getUIFromMemory(OtherPlayerPetView.Worship)?.GetOrNull<CityWarAdoreView>()?.ShowCityOwnerModel(shown);

    /// <summary>The figures of the team's window were hidden meanwhile.</summary>
    public static void ReleaseFigure()
    {
        NPCManager.Instance.createCamera(false);
        if (UIManager.Instance.isWindowOpen("ui_team")) Gate.Send(MsgConstant.MSG_UPDATE_TEAMMEM_LIST);
    }
}
