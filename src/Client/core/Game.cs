namespace Qinglan;

/// <summary>Starts the game in an engine host that is already running.</summary>
static class Game
{
    /// <param name="settings">Where the servers are; without it, the player's settings file tells. A signing key that is missing here also comes from
    /// that file.</param>
    public static void Start(ClientSettings? settings = null)
    {
        var own = ClientSettings.Load();
        ClientSettings.Current = settings is null ? own
            : settings.SigningKey.Length > 0 ? settings : settings with { SigningKey = own.SigningKey };
        Layers.Names =
        [
            "Default", "UI", "TopUI", "TopTopUI", "Player", "RayLayer", "Wall", "obstacles", "Floor", "BGRenderTex", "Loading",
            "Character", "Trigger", "", "", "", "Terrain",
        ];
        Scenes.Load(Constant.INIT_SCENE);
    }

    /// <summary>Shows the player a message that the server inside this program has for its operator. Any thread may call this; the text is not
    /// logged.</summary>
    public static void ShowSecret(string text) =>
        App.Post(() => UIManager.Instance.ShowMessageBox(text, null, null, 0, "提示", "确定", "关闭"));
}
