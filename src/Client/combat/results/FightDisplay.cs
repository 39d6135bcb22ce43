namespace Qinglan;

/// <summary>For layouts of scripts: a row that shows a reward of a fight.</summary>
sealed class FightDisplayItem : Component
{
    [Child("Background")] public Image _back = null!;
    [Child("Icon_Boder")] public Image _iconBoder = null!;
    [Child("Icon")] public Image _icon = null!;
    [Child("Count")] public Label _count = null!;
    [Child("Name")] public Label _name = null!;

    public override void Wake() => IsDisplay(false);

    public void IsDisplay(bool isShow) => _back.Enabled = _iconBoder.Enabled = _icon.Enabled = _count.Enabled = _name.Enabled = isShow;

    public void Display(string icon, string iconBoder, int count, string name)
    {
        IsDisplay(true);
        (_icon.Texture, _iconBoder.Sprite) = (SourceManager.Instance.getTextByIconName(icon), iconBoder);
        (_count.Text, _name.Text) = ($"x{count}", name);
    }
}

/// <summary>For layouts of scripts: a row that shows one of the fighters with his health.</summary>
sealed class FightDisplayPlayer : Component
{
    [Child("Hand_Icon")] public Image _handIcon = null!;
    [Child("Lbl_Name")] public Label _name = null!;
    [Child("Lbl_Lvl")] public Label _level = null!;
    [Child("Healt Bar")] public HealthBar? _bar;

    public uint _playerId;

    public void Display(string icon, string name, string lvl, uint playerId) =>
        (_handIcon.Sprite, _name.Text, _level.Text, _playerId) = (icon, name, lvl, playerId);
    public void SetHealt(int hp, int maxHp) => _bar?.Set(hp, maxHp);
}
