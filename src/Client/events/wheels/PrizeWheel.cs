namespace Qinglan;

/// <summary>A ring of prizes with a highlight that moves from one prize to the next, at most once in a frame.</summary>
abstract class PrizeWheel : UIBase
{
    const float BlinkSeconds = 0.2f;

    protected List<IdStruct> prizes = [];
    protected bool bStart;
    /// <summary>The number of steps that the highlight has made in this spin, and the index of the prize under it.</summary>
    protected int nIndex, nCurAwardIndex;
    Vector2[] _dialVecs = [];
    float fTime;
    /// <summary>True from the draw until the server is told that the wheel has stopped. The server hands out the prize then, or by itself within a
    /// minute.</summary>
    bool hasDrawn;

    protected abstract Node Highlight { get; }
    protected virtual Vector2 HighlightOffset => new(1, -5);
    protected abstract float StepSeconds { get; }
    /// <summary>The number of steps after which the highlight may stop.</summary>
    protected abstract int FirstLanding { get; }
    /// <summary>The ID of the item on which the highlight stops; 0 while the server has not told it.</summary>
    protected abstract int Prize { get; }

    /// <summary>The action that tells the server that the wheel has stopped.</summary>
    protected abstract uint Landed { get; }

    protected abstract void Land();

    /// <summary>Ends a spin in which the highlight has passed every prize without finding the drawn one. This happens if the server has refused the
    /// draw.</summary>
    protected abstract void GiveUp();

    /// <summary>Places the prizes. If there are more prizes than positions, the last ones are left out.</summary>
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
        // If the player closes the window while the wheel spins, he gets his prize at once.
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
