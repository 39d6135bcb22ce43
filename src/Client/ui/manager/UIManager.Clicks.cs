namespace Qinglan;

// What windows tell each other about the player's last choices.
partial class UIManager
{
    /// <summary>The widget that is being clicked.</summary>
    public static string _curtClickName = "";

    /// <summary>The chosen entry in the menu beside the role windows.</summary>
    public static string _lastClickName = "Role";
    public static string lastClickName { get => _lastClickName; set => _lastClickName = value; }

    /// <summary>The tab or button that was clicked last in the pet window, and the chosen list of the pet handbook: "PtGrid" or "SsGrid".</summary>
    public static string _lastPetClickName = "", _petlastClickName = "";

    /// <summary>The chosen tab of the fashion window: "cloth" or "hair".</summary>
    public static string _lastFHclickName = "";

    /// <summary>The chosen tab of the bag window: "bag" or "btnDepot".</summary>
    public static string currentBagOpenVindowName = "";

    /// <summary>Whether all pets of another player are shown, and not only the one that fights.</summary>
    public static bool canShowPet;

    /// <summary>Whether the main window shows a text of rules.</summary>
    public static bool _isOpenRule;
    public static bool isOpenRule { get => _isOpenRule; set => _isOpenRule = value; }
}
