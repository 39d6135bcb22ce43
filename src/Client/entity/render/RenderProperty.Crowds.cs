namespace Qinglan;

// When a figure is drawn: only so many other players at once, no monsters behind the camera. Each looks only every few
// frames, and not all in the same one.
partial class RenderProperty
{
    const float Masked = 0.5f, BoardDistance = 9;

    int m_randshowframe, m_cntFrame;
    /// <summary>It has taken its place in the crowd; each time anew that it comes from a pool.</summary>
    bool begun;

    /// <summary>Where everybody who is there counts, all are drawn.</summary>
    static bool AllShown => Global.InMapType(MapCate.Arena) || Global.InMapType(MapCate.Dungeon) || Global.InMapType(MapCate.LifeTree)
        || Global.InMapType(MapCate.Single);

    public override void Start()
    {
        if (begun) return;
        (begun, m_cntFrame, m_randshowframe) = (true, 0, Dice.Shared.Next(10, 20));
        if (m_kOwner is not { } owner) return;
        // On battle maps everybody is drawn at once, but a companion only with whom it follows.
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

    /// <summary>Half transparent behind painted things, and while he hides and his friends still see him.</summary>
    public void SetCharacterAlpha()
    {
        if (m_kOwner is not { } owner || isCloneObj) return;
        var leader = LeaderOf(owner);
        bool faint = !leader.IsVeiled && leader.HasBuff(BUFF_TYPE.BT_HIDING) || AStarAlgorithm.GetInstance().IsPositionMaskAble(owner.mirroPos);
        ChangeMateriaAlpha(faint ? Masked : 1);
    }

    /// <summary>Whom a companion follows, or who is shown as this cart or beast; else himself.</summary>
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

    /// <summary>Whoever is too much goes; whoever finds room comes. In a full crowd the near ones take the places of the far.</summary>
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
