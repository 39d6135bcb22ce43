namespace Qinglan;

/// <summary>For scripts: a pair of numbers for the settings: which setting, and its chosen option.</summary>
struct KInt
{
    public int Key, Value;
}
