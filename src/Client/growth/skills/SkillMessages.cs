namespace Qinglan;

/// <summary>Tells how many points for learning skills the player has left.</summary>
[ServerMessage(eG2CType.G2C_NotifySkillPointChange)]
sealed class GSNotifySkillPointChange : ServerMessage
{
    int num;

    protected override void Read(ref FrameReader r) => num = r.I32();

    protected override void Apply()
    {
        if (num >= 0) SkillTalentManager.Instance.SkillPoint = num;
        else Log.Error($"{(uint)num} skill points are more than anybody can have");
        SkillInfoPanel.instance?.UpdateSkillpoint();
        SkillInfoPanel.instance?.skillTree?.ShowDetails();
    }
}

/// <summary>Brings all skills of the player, and their slots on the shortcut bar.</summary>
[ServerMessage(eG2CType.G2C_NotifySkillBookChange)]
sealed class NetSkillBookSkills : ServerMessage
{
    const int NameWidth = 9;

    byte page;
    readonly string[] names = new string[SkillRules.Pages];
    List<int> skills = [];
    List<(int Skill, sbyte Slot)> slots = [];

    protected override void Read(ref FrameReader r)
    {
        page = r.U8();
        for (int i = 0; i < names.Length; i++) names[i] = r.Text(NameWidth);
        var (count, placed) = (r.I32(), r.U8());
        skills = r.List(count, static (ref FrameReader r) => r.I32());
        slots = r.List(placed, static (ref FrameReader r) => (r.I32(), r.I8()));
    }

    protected override void Apply()
    {
        var manager = SkillTalentManager.Instance;
        manager.SaveThisInfo(page, names);
        manager.ForgetActive();
        skills.ForEach(manager.SetActiveSkill);
        SkillInfoPanel.instance?.skillTree?.ShowAll();
        Gate.instance.sendNotification(MsgConstant.MSG_SHORTCUT_SKILL_INIT);
        foreach (var (skill, slot) in slots)
            if (slot >= 0 && slot < manager.SkillConfList.Length) manager.SkillConfList[slot] = skill;
        Gate.instance.sendNotification(MsgConstant.MSG_SHORTCUT_INIT);
        SkillConfManager.Instance?.ShowNews();
    }
}

/// <summary>Tells that a skill has risen a level, or is new.</summary>
[ServerMessage(eG2CType.G2c_NotifyEquipSkillData)]
sealed class NetSkillBookEquip : ServerMessage
{
    int old, risen;

    protected override void Read(ref FrameReader r) => (old, risen) = (r.I32(), r.I32());

    protected override void Apply()
    {
        var manager = SkillTalentManager.Instance;
        manager.RefrashSkillConfList(risen);
        manager.SkillUpLevel(old, risen);
        SkillInfoPanel.instance?.skillTree?.UpdateNodes();
        SkillInfoPanel.instance?.TempSaveInfo(Global.GetSkillClassBySkillID(risen), manager.GetSkillVo(risen)?.Icon ?? "");
        manager.WhenFirstUpdate(risen);
        SkillConfManager.Instance?.ShowNews();
        Gate.instance.sendNotification(MsgConstant.SKILL_SET_INFO_SWITCH, 1);
    }
}

/// <summary>Tells which skills the automatic fight may use, and below which health it casts healing skills.</summary>
[ServerMessage(eG2CType.ToGCFromGS_GSNotifySkillAutoRelease)]
sealed class ToGCFromGS_GSNotifySkillAutoRelease : ServerMessage
{
    List<(int Skill, byte Auto, byte Percent)> settings = [];

    protected override void Read(ref FrameReader r) => settings = r.List(r.U8(), static (ref FrameReader r) => (r.I32(), r.U8(), r.U8()));

    protected override void Apply()
    {
        // Settings that the player has just changed are skipped, as the server does not know the change yet.
        foreach (var (skill, auto, percent) in settings)
            if (SkillConfManager.Instance?.HoldsUnsent(skill) != true) SkillTalentManager.Instance.SkillAutoRelease(skill, auto, percent);
    }
}

/// <summary>Brings the levels of the player's inner arts.</summary>
[ServerMessage(eG2CType.ToGCFromGS_GSNotifyCittaData)]
sealed class GSNotifyCittaData : ServerMessage
{
    readonly int[] u16CittaArray = new int[6];

    protected override void Read(ref FrameReader r)
    {
        for (int i = 0; i < u16CittaArray.Length; i++) u16CittaArray[i] = r.U16();
    }

    protected override void Apply()
    {
        Global.u16CittaArray = u16CittaArray;
        // After a login the player's figure exists before this message comes, so it gets its aura only here.
        if (CharacterPlayer.sPlayerMe is { Exists: true } me && !me.playerAmbitEffect.Exists) me.AddEffectToPlayer();
        Gate.instance.sendNotification(MsgConstant.MSG_CITTA_UPDATE_DATA);
    }
}

/// <summary>Tells the new ambit of another player, which changes his aura; 0 if he hides the aura.</summary>
[ServerMessage(eG2CType.G2C_GSNotifyOtherChangeCittaLevel)]
sealed class GSNotifyOtherRoleCittaChange : ServerMessage
{
    uint role, level;

    protected override void Read(ref FrameReader r) => (role, level) = (r.U32(), r.U32());

    protected override void Apply()
    {
        if (PlayerManager.Instance.getPlayerOther((int)role) is not { SGcharacter_other_property: { } record } player) return;
        record.ambitLevel = (int)level;
        player.setAmbitEffect(record.getCareer(), record.ambitLevel, true);
    }
}

/// <summary>Brings the skills of the player who is being inspected.</summary>
[ServerMessage(eG2CType.G2C_NotifyQueriedRoleSkillList)]
sealed class NetOtherSkillBookSkills : ServerMessage
{
    const int Arts = 6;
    /// <summary>This count means that no list of skills follows.</summary>
    const int Nothing = 3;

    readonly int[] citta = new int[Arts];
    List<(int Skill, sbyte Slot)> skills = [];

    protected override void Read(ref FrameReader r)
    {
        for (int i = 0; i < Arts; i++) citta[i] = r.U16();
        int count = r.I32();
        if (count != Nothing) skills = r.List(count, static (ref FrameReader r) => (r.I32(), r.I8()));
    }

    protected override void Apply()
    {
        // The data of the player inspected before is still here if his window was closed by other means than its button.
        OtherPlayerSkillInfoManager.ClearDic();
        OtherPlayerSkillInfoManager._xinFaLevel.AddRange(citta);
        foreach (var (skill, slot) in skills) OtherPlayerSkillInfoManager.RecieveOtherPlayerSkillTreeData(skill, slot);
    }
}

// ---- requests

sealed class GCAskActiveSkillCard(uint skillCardId) : ClientRequest(eC2GType.C2G_AskActiveSkillCard)
{
    protected override void Write(FrameWriter w) => w.U32(skillCardId);
}

sealed class GCAskRefreshActiveSkillCard() : ClientRequest(eC2GType.C2G_AskRefreshActiveSkillCard);

sealed class GCAskBuySkillPoint(uint buyNum) : ClientRequest(eC2GType.C2G_AskBuySkillPoint)
{
    protected override void Write(FrameWriter w) => w.U32(buyNum);
}

sealed class GCAskCittaData() : ClientRequest(eC2GType.ToGSFromGC_GCAskCittaData);

sealed class CittaEffectSing(bool IsSing) : ClientRequest(eC2GType.C2G_GCRequestcittaEffectSing)
{
    protected override void Write(FrameWriter w) => w.Bool(IsSing);
}

sealed class ToGSFromGC_GCReqSwitchTalentPage(byte page, string name) : ClientRequest(eC2GType.ToGSFromGC_GCReqSwitchTalentPage)
{
    protected override void Write(FrameWriter w) => w.U8(page).Text(name, Global.NameLength);
}

sealed class C2S_804_GCReqLevelUpEXSkill(uint uSkillID) : ClientRequest(eC2GType.c2s_804_GCReqLevelUpEXSkill)
{
    protected override void Write(FrameWriter w) => w.U32(uSkillID);
}

sealed class ToGSFromGC_GCReqSetSkillAutoRelease(List<SkillVo> skills) : ClientRequest(eC2GType.ToGSFromGC_GCReqSetSkillAutoRelease)
{
    protected override void Write(FrameWriter w) =>
        w.U8((byte)skills.Count).All(skills, (w, skill) => w.U32((uint)skill.XmlID).U8((byte)skill._BtnSwitch).U8((byte)skill._SliderValue));
}
