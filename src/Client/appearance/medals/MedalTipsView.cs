/*
 * Shows the player's medal in a small panel. MedalTipsManager sends the message to redraw, the
 * mediator passes it to the view, and the view draws the medal that MedalManager holds as current.
 * MedalTipsSwitch toggles the panel on a click and asks for the same redraw.
 */
namespace Qinglan;

sealed class MedalTipsManager
{
    public static MedalTipsManager Instance => One<MedalTipsManager>.Instance;

    public void UpdateInfo() => Gate.Send(MsgConstant.MSG_MEDAL_BAG_MEDAL_SHOW);

    public void ShowMedalUI()
    {
        HonorManager.Instance.openWindow(HonorManager.MEDAL);
        // Before the first answer only a request goes out. NotifyMedalInfo calls UpdateInfo when
        // it arrives, so the panel is drawn then.
        if (MedalManager.Instance.IsRequestData) UpdateInfo();
        else new GCAskMedalInfo().Send();
    }
}

/// <summary>A small panel in the role window: the player's medal and what it gives.</summary>
sealed class MedalTipsView : UIBase
{
    public override ViewMediator Register() => new MedalTipsMediator(this);

    public void DisplayMedalTips()
    {
        // If the table has no medal for the current level, the panel is left as it is.
        if (MedalManager.Instance.CurVo is not { } medal) return;
        F<Label>("CurrentMedal/MedalName").Text = ColorConst.Format("f0ea87", medal.Name);
        F<Image>("CurrentMedal/MedalSprite").Texture = MedalManager.PictureOf(medal);
        MedalViewAttribute.ShowAll(F("Abs/Attributes"), F("Panel/GridLeft"), medal,
            bonus => $"[8d6130]{EquipmentManager.GetEquipAttributeName(bonus.Type, false, false)}:[-]{bonus.Value}");
    }
}

sealed class MedalTipsMediator(MedalTipsView view) : ViewMediator<MedalTipsView>(view, MediatorName.MEDAL_TIP_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new() { [MsgConstant.MSG_MEDAL_BAG_MEDAL_SHOW] = _ => View.DisplayMedalTips() };
}

/// <summary>A button that shows and hides the panel.</summary>
sealed class MedalTipsSwitch : Component
{
    public Node Panel = null!;

    public override void OnClick()
    {
        Panel.Active = Input.Switched(Panel.Active);
        MedalTipsManager.Instance.UpdateInfo();
    }
}
