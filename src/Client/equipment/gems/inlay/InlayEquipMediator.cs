/*
 * Connects messages and taps with the gem page. The mediator turns each message into calls on
 * InlayEquipView, while the buttons change InlayManager and then send messages. The view reads the
 * chosen piece from that manager, so a choice must be stored before its message goes out.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class InlayEquipMediator(InlayEquipView view) : ViewMediator<InlayEquipView>(view, MediatorName.INLAY_EQUIP_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_INLAY_EQUIP_SHOW] = _ =>
        {
            InlayManager.Instance.ResetData();
            View.DisplayInfo();
        },
        [MSG_INLAY_NULL_PANEL] = _ => View.IsShowNullPanel(),
        [MSG_INLAY_SELECT_EQUIP_INFO] = _ => View.DisplayEquipInfo(),
        [MSG_INLAY_SELECT_GEM_INFO] = With<bool>(View.DisplayCanGem),
    };
}

/// <summary>The buttons that lead to making gems, and the rows of the pieces, which are named by their position.</summary>
sealed class BtnInlayGemMsg : Buttons
{
    const int ProductionLevel = 25, GemRecipes = 4;

    protected override Dictionary<string, Action> Clicks => new() { ["itemBtn"] = OpenProduction, ["Btn"] = OpenProduction };

    /// <summary>
    /// A row named "3" selects piece 3; a name that is no number falls back to the base class.
    /// </summary>
    protected override Action? NodeClick => int.TryParse(Node.Name, out int index) ? () => SelectPiece(index) : base.NodeClick;

    static void OpenProduction()
    {
        if (CharacterPlayer.character_property.level >= ProductionLevel)
        {
            UIManager.Instance.OpenAlone(() => HomeSteadManager.Instance.openWindowHomeHeChengWindow(GemRecipes));
            return;
        }
        TipsManager.Instance.CloseAllTipsUI();
        ViewHelper.DisplayMessageLanguage("gem_merge_at_jeweller", ProductionLevel);
    }

    static void SelectPiece(int index)
    {
        InlayManager.Instance.SelectPiece(index);
        // None drops the type of the former piece; the message with true then unfolds the first
        // row, which stores its own type.
        InlayManager.Instance._selectType = GemType.None;
        Gate.Send(MSG_INLAY_SELECT_EQUIP_INFO);
        Gate.Send(MSG_INLAY_SELECT_GEM_INFO, true);
    }
}
