namespace Qinglan;

/// <summary>The kinds of pop-ups. The first four show a number, the next two a word.</summary>
enum PopEntryType { beNormalAttacked, beNormalMoFaAttacked, beSkillAttacked, beSkillTreat, baoji, shanbi, None }

/// <summary>One number or word that is to pop up.</summary>
/// <param name="isFacingRright">Whether the pop-up drifts to the right; otherwise it drifts to the left.</param>
/// <param name="value">The names of the pop-up's sprites.</param>
sealed record mPopValue(Vector3 pos, bool isFacingRright, List<string> value, PopEntryType popType);

/// <summary>Numbers and marks at points of the world, for scripts. Unlike the numbers of <see cref="FloatBloodNum"/> they are not limited in number,
/// and stay at their point when the view moves.</summary>
sealed class mPopEntryManagerV2 : SceneNormalSingleton<mPopEntryManagerV2>
{
    readonly List<mPopValue> pops = [];

    /// <summary>The batches on the screen, the oldest first.</summary>
    public readonly List<mPopEntryV2> mList = [];

    /// <summary>Adds a pop-up. It appears at the end of the frame, together with all others of that frame.</summary>
    public void AddEntry(Vector3 initPos, bool isFacingRight, PopEntryType popType, int value, PopEntryType _popType = PopEntryType.None) =>
        pops.Add(new(initPos, isFacingRight, popType switch
        {
            PopEntryType.beNormalAttacked or PopEntryType.beSkillAttacked => Row(Digits.Red.Minus, Digits.Red, value),
            PopEntryType.beNormalMoFaAttacked => Row(Digits.Purple.Minus, Digits.Purple, value),
            PopEntryType.beSkillTreat => Row(Digits.Green.Plus, Digits.Green, value),
            PopEntryType.baoji => ["number_baoji"],
            PopEntryType.shanbi => ["number_Miss"],
            _ => [],
        }, popType));

    public void AddEntry(List<mPopValue> value_list)
    {
        var batch = new mPopEntryV2(value_list);
        batch.OnBeforeAdd();
        mList.Add(batch);
    }

    public override void LateUpdate()
    {
        collectPopValue();
        showPopValue();
    }

    public override void OnDisable()
    {
        foreach (var batch in mList) batch.OnClose();
        mList.Clear();
    }

    void collectPopValue()
    {
        if (pops.Count == 0) return;
        AddEntry([.. pops]);
        pops.Clear();
    }

    void showPopValue()
    {
        while (mList is [{ curRuningTime: > mPopEntryV2.totalRuningTime } oldest, ..])
        {
            mList.RemoveAt(0);
            oldest.OnClose();
        }
        foreach (var batch in mList) batch.drawcall?.Show(batch.curRuningTime);
    }

    /// <summary>The names of the sprites for a number: its sign, then its digits.</summary>
    static List<string> Row(string sign, Digits colour, int value) =>
        [sign, .. value.ToString().Where(char.IsAsciiDigit).Select(digit => colour[digit - '0'])];
}

/// <summary>All pop-ups that have appeared in one frame.</summary>
class mPopEntryV2(List<mPopValue> list)
{
    public const float totalRuningTime = 3;

    readonly double curStartTimePoint = Time.Now;

    public MeshDrawCallV2? drawcall;

    public float curRuningTime => (float)(Time.Now - curStartTimePoint);

    public static bool isMultiply(PopEntryType type) => type < PopEntryType.baoji;

    public virtual void OnBeforeAdd()
    {
        if (FightOverlay.Root is not { } root) return;
        drawcall = new Node("drawCallChild", root).Add<MeshDrawCallV2>();
        foreach (var value in list)
            for (int i = 0; i < value.value.Count; i++) drawcall.quads.Add(mPopEntry_Meta_Info_3.Of(value.popType).Fill(value, i));
        drawcall.UpdateGeometry();
    }

    public virtual void OnClose() => drawcall?.Node.Destroy();
}
