namespace Qinglan;

/// <summary>Starts the game on a host that stands already.</summary>
static class Game
{
    /// <param name="settings">Where the servers are; the player's own file if none are given. The key always comes from
    /// there when it is not named here.</param>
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

    /// <summary>Shows the person at the screen what the world inside this program tells its operator. Any thread; not logged.</summary>
    public static void ShowSecret(string text) =>
        App.Post(() => UIManager.Instance.ShowMessageBox(text, null, null, 0, "提示", "确定", "关闭"));
}
