namespace Qinglan;

sealed class GCAskFillHP(uint m_nMount) : ClientRequest(eC2GType.C2G_AskBuyHPVessel)
{
    protected override void Write(FrameWriter w) => w.U32(m_nMount);
}

sealed class GCAskFillMP(uint m_nMount) : ClientRequest(eC2GType.C2G_AskBuyMPVessel)
{
    protected override void Write(FrameWriter w) => w.U32(m_nMount);
}

/// <summary>A button of <see cref="HPMPInit"/> that buys health or mana. Each point costs one gold.</summary>
abstract class RefillButton : Component
{
    protected static CharacterProperty Me => CharacterPlayer.character_property;

    protected virtual int Missing => Me.getHPMax() - Me.getHP();
    protected virtual string FullText => "msg_full_hp";
    protected virtual Node Effect => Node.Parent!.Find("jiaxue_UI");

    static int Gold => CharacterPlayer.character_asset?.gold ?? 0;
    /// <summary>The number of points that the player lacks and can pay for.</summary>
    protected int Most => Math.Max(Math.Min(Missing, Gold), 0);

    /// <summary>The number of points that the player can buy. If there are none, a message tells him why.</summary>
    protected int CheckMost()
    {
        if (Missing < 1) ViewHelper.DisplayLanguage(FullText);
        else if (Gold < 1) ViewHelper.DisplayLanguage("msg_money_not_enough");
        return Most;
    }

    public static void Fill(ClientRequest? request)
    {
        request?.Send();
        AudioManager.Instance.PlayUIAudio("Sound/ui/chongxuelan");
    }
}

/// <summary>Buys the missing health at once, as far as the player's gold suffices. It asks no question, so the price is written below the
/// button.</summary>
sealed class AddRoleBloodAndMagic : RefillButton
{
    const float EffectSeconds = 0.1f;

    int shown;

    public override void Update()
    {
        if (shown == Most) return;
        shown = Most;
        Node.Parent!.Get<Label>("cost").Text = shown > 0 ? $"{shown}金币" : "";
    }

    public override void OnClick()
    {
        Effect.Active = true;
        After(EffectSeconds, () => Effect.Active = false);
        if (CheckMost() is > 0 and var amount) Fill(new GCAskFillHP((uint)amount));
    }
}

/// <summary>While this button is held, the health to buy grows faster and faster. When the player lets go, he is asked whether he will pay for
/// it.</summary>
class CFillHp : RefillButton
{
    const float StepSeconds = 0.05f;
    const int Acceleration = 10;

    bool m_bPressed;
    int m_nIncre;

    /// <summary>The points to buy. They count from the press until the player has answered the question.</summary>
    protected virtual ref int m_nTotalMount => ref Widget.MoreHp;
    protected virtual string Question => "msg_recover_blood_pack";
    protected HPMPInit Widget => Node.Parent!.Get<HPMPInit>();

    public override void OnPress(bool down)
    {
        if (!down)
        {
            if (Input.NoClick) m_nTotalMount = 0;
            EndHold();
        }
        else if (CheckMost() > 0)
        {
            (m_bPressed, m_nIncre, m_nTotalMount, Effect.Active) = (true, 0, 0, true);
            Every(StepSeconds, StepSeconds, Step);
        }
    }

    public override void OnDisable()
    {
        Cancel(Step);
        (m_bPressed, m_nTotalMount, Effect.Active) = (false, 0, false);
    }

    /// <summary>When the question is closed, with or without an answer, the bar shows the player's real health again.</summary>
    public override void Update()
    {
        if (!m_bPressed && !UIManager.Instance.isWindowOpen(UIManager.Dialog)) m_nTotalMount = 0;
    }

    protected virtual ClientRequest Request(uint points) => new GCAskFillHP(points);

    void Step()
    {
        // The player may still hold the pointer's button after he has left this one.
        if (!ReferenceEquals(Input.Hovered, Node)) return;
        int most = CheckMost();
        m_nIncre += Acceleration;
        m_nTotalMount = Math.Min(m_nTotalMount + m_nIncre, most);
        if (m_nTotalMount == most) EndHold();
    }

    void EndHold()
    {
        if (!m_bPressed) return;
        Cancel(Step);
        m_bPressed = Effect.Active = false;
        if (m_nTotalMount == 0) return;
        string question = $"{LanguageManager.GetText(Question)} [efd423]{m_nTotalMount} {LanguageManager.GetText("msg_recover_pack_suffix")}";
        UIManager.Instance.ShowDialog(eDialogSureType.eRecoverHPMP, question, Request((uint)m_nTotalMount));
    }
}

/// <summary>Buys mana in the same way as <see cref="CFillHp"/> buys health.</summary>
sealed class CFillMp : CFillHp
{
    protected override int Missing => Me.getMPMax() - Me.getMP();
    protected override string FullText => "msg_full_mp";
    protected override Node Effect => Node.Parent!.Find("jialan_UI");
    protected override ref int m_nTotalMount => ref Widget.MoreMp;
    protected override string Question => "msg_recover_magic_pack";

    protected override ClientRequest Request(uint points) => new GCAskFillMP(points);
}

sealed class RefillAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All =>
        [new(eDialogSureType.eRecoverHPMP, () => RefillButton.Fill(DialogManager.Instance.SureParam as ClientRequest))];
}
