/*
 * Builds a row for each buff or lasting medicine of the chosen character, and closes the window
 * when there is nothing to list. A notification reaches BuffTipsMediator, which picks the player,
 * pet or clone, and DisplayBuffList then rebuilds the grid. Rows with a time also go into timed,
 * which Update counts down through Tick about once a second, dropping rows that have run out. Wake
 * must run before a list is shown, as it measures the border that updateBg needs.
 */
using System.Globalization;

namespace Qinglan;

/// <summary>Lists the present buffs of the player, his pet or his clone, and counts down their times.</summary>
sealed class BuffTipsView : UIBase
{
    public const string Window = "ui_buff_tips";
    public const int OfPlayer = 0, OfPet = 1, OfClone = 2;
    const int Values = 10;

    [Child("bg")] Widget _bg1 = null!;
    [Child("grid")] Grid _grid = null!;
    [Child("item")] Node item = null!;
    [Child("medicine")] Node medicine = null!;

    readonly List<(Node Row, int Seconds)> timed = [];
    /// <summary>
    /// m_offTime gathers the part of a second since the last Tick; border is the background height
    /// that the rows do not take up.
    /// </summary>
    float m_offTime, border;
    /// <summary>The frame in which the window was opened. The press that opened it must not close it again.</summary>
    readonly int firstFrame = Time.Frame;

    static CharacterPlayer? Me => CharacterPlayer.sPlayerMe;

    public override ViewMediator Register() => new BuffTipsMediator(this);

    public override void Wake()
    {
        // Taking one cell from the height set in the layout leaves the frame: 100 with cells of 40
        // gives 60, and updateBg then makes three rows 180 high.
        border = _bg1.Size.Y - _grid.Cell.Y;
        _bg1.Node.Events.Click = static _ => Close();
    }

    /// <summary>
    /// The medicines in BuffDatas count only for a CharacterPlayer; another character needs buffs
    /// of its own.
    /// </summary>
    public static bool HasAny(Character? c) => c.Exists && (c.Buffs.Count > 0 || (c is CharacterPlayer && BuffManager.Instance.BuffDatas.Count > 0));
    public static Texture? Picture(string path) => BundleMemManager.Instance.loadPictureSyn(path);

    public void ShowBuffDesList() => DisplayBuffList(Me);
    public void ShowBuffDesList_Pet() => DisplayBuffList(Me?.m_kPet);
    public void ShowBuffDesList_FenShen() => DisplayBuffList(Me?.m_kFenShen);

    public void DisplayBuffList(Character? c)
    {
        // Besides a CharacterPlayer, only the player's own present pet or clone is accepted,
        // compared by reference.
        if (!HasAny(c) || !(c is CharacterPlayer || ReferenceEquals(c, Me?.m_kPet) || ReferenceEquals(c, Me?.m_kFenShen)))
        {
            Close();
            return;
        }
        _grid.Node.DestroyChildren();
        // The timers must go together with their rows, or Tick would write to rows already
        // destroyed.
        timed.Clear();
        m_offTime = 0;
        foreach (var buff in c!.Buffs) Show(buff, AddRow(item));
        if (c is CharacterPlayer)
            foreach (var lasting in BuffManager.Instance.BuffDatas.Values.ToArray())
            {
                var row = AddRow(medicine);
                row.Get<MedicineBuffItem>().DisplayItem(lasting);
                // MedicineBuffItem writes its own countdown, so this entry only lets Tick remove
                // the row when the time is over.
                timed.Add((row, (int)(lasting.EndTime - Global.getServetTime())));
            }
        updateBg();
    }

    /// <summary>The remaining time as hours and minutes, whole minutes, or seconds.</summary>
    public static string showTime(int remainTime)
    {
        const string caption = "剩余时间：";
        // For example, 3725 gives 1 hour and 2 minutes, 125 gives 2 minutes, and a negative rest
        // counts as 0 seconds.
        string text = remainTime >= 3600 ? ViewHelper.FormatLanguage("eRemainHour", remainTime / 3600, remainTime % 3600 / 60)
            : remainTime >= 60 ? ViewHelper.FormatLanguage("eRemainMin", remainTime / 60)
            : ViewHelper.FormatLanguage("eRemainMiao", Math.Max(remainTime, 0));
        return text.Replace(caption, "");
    }

    public override void Update()
    {
        // While no row is timed, the && skips the addition, so m_offTime does not grow.
        if (PressOutside.Began && Time.Frame != firstFrame && !Stays()) TipsManager.Instance.CloseAllTipsUI();
        else if (timed.Count > 0 && (m_offTime += Time.Delta) >= 1) Tick();
    }

    void Show(BaseBuff buff, Node row)
    {
        var kind = buff.m_kItem;
        // Missing powers become empty strings, because string.Format throws if the description
        // names a placeholder beyond the arguments.
        object[] values = [.. Enumerable.Range(0, Values).Select(i => i < buff.power.Length ? $"{buff.power[i]}" : "")];
        row.Get<Label>("name").Text = kind.name;
        row.Get<Label>("dec").Text = string.Format(CultureInfo.InvariantCulture, kind.dec, values);
        if (kind.icon.Length > 0) row.Get<Image>("icon").Texture = Picture(kind.icon);
        row.Get<Label>("value").Text = "";
        // A buff that lasts less than a second, or whose duration is unknown, shows no time.
        if (buff.lastTime < 1000) return;
        timed.Add((row, buff.LeftSeconds));
        ShowLeft(row, buff.LeftSeconds);
    }

    void Tick()
    {
        // Taking off one second instead of resetting keeps the remainder: 1.02 leaves 0.02. After
        // a long frame, the following frames catch up with one Tick each.
        m_offTime--;
        // Going backwards keeps RemoveAt from shifting entries that are still to be visited.
        for (int i = timed.Count - 1; i >= 0; i--)
        {
            var (row, left) = timed[i] = (timed[i].Row, timed[i].Seconds - 1);
            if (row.GetOrNull<MedicineBuffItem>() is null) ShowLeft(row, left);
            if (left > 0) continue;
            row.Destroy();
            timed.RemoveAt(i);
        }
        if (timed.Count == 0) Close();
        else updateBg();
    }

    void updateBg()
    {
        _grid.Arrange();
        _bg1.Size = _bg1.Size with { Y = border + _grid.Cell.Y * _grid.Node.Children.Length };
    }

    /// <summary>Whether the press has hit this window, or another one that may stay open beside it.</summary>
    bool Stays() => PressOutside.IsWithin(Node) || DialogManager.Instance.SureType == eDialogSureType.eJumpGuide
        || Array.Exists(["ui_sale", "ui_open"], static name => UIManager.Instance.getUIFromMemory(name) is { } other && PressOutside.IsWithin(other));

    Node AddRow(Node template)
    {
        var row = template.Clone(_grid.Node);
        row.Active = true;
        return row;
    }

    static void ShowLeft(Node row, int seconds) => row.Get<Label>("value").Text = $"[00fb3f]{showTime(seconds)}[-]";
    static void Close() => TipsManager.Instance.CloseBuffTips();
}

sealed class BuffTipsMediator(BuffTipsView view) : ViewMediator<BuffTipsView>(view, MediatorName.BUFF_TIPS_MEDIATOR)
{
    /// <summary>
    /// The payload must be a boxed int, as null would throw here. A number other than the three
    /// constants leaves the window as it is.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new() { [MsgConstant.MSG_BUFF_TIPS_SHOW_LIST] = whose => Show((int)whose!) };

    void Show(int whose)
    {
        switch (whose)
        {
            case BuffTipsView.OfPlayer: View.ShowBuffDesList(); break;
            case BuffTipsView.OfPet: View.ShowBuffDesList_Pet(); break;
            case BuffTipsView.OfClone: View.ShowBuffDesList_FenShen(); break;
        }
    }
}
