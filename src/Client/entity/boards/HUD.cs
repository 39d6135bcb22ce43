namespace Qinglan;

enum HUD_CHARACTER_TYPE { HCT_PLAYER, HCT_MONSTER, HCT_PET, HCT_BABY, HCT_FAIRY, HCT_DISTORTION, HCT_FENSHEN, HCT_XianTong }

/// <summary>The board over the head of a character. The other files of this class fill it.</summary>
[Order(200)]
sealed partial class HUD : Component
{
    const float _defaultNameHeight = 0.92f, AboveHead = 0.3f, TrunkHeight = 0.35f;
    /// <summary>Mounts tell their height in hundredths.</summary>
    const float MountUnit = 0.01f;

    HeadBoard? board;
    Character? m_kOwner;
    /// <summary>The owner wants it to be seen.</summary>
    bool is_headPanelVisible = true;
    HUD_CHARACTER_TYPE _MyHctType;
    float height;

    public float m_OwnerHeight = _defaultNameHeight;

    /// <summary>Null also after the board has been given to somebody else.</summary>
    HeadBoard? Board => board.Exists && board.Owner == this ? board : null;
    public Node? headPanel => Board?.Node;
    public Label? nameLab => Board?.nameLab;

    public override void Wake() => m_kOwner = Node.GetOrNull<Character>();

    /// <summary>The models of monsters wait for the next one.</summary>
    public override void OnDisable()
    {
        if (m_kOwner is not CharacterMonster) return;
        RemoveHeadUI();
        (is_headPanelVisible, bink) = (true, false);
    }

    public override void OnDestroy() => RemoveHeadUI();

    /// <summary>Builds the board anew.</summary>
    public void GenerateHeadUI(HUD_CHARACTER_TYPE type, int id)
    {
        RemoveHeadUI();
        m_kOwner ??= Node.GetOrNull<Character>();
        if (m_kOwner?.GetProperty() is not { } record) return;
        _MyHctType = type;
        board = Take(m_kOwner, type, record.GetInstanceID().ToString());
        if (board is null) return;
        height = BoardPool.HeightOver(Node, m_OwnerHeight);
        // A life tree reaches beyond the screen of whoever stands below it.
        if (BattltprotectLifeTree.Instance.BoardOf(record.GetInstanceID()) is not null) height = Math.Min(height, TrunkHeight);
        Fill(board, m_kOwner, record);
        health = -1;
        if (Flag is not null) EDispatcher.GetInstance().updateCityWarFlags += ShowFlagGuild;
    }

    public void RemoveHeadUI()
    {
        if (Flag is not null) EDispatcher.GetInstance().updateCityWarFlags -= ShowFlagGuild;
        if (Board is { } old) BoardPool.Return(old);
        board = null;
    }

    /// <summary>Only his team sees whoever hides.</summary>
    public void SetNameShow(bool shown) => is_headPanelVisible = shown && (m_kOwner is not { } owner || owner is CharacterPlayer
        || !owner.HasBuff(BUFF_TYPE.BT_HIDING) || CharacterPlayer.character_property.BInSameTeam(owner));

    /// <summary>For figures that have no point of their own for it.</summary>
    public void SetNameHeight(float height) => m_OwnerHeight = height;

    public void SetMonsterNameHeight()
    {
        if (m_kOwner is not CharacterPlayer && m_kOwner?.getTagPoint(Global.bind_v_mantle) is { } point)
            height = m_OwnerHeight = point.WorldPosition.Y - Node.WorldPosition.Y + AboveHead;
    }

    public override void LateUpdate()
    {
        if (Board is not { } board) return;
        if (!is_headPanelVisible)
        {
            if (board.Node.Active) board.Node.Active = false;
            return;
        }
        float above = m_kOwner!.m_mount is { Exists: true, Hight: > 0 } ridden ? ridden.Hight * MountUnit : height;
        board.Follow(Node.WorldPosition + new Vector3(0, above, 0));
        NameSpacing.Add(board, Rank);
        ShowHealth(board);
        nameColorBink2();
    }

    NameRank Rank => m_kOwner switch
    {
        CharacterPlayer => NameRank.Player,
        _ when m_kOwner == BattleManager.Instance.Skill_Target_Flag?.target => NameRank.Target,
        ICompanion => NameRank.Companion,
        CharacterMonster => NameRank.Monster,
        _ => NameRank.Person,
    };

    /// <summary>The names of players and their companions go with one setting, those of monsters with another. The player's
    /// own name always stays.</summary>
    HeadBoard? Take(Character owner, HUD_CHARACTER_TYPE type, string id)
    {
        if (owner.character_type is CharacterType.CT_PLAYER or CharacterType.CT_XianTong) return BoardPool.Take(this, id);
        return type is HUD_CHARACTER_TYPE.HCT_MONSTER or HUD_CHARACTER_TYPE.HCT_DISTORTION
            ? BoardPool.Take(this, id, "Monsters", "m", 7)
            : BoardPool.Take(this, id, "RolesAndPets", "rps", 6);
    }
}
