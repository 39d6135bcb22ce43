using static Qinglan.GuideAnchor;

namespace Qinglan;

/// <summary>The guide's pointer: a box with words and a hand. For a forced step also a border, a mask and the guide's pixie.</summary>
sealed class TipAnchor : Component
{
    const int MASKSIZE = 2000, BoxDistance = 70, HandDistance = 105;
    const float TwOffset = 3, BobSeconds = 0.4f, VoiceDelay = 0.2f, FadeSeconds = 1.5f;
    const string PixieModel = "Model/prefab/NPC/yindaojingling", PixieClips = "Models/Animation/Npc/yindaojingling";

    static readonly Vector2 padding = new(48, 32);

    [Child("Offset")] Node _offset = null!;
    [Child("Offset/Label")] Label txt = null!;
    [Child("Offset/Back")] Image bg = null!;
    [Child("Offset/Arrow")] Node arrow = null!;
    [Child("Offset/pixie")] FigureStand pixie = null!;
    [Child("Boder")] Image boder = null!;
    [Child("BoderNext")] Image nextBoder = null!;

    bool clicked, fades;

    /// <param name="words">Where the words stand, counted from the widget. If this is not set, they stand beside the widget.</param>
    public void SetBindData(GuideVo step, Vector2 size, Vector2 words)
    {
        // The pointer ignores clicks for a moment. A click that was meant for what it covers must neither press the widget nor ask whether to skip
        // the guide.
        Node.GetOrAdd<RestsAtFirst>().Rest();
        SetAnchor(step.Tip, step.Anchor, size, words);
        if (step.Elf_address == 0) (bg.Mirrored, bg.Node.LocalPosition, txt.Node.LocalPosition) = (true, new(-29, 0, 0), new(47, 0, 0));
        if (step.Enforce)
        {
            SetBoxMask((int)size.X, (int)size.Y);
            VirtualJoyStickProperty.ShowJoyTouch(false);
            SetBoder(size);
        }
        if (!GuideManager.Instance.Enforce) return;
        Pixie(step.gx, step.gy);
        After(VoiceDelay, () => AudioManager.Instance.PlayPixieAudio(step.Pixie));
    }

    /// <summary>Makes a click on the words count as a click on the widget. The words say "click here", and new players click on them.</summary>
    public void TakeClicksFor(Node widget)
    {
        bg.Node.GetOrAdd<HitBox>();
        bg.Node.Events.Click = _ =>
        {
            clicked = true;
            Input.Click(widget);
            clicked = false;
        };
    }

    /// <summary>Removes the pointer. If the player has clicked on its words, they stay for a moment, as he may click there again and would hit what
    /// lies behind them.</summary>
    public void Leave()
    {
        if (!clicked)
        {
            Node.Destroy();
            return;
        }
        (fades, arrow.Active, bg.Node.Events.Click) = (true, false, null);
        Tween.Fade(_offset, FadeSeconds, 1, 0).Finished = Node.Destroy;
    }

    public override void Update()
    {
        // The click has opened a window, which covers what lies behind the words. Only a talk does not cover it, and a click there would end the
        // talk, so the words stay.
        if (fades && !UIManager.Instance.IsHaveWindow && !UIManager.Instance.isWindowOpen(TaskPage.Window)) Node.Destroy();
    }

    void SetAnchor(string text, GuideAnchor anchor, Vector2 size, Vector2 words)
    {
        txt.Text = text;
        bg.Size = txt.PrintedSize + padding;
        if (anchor == Middle) Log.Error("新手引导，布局不能为Center");
        var side = Enum.IsDefined(anchor) ? new Vector2((int)anchor % 3 - 1, 1 - (int)anchor / 3) : default;
        var half = bg.Size / 2;
        arrow.LocalPosition = new(-side * (half + new Vector2(anchor == Right ? HandDistance + 7 : HandDistance, HandDistance)), 0);
        var place = new Vector3(side * (half + size / 2 + new Vector2(BoxDistance)), 0);
        if (words != default)
        {
            // The hand stays at the widget, even if the words stand elsewhere.
            arrow.LocalPosition += place - new Vector3(words, 0);
            place = new(words, 0);
        }
        var away = place == default ? default : Vector3.Normalize(place) * TwOffset;
        _offset.LocalPosition = place;
        Bob(place + away, place);
    }

    void Bob(Vector3 from, Vector3 to) => Tween.Move(_offset, BobSeconds, from, to, Ease.InOut).Finished = () => Bob(to, from);

    /// <summary>Covers the screen around the widget with four boxes.</summary>
    void SetBoxMask(int width, int height)
    {
        const int middle = MASKSIZE / 2;
        int half = width / 2;
        CreateBox("left", -middle - half, 0, MASKSIZE);
        CreateBox("right", middle + half, 0, MASKSIZE);
        CreateBox("top", 0, middle + height / 2, 2 * half);
        CreateBox("bottom", 0, -middle - height / 2, 2 * half);
    }

    void CreateBox(string name, int x, int y, int width)
    {
        var box = Node.Find(name);
        (box.Active, box.LocalPosition, box.Get<Image>().Size) = (true, new(x, y, 0), new(width, MASKSIZE));
        box.GetOrAdd<HitBox>().Size = new(width, MASKSIZE, 0);
        box.Events.Click = _ => GuideManager.Instance.showJumpGuide();
    }

    void SetBoder(Vector2 size)
    {
        boder.Active = nextBoder.Active = true;
        boder.Size = nextBoder.Size = size;
    }

    /// <summary>Shows the guide's pixie, at a place that is counted from the middle of the words.</summary>
    void Pixie(float x, float y)
    {
        (pixie.Active, pixie.Node.LocalPosition) = (true, new(x, y, 0));
        pixie.ShowModel(PixieModel, PixieClips);
    }
}
