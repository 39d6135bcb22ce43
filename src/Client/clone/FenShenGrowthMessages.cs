/*
 * Exchanges the growth of clones with the server: experience, level, skills, spirit and look. The
 * requests only write their fields, which the caller sets before Send. Each notification fills its
 * fields in Read, and Apply then copies them into the player's records, FenShenManager or
 * SkillTalentManager before it refreshes the HUD, an open window or the clone itself. The two
 * skill messages share the Apply of CloneSkillMessage and add their own steps around it.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class C2S_703_GCReqFSSkillLevelUp() : ClientRequest(eC2GType.c2s_703_GCReqFSSkillLevelUp)
{
    /// <summary>The id that the skill has at its present level.</summary>
    public uint m_un32SkillID;
    protected override void Write(FrameWriter w) => w.U32(m_un32SkillID);
}

sealed class C2S_704_GCReqFSSkillAutoUse() : ClientRequest(eC2GType.c2s_704_GCReqFSSkillAutoUse)
{
    public uint m_un32SkillID;
    public bool bAutoUse;
    public byte nAutoPer;
    /// <summary>
    /// The percentage takes a single byte, so RequestSetFenShenSkillAuto narrows its int before it
    /// gets here.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U32(m_un32SkillID).Bool(bAutoUse).U8(nAutoPer);
}

sealed class C2S_705_GCReqFSYuanShen() : ClientRequest(eC2GType.c2s_705_GCReqFSYuanShen)
{
    /// <summary>The kind of training, a <see cref="SpiritRequest"/>.</summary>
    public byte u8Type;
    public uint u32Param1;
    /// <summary>
    /// RequestYuanShenFenShen casts both numbers from int, the kind to one byte and the parameter
    /// to four.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U8(u8Type).U32(u32Param1);
}

[ServerMessage(eG2CType.s2c_705_GSNotifyFSExp)]
sealed class S2C_705_GSNotifyFSExp : ServerMessage
{
    /// <summary>
    /// exp is the new total and replaces the old one, while gained only feeds the texts. With 1500
    /// and 200, the clone has 1500 experience and the chat line ends in *200.
    /// </summary>
    long exp, gained;

    protected override void Read(ref FrameReader r) => (exp, gained) = (r.I64(), r.I64());

    protected override void Apply()
    {
        CharacterPlayer.sPlayerMe?.fsv.fenshen_property.setExp(exp);
        // Without a gain no text appears, but the HUD and the listeners are still refreshed.
        if (gained > 0)
        {
            ViewHelper.DisplayRoutine(ViewHelper.FormatLanguage("fenshen_add_exp", gained));
            string experience = ViewHelper.GetResoucesString(eGoldType.exp);
            TalkManager.Instance.AddSystemLine($"{LanguageManager.GetText("fenshen_get_exp")}[37E532]{experience}[-]*{gained}");
        }
        FenShenManager.RefreshHud();
        EDispatcher.GetInstance().OnFenShenExp();
    }
}

/// <summary>The level of somebody's clone.</summary>
[ServerMessage(eG2CType.s2c_706_GSNotifyFSLevel)]
sealed class S2C_706_GSNotifyFSLevel : ServerMessage
{
    int master, level;

    protected override void Read(ref FrameReader r) => (master, level) = (r.I32(), r.I32());

    protected override void Apply()
    {
        if (PlayerManager.Instance.getPlayerOtherAndMe(master) is not { } player) return;
        // The level is kept both in the summoned clone and in its master's record, so it is also
        // stored when no clone is present.
        player.m_kFenShen?.fenshen_property.level = level;
        if (player is CharacterPlayerOther other)
        {
            other.SGcharacter_other_property?.fsv.fenshen_property.level = level;
            // The HUD and the clone window below show the player's own clone, so another player's
            // level ends here.
            return;
        }
        player.fsv.fenshen_property.level = level;
        FenShenManager.RefreshHud();
        FenShenManager.TellWindow(MSG_REFRESH_FENSHEN_EMPORT_INFO);
    }
}

/// <summary>Skills of the player's clone, with their settings for automatic use.</summary>
abstract class CloneSkillMessage : ServerMessage
{
    protected List<SkillIsOrNotAuto> skills = [];

    /// <summary>
    /// The flag becomes 1 or 0 because SkillIsOrNotAuto holds a number; RequestSetFenShenSkillAuto
    /// later compares it with 1.
    /// </summary>
    protected static SkillIsOrNotAuto ReadSkill(ref FrameReader r) => new() { un32SkillID = r.U32(), bAutoUse = r.Bool() ? 1 : 0, nAutoPer = r.U8() };

    protected override void Apply()
    {
        foreach (var skill in skills)
        {
            SkillTalentManager.Instance.SetActiveFenShenSkill(skill);
            // The id holds both family and level: 120103 would be family 1201 at level 3. The call
            // replaces that family's row and marks anew which skills can be learned.
            FenShenManager.Instance.RefreshFenShenSkillXmlInfo((int)skill.un32SkillID);
        }
        // Runs after the loop, so the AI is updated once, with all skills of the message in place.
        // Without a summoned clone there is no AI to update.
        if (CharacterPlayer.sPlayerMe?.m_kFenShen is { Exists: true } clone) clone.fenShen_ai.updateai(clone, 0);
    }
}

[ServerMessage(eG2CType.s2c_709_GSNotifyFSSkillList)]
sealed class S2C_709_GSNotifyFSSkillList : CloneSkillMessage
{
    protected override void Read(ref FrameReader r) => skills = r.List(r.I32(), ReadSkill);

    protected override void Apply()
    {
        // The full list replaces what was known. Both resets have to precede base.Apply: without
        // them a skill absent from the message would stay learned, and after it they would wipe
        // the new entries.
        FenShenManager.Instance.SetInitFenShenSkillXmlInfo();
        SkillTalentManager.Instance.ActiveFenShenSkills.Clear();
        base.Apply();
    }
}

[ServerMessage(eG2CType.s2c_710_GSNotifyFSSkillChange)]
sealed class S2C_710_GSNotifyFSSkillChange : CloneSkillMessage
{
    /// <summary>
    /// A list of one lets the shared Apply serve this message too, and skills[0] always exists.
    /// </summary>
    protected override void Read(ref FrameReader r) => skills = [ReadSkill(ref r)];

    protected override void Apply()
    {
        // The message also comes when only the skill's settings have changed.
        if (!SkillTalentManager.Instance.ActiveFenShenSkills.Exists(known => known.XmlID == skills[0].un32SkillID))
            AudioManager.Instance.PlayResult(succeeded: true);
        // Has to follow the check above, which needs the skills as they were before this message.
        // A raised skill has a new id, so it also gets the sound.
        base.Apply();
        if (FenShenManager.Instance.currentSelectPanel == FenShenView.SkillTab) FenShenManager.TellWindow(MSG_SELECT_FENSHEN_SKILL_PANEL);
    }
}

/// <summary>The spirit of the player's clone.</summary>
[ServerMessage(eG2CType.s2c_711_GSNotifyFSYuanShen)]
sealed class S2C_711_GSNotifyFSYuanShen : ServerMessage
{
    uint cultivation, realm, stage, look;
    List<uint> qi = [];
    List<int> unlocked = [];

    protected override void Read(ref FrameReader r)
    {
        cultivation = r.U32();
        realm = r.U32();
        // The six lines of qi come between realm and stage, so the reads must keep this order.
        qi = r.List(FenShenYuanShenInfoFromService.QiLines, static (ref r) => r.U32());
        stage = r.U32();
        look = r.U32();
        // Two words of 32 bits. At_Exterior looks for look 33 in the second word, at bit 1.
        unlocked = r.List(2, static (ref r) => r.I32());
    }

    protected override void Apply()
    {
        var clones = FenShenManager.Instance;
        var spirit = clones.fenShenYuanShenInfoFromService;
        spirit.uXiuXing = cultivation;
        spirit.uJingJie = realm;
        spirit.uYuanQiTuPo = stage;
        spirit.uHuanHua = look;
        // The values go into the existing arrays, whose lengths, six and two, equal the counts
        // read above. CopyTo throws if a list is longer than its array.
        qi.CopyTo(spirit.uYuanQi);
        unlocked.CopyTo(spirit.uHadJiHuo);
        if (UIManager.Instance.isWindowOpen(FenShenYuanShenView.Window)) FenShenManager.ShowSpiritPanel(clones.currentSelectPanelButton);
        // The clone is rebuilt only if the player has asked for another look, as reports also come
        // for other training. The new look is already stored by now.
        if (clones.isChangingHuanHuaModel) CharacterPlayer.sPlayerMe?.RemakeFenShen();
        clones.isChangingHuanHuaModel = false;
    }
}

/// <summary>The look of another player's clone.</summary>
[ServerMessage(eG2CType.s2c_712_GSNotifyFSHuanHua)]
sealed class S2C_712_GSNotifyFSHuanHua : ServerMessage
{
    int master;
    uint look;

    protected override void Read(ref FrameReader r) => (master, look) = (r.I32(), r.U32());

    protected override void Apply()
    {
        // Only another player who has a property record passes; the player's own look comes with
        // the spirit message.
        if (PlayerManager.Instance.getPlayerOtherAndMe(master) is not CharacterPlayerOther { SGcharacter_other_property: { } record } other) return;
        var clone = record.fsv;
        clone.uHuanHua = look;
        // The record only knows the cell on which the clone has appeared. The clone may be far from there by now, so it keeps its present place.
        var place = other.m_kFenShen.Exists ? other.m_kFenShen.mirroPos : PathGrid.Center(clone.nFenShenPosX, clone.nFenShenPosZ);
        // The look is stored in any case, but the model is rebuilt only for a clone that is out.
        if (clone.bFenShenFight) other.CreateFenShen(record, (int)clone.uZhuanShengLv, true, place);
    }
}
