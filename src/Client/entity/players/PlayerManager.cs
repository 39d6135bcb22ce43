namespace Qinglan;

/// <summary>Knows all players in sight. The other files of this class make and remove them, and the player's own character.</summary>
sealed partial class PlayerManager
{
    const float OutOfSight = 10000;

    public static PlayerManager Instance => One<PlayerManager>.Instance;

    public static Camera[] uiCamera = [];

    /// <summary>The other players in the order in which they appeared, and in the order of their distance from the point that was asked for
    /// last.</summary>
    public readonly List<CharacterPlayerOther> player_other_list = [], player_other_nearst_list = [];
    /// <summary>The players who came into sight while the map was loading.</summary>
    public readonly List<GSNotifyRoleAppear> m_kListLoginPlayerOther = [];
    /// <summary>How many other players are drawn.</summary>
    public int m_nCurrentVisiblePlayerOther;
    public bool m_refreshVisiblePeople = true, m_bRefreshAllPeopleAround;
    public string role_path = "";

    /// <summary>Whether the ceremony of two betrothed players is about to begin, and whether it is the player's own.</summary>
    public bool isMarry, isMyMarry;
    public Character? marryMen, beMarryMen;

    readonly Dictionary<int, Vector3> playerPos = [];

    public bool bAllPlayerVisible => m_nCurrentVisiblePlayerOther >= player_other_list.Count;
    public int GetPlayerOtherNum() => player_other_list.Count;

    public CharacterPlayerOther? getPlayerOther(int id)
    {
        foreach (var player in player_other_list)
            if (!player.isRoleModel && player.SGcharacter_other_property?.getSeverID() == id) return player;
        return null;
    }

    public CharacterPlayerOther? getPlayerOther(string name) => player_other_list.Find(player => player.GetProperty()?.GetName() == name);

    /// <summary>The player himself, or another one in sight.</summary>
    public Character? getPlayerOtherAndMe(int role) =>
        role == CharacterPlayer.character_property.getRoleID() && CharacterPlayer.sPlayerMe.Exists
            ? CharacterPlayer.sPlayerMe : getPlayerOther(role);

    public CharacterPetNew? getPlayerOtherPet(ulong id)
    {
        if (CharacterPlayer.sPlayerMe?.m_kPet is { } mine && mine.Is(id)) return mine;
        // PERF: called at every step of a pet, so a plain loop is used, which needs no closure.
        foreach (var player in player_other_list)
            if (player.m_kPet?.Is(id) == true) return player.m_kPet;
        return null;
    }

    public Character? getPlayerOtherFenShen(int id) => getPlayerOtherAndMe(id)?.m_kFenShen;

    public CharacterPlayerOther? RandomSelectAnOthers() =>
        player_other_list.Count == 0 ? null : player_other_list[Dice.Shared.Next(player_other_list.Count)];

    public void CreateTouchJoyStick() => VirtualJoyStickProperty.Create();

    /// <summary>Moves the pet of another player. A hidden pet is put there at once.</summary>
    public void OtherPlayerPetMove(ulong petId, int curpetPosX, int curpetPosY, int curpetPosZ, float facedirx, float facediry, float facedirz) =>
        getPlayerOtherPet(petId)?.SetMovePath(PathGrid.Center(curpetPosX, curpetPosZ));

    public void OtherPlayerFenShenMove(uint otherPlayerId, int curpetPosX, int curpetPosY, int curpetPosZ)
    {
        if (getPlayerOtherFenShen((int)otherPlayerId) is CharacterFenShen clone) clone.SetMovePath(PathGrid.Center(curpetPosX, curpetPosZ));
    }

    public void OnVisiblePlayerNumChanged(int nNum) => m_refreshVisiblePeople |= nNum != SettingManager.Instance._People_Num;

    public void RemoveAllPlayerHud()
    {
        foreach (var player in player_other_list)
        {
            player.m_hud?.RemoveHeadUI();
            player.M_fairy?.m_hud?.RemoveHeadUI();
            player.m_bHudVisible = false;
            if (player.m_kPet is not { } pet) continue;
            pet.m_hud?.RemoveHeadUI();
            pet.m_bHudVisible = false;
        }
    }

    public void AddAllPlayerHud()
    {
        foreach (var player in player_other_list)
        {
            if (player.HasBuff(BUFF_TYPE.BT_CONVOY)) player.M_fairy?.m_hud?.GenerateHeadUI(HUD_CHARACTER_TYPE.HCT_FAIRY, 0);
            else player.m_hud?.GenerateHeadUI(HUD_CHARACTER_TYPE.HCT_PLAYER, (int)player.SGcharacter_other_property!.medalID);
            player.m_bHudVisible = true;
        }
    }

    /// <summary>For scripts: moves all other players out of sight, for example for a story.</summary>
    public void RemovePlayesrPos()
    {
        foreach (var player in player_other_list)
        {
            playerPos[player.GetProperty()!.GetInstanceID()] = player.mirroPos;
            player.PutAt(new(0, 0, OutOfSight));
        }
    }

    public void ResetPlayersPos()
    {
        foreach (var player in player_other_list)
            if (playerPos.TryGetValue(player.GetProperty()!.GetInstanceID(), out var place)) player.PutAt(place);
        playerPos.Clear();
    }

    public void ClearHasBeenDamagedFlag() { }
}
