namespace Qinglan;

/// <summary>A button that folds the grid of functions beside it, for layouts that have one.</summary>
sealed class UiMainFuncOpen : Component
{
    const float FoldedX = 50;

    [Child("Sprite")] Node icon = null!;

    public bool isOpend = true;
    /// <summary>Seconds that folding or unfolding takes.</summary>
    public float time = 0.5f;

    Node grid = null!;
    /// <summary>The position of the open grid.</summary>
    Vector3 position;

    public override void Start()
    {
        grid = Node.Parent!.Find("func_grid");
        position = grid.LocalPosition;
    }

    [Callable]
    public void OnClickFinish()
    {
        bool folds = isOpend;
        if (folds) CloseFunc();
        else OpenFunc();
        ScaleIcon(folds);
    }

    public void CloseFunc()
    {
        isOpend = false;
        Tween.Move(grid, time, grid.LocalPosition, Node.LocalPosition with { X = FoldedX }, Ease.InOut);
    }

    public void OpenFunc()
    {
        isOpend = true;
        Tween.Move(grid, time, Node.LocalPosition, position, Ease.InOut);
    }

    public void ScaleIcon(bool right) => Tween.Turn(icon, time, new(0, 0, right ? 60 : 300), new(0, 0, right ? 360 : 0));
}
