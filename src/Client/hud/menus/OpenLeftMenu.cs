/*
 * Slides the parent node between two x positions and swaps the button's sprite. A tap picks open
 * or close by _isOpen; both run Slide, which blocks further taps until the tween has finished and
 * calls enableClick. OnEnable sets both positions beforehand.
 */
namespace Qinglan;

/// <summary>A button that folds its parent away to the left, for layouts that have no <see cref="LeftView"/>.</summary>
sealed class OpenLeftMenu : Component
{
    const float SlideSeconds = 0.2f;

    Vector3 _hiddenPos, _showPos;
    bool _isOpen = true, _canClick = true;

    public override void OnEnable()
    {
        // The parent's own height is kept, so the slide only runs sideways; the x values depend on
        // the kind of map.
        float y = Node.Parent!.LocalPosition.Y;
        bool inCityWar = Global.InMapType(MapCate.InKingCity, MapCate.OutKingCity);
        _hiddenPos = new(inCityWar ? -347 : -366, y, 0);
        _showPos = new(inCityWar ? 0 : -50, y, 0);
    }

    public override void OnClick()
    {
        if (!_canClick) return;
        if (_isOpen) close();
        else open();
    }

    public void open() => Slide(true, _hiddenPos, _showPos, "zj_shou_1");

    public void close()
    {
        Slide(false, _showPos, _hiddenPos, "zj_shou");
        Gate.instance.sendNotification(MsgConstant.MSG_TEAMMEN_SHOW_CHECK_PLAYER, downList.downList_close);
    }

    public void enableClick() => _canClick = true;

    void Slide(bool opens, Vector3 from, Vector3 to, string arrow)
    {
        (_isOpen, _canClick) = (opens, false);
        Tween.Move(Node.Parent!, SlideSeconds, from, to).Finished = enableClick;
        Node.Get<Image>().Sprite = arrow;
    }
}
