namespace Qinglan;

// What windows tell each other about the player's last choices.
partial class UIManager
{
    /// <summary>The chosen tab of the equipment window, such as "Table1".</summary>
    public static string _curtClickName = "";

    /// <summary>The chosen entry in the menu beside the role windows.</summary>
    public static string _lastClickName = "Role";
    public static string lastClickName { get => _lastClickName; set => _lastClickName = value; }

    /// <summary>The chosen tab of the pet window, such as "tab1"; empty while it is closed. The second field is left to Lua scripts.</summary>
    public static string _lastPetClickName = "", _petlastClickName = "";

    /// <summary>The chosen tab of the fashion window: "cloth" or "hair".</summary>
    public static string _lastFHclickName = "";

    /// <summary>The chosen tab of the bag window: "bag" or "btnDepot".</summary>
    public static string currentBagOpenVindowName = "";

    /// <summary>Whether the window of another player's pet shows the last one in the list, and not the one that fights.</summary>
    public static bool canShowPet;

    /// <summary>Whether the main window shows a text of rules.</summary>
    public static bool _isOpenRule;
    public static bool isOpenRule { get => _isOpenRule; set => _isOpenRule = value; }
}
