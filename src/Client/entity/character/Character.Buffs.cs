using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

// The buffs that the server has put on a character: those that are shown, and the states that they cause.
partial class Character
{
    const float HairDelay = 0.5f;

    readonly List<BaseBuff> m_MyBuff = [];
    bool _NotUseSkillByBuff, _NotBeAttack;

    /// <summary>For scripts: the effects of buffs that are already attached to the figure. The game itself only clears this list.</summary>
    public readonly List<string> m_dirBuff_Effect = [];
    /// <summary>The states that the buffs have caused. If several buffs have caused the same state, it is in the list several times.</summary>
    public readonly List<int> m_nBuffStateList = [];
    public IReadOnlyList<BaseBuff> Buffs => m_MyBuff;
    /// <summary>Whether the character hides and is no friend of the player, who does not see it then.</summary>
    public bool IsVeiled { get; private set; }
    public bool IsSeen => m_bVisible && !IsVeiled;

    public void InitBuff()
    {
        RemoveAllBuffObject();
        if (IsVeiled) Unveil(true);
        m_nBuffStateList.Clear();
        m_dirBuff_Effect.Clear();
        (_NotUseSkillByBuff, _NotBeAttack) = (false, false);
        GreyAttack(false);
    }

    // ---- questions

    public virtual bool HasBuff(BUFF_TYPE type) => m_nBuffStateList.Contains((int)type);
    public bool HasNotBuff(BUFF_TYPE type) => !HasBuff(type);
    public bool HasAnyBuff() => m_nBuffStateList.Count > 0;
    public bool HaveHideFaceBuff() => HasBuff(BUFF_TYPE.BT_HideFace);
    public bool CanPetFollowCharacter() => !(HasBuff(BUFF_TYPE.BT_DIZZY) || HasBuff(BUFF_TYPE.BT_BINGDONG)
        || HasBuff(BUFF_TYPE.BT_DINGSHEN) || HasBuff(BUFF_TYPE.BT_FREEZE));
    public bool CanFenShenFollowCharacter() => CanPetFollowCharacter();

    public bool isHaveTheBuff(int id) => IndexOfBuff(id) >= 0;
    public bool HaveTheBuffType(BUFF_TYPE type) => GetBuffByType(type) is not null;

    public BaseBuff? GetBuffByType(BUFF_TYPE type)
    {
        foreach (var buff in m_MyBuff)
            foreach (var own in buff.m_kItem.buffType)
                if (own == type) return buff;
        return null;
    }

    /// <summary>Whether a buff of this type applies to this skill, at any level.</summary>
    public bool GetThePowerByBuffType(BUFF_TYPE type, int skillId)
    {
        foreach (var buff in m_MyBuff)
            for (int i = 0; i < Math.Min(buff.power.Length, buff.m_kItem.buffType.Length); i++)
                if (buff.m_kItem.buffType[i] == type && buff.power[i] == skillId / 100) return true;
        return false;
    }

    /// <summary>Whether buffs forbid the character to use skills. This ends only with the last of these buffs.</summary>
    public bool NotUseSkillByBuff
    {
        get => _NotUseSkillByBuff;
        set => _NotUseSkillByBuff = value || m_MyBuff.Exists(b => b.m_kItem.buffType.Any(ForbidsSkills));
    }

    /// <summary>Whether the character hides, so that the player cannot attack it. This ends only with the last buff that hides it.</summary>
    public bool NotBeAttack
    {
        get => _NotBeAttack;
        set => _NotBeAttack = value || HaveTheBuffType(BUFF_TYPE.BT_HIDING);
    }

    // ---- changes

    /// <summary>Adds a state. Carts, other shapes and figures in windows have no states.</summary>
    public void SetBuffState(BUFF_TYPE type)
    {
        if (IsPlayer || character_type is CharacterType.CT_MONSTER or CharacterType.CT_PET or CharacterType.CT_FENSHEN)
            m_nBuffStateList.Add((int)type);
    }

    public void ClearBuffState(BUFF_TYPE type)
    {
        for (int i = m_nBuffStateList.Count - 1; i >= 0; i--)
            if (m_nBuffStateList[i] == (int)type) m_nBuffStateList.RemoveAt(i);
    }

    public void AddBuff(int id, int start, int[] values, int duration)
    {
        var row = ConfigDataManager.GetInstance().getSkillBuffConfig().getSkillBuffData(id);
        if (row.id == 0)
        {
            Log.Info($"没有找到buff: {Node.Name} {id}");
            return;
        }
        foreach (var other in m_MyBuff)
            if (other.m_kItem.effectPre == row.effectPre) other.Exit();
        var buff = new BaseBuff(id, this, start, values, duration);
        if (row.show > 0) Insert(buff);
        for (int i = 0; i < row.buffType.Length; i++)
            if (row.buffType[i] != BUFF_TYPE.BT_NONE) Begin(buff, row.buffType[i], i < values.Length ? values[i] : 0);
        ThinkAgain();
        if (row.show == 1) ShowBuffs();
        if (this is CharacterPlayer) ArenaCoreView.Instance?.DisPlayBuffIconList();
    }

    public void ClearBuff(int id)
    {
        int at = IndexOfBuff(id);
        if (at < 0) return;
        var buff = m_MyBuff[at];
        buff.Exit();
        m_MyBuff.RemoveAt(at);
        foreach (var type in buff.m_kItem.buffType)
            if (type != BUFF_TYPE.BT_NONE) End(buff, type);
        ShowBuffs();
        ArenaCoreView.Instance?.DisPlayBuffIconList();
    }

    /// <summary>Removes all buffs with their effects. The states that they have caused stay.</summary>
    public void RemoveAllBuffObject()
    {
        foreach (var buff in m_MyBuff) buff.Exit();
        m_MyBuff.Clear();
    }

    public void ReCalculateBuffProperty() => GetProperty()?.fightProperty.ResetBuffData();
    public void Distortion(string model, Character c) => character_avatar?.Distortion(model, c);
    public void StopDistortion() => character_avatar?.StopDistortion();

    /// <summary>Hides the character or ends its hiding. Teammates still see a hidden character half transparent; others see nothing.</summary>
    public void HaveHideBuff(bool hide)
    {
        Node.GetOrNull<RenderProperty>()?.CalBounds();
        if (hide && CharacterPlayer.sPlayerMe?.FightPropert is { } mine && mine.m_kLockedEnemy == this) mine.SetLockedEnemy(null);
        NotBeAttack = hide;
        bool friend = this is CharacterPlayer || CharacterPlayer.character_property.BInSameTeam(this);
        // The character may have joined the player's team while it was hidden, and must then be shown again.
        if (!friend || IsVeiled) Unveil(friend || !hide);
    }

    /// <summary>Called when the character puts on a mask or takes it off: updates its names, clothes, weapon and wings.</summary>
    public void HideFaceBuff()
    {
        m_hud?.GenerateHeadUI(HUD_CHARACTER_TYPE.HCT_PLAYER, 0);
        m_kPet?.m_hud?.GenerateHeadUI(HUD_CHARACTER_TYPE.HCT_PET, 0);
        m_kFenShen?.m_hud?.GenerateHeadUI(HUD_CHARACTER_TYPE.HCT_FENSHEN, 0);
        m_XianTong?.m_hud?.GenerateHeadUI(HUD_CHARACTER_TYPE.HCT_XianTong, 0);
        M_fairy?.m_hud?.GenerateHeadUI(HUD_CHARACTER_TYPE.HCT_FAIRY, 0);
        M_Distortion?.m_hud?.GenerateHeadUI(HUD_CHARACTER_TYPE.HCT_DISTORTION, 0);
        setArmorTexture();
        setHairTexture();
        if (GetProperty()?.BianShenStatus > 0) setBianShenHairTexture();
        equipItem(GetProperty());
        character_avatar?.installWing(GetProperty()?.wingID ?? 0, false);
    }

    void Unveil(bool shown)
    {
        IsVeiled = !shown;
        foreach (var part in Node.Children) part.Active = shown;
        // If the character is shown in another shape, its own body stays hidden. On a mount its shadow stays hidden.
        if (M_fairy.Exists || M_Distortion.Exists) character_avatar?.ShowPlayerMode(false);
        if (m_mount.Exists) FootShade.Show(Node, false);
        Redraw();
    }

    // PERF: asked in every frame of an automatic fight, so a plain loop is used, which needs no closure.
    int IndexOfBuff(int id)
    {
        for (int i = 0; i < m_MyBuff.Count; i++)
            if (m_MyBuff[i].m_nBuffId == id) return i;
        return -1;
    }

    static bool ForbidsSkills(BUFF_TYPE type) => type is BUFF_TYPE.BT_DIZZY or BUFF_TYPE.BT_BINGDONG or BUFF_TYPE.BT_DUMBNESS;
    static bool TakesControl(BUFF_TYPE type) => type is >= BUFF_TYPE.BT_DIZZY and <= BUFF_TYPE.BT_FREEZE;

    /// <summary>Puts the buff into the list. Buffs that take control of the character come first. A renewed buff ends only once, so the changes by
    /// its old version are undone here.</summary>
    void Insert(BaseBuff buff)
    {
        int at = IndexOfBuff(buff.m_nBuffId);
        if (at >= 0)
        {
            foreach (var type in buff.m_kItem.buffType)
                if (type is BUFF_TYPE.BT_BUFF_SPEED or BUFF_TYPE.BT_BUFF_ANDSPEED) EndSpeed(buff);
            m_MyBuff.RemoveAt(at);
        }
        m_MyBuff.Insert(buff.m_kItem.buffType.Any(TakesControl) ? 0 : at >= 0 ? at : m_MyBuff.Count, buff);
    }

    void EndSpeed(BaseBuff buff) => GetProperty()?.fightProperty.SetBuffSpeed(false, 0, buff.m_nBuffId);

    void Begin(BaseBuff buff, BUFF_TYPE type, int value)
    {
        SetBuffState(type);
        switch (type)
        {
            case BUFF_TYPE.BT_DIZZY or BUFF_TYPE.BT_BINGDONG or BUFF_TYPE.BT_DUMBNESS: NotUseSkillByBuff = true; break;
            case BUFF_TYPE.BT_BUFF_SPEED: GetProperty()?.fightProperty.SetBuffSpeed(false, value, buff.m_nBuffId); break;
            case BUFF_TYPE.BT_BUFF_ANDSPEED: GetProperty()?.fightProperty.SetBuffSpeed(true, value, buff.m_nBuffId); break;
            case BUFF_TYPE.BT_CONVOY: BeginConvoy(value, buff.m_nBuffId); break;
            case BUFF_TYPE.BT_HideFace: HideFaceBuff(); break;
            case BUFF_TYPE.BT_HIDING: HaveHideBuff(true); break;
            case BUFF_TYPE.BT_DISTORTION: Distortion(buff.m_kItem.modelName, this); break;
            case BUFF_TYPE.BUFF_NotUseNormalSkill: GreyAttack(true); break;
        }
    }

    void End(BaseBuff buff, BUFF_TYPE type)
    {
        ClearBuffState(type);
        switch (type)
        {
            case BUFF_TYPE.BT_DIZZY or BUFF_TYPE.BT_BINGDONG or BUFF_TYPE.BT_DUMBNESS: NotUseSkillByBuff = false; break;
            case BUFF_TYPE.BT_BUFF_SPEED or BUFF_TYPE.BT_BUFF_ANDSPEED: EndSpeed(buff); break;
            case BUFF_TYPE.BT_CONVOY:
                ChargeDartManager.Instance.destroyFairy(this);
                ReCalculateBuffProperty();
                if (this is CharacterPlayer) Gate.instance.sendNotification(MsgConstant.CHANGE_BANGPAI_ACTIVE, false);
                break;
            case BUFF_TYPE.BT_HideFace: HideFaceBuff(); break;
            case BUFF_TYPE.BT_HIDING: HaveHideBuff(false); break;
            case BUFF_TYPE.BT_DISTORTION: StopDistortion(); break;
            case BUFF_TYPE.BUFF_NotUseNormalSkill: GreyAttack(false); break;
            case BUFF_TYPE.BUFF_NotUseThisSkill_ThisStatus: CharacterPlayer.sPlayerMe?.ThinkAgain(); break;
        }
    }

    /// <summary>Shows the character as the cart of an escort. For an escort of the player's guild no time is shown.</summary>
    void BeginConvoy(int quality, int buff)
    {
        if (!IsPlayer || CharacterAI.IsInState(this, CS_DIE)) return;
        ChargeDartManager.Instance.createFairy(this, quality, buff != (this is CharacterPlayer ? EscortRules.GuildBuff : EscortRules.TeamBuff));
        if (this is CharacterPlayer && buff == EscortRules.GuildBuff) Gate.instance.sendNotification(MsgConstant.CHANGE_BANGPAI_ACTIVE, true);
    }

    void GreyAttack(bool grey)
    {
        if (this is CharacterPlayer) ShortcutView.instance?.SetCommonAttackSprGray(grey);
    }

    /// <summary>Updates the skills that automatic fighting may use, which depend on the buffs.</summary>
    void ThinkAgain()
    {
        if (this is CharacterPlayer) (GetAI() as PlayerAI)?.UpdateAIBehaviour(0);
        else if (this == CharacterPlayer.sPlayerMe?.m_kFenShen) (GetAI() as FenShenAI)?.updateai(this, 0);
    }

    void ShowBuffs() => TopLeftView.instance?.ShowBuffIconList(this);
}
