namespace Qinglan;

enum HUD_CHARACTER_TYPE { HCT_PLAYER, HCT_MONSTER, HCT_PET, HCT_BABY, HCT_FAIRY, HCT_DISTORTION, HCT_FENSHEN, HCT_XianTong }

/// <summary>The board over the head of a character. The other files of this class fill it.</summary>
[Order(200)]
sealed partial class HUD : Component
{
    const float _defaultNameHeight = 0.92f, AboveHead = 0.3f, TrunkHeight = 0.35f;
    /// <summary>The unit in which the height of mounts is given.</summary>
    const float MountUnit = 0.01f;

    HeadBoard? board;
    Character? m_kOwner;
    /// <summary>Whether the owner wants the board to be seen.</summary>
    bool is_headPanelVisible = true;
    HUD_CHARACTER_TYPE _MyHctType;
    float height;

    public float m_OwnerHeight = _defaultNameHeight;

    /// <summary>The character's board. Null if there is none, or if it has been given to somebody else.</summary>
    HeadBoard? Board => board.Exists && board.Owner == this ? board : null;
    public Node? headPanel => Board?.Node;
    public Label? nameLab => Board?.nameLab;

    public override void Wake() => m_kOwner = Node.GetOrNull<Character>();

    /// <summary>The figure of a monster is used again for another monster, so the board is given back.</summary>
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
        // The top of a life tree lies beyond the screen for players who stand below it, so its name is put lower.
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

    /// <summary>Shows or hides the name. If the character hides, only his own team still sees it.</summary>
    public void SetNameShow(bool shown) => is_headPanelVisible = shown && (m_kOwner is not { } owner || owner is CharacterPlayer
        || !owner.HasBuff(BUFF_TYPE.BT_HIDING) || CharacterPlayer.character_property.BInSameTeam(owner));

    /// <summary>Sets the height of the name, for figures that have no point for it.</summary>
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

    /// <summary>Takes a board from the pool. One setting hides the names of players and their companions, another one those of monsters and of
    /// players in the shape of a beast. The player's own name and those of child companions are always shown.</summary>
    HeadBoard? Take(Character owner, HUD_CHARACTER_TYPE type, string id)
    {
        if (owner.character_type is CharacterType.CT_PLAYER or CharacterType.CT_XianTong) return BoardPool.Take(this, id);
        return type is HUD_CHARACTER_TYPE.HCT_MONSTER or HUD_CHARACTER_TYPE.HCT_DISTORTION
            ? BoardPool.Take(this, id, "Monsters", "m", 7)
            : BoardPool.Take(this, id, "RolesAndPets", "rps", 6);
    }
}
