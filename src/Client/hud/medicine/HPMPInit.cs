namespace Qinglan;

/// <summary>Sells health and mana for gold in the main window. Its bars show the player's health and mana after the purchase.</summary>
sealed class HPMPInit : Component
{
    static readonly string[] body = ["connect", "drug_stretch/drug", "get_hp", "get_mp", "add_hp", "cost", "hint"];

    [Child("drug_stretch/drug/hp_collder/hp")] Slider m_hpSlider = null!;
    [Child("drug_stretch/drug/mp_collder/mp")] Slider m_mpSilder = null!;
    [Child("drug_stretch/drug/hp_collder/hp/lbl_num")] Label m_hp = null!;
    [Child("drug_stretch/drug/mp_collder/mp/lbl_num")] Label m_mp = null!;

    /// <summary>The health and the mana that the player is about to buy.</summary>
    public int MoreHp, MoreMp;

    (int Hp, int Mp) shown = (-1, -1);

    /// <summary>Shows or hides all parts of this widget except its handle.</summary>
    public void SetConnectVisible(bool bVisible)
    {
        foreach (string part in body) Node.Find(part).Active = bVisible;
        // On some maps other displays stand in this place. They are hidden while the widget is open, as they would cover its buttons and take their
        // taps.
        BossPlayerRankView._instance?.ShowBars(!bVisible);
        UIManager.Instance.ViewOf<FightView>(FightView.Window)?.ShowFloor(!bVisible);
    }

    public override void Update()
    {
        var me = CharacterPlayer.character_property;
        var now = (Hp: Math.Min(me.getHP() + MoreHp, me.getHPMax()), Mp: Math.Min(me.getMP() + MoreMp, me.getMPMax()));
        if (now == shown) return;
        shown = now;
        (m_hp.Text, m_hpSlider.Value) = ($"{now.Hp}", (float)now.Hp / Math.Max(me.getHPMax(), 1));
        (m_mp.Text, m_mpSilder.Value) = ($"{now.Mp}", (float)now.Mp / Math.Max(me.getMPMax(), 1));
    }
}

/// <summary>The handle of <see cref="HPMPInit"/>: a tap slides that widget into sight, and a press elsewhere slides it out again.</summary>
sealed class UIhpmp : Component
{
    const float SlideSeconds = 0.3f;
    static readonly Vector3 mVecDestPos = new(65, -99, 0);

    [Child("getlarge")] Node m_getLarge = null!;

    public bool mbOpen;

    Vector3 mVecInitPos;

    Node Widget => Node.Parent!;

    public override void Start() => mVecInitPos = Widget.LocalPosition;
    public override void OnClick() => MouseAction(!Input.Switched(mbOpen));

    public override void Update()
    {
        if (mbOpen && PressOutside.Began && !PressOutside.IsWithin(Widget)) MouseAction(true);
    }

    /// <summary>Closes the widget. False if it was closed already.</summary>
    public bool Close()
    {
        if (!mbOpen) return false;
        MouseAction(true);
        return true;
    }

    /// <param name="bOpen">Whether the widget is open and has to close. Otherwise it opens.</param>
    public void MouseAction(bool bOpen)
    {
        mbOpen = !bOpen;
        Tween.Move(Widget, SlideSeconds, Widget.LocalPosition, mbOpen ? mVecDestPos : mVecInitPos, Ease.Out);
        m_getLarge.Active = !mbOpen;
        Widget.Get<HPMPInit>().SetConnectVisible(mbOpen);
    }
}
