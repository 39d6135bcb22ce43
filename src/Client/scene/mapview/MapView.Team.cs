namespace Qinglan;

// Further marks on the map: the members of the player's team, and the flag of the guild war.
partial class MapView
{
    const string Markers = "map/miniMap/mapScrollView/Texture/";
    const int BesideFlag = 30;

    readonly List<Node> m_teamPlayer = [];

    public void FindTeamPlayerPre()
    {
        for (int i = 0; i < TeamRules.Size; i++)
            if (Node.FindOrNull($"{Markers}TeamPlayer{i}") is { } marker)
            {
                marker.Active = false;
                m_teamPlayer.Add(marker);
            }
    }

    /// <summary>Marks the members of the team who are in the player's map.</summary>
    public void TeamPlayerPos()
    {
        var property = MessageManager.Instance.my_property;
        foreach (var marker in m_teamPlayer) marker.Active = false;
        var places = S2C_429.Places;
        var members = TeamManager.Instance.TeamMemList;
        for (int i = 0; i < Math.Min(members.Count, m_teamPlayer.Count); i++)
        {
            if (members[i].roleID == property.getRoleID() || !members[i].onLineState || !places.TryGetValue(members[i].roleID, out var at)
                || at.uMapID != property.getServerMapID()) continue;
            m_teamPlayer[i].LocalPosition = OnPicture(PathGrid.Center(at.nPosX, at.nPosZ));
            m_teamPlayer[i].Get<Label>("name").Text = members[i].name;
            m_teamPlayer[i].Active = true;
        }
    }

    public void InitShowFlag(bool show)
    {
        foreach (string name in (string[])["panel_guildwarmap", "panel_guildwarzhenying"])
            if (Node.FindOrNull(Markers + name) is { } flag) flag.Active = show;
    }

    public void UpdateShowGuildWarFlagPos()
    {
        var war = GuildWarManager.Instance;
        if (Node.FindOrNull(Markers + "panel_guildwarmap") is { } flag)
            flag.LocalPosition = OnPicture(PathGrid.Center(war.x, war.y)) + new Vector3(BesideFlag, BesideFlag, 0);
    }
}

/// <summary>The last known place of a team member.</summary>
readonly record struct SaveInfo(uint uMapID, uint uSceneId, int nPosX, int nPosZ);

/// <summary>A member of the team has moved.</summary>
[ServerMessage(eG2CType.S2C_BEGIN_MAKE_MSG_CLASS_429)]
sealed class S2C_429 : ServerMessage
{
    uint uRoleID;
    SaveInfo info;

    /// <summary>The last known places of the team members, by the numbers of their roles.</summary>
    public static Dictionary<uint, SaveInfo> Places => One<Dictionary<uint, SaveInfo>>.Instance;

    protected override void Read(ref FrameReader r)
    {
        uRoleID = r.U32();
        info = new(r.U32(), r.U32(), r.I32(), r.I32());
    }

    protected override void Apply()
    {
        Places[uRoleID] = info;
        if (MapView.instance is { } view && view.Exists) view.TeamPlayerPos();
    }
}
