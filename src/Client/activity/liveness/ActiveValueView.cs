/*
 * Draws the liveness bar and its awards from ActiveValueManager; the view keeps no copy of that
 * state. Opening the window draws both parts. After that ActiveValueMediator redraws the bar or
 * the awards when the matching Gate message arrives, so the manager must be updated before the
 * message is sent.
 */
namespace Qinglan;

/// <summary>The awards for liveness along a bar. A tap on one that glows claims it.</summary>
sealed class ActiveValueView : UIBase
{
    const string Glow = "Effect/Prefab/UI/ui_liuguang/huodongliuguang";

    [Child("activeValue")] Slider bar = null!;
    [Child("now/label")] Label value = null!;

    static ActiveValueManager Liveness => ActiveValueManager.Instance;

    public override ViewMediator Register() => new ActiveValueMediator(this);

    public override void OnOpneUI(object? args)
    {
        updateAward();
        updateActiveValue();
    }

    public void updateActiveValue() => (bar.Value, value.Text) = (Liveness.Progress, $"{Liveness.ActiveValue}");

    public void updateAward()
    {
        // The step counts from 1 and is at once the config ID, the name of the cell's node and the
        // factor of its points: award 3 sits in award/3 and shows 3 * Step.
        for (int step = 1; step <= ActiveValueManager.AWARD_MAX; step++)
        {
            if (ConfigDataManager.GetInstance().GetHuoyueConfig().GetRiChangHuoYueItemVOByID(step) is not { } award) continue;
            var cell = F($"award/{step}");
            bool due = Liveness.CanClaim(step);
            cell.Get<ItemCell>().Show(award.AwardItemID, 0);
            // A tap on an award that can be claimed must only claim it, not open its tips as well.
            cell.Get<BtnTipsMsg>("Texture").Enabled = !due;
            cell.Get<Label>("points").Text = due ? "[6ee06a]点击领取[-]" : $"{step * ActiveValueManager.Step}点";
            cell.Find("xz").Active = Liveness.IsClaimed(step);
            var glow = cell.Get<ResultEffect>("effect");
            // This runs on each update, so a glow that is already shown is left alone instead of
            // being started again.
            if (!due) glow.Clear();
            else if (glow.Shown is null) glow.Play(Glow);
        }
    }
}

sealed class ActiveValueMediator(ActiveValueView view) : ViewMediator<ActiveValueView>(view, MediatorName.ACTIVE_VALUE_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_UPDATE_ACTIVE_VALUE] = _ => View.updateActiveValue(),
        [MsgConstant.MSG_UPDATE_AWARDS] = _ => View.updateAward(),
    };
}
