namespace Qinglan;

/// <summary>The kind of window from which tips are opened; it decides which buttons they have.</summary>
enum TipsOpenWindowType
{
    None, BagWindow, DepotWindow, ShopWindow, PersonAttributeWindow, EmailWindow, TaskWindow, DisplayInfo, DisplayGetPath,
    DisplayInfoAndButtons, HuiShouWindow, NewHomeHouseView,
}
