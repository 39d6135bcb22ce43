namespace Qinglan;

/// <summary>A row that shows how long a lasting medicine still works, and forgets the medicine when its time is over.</summary>
sealed class MedicineBuffItem : Component
{
    [Child("icon")] Image icon = null!;
    [Child("label")] Label label = null!;

    BuffData? data;

    public static string IconOf(int type) =>
        ConfigDataManager.GetInstance().GetZhanliconfig().getBuffIcon(type) is { Length: > 0 } name ? "UI/Texture/icon/jineng/" + name : "";

    public void DisplayItem(BuffData data)
    {
        this.data = data;
        if (IconOf(data.type) is { Length: > 0 } path) icon.Texture = BuffTipsView.Picture(path);
        StopRoutines();
        if (data.EndTime > Global.getServetTime()) Run(updateRMTime());
    }

    IEnumerator updateRMTime()
    {
        while (label.Active && showRMTime()) yield return Wait.Seconds(1);
    }

    /// <summary>Shows the remaining time. False when it is over.</summary>
    bool showRMTime()
    {
        long left = (long)data!.EndTime - Global.getServetTime();
        label.Text = Global.TimeFormat((int)left, 1);
        if (left > 0) return true;
        BuffManager.Instance.ClearBuff(data.type);
        Gate.instance.sendNotification(MsgConstant.MSG_DISPLA_MEDICINE_BUFF);
        return false;
    }
}
