namespace Qinglan;

/// <summary>A ring of prizes, and a highlight that steps from one to the next: by at most one cell in a frame.</summary>
abstract class PrizeWheel : UIBase
{
    const float BlinkSeconds = 0.2f;

    protected List<IdStruct> prizes = [];
    protected bool bStart;
    /// <summary>The steps of this spin, and the cell under the highlight.</summary>
    protected int nIndex, nCurAwardIndex;
    Vector2[] _dialVecs = [];
    float fTime;
    /// <summary>The server keeps the prize until it is told that the wheel has landed.</summary>
    bool hasDrawn;

    protected abstract Node Highlight { get; }
    protected virtual Vector2 HighlightOffset => new(1, -5);
    protected abstract float StepSeconds { get; }
    /// <summary>The step from which on it may land.</summary>
    protected abstract int FirstLanding { get; }
    /// <summary>The item to land on; 0 while it is unknown.</summary>
    protected abstract int Prize { get; }

    /// <summary>The action that tells the server so.</summary>
    protected abstract uint Landed { get; }

    protected abstract void Land();

    /// <summary>It has passed every cell without finding the prize: the draw was refused.</summary>
    protected abstract void GiveUp();

    /// <summary>Prizes beyond the last position are left out.</summary>
    protected void LayOut(Node template, Node grid, List<IdStruct> entries, Vector2[] positions)
    {
        (prizes, _dialVecs, Highlight.Active) = ([.. entries.Take(positions.Length)], positions, false);
        ViewHelper.FormatTemplate(template, grid, prizes, (prize, index, cell) =>
        {
            cell.LocalPosition = new(positions[index], 0);
            ShowPrize(prize, cell);
        });
    }

    protected virtual void ShowPrize(IdStruct prize, Node cell) => cell.Get<ItemCell>().Show(prize.Id);

    protected void Draw(uint action)
    {
        hasDrawn = true;
        LuaAction.sendAction(action, 0, 0);
    }

    protected void Spin() => (nIndex, fTime, bStart) = (0, 0, true);

    protected void TellLanded()
    {
        hasDrawn = false;
        LuaAction.sendAction(Landed, 0, 0);
    }

    public override void Update()
    {
        if (!bStart) return;
        fTime += Time.Delta;
        if (fTime < StepSeconds) return;
        fTime = 0;
        nIndex++;
        if (prizes.Count > 0) MoveHighlight();
        if (nIndex < FirstLanding) return;
        bool found = prizes.ElementAtOrDefault(nCurAwardIndex)?.Id == Prize;
        if (!found && nIndex < FirstLanding + prizes.Count) return;
        bStart = false;
        if (found) Land();
        else GiveUp();
    }

    public override void OnDisable()
    {
        base.OnDisable();
        StopRoutines();
        bStart = false;
        // Whoever leaves a wheel that spins has his prize at once.
        if (hasDrawn) TellLanded();
    }

    protected IEnumerator Blink(int flips, Action then)
    {
        for (int i = 0; i < flips; i++)
        {
            yield return Wait.Seconds(BlinkSeconds);
            Highlight.Active = !Highlight.Active;
        }
        yield return null;
        then();
    }

    void MoveHighlight()
    {
        nCurAwardIndex = (nCurAwardIndex + 1) % prizes.Count;
        (Highlight.Active, Highlight.LocalPosition) = (true, new(_dialVecs[nCurAwardIndex] + HighlightOffset, 0));
    }
}
