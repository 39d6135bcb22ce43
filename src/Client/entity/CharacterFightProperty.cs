namespace Qinglan;

/// <summary>The fighting properties of a character, to be written: only the values that the server names.</summary>
sealed partial class CharacterFightProperty
{
    readonly int[] values = new int[(int)eFighintPropertyCate.eFpc_End + 1];

    public int GetValue(eFighintPropertyCate kind) => values[(int)kind];
    public void SetBaseValue(eFighintPropertyCate kind, int value, bool notify = false) => values[(int)kind] = value;
    public void ResetProperty() => Array.Clear(values);
}
