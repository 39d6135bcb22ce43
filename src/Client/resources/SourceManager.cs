namespace Qinglan;

/// <summary>Finds the pictures of items and the like.</summary>
sealed partial class SourceManager
{
    public static SourceManager Instance => One<SourceManager>.Instance;

    public Texture? getTextByIconName(string? iconName, string iconPath) =>
        iconName is null ? null : Pack.BuiltIn.Load<Texture>($"UI/Texture/icon/{iconPath}{iconName}");
}
