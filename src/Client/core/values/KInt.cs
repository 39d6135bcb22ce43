namespace Qinglan;

/// <summary>A pair of numbers, as the settings take them: which setting, and its chosen option.</summary>
struct KInt
{
    public int Key, Value;
}
