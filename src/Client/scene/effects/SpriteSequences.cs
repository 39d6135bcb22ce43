/*
 * Plays sprites of an atlas as frame animations, in two independent ways. The manager builds a
 * temporary image node for each call and removes it after one pass. The component animates the
 * image of its own node: Wake gathers the names, OnEnable starts a routine, and OnDisable stops
 * it.
 */
namespace Qinglan;

static class SequenceAnimationEffectConst
{
    public const string PROMOTE_FangAnimationAlt = "UI/Promote/FangAnimationAlt", PROMOTE_YuanAnimationAlt = "UI/Promote/YuanAnimationAlt",
        General_SuccessAlt = "UI/Success/SuccessAnim";
}

/// <summary>For scripts: plays the sprites of an atlas whose names begin alike, once, in the interface.</summary>
sealed class SequenceAnimationEffectManager
{
    const int UsualSize = 300, UsualRate = 30;

    public static SequenceAnimationEffectManager GetInstance() => One<SequenceAnimationEffectManager>.Instance;

    public void playEffect(string atlasUrl, string namePrefix, int dep, Node? parent, Vector3 pos = default) =>
        playEffect(atlasUrl, namePrefix, parent, pos, UsualSize, UsualSize, dep, UsualRate);

    public void playEffect(string atlasUrl, string namePrefix, Node? parent, Vector3 pos, int nWidth, int nHeight, int dep, int mFPS)
    {
        var home = parent.Exists ? parent : UIManager.Instance.getRootTrans();
        // A rate below 1 is refused here, as the rate divides the frame count below.
        if (home is null || mFPS < 1 || Pack.BuiltIn.Load<Atlas>(atlasUrl) is not { } atlas) return;
        var widget = new Node("SequenceAnimEff", home) { LocalPosition = pos, Layer = home.Layer };
        widget.Add<Image>(image => (image.Atlas, image.Depth, image.Size) = (atlas, dep, new(nWidth, nHeight))).PlayFrames(namePrefix, mFPS);
        // The node lives for exactly one pass: 45 matching sprites at 30 frames a second give 1.5
        // seconds.
        float seconds = atlas.NamesFrom(namePrefix).Length / (float)mFPS;
        Log.Info($"动画播放时间： {seconds}");
        widget.DestroyLater(seconds);
    }
}

/// <summary>Shows all sprites of its image's atlas in turn, without end, beginning with a random one.</summary>
sealed class PlaySpriteSheet : Component
{
    const int UsualRate = 10;

    public int framesPerSecond = UsualRate;
    public Vector3 scale = Vector3.One;
    /// <summary>The path of the atlas. Layouts set it, as the images in them have no atlas of their own.</summary>
    public string atlas = "";

    string[] allSpriteNames = [];
    int currentFrame;
    /// <summary>
    /// True while no routine runs, so that a second startPlay doesn't start another loop over the
    /// same currentFrame.
    /// </summary>
    bool startFlag = true;

    public override void Wake()
    {
        if (atlas.Length > 0) Node.Get<Image>().Atlas = Pack.BuiltIn.Load<Atlas>(atlas);
        // Ordinal order compares character by character, so "a10" plays before "a2" unless the
        // numbers are padded.
        allSpriteNames = [.. (Node.GetOrNull<Image>()?.Atlas?.NamesFrom("") ?? []).Order(StringComparer.Ordinal)];
        if (framesPerSecond < 1) framesPerSecond = UsualRate;
    }

    public override void OnEnable()
    {
        // Max keeps the bound at 0 when there are no sprites, as Next throws on a negative one.
        currentFrame = Dice.Shared.Next(Math.Max(allSpriteNames.Length - 1, 0));
        startPlay();
    }

    public override void OnDisable()
    {
        StopRoutines();
        startFlag = true;
    }

    public void startPlay()
    {
        if (!startFlag || allSpriteNames.Length == 0) return;
        startFlag = false;
        Run(playAnimate());
    }

    public IEnumerator playAnimate()
    {
        // The remainder wraps the index: with 4 sprites, 3 is followed by 0. It needs at least one
        // sprite, which startPlay checks.
        for (var image = Node.Get<Image>(); ; currentFrame = (currentFrame + 1) % allSpriteNames.Length)
        {
            image.Sprite = allSpriteNames[currentFrame];
            image.FitPicture();
            Node.LocalScale = scale;
            yield return WaitHelp.Instance.Wait(1f / framesPerSecond);
        }
    }
}
