namespace Qinglan;

/// <summary>A pair of numbers for the settings: which setting, and its chosen option.</summary>
struct KInt
{
    public int Key, Value;
}
