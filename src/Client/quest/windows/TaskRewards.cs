namespace Qinglan;

/// <summary>Fills the reward slots of the task windows.</summary>
static class TaskRewards
{
    const int MostShown = 3;

    /// <summary>Shows the rewards of a task: items first, then currencies. Slots that are left over are hidden, and all of them without a
    /// task.</summary>
    /// <param name="parent">Holds the slots "award1", "award2" and so on.</param>
    /// <returns>Whether there is a reward.</returns>
    public static bool Show(Task? task, Node parent, string currencyPrefix = "X")
    {
        var rewards = task is null ? [] : Of(task, currencyPrefix).Take(MostShown).ToList();
        for (int i = 0; parent.FindOrNull($"award{i + 1}") is { } slot; i++)
        {
            slot.Active = i < rewards.Count;
            if (!slot.Active) continue;
            slot.Get<ItemCell>().Show(rewards[i].Item);
            slot.Get<Label>("num").Text = rewards[i].Amount;
        }
        return rewards.Count > 0;
    }

    static IEnumerable<(int Item, string Amount)> Of(Task task, string currencyPrefix)
    {
        var me = CharacterPlayer.character_property;
        foreach (var item in TaskManager.Instance.ShowTaskItemAward(task) ? task.RewardItems(me.getCareer()) : [])
            yield return (item.Id, Global.ItemNumToString(item.Value, "X"));
        foreach (var money in task.rewardRes)
            yield return ((int?)BagManager.Instance.GetShopActiveNewVo(money.Id)?.ItemID ?? CurrencyItems.First + money.Id,
                Global.ItemNumToString(money.Value + money.Value2 * me.getLevel(), currencyPrefix));
    }
}
