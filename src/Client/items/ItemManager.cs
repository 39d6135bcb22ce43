namespace Qinglan;

/// <summary>Looks items up in their table, for now.</summary>
sealed partial class ItemManager
{
    public static ItemManager GetInstance() => One<ItemManager>.Instance;

    /// <summary>An unknown item has ID 0.</summary>
    public ItemTemplate GetTemplateByTempId(uint templateId) =>
        ConfigDataManager.GetInstance().getItemTemplate().getTemplateData((int)templateId);
}
