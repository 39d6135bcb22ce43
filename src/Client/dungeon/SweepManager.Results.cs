namespace Qinglan;

// What a sweep has brought. Nothing starts one, since its window is not built.
partial class SweepManager
{
    public bool IsSweeping { get; set; }
    public long SweptExp { get; private set; }
    public long SweptGold { get; private set; }

    /// <param name="item">0 for gold or experience.</param>
    public void setSweepResult(bool isExp, int amount, int item)
    {
        if (isExp) SweptExp += amount;
        else if (item == 0) SweptGold += amount;
    }
}
