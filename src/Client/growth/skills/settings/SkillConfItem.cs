using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>A slot of the shortcut bar on the settings page. Its node is named by its number, from 1.</summary>
sealed class SkillConfItem : Component
{
    public const int SlotsOfList = 4;

    [Child("select")] public Node select = null!;
    [Child("icon")] Image icon = null!;

    public SkillDataItem? item { get; private set; }

    /// <summary>The number of the list that holds this slot, 1 or 2.</summary>
    public int List => (Number - 1) / SlotsOfList + 1;

    int Number => int.Parse(Node.Name);

    public override void OnClick() => SkillConfManager.Instance?.SetSelectSkillAct(this);

    /// <summary>The slot turns when the lists change places, but its picture stays upright.</summary>
    public override void LateUpdate() => icon.Node.LocalAngles = -Node.LocalAngles;

    /// <summary>Shows a skill in the slot, without a notification or a request.</summary>
    public void Show(SkillDataItem? skill)
    {
        item = skill;
        icon.Active = skill is not null;
        icon.Texture = skill is null ? null : SkillDetails.Icon(skill.icon);
    }

    /// <summary>Called when the player puts a skill into the slot, or empties it.</summary>
    public void SetItem(SkillDataItem? skill)
    {
        Show(skill);
        Announce();
        MessageManager.Instance.sendMessageAskSetSkillConf(skill?.id ?? 0, SkillTalentManager.Instance._NowUse * SkillRules.SlotsOfPage + Number - 1);
        Gate.Send(MSG_UPDATE_SHOW_CD);
    }

    /// <summary>Notifies the shortcut bar, which shows the skill and writes it into the list of slots.</summary>
    public void Announce() => Gate.instance.sendNotification(MSG_SHORTCUT_SKILL_CHANGE, item, Node.Name);
}
