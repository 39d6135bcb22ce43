namespace Qinglan;

// Decides when a figure is drawn. Only a limited number of other players is drawn at once, and no monsters behind the camera. Each figure checks this
// only every few frames, and not all of them in the same frame.
partial class RenderProperty
{
    const float Masked = 0.5f, BoardDistance = 9;

    int m_randshowframe, m_cntFrame;
    /// <summary>Whether the figure has taken its place in the crowd. It does so anew each time it comes from a pool.</summary>
    bool begun;

    /// <summary>Whether all players are drawn, as on maps where everybody counts.</summary>
    static bool AllShown => Global.InMapType(MapCate.Arena) || Global.InMapType(MapCate.Dungeon) || Global.InMapType(MapCate.LifeTree)
        || Global.InMapType(MapCate.Single);

    public override void Start()
    {
        if (begun) return;
        (begun, m_cntFrame, m_randshowframe) = (true, 0, Dice.Shared.Next(10, 20));
        if (m_kOwner is not { } owner) return;
        // On battle maps everybody is drawn at once, except for companions, which are drawn together with their master.
        if (Global.isInBattleMap() && LeaderOf(owner) == owner)
        {
            if (!owner.m_bVisible) ShowGameObj();
            if (!owner.m_bHudVisible) ShowName();
            return;
        }
        switch (owner.character_type)
        {
            case CharacterType.CT_PLAYEROTHER when !AllShown:
                m_randshowframe = Dice.Shared.Next(7, 10);
                bool room = PlayerManager.Instance.m_nCurrentVisiblePlayerOther < SettingManager.Instance._People_Num;
                if (room) PlayerManager.Instance.m_nCurrentVisiblePlayerOther++;
                Show(room);
                break;
            case CharacterType.CT_MONSTER:
                m_randshowframe = 15;
                break;
            case CharacterType.CT_PET or CharacterType.CT_FENSHEN or CharacterType.CT_FAIRY or CharacterType.CT_DISTORTION:
                m_randshowframe = Dice.Shared.Next(8, 15);
                if (!LeaderOf(owner).IsSeen) HideGameObj();
                break;
        }
    }

    public override void Update()
    {
        Start();
        if (MainLogic.sMainLogic is not { isInGame: true }) return;
        SetCharacterAlpha();
        if (m_kOwner is not { } owner || m_cntFrame++ < m_randshowframe || _hm == HideMode.HM_Follower) return;
        if (CharacterPlayer.sPlayerMe is not { } player || !player.Exists) return;
        m_cntFrame = 0;
        float distance = Vector3.Distance(player.Position, Node.WorldPosition);
        if (owner.character_type == CharacterType.CT_PLAYEROTHER)
        {
            if (!AllShown || owner.HasBuff(BUFF_TYPE.BT_CONVOY))
            {
                CheckPeopleNumAndSet(distance);
                HudControl(distance);
            }
            else if (!owner.m_bHudVisible) BuildBoard(owner);
        }
        else if (owner.character_type == CharacterType.CT_MONSTER)
        {
            bool seen = !IsBehindCamera(player);
            if (seen != owner.m_bVisible) Show(seen);
            if (seen) HudControl(distance);
        }
    }

    /// <summary>Shows the character half transparent behind painted things, and while he is hiding and his friends still see him.</summary>
    public void SetCharacterAlpha()
    {
        if (m_kOwner is not { } owner || isCloneObj) return;
        var leader = LeaderOf(owner);
        bool faint = !leader.IsVeiled && leader.HasBuff(BUFF_TYPE.BT_HIDING) || AStarAlgorithm.GetInstance().IsPositionMaskAble(owner.mirroPos);
        ChangeMateriaAlpha(faint ? Masked : 1);
    }

    /// <summary>The character with whom this one is shown or hidden: the master of a companion, the player in a cart or a beast, or the character
    /// itself.</summary>
    static Character LeaderOf(Character owner) => owner switch
    {
        ICompanion { Master: { } master } => master,
        Carrier { owner: { } rider } => rider,
        _ => owner,
    };

    public void HudControl(float distance)
    {
        if (distance < BoardDistance && m_kOwner is { m_bHudVisible: false }) ShowName();
    }

    public void ShowName()
    {
        if (m_kOwner is not { } owner) return;
        var settings = SettingManager.Instance;
        bool wanted = owner is CharacterPlayerOther
            ? settings._Player_Name_Show && !owner.HasBuff(BUFF_TYPE.BT_CONVOY)
            : owner is CharacterMonster && settings._Monster_Name_Show;
        if (wanted) BuildBoard(owner);
    }

    /// <summary>Hides the player if too many are drawn, or shows him if there is room. In a full crowd distant players make room for near
    /// ones.</summary>
    public void CheckPeopleNumAndSet(float distance)
    {
        var players = PlayerManager.Instance;
        int room = SettingManager.Instance._People_Num - players.m_nCurrentVisiblePlayerOther;
        bool drawn = m_kOwner!.m_bVisible;
        if (drawn && (room < 0 || room == 0 && distance > Global.ClientViewRange && !players.bAllPlayerVisible))
        {
            HideGameObj();
            players.m_nCurrentVisiblePlayerOther--;
        }
        else if (!drawn && room > 0)
        {
            ShowGameObj();
            players.m_nCurrentVisiblePlayerOther++;
        }
    }

    static void BuildBoard(Character owner)
    {
        if (owner.GetProperty() is CharacterOtherProperty player) owner.m_hud?.GenerateHeadUI(HUD_CHARACTER_TYPE.HCT_PLAYER, (int)player.medalID);
        else owner.m_hud?.GenerateHeadUI(HUD_CHARACTER_TYPE.HCT_MONSTER, 0);
        owner.m_bHudVisible = true;
        if (!owner.IsSeen) owner.m_hud?.SetNameShow(false);
    }

    bool IsBehindCamera(CharacterPlayer player)
    {
        if (!Global.camera.Exists) return false;
        var camera = Global.camera.Node.WorldPosition;
        Vector3 toPlayer = player.Position - camera, toOwner = Node.WorldPosition - camera;
        return toPlayer.X * toOwner.X + toPlayer.Z * toOwner.Z < 0;
    }
}
