/*
 * Opens and closes the function panel through a FunctionPanel, which does the sliding. _isOpen
 * changes as soon as a slide starts, but after a tap _canClick stays false until the slide ends in
 * enableClick or hiddenObj.
 */
namespace Qinglan;

/// <summary>A button that opens the panel of all functions beside it, for layouts that have no <see cref="TopRightView"/>.</summary>
sealed class OpenRightMenu : Component
{
    static readonly HashSet<string> entries =
    [
        "devilCave", "golden_goblin", "divine", "dragonTreasure", "luckStar", "wing", "award", "mission", "package", "role",
        "setting", "skill", "bg", "chat", "upSkill", "task",
    ];

    Node panel = null!;
    FunctionPanel slide = null!;
    bool _isOpen, _canClick = true;

    public override void Wake()
    {
        panel = Node.Parent!.Find("allFunPanel/allFunction");
        slide = new(panel);
        panel.LocalPosition = slide.Hidden;
        panel.Active = false;
    }

    public override void OnClick()
    {
        if (!_canClick) return;
        if (_isOpen) close();
        else open();
        // Only a tap blocks further taps; direct calls of open or close leave _canClick as it is.
        _canClick = false;
    }

    public void open()
    {
        _isOpen = true;
        Gate.instance.sendNotification(MsgConstant.MSG_HIDE_BUFF_PANEL);
        slide.SlideIn(enableClick);
        Gate.instance.sendNotification(MsgConstant.MSG_UPDATE_SHOW_FUNC_SPRITE, "zj_bshou");
        Gate.instance.sendNotification(MsgConstant.MSG_CLOSE_MEDICINE_PANEL);
    }

    public void close()
    {
        _isOpen = false;
        slide.SlideOut(hiddenObj);
        Gate.instance.sendNotification(MsgConstant.MSG_UPDATE_SHOW_FUNC_SPRITE, "zj_bshou_1");
    }

    public void enableClick()
    {
        _canClick = true;
        // SlideOut switches the buttons' hit boxes off, so they have to be switched on again after
        // each opening.
        slide.Touchable(true);
    }

    /// <summary>
    /// Runs when the slide out has finished, as an inactive panel could not be seen leaving.
    /// </summary>
    public void hiddenObj() => (panel.Active, _canClick) = (false, true);

    public void CloseMenu()
    {
        if (_isOpen) close();
    }

    public void hidePanel()
    {
        // Unlike CloseMenu, this does nothing during a slide that a tap began, so that slide can
        // run to its end.
        if (_canClick) CloseMenu();
    }

    public void hideChild(Node child) => child.Active = false;
    public bool checkClickMenu(string name) => name is "menu" or "showFunc";
    public bool checkClickSubMenu(string name) => entries.Contains(name);
}
