namespace Qinglan;

/// <summary>Buttons that take a beaten player to town, and there to a window in which he can become stronger.</summary>
static class StrongerWays
{
    public static IEnumerable<StrongerWayItem> All => ConfigDataManager.GetInstance()._strengWay.getData().Values;

    public static bool Suits(StrongerWayItem way) => way.level.Split('|') is [var from, var to]
        && int.TryParse(from, out int lowest) && int.TryParse(to, out int highest)
        && CharacterPlayer.character_property.getLevel() is var level && level >= lowest && level <= highest;

    /// <summary>The button's name tells where it leads.</summary>
    public static void Show(StrongerWayItem way, Node button)
    {
        (button.Name, button.Active) = ($"{way.ui}&{way.tab}", true);
        button.Get<Image>("Sprite").Sprite = way.icon;
        button.GetOrNull<Label>("Label")?.Text = way.name;
    }

    /// <summary>False if it is no such button.</summary>
    public static bool Remember(Node button)
    {
        if (button.Name.Split('&') is not [var window, var tab] || !int.TryParse(tab, out int number)) return false;
        UIManager.Instance.initCityUI = window;
        UIManager.Instance.tabNum = number;
        return true;
    }
}
