namespace Qinglan;

/// <summary>For scripts: lets the player pull a panel up and down. If it is pulled down far enough, it calls back, so that it can be
/// closed.</summary>
sealed class DragPanel : Component
{
    /// <summary>The background of the panel. Its picture shows only a quarter, and the other three are mirrored copies.</summary>
    const string Background = "func_bg";
    const int Overlap = 2;

    public delegate void dragCallBack();

    public Node? _dragPanel;
    public Vector3 _origPos;
    /// <summary>How far the panel has been pulled, and how far down it must be pulled to close. Downwards is below zero.</summary>
    public float _totalDeltaY, _precision;
    public bool _hasDrag;
    public dragCallBack? _callBack;

    /// <param name="precision">How far down the panel must be pulled to close, as a number below zero.</param>
    public void initDrag(Node? dragObj, dragCallBack? callBack, float precision)
    {
        removeDrag();
        (_hasDrag, _dragPanel, _totalDeltaY, _precision, _callBack) = (false, dragObj, 0, precision, callBack);
        if (!dragObj.Exists) return;
        _origPos = dragObj.LocalPosition;
        foreach (var node in Touchable(dragObj))
        {
            node.Events.Drag += dragCloseWindow;
            node.Events.Press += pressCloseWindow;
        }
        if (dragObj.GetOrNull<Image>("self_ui/" + Background) is { Sprite: Background } quarter)
            foreach (var pos in DealTexture.OtherQuarters) DealTexture.Instance.mirrorSprite(quarter, pos, false, Overlap);
    }

    public void removeDrag()
    {
        if (!_dragPanel.Exists) return;
        foreach (var node in Touchable(_dragPanel))
        {
            node.Events.Drag -= dragCloseWindow;
            node.Events.Press -= pressCloseWindow;
        }
    }

    public void dragCloseWindow(Node obj, Vector2 delta)
    {
        if (!_dragPanel.Exists) return;
        _hasDrag = true;
        _totalDeltaY += delta.Y / UIManager.Instance.PixelsPerUnit;
        _dragPanel.LocalPosition = _origPos + new Vector3(0, _totalDeltaY, 0);
        if (_totalDeltaY >= _precision) return;
        _hasDrag = false;
        var callBack = _callBack;
        _callBack = null;
        callBack?.Invoke();
    }

    public void pressCloseWindow(Node obj, bool press)
    {
        if (press || !_hasDrag || !_dragPanel.Exists) return;
        _dragPanel.LocalPosition = _origPos;
        (_totalDeltaY, _hasDrag) = (0, false);
    }

    /// <summary>The panel and everything in it that can be touched, each node once.</summary>
    static IEnumerable<Node> Touchable(Node panel) =>
        panel.All<HitArea>(inactive: true).Select(area => area.Node).Append(panel).Distinct();
}
