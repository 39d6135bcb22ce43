namespace Qinglan;

/// <summary>Asks the server for data of other players, and keeps the player whose data are shown.</summary>
sealed class OtherPlayerInfoManager
{
    public static OtherPlayerInfoManager Instance => One<OtherPlayerInfoManager>.Instance;

    /// <summary>The type of the figure that was last shown as the target on the main screen.</summary>
    public CharacterType currCharacterType;
    public bool m_IsHideFace;

    public uint currroleId { get; set; }
    public Dictionary<eEquipPart, EquipmentStruct> EquipData { get; private set; } = [];

    public void SendAskOtherPlayerInfo(uint playerId, string name, byte type) => new GCAskOtherPlayerInfo(playerId, name, type).Send();

    /// <param name="type">Ignored, like <paramref name="use"/>.</param>
    public void SendAskOtherPlayerInfo(uint playerId, byte type, byte use) => new GCAskOtherPlayerInfo(playerId, 0, 0, 0).Send();

    /// <summary>Asks for all pets of a player. The other parameters are ignored.</summary>
    public void SendAskOtherPlayerInfo(uint playerId, byte type, byte use, ushort petId) => new GCAskOtherPlayerInfo(playerId, 1, 1, 0).Send();

    public void OpenWindow(CheckOtherPlayerBaseInfo roleInfo)
    {
        currroleId = roleInfo.roleId;
        EquipData = new(roleInfo.equipData);
        // An open window would go on showing the player who was inspected before.
        UIManager.Instance.closeWindow(UiNameConst.ui_otherPlayerInfo);
        UIManager.Instance.openWindowAsy<OtherPlayerInfoView>(UiNameConst.ui_otherPlayerInfo, complete: view =>
        {
            LuaHelper.GetInstance().AddBaseLuaUIForm(view.Node);
            Gate.Send(MsgConstant.MSG_OTHER_PLAYER_SHOWEQUIPDATA, roleInfo.equipData);
            Gate.Send(MsgConstant.MSG_OTHER_PLAYER_INFO, roleInfo);
        });
    }

    /// <summary>Opens the window about a player again after the one about his pet or his skills. Nothing happens if another player was inspected
    /// since, or if the role is 0, as for a player who was not inspected from a ranking.</summary>
    public void ReturnTo(uint role)
    {
        if (role == currroleId && RankManager.Instance.RoleInfoShowData.TryGetValue(role, out var known)) OpenWindow(known);
    }

    public void Clear()
    {
        currroleId = 0;
        EquipData = [];
    }

    /// <summary>Shows or hides the lord's figure in the window of worship. It must be hidden while the windows about a player are open above
    /// it.</summary>
    public static void ShowCityOwnerModel(bool shown) =>
        UIManager.Instance.getUIFromMemory(OtherPlayerPetView.Worship)?.GetOrNull<CityWarAdoreView>()?.ShowCityOwnerModel(shown);

    /// <summary>Called when the window about another player or his pet closes: the team's window draws its figures again, which were
    /// hidden.</summary>
    public static void ReleaseFigure()
    {
        NPCManager.Instance.createCamera(false);
        if (UIManager.Instance.isWindowOpen("ui_team")) Gate.Send(MsgConstant.MSG_UPDATE_TEAMMEM_LIST);
    }
}
