namespace Qinglan;

/// <summary>A tab or a button with a lit and a dark background, either of which may be missing, and a red dot.</summary>
class TwoStateButton : Component
{
    public void SetState(bool isSelected)
    {
        Node.FindOrNull("bglight")?.Active = isSelected;
        Node.FindOrNull("bgdark")?.Active = !isSelected;
    }

    public void ShowNotify(bool isShow) => Node.Find("notify").Active = isShow;
}
