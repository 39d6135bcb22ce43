using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Effects that play over the whole screen.</summary>
sealed class DataReadEffect() : TableReader<EffectCfg>(columns)
{
    static readonly Columns<EffectCfg> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "deltime", (row, text) => row.effectTime = Float(text) },
    };

    public EffectCfg? GetEffectData(int id) => RowOrNull(id);
}

sealed class EffectCfg()
{
    /// <summary>A request to show an effect, with the values that its text takes.</summary>
    public EffectCfg(EffectCfg row, List<object>? param) : this() =>
        (id, path, text, position, effectTime, paramList) = (row.id, row.path, row.text, row.position, row.effectTime, param);

    public int id;
    public string path = "", text = "";
    public Vector3 position;
    /// <summary>Seconds until the effect disappears.</summary>
    public float effectTime;
    public List<object>? paramList;
}
