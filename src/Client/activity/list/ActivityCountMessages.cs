/*
 * Stores the server's activity counts in ActivitysManager by activity id, a newer count replacing
 * the older. Read fills the fields that Apply then stores.
 */
namespace Qinglan;

/// <summary>Tells how many tasks of the player's profession he has done today.</summary>
[ServerMessage(eG2CType.s2c_459)]
sealed class S2C_459 : ServerMessage
{
    const int ProfessionActivity = 44;

    int count;

    public static void Store(int count)
    {
        // This is the number done, not the joins left; ActivityCounts subtracts it from MaxNum
        // only for kinds in TellsDone.
        ActivitysManager.Instance.AddActiveRemainTime(ProfessionActivity, count);
        TaskManager.Instance.setTaskTimes(TaskType.TaskType25_ZhiYe, count, notify: false);
    }

    protected override void Read(ref FrameReader r) => (count, _) = (r.I32(), r.I32());
    protected override void Apply() => Store(count);
}

/// <summary>Today's counts of some activities.</summary>
[ServerMessage(eG2CType.s2c_469)]
sealed class S2C_469 : ServerMessage
{
    List<ActiveRemainTime> counts = [];

    /// <summary>
    /// The first byte gives the number of entries, then each takes two bytes, id before count, so
    /// neither exceeds 255.
    /// </summary>
    protected override void Read(ref FrameReader r) => counts = r.List(r.U8(), (ref FrameReader r) => new ActiveRemainTime(r.U8(), r.U8()));
    protected override void Apply() => counts.ForEach(count => ActivitysManager.Instance.AddActiveRemainTime(count.Id, count.Time));
}
