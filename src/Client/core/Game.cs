namespace Qinglan;

/// <summary>Starts the game on a host that stands already.</summary>
static class Game
{
    /// <param name="settings">Where the servers are; the player's own file if none are given.</param>
    public static void Start(ClientSettings? settings = null)
    {
        ClientSettings.Current = settings ?? ClientSettings.Load();
        Layers.Names = ["Default", "UI", "TopUI", "TopTopUI", "Player", "RayLayer", "Wall", "obstacles", "Floor", "BGRenderTex", "Loading"];
        Scenes.Load(Constant.INIT_SCENE);
    }
}
