/*
 * Animates a rise of the fight power that PowerManager has queued. PowerManager adds this
 * component to the window and calls StartShow, which empties the queue, builds a column of digits
 * for each place of the new value, shows the gain beside them and starts the burst. The nodes are
 * templates and holders from the window's layout: num is cloned for every digit. Two timers end
 * the show, the burst after 2.8 s and the window after 3 s.
 */
namespace Qinglan;

/// <summary>Rolls the digits of a fight power that has risen, tells by how much, and closes its window.</summary>
sealed class FloatFightPower : Component
{
    const int MAXSIZE = 8;
    const float DIS = 28, DigitHeight = 40, EffectSeconds = 2.8f, Seconds = 3;
    const string Burst = "Effect/Prefab/UI/effect_ui_fightingUP/effect_ui_fightingUP";

    [Child("PowerPanel")] public Node powerPanel = null!;
    [Child("PowerPanel/Num")] public Node num = null!;
    [Child("background")] public Node background = null!;
    [Child("Label")] public Node rise = null!;
    [Child("Label/addGrid")] public Node addGrid = null!;
    [Child("effect")] public Node effect = null!;

    /// <summary>The digits through which each column rolls.</summary>
    readonly List<int[]> _nums = [];

    public override void Wake() => background.Active = num.Active = rise.Active = false;

    public void StartShow()
    {
        var power = PowerManager.Instance;
        if (!power.IsShowPower) return;
        power.IsShowPower = false;
        for (int i = 0; i < MAXSIZE; i++) Column(i).Active = false;
        // PowerManager adds changes under the same lock. AddPower starts its columns afresh for
        // each change, so only the last one in the queue is rolled.
        lock (power.Vo.PowerList)
        {
            if (power.Vo.PowerList.Count == 0) return;
            while (power.Vo.PowerList.TryDequeue(out var change)) AddPower(change.OldPower, change.CurPower, change.IsAddition);
        }
        CreateNums();
        ShowAddPower();
        ShowEffect(true);
        After(EffectSeconds, () => ShowEffect(false));
        After(Seconds, HidePower);
    }

    public void AddPower(int old, int current, bool up)
    {
        // Zeros on the left line up the places when the number grows longer: from 985 to 1012 the
        // columns roll 0 to 1, 9 to 0, 8 to 1 and 5 to 2.
        string to = $"{current}", from = $"{old}".PadLeft(to.Length, '0');
        _nums.Clear();
        for (int i = 0; i < Math.Min(to.Length, MAXSIZE); i++) _nums.Add(GetNunList(from[i] - '0', to[i] - '0', up));
    }

    /// <summary>The digits that a column shows on its way from one digit up to the next, through 9 and 0 if need be.</summary>
    public static int[] GetNunList(int old, int next, bool up)
    {
        // Adding 10 before the remainder carries the way past 9: from 8 to 1 gives 3 steps and
        // thus the digits 8, 9, 0, 1. Equal digits give a single entry, so that column stands
        // still.
        int[] digits = [.. Enumerable.Range(old, (next - old + 10) % 10 + 1).Select(static digit => digit % 10)];
        if (!up) Array.Reverse(digits);
        return digits;
    }

    void CreateNums()
    {
        background.Active = true;
        for (int i = 0; i < _nums.Count; i++)
        {
            var column = Column(i);
            column.Active = column.GetOrAdd<Panel>().Clips = true;
            var grid = column.Find("Grid");
            grid.DestroyChildren();
            // The digits hang below each other, 40 apart, and the panel clips the column. Moving
            // the grid up by one digit height less than the stack, 120 for four digits, brings the
            // last digit into view.
            for (int k = 0; k < _nums[i].Length; k++) AddDigit(grid, _nums[i][k], new(0, -k * DigitHeight, 0));
            if (Tween.On(grid, TweenKind.Move) is not { } roll) continue;
            (roll.From, roll.To) = (default, new(0, (_nums[i].Length - 1) * DigitHeight, 0, 0));
            roll.Restart();
        }
    }

    void ShowAddPower()
    {
        rise.Active = true;
        string digits = $"{PowerManager.Instance.AddPower}";
        for (int i = 0; i < digits.Length; i++) AddDigit(addGrid, digits[i] - '0', new(i * DIS * addGrid.LocalScale.X, 0, 0));
        if (Tween.On(rise, TweenKind.Move) is not { } tween) return;
        // Starts the label to the right of the number, 28 for each column, so it moves further out
        // as the number gets longer.
        float right = DIS * _nums.Count;
        (tween.From, tween.To) = (new(right, -44, 0, 0), new(right, -3, 0, 0));
        tween.Restart();
    }

    void ShowEffect(bool show)
    {
        effect.DestroyChildren();
        if (!show) return;
        var place = new Node("burst", effect);
        BundleMemManager.Instance.loadTemplate(Burst, template =>
        {
            // The template may arrive after the burst was removed or the window closed, and then
            // there is no place left for it.
            if (template is null || !place.Exists) return;
            ToolFunc.SetLayerRecursively(template.Create(place), Layers.Of(Constant.UI_CULLMASK_TOPTOPUI));
        });
    }

    static void HidePower() => UIManager.Instance.closeWindow(PowerManager.RiseWindow);

    Node Column(int number) => powerPanel.Find($"{number}");

    void AddDigit(Node grid, int digit, Vector3 at)
    {
        var copy = num.Clone(grid, $"{grid.Children.Length}");
        copy.LocalPosition = at;
        copy.Get<Image>().Sprite = $"number_{digit}";
        copy.Active = true;
    }
}
