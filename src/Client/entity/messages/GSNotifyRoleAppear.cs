/*
 * Carries the full look and state of another player from the server to PlayerManager. Read takes a
 * fixed part first and then up to four optional parts, in the order guild, pet, buffs and clone;
 * ids, a count and a flag in the fixed part tell which of them follow. Apply then adjusts the dye
 * colours and the weapon in the message itself, and hands the message over. ArtifactWeapon and
 * ShownWeapon hold the rule for covered weapons, which the message for monsters uses as well.
 */
namespace Qinglan;

/// <summary>Another player comes into sight, with everything that is seen of him and his companions. The arena also fills in such a message itself,
/// for the opponent of a duel.</summary>
[ServerMessage(eG2CType.G2C_RoleAppear)]
sealed partial class GSNotifyRoleAppear : ServerMessage
{
    /// <summary>
    /// This is also the default of m_mountIndex, so a message that is filled in without Read starts
    /// on foot and not on mount 0.
    /// </summary>
    public const byte OnFoot = 255;
    /// <summary>
    /// The message holds this many entries for m_voiceMount, with no count of its own before them.
    /// </summary>
    const int OtherMounts = 4;

    public uint m_un32ObjID, m_un32Level, m_crimeEndTime, m_teamID, m_u8Faction, m_u32WingID, m_u32MedalID;
    public string m_n32RoleNickName = "", MasterName = "";
    public CHARACTER_CAREER m_bCareerID;
    public byte m_bGender, un8Camp, m_dir, m_pkState, m_fightState, m_u8BianShenStatus, m_mountIndex = OnFoot, m_chenghaoIndex, m_u8BuffCount;
    public BATTLE_MODE m_fightMode;
    public ushort un16Hair, un16Face, m_pkValue, u16CittaStateLevel;
    /// <summary>The player's cell.</summary>
    public short m_fCurPosX, m_fCurPosZ;
    public bool m_u8IsLeader, bExterior, bFenShenFight;
    public uint m_un32WeaponTypeID, m_un32CoatTypeID, m_un32FashionTypeID, u32HairTypeID, uArtifatExterior, otherIsMarryState;
    public ulong u64FashionColor, u64HairColor;
    public uint m_mainMount;
    public List<uint> m_voiceMount = [];
    public uint m_un32MaxHp, m_un32MaxMp, m_un32CurHp, m_un32CurMp, curUsedTitleKuangID, curUsedTitleID, m_guildID;
    public int nAttackSpeed, nExteriorID, nXianTongLeveld;

    /// <summary>The weapon to be shown, and whether it is the look of a divine weapon.</summary>
    public uint _tmpArtifactWeapon;
    /// <summary>
    /// 1 if uArtifatExterior leads to a divine weapon, otherwise 0. It is 1 even if the player
    /// wears no weapon and m_un32WeaponTypeID therefore stays 0.
    /// </summary>
    public int isArtifact;

    public string office = "", m_guildIDName = "";

    /// <summary>
    /// 0 means that no pet is out. The pet's fields are then absent from the message and keep their
    /// defaults.
    /// </summary>
    public ulong m_un64OutPetID;
    public uint m_un32OutPetTplID, m_un32OutPetHp, m_un32OutPetHpMax, m_un32OutPetMp, m_un32OutPetMpMax;
    public string m_szPetName = "";
    public ushort m_un16OutPetLevel;
    public short m_fPetCurPosX, m_fPetCurPosZ;

    public List<NetSkillBuff> m_buff = [];

    /// <summary>
    /// The clone's fields are read only if bFenShenFight is set; otherwise they stay 0.
    /// </summary>
    public uint uFenShenLevel, uZhuanShengLv, uHuanHua;
    public short nFenShenPosX, nFenShenPosZ;
    public int nFenShenHPMax, nFenShenMPMax, nFenShenAttackSpeed, nFenShenPower, nFenShenHP, nFenShenMP, n8FenShenGender;
    public CHARACTER_CAREER eFenShenCareer;

    /// <summary>
    /// Every read moves the reader on, so the order and width of the reads must match the message
    /// exactly. The tuples are safe to use for this because C# evaluates their elements from left
    /// to right.
    /// </summary>
    protected override void Read(ref FrameReader r)
    {
        (m_un32ObjID, m_n32RoleNickName) = (r.U32(), r.Text(Global.NameLength));
        m_bCareerID = (CHARACTER_CAREER)r.U8();
        m_bGender = r.U8();
        un8Camp = r.U8();
        un16Hair = r.U16();
        un16Face = r.U16();
        m_un32Level = r.U32();
        m_fCurPosX = r.I16();
        m_fCurPosZ = r.I16();
        m_dir = r.U8();
        m_fightMode = (BATTLE_MODE)r.U8();
        m_pkValue = r.U16();
        m_pkState = r.U8();
        m_crimeEndTime = r.U32();
        m_teamID = r.U32();
        m_u8IsLeader = r.Bool();
        m_u8Faction = r.U32();
        m_fightState = r.U8();
        (m_u32WingID, m_u32MedalID, m_u8BianShenStatus) = (r.U32(), r.U32(), r.U8());
        m_un32WeaponTypeID = r.U32();
        m_un32CoatTypeID = r.U32();
        m_un32FashionTypeID = r.U32();
        u32HairTypeID = r.U32();
        (u64FashionColor, u64HairColor) = (r.U64(), r.U64());
        (m_mountIndex, m_mainMount, m_voiceMount) = (r.U8(), r.U32(), r.List(OtherMounts, (ref FrameReader r) => r.U32()));
        (u16CittaStateLevel, m_chenghaoIndex, MasterName) = (r.U16(), r.U8(), r.Text(Global.NameLength));
        (uArtifatExterior, otherIsMarryState) = (r.U32(), r.U32());
        m_un32MaxHp = r.U32();
        m_un32MaxMp = r.U32();
        nAttackSpeed = r.I32();
        m_un32CurHp = r.U32();
        m_un32CurMp = r.U32();
        (curUsedTitleKuangID, curUsedTitleID) = (r.U32(), r.U32());
        (bExterior, nExteriorID, nXianTongLeveld) = (r.Bool(), r.I32(), r.I32());
        m_guildID = r.U32();
        m_un64OutPetID = r.U64();
        // The count is read here, but the buffs themselves come only after the guild and the pet.
        // It must be kept until then.
        m_u8BuffCount = r.U8();
        bFenShenFight = r.Bool();
        // Without a guild neither the office nor the name is in the message, and both texts stay
        // empty. An office without a text of its own becomes an empty string, not null.
        if (m_guildID != 0) (office, m_guildIDName) = (GuildManager.FormatOffcerString((GuildOffice)r.I16()) ?? "", r.Text(Global.NameLength));
        if (m_un64OutPetID != 0) ReadPet(ref r);
        m_buff = r.List(m_u8BuffCount, BuffManager.Read);
        if (bFenShenFight) ReadClone(ref r);
    }

    void ReadPet(ref FrameReader r)
    {
        m_un32OutPetTplID = r.U32();
        // A second id follows the template and replaces it unless it is 0: 2001 and 0 give 2001,
        // while 2001 and 2050 give 2050. It must be read in both cases, or the name would begin at
        // the wrong place.
        if (r.U32() is var look and not 0) m_un32OutPetTplID = look;
        (m_szPetName, m_un16OutPetLevel) = (r.Text(Global.NameLength), r.U16());
        m_un32OutPetHp = r.U32();
        m_un32OutPetHpMax = r.U32();
        m_un32OutPetMp = r.U32();
        m_un32OutPetMpMax = r.U32();
        (m_fPetCurPosX, m_fPetCurPosZ) = (r.I16(), r.I16());
    }

    void ReadClone(ref FrameReader r)
    {
        (uFenShenLevel, nFenShenPosX, nFenShenPosZ) = (r.U32(), r.I16(), r.I16());
        (nFenShenHPMax, nFenShenMPMax, nFenShenAttackSpeed) = (r.I32(), r.I32(), r.I32());
        (nFenShenPower, nFenShenHP, nFenShenMP) = (r.I32(), r.I32(), r.I32());
        n8FenShenGender = r.U8();
        // The clone's career takes four bytes, while the player's own career above takes one.
        eFenShenCareer = (CHARACTER_CAREER)r.I32();
        uZhuanShengLv = r.U32();
        uHuanHua = r.U32();
    }

    /// <summary>Removes the colours of things that cannot be dyed.</summary>
    void ShowColours()
    {
        // A colour is cleared only if the item has a named template whose fashion_coloration is 0.
        // Clothes and hair are checked separately, so one can lose its colour while the other
        // keeps it.
        if (!Dyeable(m_un32FashionTypeID)) u64FashionColor = 0;
        if (!Dyeable(u32HairTypeID)) u64HairColor = 0;
    }

    /// <summary>Shows the look of a divine weapon in place of the real weapon.</summary>
    void ShowArtifact()
    {
        // With a look that leads to weapon 900, a worn weapon 300 becomes 900, and a worn 0 stays
        // 0. If the look leads to none, the weapon and the flag are left as they are.
        if (ArtifactWeapon(uArtifatExterior) is not null) (isArtifact, m_un32WeaponTypeID) = (1, ShownWeapon(uArtifatExterior, m_un32WeaponTypeID));
        // The copy is made after the replacement, so it holds the weapon to be shown and not the
        // worn one.
        _tmpArtifactWeapon = m_un32WeaponTypeID;
    }

    /// <summary>
    /// Null if there is no look or if the table does not know it, which lets ShownWeapon fall back
    /// on the worn weapon.
    /// </summary>
    internal static uint? ArtifactWeapon(uint look) =>
        look != 0 && ConfigDataManager.GetInstance().readShenbingHuanhua.GetShenbingHuanhuaVo((int)look) is { } artifact ? (uint)artifact.equip_id : null;

    /// <summary>The weapon to be shown. The look of a divine weapon covers the worn weapon, but a player without a weapon shows none.</summary>
    internal static uint ShownWeapon(uint avatar, uint worn) => worn == 0 ? 0 : ArtifactWeapon(avatar) ?? worn;

    /// <summary>Whether the thing can be dyed. Unknown things count as dyeable, and keep their colours.</summary>
    static bool Dyeable(uint item) =>
        ConfigDataManager.GetInstance().getEquipmentTemplate().getTemplateData((int)item) is not { name.Length: > 0, fashion_coloration: 0 };

    protected override void Apply()
    {
        // Both adjustments change the message in place, so they must be done before PlayerManager
        // receives it.
        ShowColours();
        ShowArtifact();
        PlayerManager.Instance.Appear(this);
    }
}
