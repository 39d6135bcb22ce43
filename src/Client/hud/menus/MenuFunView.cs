/*
 * Plays two tweens together, so that the corner leaves as the menu comes, and hides the
 * Exp_Function node meanwhile. OnOpenFunc, Open, Close and a press outside the interface all go
 * through Slide. Wake finds the nodes and tweens that Start and Slide need.
 */
namespace Qinglan;

/// <summary>A menu that slides in while the lower right corner slides out, for layouts that have one. A press on the world closes it.</summary>
sealed class MenuFunView : Component
{
    static readonly Vector4 aside = new(415, 0, 0, 0);

    Node _exp = null!, _rightTrans = null!;
    Tween cornerSlide = null!, ownSlide = null!;

    public static bool IsOpen { get; set; }

    public override void Wake()
    {
        // IsOpen is static, so it would otherwise keep its value after this component is gone.
        One.AtEnd(static () => IsOpen = false);
        (_exp, _rightTrans) = (Node.Parent!.Find("Exp_Function"), Node.Parent.Parent!.Find("Bottom_Right"));
        (cornerSlide, ownSlide) = (_rightTrans.Get<Tween>(), Node.Get<Tween>());
    }

    public override void Start()
    {
        cornerSlide.From = new(_rightTrans.LocalPosition, 0);
        // The way is relative to the corner's place at Start: 415 units along x.
        cornerSlide.To = cornerSlide.From + aside;
    }

    public override void Update()
    {
        if (IsOpen && PressOutside.Began && !Input.HitInterface) Close();
    }

    [Callable]
    public void OnOpenFunc()
    {
        if (!Global.InMapType(MapCate.Arena)) Slide(Input.Switched(IsOpen));
    }

    public void Open() => Slide(true);
    public void Close() => Slide(false);
    public void ShowOrHideExp(bool show) => _exp.Active = show;

    void Slide(bool open)
    {
        IsOpen = open;
        cornerSlide.Play(open);
        ownSlide.Play(open);
        ShowOrHideExp(!open);
    }
}
