namespace Showcase;

/// <summary>The ways into the windows of the bag.</summary>
static class BagSamples
{
    const uint Iron = 5000101, Ginseng = 2100032;

    [Sample("ui_tips")]
    static void Tips(Playing game) => game.Enter(new(Level: 30, Items: [(Iron, 12), (Ginseng, 3)])).Tap("package").Tap("bagPanel/1/icon");

    [Sample("ui_sale")]
    static void Sale(Playing game) => game.Open("ui_tips").TapText("出售");
}
