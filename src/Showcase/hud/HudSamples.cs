namespace Showcase;

static class HudSamples
{
    [Sample("ui_main_new")]
    static void MainScreen(Playing game)
    {
        game.Enter(new(Level: 60));
        // The label of the world's line keeps the text of its layout until the realm names another line.
        game.Complaints.Allow("Channel_Function/Label");
    }

    [Sample(UserMsgView.Window)]
    static void OwnCard(Playing game) => game.Enter(new(Level: 40)).Tap("top_left/playerInfo");

    [Sample("ui_shortcut")]
    static void Skills(Playing game) => game.Enter(new(Level: 30, Map: PreparedRole.Meadow));

    [Sample("ui_miniMap")]
    static void SmallMap(Playing game) => game.Enter(new(Map: PreparedRole.Meadow));

    [Sample("ui_openFunDes")]
    static void ComingFeatures(Playing game) => game.Enter(new(Level: 8)).Tap("OpenFunSprite");

    [Sample(NewFunctionView.Window)]
    static void NewFeature(Playing game) => PreparedRole.RaiseLevel(game.Enter(new(Level: 9)).OnRealm, 10);
}
