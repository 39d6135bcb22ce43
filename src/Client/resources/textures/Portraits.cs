namespace Qinglan;

/// <summary>The portraits of all figures. A portrait is found by the figure's name, or by the path of its model.</summary>
static class Portraits
{
    /// <summary>The figure's head on a square background.</summary>
    public static Texture? Head(string model) => Load("UI/Texture/icon/head/", model);

    /// <summary>The figure's head on a round background, which fits into a ring.</summary>
    public static Texture? Round(string model) => Load("UI/Texture/icon/round/", model);

    /// <summary>The whole figure in front of a landscape, in the format 3:4.</summary>
    public static Texture? Card(string model) => Load("UI/Texture/card/", model);

    /// <summary>The whole figure without a background, in the format 3:4.</summary>
    public static Texture? Whole(string model) => Load("UI/Texture/figure/", model);

    static Texture? Load(string folder, string model) => SourceManager.Instance.getTextByIconName(Path.GetFileName(model), folder);
}
