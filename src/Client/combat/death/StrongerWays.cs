namespace Qinglan;

/// <summary>Buttons that take a beaten player to town, and open a window there in which he can become stronger.</summary>
static class StrongerWays
{
    public static IEnumerable<StrongerWayItem> All => ConfigDataManager.GetInstance()._strengWay.getData().Values;

    public static bool Suits(StrongerWayItem way) => way.level.Split('|') is [var from, var to]
        && int.TryParse(from, out int lowest) && int.TryParse(to, out int highest)
        && CharacterPlayer.character_property.getLevel() is var level && level >= lowest && level <= highest;

    /// <summary>Sets up the button of this way. The button's name holds the window and the tab to which it leads.</summary>
    public static void Show(StrongerWayItem way, Node button)
    {
        (button.Name, button.Active) = ($"{way.ui}&{way.tab}", true);
        button.Get<Image>("Sprite").Sprite = way.icon;
        button.GetOrNull<Label>("Label")?.Text = way.name;
    }

    /// <summary>Remembers which window to open in town. False if the button leads to none.</summary>
    public static bool Remember(Node button)
    {
        if (button.Name.Split('&') is not [var window, var tab] || !int.TryParse(tab, out int number)) return false;
        UIManager.Instance.initCityUI = window;
        UIManager.Instance.tabNum = number;
        return true;
    }
}
