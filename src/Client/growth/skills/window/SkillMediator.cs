/*
 * Connects notifications with the skill window: Handlers maps each one to a method of the view, of
 * the skill manager or of this class. The methods here add the checks that must hold before the
 * view acts. Requests to cultivate all pass BelowTopLevel first, then a check of what the player
 * can pay, and end in the view's SenlderButton.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class SkillMediator(SkillView view) : ViewMediator<SkillView>(view, MediatorName.SKILL_MEDIATOR)
{
    const string LacksGold = "pet_gold_not_enoughj", LacksExperience = "经验不足";

    static SkillTalentManager Skills => SkillTalentManager.Instance;
    /// <summary>
    /// Gold and experience are read anew at each use, so a check counts what the player has at that
    /// moment.
    /// </summary>
    static long Gold => ViewHelper.GetCurrencyByType(eGoldType.gold);
    static long Experience => CharacterPlayer.character_property.getExperience();

    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_SKILL_INITIAL_SKILL_LIST] = _ => SortSkills(),
        [MSG_SKILL_LEVEL_SKILL] = With<int>(Raise),
        [MSG_SKILL_TABLE_SWITCHING] = With<int>(tree => View.OnSwitchSkillTable(View.TableID = tree)),
        [MSG_SKILL_UNLOCK_SKILL] = With<int>(Skills.UnLockSkill),
        [MSG_SKILL_ERROE_MSG] = With<string>(View.ShowErrMsg),
        [MSG_SKILL_SELECT_ITEM] = With<int>(View.SelectSkillItem),
        [SKILLSET_TABLE_SWITCH] = With<int>(View.SwitchSkillSet),
        [SKILL_SET_INFO_SWITCH] = With<int>(View.SwitchInfoOrSet),
        [MSG_SET_SKILL] = With<int>(View.SwitchInfoOrSet),
        [MSG_SKILL_SELECT_TABLE] = With<Table>(View.SelectCitta),
        [MSG_CITTA_SELECT_TABLE] = With<Table>(View.SelectTable1),
        [MSG_CITTA_SLENDER_ONE] = _ => BelowTopLevel(CultivateOnce),
        [MSG_CITTA_SLENDER_TEN] = _ => BelowTopLevel(CultivateTenTimes),
        [MSG_CITTA_SLENDER_USEITEM] = _ => BelowTopLevel(CultivateWithPills),
        [MSG_CITTA_UPDATE_DATA] = _ => View.CittaAttribute(),
        [MSG_UPDETE_SKILLPOINT] = _ => View.UpdateSkillPoint(),
        [MSG_SHOW_CITTA_EFFECT] = _ => View.ShowEffect(),
        [MSG_OPEN_WINDOW_AMBIT] = _ => View.OpenWindowAmbit(),
    };

    /// <summary>
    /// The list is redrawn only while tree 1 is shown; TableID is set by the handler that switches
    /// trees.
    /// </summary>
    void SortSkills()
    {
        if (View.TableID == 1) View.RerushSkillUI();
    }

    /// <summary>
    /// A skill that is not ready is passed over without a message from here.
    /// </summary>
    void Raise(int id)
    {
        if (Skills.CheckSkillIconReady(id)) View.OnSkillItemLevelUp(id);
    }

    /// <summary>
    /// Refuses at the top level; otherwise hands on the view's current row, so the cultivating
    /// methods need not check the level.
    /// </summary>
    void BelowTopLevel(Action<CittaDataItem> cultivate)
    {
        if (View.ArtLevel >= SkillView.TopArtLevel) ViewHelper.DisplayMessageLanguage("已达当前等级上限");
        else cultivate(View.ArtRow());
    }

    /// <summary>
    /// Both currencies are checked separately, so a player who lacks both sees two messages.
    /// </summary>
    void CultivateOnce(CittaDataItem row)
    {
        if (Experience >= row.needEXP && Gold >= row.needMoney) View.SenlderButton(1, withPills: false);
        if (Experience < row.needEXP) ViewHelper.DisplayMessageLanguage(LacksExperience);
        if (Gold < row.needMoney) ViewHelper.DisplayMessageLanguage(LacksGold);
    }

    /// <summary>
    /// More than the price in the row is enough to start, and AffordableLevels decides how many
    /// levels are bought. A refusal compares with the price of MostArtLevels levels instead: if the
    /// row asks 100 of each and that price is 1000 of each, 50 gold and 500 experience bring both
    /// messages.
    /// </summary>
    void CultivateTenTimes(CittaDataItem row)
    {
        if (Gold > row.needMoney && Experience > row.needEXP)
        {
            View.SenlderButton(View.AffordableLevels(Gold, Experience), withPills: false);
            return;
        }
        var (gold, experience) = View.PriceOf(SkillRules.MostArtLevels);
        if (Gold < gold) ViewHelper.DisplayMessageLanguage(LacksGold);
        if (Experience < experience) ViewHelper.DisplayMessageLanguage(LacksExperience);
    }

    /// <summary>
    /// Pills replace the other price: only their number is checked here, not gold or experience.
    /// </summary>
    void CultivateWithPills(CittaDataItem row)
    {
        if (ViewHelper.CheckIsHave(Pills.Cultivation, row.needXiuLianD, false)) View.SenlderButton(1, withPills: true);
        else ViewHelper.DisplayMessageLanguage("修炼丹不足");
    }
}
