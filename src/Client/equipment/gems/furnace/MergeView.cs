/*
 * Ties the gem page of the furnace to MergeManager, which holds its state. Buttons and rows send
 * notifications, and MergeMediator hands these to the manager. The manager changes the choice or
 * the count and sends a display notification, on which the mediator has the view draw itself anew
 * from the manager.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The furnace's page of gems. A row shows what the gem becomes, in the frame of the gem itself.</summary>
sealed class MergeView() : MergePage("Gem", MSG_MERGE_SELECT_ITEM)
{
    protected override Merging Manager => MergeManager.Instance;

    public override ViewMediator Register() => new MergeMediator(this);
    public override void Wake() => AddButtons<BtnMergeMsg>();

    public void DisplayGemList() => ShowList(MergeManager.Instance.Gems, (gem, row) =>
    {
        var product = MergeManager.FindItem(gem.MergeNextId);
        row.BindingTipsData((uint)gem.MergeNextId);
        // The row keeps the ID of the gem and not of the product, because a click sends it to
        // SelectItem, which looks it up among Gems.
        row.Display(gem.Id, product.icon, product.name, gem.CanMergeCount, MergeManager.FindQualityByGemId(gem.Id));
    });

    public void DisplayGemInfo() => ShowDetails();
}

sealed class MergeMediator(MergeView view) : ViewMediator<MergeView>(view, MediatorName.MERGE_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_MERGE_DISPLAY_LIST] = _ => View.DisplayGemList(),
        [MSG_MERGE_SELECT_INDEX_ITEM] = _ => View.SelectIndex(),
        [MSG_MERGE_DISPLAY_GEM_INFO] = _ => View.DisplayGemInfo(),
        [MSG_MERGE_SELECT_ITEM] = With<int>(MergeManager.Instance.SelectItem),
        [MSG_MERGE_SET_MERGE_COUNT] = With<int>(MergeManager.Instance.SetMergeNum),
        [MSG_MERGE_BUTTON_MERGE] = _ => MergeManager.Instance.SendMergeInfo(),
    };
}

sealed class BtnMergeMsg() : MergeButtons(MSG_MERGE_SELECT_ITEM, MSG_MERGE_SET_MERGE_COUNT, MSG_MERGE_BUTTON_MERGE)
{
    protected override Merging Manager => MergeManager.Instance;
}
