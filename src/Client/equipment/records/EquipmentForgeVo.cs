namespace Qinglan;

/// <summary>A level of strengthening, and what it costs. No table fills these; scripts may.</summary>
sealed class EquipmentForgeVo
{
    public int Id, StrengThenLevel, limitLevel, Successrate;
    public eEquipPart EquipType;
    public CHARACTER_CAREER Career;
    public List<TypeStruct> ConsumeItem = [];
    public List<AttributeValue> StrengThenValue = [];
    /// <summary>True if reaching this level is a breakthrough.</summary>
    public bool IsStrengthBreach;

    /// <summary>The quality, which is the hundreds digit of the ID.</summary>
    public int Quality => Id % 1000 / 100;
}
