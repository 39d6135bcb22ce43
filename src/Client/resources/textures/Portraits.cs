namespace Qinglan;

/// <summary>The pictures that are drawn of every figure. Each is asked for by the figure's name or the path of its model.</summary>
static class Portraits
{
    /// <summary>The head on a square ground.</summary>
    public static Texture? Head(string model) => Load("UI/Texture/icon/head/", model);

    /// <summary>The head on a round ground, for a ring.</summary>
    public static Texture? Round(string model) => Load("UI/Texture/icon/round/", model);

    /// <summary>The whole figure before a landscape, three wide and four high.</summary>
    public static Texture? Card(string model) => Load("UI/Texture/card/", model);

    /// <summary>The whole figure without a ground, three wide and four high.</summary>
    public static Texture? Whole(string model) => Load("UI/Texture/figure/", model);

    static Texture? Load(string folder, string model) => SourceManager.Instance.getTextByIconName(Path.GetFileName(model), folder);
}
