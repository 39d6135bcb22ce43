/*
 * Unpacks the server's long record of the player and spreads it over the client. Read takes the
 * fields in their order on the wire and has to run first, since Apply works only from them. Apply
 * hands single values to the managers that keep them, fills the shared my_property, and only then
 * enters the game and raises the events for the values and the level. The last calls set up the
 * use of medicine, ask for activity data and connect the voice chat.
 */
namespace Qinglan;

/// <summary>Describes the player's role, his looks and his values. With this message the player enters the game.</summary>
[ServerMessage(eG2CType.G2C_RoleInfo)]
sealed class GSNotifyRoleBaseInfo : ServerMessage
{
    public uint m_un32ObjID, m_un32AccountID, m_un32ServerID;
    public EPlatformID m_ePlatform;
    public string m_n32RoleNickName = "";
    public CHARACTER_CAREER m_n32CareerID;
    public byte m_bGender, m_un8Camp, m_u8DepotLevel, m_u8EffectSing;
    public ushort m_un16Hair, m_un16Face;
    public uint m_un32CoatTypeID, m_un32LegGuardId, m_un32ShoeId, m_un32NecklaceId, m_un32RingId, m_un32WeaponId;
    /// <summary>The fashions that the player wears on his body and his head; 0 for none.</summary>
    public uint m_un32FashionTypeID, m_un32HairTypeID;
    public ulong m_un64FashionClothColor, m_un64FashionHairColor;
    public uint m_un32Level, m_un32CurHP, m_un32CurMP;
    public long m_un64Exp;
    /// <summary>
    /// Read fills this object, and Fill then hands the object itself to the role instead of
    /// building another.
    /// </summary>
    public readonly CharacterFightProperty m_fightProperty = new();
    public uint m_un32Max_packages, wingID, m_un32guildID, InfoOwnContribution;
    public ulong m_outPetId;
    public uint m_un32PetBagHpMax, m_un32PetBagHpThen, m_createTime;
    public uint curUsedTalkID, curUsedTitleKuangID, curUsedTitleID;

    /// <summary>
    /// The two maxima have no fields of their own in the message. They come out of the attributes,
    /// so they hold the server's values only after the loop in Read.
    /// </summary>
    public int m_un32MaxHP => m_fightProperty.GetValue(eFighintPropertyCate.eFPC_MaxHP);
    public int m_un32MaxMP => m_fightProperty.GetValue(eFighintPropertyCate.eFPC_MaxMP);

    /// <summary>
    /// Nothing in the data names a field; only its position does. A call left out, added or of the
    /// wrong width shifts all that follow. C# evaluates the parts of a tuple from left to right, so
    /// the order within a line counts as well.
    /// </summary>
    protected override void Read(ref FrameReader r)
    {
        m_un32ObjID = r.U32();
        m_un32AccountID = r.U32();
        m_ePlatform = (EPlatformID)r.I32();
        m_un32ServerID = r.U32();
        m_n32RoleNickName = r.Text(Global.NameLength);
        (m_n32CareerID, m_bGender, m_un8Camp) = ((CHARACTER_CAREER)r.I32(), r.U8(), r.U8());
        (m_un16Hair, m_un16Face) = (r.U16(), r.U16());
        (m_un32CoatTypeID, m_un32LegGuardId, m_un32ShoeId) = (r.U32(), r.U32(), r.U32());
        (m_un32NecklaceId, m_un32RingId, m_un32WeaponId) = (r.U32(), r.U32(), r.U32());
        r.Skip(16);   // not used
        (m_un32FashionTypeID, m_un32HairTypeID) = (r.U32(), r.U32());
        (m_un64FashionClothColor, m_un64FashionHairColor) = (r.U64(), r.U64());
        (m_un32Level, m_un64Exp) = (r.U32(), r.I64());
        (m_un32CurHP, m_un32CurMP) = (r.U32(), r.U32());
        // Takes one 32-bit number for each value from eFPC_MaxHP up to, but not including,
        // eFpc_End. The enum thus decides how many bytes are read: one more value in between would
        // take four more, and all fields from m_un32Max_packages on would be read from the wrong
        // place.
        for (var type = eFighintPropertyCate.eFPC_MaxHP; type < eFighintPropertyCate.eFpc_End; type++)
            m_fightProperty.SetBaseValue(type, r.I32());
        m_un32Max_packages = r.U32();
        wingID = r.U32();
        m_un32guildID = r.U32();
        InfoOwnContribution = r.U32();
        (m_outPetId, m_un32PetBagHpMax, m_un32PetBagHpThen) = (r.U64(), r.U32(), r.U32());
        (m_createTime, m_u8DepotLevel, m_u8EffectSing) = (r.U32(), r.U8(), r.U8());
        (curUsedTalkID, curUsedTitleKuangID, curUsedTitleID) = (r.U32(), r.U32(), r.U32());
    }

    protected override void Apply()
    {
        TellManagers();
        // Comes before enterGame and the events, so that whatever they start finds the new values
        // in my_property.
        Fill(MessageManager.Instance.my_property);
        MainLogic.sMainLogic!.enterGame();
        EDispatcher.GetInstance().OnPlayerProperty();
        EDispatcher.GetInstance().OnPlayerLevel();
        CacheManager.GetInstance().initAutoUseMedicineInfo();
        CacheManager.GetInstance().initEatMedicineInfo();
        ActivitysManager.Instance.SendLuaAskActiveRMTimes();
        ActiveValueManager.Instance.SendAskActiveInfo();
        VoiceChatManager.Instance.Connect();
    }

    void TellManagers()
    {
        BagManager.Instance.CanUseBagSize = m_un32Max_packages;
        GuildManager.Instance.InfoOwnContribution = (int)InfoOwnContribution;
        DepotManager.Instance.DepotLevelNew = m_u8DepotLevel;
        PetManager.Instance.OutPetId = m_outPetId;
        Global.CreateRoleTime = m_createTime;
        SignInManager.Instance.SetLuckyDialEndTime(m_createTime);
        // Does not come from the message: each entry into the game switches this off.
        TeamPlatformManager.Instance.IsAutoTeam = false;
        SkillTalentManager.Instance.ShowCittaEffect = m_u8EffectSing != 0;
        WingManager.Instance.updateModelData(wingID);
    }

    void Fill(CharacterProperty role)
    {
        role.setRoleID((int)m_un32ObjID);
        role.setAccountID((int)m_un32AccountID);
        role.setPlatformID(m_ePlatform);
        role.setSeverID((int)m_un32ServerID);
        role.setNickName(m_n32RoleNickName);
        role.setCareer(m_n32CareerID);
        role.setZenying((CHARACTER_CAMP)m_un8Camp);
        role.setSex(m_bGender);
        role.setArmor((int)m_un32CoatTypeID);
        role.setHairId(m_un16Hair);
        role.setFashionHairId(m_un32HairTypeID);
        // A colour is passed on only for an item whose template allows dyeing. Otherwise the
        // setter is not called, and the colour in the message has no effect.
        if (CanBeDyed(m_un32HairTypeID)) role.setFashionHairColor(m_un64FashionHairColor);
        if (CanBeDyed(m_un32FashionTypeID)) role.setFashionClothColor(m_un64FashionClothColor);
        role.setFaceId(m_un16Face);
        role.setWeapon((int)m_un32WeaponId);
        role.fashionClothId = m_un32FashionTypeID;
        role.setLevel((int)m_un32Level);
        role.setExperience(m_un64Exp);
        // The maxima are taken from this message's attributes, as the role gets its fightProperty
        // only further down.
        role.SetVitals((int)m_un32CurHP, m_un32MaxHP, (int)m_un32CurMP, m_un32MaxMP);
        role.setGuildID(m_un32guildID);
        // The player's character may not exist yet at this point; the attributes are then handed
        // over without being tied to one here.
        if (CharacterPlayer.sPlayerMe.Exists) m_fightProperty.SGCharacter = CharacterPlayer.sPlayerMe;
        role.fightProperty = m_fightProperty;
        role.maxPackages = m_un32Max_packages;
        role.m_createTime = m_createTime;
        (role.curUsedTalkID, role.curUsedTitleKuangID, role.curUsedTitleID) = (curUsedTalkID, curUsedTitleKuangID, curUsedTitleID);
    }

    static bool CanBeDyed(uint item) => ConfigDataManager.GetInstance().getEquipmentTemplate().getTemplateData((int)item).fashion_coloration == 1;
}
